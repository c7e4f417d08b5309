/*
 * Draws patterned floors, each either a tile of 250 that repeats or one picture of 750 by 1250.
 * Small motifs are set out at listed places with `each` or in a grid with `squares`, and `tile` or
 * `whole` then lays them over a ground colour. Everything is built once while the module loads, so
 * a motif must stand above the floor that uses it. The list at the end numbers the floors by their
 * place, so one put in the middle renumbers those after it.
 */
import { colours, type Drawing } from '../drawing';
import { at, light, oval, patch, scallops, shade } from '../mascot/pen';
import { many, scatter, sparkle, tones } from '../planet/pen';
import { dot, each, heart, line, rect, stuff } from './pen';

const { white, cream, sun, coral } = colours;
const TILE = 250;
const WHOLE = { width: 750, height: 1250 };

/** A floor, and the square of it that its icon shows: x, y and size. */
export interface Floor extends Drawing {
  sample: readonly [number, number, number];
}

/** What reaches over an edge comes in at the opposite one. */
function tile(colour: string, marks: string): Floor {
  // Nine copies of the marks, moved by -250, 0 or 250 each way. A mark that ends at 264 shows
  // again from the left edge to 14. One that reaches more than a whole tile beyond an edge would
  // not come back complete. Nothing is clipped here.
  const svg =
    patch(rect(0, 0, TILE, TILE), colour) +
    many(9, (at9) => at(((at9 % 3) - 1) * TILE, (Math.floor(at9 / 3) - 1) * TILE, marks));
  return { width: TILE, height: TILE, svg, sample: [0, 0, TILE] };
}

/**
 * The marks are drawn once, without copies beyond the edges, and `sample` has to name a square
 * that shows the motif.
 */
const whole = (colour: string, marks: string, sample: Floor['sample']): Floor => ({
  ...WHOLE,
  svg: patch(rect(0, 0, WHOLE.width, WHOLE.height), colour) + marks,
  sample,
});

/** Draws in each square of a tile, around its middle. */
const squares = (across: number, draw: (column: number, row: number, size: number) => string): string =>
  many(across * across, (index) => {
    // Runs row by row. Two across gives squares of 125 with middles at 62.5 and 187.5.
    const [column, row, size] = [index % across, Math.floor(index / across), TILE / across];
    return at((column + 0.5) * size, (row + 0.5) * size, draw(column, row, size));
  });

const square = (size: number, round = 0): string => rect(-size / 2, -size / 2, size, size, round);

/**
 * A petal reaches from 0.14 to 1.06 of `size`, and the eye, with a radius of 0.26, is drawn last
 * to cover the inner ends.
 */
const petals = (count: number, size: number, colour: string, eye: string): string =>
  many(count, (index) =>
    at(0, 0, patch(oval(0, -size * 0.6, size * 0.36, size * 0.46), colour), (index * 360) / count),
  ) + dot(0, 0, size * 0.26, eye);

const BLUE = '#B4CDF7';
/**
 * The darker oval lies 2 above the lighter one, which leaves a bright rim below.
 */
const hollow = (size: number): string =>
  patch(oval(0, 2, size, size * 0.42), light(BLUE, 0.35)) + patch(oval(0, 0, size, size * 0.42), shade(BLUE, 0.1));
/**
 * The sizes 26, 19 and 10 belong to the three places by index, so a new place needs a size too.
 */
const planetBlue = tile(
  BLUE,
  each(
    [
      [58, 52],
      [190, 168],
      [96, 214],
    ],
    (index) => hollow([26, 19, 10][index]!),
  ) +
    line('M168,64l-4,-8M174,64l2,-11M36,158l-3,-9M42,158l4,-8', shade(BLUE, 0.16)) +
    patch(sparkle(124, 122, 8) + sparkle(226, 22, 5) + sparkle(222, 232, 5), light(BLUE, 0.6)),
);

const cherries =
  line('M-12,6Q-8,-14 4,-22Q6,-6 13,8', '#8CC79B') +
  patch('M4,-22q14,-12 22,2q-12,8 -22,-2z', '#9FD6A8') +
  each(
    [
      [-13, 12],
      [13, 14],
    ],
    () => dot(0, 0, 11, '#F58A9E') + dot(-4, -4, 2.6, white),
  );
/**
 * Places near the quarter points keep the motifs 125 apart across the edge of the tile as well.
 */
const cherry = tile(
  '#FFD6E0',
  each(
    [
      [62, 62, -10],
      [187, 187, 12],
    ],
    () => cherries,
  ) +
    each(
      [
        [187, 62],
        [62, 187],
      ],
      () => petals(5, 13, '#FFF0F4', '#FFB3C7'),
    ),
);

