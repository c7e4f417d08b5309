/*
 * Draws the card album's entrances and its ribbon, and makes each one a build step. The figures
 * share one builder, which takes a table of parts, each with a drawing and a movement, and hangs
 * them all on a single root joint. The order of the table matters, because the parts named later
 * lie in front of the earlier ones.
 */
import { framed } from '../album/frames';
import { sceneOf } from '../album/scenes';
import { type Season, seasons } from '../album/seasons';
import { closedAlbum, sash, smallCard } from '../album/stationery';
import { type Skeleton, skeletonStep } from '../build/skeleton';
import { colours } from '../drawing';
import { at, oval, patch, scallops, shape } from '../mascot/pen';
import { flight, swing } from '../mascot/steps';
import { film, type Stand } from '../toys/film';
import { sparkle } from '../toys/home';

/** From this season on the entrance is a small one. */
const FIRST_SMALL = 125;

/**
 * A stand is asked for by moment, which the movements here treat as a share of the film from 0 to
 * 1. A positive y lifts a part, while in the drawings up is negative.
 */
type Parts = Record<string, [svg: string, stand: (moment: number) => Stand]>;

/** A figure with one movement, whose parts all hang on its middle. */
function figure(path: string, animation: string, seconds: number, reach: number, parts: Parts): Skeleton {
  // This one list feeds joints, slots, skin and film, so a part's name is the same in all four.
  const names = Object.keys(parts);
  // 'card/spine/card_btn_s' gives the page 'card_btn_s'. A path without a slash is kept whole.
  const page = path.slice(path.lastIndexOf('/') + 1);
  return {
    path,
    joints: [{ name: 'root', x: 0, y: 0 }, ...names.map((name) => ({ name, parent: 'root', x: 0, y: 0 }))],
    slots: Object.fromEntries(names.map((name) => [name, { joint: name, shows: name }])),
    skins: [{ name: 'default', page, parts: names.map((name) => ({ slot: name, name, svg: parts[name]![0] })) }],
    animations: { [animation]: film(seconds, Object.fromEntries(names.map((name) => [name, parts[name]![1]]))) },
    view: { left: -reach, top: -120, right: reach, bottom: 120 },
    sharpness: 1.5,
  };
}

/**
 * The lower half of the swing is cut off at 0, so the glint goes out for a while and alpha never
 * turns negative.
 */
const twinkle = (x: number, y: number, offset: number): Parts[string] => [
  at(x, y, sparkle(11, colours.white)),
  (moment) => ({ alpha: Math.max(0, swing(moment, 2, offset)) }),
];

/** Two cards look out of the album now and then. */
const small = figure('card/spine/card_btn_s', '58Card_S', 3, 70, {
  left: [
    at(-12, -12, smallCard, -18),
    (moment) => ({ x: -10 * flight(moment, 0, 0.5), y: 18 * flight(moment, 0, 0.5) }),
  ],
  right: [
    at(12, -14, smallCard, 16),
    (moment) => ({ x: 10 * flight(moment, 0.1, 0.6), y: 18 * flight(moment, 0.1, 0.6) }),
  ],
  album: [at(0, 6, closedAlbum, -6, 0.85), (moment) => ({ tall: 1 + 0.06 * flight(moment, 0, 0.2) })],
  glint: twinkle(30, -26, 0),
});

/** The rarest card of each bag, fanned out behind the album on a golden plate. */
function large({ id, bags }: Season): Skeleton {
  // Places 0, 1 and 2 give sides -1, 0 and 1, so the left card stands at x -44 with a tilt of -18,
  // and the middle one is upright and higher. Each card opens 0.06 after the place before it. The
  // season needs three bags, none of them empty.
  const fan = (place: number): Parts[string] => {
    const bag = bags[place]!;
    const side = place - 1;
    const card = framed(sceneOf(bag.cards.at(-1)!, bag), 5);
    const open = (moment: number) => flight(moment, place * 0.06, 0.5 + place * 0.06);
    return [
      at(side * 44, side ? -26 : -40, card, side * 18, 0.3),
      (moment) => ({ y: 9 * open(moment), angle: -side * 9 * open(moment) }),
    ];
  };
  return figure(`spine/card_btn_${id}/Card_button`, 'animation', 3, 110, {
    // Without it the cards would be lost among the flocks that pass behind them.
    plate: [
      shape(scallops(0, -16, 92, 78, 16), colours.sun, 4) + patch(oval(0, -16, 82, 68), colours.white, 0.5),
      () => ({}),
    ],
    left: fan(0),
    right: fan(2),
    middle: fan(1),
    album: [at(0, 16, closedAlbum, -6, 0.8), (moment) => ({ angle: 3 * swing(moment) })],
    glint: twinkle(70, -70, 0),
    gleam: twinkle(-74, 10, 0.4),
  });
}

/**
 * Ten turns of 0.63 come to 6.3, about a full circle in radians. A spark waits until 0.2, and at
 * 0.6 it is halfway out.
 */
const spark = (place: number): Parts[string] => {
  const turn = place * 0.63 + 0.2;
  const out = (moment: number) => Math.max(0, moment - 0.2) / 0.8;
  return [
    // At rest it lies hidden behind the sash.
    sparkle(20, place % 2 ? colours.white : colours.sun),
    (moment) => ({
      x: Math.cos(turn) * 340 * out(moment),
      y: Math.sin(turn) * 200 * out(moment),
      scale: 1.6 * flight(moment, 0.2, 1),
    }),
  ];
};

/**
 * The sash comes last so that it covers the waiting sparks. Its sway is multiplied by what is left
 * of the film and has died down at the end.
 */
const ribbon = figure('card/spine/card_ribbon', 'active_01', 1.2, 250, {
  ...Object.fromEntries(Array.from({ length: 10 }, (_, place) => [`spark${place}`, spark(place)])),
  sash: [sash, (moment) => ({ scale: 1 + 0.25 * flight(moment, 0, 0.5), angle: 4 * swing(moment, 3) * (1 - moment) })],
});

/**
 * A season with a prize and the id 124 still gets a large entrance, but 125 does not.
 */
const early = seasons.filter(({ id, prize }) => prize && id < FIRST_SMALL);

export const steps = [small, ribbon, ...early.map(large)].map(skeletonStep);
