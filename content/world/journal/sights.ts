/*
 * Draws each sight as one SVG string and keeps them all in a record that is filled while the
 * module loads. Small helpers, either ready strings or functions of place and size, supply what
 * recurs, and the record joins them with one-off paths. Y grows downwards, so whatever stands on
 * the ground has negative heights. Joining order is painting order: distant things come first, and
 * a later piece hides the feet and edges of earlier ones. Marks handed to form, wall, facet or
 * ball stay inside that outline, which is why many of them run past it on purpose.
 */
import { at, mirrored, oval, patch, shade } from '../../mascot/pen';
import { block, each, emblem, twin } from '../../mascot/wear/tailor';
import { many, sparkle } from '../../planet/pen';
import {
  arch,
  ball,
  bit,
  bits,
  cream,
  eaves,
  facet,
  fir,
  form,
  ink,
  line,
  paints,
  peak,
  puff,
  ripples,
  rod,
  row,
  specks,
  storeys,
  tree,
  wall,
  white,
} from './pen';

/**
 * The helpers and the record below are evaluated from top to bottom while the module loads, so
 * these colours must stay above them, and each helper above the first drawing that uses it;
 * otherwise loading throws. Tones that paints lacks are written as hex values where they are used.
 */
const {
  red,
  pink,
  orange,
  gold,
  brown,
  wood,
  sand,
  lime,
  grass,
  pine,
  teal,
  water,
  ice,
  blue,
  violet,
  lilac,
  stone,
  slate,
  roast,
} = paints;

/** The piece of land or water that each sight stands on. */
const ground = (colour: string, marks = ''): string =>
  form('M-92,-8V0A92,20 0 0 0 92,0V-8z', shade(colour, 0.3)) + form(oval(0, -8, 92, 20), colour, marks);
/**
 * A finished string, not a function, shared by the sights on water. Its place in a sight matters.
 * The harbour paints it after its towers, whose feet at y -16 vanish behind the far edge of the
 * water, which lies near -22 at x 66. The houses on the hillside come after it and so stand in
 * front of the water.
 */
const lake = ground(water, ripples('-52,0 10,5 58,-4'));

/**
 * The radius is fixed at 17, and the point given is the centre, not the foot. Sights that need a
 * larger disc, such as the one of radius 28 behind the mountain gate, call ball directly.
 */
const sun = (x: number, y: number, colour: string = gold) => ball(x, y, 17, colour);
/**
 * Two open curves that meet in the middle, 1 below the wing tips, so it needs no fill. It reaches
 * 9 to each side of its point: at x 76 it ends at 85, still within the 95 that a sight may use on
 * each side.
 */
const bird = (x: number, y: number) => at(x, y, line('M-9,0q5,-6 9,1q4,-7 9,-1'));
/**
 * The load is painted before the hull, so its foot may reach below the deck line at y -8 and be
 * hidden: the white cabin ends at -6. Its coordinates count from the boat's own origin, so it
 * moves along with x and y. There is no size here; the harbour wraps the whole boat in another at
 * to enlarge it 1.5 times.
 */
const boat = (x: number, y: number, load = '') => at(x, y, load + form('M-22,-8H22Q16,4 8,4H-8Q-16,4 -22,-8z', wood));
/**
 * Blocks 10 wide at a step of 15 leave gaps of 5 and span 15 * count - 5 in all. So 3 of them give
 * 40, the width of the watchtower, and 11 give 160, the top edge of the great gate. Choose the
 * count to match the wall. Each block rises 8 above y and reaches 4 below it, and the wall painted
 * next covers that lower part.
 */
const battlements = (count: number, y: number, colour: string) =>
  row(count, 15, y, bit(block(-5, -8, 5, 4, 1), colour));
/**
 * A pad of foliage without a trunk, 40 wide at size 1, with its flat underside on the given point.
 * The yellow mountain first draws trunk and branches as one rod and then sets the pads at their
 * ends: the branch that ends at -56, -84 carries the pad at -58, -84.
 */