/**
 * The colour's index is `Math.floor` of three times a scattered value, which must stay below 1: a
 * full 1 would give 3, beyond the list. Squares of 45 in cells of 50 leave the ground visible as
 * joints.
 */
const pool = tile(
  '#E4F8FA',
  squares(5, (column, row, size) =>
    patch(square(size - 5, 7), ['#A9E2EE', '#BDEAF2', '#98D8EA'][Math.floor(3 * scatter(column, row))]!),
  ) +
    each(
      [
        [70, 80],
        [190, 190, 0, 0.7],
      ],
      () => line(oval(0, 0, 44, 20) + oval(0, 0, 22, 9), white),
    ) +
    each(
      [
        [180, 56],
        [200, 40, 0, 0.55],
        [56, 200, 0, 0.8],
      ],
      () => patch(oval(0, 0, 12), white, 0.6) + dot(-4, -4, 3, white),
    ),
);

const cone =
  patch('M-14,0H14L0,36z', '#F3CF9C') +
  line('M-8,6l11,14M2,4l6,8', '#DDB078', 2) +
  patch(scallops(0, -8, 16, 14, 8), white) +
  dot(2, -26, 5, '#F9A3B4');
/**
 * Four half waves of 62.5 make 250, so each line meets its copy at the edge. The band at y 0
 * crosses the upper edge and comes in again at the lower one.
 */
const iceCream = tile(
  '#BFE3FF',
  many(2, (row) => line(`M0,${row * 125}q31,22 62.5,0t62.5,0t62.5,0t62.5,0`, '#D8EEFF', 26)) +
    each(
      [
        [62, 60, -16],
        [187, 185, 16],
      ],
      () => cone,
    ) +
    each(
      [
        [150, 50, 30],
        [196, 76, -40],
        [222, 44, 80],
        [30, 176, 60],
        [70, 204, -20],
        [104, 170, 10],
      ],
      (index) => line('M-5,0H5', [tones.pink, white, '#FFE29A'][index % 3]!, 5),
    ),
);

/**
 * The oars come first so that the hull covers their upper ends, and the water last, over their
 * lower ones.
 */
const dragonBoat =
  line('M-30,-4l-14,30M0,-4l-14,30M30,-4l-14,30', cream, 5) +
  patch('M-78,-34Q-66,-10 -50,-12H48Q60,-14 58,-40H76Q84,12 44,14H-44Q-80,10 -78,-34z', coral) +
  patch('M54,-54H84Q98,-52 96,-38L80,-36L92,-28H56z', tones.leaf) +
  line('M60,-54l-8,-14M70,-54l-4,-16', sun, 4) +
  dot(76, -46, 3, colours.plum) +
  many(6, (index) => line(`M${index * 16 - 48},-2q8,10 16,0`, sun, 2.5)) +
  line('M-84,22q14,10 28,0t28,0t28,0t28,0t28,0t28,0', white, 4);
/**
 * Odd rows start 60 further left, half a wave. Seven waves of 120 give 840, enough to reach 780
 * from there. The sample, from 60, 870, shows the boat at 170, 990.
 */
const river = whole(
  '#9FDDDD',
  many(16, (row) => line(`M${-60 * (row % 2)},${40 + row * 80}${'q30,20 60,0t60,0'.repeat(7)}`, '#B9E9E6', 9)) +
    [300, 530, 900]
      .map(
        (y) =>
          line(`M0,${y}H750`, cream, 2) +
          many(19, (index) => dot(15 + index * 40, y, 6, index % 2 ? white : '#FFB2A3')),
      )
      .join('') +
    each(
      [
        [375, 160, 0, 0.7],
        [190, 376, 0, 0.62],
        [560, 376, 0, 0.62],
        [375, 790, 0, 0.9],
        [170, 990],
        [580, 1010],
      ],
      () => dragonBoat,
    ) +
    each(
      [
        [40, 110],
        [706, 130, 90],
        [30, 800, 200],
        [716, 820],
        [375, 1100, 60],
      ],
      () => patch('M0,0L30,-10A32,24 0 1 0 30,10z', '#7FCBA8') + petals(6, 13, '#FFD6E0', sun),
    ),
  [60, 870, 230],
);

