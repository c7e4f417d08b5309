/*
 * Draws the scenes, props and backgrounds of the summary as SVG strings and exports them under
 * 'summary/' keys. Small makers such as flower, leaf and bloomlet feed the larger ones, and the
 * finished strings are wrapped by drawing, which counts from the top left corner, or by around,
 * which counts from the middle. Strings are painted in the order in which they are joined, so
 * backgrounds come first and an outline often follows its fill. Numbered keys take their number
 * from a position in a list, so reordering such a list changes which picture a key gives.
 * Scattered things are placed by arithmetic on their index, not by chance.
 */
import { beams, times, twinkles, wash } from '../../backdrops';
import { box, colours, type Drawing, emoji, emojiAt, outlined, type Pictures, slab } from '../../drawing';
import { presentBox } from '../../mascot/body';
import { at, curve, INK, inside, light, mirrored, oval, patch, scallops, shade, shape } from '../../mascot/pen';
import { miboAt } from '../../mascot/portrait';
import { bush } from '../../planet/garden';
import { glow } from '../../planet/pen';
import { cottage } from '../../sign-in/flight';
import { cloud, face } from '../../sign-in/pen';

const { white, cream, sand, edge, coral, sun, sunEdge, mint, lilac, lilacEdge } = colours;
/**
 * Used by several pictures at once: GRASS, for one, colours the hills, the village, the card and,
 * shaded, the ground under the friends.
 */
const [PINK, LEAF, GRASS] = ['#FFC9E0', '#8FD99A', '#BDE8A4'];

const drawing = (width: number, height: number, svg: string): Drawing => ({ width, height, svg });
/**
 * Moves 0,0 to the middle of the picture, so parts may use negative coordinates and turn about the
 * centre. In a picture of 100 by 100, the content's 0,0 lands on 50,50.
 */
const around = (width: number, height: number, svg: string): Drawing =>
  drawing(width, height, at(width / 2, height / 2, svg));

/**
 * Colour stops from top to bottom. The name becomes part of the key, as in 'summary/sky-day', so
 * renaming an entry renames its picture. Each one is only 16 wide, with borders of 4 at two
 * opposite sides.
 */
const skies = {
  day: ['#A9D8FF', '#DFF3FF', '#FFF3E0'],
  dusk: ['#B9A6F0', '#FFC9D6', '#FFE6C0'],
  sun: ['#FFF0B8', '#FFDDA8', '#FFC4B0'],
  night: ['#3E3578', '#574A9C', '#7F6FC9'],
  mint: ['#C9F2E0', '#F2FBEA', '#C9F2E0'],
  lilac: ['#C9B8F5', '#E9DDFF', '#FFE0EE'],
};

/**
 * Stays centred on 0,0, so a caller can place it with at. The size scales the outline along with
 * the petals, which is why a small flower also has thinner lines.
 */
const flower = (colour: string, size = 1): string =>
  at(0, 0, shape(scallops(0, 0, 34, 34, 6, 0, 1.3), colour, 4.5) + shape(oval(0, 0, 14), sun, 4), 0, size);
/**
 * Its stem end lies at 0,0 and the blade reaches to the right. A turn therefore swings the leaf
 * about its stem, which the garland and the branch rely on.
 */
const leaf =
  shape('M0,0C14,-30 52,-34 76,-14C56,14 20,18 0,0z', LEAF, 4) + curve('M8,-2Q36,-12 60,-12', shade(LEAF), 3);
/**
 * Odd numbers are white and even ones pink, so neighbours in a series alternate.
 */
const bloomlet = (index: number): string =>
  patch(scallops(0, 0, 8, 8, 5), index % 2 ? white : PINK) + patch(oval(0, 0, 3), sun);
/**
 * Scatters 46 blossoms without random numbers, so the picture comes out the same each time. The
 * remainder after multiplying by 0.618 spreads them across the width of 760 and 0.271 does so over
 * the height. Index 1 lands at x 469.68, and index 2, from 1.236, keeps 0.236 and lands at 179.36.
 */
