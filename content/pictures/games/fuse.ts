/*
 * Draws the bomb of a countdown level with its wick, flame, bang and drop, each as a separate
 * picture, so that they can be placed apart from one another. The lottery's pictures look up the
 * bomb and the flame here by key while they load, so renaming either key makes that module fail.
 */
import { colours, disc, outlined, type Pictures, piped, stroke } from '../../drawing';
import { at, curve, inside, mirrored, oval, patch, scallops, shape } from '../../mascot/pen';

const { ink, white, cream, coral, coralEdge, sun, sunEdge, mint, edge } = colours;

const ball = oval(0, 0, 82);
/**
 * Six blades, 60 degrees apart. Turns of 0, 120 and 240 leave no remainder and are mint; the
 * others are coral.
 */
const swirl = [0, 60, 120, 180, 240, 300]
  .map((turn) => at(0, 0, patch('M0 0Q14 -58 70 -66L90 -28Q34 -44 0 0z', turn % 120 ? coral : mint), turn))
  .join('');
/** Where the wrapper is twisted. */
const twist =
  shape('M74 0L116 -40Q132 -28 122 -13Q136 0 122 13Q132 28 116 40z', sun, 8) +
  curve('M92 -7L112 -17M92 7L112 17', sunEdge, 6);
const eye = disc(20, -4, 6.5, `fill="${ink}"`) + patch(oval(32, 10, 8, 5), coralEdge, 0.5);

/**
 * The twists come first so that the ball covers their inner ends, which start at 74, inside its
 * radius of 82.
 */
const sweet =
  twist +
  mirrored(twist) +
  patch(ball, cream) +
  inside(ball, swirl + patch(`${oval(0, 0, 90)}M-92,-12a84,84 0 1 1 168,0a84,84 0 1 1 -168,0z`, ink, 0.14)) +
  curve(ball, ink, 9) +
  shape(oval(0, 2, 45, 38), cream, 6) +
  eye +
  mirrored(eye) +
  shape(oval(0, 16, 7, 8), coralEdge, 5) +
  curve('M-58 -38Q-48 -56 -30 -64', white, 9);

/**
 * Four half waves of 24 take it from 6 to 102 in a picture 108 wide. Wick and ash share this path,
 * so one lies exactly over the other.
 */
const WICK = 'M6 12q12 -7 24 0t24 0t24 0t24 0';

/**
 * A star of ten spikes: 20 points, 18 degrees apart, alternate between the two radii. With 31 and
 * 23 it starts at 0.0 31.0, then 7.1 21.9.
 */
const spikes = (outer: number, inner: number): string =>
  `M${Array.from({ length: 20 }, (_, index) => {
    const [angle, radius] = [(index * Math.PI) / 10, index % 2 ? inner : outer];
    return `${(radius * Math.sin(angle)).toFixed(1)} ${(radius * Math.cos(angle)).toFixed(1)}`;
  }).join('L')}z`;

/** The bomb of a countdown level: a round sweet with a sparkler. */
export const pictures: Pictures = {
  'fuse/bomb': { width: 272, height: 180, svg: at(136, 90, sweet) },
  'fuse/wick': {
    width: 108,
    height: 24,
    svg: piped(WICK, sun, 6, 3) + stroke(WICK, coral, 6).replace('/>', ' stroke-dasharray="1 13"/>'),
  },
  /** What is left where it has burnt. */
  'fuse/ash': { width: 108, height: 24, svg: stroke(WICK, edge, 4).replace('/>', ' stroke-dasharray="1 9"/>') },
  'fuse/flame': {
    width: 68,
    height: 68,
    svg: at(34, 34, shape(spikes(31, 23), sun, 4) + patch(oval(0, 0, 19), white)),
  },
  'fuse/bang': {
    width: 420,
    height: 420,
    svg: at(
      210,
      210,
      shape(spikes(202, 130), sun, 7) + patch(spikes(160, 104), coral) + shape(scallops(0, 0, 78, 78, 9), cream, 0),
    ),
  },
  'fuse/drop': { width: 28, height: 28, svg: disc(14, 14, 11.5, outlined(white, 3)) },
};
