/*
 * Draws a flying saucer as SVG strings and sets it in motion in four animations. All drawings
 * share one set of coordinates with y growing downward, and each is tied by its name to a joint, a
 * slot and a part. The joint `ship` carries the others, so moving it moves the lot. Animations are
 * functions of a moment from 0 to 1, and in them y grows upward and a positive angle turns
 * counterclockwise.
 */
import type { Joint, Part, Skeleton, Slot } from '../build/skeleton';
import { blush, face, fluff, hand, leaf, stem } from '../mascot/body';
import { eyes, mouths } from '../mascot/looks';
import { at, curve, inside, light, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { swing, through } from '../mascot/steps';
import { film, type Stand } from './film';

const hull = 'M-150,0C-150,-30 -70,-46 0,-46C70,-46 150,-30 150,0C150,30 72,48 0,48C-72,48 -150,30 -150,0z';
const dome = 'M-78,-34C-78,-118 -46,-150 0,-150C46,-150 78,-118 78,-34C50,-22 -50,-22 -78,-34z';

/** A mibo whom nobody has met yet. */
const pilot = at(
  0,
  -14,
  stem +
    mirrored(leaf('#8FD99A')) +
    leaf('#B5E86E') +
    fluff('#B9F2C8') +
    face() +
    blush +
    mirrored(blush) +
    mouths.smile +
    eyes.open +
    hand('#B9F2C8') +
    mirrored(hand('#B9F2C8')),
  0,
  0.56,
);

const glass =
  patch(dome, '#CFEFFF', 0.42) +
  curve(dome) +
  curve('M-58,-58C-56,-96 -42,-122 -22,-132', '#FFFFFF', 8) +
  curve('M-60,-44v2', '#FFFFFF', 8);

/**
 * The order matters: the shade and the streak are cut to the hull, and the outline comes after
 * them to cover their cut edges. The pale oval goes last, over the place where the beam begins.
 */
const body =
  patch(hull, '#C9B8F5') +
  inside(hull, patch('M-170,8C-80,44 80,44 170,8V70H-170z', shade('#C9B8F5', 0.3))) +
  inside(hull, curve('M-128,-12C-100,-28 -50,-35 0,-35', light('#C9B8F5', 0.7), 8)) +
  curve(hull) +
  shape(oval(0, 34, 46, 13), '#FFF3C4', 5);

/**
 * The lamps follow the curve of the hull, lower towards the middle: x = 54 gives y of about 19.6,
 * x = 104 about 13.1.
 */
const lamps = [-104, -54, 54, 104].map((x) => ({ x, y: 12 + 10 * (1 - (Math.abs(x) / 110) ** 2) }));

/** As long as the way to the blocks. */
const BEAM = 420;
const beam =
  `<linearGradient id="beam" x2="0" y2="1"><stop offset="0" stop-color="#FFF3A8" stop-opacity=".95"/>` +
  `<stop offset=".7" stop-color="#FFF3A8" stop-opacity=".5"/><stop offset="1" stop-color="#FFF3A8" stop-opacity="0"/></linearGradient>` +
  `<path d="M-44,30H44L190,${BEAM}H-190z" fill="url(#beam)"/>`;

const lamp = (index: number): string => {
  const { x, y } = lamps[index]!;
  return shape(oval(x, y, 10), index % 2 ? '#FFD166' : '#FF8F7A', 4.5);
};

/** The UFO at rest, for places that show it small. */
export const parked = pilot + body + glass + lamps.map((_, index) => lamp(index)).join('');

/**
 * A joint is the point around which its drawing turns and grows. The beam's lies at its upper
 * edge, y = 30, so that it stretches downward out of the hull, and each lamp's lies at its own
 * centre.
 */
const joints: Joint[] = [
  { name: 'ship', x: 0, y: 0 },
  { name: 'beam', parent: 'ship', x: 0, y: 30 },
  { name: 'pilot', parent: 'ship', x: 0, y: -20 },
  { name: 'body', parent: 'ship', x: 0, y: 0 },
  { name: 'glass', parent: 'ship', x: 0, y: 0 },
  ...lamps.map(({ x, y }, index) => ({ name: `lamp${index}`, parent: 'ship', x, y })),
];

/**
 * The first joint, `ship`, has no drawing and is cut off here, so it has to stay first.
 */
const slots: Record<string, Slot> = Object.fromEntries(
  joints.slice(1).map(({ name }) => [name, { joint: name, shows: name }]),
);

const parts: Part[] = [
  ...Object.entries({ beam, pilot, body, glass }).map(([name, svg]) => ({ slot: name, name, svg })),
  ...lamps.map((_, index) => ({ slot: `lamp${index}`, name: `lamp${index}`, svg: lamp(index) })),
];

/** What goes on all the time: lamps, and a pilot who looks around. */
const alive = (passes: number) => ({
  // The absolute value makes the pilot bob up twice in each pass and never sink below its place.
  pilot: (moment: number): Stand => ({ angle: swing(moment, passes) * 5, y: Math.abs(swing(moment, passes)) * 5 }),
  ...Object.fromEntries(
    lamps.map((_, index) => [
      `lamp${index}`,
      (moment: number): Stand => ({ scale: 1 + 0.22 * swing(moment, passes * 2, index / 4) }),
    ]),
  ),
});

const none = (): Stand => ({ alpha: 0 });
/**
 * The tilt runs a quarter pass ahead of the height. One whole pass in either hovering animation
 * lets `1UFO2_2` go on from the pose in which `1UFO2_1` ends.
 */
const hover = (moment: number): Stand => ({ y: swing(moment) * 9, angle: swing(moment, 1, 0.25) * 2 });
const shine = (moment: number, passes: number): Stand => ({
  wide: 1 + 0.05 * swing(moment, passes),
  alpha: 0.86 + 0.14 * swing(moment, passes, 0.3),
});

/** It comes from the upper left, opens its beam, hovers, and is gone at the upper right. */
export const ufo: Skeleton = {
  path: 'match/ufo',
  joints,
  slots,
  skins: [{ name: 'default', page: 'ufo', parts }],
  animations: {
    '1UFO1': film(1.3, {
      ...alive(2),
      beam: none,
      // Each pair is a moment and a value. The ship shoots past its place to x = 46, swings back
      // to -14 and settles at 0; all three tracks end at 0, the pose at rest.
      ship: (moment) => ({
        x: through([0, -620], [0.62, 46], [0.8, -14], [1, 0])(moment),
        y: through([0, 330], [0.5, -34], [0.76, 12], [1, 0])(moment),
        angle: through([0, -24], [0.5, -14], [0.72, 12], [0.88, -4], [1, 0])(moment),
      }),
    }),
    '1UFO2_1': film(1, {
      ...alive(1),
      ship: hover,
      beam: (moment) => ({
        tall: through([0, 0], [0.42, 1.06], [0.6, 1], [1, 1])(moment),
        wide: through([0, 0.2], [0.5, 1], [1, 1])(moment),
        alpha: through([0, 0], [0.2, 0.9], [1, 0.9])(moment),
      }),
    }),
    '1UFO2_2': film(1.6, { ...alive(2), ship: hover, beam: (moment) => shine(moment, 2) }),
    '1UFO3': film(1.2, {
      ...alive(2),
      // The beam narrows to nothing by 0.26, and only then is its alpha switched off, so the
      // sudden step from 0.9 to 0 isn't seen.
      beam: (moment) => ({
        wide: through([0, 1], [0.26, 0])(moment),
        alpha: moment < 0.27 ? 0.9 : 0,
      }),
      // A short run-up to the lower left until 0.3, when the beam has closed, and then away, far
      // beyond the right edge of the view at 200.
      ship: (moment) => ({
        x: through([0, 0], [0.3, -30], [1, 700])(moment),
        y: through([0, 0], [0.3, -26], [1, 420])(moment),
        angle: through([0, 0], [0.3, -8], [0.6, 22], [1, 26])(moment),
      }),
    }),
  },
  view: { left: -200, top: -170, right: 200, bottom: BEAM + 10 },
};
