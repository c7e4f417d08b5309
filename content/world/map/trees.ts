/*
 * Builds 45 trees as SVG strings, nine for each of five landforms, from a small kit of trunks,
 * crowns and toppings. A tree is a sum of strings in which later ones cover earlier ones, so the
 * order of the terms decides what hides what. Most helpers draw in the tree's own coordinates,
 * with the foot at 0, 0 and the top at negative y. Fruit and charms are drawn around 0, 0 instead,
 * so that `each` and `at` can set them anywhere. Prints such as icing and bands run well past the
 * crown and count on its outline to cut them.
 */
import { colours, piped } from '../../drawing';
import { at, curve, light, mirrored, oval, patch, scallops, shade, shape } from '../../mascot/pen';
import { block, each, even, fanned, gleam, heartPath, poly, spikes, starPath } from '../../mascot/wear/tailor';
import { blossom, many, sparkle } from '../../planet/pen';
import { inTurn, sweet, sweets, wreath } from './pen';

// Every tree stands on 0, 0 and is about 160 high.

const { white, cream, coral, sun, mint, lilac, ink } = colours;
const { lime, leaf, pine, teal, pink, berry, peach, orange, lemon, ice, blue, cocoa, wafer } = sweets;

/**
 * The crown is drawn over the trunk, so the height has to reach a little way into it. The default
 * of 70 ends inside a `floss`, whose lower edge is at about -58.
 */
const trunk = (height = 70, colour: string = cocoa) =>
  sweet(even(`M0,${-height}L8,${-height}Q8,-14 16,-2Q10,4 0,4`), colour);
/**
 * Seven stripes, 18 apart, reach up to -118. That is enough for the tallest stick here, of 120.
 */
const stick = (height: number, stripe: string) =>
  sweet(
    block(-7, -height, 7, 3, 6),
    white,
    many(7, (index) => curve(`M-9,${-index * 18}l18,-10`, stripe, 6)),
  );
const drop = (colour: string, size = 7) => shape(oval(0, 0, size), colour, 3) + patch(oval(-2, -2, size / 3.5), white);
/**
 * The outline is divided by the size, so it is still 3 wide after scaling: at 0.6 it is drawn as
 * 5.
 */
const charm = (path: string, colour: string, size = 0.6) => at(0, 0, shape(path, colour, 3 / size), 0, size);
const cherries = curve('M-6,2L1,-11L7,3', ink, 2.5) + each('-6,4 7,5', drop(berry, 6));
/**
 * Eleven dashes, 33 degrees apart, go once around the height `y`, by turns 27 and 40 from it. The
 * inner turn of 50 degrees a step tilts each dash on its own spot.
 */
const sprinkles = (y: number, tints: string[]) =>
  many(11, (index) =>
    at(0, y, at(0, -27 - (index % 2) * 13, curve('M-4,0h8', inTurn(tints, index), 4.5), index * 50), index * 33),
  );
/** Icing that has run down to about a height. */
const icing = (y: number, colour: string = white) =>
  shape(`M-80,-200V${y}${'q8,18 16,0q8,-10 16,0'.repeat(5)}V-200z`, colour, 3);
/**
 * The stripes are 180 long and span 168 around -100, so they still fill the crown after the turn.
 */
const bands = (colour: string, turn: number) =>
  at(
    0,
    -100,
    many(7, (index) => curve(`M-90,${index * 28 - 84}h180`, colour, 12)),
    turn,
  );

/** Candyfloss on a trunk, with fruit in it. */
const floss = (colour: string, fruit: string, bumps = 9) =>
  trunk() +
  sweet(scallops(0, -104, 54, 46, bumps), colour, gleam('M-38,-116q6,-18 24,-22', 6)) +
  each('-28,-92 6,-126 30,-100 2,-82', fruit);

/**
 * Half circles of growing radius, each as wide as twice its radius, wind out from the middle. The
 * line ends at 50, -110, on the edge of `round`, so the two have to keep the same centre and size.
 */
