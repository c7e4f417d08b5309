/*
 * Draws the boards, canes and ornaments for the dragon boats' dialogs. Small helpers return either
 * a bare string, which is placed with `at`, or a whole drawing with its size. The exported record
 * gathers both kinds, and the baskets are added at the end from a table.
 */
import { lotus, lotusLeaf } from '../../dragon-boat/lagoon';
import { basket } from '../../dragon-boat/prizes';
import { lantern } from '../../dragon-boat/train';
import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, curve, light, shape } from '../../mascot/pen';
import { glory } from '../../toys/figure';

const { ink, white, alarm } = colours;
/**
 * Jetty planks alternate between this colour and a lighter one. Four planks of 54.25 make exactly
 * 217, and their even number lets the alternation go on where two sections meet. The beams overrun
 * both sides so that they join as well.
 */
const WOOD = '#E2A876';
const WOOD_EDGE = '#B9805A';
const BAMBOO = '#B5D98A';

/**
 * `knots` holds the upper edge of each knot, measured from the top. A knot is 12 high, so values
 * beyond 968 would leave the picture. They are drawn last, over the highlight.
 */
const cane = (colour: string, knots: readonly number[]): Drawing => ({
  width: 68,
  height: 980,
  svg:
    box(3, 3, 62, 974, 22, outlined(colour, 4)) +
    stroke('M18 26V954', light(colour, 0.45), 7) +
    knots.map((y) => box(2, y, 64, 12, 6, outlined('#8DBB6A', 3.5))).join(''),
});

/**
 * The stalk's end is at 0,0 and is the point it turns about, so three leaves with different turns
 * fan out from one spot.
 */
const leaf = (turn: number) =>
  at(0, 0, shape('M0,0Q34,-22 84,0Q36,18 0,0z', '#6DBF7A', 3.5) + curve('M8,0H56', light('#6DBF7A'), 2.5), turn);

/** One section of the jetty, as wide as a reward's place on it. */
const jetty: Drawing = {
  width: 217,
  height: 340,
  svg:
    box(94, 280, 30, 50, 8, outlined(WOOD_EDGE, 4)) +
    curve('M80,328q29,14 58,0', white, 4) +
    box(-10, 268, 237, 28, 0, outlined(WOOD_EDGE, 4)) +
    [0, 1, 2, 3]
      .map(
        (plank) =>
          box(
            plank * 54.25,
            4,
            54.25,
            272,
            7,
            `fill="${plank % 2 ? WOOD : light(WOOD, 0.16)}" stroke="${WOOD_EDGE}" stroke-width="3"`,
          ) + [20, 260].map((y) => disc(plank * 54.25 + 27, y, 3, `fill="${WOOD_EDGE}"`)).join(''),
      )
      .join('') +
    stroke('M-4 4H221M-4 276H221', ink, 4),
};

/**
 * The position becomes part of the picture's name: `[3, 2]` is `heap-3`. Inserting a row further
 * up would rename all that follow.
 */
const heaps = [[1], [2], [2, 1], [3, 2], [3, 2, 1], [4, 3, 2]];

/** The dialogs of the dragon boats' rewards and crews. */
export const pictures: Pictures = {
  'dragon-boat-boards/cane-0': cane(BAMBOO, [150, 470, 800]),
  'dragon-boat-boards/cane-1': cane(light(BAMBOO, 0.2), [70, 330, 640, 900]),
  'dragon-boat-boards/beam': {
    width: 120,
    height: 44,
    borders: [44, 0, 44, 0],
    svg:
      box(3, 5, 114, 34, 17, outlined('#E8D28A', 4)) +
      stroke('M24 4L38 40M38 4L24 40M82 4L96 40M96 4L82 40', WOOD_EDGE, 5),
  },
  'dragon-boat-boards/leaves': { width: 110, height: 150, svg: at(14, 76, leaf(-48) + leaf(44) + leaf(-2)) },
  'dragon-boat-boards/lantern': { width: 96, height: 96, svg: at(48, 4, lantern(alarm, 0), 0, 2.6) },
  'dragon-boat-boards/pad': { width: 310, height: 130, svg: at(150, 56, lotusLeaf(3.2) + at(-112, 16, lotus(1.2))) },
  'dragon-boat-boards/jetty': jetty,
  'dragon-boat-boards/frame': {
    width: 120,
    height: 120,
    borders: [50, 50, 50, 50],
    svg: [
      [ink, 22],
      [WOOD, 12],
    ]
      .map(([colour, width]) => box(12, 12, 96, 96, 34, `fill="none" stroke="${colour}" stroke-width="${width}"`))
      .join(''),
  },
  'dragon-boat-boards/sign': slab({
    width: 90,
    height: 90,
    radius: 22,
    face: colours.cream,
    edge: WOOD,
    thick: 8,
    line: 4,
  }),
  'dragon-boat-boards/bubble': { width: 84, height: 84, svg: disc(42, 42, 39, outlined(white, 4)) },
  'dragon-boat-boards/glory': { width: 280, height: 280, svg: at(140, 140, glory(138)) },
  ...Object.fromEntries(heaps.map((rows, index) => [`dragon-boat-boards/heap-${index}`, basket(rows)])),
};