const planks = tile(
  '#EECB9A',
  many(5, (row) => {
    // Each row has its own joint, so the joints are staggered. The plank in row 3 runs from 220 to
    // 345, and its last 95 come in at the left through a copy.
    const [y, joint] = [row * 50, [40, 170, 90, 220, 130][row]!];
    return (
      patch(rect(joint, y, 125, 50), row % 2 ? '#F3D6AB' : '#E8C18D') +
      line(`M0,${y}H250M${joint},${y}v50`, '#CFA26E') +
      line(`M${joint + 30},${y + 20}h44M${joint + 140},${y + 32}q24,-8 50,0`, '#DDB380', 2.5) +
      dot(joint + 10, y + 13, 2, '#CFA26E') +
      dot(joint + 10, y + 37, 2, '#CFA26E')
    );
  }),
);

const flake = many(6, (index) => at(0, 0, line('M0,0V-20M-6,-18L0,-12L6,-18', '#B7D3F5', 2.5), index * 60));
const snow = tile(
  '#EAF3FF',
  each(
    [
      [70, 110],
      [200, 226],
    ],
    () => patch('M-64,0Q-30,-30 4,-12Q34,-26 64,0Q0,12 -64,0z', white) + line('M-56,5Q0,14 56,5', '#D3E4FA', 4),
  ) +
    each(
      [
        [186, 64],
        [52, 190, 20, 0.7],
        [40, 34, 10, 0.5],
      ],
      () => flake,
    ) +
    each(
      [
        [128, 176, 50],
        [152, 170, 50],
        [160, 146, 50],
        [184, 140, 50],
      ],
      () => patch(oval(0, 0, 4, 7), '#CBDDF7'),
    ),
);

/**
 * Bands of 62.5 with equal gaps, so dark and light also alternate from one tile to the next.
 */
const lawn = tile(
  '#B5E3A1',
  patch(rect(0, 0, 250, 62.5) + rect(0, 125, 250, 62.5), '#AADC96') +
    each(
      [
        [40, 46],
        [150, 100],
        [220, 40],
        [84, 164],
        [196, 216],
        [20, 226],
      ],
      () => line('M-7,0l-4,-9M0,0v-14M7,0l4,-9', '#83C47E'),
    ) +
    each(
      [
        [100, 36],
        [206, 150],
        [36, 110, 0, 0.7],
        [120, 222, 0, 0.8],
      ],
      () => petals(7, 13, white, sun),
    ),
);

/**
 * The vein turns by 0, 90, 180 and 270 in the four slabs. The small squares sit on slab corners
 * and need a second pass, or slabs drawn later would cover them.
 */
const ivory = tile(
  '#E6DAC3',
  squares(
    2,
    (column, row, size) =>
      patch(square(size - 4, 4), (column + row) % 2 ? '#F8F1E1' : '#F2E9D6') +
      at(0, 0, line('M-40,-14q18,4 28,18t34,12', '#EADFC9', 2.5), 90 * column + 180 * row),
  ) + squares(2, (_, __, size) => at(size / 2, size / 2, patch(square(22, 3), '#D9C7A5'), 45)),
);

/**
 * Four strips of 122 by 28.25 fill each square, and the squares where column plus row is odd are
 * turned by 90.
 */
const parquet = tile(
  '#A8685A',
  squares(2, (column, row, size) =>
    at(
      0,
      0,
      many(4, (strip) =>
        patch(
          rect(1.5 - size / 2, 1.5 + ((strip - 2) * size) / 4, size - 3, size / 4 - 3, 2),
          ['#CE8E76', '#C5826C', '#D4977E'][(strip + column) % 3]!,
        ),
      ),
      90 * ((column + row) % 2),
    ),
  ),
);

const vintage = tile(
  '#F3E6CB',
  squares(
    2,
    (_, __, size) =>
      line(square(size), '#E0CDA8', 2) +
      at(size / 2, size / 2, dot(0, 0, 34, '#A9CBB7') + dot(0, 0, 22, '#F3E6CB') + dot(0, 0, 11, '#E8B98A')) +
      many(4, (index) => at(0, 0, patch('M0,-6Q-18,-26 0,-48Q18,-26 0,-6z', '#E8B98A'), index * 90)) +
      dot(0, 0, 5, '#A9CBB7'),
  ),
);

const berry =
  patch('M0,20C-25,8 -22,-16 0,-14S25,8 0,20z', '#F78F9C') +
  each(
    [
      [-7, -1],
      [7, -1],
      [0, 9],
    ],
    () => dot(0, 0, 1.8, cream),
  ) +
  patch('M-13,-15L-4,-17L0,-24L4,-17L13,-15L5,-8L0,-11L-5,-8z', '#8FD1A0');
