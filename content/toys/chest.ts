/*
 * Draws a treasure chest and animates it in two films: a short fidget and an opening in which
 * treasures fly out. The record `drawings` is the source of the joints, slots and parts, so one
 * name ties a picture to its movement. The joints of the other drawings hang on `body` and follow
 * when it hops, tilts or is squashed. `BURST` times the opening: the lid, the beam and the
 * treasures all switch on it. Heights in the films count upward, while those in the drawings count
 * downward.
 */
import type { Skeleton } from '../build/skeleton';
import { box, colours, disc, emojiAt, outlined, stroke } from '../drawing';
import { shape } from '../mascot/pen';
import { between, flight, swing, through } from '../mascot/steps';
import { aCoin, aDiamond, bonbon, glint } from '../shop/wares';
import { film, type Stand } from './film';

const { white, lilac, lilacEdge, night, sun, coral } = colours;

/**
 * Each strap is 26 wide, so -88 to -62 mirrors 62 to 88. The bands on the closed lid use the same
 * edges.
 */
const straps = (draw: (x: number) => string): string => draw(-88) + draw(62);

const body =
  box(-120, -112, 240, 112, 18, outlined(lilacEdge, 7)) +
  box(-120, -112, 240, 96, 14, outlined(lilac, 7)) +
  straps((x) => box(x, -112, 26, 112, 4, outlined(sun, 6))) +
  disc(0, -96, 31, outlined(sun, 6)) +
  emojiAt('red-heart', -19, -114, 38);

const arch = 'M-120 -112C-120 -176 -84 -204 0 -204S120 -176 120 -112z';
const lid =
  shape(arch, lilac, 7) +
  shape('M-88 -112V-180Q-76 -190 -62 -195V-112zM88 -112V-180Q76 -190 62 -195V-112z', sun, 6) +
  stroke('M-40 -178Q-14 -186 14 -184', white, 8);
/**
 * A second picture for the slot `lid`, swapped in by name. Its foot is at -112 like that of the
 * closed lid, so the swap leaves no gap above the body.
 */
const openLid =
  shape('M-116 -112L-126 -196Q-124 -252 0 -252T126 -196L116 -112z', sun, 7) +
  shape('M-96 -112L-104 -192Q-102 -230 0 -230T104 -192L96 -112z', night, 5);

const beam =
  '<linearGradient id="shine" x2="0" y2="1"><stop offset="0" stop-color="#FFF3A8" stop-opacity="0"/><stop offset="1" stop-color="#FFF3A8"/></linearGradient>' +
  '<path d="M-104 -108L-200 -270H200L104 -108z" fill="url(#shine)"/>';

/** What jumps out, and where to. */
const treasures: [svg: string, x: number, y: number][] = [
  [aCoin(0, -70, 72), -168, 110],
  [aDiamond(0, -70, 76), 0, 112],
  [bonbon(0, -70, coral, 20, 1.1), 168, 110],
  [glint(0, -70, 44), -76, 96],
  [glint(0, -70, 52), 74, 120],
];

/** The part of the opening at which the lid gives way. */
const BURST = 0.32;
/**
 * Overshoots by 12% before it settles: a treasure bound for x 168 reaches about 188 at 0.52 and is
 * back at 168 by 0.66.
 */
const risen = through([BURST, 0], [0.52, 1.12], [0.66, 1]);
const hidden = (): Stand => ({ alpha: 0 });
/**
 * Makes the same `treasure0`, `treasure1` names as `drawings` does. Both count through
 * `treasures`, so a new entry there gets its picture and its track together.
 */
const eachTreasure = (stand: (x: number, y: number) => (moment: number) => Stand) =>
  Object.fromEntries(treasures.map(([, x, y], index) => [`treasure${index}`, stand(x, y)]));

/**
 * The order of the keys becomes that of the slots. The body stands last, after the things that
 * come out of it.
 */
const drawings = {
  lid,
  beam,
  ...Object.fromEntries(treasures.map(([svg], index) => [`treasure${index}`, svg])),
  body,
};

/** The chest from which players pick: it fidgets while it waits, and bursts open. */
export const optionalChest: Skeleton = {
  path: 'item/optional-chest',
  joints: [
    { name: 'body', x: 0, y: 0 },
    ...Object.keys(drawings)
      .filter((name) => name !== 'body')
      .map((name) => ({ name, parent: 'body', x: 0, y: name.startsWith('treasure') ? -70 : -112 })),
  ],
  slots: Object.fromEntries(Object.keys(drawings).map((name) => [name, { joint: name, shows: name }])),
  skins: [
    {
      name: 'default',
      page: 'optional-chest',
      parts: [
        ...Object.entries(drawings).map(([name, svg]) => ({ slot: name, name, svg })),
        { slot: 'lid', name: 'open', svg: openLid },
      ],
    },
  ],
  animations: {
    '2Box': film(1.6, {
      ...eachTreasure(() => hidden),
      beam: hidden,
      body: (moment) => ({ y: 16 * flight(moment, 0, 0.25), angle: 4 * swing(moment, 5) * flight(moment, 0, 0.5) }),
      // The lid hops a little later than the body, as if shaken loose by it.
      lid: (moment) => ({ y: 9 * flight(moment, 0.1, 0.35) }),
    }),
    Chest2: film(2.2, {
      ...eachTreasure((x, y) => (moment) => ({
        x: x * risen(moment),
        y: y * risen(moment) + 5 * swing(moment, 2, x / 300),
        alpha: Number(moment > BURST),
      })),
      beam: (moment) => ({ tall: risen(moment), alpha: Number(moment > BURST) }),
      // The shaking grows with time, up to 18 × 0.32 = 5.8 degrees, and stops at the burst. The
      // chest is pressed to 0.82 just before that and stretched to 1.16 just after.
      body: (moment) => ({
        angle: between(moment, 0, BURST) ? 18 * moment * swing(moment, 9) : 0,
        tall: through([0, 1], [BURST - 0.03, 0.82], [BURST + 0.05, 1.16], [0.5, 0.96], [0.6, 1])(moment),
      }),
      lid: (moment) => ({ shows: moment > BURST ? 'open' : 'lid' }),
    }),
  },
  view: { left: -210, top: -280, right: 210, bottom: 12 },
};
