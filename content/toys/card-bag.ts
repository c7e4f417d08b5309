/*
 * Draws a foil bag in three tiers and makes its animations: it arrives and tears open, throws a
 * card again and again, then throws a last one and drops away. The drawing is put together from
 * SVG strings that share the outline constants. For the movement, small functions give a `Pose`
 * for a moment from 0 to 1, and `animation` turns it into positions for bag, strip, beam and
 * sparks. `cardBag` joins both by name, so a part, its slot, its joint and its track must be
 * called the same.
 */
import { faceDown } from '../album/frames';
import type { Joint, Skeleton } from '../build/skeleton';
import { type Actor, actor, glints } from '../cards/props';
import { colours } from '../drawing';
import { at, curve, inside, light, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { starPath } from '../mascot/wear/tailor';
import { film, type Stand } from './film';
import { sparkle } from './home';

const MIBO = 'skin_00';

/** The foil bag that cards come in. 0, 0 is its middle where it stands while it throws them. */

const { cream, white, sun, sunEdge, mint, mintEdge, lilac, lilacEdge, coral } = colours;
/**
 * Half the width, then three heights from top to bottom; y grows downwards in the drawing.
 */
const [SIDE, TOP, TEAR, BOTTOM] = [140, -205, -150, 195];

/** Goes on from one side of the bag to the other, in teeth of this depth. */
const teeth = (from: number, y: number, depth: (tooth: number) => number): string =>
  Array.from({ length: 20 }, (_, at) => `L${from - (from * (at + 1)) / 10},${y + (at % 2 ? 0 : depth(at))}`).join('');
/**
 * Bag and strip draw this edge in opposite directions, so from the left the teeth are counted
 * backwards to make both match. At x = 70 it is tooth 4 from the right and tooth 14 from the left,
 * and 18 - 14 = 4 gives the same depth of 10.
 */
const torn = (from: number) => teeth(from, TEAR, (tooth) => 6 + ((from > 0 ? tooth : 18 - tooth) % 3) * 4);
/**
 * Runs along the tear to the right, down that side, back along the bottom and up the left. The
 * curves pull the sides in to 124 at their control points.
 */
const pouch = `M${-SIDE},${TEAR}${torn(-SIDE)}Q${SIDE - 16},0 ${SIDE},150V${BOTTOM}${teeth(SIDE, BOTTOM, () => 10)}V150Q${16 - SIDE},0 ${-SIDE},${TEAR}z`;
const seam = `M${-SIDE},${TOP}${teeth(-SIDE, TOP, () => -10)}V${TEAR}${torn(SIDE)}z`;
const crimps = (y: number, colour: string) =>
  curve(Array.from({ length: 13 }, (_, at) => `M${at * 20 - 120},${y}v20`).join(''), colour, 4);

interface Foil {
  face: string;
  edge: string;
  pattern: string;
  mood: Actor[1];
}

const lines = (path: (at: number) => string) => Array.from({ length: 12 }, (_, at) => path(at)).join('');
/**
 * The position is the tier: the first foil becomes skin `lv1` with one card and one star.
 */
const foils: Foil[] = [
  {
    face: mint,
    edge: mintEdge,
    mood: 'glad',
    pattern: patch(
      lines((at) => [0, 1, 2, 3, 4].map((x) => oval(x * 64 - 144 + (at % 2) * 32, at * 32 - 170, 8)).join('')),
      white,
      0.45,
    ),
  },
  {
    face: lilac,
    edge: lilacEdge,
    mood: 'sly',
    pattern: patch(
      lines((at) => `M-160,${at * 60 - 190}l320,-200v26l-320,200z`),
      white,
      0.3,
    ),
  },
  {
    face: sun,
    edge: sunEdge,
    mood: 'keen',
    pattern:
      lines((ray) => at(0, -10, patch('M0,0L-36,-280H36z', white, 0.42), ray * 30)) +
      glints([-100, -112, 1.1], [104, 70, 0.9], [96, -118, 0.6]),
  },
];

/**
 * Takes a tier from 1 to 3. Each card is lifted by 250 before it is turned, so the cards spread
 * around a point below them. In the third tier the upright card comes last and lies on top.
 */
function front({ face, edge, pattern, mood }: Foil, tier: number): string {
  const fan = [[0], [-14, 14], [-26, 26, 0]][tier - 1]!.map((turn) => at(0, 60, at(0, -250, faceDown), turn, 0.44));
  const stars = Array.from({ length: tier }, (_, place) =>
    at((place - (tier - 1) / 2) * 46, 114, shape(starPath, tier === 3 ? white : sun, 3.4), 0, 1.25),
  );
  // What comes later covers what came before. The pattern and folds are cut to the pouch, and its
  // outline follows them so that they can't paint over it.
  return (
    patch(pouch, face) +
    inside(
      pouch,
      pattern +
        patch('M104,-170Q88,0 108,150H150V-170z', shade(face), 0.5) +
        patch('M-150,152H150V220H-150z', edge) +
        crimps(166, light(edge, 0.35)) +
        curve('M-140,152H140', undefined, 4) +
        curve('M-112,-112Q-102,-40 -106,20M-107,44v14', white, 9),
    ) +
    curve(pouch) +
    shape(scallops(0, -14, 92, 92, 16), cream, 5) +
    fan.join('') +
    at(0, 96, actor([MIBO, mood]), 0, 0.6) +
    shape('M-104,88H104L92,114L104,140H-104L-92,114z', tier === 3 ? coral : cream, 5) +
    stars.join('')
  );
}

const strip = ({ edge }: Foil): string =>
  shape(seam, edge) +
  crimps(TOP + 12, light(edge, 0.35)) +
  `<g stroke-dasharray="10 12">${curve(`M-122,${TEAR - 11}H126`, white, 4)}</g>`;

/**
 * Its narrow end reaches 16 below the tear, where the bag hides it, and its light fades out
 * towards the top.
 */
const beam =
  '<linearGradient id="beam" x2="0" y2="1"><stop offset=".12" stop-color="#FFF3C4" stop-opacity="0"/><stop offset="1" stop-color="#FFF3C4" stop-opacity=".85"/></linearGradient>' +
  patch(`M-126,${TEAR + 16}L-230,-520H230L126,${TEAR + 16}z`, 'url(#beam)');
const sparks = Array.from({ length: 8 }, (_, place) => `spark${place}`);

interface Pose {
  /** 1 before the player's eyes, 0 where it throws, -1 gone. */
  height: number;
  size?: number;
  /** Above 0 it is pressed flat, below 0 stretched. */
  squash?: number;
  angle?: number;
  /** From 0 to 1 while the strip comes off. */
  tear?: number;
  /** From 0 to 1 while sparks fly out. */
  burst?: number;
  glow?: number;
}

/**
 * Moments are shares of the whole length, but `throwsAt` is in seconds. Without it the animation
 * has no event.
 */
function animation(seconds: number, poseAt: (moment: number) => Pose, throwsAt?: number): object {
  const parts = (moment: number): Record<string, Stand> => {
    const { height, size = 1, squash = 0, angle = 0, tear = 1, burst = 0, glow = 0 } = poseAt(moment);
    // At height 1 the bag is 1.45 times as large and at 0 it is 0.85. Below 0 it shrinks no
    // further but fades, until it is gone at -1.
    const scale = size * (0.85 + Math.max(0, height) * 0.6);
    const alpha = Math.min(1, 1 + height);
    // The strip first only turns on its hinge. It flies off once `tear` passes 0.4, and at 0.7 it
    // is halfway.
    const away = Math.max(0, tear - 0.4) / 0.6;
    const spark = (place: number): Stand => ({
      x: (place - 3.5) * (24 + burst * 44),
      y: -TEAR + burst * (150 + ((place * 3) % 5) * 44) - burst * burst * 70,
      scale: flight(burst, 0, 1) * (0.7 + (place % 3) * 0.25),
      angle: burst * 120,
    });
    return {
      bag: { y: height * 380, angle, wide: scale * (1 + squash), tall: scale * (1 - squash), alpha },
      strip: { x: away * 240, y: away * 190, angle: tear * -75, alpha: 1 - away ** 3 },
      beam: { tall: 0.4 + glow * 0.6, alpha: glow * alpha },
      ...Object.fromEntries(sparks.map((name, place) => [name, spark(place)])),
    };
  };
  // The first call serves only to get the names. After that each track works out the whole pose
  // again for its own part, so `poseAt` must give the same pose whenever it gets the same moment.
  const tracks = Object.keys(parts(0)).map((name) => [name, (moment: number) => parts(moment)[name]!]);
  return {
    ...film(seconds, Object.fromEntries(tracks)),
    ...(throwsAt && { events: [{ time: throwsAt, name: 'card' }] }),
  };
}

/** It comes, crinkles harder and harder, tears at 1.2 s, and makes room for the cards. */
const start = (moment: number): Pose => {
  // Grows until 0.56 and stops at 0.6, which is 1.2 of the 2 seconds, when the bag bulges and the
  // sparks start.
  const crinkle = through([0.2, 0], [0.56, 1], [0.6, 0])(moment);
  return {
    height: through([0.8, 1], [1, 0])(moment),
    size: through([0, 0], [0.12, 1.12], [0.2, 1], [0.58, 1.06], [0.7, 1])(moment),
    angle: swing(moment, 10) * 5 * crinkle,
    squash: swing(moment, 12) * 0.04 * crinkle + through([0.54, 0], [0.6, 0.1], [0.67, -0.08], [0.76, 0])(moment),
    tear: through([0.58, 0], [0.84, 1])(moment),
    burst: through([0.6, 0], [0.96, 1])(moment),
    glow: through([0.62, 0], [0.74, 1], [1, 0.6])(moment),
  };
};

/**
 * Begins and ends at height 0 with no squash, so that it can repeat without a jump of the bag. The
 * card leaves at 0.2 of 0.5 seconds, moment 0.4, as the bag goes from pressed to stretched.
 */
const throwing = (moment: number): Pose => ({
  height: 0,
  squash: through([0, 0], [0.3, 0.16], [0.48, -0.16], [0.74, 0.05], [1, 0])(moment),
  burst: through([0.36, 0], [1, 1])(moment),
  glow: 0.6 + flight(moment, 0.3, 0.9) * 0.4,
});

/**
 * This one lasts a full second, so doubling the moment keeps the throw at its usual speed and the
 * card again at 0.2 seconds. `height` and `angle` must follow the spread, or the throw's height of
 * 0 would win and the bag would stay.
 */
const last = (moment: number): Pose => ({
  ...throwing(Math.min(1, moment * 2)),
  height: through([0.55, 0], [1, -1])(moment),
  angle: through([0.55, 0], [1, 16])(moment),
});

/**
 * The order of the slots, from back to front: light and sparks come out from behind the bag, and
 * the strip lies over it.
 */
const names = ['beam', ...sparks, 'bag', 'strip'];
/**
 * These replace the defaults of a joint. Without its entry the bag would be its own parent. The
 * strip hangs at the right end of the tear and turns there.
 */
const hinges: Record<string, Partial<Joint>> = {
  bag: { parent: 'root' },
  strip: { x: SIDE, y: TEAR },
  beam: { y: TEAR },
};
const part = (name: string, svg: string) => ({ slot: name, name, svg });

/**
 * The set puts `bag` first among the joints after the root, for the others hang on it, though it
 * is drawn later. Beam and sparks are the same for each tier and sit in the default skin; a tier's
 * skin brings only bag and strip.
 */
export const cardBag: Skeleton = {
  path: 'card/spine/card-bag',
  joints: [
    { name: 'root', x: 0, y: 0 },
    ...[...new Set(['bag', ...names])].map((name): Joint => ({ name, parent: 'bag', x: 0, y: 0, ...hinges[name] })),
  ],
  slots: Object.fromEntries(names.map((name) => [name, { joint: name, shows: name }])),
  skins: [
    {
      name: 'default',
      page: 'card-bag',
      parts: [part('beam', beam), ...sparks.map((name, place) => part(name, sparkle(22, place % 2 ? white : sun)))],
    },
    ...foils.map((foil, place) => ({
      name: `lv${place + 1}`,
      page: 'card-bag',
      parts: [part('bag', front(foil, place + 1)), part('strip', strip(foil))],
    })),
  ],
  animations: { start: animation(2, start), loop: animation(0.5, throwing, 0.2), last: animation(1, last, 0.2) },
  events: ['card'],
  view: { left: -240, top: -530, right: 240, bottom: 220 },
  sharpness: 1.4,
};
