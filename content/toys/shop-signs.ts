/*
 * Builds four small signs as one skeleton with only two slots, a base and a top that rides on it.
 * The table of signs holds two drawings and a movement for each name, and the index in that table
 * links an animation to its drawings. The slots show nothing by themselves; an animation has to
 * name what they show. The movements fill the first part of the film, and the rest of its 2.5
 * seconds is a pause.
 */
import type { Skeleton } from '../build/skeleton';
import { box, colours, emojiAt, outlined, stroke } from '../drawing';
import { at, mirrored, patch, shape } from '../mascot/pen';
import { flight, swing } from '../mascot/steps';
import { aCoin, aDiamond, noVideos } from '../shop/wares';
import { film, type Stand } from './film';

const { ink, white, cream, coral, sun, mint, lilacEdge } = colours;

const stall =
  box(-32, -16, 64, 52, 4, outlined(cream, 4)) + aDiamond(0, 4, 34) + box(-37, 19, 74, 19, 5, outlined(mint, 4));
/**
 * The five stripes are 12.8 apart at the top and 16 at the bottom, so the awning widens from 64 to
 * 80. Coral falls on the even ones and thus on both ends.
 */
const awning = [0, 1, 2, 3, 4]
  .map((index) =>
    shape(`M${-32 + index * 12.8} -38h12.8L${-24 + index * 16} -18a8 8 0 0 1 -16 0z`, index % 2 ? white : coral, 3.5),
  )
  .join('');

/**
 * The ribbon runs from -7 to 7, as on the lid, so the two meet when the parcel is shut.
 */
const parcel = (paper: string) =>
  box(-28, -8, 56, 44, 6, outlined(paper, 4)) + box(-7, -8, 14, 44, 0, outlined(sun, 3));
const loop = shape('M0 -22C-8 -42 -28 -40 -24 -28C-22 -22 -10 -21 0 -22z', sun, 3.5);
/**
 * The cover is the one thing drawn in coral here. A sign below recolours it with replace on the
 * finished text, which changes just the first match, so a coral piece put before it would be
 * changed instead.
 */
const lid =
  loop + mirrored(loop) + box(-33, -22, 66, 17, 5, outlined(coral, 4)) + box(-7, -22, 14, 17, 0, outlined(sun, 3));

const ticket = at(
  0,
  4,
  shape('M-40 -24H40V-8a8 8 0 0 0 0 16V24H-40V8a8 8 0 0 0 0 -16z', sun, 4) +
    patch('M14 -22h10L10 22H0z', white, 0.5) +
    stroke('M-22 -16v4M-22 -2v4M-22 12v4', ink, 3),
  -14,
);

/** Each sign is something that stands, and something on it that moves now and then. */
const signs: Record<string, [base: string, top: string, move: (moment: number) => Stand]> = {
  '50Shop': [stall, awning, (moment) => ({ y: 5 * flight(moment, 0, 0.16) + 3 * flight(moment, 0.16, 0.28) })],
  '61Clearancegift': [
    aCoin(0, -12, 30) + parcel(coral),
    lid,
    (moment) => ({ y: 16 * flight(moment, 0, 0.35), angle: 14 * flight(moment, 0, 0.35) }),
  ],
  '60Limited-time gift': [
    at(-8, 0, parcel(lilacEdge) + lid.replace(coral, lilacEdge)),
    emojiAt('alarm-clock', 0, -4, 44),
    (moment) => ({ angle: 9 * swing(moment, 10) * flight(moment, 0, 0.4) }),
  ],
  '70LTM': [ticket, at(8, 0, noVideos, 0, 0.46), (moment) => ({ scale: 1 + 0.25 * flight(moment, 0, 0.25) })],
};

/** The figures on the entrances of the store, the two packages and the week card. */
export const shopSigns: Skeleton = {
  path: 'shop/signs',
  joints: [
    { name: 'base', x: 0, y: 36 },
    { name: 'top', parent: 'base', x: 0, y: 0 },
  ],
  slots: { base: { joint: 'base', shows: null }, top: { joint: 'top', shows: null } },
  skins: [
    {
      name: 'default',
      page: 'signs',
      parts: Object.values(signs).flatMap(([base, top], index) => [
        { slot: 'base', name: `base${index}`, svg: base },
        { slot: 'top', name: `top${index}`, svg: top },
      ]),
    },
  ],
  animations: Object.fromEntries(
    Object.entries(signs).map(([name, [, , move]], index) => [
      name,
      film(2.5, {
        // The joint lies at 36, the lower edge of stall and parcels, so they stretch upwards from
        // the ground and carry the top along.
        base: (moment) => ({ shows: `base${index}`, tall: 1 + 0.05 * flight(moment, 0, 0.2) }),
        // The movement is spread after shows, so a movement that gave its own shows would win.
        top: (moment) => ({ shows: `top${index}`, ...move(moment) }),
      }),
    ]),
  ),
  view: { left: -52, top: -52, right: 52, bottom: 52 },
};
