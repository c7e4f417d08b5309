/*
 * Composes one stadium scene as a single SVG string, from parts that are drawn once when the
 * module loads. SVG paints later strings over earlier ones, so the parts are joined from back to
 * front: evening sky, crowd, ground, lamps, wreath, podium and confetti. All of that is clipped to
 * the frame, and the frame's own line is added after the clip so that its full width shows.
 */
import { times, wash } from '../../backdrops';
import { colours, type Pictures } from '../../drawing';
import {
  at,
  curve,
  INK,
  inside,
  light,
  mirrored,
  oval,
  patch,
  rounded,
  scallops,
  shade,
  shape,
} from '../../mascot/pen';
import { glow, scatter, sparkle, star } from '../../planet/pen';
import { bunting } from '../../race/pen';

const { white, cream, coral, sun, sunEdge, mint, lilac, lilacEdge, nightEdge } = colours;
const [WIDTH, HEIGHT] = [560, 386];
/**
 * Both lamps aim here. The beam's foot runs from 184 to 376, and the copy mirrored at the right
 * edge covers the same span, as 560 - 184 = 376.
 */
const MIDDLE = WIDTH / 2;
/**
 * Inset by half of the 5 wide line that is drawn along it, so the picture's edge doesn't cut that
 * line.
 */
const frame = rounded(2.5, 2.5, WIDTH - 5, HEIGHT - 5, 30);

/** The crowd: the backs of heads with their sprouts, each row nearer than the last. */
const crowd = times(3, (row) =>
  times(13 - row, (index) => {
    // Each row starts about half a gap further in and has one head fewer, so heads show between
    // those in front: row 0 runs from 6 to 558, row 2 from 54 to 514.
    const x = 6 + row * 24 + index * 46;
    // One colour for each row; a fourth row would need a fourth colour here.
    const colour = [lilacEdge, '#8E7BD0', '#7D6AC2'][row]!;
    return at(
      x,
      214 + row * 22 + 5 * scatter(index, row),
      curve('M0,-14V-28', INK, 5) +
        shape('M0,-28Q-4,-40 -15,-38Q-13,-28 0,-28Q2,-42 15,-40Q14,-28 0,-28z', shade(mint, 0.25), 2.5) +
        shape(scallops(0, 0, 21, 20, 9), shade(colour, 0.1 * ((index * 7) % 3)), 3),
      0,
      0.9 + row * 0.12,
    );
  }),
);

/** A lamp on a mast, and its beam towards the middle. */
const lamp =
  patch(`M44,62L${MIDDLE - 96},330H${MIDDLE + 96}L66,40z`, '#FFF3C4', 0.26) +
  curve('M28,230V70', INK, 12) +
  curve('M28,230V70', lilac, 5) +
  at(40, 54, shape('M-24,-16H14L26,-26V26L14,16H-24z', lilacEdge, 4) + shape(oval(26, 0, 7, 24), '#FFF3C4', 4), 36);

/**
 * The leaf stands 66 to 104 above 0, 0 and turns about that point, so turns alone make a wreath.
 * Seven on each side go from 150 to 48 degrees, which leaves it open at the top.
 */
const leaf = (turn: number) => at(0, 0, shape('M0,-66C12,-76 12,-94 0,-104C-12,-94 -12,-76 0,-66z', sunEdge, 3), turn);

/**
 * The stars sit at heights 356, 361, 364, 361 and 356 to follow the curved lower edge.
 */
const podium =
  shape(`M${MIDDLE - 150},330V366Q${MIDDLE},392 ${MIDDLE + 150},366V330z`, coral, 5) +
  times(5, (index) =>
    shape(star(MIDDLE - 104 + index * 52, index % 4 ? (index === 2 ? 364 : 361) : 356, 9), sun, 2.5),
  ) +
  shape(oval(MIDDLE, 330, 150, 22), '#FFE7A3', 5) +
  shape(oval(MIDDLE, 328, 112, 14), cream, 0);

/** Where yesterday's champions are cheered, for the dialog about a title. */
export const pictures: Pictures = {
  'champions/stadium': {
    width: WIDTH,
    height: HEIGHT,
    svg:
      inside(
        frame,
        wash('evening', WIDTH, 260, ['#4A4588', '#7566AE', '#C08FC4']) +
          times(16, (index) =>
            patch(sparkle(WIDTH * scatter(index, 3), 130 * scatter(index, 5), 4 + 4 * scatter(index, 7)), white, 0.7),
          ) +
          bunting(-10, WIDTH + 10, 26, 20, 13) +
          shape(`M-10,226Q${MIDDLE},176 ${WIDTH + 10},226V400H-10z`, nightEdge, 4) +
          crowd +
          shape(`M-10,290Q${MIDDLE},262 ${WIDTH + 10},290V400H-10z`, light(lilac, 0.1), 5) +
          glow(MIDDLE, 210, 190, 170, '#FFF3C4', 0.75) +
          lamp +
          at(WIDTH, 0, mirrored(lamp)) +
          at(
            MIDDLE,
            196,
            times(7, (index) => leaf(-150 + index * 17) + leaf(150 - index * 17)),
            0,
            1.16,
          ) +
          podium +
          times(22, (index) =>
            at(
              WIDTH * scatter(index, 11),
              60 + 200 * scatter(index, 12),
              patch('M-5,-3h10v6h-10z', [coral, sun, mint, white][index % 4]!),
              index * 47,
            ),
          ),
      ) + curve(frame, INK, 5),
  },
};
