/*
 * Animates two scenes about giving: a donation box that bursts open, and two figures who throw
 * coins into a jar until a table springs out. `loose` turns a record of placed drawings into
 * joints, slots and parts, and each scene adds its films and view. The tracks of a film use the
 * names of that record. `BURSTS` and `FULL` mark the turning point of each scene, and several
 * tracks must change there together.
 */
import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { box, coin, lid, statue } from '../furniture/fundraising';
import { tables } from '../furniture/tables';
import { at, oval, patch } from '../mascot/pen';
import { portrait } from '../mascot/portrait';
import { between, flight, swing, through } from '../mascot/steps';
import { glow, rays, tones } from '../planet/pen';
import { film, type Stand } from './film';

/** A figure each of whose drawings has a joint of its own, at a place. */
function loose(page: string, drawings: Record<string, [x: number, y: number, svg: string]>) {
  // The place is the pivot for turning and scaling. It does not move the drawing, whose own
  // coordinates must already put it there.
  const all = Object.entries(drawings);
  return {
    path: `planet-dressup/${page}`,
    joints: all.map(([name, [x, y]]) => ({ name, x, y })),
    slots: Object.fromEntries(all.map(([name]) => [name, { joint: name, shows: name }])),
    skins: [{ name: 'default', page, parts: all.map(([name, [, , svg]]) => ({ slot: name, name, svg })) }],
    sharpness: 1.3,
  };
}

/**
 * Width makes up for height: 0.82 tall gives 1.18 wide, so the thing looks soft and not merely
 * shrunk.
 */
const squashed = (tall: number): Stand => ({ tall, wide: 2 - tall });

const BURSTS = 0.42;
/**
 * The tilt grows to 18 × 0.42 = 7.6 degrees and ends at the burst, while the squash runs on until
 * 0.6.
 */
const rattle = (moment: number): Stand => ({
  angle: moment < BURSTS ? swing(moment, 12) * 18 * moment : 0,
  ...squashed(through([0, 1], [0.38, 0.82], [0.46, 1.14], [0.54, 0.96], [0.6, 1])(moment)),
});

/** The donation box: it breathes while it waits, and rattles and bursts when it is full. */
export const donationBox: Skeleton = {
  ...loose('box', {
    shadow: [0, 0, patch(oval(0, 0, 132, 20), colours.ink, 0.2)],
    shine: [0, -150, rays(-150, 200) + glow(0, -160, 130, 100, tones.glow, 1)],
    box: [0, 0, box],
    lid: [0, 0, lid],
  }),
  animations: {
    Idle: film(2, {
      shine: () => ({ alpha: 0 }),
      box: (moment) => squashed(1 + 0.015 * swing(moment)),
      lid: (moment) => ({ y: 2 * swing(moment) + 8 * flight(moment, 0.2, 0.36) }),
    }),
    Boxopen: film(2, {
      shine: (moment) => ({ scale: through([BURSTS, 0], [0.55, 1.1])(moment), angle: -70 * moment }),
      box: rattle,
      lid: (moment) => {
        // Held between 0 and 1. At 0 the lid shares the box's rattle and pivot, so the two move as
        // one. At 1, reached at 0.67, it has flown off and faded.
        const way = Math.min(1, Math.max(0, (moment - BURSTS) / 0.25));
        // The cube delays the fading: halfway along, the lid still has an alpha of 0.875.
        return way === 0 ? rattle(moment) : { x: 60 * way, y: 130 * way, angle: -24 * way, alpha: 1 - way ** 3 };
      },
    }),
  },
  view: { left: -210, top: -360, right: 210, bottom: 60 },
};

/** A mibo that stands on 0, 0. */
export const giver = (colour: string): string =>
  at(-65, -147, portrait(colour, { looks: 'happy', says: 'laugh' }, 150).svg);

const COINS = Array.from({ length: 8 }, (_, index) => index);
const FULL = 0.62;
/**
 * Before `FULL`, 0.62 × 3.22 is almost exactly 2 rounds, so the figures are near the ground when
 * the rate changes. Four rounds for the whole film bring them down again at its end.
 */
const hop = (moment: number): Stand => ({ y: 22 * Math.abs(swing(moment, moment < FULL ? 3.22 : 4)) });

/** Two mibos throw coins into the statue's jar, until a table springs out of it. */
export const donationWelcome: Skeleton = {
  ...loose('welcome', {
    shine: [0, -250, rays(-250, 130)],
    statue: [0, 0, at(0, 0, statue, 0, 1.15)],
    left: [-190, 0, at(-190, 10, giver(tones.pink))],
    right: [190, 0, at(190, 10, giver(colours.mint))],
    ...Object.fromEntries(COINS.map((index) => [`coin${index}`, [0, -96, at(0, -96, coin, 0, 0.8)]])),
    piece: [0, -240, at(0, -196, tables[2]!, 0, 1.1)],
  }),
  animations: {
    Guide: film(3.2, {
      left: hop,
      right: hop,
      // Trembles with the coins, then is pressed to 0.86 and springs up as the table comes out.
      statue: (moment) =>
        squashed(moment < FULL ? 1 + 0.04 * swing(moment, 16) : through([FULL, 0.86], [0.7, 1.08], [0.78, 1])(moment)),
      shine: (moment) => ({ scale: through([FULL, 0], [0.78, 1])(moment), angle: -60 * moment }),
      // Starts 140 below its place and without size, near the height at which the coins land, so
      // that it seems to grow out of the jar.
      piece: (moment) => ({
        y: through([FULL, -140], [0.74, 14], [0.82, 0])(moment),
        scale: through([FULL, 0], [0.74, 1.1], [0.82, 1])(moment),
      }),
      ...Object.fromEntries(
        COINS.map((index) => [
          `coin${index}`,
          (moment: number): Stand => {
            // The last coin starts at 0.06 + 7 × 0.052 = 0.424 and lands at 0.604, just before
            // `FULL`. More coins or a wider spacing would need a later `FULL`.
            const from = 0.06 + 0.052 * index;
            const way = Math.min(1, Math.max(0, (moment - from) / 0.18));
            // Even coins come from the left and odd ones from the right, and both end in the
            // middle.
            const x = (index % 2 ? 170 : -170) * (1 - way);
            return { x, y: 170 * flight(way, 0, 1), alpha: between(moment, from, from + 0.18) ? 1 : 0 };
          },
        ]),
      ),
    }),
  },
  view: { left: -270, top: -390, right: 270, bottom: 50 },
};