const swirl = (colour: string) =>
  curve('M0,-110a6,6 0 0 1 12,0a14,14 0 0 1 -28,0a23,23 0 0 1 46,0a33,33 0 0 1 -66,0a43,43 0 0 1 86,0', colour, 8);

/**
 * The bow sits at -54 and the stick ends at -80, so `path` has to come down to about -60 to hide
 * the stick's end.
 */
const lollipop = (path: string, colour: string, print: string) =>
  stick(80, colour) +
  sweet(path, colour, print) +
  at(0, -54, shape('M0,0L-20,-9V11zM0,0L20,-9V11z', sun, 3) + drop(sun, 5));

/** A fir in tiers. `snow` is the colour of the icing on each, if there is any. */
const fir = (tiers: number, colour: string, snow: string | null, top = '') =>
  trunk(40) +
  many(tiers, (index) => {
    // Index 0 is the lowest tier. A fir of three has half widths of 60, 47 and 34 at heights of
    // -26, -58 and -90, and each tier covers the tip of the one below.
    const [wide, y] = [60 - (index * 30) / tiers - index * 3, -26 - (index * 96) / tiers];
    // The tip is 62 above `y` and the hem 6 below it. The highest tip is at -152 with three tiers
    // but at -136 with two, which is why the fir of the hills moves its topping down by 16.
    const tier = `M0,${y - 62}Q${wide * 0.4},${y - 26} ${wide},${y - 8}Q${wide},${y + 6} 0,${y + 6}Q${-wide},${y + 6} ${-wide},${y - 8}Q${-wide * 0.4},${y - 26} 0,${y - 62}z`;
    // With snow, whatever lies above `y` - 22 in the tier is iced. Without it, a light garland
    // takes the same place.
    return sweet(
      tier,
      colour,
      snow ? icing(y - 22, snow) : curve(`M${-wide},${y - 16}q${wide},26 ${2 * wide},-8`, light(colour), 5),
    );
  }) +
  at(0, -158, top);

/**
 * `path` and `print` are functions of the height because the dumplings are drawn where they belong
 * and not moved there.
 */
const dumplings = (tints: string[], path: (y: number) => string, print: (y: number) => string = () => '') =>
  sweet(block(-5, -168, 5, 3, 4), wafer) +
  many(tints.length, (index) => {
    // The lowest is at -48 and the rest share out 124 above it, whatever their number: three stand
    // at -48, -89 and -131, four are 31 apart. More tints mean closer dumplings on the same
    // skewer.
    const y = -48 - (index * 124) / tints.length;
    return sweet(path(y), tints[index]!, print(y) + gleam(`M-19,${y - 5}q3,-9 12,-11`, 5));
  });

const popsicle = (colour: string, print: string) =>
  sweet(block(-9, -50, 9, 3, 8), wafer) +
  sweet(
    'M-38,-48V-126a38,38 0 0 1 76,0V-48q0,10 -10,10h-56q-10,0 -10,-10z',
    colour,
    print + gleam('M-24,-100v-26q2,-14 12,-20', 6),
  );

/**
 * The stem ends at -80, behind the cap, whose lower edge is at -64. `marks` is repeated at five
 * fixed places, and the one at 50, -82 is cut by the cap's edge.
 */
const toadstool = (colour: string, marks: string) =>
  sweet(even('M0,-80L16,-80Q26,-20 24,-4Q14,4 0,4'), cream) +
  sweet(
    even('M0,-148C42,-148 64,-104 64,-82Q60,-64 0,-64'),
    colour,
    each('-34,-94 -8,-126 30,-110 6,-88 50,-82', marks),
  );

/**
 * The hole is a darker disc, drawn last so that it lies over glaze and print. Sprinkles start 27
 * from the centre and stay clear of its radius of 14.
 */
const doughnut = (glaze: string, print: string) =>
  trunk(64) +
  sweet(oval(0, -108, 54), wafer) +
  shape(scallops(0, -110, 42, 42, 9, 8, 1.4), glaze, 3) +
  print +
  shape(oval(0, -109, 14), shade(wafer, 0.3), 4);