/**
 * Where two bands cross, 0.45 over 0.45 covers about 0.7, which makes the darker checks. The
 * motifs sit in the gaps between the bands, from 28 to 97.
 */
const gingham = tile(
  '#FFF6F0',
  many(
    2,
    (index) =>
      patch(rect(index * 125 - 28, 0, 56, 250), '#FFB9BE', 0.45) +
      patch(rect(0, index * 125 - 28, 250, 56), '#FFB9BE', 0.45),
  ) +
    squares(2, (column, row) =>
      (column + row) % 2 ? petals(5, 11, '#FFDDE0', sun) : at(0, 0, berry, column ? 14 : -14),
    ),
);

/**
 * Dividing by the root of 2 makes the diagonal of the turned square 125, so its corners touch
 * those of its neighbours.
 */
const hearts = tile(
  '#E6D8FA',
  squares(
    2,
    (column, row, size) =>
      at(0, 0, line(square(size / Math.SQRT2), '#F5EEFF', 4), 45) +
      at(0, 3, patch(heart(17), (column + row) % 2 ? '#FFB3C7' : white)) +
      at(size / 2, size / 2, patch(heart(7), '#C9B8F5')),
  ),
);

const pumpkin =
  line('M0,-20q0,-10 7,-13', '#8CC79B', 5) +
  patch(oval(-13, 0, 17, 21) + oval(13, 0, 17, 21), '#F2A164') +
  patch(oval(0, 0, 15, 22), '#FBB878') +
  patch('M-16,-2l6,-9l5,9zM16,-2l-6,-9l-5,9zM-14,5l7,3l7,-3l7,3l7,-3Q0,22 -14,5z', '#8A6AA6');
const pumpkins = tile(
  '#A592D2',
  each(
    [
      [62, 66, -8],
      [187, 190, 8],
    ],
    () => pumpkin,
  ) +
    each(
      [
        [186, 60, 12],
        [62, 186, -12, 0.8],
      ],
      () =>
        patch(
          'M0,-4l4,-6l2,6Q18,-14 28,-2Q20,-2 18,6Q10,0 0,10Q-10,0 -18,6Q-20,-2 -28,-2Q-18,-14 -6,-4l2,-6z',
          '#8772BC',
        ),
    ) +
    patch(sparkle(124, 126, 8) + sparkle(0, 0, 7) + sparkle(128, 8, 4) + sparkle(6, 120, 4), '#FFE9A8'),
);

const GOLD = '#FFD98E';
const luckyCloud = line(
  'M-34,10C-50,8 -46,-12 -30,-8C-28,-30 4,-30 6,-10C26,-22 40,6 20,10zM-14,-2q-6,-12 6,-12M20,10h26',
  GOLD,
  3.5,
);
const luckyCoin = line(oval(0, 0, 20) + square(13), GOLD, 3.5);
const redLantern =
  line('M0,-44V-28M0,28V50M-6,36v12M6,36v12', GOLD) +
  patch(oval(0, 0, 32, 26), stuff.red) +
  line(`${oval(0, 0, 32, 26)}${oval(0, 0, 15, 26)}`, GOLD, 2.5) +
  line('M-11,-27H11M-11,27H11', GOLD, 6);
/**
 * Six columns by eight rows. Adding the row to the index gives a chessboard; without it, six being
 * even, clouds and coins would form columns. The medallion is drawn later and covers those beneath
 * it.
 */
const newYear = whole(
  '#F08F80',
  many(48, (index) =>
    at(
      62 + (index % 6) * 125,
      80 + Math.floor(index / 6) * 156,
      `<g opacity=".5">${(index + Math.floor(index / 6)) % 2 ? luckyCloud : luckyCoin}</g>`,
    ),
  ) +
    at(
      375,
      396,
      dot(0, 0, 176, '#EA7C70') +
        line(scallops(0, 0, 164, 164, 24) + oval(0, 0, 140), GOLD, 4) +
        many(12, (index) => at(0, 0, at(0, -120, petals(5, 12, GOLD, stuff.red)), index * 30)),
    ) +
    each(
      [
        [375, 140],
        [375, 800],
        [110, 960],
        [640, 960],
      ],
      () => redLantern,
    ) +
    line('M14,0V1250M736,0V1250', GOLD, 5),
  [265, 690, 220],
);

/** The floors by their numbers from 1. They have no ink and little contrast: twenty mibos stand on them. */
export const floors = [
  planetBlue,
  cherry,
  pool,
  iceCream,
  river,
  planks,
  snow,
  lawn,
  ivory,
  parquet,
  vintage,
  gingham,
  hearts,
  pumpkins,
  newYear,
];
