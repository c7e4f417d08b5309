/*
 * Draws a stadium seen from above, with its crowd, lawn and clay, and the small pieces used along
 * with it. The stadium is one string around the origin, painted from back to front and cut to the
 * shape of the ground. Its clay covers y = −353 to 353, so whatever changes there must leave room
 * for the rows of the crowd above and the flowers below.
 */
import { colours, type Pictures } from '../../drawing';
import { at, curve, inside, light, oval, patch, rounded, scallops, shape } from '../../mascot/pen';
import { around, blossom, centred, many, scatter, tones } from '../../planet/pen';
import { both, bunting, chequers } from '../../race/pen';

const { ink, white, cream, mint, mintEdge, lilac, lilacEdge, sun, coral, sky } = colours;

/**
 * A fan's colour is picked with a fraction from 0 up to, but not including, 1: 0.5 gives floor(0.5
 * × 7) = 3, which is white. A colour more or less changes the look of the whole crowd.
 */
const fluffs = [tones.pink, '#A9D8FF', sun, white, lilac, mint, '#FFC48A'];

/** A mibo in the crowd, seen from far. */
const fan = (index: number, row: number): string =>
  curve('M0,-17v-8M0,-25l-6,-4M0,-25l6,-4', tones.leafEdge, 3.5) +
  shape(scallops(0, 0, 18, 18, 9), fluffs[Math.floor(scatter(index, row) * fluffs.length)]!, 3) +
  patch(oval(0, 1, 12, 10), cream) +
  both(patch(oval(5, -1, 1.8, 2.4), ink)) +
  (index % 3 ? curve('M-2.5,4Q0,6.5 2.5,4', ink, 1.8) : patch(oval(0, 5, 3), colours.coralEdge));

/**
 * Row 1 is shifted by 23, half the distance between two fans, so its heads fill the gaps of row 0
 * behind it. The board is painted after the fans and hides their lower edges. The row with the
 * smaller y has to be drawn first.
 */
const stand = (y: number, row: number, colour: string): string =>
  many(16, (index) => at(-345 + 23 * row + 46 * index, y - 12 - 7 * scatter(index, row + 4), fan(index, row))) +
  shape(`M-370,${y}H370v40H-370z`, colour, 4);

/**
 * With half the outline it is 720 wide, exactly the width of the picture. The mint shape behind it
 * lies 14 lower and shows as its edge.
 */
const GROUND = rounded(-357, -525, 714, 962, 44);

/** The lanes lie between y = ±350: the crowd sits above them, and a lawn lies below. */
const stadium =
  shape(rounded(-357, -511, 714, 962, 44), mintEdge, 6) +
  inside(
    GROUND,
    patch(GROUND, light(sky, 0.4)) +
      stand(-424, 0, lilacEdge) +
      stand(-386, 1, cream) +
      many(12, (board) => patch(`M${-354 + 60 * board},-384h30l-12,30h-30z`, light(coral, 0.25))) +
      patch('M-360,-354H360V440H-360z', mint) +
      bunting(-360, 0, -516, 24, 9) +
      bunting(0, 360, -516, 24, 9) +
      shape('M-370,-353H370V353H-370z', '#DE7D4D', 5) +
      many(10, (tuft) =>
        curve(`M${-320 + 70 * tuft},${386 + 34 * scatter(tuft, 7)}l3,-9l5,8l5,-10l3,11`, mintEdge, 3.5),
      ) +
      [
        [200, 392],
        [268, 412],
        [316, 384],
      ]
        .map(([x, y]) => at(x!, y!, blossom(white), 0, 0.8))
        .join(''),
  ) +
  curve(GROUND, ink, 6);

/** The stadium of the day's board. */
export const pictures: Pictures = {
  'race-track/stadium': around(720, 1060, 360, 530, stadium),
  'race-track/grit': {
    width: 700,
    height: 70,
    svg: many(70, (grain) =>
      patch(oval(700 * scatter(grain, 1), 8 + 54 * scatter(grain, 2), 2), grain % 2 ? white : ink, 0.16),
    ),
  },
  'race-track/finish': { width: 28, height: 70, svg: chequers(14, 5) },
  'race-track/bib': centred(48, 48, shape(oval(0, 0, 21), colours.night, 4)),
  'race-track/arrow': centred(
    150,
    50,
    many(3, (index) => patch(`M${-72 + 48 * index},-22h24l24,22l-24,22h-24l24,-22z`, white, 0.4 + 0.3 * index)),
  ),
};