const dots = (top: number, height: number): string =>
  times(46, (index) => at(((index * 0.618) % 1) * 760, top + ((index * 0.271) % 1) * height, bloomlet(index)));

/**
 * Three slopes, of which the front one must come after the two behind it, and the blossoms last.
 * Their sides and bottom run past the picture, so the outline shows only along the ridges. The
 * height has to be above 220, since the blossoms get what remains of it: 800 leaves 580, which
 * puts them between 210 and 790.
 */
const hills = (height: number): string =>
  shape(`M-10,70Q150,-10 400,150V${height}H-10z`, '#94D1A8', 5) +
  shape(`M770,40Q560,10 300,170V${height}H770z`, '#A4DBA0', 5) +
  shape(`M-10,190Q380,70 770,200V${height + 10}H-10z`, GRASS, 5) +
  dots(210, height - 220);

/**
 * Fills a path and then draws its edge, so the line isn't covered. The village's way ends at 790,
 * below the picture's 760, which keeps its closing edge out of sight.
 */
const way = (path: string, colour: string): string => patch(path, colour) + curve(path, INK, 4);
/**
 * A flat shadow to stand on, one sixth as high as it is wide: an rx of 78 gives an ry of 13. It
 * must be painted before the figure that stands on it.
 */
const ground = (x: number, y: number, rx: number): string => patch(oval(x, y, rx, rx / 6), shade(GRASS, 0.22));

/** Morning over the village: a sun behind the mountains, and friends who wait at the way. */
const village =
  glow(606, 118, 190, 117, '#FFF6C9', 0.95) +
  at(
    606,
    118,
    shape(scallops(0, 0, 92, 92, 14), sun, 5) + patch(oval(0, 0, 80), '#FFE9A0') + at(0, -28, face('smiling')),
  ) +
  patch('M-10,150Q70,40 170,112Q270,20 400,120Q520,70 620,140Q700,110 770,150V300H-10z', '#C6CDF7') +
  patch('M-10,190Q120,110 260,170Q420,110 560,176Q680,130 770,180V300H-10z', '#A9D3DF') +
  shape('M-10,176Q150,96 420,250V400H-10z', '#94D1A8', 5) +
  at(66, 176, bush(40, 26, '#7CC49A')) +
  at(122, 158, cottage(coral), -3, 1.15) +
  at(206, 184, cottage(lilac), 4, 0.95) +
  at(272, 206, bush(34, 22, '#7CC49A')) +
  shape('M770,196Q600,150 330,280V420H770z', '#A4DBA0', 5) +
  at(540, 214, bush(34, 22, '#8CCB92')) +
  at(628, 198, cottage(sun), 0, 1.05) +
  at(706, 206, bush(46, 30, '#8CCB92')) +
  shape('M-10,300Q380,190 770,310V770H-10z', GRASS, 5) +
  inside(
    'M-10,300Q380,190 770,310V770H-10z',
    way(
      'M330,230C430,300 250,340 290,420C330,520 210,600 190,790H570C540,620 440,520 420,430C400,340 470,300 400,230z',
      sand,
    ) +
      times(9, (stone) =>
        patch(oval(350 + 44 * Math.sin(stone * 2.3), 290 + stone * 56, 12 + stone * 2, 5 + stone), edge),
      ),
  ) +
  times(34, (index) => {
    // Even blossoms go to the left strip, from 0 to 200, and odd ones to the right, from 560 to
    // 760. The middle stays free for the way.
    const side = index % 2 ? 560 : 0;
    // The same even scatter as in dots, in a strip of 200 by 420. Index 1 goes to the right strip
    // at x 683.6 and y 443.82.
    return at(side + ((index * 0.618) % 1) * 200, 330 + ((index * 0.271) % 1) * 420, bloomlet(index));
  }) +
  ground(92, 424, 78) +
  miboAt(92, 426, 172, '#FFE08A', 'happy') +
  ground(524, 322, 44) +
  miboAt(524, 324, 100, '#C9B8F5', 'happy', 'smile') +
  ground(668, 430, 74) +
  miboAt(668, 432, 164, '#A9D8FF', 'shining');

