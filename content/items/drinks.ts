/*
 * Holds four drinks as SVG fragments, put together when the module loads. `glass` clips the liquid
 * and whatever floats in it to the outline, then draws that outline over them. Its `level` is a y
 * coordinate, so a smaller number means a fuller glass. Straws come before the glass, which covers
 * their lower ends.
 */
import { colours } from '../drawing';
import { curve, INK, inside, light, oval, patch, shape } from '../mascot/pen';

const { white, cream, coral, sun, mint, lilacEdge } = colours;

/**
 * The same path twice, ink of 11 below colour of 4.5, leaves an outline of 3.25 on each side. The
 * tea uses it for the handle of the cup.
 */
const straw = (path: string, colour: string): string => curve(path, INK, 11) + curve(path, colour, 4.5);

/** A glass of a shape, filled up to a height. */
const glass = (path: string, level: number, colour: string, within = ''): string =>
  patch(path, '#F2FAFF') +
  inside(path, patch(`M0,${level}q25,-6 50,0t50,0V100H0z`, colour) + within) +
  curve(path, INK, 4);

/**
 * Joins the ovals into a single path, so one patch paints them in one colour. Given to `glass` as
 * `within`, they are clipped with the liquid and lie over it.
 */
const dots = (colour: string, radius: number, ...places: [number, number][]): string =>
  patch(places.map(([x, y]) => oval(x, y, radius)).join(''), colour);

/** What keeps the crews of the dragon boats going, each in a box of 100 units. */
export const drinks = {
  tea:
    shape(oval(48, 84, 38, 8), cream, 4) +
    straw('M76,46q20,0 12,16q-5,8 -16,6', mint) +
    shape('M18,38H78Q78,82 48,82Q18,82 18,38z', mint, 4) +
    shape(oval(48, 38, 30, 8), '#B5CF6A', 4) +
    shape('M38,66Q38,54 58,54Q56,68 38,66z', white, 2.5) +
    curve('M40,24q-6,-7 0,-14M56,24q-6,-7 0,-14', lilacEdge, 4),
  lemonade:
    straw('M52,40L44,12L28,8', mint) +
    glass(
      'M26,26H74L70,86Q70,92 62,92H38Q30,92 30,86z',
      40,
      '#FFE680',
      dots(white, 3.5, [42, 56], [58, 68], [45, 80]),
    ) +
    shape(oval(74, 28, 15), sun, 4) +
    curve('M66,28H82M70,21L78,35M78,21L70,35', white, 2.5),
  melon:
    straw('M48,36L58,10L74,8', sun) +
    glass(
      'M20,30H80L72,86Q71,92 64,92H36Q29,92 28,86z',
      42,
      '#FF7C86',
      patch('M0,80H100V100H0z', '#7CC48A') +
        curve('M20,78H80', cream, 4) +
        dots(INK, 2.6, [40, 56], [60, 56], [50, 66]),
    ) +
    shape('M16,26H84V35H16z', white, 4),
  bubbleTea:
    straw('M52,30L58,8', coral) +
    shape('M26,36Q26,16 50,16Q74,16 74,36z', light(sun, 0.7), 4) +
    glass(
      'M24,38H76L70,88Q69,94 62,94H38Q31,94 30,88z',
      44,
      '#E2B48A',
      dots(INK, 4.4, [39, 85], [50, 87], [61, 85], [44, 76], [56, 76]),
    ) +
    shape('M20,33H80V42H20z', lilacEdge, 4),
};