/**
 * The lattice lines start above the cone and run past its foot, so no end shows inside. Whatever
 * is put on the cone has to come down below its rim at -74.
 */
const cone = sweet(
  poly('-30,-74 30,-74 12,4 -12,4'),
  wafer,
  many(6, (index) => curve(`M${index * 18 - 70},-76l50,84M${index * 18 - 20},-76l-50,84`, cocoa, 2.5)),
);
const whip = (colour: string, top: string) =>
  cone +
  [44, 34, 22].map((wide, index) => sweet(oval(0, -84 - index * 24, wide, 19), index % 2 ? cream : colour)).join('') +
  at(2, -154, top);
/**
 * The first tint is the upper scoop. It is drawn first, so the two lower ones overlap it.
 */
const scoops = (tints: [string, string, string], top: string) =>
  cone +
  [
    [0, -126],
    [-24, -90],
    [24, -90],
  ]
    .map(([x, y], index) => sweet(scallops(x!, y!, 27, 25, 8, 0, 1.6), tints[index]!))
    .join('') +
  at(0, -158, top);

/**
 * `lean` bends the trunk and carries the crown with it; a negative one leans left. The four
 * factors keep the rings on the curve, so their number has to match the count given to `many`.
 */
const palm = (colour: string, fruit: string, lean: number) =>
  piped(`M0,-4Q${lean * 1.6},-60 ${lean},-112`, wafer, 17, 4.5) +
  many(4, (index) => curve(`M${lean * [0.55, 0.9, 1.1, 1.1][index]! - 7},${-24 - index * 20}h14`, cocoa, 3)) +
  at(
    lean,
    -116,
    fanned(
      0,
      0,
      [-112, 112, -62, 62, -20, 24],
      sweet('M0,0Q-24,-30 0,-58Q24,-30 0,0z', colour, curve('M0,-8v-34', light(colour), 3)),
    ) + each('-10,8 10,8 0,-4', fruit),
  );

const prickles = each('-8,-30 8,-58 -7,-86 7,-112', curve('M-3,-3l6,6M3,-3l-6,6', cream, 2.5));
const cactus = (colour: string, bloom: string) =>
  piped('M0,-56H-30q-12,0 -12,-12V-96M0,-40H30q12,0 12,-12V-76', colour, 21, 4.5) +
  sweet(block(-21, -144, 21, 4, 21), colour, prickles) +
  each('2,-146 -42,-108', blossom(bloom));

/**
 * The rim hides the lower end of what grows in the pot, so the pot is added after the plant.
 */
const pot = (colour: string) =>
  sweet(poly('-30,-36 30,-36 22,4 -22,4'), colour, curve('M-28,-12l9,-8l9,8l10,-8l10,8l9,-8l9,8', cream, 4)) +
  sweet(block(-36, -46, 36, -30, 6), light(colour, 0.3));

/**
 * Each pad is drawn around 0, 0 and then moved, so `print` is relative to the pad and not to the
 * tree.
 */
const pads = (points: [x: number, y: number, wide: number][], colour: string, print = '') =>
  points.map(([x, y, wide]) => at(x, y, sweet(scallops(0, 0, wide, 17, 8, 0, 1.3), colour) + print)).join('');

const flower = (petals: string, heart: string) =>
  piped('M0,-2V-90', leaf, 9) +
  sweet('M0,-26Q10,-62 44,-56Q38,-22 0,-26z', lime) +
  mirrored(sweet('M0,-16Q10,-48 40,-44Q34,-12 0,-16z', lime)) +
  at(0, -114, petals + heart);

/**
 * The upright crystal comes last, to stand in front of the two that lean out. A third of the turn
 * also shifts the foot, so the one at -32 degrees starts about 11 to the left.
 */
