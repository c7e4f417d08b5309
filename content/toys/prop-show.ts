/*
 * Shows three moves on a row of five tiles in a tray: some are lifted out, one is taken back, and
 * all are shuffled. Each tile has a joint, a slot and two drawings, its own face and another one.
 * The films give offsets from a tile's place in the row, so an empty offset means that it is at
 * home. That is how the first two films can put their tiles back unseen, while the third leads
 * them round a ring twice.
 */
import { type FaceName, faceOnTile } from '../blocks/faces';
import type { Joint, Part, Skeleton, Slot } from '../build/skeleton';
import { between, flight, through } from '../mascot/steps';
import { back } from '../pictures/blocks/block';
import { pictures as match } from '../pictures/games/match';
import { film, type Stand } from './film';

/** The scale of the tiles, and how far one is from the next. */
const SIZE = 0.62;
const PITCH = 78;
/**
 * Tile i has FACES[(i * 2 + 2) % 5] as its other face, which picks the indices 2, 4, 1, 3, 0. The
 * shuffled row thus has the same five faces; with an even number of tiles some would come up
 * twice.
 */
const FACES: FaceName[] = ['strawberry', 'strawberry', 'rocket', 'tulip', 'tulip'];
const names = FACES.map((_, index) => `tile${index}`);
/**
 * The 2 is the index of the middle tile, so a row of five runs from -156 to 156. Another number of
 * tiles needs another middle.
 */
const xOf = (index: number): number => (index - 2) * PITCH;

/**
 * Takes off 60 * 0.62 = 37.2 so that the point 60 of the drawing lies on the tile's joint: tile0
 * is moved to -156 - 37.2 = -193.2.
 */
const tile = (index: number, face: FaceName): string =>
  `<g transform="translate(${xOf(index) - 60 * SIZE} -98) scale(${SIZE})">${back('#FFF8E8', '#E3C9A0').svg}${faceOnTile(face)}</g>`;

const tray = match['match/tray']!;

const joints: Joint[] = [
  { name: 'tray', x: 0, y: 0 },
  ...names.map((name, index) => ({ name, x: xOf(index), y: -62 })),
];

const slots: Record<string, Slot> = Object.fromEntries(joints.map(({ name }) => [name, { joint: name, shows: name }]));

/** Comes back as if nothing had happened, for the next time. */
const again = (moment: number, stand: Stand): Stand => {
  // The scale is 0 from 0.88 to 0.94. The offset is dropped at 0.91, within that gap, so the leap
  // back to the row isn't seen.
  const scale = through([0.82, 1], [0.88, 0], [0.94, 0], [1, 1])(moment);
  return moment < 0.91 ? { ...stand, scale } : { scale };
};

/** Three tiles leave the row and wait above it. */
const yichu = film(
  2.6,
  Object.fromEntries(
    names.slice(0, 3).map((name, index) => [
      name,
      (moment: number) => {
        // The tiles leave one after another, and the last arrives at 0.5, well before again
        // shrinks them at 0.82.
        const from = 0.1 + index * 0.1;
        const way = through([from, 0], [from + 0.2, 1])(moment);
        const hop = flight(moment, from, from + 0.2);
        // The x offsets are about 79.6, 77.6 and 75.6, which brings the three tiles to -76, 0 and
        // 76, centred above the row.
        return again(moment, { y: way * 96 + hop * 40, x: way * (PITCH * 1.02 - index * 2), angle: hop * -10 });
      },
    ]),
  ),
);

/** The last tile goes back to where it was. */
const chehui = film(2.4, {
  tile4: (moment) => {
    // Moves tile4 by two places, from 156 to 0, and 100 up. Its angle ends on a full turn, so it
    // arrives upright.
    const way = through([0.14, 0], [0.42, 1])(moment);
    return again(moment, { x: way * -PITCH * 2, y: way * 100 + flight(moment, 0.14, 0.42) * 46, angle: way * 360 });
  },
});

/** All tiles circle, and have other faces when they are back. */
const daluan = film(
  3.2,
  Object.fromEntries(
    names.map((name, index) => [
      name,
      (moment: number) => {
        // One round by 0.44, a rest in the row until 0.56, then a second round.
        const turn = through([0.06, 0], [0.44, 1], [0.56, 1], [0.94, 2])(moment) * 2 * Math.PI;
        const away = Math.max(flight(moment, 0.06, 0.44), flight(moment, 0.56, 0.94));
        const start = Math.PI / 2 + (index * 2 * Math.PI) / names.length;
        const ring = { x: 84 * Math.cos(start + turn), y: 84 + 52 * Math.sin(start + turn) };
        // Blends between the row at 0 and the ring at 1. The factor 1.6 keeps a tile fully on the
        // ring while away is 0.625 or more. Faces change at 0.25 and 0.75, the middles of the two
        // rounds, so the second round restores the first faces.
        const out = Math.min(1, away * 1.6);
        return {
          x: out * (ring.x - xOf(index)),
          y: out * ring.y,
          scale: 1 - 0.12 * out,
          ...(between(moment, 0.25, 0.75) && { shows: 'other' }),
        };
      },
    ]),
  ),
);

/** Shows what a prop does, with a few tiles in a row. */
export const propShow: Skeleton = {
  path: 'match/prop-show',
  joints,
  slots,
  skins: [
    {
      name: 'default',
      page: 'prop-show',
      parts: [
        { slot: 'tray', name: 'tray', svg: `<g transform="translate(${-tray.width / 2} -108)">${tray.svg}</g>` },
        ...FACES.flatMap((face, index): Part[] => [
          { slot: names[index]!, name: names[index]!, svg: tile(index, face) },
          { slot: names[index]!, name: 'other', svg: tile(index, FACES[(index * 2 + 2) % FACES.length]!) },
        ]),
      ],
    },
  ],
  animations: { yichu, chehui, daluan },
  view: { left: -240, top: -130, right: 240, bottom: 20 },
};