const flatPine = (x: number, y: number, size = 1) => at(x, y, form('M-20,0Q-14,-15 0,-14Q14,-15 20,0z', pine), 0, size);
/**
 * The blue band lies at y -17, next to the eaves at -18, and being a mark it is cut off at the
 * outline. The origin is at the middle of the foot, so scaling keeps the tent on its ground. The
 * grassland uses it at 1.6 and, higher up, at 0.85, about 54 and 29 tall, which makes the second
 * look farther away.
 */
const yurt = form('M-22,0V-18L0,-34L22,-18V0z', white, line('M-22,-17H22', blue, 4) + arch(5, 13, red));
/**
 * Battlements come first so that the wall, whose top is also at -32, hides their lower ends. The
 * two openings stand at x -8 and 8. In the long wall's drawing both towers are painted after the
 * road, and each covers one of its ends; if the road moves, the towers have to move too.
 */
const watchtower = battlements(3, -32, sand) + wall(-20, -32, 20, 0, sand, row(2, 16, -8, arch(4, 14)));
/**
 * The eaves follow the wall because they must hide its top: the wall goes up to -40, while the
 * roof runs from -36 to its ridge at -54 and juts out 10 on each side. The foot is at 0, so at
 * size 1.4 the house is about 76 tall.
 */
const house = wall(-20, -40, 20, 0, white, row(2, 16, -14, arch(4, 13, slate))) + eaves(-36, 30, slate, 18);

/**
 * Height is that of the body alone; the roof adds 40 and the foot lies at y -8, so a height of 112
 * puts the tip at -160. The four ice lines sit at -14, -36, -58 and -80. In a tower of 66 the last
 * would lie above the wall, and it is left out because marks stay inside the outline. The window
 * is placed from the top, with its sill 24 below it, so it keeps its distance from the roof at any
 * height.
 */
const iceTower = (x: number, height: number, colour: string) =>
  at(
    x,
    -8,
    wall(
      -16,
      -height,
      16,
      0,
      ice,
      many(4, (index) => line(`M-16,${-14 - index * 22}H16`, water, 2)) + at(0, 24 - height, arch(5, 15, colour)),
    ) + facet(`-21,${-height} 0,${-height - 40} 21,${-height}`, colour),
  );

/**
 * The knot of hair is painted before the head, which covers its lower part, and the face comes
 * last. Armour plates of 10 by 12 lie in three rows of four at steps of 10 and 12, so they touch
 * without gaps. At size 1 the figure is 117 tall. The sight paints the one of size 1.42 last, with
 * its foot 14 lower than the others, so that it stands in front; it is then about 166 tall, close
 * to the limit of 175.
 */
const warrior = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    facet(
      '-20,0 -24,-64 24,-64 20,0',
      '#C9977A',
      many(3, (index) => row(4, 10, -52 + index * 12, bit(block(-5, -6, 5, 6, 1), '#B58468'))),
    ) +
      ball(9, -108, 9, brown) +
      ball(0, -82, 22, '#D9AE90', patch('M-24,-92Q0,-100 24,-92V-110H-24z', brown)) +
      twin(line('M5,-85h7') + line('M1,-74q6,-2 10,2')),
    0,
    size,
  );

/**
 * Each storey is 15 high and 1 narrower on each side than the one below: with 9 storeys and a half
 * width of 19, the top one has 11. Half must therefore stay above count - 1, or the upper walls
 * would turn inside out. The ledges reach 5 past the walls. With the mast of 22 and the foot at
 * -10, nine storeys end at -167, so there is hardly room for another.
 */
const whitePagoda = (x: number, count: number, half: number) =>
  at(
    x,
    -10,
    rod(`M0,${-count * 15}v-22`, gold, 2) +
      many(
        count,
        (index) =>
          wall(index - half, -15 - index * 15, half - index, -index * 15, cream) +
          line(`M${index - half - 5},${-15 - index * 15}H${half - index + 5}`, ink, 4),
      ),
  );

/**
 * The rock is narrower at its foot than at its top: a half width of 21 gives -18 to 17 below and
 * -21 to 21 above. The top slants by 4, and the greenery painted over it hides that edge. The
 * cracks follow the height, with one tick at half of it on the left and one at 0.7 on the right.
 * The long crack runs from -10 up to 20 - height, so heights should stay well above 30; the lowest
 * in use is 70.
 */