const crystals = (colour: string) =>
  [
    [-32, 0.66],
    [30, 0.74],
    [0, 1],
  ]
    .map(([turn, size]) =>
      at(
        turn! / 3,
        0,
        sweet(
          poly('-14,2 -25,-112 0,-156 25,-112 14,2', 4),
          colour,
          patch('M0,-156L-25,-112L-14,2H-4L-8,-108z', white, 0.6),
        ),
        turn,
        size,
      ),
    )
    .join('') + shape(sparkle(40, -130, 13), lemon, 3);

const branches = (colour: string, width: number) =>
  piped(
    'M0,-4V-130M0,-40Q-40,-46 -42,-96M0,-62Q38,-66 40,-116M-30,-54Q-54,-52 -58,-66M0,-92Q-18,-98 -20,-122M26,-72Q52,-66 56,-82',
    colour,
    width,
    4.5,
  );
/**
 * These points lie 4 to 8 above five of the six ends of `branches`. The sixth, at -20, -122, is
 * left out and gets a blossom of its own in the hills. A change to the path has to be repeated
 * here.
 */
const tips = (svg: string) => each('0,-138 -42,-102 40,-122 -58,-70 56,-86', svg);

/**
 * The pleats are 17 apart at the top and 12 at the foot, so they narrow with the paper.
 */
const cupcake = (paper: string, colour: string, top: string) =>
  sweet(
    poly('-44,-62 44,-62 32,4 -32,4'),
    paper,
    many(5, (index) => curve(`M${(index - 2) * 17},-60L${(index - 2) * 12},2`, light(paper), 5)),
  ) +
  sweet(scallops(0, -88, 48, 34, 9), colour, at(0, 0, sprinkles(-80, [white, sun, blue]))) +
  at(0, -134, top, 0, 1.6);

/**
 * A joint is 38 high and starts where the last one ends: the first runs from 4 to -34, the next to
 * -72. The leaves point left for a negative `x` and right otherwise, away from the middle of the
 * clump.
 */
const bamboo = (x: number, joints: number, colour: string) =>
  many(joints, (index) => sweet(block(x - 10, -38 * (index + 1) + 4, x + 10, 4 - 38 * index, 7), colour)) +
  fanned(x, 12 - 38 * joints, [x < 0 ? -70 : 70, x < 0 ? -25 : 25], shape('M0,0Q-11,-18 0,-38Q11,-18 0,0z', leaf, 3.5));

const dome = even('M0,-140C44,-140 54,-60 56,-18Q56,4 0,4');
const round = oval(0, -110, 50);
/**
 * Seven wedges meet at the centre of `round`. The cream disc is 9 smaller than it, which leaves a
 * rim in the sweet's own colour.
 */
const slice = (colour: string) =>
  at(0, -110, patch(oval(0, 0, 41), cream) + wreath(7, 0, () => patch(poly('0,-4 -14,-35 14,-35', 7), colour)));

const meadow = [
  floss(lime, drop(coral, 9)),
  lollipop(round, berry, swirl(cream)),
  toadstool(coral, patch(oval(0, 0, 10, 8), cream)),
  floss(pink, cherries, 12),
  flower(
    wreath(11, 36, () => shape(oval(0, 0, 11, 18), sun, 3.5)),
    sweet(oval(0, 0, 25), cocoa, each('-9,-7 7,-9 0,3 -10,9 11,6', patch(oval(0, 0, 3), wafer))),
  ),
  doughnut(pink, sprinkles(-110, [white, blue, sun])),
  trunk(50) + sweet(even('M0,-166C26,-166 50,-100 46,-70Q40,-36 0,-36'), leaf, bands(lime, -24)),
  cupcake(lilac, lime, cherries),
  trunk(70) +
    at(0, -108, shape(heartPath, berry, 1.25), 0, 3.6) +
    each('-22,-128 22,-128 0,-104 -24,-104 24,-104 0,-80', patch(oval(0, 0, 3, 5), lemon)),
];

/**
 * The candy cane's path is written twice, for the white tube and for the coral dashes on it, and
 * the two must stay alike. On the snowflake, the second wreath paints white over the outlines
 * where the arms meet.
 */