/** A flower of three kinds on its own bit of ground. */
const grass = (bloom: string): Drawing =>
  drawing(
    120,
    170,
    patch(oval(60, 160, 46, 8), shade(GRASS, 0.22)) +
      curve('M60,156Q54,100 60,50', INK, 11) +
      curve('M60,156Q54,100 60,50', LEAF, 4) +
      shape('M58,158Q10,150 8,104Q48,108 58,158z', LEAF, 4) +
      shape('M60,158Q106,146 110,96Q68,108 60,158z', shade(LEAF, 0.14), 4) +
      at(60, 44, bloom),
  );
/**
 * Centred on 0,0 like the other blooms, because grass sets it at 60,44, close to the stem's upper
 * end at 60,50. Its lower edge reaches 24 below that point and so hides the end of the stem.
 */
const tulip =
  shape('M-27,-26Q-14,-22 -8,-12L0,-34L8,-12Q14,-22 27,-26Q36,20 0,24Q-36,20 -27,-26z', coral, 4.5) +
  curve('M-16,-4Q-14,8 -6,13', light(coral), 4);
/**
 * The third bloom in the list for the grass pictures, so it becomes 'summary/grass-2', after the
 * flower as 0 and the tulip as 1.
 */
const bells =
  shape('M-28,10Q-26,-30 0,-32Q26,-30 28,10Q20,20 14,10Q7,22 0,10Q-7,22 -14,10Q-20,20 -28,10z', lilac, 4.5) +
  curve('M-15,-4Q-13,-16 -4,-20', white, 4);

/**
 * Shows an emoji on a thick tile. The name must be one that emojiAt knows.
 */
const block = (name: string): Drawing => {
  // The width and height are repeated in the drawing below, so change both together, or the tile
  // no longer fills its picture.
  const tile = slab({ width: 110, height: 122, radius: 22, face: cream, edge, thick: 14 });
  // The emoji of 76 has 17 free on both sides, which makes 110. Above it are 16 and below it 30,
  // because the lower 14 are the tile's thickness.
  return drawing(110, 122, tile.svg + emojiAt(name, 17, 16, 76));
};

/**
 * The turn is about the foot's own middle, since the oval is centred before it is placed. The two
 * feet pictures use the same frame of 160 by 70 and differ only in how the feet stand.
 */
const foot = (x: number, y: number, turn: number): string => at(x, y, shape(oval(0, 0, 26, 13), '#FFB45E', 4.5), turn);
/**
 * One path drawn three times with shrinking widths: ink at 106, sand at 96, then dashes at 12. The
 * ink shows as an edge of 5 on both sides. It starts at y 800, the bottom of its picture, and ends
 * at 450,150, under the house.
 */
const TRAIL = 'M250,800C120,640 560,560 380,420C260,330 520,270 450,150';
/**
 * Serves both as the clip for the night sky and as the outline drawn over it, so the two can't
 * drift apart. The bars cross at 220,190, which is its middle; moving the pane means moving them
 * too.
 */
const PANE = 'M26,26H414V354H26z';