const pillar = (x: number, height: number, half: number) =>
  at(
    x,
    -6,
    facet(
      `${3 - half},0 ${-half},${-height} ${half},${-height - 4} ${half - 4},0`,
      '#E0B48E',
      line(`M-4,-10V${20 - height}M${-half},${-height / 2}h9M${half},${-height * 0.7}h-9`, brown, 2),
      8,
    ) + puff(0, -height - 4, half, 8, pine),
  );

/**
 * Built from the bottom up, each part overlapping the one before: the round body reaches down to
 * -12 over the base that ends at -14, and the roof covers its top from -37. The whole is about 61
 * tall with its foot at 0. The lake scene shows one at 1.55 in front of two at size 1, and the
 * rock carries one at 0.6.
 */
const stoneLamp =
  form('M-12,0Q-14,-12 -6,-14H6Q14,-12 12,0z', stone) +
  ball(0, -26, 14, stone, patch(oval(0, -26, 5), gold)) +
  facet('-17,-37 0,-50 17,-37', slate) +
  bit(oval(0, -55, 4, 6), stone);

/**
 * One storey, 44 wide and 36 high, with two openings, since 22 / 9 rounds to 2. It draws no poles;
 * the sight adds those itself. The eaves reach 39 to each side and their ridge lies at y - 39. The
 * sight paints its tiers from the top down, at -126, -88, -52 and -18, so each roof covers the
 * feet of the tier above: the ridge of the tier at -52 is at -91, past the feet at -88. Tiers more
 * than 39 apart would leave a gap.
 */
const stilts = (x: number, y: number) => at(x, y, storeys(0, [22], 36, gold, slate));

/**
 * The order does the modelling. The feet go under the body, while the arms go over it but under
 * the head, and the ears come before the head so that just their outer parts show. Eye patches,
 * their white glints and the cheeks follow, then nose and mouth. Paired parts are drawn on the
 * right and doubled by twin. The sight adds a bamboo stalk afterwards, which has to stay last to
 * lie in front of the body.
 */
const panda =
  twin(form(oval(30, -14, 17, 13), slate)) +
  form(oval(0, -40, 38, 36), white) +
  twin(ball(28, -118, 12, slate) + at(30, -50, form(oval(0, 0, 11, 20), slate), 30)) +
  form(oval(0, -92, 38, 31), white) +
  twin(at(15, -93, patch(oval(0, 0, 8, 11), slate), -25) + specks('14,-95', white) + specks('27,-81', pink, 5, 3)) +
  specks('0,-84', ink, 4, 3) +
  line('M-5,-77q5,4 10,0');