const snow = [
  fir(3, pine, white, charm(starPath, sun, 0.9)),
  popsicle(blue, icing(-116)),
  piped('M-12,-4V-118a24,24 0 0 1 48,0v10', white, 19, 4.5) +
    `<path d="M-12,-4V-118a24,24 0 0 1 48,0v10" fill="none" stroke="${coral}" stroke-width="19" stroke-dasharray="13 13"/>` +
    at(-12, -66, shape('M0,0L-30,-15V17zM0,0L30,-15V17z', leaf, 3.5) + drop(sun, 8)),
  crystals(ice),
  whip(lilac, shape(sparkle(0, 0, 14), lemon, 3)),
  trunk() + sweet(scallops(0, -104, 54, 46, 10), teal, icing(-116)) + each('-28,-86 4,-78 30,-90', drop(berry)),
  sweet(oval(0, -40, 46, 44), white, each('0,-48 0,-26', drop(blue, 5))) +
    sweet(oval(0, -106, 33, 31), white, each('-12,-112 12,-112', patch(oval(0, 0, 4), ink))) +
    shape('M0,-106l20,5l-20,5z', orange, 3) +
    piped('M-26,-80q26,12 52,0M18,-76l6,22', coral, 9, 3.5) +
    sweet(poly('-22,-130 22,-130 0,-170'), pine),
  stick(80, blue) +
    at(
      0,
      -112,
      wreath(6, 0, () => piped('M0,0V-46M-13,-40L0,-28L13,-40', white, 7, 4)) +
        wreath(6, 0, () => curve('M0,0V-46', white, 7)) +
        drop(blue, 12),
    ),
  sweet(dome, lilac, icing(-92) + each('-30,-30 0,-52 28,-34 -4,-16 34,-62 -34,-60', patch(sparkle(0, 0, 7), white))),
];

const desert = [
  cactus(leaf, pink),
  palm(lime, drop(cocoa, 9), 10),
  sweet(oval(0, -84, 44), teal, curve(`${oval(0, -84, 26, 44)}M0,-128v88`, light(teal), 4)) +
    pot(coral) +
    at(0, -132, blossom(sun), 0, 1.6),
  lollipop(round, orange, slice(sun)),
  [
    [-30, -100, -30, 0.8],
    [28, -112, 22, 0.9],
    [0, -44, 0, 1.3],
  ]
    .map(([x, y, turn, size]) =>
      at(x!, y!, sweet(oval(0, 0, 26, 37), lime, each('-10,-14 9,-4 -6,14', patch(oval(0, 0, 3), pine))), turn, size),
    )
    .join('') + each('-46,-130 42,-148', drop(berry, 9)),
  piped('M0,-4V-56L-30,-104M0,-56L28,-122', cocoa, 11, 4.5) +
    pads(
      [
        [-24, -106, 38],
        [20, -134, 42],
      ],
      sun,
    ),
  dumplings(
    [berry, berry, berry, berry],
    (y) => oval(0, y + 6, 24, 20),
    (y) => each(`8,${y + 2} -2,${y + 14}`, patch(oval(0, 0, 2, 3), lemon)),
  ),
  trunk(110) +
    each('-34,-118 -12,-122 12,-122 34,-118 -24,-98 0,-100 24,-98 -12,-78 12,-78 0,-58', drop(lilac, 14)) +
    pads([[0, -144, 36]], leaf),
  at(
    0,
    -40,
    fanned(
      0,
      0,
      [-58, 58, -30, 30, 0],
      sweet('M0,6Q-26,-40 0,-100Q26,-40 0,6z', mint, patch('M-14,-104h28v28h-28z', coral)),
    ),
    0,
    0.86,
  ) + pot(orange),
];

/**
 * In the clump the middle bamboo is added last, to stand in front. `replace` changes the first
 * match alone, so the star's scaling relies on its drawing being a single path.
 */