/**
 * Several groups of keys are made from lists, and a key that appears twice would silently keep the
 * later picture. The calculator places 12 keys in rows of four: key 7 is column 3 of row 1, so it
 * stands at 233,218 and is mint, as the last column takes its colour by row. The garland and the
 * curtains are drawn for one side and flipped with a scale of -1. The sun's 14 rays stand 360 / 14
 * degrees apart, about 25.7, and its disc comes last to cover their inner ends.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(
    Object.entries(skies).map(([name, stops]) => [
      `summary/sky-${name}`,
      { ...drawing(16, 256, wash(name, 16, 256, stops)), borders: [4, 0, 4, 0] },
    ]),
  ),
  'summary/clouds': drawing(
    750,
    260,
    [
      [120, 70, 1.2],
      [620, 50, 0.8],
      [700, 222, 0.8],
    ]
      .map(([x, y, size]) => at(x!, y!, cloud(76, 28, white), 0, size))
      .join(''),
  ),
  'summary/village': drawing(760, 760, village),
  'summary/trail': drawing(
    760,
    800,
    hills(800) +
      curve(TRAIL, INK, 106) +
      curve(TRAIL, sand, 96) +
      `<path d="${TRAIL}" fill="none" stroke="${edge}" stroke-width="12" stroke-linecap="round" stroke-dasharray="4 40"/>` +
      emojiAt('house-with-garden', 392, 30, 130) +
      [
        [70, 130, 130],
        [600, 250, 150],
        [20, 330, 120],
      ]
        .map(([x, y, size]) => emojiAt('deciduous-tree', x!, y!, size!))
        .join(''),
  ),
  ...Object.fromEntries(
    [flower(white, 0.8), tulip, bells].map((bloom, kind) => [`summary/grass-${kind}`, grass(bloom)]),
  ),
  ...Object.fromEntries(
    [PINK, lilac].map((bloom, kind) => [`summary/flower-${kind}`, around(100, 100, flower(bloom))]),
  ),
  'summary/garland': around(
    600,
    220,
    [1, -1]
      .map(
        (side) =>
          `<g transform="scale(${side} 1)">${[-64, -22, 22].map((turn) => at(196, 44, leaf, turn)).join('')}${at(206, 50, flower(side > 0 ? PINK : lilac, 0.8))}</g>`,
      )
      .join(''),
  ),
  'summary/calculator': drawing(
    320,
    380,
    box(4, 14, 312, 362, 40, outlined(lilacEdge)) +
      box(4, 4, 312, 356, 40, outlined(lilac)) +
      box(30, 32, 260, 100, 20, outlined('#E6F7DC', 4)) +
      times(12, (key) =>
        box(
          32 + 67 * (key % 4),
          154 + 64 * (key >> 2),
          55,
          52,
          16,
          outlined(key % 4 === 3 ? [sun, mint, coral][key >> 2]! : cream, 4),
        ),
      ),
  ),
  'summary/sun': around(
    620,
    620,
    times(14, (ray) =>
      at(0, 0, shape('M-44,-214Q-20,-300 0,-302Q20,-300 44,-214z', ray % 2 ? sun : coral, 5), (ray * 360) / 14),
    ) + shape(oval(0, 0, 222), '#FFE9A8', 6),
  ),
  ...Object.fromEntries(
    ['carrot', 'strawberry', 'ear-of-corn', 'bell'].map((name, index) => [`summary/block-${index}`, block(name)]),
  ),
  'summary/window': drawing(
    520,
    400,
    at(
      40,
      10,
      box(4, 4, 432, 372, 26, outlined(sand)) +
        inside(PANE, wash('pane', 440, 380, ['#241C52', '#40358A']) + twinkles(440, 380, 22)) +
        curve(PANE, INK, 4) +
        curve('M220,26V354M26,190H414', sand, 10),
    ) +
      at(
        260,
        0,
        [1, -1]
          .map(
            (side) =>
              `<g transform="scale(${side} 1)">${shape('M256,4H150Q150,170 222,250Q190,320 196,394H256z', PINK, 5)}</g>`,
          )
          .join(''),
      ),
  ),
  'summary/moon': around(
    300,
    300,
    patch(oval(0, 0, 148), '#FFF3C4', 0.2) + shape('M30,-110A114,114 0 1 0 112,26A92,92 0 0 1 30,-110z', '#FFE9A8', 7),
  ),
  'summary/sparkle': around(48, 48, patch('M0,-22Q3,-3 22,0Q3,3 0,22Q-3,3 -22,0Q-3,-3 0,-22z', '#FFF6D6')),
  'summary/pillow': drawing(
    380,
    220,
    box(6, 6, 368, 208, 60, outlined('#D9A877')) + box(46, 60, 288, 130, 50, outlined(white)),
  ),
  'summary/quilt': drawing(
    440,
    150,
    box(6, 14, 428, 130, 40, outlined(mint)) +
      times(6, (index) => patch(oval(54 + 66 * index, 92 + 16 * (index % 2), 13), white, 0.7)) +
      box(6, 6, 428, 48, 24, outlined(cream)),
  ),
  'summary/clock': emoji('alarm-clock', 120),
  'summary/track': {
    ...drawing(64, 120, box(-10, 4, 84, 112, 0, outlined('#F5A58F')) + curve('M-10,42H74M-10,80H74', cream, 4)),
    borders: [20, 0, 20, 0],
  },
  'summary/rosette': around(
    520,
    480,
    shape(scallops(0, 0, 232, 212, 18), sun, 6) + shape(oval(0, 0, 206, 190), cream, 4),
  ),
  'summary/fluff': around(170, 160, shape(scallops(0, 0, 70, 66, 12), white, 5)),
  'summary/face': around(
    110,
    250,
    at(
      10,
      -70,
      curve('M0,0V-16', INK, 6) +
        [shape('M0,-15C3,-30 16,-37 32,-34C29,-20 16,-12 0,-15z', LEAF, 4)]
          .map((half) => half + mirrored(half))
          .join(''),
    ) +
      shape(oval(0, 0, 48, 42), '#FFF1DC', 4.5) +
      patch(oval(-22, -4, 5.5, 7) + oval(12, -4, 5.5, 7), INK) +
      patch(oval(-34, 12, 7, 5) + oval(26, 12, 8, 5), '#FF9E9A', 0.8) +
      curve('M-12,10Q-5,20 2,10', INK, 4),
  ),
  'summary/feet-0': around(160, 70, foot(-44, -6, 24) + foot(44, 0, -30)),
  'summary/feet-1': around(160, 70, foot(-14, 6, 0) + foot(18, -8, -14)),
  'summary/branch': drawing(
    340,
    200,
    curve('M0,90Q160,70 300,120', INK, 16) +
      curve('M0,90Q160,70 300,120', '#B58A6A', 8) +
      times(6, (index) => at(40 + 46 * index, 84 + index * index, leaf, index % 2 ? 56 : -40)),
  ),
  'summary/book-half': drawing(
    350,
    480,
    shape('M347,70Q180,30 4,56V456Q180,436 347,474z', coral, 5) +
      shape('M347,50Q200,-6 26,24V424Q200,396 347,452z', cream, 5) +
      curve('M322,62V430', sand, 14),
  ),
  'summary/palette': emoji('artist-palette', 190),
  'summary/card': drawing(
    670,
    1090,
    box(4, 14, 662, 1072, 44, outlined(edge, 6)) +
      box(4, 4, 662, 1068, 44, outlined(cream, 6)) +
      inside(
        'M58,24H612q34,0 34,34V400Q335,470 24,400V58q0,-34 34,-34z',
        wash('halo', 670, 480, [lilac, PINK, '#FFE9C0']) +
          beams(335, 290, 12, 480, 0.3) +
          twinkles(670, 400, 18) +
          patch(oval(335, 440, 360, 60), GRASS),
      ) +
      curve('M58,24H612q34,0 34,34V400Q335,470 24,400V58q0,-34 34,-34z', INK, 4.5) +
      [569, 737, 855]
        .map(
          (y) =>
            `<path d="M50,${y}H620" stroke="${edge}" stroke-width="4" stroke-linecap="round" stroke-dasharray="2 14"/>`,
        )
        .join('') +
      at(64, 410, flower(PINK, 0.9)) +
      at(606, 410, flower(lilac, 0.9)) +
      at(
        570,
        996,
        curve(oval(0, 0, 52), sunEdge, 5) +
          curve(oval(0, 0, 43), sunEdge, 2) +
          emojiAt('four-leaf-clover', -30, -30, 60),
        -12,
      ),
  ),
  'summary/present': drawing(320, 300, at(160, 328, presentBox(coral, sun), 0, 1.5)),
};