/** By the sights' names. Each stands on 0, 0, and is up to 190 wide and 175 high. */
export const sightDrawings: Record<string, string> = {
  冰雪大世界:
    ground(white) +
    wall(-56, -56, 56, -8, ice) +
    iceTower(-58, 66, pink) +
    iceTower(58, 66, lilac) +
    iceTower(0, 112, blue) +
    at(0, -10, arch(9, 28, violet)) +
    bit(sparkle(-36, -130, 11), white) +
    bit(sparkle(40, -146, 8), gold),
  长白山天池:
    ground(grass) +
    peak(-42, -50, 42, 84, stone, true) +
    peak(44, -50, 40, 76, stone, true) +
    peak(0, -50, 46, 108, stone, true) +
    form('M-86,-8L-66,-70H66L86,-8Q0,16 -86,-8z', slate, line('M-46,-50l-10,34M4,-44v30M48,-50l8,32', stone)) +
    form(oval(0, -68, 66, 20), white) +
    bit(oval(0, -68, 55, 13), blue) +
    ripples('-20,-70 22,-66') +
    each('-66,2 62,4', fir()),
  盘锦红海滩:
    sun(-46, -112, orange) +
    form(
      oval(0, -22, 92, 36),
      red,
      rod('M-50,-60Q10,-40 -30,-22T-10,20', water, 10) +
        each('-66,-22 -52,-6 8,-4 60,-10 70,-28 -60,-38', line('M-5,-5L0,2L5,-5', pink)),
    ) +
    at(
      34,
      -22,
      line('M-4,0V-44M8,0L4,-44') +
        rod('M-12,-62Q-30,-76 -18,-104', white, 5) +
        form('M-20,-62Q0,-82 34,-50Q0,-34 -20,-62z', white, patch('M16,-80L10,-30H40V-80z', slate)) +
        bit('M-24,-114l-20,8l20,2z', gold) +
        ball(-18, -110, 9, white, patch(oval(-17, -120, 8, 5), red)) +
        specks('-21,-110', ink, 1.8),
    ),
  呼伦贝尔草原:
    puff(44, -132, 28, 12) +
    sun(-50, -124) +
    form('M-88,-14Q-44,-130 20,-40Q60,-104 88,-14z', lime) +
    ground(grass, rod('M-70,12Q-30,-4 0,2T50,-26', water, 5)) +
    at(-36, -14, yurt, 0, 1.6) +
    at(24, -34, yurt, 0, 0.85) +
    emblem('horse', 58, -28, 52),
  天坛:
    ground(stone) +
    wall(-80, -22, 80, -4, white, row(9, 17, 0, line('M0,-20v9', stone))) +
    wall(-66, -36, 66, -22, white) +
    [46, 35, 24]
      .map((half, index) =>
        at(
          0,
          -36 - index * 36,
          wall(-half, -30, half, 0, red, row(5 - index, 16, -2, arch(3, 12, gold))) +
            form(
              `M${-half - 20},-20Q${-half / 2},-30 ${index === 2 ? -2 : 10 - half},${index === 2 ? -54 : -38}H${index === 2 ? 2 : half - 10}Q${half / 2},-30 ${half + 20},-20Q0,-8 ${-half - 20},-20z`,
              blue,
            ),
        ),
      )
      .join('') +
    ball(0, -165, 7, gold) +
    bit('M-12,-36H12L18,-4H-18z', cream),
  天津之眼:
    lake +
    at(
      0,
      -104,
      many(6, (index) => at(0, 0, line('M0,-58V58', slate, 2), index * 30)) +
        rod(oval(0, 0, 58), white) +
        many(10, (index) => at(0, 0, bit(oval(0, -60, 8), [red, gold][index % 2]!), index * 36)),
    ) +
    rod('M-34,-10L0,-104L34,-10', white, 6) +
    ball(0, -104, 9, red) +
    twin(wall(56, -28, 70, -6, stone)) +
    wall(-90, -38, 90, -24, stone),
  山海关:
    ground(sand, patch('M20,14Q50,-8 60,-30H100V14z', water)) +
    battlements(11, -66, stone) +
    facet(
      '-84,-8 -80,-66 80,-66 84,-8',
      stone,
      at(0, -8, arch(17, 42)) + each('-56,-46 -40,-26 46,-48 60,-28', line('M-9,0h18', slate, 2)),
    ) +
    storeys(-68, [48, 40], 40, red, slate) +
    bit(block(-24, -130, 24, -114, 2), cream) +
    row(5, 8, -122, specks('0,0', ink, 2.2)) +
    form('M46,4Q50,-30 76,-30Q92,-28 90,-14Q76,-20 76,-6Q66,8 46,4z', water),
  应县木塔:
    ground(grass) +
    wall(-58, -18, 58, -4, stone) +
    rod('M0,-140v-32', slate, 3) +
    storeys(-16, [46, 41, 36, 31, 25], 27, wood, brown) +
    bits('0,-162', gold, 5) +
    bird(-70, -124) +
    bird(68, -140) +
    bird(76, -104),
  泰山:
    ground(grass) +
    ball(48, -122, 28, red) +
    facet('-86,-8 -54,-88 -30,-112 26,-112 52,-70 86,-8', '#9DB8A8', '', 14) +
    facet(
      '-26,0 -8,-112 8,-112 26,0',
      cream,
      many(10, (index) => line(`M-30,${-10 - index * 10}h60`, stone, 2)),
    ) +
    wall(-22, -138, 22, -108, red, at(0, -108, arch(7, 17))) +
    eaves(-134, 34, gold, 22) +
    puff(-62, -62, 24, 10) +
    puff(62, -42, 24, 10) +
    at(-54, 0, fir()),
  少林寺:
    ground(grass) +
    each('-66,-60 66,-60', at(0, 0, tree(pine), 0, 1.5)) +
    wall(-84, -52, 84, -10, red) +
    wall(-88, -60, 88, -50, slate) +
    wall(
      -52,
      -94,
      52,
      -10,
      red,
      twin(bit(oval(34, -48, 9), cream)) + at(0, -10, arch(15, 46)) + bit(block(-16, -80, 16, -64, 2), gold),
    ) +
    eaves(-88, 78, slate, 48) +
    rod('M-34,-146q0,9 8,9H26q8,0 8,-9', pine) +
    wall(-28, -12, 28, 2, stone),
  兵马俑: ground(sand) + warrior(-56, -12, 1.05) + warrior(56, -12, 1.05) + warrior(0, 2, 1.42),
  沙坡头:
    sun(52, -134, orange) +
    form('M-90,-12Q-50,-140 10,-70Q50,-110 90,-12z', gold, line('M-28,-90Q-44,-50 -6,-24', orange)) +
    ground(sand, rod('M-90,-2Q-30,14 10,2T94,-4', water, 10)) +
    emblem('two-hump-camel', -6, -54, 88) +
    at(66, -12, tree()),
  月牙泉:
    form('M-90,-20Q-60,-150 -20,-150Q0,-110 24,-96Q56,-140 90,-20z', gold, line('M-20,-150Q-46,-96 -10,-60', orange)) +
    form(oval(0, -22, 92, 36), sand) +
    form('M-66,-38Q-74,4 0,4Q52,4 70,-26Q40,-12 0,-16Q-50,-18 -66,-38z', teal) +
    at(10, -30, storeys(0, [20, 14], 28, red, slate)) +
    at(-30, -30, tree()),
  青海湖:
    peak(-44, -50, 44, 84, lilac, true) +
    peak(34, -50, 54, 104, lilac, true) +
    form(
      oval(0, -28, 92, 42),
      blue,
      ripples('-40,-48 24,-52 0,-36') +
        form('M-96,-26Q-30,-30 10,-18T96,-24V20H-96z', '#FFE45C') +
        specks('-60,-12 -34,-4 -10,4 18,-4 44,-8 -24,-16 66,-14', pine),
    ) +
    bird(-64, -144) +
    bird(-30, -156) +
    emblem('water-buffalo', 48, -28, 50),
  喀纳斯:
    peak(10, -20, 74, 150, lilac, true) +
    each('-70,-20 -44,-40 72,-20', at(0, 0, fir(gold), 0, 1.5)) +
    ground(lime, rod('M-90,-8Q-50,-22 -40,-4T20,8', teal, 12)) +
    at(
      30,
      -10,
      wall(-26, -34, 26, 0, wood, line('M-26,-11h52M-26,-22h52', brown, 2) + arch(7, 20)) +
        facet('-36,-32 0,-68 36,-32', roast),
    ) +
    at(-18, -18, fir(orange)),
  布达拉宫:
    ground(grass) +
    form('M-88,-8Q-60,-60 0,-60T88,-8Q0,12 -88,-8z', '#B8A98E') +
    facet(
      '-84,-30 -78,-88 78,-88 84,-30',
      white,
      row(10, 15, -72, arch(3, 9)) + row(10, 15, -54, arch(3, 9)) + patch(block(-90, -90, 90, -82), roast),
    ) +
    row(3, 26, -132, eaves(0, 19, gold, 20)) +
    facet(
      '-40,-58 -36,-132 36,-132 40,-58',
      '#C9504A',
      many(3, (index) => row(5, 13, -110 + index * 20, arch(3, 11, cream))),
    ) +
    rod('M-52,-2L26,-20L-16,-40', white, 6),
  九寨沟:
    each('-62,-84 -30,-104 64,-84', at(0, 0, tree(red), 0, 1.3)) +
    each('4,-108 38,-102', at(0, 0, fir(gold), 0, 1.2)) +
    ground(teal, line('M-40,-2L10,6', brown, 5) + ripples('44,0')) +
    (
      [
        [-54, 78, water],
        [-90, 56, lime],
      ] as const
    )
      .map(
        ([y, half, colour]) =>
          wall(-half, y, half, y + 36, sand, row(4, half / 2.4, y, line('M0,0v40', white, 9))) +
          form(oval(0, y, half, 14), colour, patch(oval(6, y, half * 0.55, 7), blue, 0.7)),
      )
      .join(''),
  洪崖洞:
    lake +
    facet('-84,-12 -70,-120 10,-150 74,-110 84,-12', violet, '', 16) +
    stilts(0, -126) +
    stilts(-30, -88) +
    stilts(30, -88) +
    row(7, 22, 0, rod('M0,-4V-24', brown, 2)) +
    stilts(-52, -52) +
    stilts(52, -52) +
    stilts(0, -52) +
    stilts(-28, -18) +
    stilts(28, -18) +
    bits('-74,-38 74,-38 -56,-100 56,-100', red, 6, 7),
  黄果树瀑布:
    lake +
    facet('-86,-14 -78,-130 78,-130 86,-14', '#A3A98F', '', 14) +
    form(
      'M-46,-16V-122Q-46,-138 -32,-138H32Q46,-138 46,-122V-16z',
      ice,
      row(5, 18, 0, line('M0,-126v40m0,14v40', water, 4)),
    ) +
    twin(puff(66, -132, 20, 16, pine)) +
    row(3, 38, -16, puff(0, 0, 20, 10)) +
    [red, gold, teal]
      .map((colour, index) =>
        line(`M${8 + index * 6},-26A${40 - index * 6},${50 - index * 6} 0 0 1 ${88 - index * 6},-26`, colour, 6),
      )
      .join(''),
  崇圣寺三塔:
    peak(-36, -14, 54, 126, '#9DB8E0', true) +
    peak(40, -14, 50, 112, '#9DB8E0', true) +
    ground(grass, bit(oval(0, 3, 46, 8), water)) +
    whitePagoda(-54, 5, 14) +
    whitePagoda(54, 5, 14) +
    whitePagoda(0, 9, 19),
  象鼻山:
    lake +
    form(
      'M-80,-6Q-88,-90 -50,-118Q0,-140 56,-120Q90,-100 84,-8H10Q10,-62 -22,-62T-52,-6z',
      '#B4BFC2',
      line('M-18,-108Q16,-116 12,-84Q8,-68 -6,-74M46,-8v-34M-80,-40h12M-80,-26h12', slate) + specks('-50,-92', ink, 4),
    ) +
    at(44, -134, stoneLamp, 0, 0.6) +
    puff(-20, -128, 32, 12, pine) +
    puff(44, -124, 30, 12, grass) +
    boat(-16, 0),
  天涯海角:
    sun(-54, -128, orange) +
    ground(sand, patch('M-100,-30H-10Q-50,-10 -20,14H-100z', water) + ripples('-62,-6')) +
    emblem('palm-tree', 46, -112, 100) +
    form(
      'M-52,-10Q-70,-90 -20,-100Q30,-104 26,-10Q-10,0 -52,-10z',
      '#D9C2B0',
      at(-16, -60, line('M-14,-14h28M-17,-2h34M0,-14Q0,10 -16,20M0,-2Q4,14 17,20', red, 5)),
    ) +
    form('M20,-4Q14,-56 50,-56Q82,-50 76,-6Q50,4 20,-4z', stone),
  广州塔:
    lake +
    wall(-76, -56, -48, -12, lilac) +
    wall(46, -68, 74, -12, blue, row(9, 14, -54, specks('4,0 4,14 4,28', cream))) +
    rod('M0,-136v-36', white, 2) +
    form(
      'M-30,-6Q-2,-90 -17,-134L18,-142Q2,-90 30,-6z',
      pink,
      [violet, teal, gold].map((colour, index) => patch(block(-40, -100 + index * 32, 40, 0, 0), colour)).join('') +
        many(9, (index) => line(`M-30,${-index * 18}l60,-34M30,${-index * 18}l-60,-34`, white, 1.6)),
    ) +
    puff(-52, -122, 20, 9),
  维多利亚港:
    (
      [
        [-66, 84, pink],
        [-36, 132, blue],
        [-4, 100, gold],
        [66, 104, lilac],
      ] as const
    )
      .map(([x, height, colour]) =>
        at(
          x,
          -16,
          wall(
            -15,
            -height,
            15,
            0,
            colour,
            many(8, (index) => specks(`-6,${-12 - index * 16} 6,${-12 - index * 16}`, white)),
          ),
        ),
      )
      .join('') +
    facet('16,-16 16,-126 46,-164 46,-16', teal, line('M16,-126l30,30l-30,30l30,30', white, 2)) +
    lake +
    at(
      0,
      2,
      boat(
        0,
        0,
        form('M-2,-10V-50Q20,-40 20,-10z', red, line('M-2,-36l16,3M-2,-23h22', ink, 1.5)) +
          form('M-7,-10V-36Q-22,-28 -21,-10z', red),
      ),
      0,
      1.5,
    ),
  大三巴牌坊:
    ground(stone) +
    line('M0,-158v-16M-6,-168H6', ink, 4) +
    facet('-30,-132 0,-160 30,-132', '#E6D8C0') +
    (
      [
        [36, -132, 1],
        [58, -98, 3],
        [70, -64, 3],
      ] as const
    )
      .map(([half, top, count]) =>
        wall(
          -half,
          top,
          half,
          top + 36,
          '#E6D8C0',
          row(count, 38, top + 33, arch(8, 25, blue)) + row(count + 1, 38, top, line('M-3,4v28M3,4v28', brown, 2)),
        ),
      )
      .join('') +
    facet('-66,-28 66,-28 80,2 -80,2', cream, line('M-80,-18H80M-80,-8H80', stone)),
  日月潭:
    sun(-48, -142, orange) +
    form('M56,-164A20,20 0 1 0 74,-134A17,17 0 0 1 56,-164z', gold) +
    form('M-90,-34Q-56,-150 0,-70Q50,-140 90,-34z', '#7CC4A0') +
    form(oval(0, -26, 92, 40), teal, ripples('-56,-22 54,-34 -10,2')) +
    form('M-24,-30Q0,-56 24,-30z', lime) +
    at(0, -40, tree(pine)) +
    boat(44, -8, wall(-10, -20, 10, -6, white)),
  福建土楼:
    ground(grass) +
    each('-68,-76 66,-80', at(0, 0, tree(pine), 0, 1.4)) +
    form(
      'M-74,-90V-18A74,20 0 0 0 74,-18V-90z',
      '#EDC58A',
      many(7, (index) => at(index * 20 - 60, -42 - Math.abs(index - 3) ** 2 * 1.1, arch(3, 9))) +
        at(0, 2, arch(11, 30, roast)),
    ) +
    form(
      oval(0, -92, 88, 32),
      slate,
      many(12, (index) =>
        line(
          `M0,-98L${Math.round(Math.cos((index * Math.PI) / 6) * 120)},${Math.round(Math.sin((index * Math.PI) / 6) * 50) - 98}`,
          stone,
          1.5,
        ),
      ),
    ) +
    form(oval(0, -97, 52, 16), wood, row(6, 16, -94, arch(4, 12, brown))) +
    bits('-22,-22 22,-22', red, 5, 6),
  滕王阁:
    ball(-52, -122, 26, orange) +
    lake +
    facet('-80,-8 -74,-38 74,-38 80,-8', stone, at(0, -8, arch(10, 22))) +
    twin(at(54, -38, storeys(0, [14], 32, red, teal))) +
    storeys(-38, [34, 31, 26], 38, red, teal) +
    rod('M-18,-162q0,6 6,6H12q6,0 6,-6', gold, 2) +
    bird(66, -134),
  张家界:
    ground(grass) +
    pillar(-62, 84, 17) +
    pillar(62, 106, 16) +
    pillar(26, 70, 15) +
    pillar(-16, 146, 21) +
    puff(-44, -44, 30, 10) +
    puff(46, -26, 32, 10) +
    bird(34, -146),
  黄鹤楼:
    ground(grass) +
    at(
      -10,
      0,
      wall(-56, -16, 56, -2, white) +
        storeys(-14, [40, 33, 33, 30], 33, red, gold) +
        facet('-20,-148 0,-166 20,-148', gold) +
        bits('0,-168', red, 5),
    ) +
    at(
      68,
      -142,
      line('M6,4l18,12') +
        rod('M-4,0l-14,-8', white, 2) +
        bit('M-6,0Q0,-26 20,-24Q10,-10 12,4Q0,8 -6,0z', white) +
        bits('-20,-9', red, 3),
    ),
  黄山:
    ground(stone) +
    peak(-54, -14, 34, 96, lilac) +
    facet('10,-8 22,-130 52,-160 78,-110 84,-8', '#C9BBAE', line('M46,-130l-6,50l10,30M66,-80v50', brown, 2), 12) +
    rod('M18,-20Q-6,-60 -2,-130M-2,-78L-56,-84M-2,-106L-36,-112', brown, 5) +
    flatPine(-58, -84, 1.4) +
    flatPine(-32, -112, 1.3) +
    flatPine(0, -132, 1.4) +
    flatPine(16, -96) +
    puff(-44, -14, 34, 12) +
    puff(40, -8, 36, 12),
  西湖:
    ball(10, -126, 34, '#FFF0B0') +
    lake +
    rod('M-74,-14Q-84,-90 -62,-140', brown) +
    many(4, (index) => rod(`M-66,-138q${index * 12 - 14},-14 ${index * 13 - 20},${56 - index * 5}`, grass, 3)) +
    at(-30, -12, stoneLamp) +
    at(62, -12, stoneLamp) +
    at(16, 4, stoneLamp, 0, 1.55) +
    emblem('lotus', -52, -2, 28),
  周庄:
    at(-50, -50, house, 0, 1.4) +
    at(50, -50, house, 0, 1.4) +
    at(0, -78, house, 0, 1.3) +
    lake +
    form('M-88,-12V-36Q0,-116 88,-36V-12H36A36,42 0 0 0 -36,-12z', stone, line('M-88,-26Q0,-104 88,-26', slate, 2)) +
    bits('-82,-84 82,-84', red, 6, 8) +
    boat(0, 2, form('M-11,-8Q0,-30 11,-8z', slate)),
  东方明珠:
    lake +
    wall(-80, -64, -52, -14, gold) +
    facet('48,-14 52,-110 74,-118 78,-14', blue, bit(block(58, -104, 68, -94, 1), white)) +
    puff(-54, -120, 20, 9) +
    twin(rod('M8,-44L34,-6', white, 6)) +
    rod('M0,-140v-32', white, 2) +
    row(2, 12, 0, rod('M0,-8V-116', white, 4)) +
    ball(0, -56, 25, pink, line('M-26,-56H26', red, 9)) +
    ball(0, -118, 18, pink, line('M-20,-118H20', red, 7)) +
    ball(0, -148, 7, pink),
  八达岭长城:
    form('M-90,-10Q-70,-100 -30,-70Q30,-190 90,-10z', pine) +
    ground(grass) +
    form('M-88,-10Q-30,-70 50,-6Q-20,14 -88,-10z', grass) +
    [ink, sand]
      .map((colour, index) => line('M-52,-14Q10,-14 34,-44T-20,-68Q0,-100 28,-104', colour, 22 - index * 8))
      .join('') +
    `<g stroke-dasharray="1 9">${line('M-52,-14Q10,-14 34,-44T-20,-68Q0,-100 28,-104', brown, 4)}</g>` +
    at(28, -102, watchtower, 0, 0.95) +
    at(-52, -4, watchtower, 0, 1.3) +
    line('M28,-140v-28') +
    bit('M28,-168l20,7l-20,7z', red),
  熊猫基地:
    ground(grass) +
    [(svg: string) => svg, mirrored]
      .map((side) =>
        side(
          rod('M70,-12V-156', lime, 8) +
            line('M64,-50h12M64,-90h12M64,-126h12') +
            bit('M68,-126Q44,-156 34,-146Q46,-130 68,-126z', pine) +
            bit('M72,-90Q84,-118 92,-112Q90,-94 72,-90z', pine),
        ),
      )
      .join('') +
    panda +
    rod('M-18,-30L14,-68', lime, 5),
};
