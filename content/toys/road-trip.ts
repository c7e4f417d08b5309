/*
 * Draws a landscape with a road and three stops, and builds two skeletons to lay over it: a car
 * that drives from stop to stop, and the ticks that are stamped on the signs. PLACES sets the
 * positions for all of them. Both skeletons get their animations from stages, so a count of
 * claimed stops has matching names and lengths in each. The car arrives before the tick is
 * stamped, which works only while the two are played together.
 */
import type { Skeleton } from '../build/skeleton';
import { box, colours, type Drawing, disc, emojiAt, outlined, stroke } from '../drawing';
import { at, curve, inside, light, oval, patch, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';
import { flight, swing, through } from '../mascot/steps';
import { film, type Stand } from './film';

/** The road trip of the invitation. 0, 0 is the middle of its landscape. */

const { white, cream, coral, sun, mint, mintEdge, sky, lilac, ink } = colours;
const WOOD = '#E2A876';
/** The start, and the three stops. */
const PLACES = [-235, -95, 65, 225];
/**
 * Left without the start, so the index here is one behind PLACES: stop 0 is PLACES[1]. With
 * claimed stops counted from 0, the next one to be claimed is STOPS[claimed].
 */
const STOPS = PLACES.slice(1);
/**
 * Counted downwards as in the drawings. The films count y upwards and therefore use it with a
 * minus.
 */
const ROAD = 92;

const frame = 'M-290,-256H290q26,0 26,26V230q0,26 -26,26H-290q-26,0 -26,-26V-230q0,-26 26,-26z';
const stop = (x: number) =>
  box(x - 7, -60, 14, 100, 5, outlined(WOOD, 4)) +
  box(x - 62, -172, 124, 124, 24, outlined(cream)) +
  `<circle cx="${x}" cy="188" r="42" fill="${light(mint, 0.5)}" stroke="${ink}" stroke-width="4" stroke-dasharray="10 9"/>` +
  stroke(`M${x} 172V204M${x - 16} 188H${x + 16}`, mintEdge, 8);
/**
 * Hills, ground and road run out to 330 on both sides, and the frame at 316 cuts them.
 */
const scenery =
  patch(frame, light(sky, 0.25)) +
  disc(-240, -186, 44, outlined(sun, 4)) +
  emojiAt('cloud', -226, -200, 90) +
  shape(oval(-200, 60, 220, 120), light(lilac, 0.1), 4) +
  shape(oval(200, 70, 280, 110), light(mint, 0.35), 4) +
  shape('M-330,20Q0,-10 330,20V270H-330z', mint, 4) +
  emojiAt('deciduous-tree', -304, -66, 100) +
  shape('M-330,44H330V124H-330z', '#A79BC4', 4) +
  `<path d="M-330,86H330" stroke="${white}" stroke-width="6" stroke-dasharray="30 26"/>` +
  emojiAt('tulip', -286, 160, 54) +
  emojiAt('blossom', -226, 186, 46);

/**
 * Moves the middle, 0, 0, to 320, 260. The frame reaches 316 and 256 from there, which leaves 4
 * for its outline, half of whose width of 5 falls outside.
 */
export const landscape: Drawing = {
  width: 640,
  height: 520,
  svg: at(320, 260, inside(frame, scenery + STOPS.map(stop).join('')) + curve(frame, ink, 5)),
};

const driver = portrait(sun, {}, 96);
/**
 * The driver comes first, so that the car's body covers the lower part of the portrait.
 */
const car =
  at(-driver.width / 2 + 8, -140, driver.svg) +
  box(-66, -84, 34, 30, 6, outlined(lilac, 4)) +
  shape('M34,-56L44,-88L60,-56z', '#DFF3FF', 4) +
  shape('M-72,-22V-44Q-72,-58 -56,-58H52Q76,-54 76,-22Q76,-14 66,-14H-62Q-72,-14 -72,-22z', coral, 5) +
  shape(oval(68, -40, 7, 8), sun, 3);
/**
 * The short line off the centre is what makes the turning visible on a round wheel.
 */
const wheel = (x: number) =>
  disc(x, -14, 17, outlined('#6F61AA', 4)) + disc(x, -14, 7, `fill="${cream}"`) + stroke(`M${x} -26v5`, cream, 3);

/** An idle animation for each count of claimed stops, and a move to each stop. */
function stages(kind: string, parts: (claimed: number, way: number, moment: number) => Record<string, Stand>) {
  const animation = (seconds: number, claimed: number, isMoving: boolean) => {
    // At rest, way stays 0 while moment runs on, so the car can still bob without driving.
    const stands = (moment: number) => parts(claimed, isMoving ? moment : 0, moment);
    // The names are read once, at moment 0, so parts must give the same names at all moments.
    return film(
      seconds,
      Object.fromEntries(Object.keys(stands(0)).map((name) => [name, (moment: number) => stands(moment)[name]!])),
    );
  };
  // Four idle animations and three moves: Car1_0 stands at the start, Car1_1 drives to the first
  // stop, and Car4_0 has no move after it.
  return Object.fromEntries([
    ...PLACES.map((_, claimed) => [`${kind}${claimed + 1}_0`, animation(0.8, claimed, false)]),
    ...STOPS.map((_, claimed) => [`${kind}${claimed + 1}_1`, animation(1.3, claimed, true)]),
  ]);
}

function skeleton(
  name: string,
  parts: Record<string, [svg: string, x: number, y: number]>,
  animations: Skeleton['animations'],
): Skeleton {
  const entries = Object.entries(parts);
  return {
    path: `qq-invite/${name}`,
    joints: [{ name: 'root', x: 0, y: 0 }, ...entries.map(([name, [, x, y]]) => ({ name, parent: 'root', x, y }))],
    slots: Object.fromEntries(entries.map(([name]) => [name, { joint: name, shows: name }])),
    skins: [{ name: 'default', page: name, parts: entries.map(([name, [svg]]) => ({ slot: name, name, svg })) }],
    animations,
    view: { left: -120, top: -220, right: 320, bottom: 20 },
  };
}

/**
 * Ends at 0.7, where stamping begins. Change the two together, or the tick comes down before the
 * car is there.
 */
const driving = through([0, 0], [0.7, 1]);
const carFigure = skeleton(
  'car',
  { body: [car, 0, -14], back: [wheel(-40), -40, -14], front: [wheel(44), 44, -14] },
  stages('Car', (claimed, way, moment) => {
    // With one stop claimed and half the way done, x is -95 + 0.5 * 160 = -15. The 0 stands in
    // after the last stop, where way is 0 and cancels it.
    const x = PLACES[claimed]! + driving(way) * ((PLACES[claimed + 1] ?? 0) - PLACES[claimed]!);
    // The 14 makes up for the joints at -14, so the wheels' centres lie on ROAD. Two full turns
    // end as they began, so the next idle animation follows without a jerk. The body takes over x
    // but must replace the angle, or it would roll as well.
    const wheels = { x, y: -ROAD - 14, angle: -720 * driving(way) };
    return {
      body: {
        ...wheels,
        y: wheels.y + swing(moment, 2) * 1.5,
        angle: flight(way, 0, 0.35) * 6 - flight(way, 0.55, 0.85) * 5,
      },
      back: wheels,
      front: wheels,
    };
  }),
);

/**
 * Its centre is the same point as its joint in signs, so the stamp grows from its own middle.
 */
const tick = (x: number) =>
  disc(x + 50, -160, 25, outlined(mintEdge, 4)) + stroke(`M${x + 38} -160l9 9l15 -18`, white, 7);
const stamping = through([0.7, 0], [0.85, 1.4], [1, 1]);
const signs = skeleton(
  'signs',
  Object.fromEntries(STOPS.map((x, place) => [`tick${place}`, [tick(x), x + 50, -160]])),
  stages('UI', (claimed, way) =>
    Object.fromEntries(
      STOPS.map((_, place) => [`tick${place}`, { scale: place < claimed ? 1 : place === claimed ? stamping(way) : 0 }]),
    ),
  ),
);

export const roadTrip = [carFigure, signs];
