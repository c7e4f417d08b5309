/*
 * Draws an airplane with a swing below it and animates two flights past. The three pieces form a
 * chain: the plane hangs on the seat and the screw on the plane, so only the seat is moved along
 * the path, and the others add just their own tilt and flicker. The path and the times come from
 * `flight.ts`, which moves the mibo by the same functions; that keeps the two figures together.
 */
import type { Skeleton } from '../../build/skeleton';
import { colours, piped } from '../../drawing';
import { at, curve, oval, patch, shape } from '../../mascot/pen';
import { swing } from '../../mascot/steps';
import { block, each, gleam, heartPath, poly } from '../../mascot/wear/tailor';
import { film, type Stand } from '../../toys/film';
import { SEAT, TIMES, wayIn, wayOut } from './flight';
import { stitch, sweet, sweets } from './pen';
import { toy } from './toy';

const { white, cream, coral, sun, mint, ink } = colours;

/** The figure's origin is the middle of a tile, a little above the mibo's feet. */
const PLANK = 40 - SEAT;
/**
 * With a seat height of 22 the plank is at 18 and this at -252. It is the point around which plane
 * and screw are placed.
 */
const HULL = PLANK - 270;

const plane = at(
  0,
  HULL,
  sweet(poly('-150,-4 -166,-84 -128,-84 -88,-20', 14), mint, at(-138, -52, patch(heartPath, white), 0, 0.8)) +
    curve('M-22,-84L-12,-30M62,-84L52,-30', ink, 5) +
    sweet(
      'M-156,-16Q-60,-52 60,-50Q134,-46 134,0Q134,46 50,48Q-70,46 -156,6z',
      coral,
      patch('M-170,8Q0,22 150,6V70H-170z', cream) + stitch('M-150,-2Q0,10 130,-4') + gleam('M60,-36q40,2 54,18'),
    ) +
    each('-58,-18 -14,-22 30,-22', shape(oval(0, 0, 13), sweets.ice, 4)) +
    sweet(block(-64, -102, 104, -78, 12), sun) +
    sweet(block(-56, 16, 84, 40, 12), sun) +
    sweet(block(-176, -12, -112, 6, 9), sun) +
    shape('M132,-16q26,4 26,16t-26,16z', sun, 4.5),
);

/**
 * The cords end 30 below the middle of the hull, at the height of the lower wing, which spans 16
 * to 40.
 */
const swingSeat =
  piped(`M-60,${PLANK}L-50,${HULL + 30}M60,${PLANK}L50,${HULL + 30}`, cream, 4, 2.5) +
  sweet(block(-72, PLANK - 2, 72, PLANK + 15, 8), sweets.wafer);

/** The airplane's flight past. `comes` and `leaves` are seconds. */
function passing(comes: number, leaves: number): object {
  const seconds = comes + leaves;
  // The share of the film at which it hovers: 0.9 of 2.2 seconds is about 0.41 for `lift_01`.
  const turn = comes / seconds;
  // Each half is stretched to run from 0 to 1. At the turn both ways give 0, 0, so they join
  // without a jump.
  const way = (moment: number) => (moment < turn ? wayIn(moment / turn) : wayOut((moment - turn) / (1 - turn)));
  return film(seconds, {
    seat: (moment): Stand => ({ shows: 'seat', ...way(moment) }),
    // It leans with its distance, about -15 degrees at x -760 and level while it hovers, and rocks
    // a little besides.
    plane: (moment) => ({ shows: 'plane', angle: way(moment).x / 50 + swing(moment, 3) * 1.5 }),
    // Multiplied by the seconds, so the blade changes between full and narrow 24 times a second in
    // a film of any length.
    screw: (moment) => ({ shows: 'screw', tall: Math.round(moment * seconds * 24) % 2 ? 1 : 0.35 }),
  });
}

/** It fetches a mibo with a swing, and sets it down somewhere else. */
export const airplane: Skeleton = {
  ...toy(
    'Airplane',
    {
      seat: { draws: swingSeat },
      plane: { draws: plane, y: HULL, parent: 'seat' },
      screw: { draws: shape(oval(150, HULL, 8, 62), white, 4), x: 150, y: HULL, parent: 'plane' },
    },
    {
      lift_01: { ...passing(TIMES.comes, TIMES.leaves), events: [{ time: TIMES.comes, name: 'lift' }] },
      lift_02: passing(TIMES.returns, TIMES.lands),
    },
    { left: -190, top: HULL - 120, right: 180, bottom: 60 },
  ),
  events: ['lift'],
};