const hills = [
  bamboo(-28, 3, lime) + bamboo(28, 2, mint) + bamboo(1, 4, lime),
  piped('M0,-4Q-22,-44 4,-76T0,-130M0,-70L-34,-78M8,-96L36,-102', cocoa, 12, 4.5) +
    pads(
      [
        [-34, -84, 27],
        [36, -106, 26],
        [-2, -142, 36],
      ],
      pine,
    ),
  dumplings([lime, white, pink], (y) => oval(0, y, 29, 25)),
  branches(cocoa, 7) + tips(at(0, 0, blossom(pink), 0, 1.5)) + each('-20,-122 2,-78', blossom(white)),
  trunk() + sweet(spikes(0, -108, 62, 40, 7, 9), coral, fanned(0, -84, [-50, 0, 50], curve('M0,0v-50', lemon, 4))),
  fir(2, teal, null, at(0, 16, drop(coral, 8))),
  trunk(90) +
    [-46, 46, -24, 24].map((x) => sweet(block(x - 12, -126, x + 12, Math.abs(x) > 30 ? -38 : -56, 12), lime)).join('') +
    sweet(even('M0,-160C34,-160 60,-140 58,-112Q30,-96 0,-104'), leaf),
  toadstool(lilac, patch(starPath, lemon).replace('<path', '<path transform="scale(.65)"')),
  floss(
    sun,
    curve('M0,-16v8', ink, 2.5) + shape(oval(0, 0, 10, 9), coral, 3) + curve('M0,-8v16M0,10v6', lemon, 2.5),
    7,
  ),
];

/**
 * The melon's rind is one curve stroked twice: green 20 wide over cream 32 wide leaves 6 of cream
 * on either side.
 */
const coast = [
  palm(leaf, drop(sun, 10), -12),
  branches(berry, 13) + tips(patch(oval(0, 8, 3), cream)),
  sweet(
    oval(0, -52, 42, 56),
    sun,
    many(7, (index) => curve(`M${index * 24 - 120},-110l96,116M${index * 24 - 24},-110l-96,116`, orange, 3)),
  ) + fanned(0, -100, [-48, 48, -22, 22, 0], sweet('M0,0Q-16,-30 0,-62Q16,-30 0,0z', leaf)),
  stick(120, teal) +
    sweet(
      'M-64,-96Q-56,-156 0,-156T64,-96q-16,-12 -32,0q-16,-12 -32,0q-16,-12 -32,0q-16,-12 -32,0z',
      cream,
      patch('M0,-156Q-30,-140 -32,-90H0zM0,-156Q30,-140 32,-90H70V-160z', coral),
    ) +
    at(0, -160, drop(sun, 6)),
  scoops([pink, mint, peach], cherries),
  lollipop(
    spikes(0, -110, 60, 32, 5, 12),
    sun,
    at(0, -110, wreath(5, 26, () => patch(oval(0, 0, 4), cream)) + patch(oval(0, 0, 6), coral)),
  ),
  sweet(block(-9, -60, 9, 3, 8), wafer) +
    sweet(
      'M0,-164L58,-58Q0,-26 -58,-58z',
      berry,
      curve('M-62,-58Q0,-26 62,-58', cream, 32) +
        curve('M-62,-58Q0,-26 62,-58', leaf, 20) +
        each('0,-120 -16,-92 16,-92 0,-76', patch(oval(0, 0, 3, 5), ink)),
    ),
  flower(
    wreath(5, 28, () => sweet(oval(0, 0, 22, 25), coral)),
    drop(lemon, 14),
  ),
  trunk(60, wafer) +
    sweet(
      'M-18,-52L-56,-100A22,22 0 0 1 -38,-136A24,24 0 0 1 0,-152A24,24 0 0 1 38,-136A22,22 0 0 1 56,-100L18,-52z',
      lilac,
      fanned(0, -50, [-26, 0, 26], curve('M0,-14v-90', light(lilac, 0.7), 4)),
    ) +
    at(0, -62, drop(white, 14)),
];

/** The nine trees of each landform. */
export const trees: readonly (readonly string[])[] = [meadow, snow, desert, hills, coast];
