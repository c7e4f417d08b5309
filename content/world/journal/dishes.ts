/*
 * Draws dishes as SVG strings, one for each dish name, out of shared parts: vessels, noodles,
 * garnishes and a few whole foods. A dish joins its parts with +, and whatever comes later in the
 * sum paints over what came before, which is why the yoghurt's spoon is put ahead of its bowl.
 * Parts used several times are drawn about their own 0, 0, and helpers such as at, each, row and
 * many set the copies in place. Everything is worked out once, when the module loads, so
 * dishDrawings holds finished strings. Negative y is up.
 */
import { at, light, oval, patch, scallops, shade } from '../../mascot/pen';
import { block, each, emblem, twin } from '../../mascot/wear/tailor';
import { many } from '../../planet/pen';
import {
  ball,
  bit,
  bits,
  cream,
  facet,
  form,
  gloss,
  ink,
  line,
  paints,
  puff,
  rod,
  row,
  specks,
  steam,
  wall,
  white,
} from './pen';

/**
 * Cream, ink and white are missing from this list because they are imported by name above, and a
 * second const of the same name would clash. Tints that belong to a single food are written as hex
 * values where they are used.
 */
const {
  red,
  pink,
  orange,
  gold,
  crust,
  roast,
  brown,
  wood,
  sand,
  lime,
  grass,
  pine,
  teal,
  ice,
  blue,
  violet,
  stone,
  slate,
} = paints;

/** What dishes are served on and in. */
const plate = (rim: string, sauce?: string): string =>
  form(
    oval(0, -26, 92, 36),
    white,
    line(oval(0, -28, 80, 28), rim, 4) + (sauce ? patch(oval(0, -28, 68, 22), sauce) : ''),
  );
/**
 * The top edge is at y -22 and the bottom at 4, just below the ground line. Food is added after
 * the board and reaches below -22, so that it covers the top edge and seems to lie on the wood.
 */
const board = wall(-90, -22, 90, 4, wood, line('M-70,-8h50M10,-4h56', brown, 2));
/**
 * The contents come last, after the side, the rim and the lime lining, so nothing of the basket
 * covers them. They are placed in the basket's own coordinates, around the rim's middle at 0, -62.
 * The arcs of the side use the rim's half-widths, 86 and 28, so the bottom runs parallel to the
 * rim and reaches its lowest point at -22 + 28 = 6.
 */
const basket = (within: string): string =>
  form('M-86,-62V-22A86,28 0 0 0 86,-22V-62z', sand, line('M-86,-42A86,28 0 0 0 86,-42', wood, 4)) +
  form(oval(0, -62, 86, 28), wood, patch(oval(0, -60, 76, 22), lime)) +
  within;

/** The soup's middle is at 0, -80. */
const bowl = (colour: string, soup: string, floating = '', print = ''): string =>
  wall(-32, -10, 32, 6, colour) +
  form('M-86,-80Q-82,-4 0,-2Q82,-4 86,-80z', colour, print) +
  form(oval(0, -80, 86, 32), white) +
  form(oval(0, -79, 76, 25), soup, floating);
/**
 * Meant for the print argument of bowl, whose coordinates it shares. The curve dips from y -58 at
 * the ends to -34 in the middle. At y -58 the bowl is only about 83 wide to each side, so ends at
 * 86 carry the band right to the edge.
 */
const band = (colour: string) => line('M-86,-58Q0,-10 86,-58', colour, 7);
/**
 * The other print for a bowl, given in place of a band. The five points sink from y -40 at the
 * sides to -24 in the middle, which makes the row follow the roundness of the bowl.
 */
const dotted = (colour: string) => specks('-58,-40 -30,-28 0,-24 30,-28 58,-40', colour, 6);

/**
 * Four strands at y -92, -83, -74 and -65, to be passed as what floats in a bowl's soup. Each t
 * command mirrors the bend before it, so the first hump goes on as an even wave of four parts of
 * 28, from x -56 to 56. At y -65, 14 below the soup's middle, the soup is still about 63 wide to
 * each side, so the ends stay in it.
 */
const noodles = (colour: string, width = 4) =>
  many(4, (index) => rod(`M-56,${-92 + index * 9}q14,-10 28,0t28,0t28,0t28,0`, colour, width));
/**
 * Two sticks that lie closer together at the left, where they grip, than at the right: 10 apart
 * there in height and 16 apart at the other end.
 */
const sticks = rod('M-6,-126L88,-150M-4,-116L90,-134', roast, 3);
/**
 * Strands drawn over the sticks, so they seem to hang from them. They start at x 12, 23 and 34,
 * each 3 higher than the last, because the upper stick climbs about 2.8 in 11. Each falls by 50,
 * so the first ends at y -84, within the soup of a bowl. Give it the same colour and width as the
 * noodles in the bowl, or the lifted ones will not match.
 */
const lifted = (colour: string, width = 4) =>
  sticks + many(3, (index) => rod(`M${12 + index * 11},${-134 - index * 3}q-6,24 0,50`, colour, width));
/**
 * Takes a list of x,y pairs with spaces between them and sets one chip, 8 by 6, with its middle on
 * each. Add greens late in a dish, since anything that follows may cover such small pieces.
 */
const greens = (points: string) => each(points, bit(block(-4, -3, 4, 3, 2), grass));
/**
 * The stalk is at the leaf's own 0, 0, so x and y say where the leaf is attached, and turning it
 * leaves that point where it is. Unturned, the blade reaches up and to the right.
 */
const leaf = (x: number, y: number, turn = 0) => at(x, y, bit('M0,0Q-4,-22 22,-26Q26,-4 0,0z', grass), turn);
/**
 * Lies flat when unturned, with the stalk at the left. The stalk starts at x -14, exactly where
 * the pod's outline begins, so the two stay joined at any turn.
 */
const chilli = (x: number, y: number, turn = 0) =>
  at(x, y, bit('M-14,-5Q8,-10 18,6Q0,8 -14,5z', red) + line('M-14,0h-7', pine, 4), turn);
/**
 * A block 34 by 30 about its middle, with a lighter strip over the upper 10 that reads as its top
 * face. The topping is added after the block and not within it, so it may stand out above the edge
 * at y -15, as the greens at 6, -17 on the black tofu do.
 */
const cube = (colour: string, top = '') =>
  form(block(-17, -15, 17, 15, 6), colour, patch(block(-17, -15, 17, -5, 0), light(colour, 0.3))) + top;
/**
 * Faces left, with its middle near 0, 0. Tail and fin come before the body so that it hides their
 * roots: the tail starts at x 44, while the body reaches to 54. Fin and scales are shaded from the
 * colour given, so one argument recolours the whole fish. The white of the eye and its dot share
 * one point and must move together.
 */
const fish = (colour: string) =>
  facet('44,0 76,-30 68,0 76,24', colour) +
  facet('-10,-24 16,-44 30,-16', shade(colour, 0.15)) +
  form('M-66,0Q-20,-56 54,0Q-20,48 -66,0z', colour, row(3, 18, 0, line('M0,-16q10,14 0,28', shade(colour, 0.5)))) +
  bits('-42,-5', white, 6) +
  specks('-42,-5', ink);
/**
 * Stands on 0, 0, so scaling it leaves the foot in place. The T command mirrors the left curve and
 * keeps both sides alike. At scale 1.5 and set at y -10, the rim comes to -10 - 46 * 1.5 = -79.
 * Anything floating is placed around 0, -46, before the scaling.
 */
const teaBowl = (colour: string, drink: string, floating = '') =>
  form('M-46,-46Q-42,0 0,0T46,-46z', colour) + form(oval(0, -46, 46, 16), drink, floating);
/**
 * The pieces start at y -72, -44, -16 and 12 and are 26 high, which leaves 2 of bare stick between
 * them; the third is cream instead of the given colour. As 0, 0 lies within the row of meat, a
 * turned skewer leans about its middle. In the lamb dish a turn of 26 gives x 41.6, y -81.5 and a
 * lean of 18.2, so the three fan out evenly.
 */
const skewer = (colour: string) =>
  rod('M0,70V-84', wood, 3) +
  many(4, (index) =>
    form(
      block(-17, -72 + index * 28, 17, -46 + index * 28, 10),
      index === 2 ? cream : colour,
      specks(`-6,${-62 + index * 28} 7,${-55 + index * 28}`, red),
    ),
  );
/**
 * The pleats run down from the knot, whose tip is at y -50. When several buns share a basket, list
 * their points from the back to the front, as the dish does from y -72 to -42, because each bun
 * paints over those before it.
 */
const soupBun = form(
  'M-30,0Q-40,-30 -7,-44L0,-50L7,-44Q40,-30 30,0Q0,12 -30,0z',
  cream,
  line('M-4,-42Q-18,-32 -20,-20M0,-42V-22M4,-42Q18,-32 20,-20', wood, 2.5),
);
/**
 * As T mirrors the control point of the first curve, only the left half of the dome is written
 * out. The pink patch is laid over the pale skin before the pleats, so that the folds stay visible
 * across the filling.
 */
const prawnParcel = form(
  'M-34,0Q-36,-42 0,-42T34,0Q0,14 -34,0z',
  '#FFF1EC',
  patch(oval(0, -8, 20, 12), '#FFB09A') + row(5, 11, 0, line('M0,-42q-5,8 -2,16', pink, 2.5)),
);
/**
 * Built from the bottom up: cup, crust, custard, then the burnt spots. The crust reaches from y
 * -45 to -7 and so hides the cup's straight upper edge at -24. The cup's base is at y 8, not at 0,
 * which counts when a tart is set on a plate.
 */
const tart =
  facet('-42,-24 42,-24 30,8 -30,8', stone, row(5, 13, 0, line('M0,-14V8', white, 2))) +
  form(scallops(0, -26, 42, 19, 11), crust) +
  bit(oval(0, -27, 32, 13), '#FFE070') +
  specks('-12,-29 12,-24', roast, 8, 4) +
  specks('6,-34', brown, 4, 2);
/**
 * From the lowest up, the fruits sit at y 30, 5, -20, -45 and -70, with radii shrinking from 18.2
 * to 15. Being only 25 apart they overlap, and each covers the top of the one below. The last
 * reaches y -85 and so hides the stick's end at -80. The gloss uses the same step of 25, so change
 * both together. Set at y -78, the stick's foot comes to 2.
 */
const haws =
  rod('M0,80V-80', wood, 3) +
  many(5, (index) =>
    ball(0, 30 - index * 25, 15 + (4 - index) * 0.8, red, gloss(`M-9,${28 - index * 25}q1,-6 6,-7`, red)),
  );

/** By the dishes' names. Each stands on 0, 0, and is up to 190 wide and 175 high. */
export const dishDrawings: Record<string, string> = {
  锅包肉:
    plate(blue) +
    each(
      '-38,-36 36,-38 0,-30 -22,-62 24,-66 0,-88',
      at(0, 0, form(scallops(0, 0, 32, 16, 8, 0, 1.5), gold, gloss('M-16,-5l16,-3', gold)), -12),
    ) +
    rod('M-20,-100l30,8M-4,-90l26,-16', orange, 2) +
    leaf(2, -102, -30),
  延边冷面:
    bowl(stone, '#E0A070', noodles('#A8846E', 3), band(white)) +
    each('-54,-84 54,-76', at(0, 0, bit(block(-10, -10, 10, 10, 3), ice), 15)) +
    puff(-14, -98, 20, 11, red) +
    rod('M20,-84l26,-16M26,-78l26,-16', grass, 3) +
    form(oval(4, -118, 17, 21), white, patch(oval(4, -114, 10), gold)),
  大连海胆:
    plate(teal) +
    at(
      0,
      -72,
      many(22, (index) => at(0, 0, rod('M0,-40V-66', violet, 1), index * 16.4)),
    ) +
    form(oval(0, -70, 54, 46), '#6A5A8E') +
    form(oval(0, -82, 40, 24), cream) +
    many(5, (index) =>
      at(0, -82, `<g transform="scale(1 .62)">${at(0, 0, bit(oval(0, -18, 10, 17), orange), index * 72)}</g>`),
    ) +
    emblem('lemon', 62, -24, 38),
  烤羊腿:
    board +
    rod('M20,-72L66,-112', cream, 12) +
    bits('62,-124 78,-108', cream, 10) +
    form(
      'M36,-92Q46,-76 36,-66Q10,-10 -40,-16Q-86,-26 -72,-72Q-54,-112 36,-92z',
      roast,
      line('M-48,-78l16,34M-26,-86l16,34M-2,-86l12,24', brown, 4) + specks('-56,-50 -16,-36 16,-76 -40,-32', gold),
    ) +
    leaf(44, -22, 20) +
    steam(-34, -112),
  北京烤鸭:
    plate(red) +
    rod('M-40,-60Q-70,-80 -54,-116', roast, 14) +
    bit('M-58,-128l-28,12l26,6z', crust) +
    ball(-52, -120, 14, roast) +
    form(
      'M-58,-50Q-50,-104 14,-98Q50,-96 72,-84Q66,-24 0,-24Q-50,-24 -58,-50z',
      roast,
      gloss('M-30,-78Q-10,-92 18,-88', roast),
    ) +
    form('M-10,-60Q20,-80 44,-58Q20,-32 -10,-60z', shade(roast, 0.15)) +
    line('M-58,-121q4,3 8,0') +
    rod('M-40,-12l34,4M-34,-4l34,4', grass, 3) +
    form(oval(44, -16, 26, 11), cream),
  煎饼果子: at(
    0,
    -74,
    form(
      block(-54, -78, 54, 40, 22),
      '#F5D27A',
      specks('-30,-30 24,-20 0,-8', white, 12, 7) +
        specks('-34,-12 -10,-34 14,-36 36,-36', ink, 1.5, 2.5) +
        greens('-16,-18 34,-6'),
    ) +
      form(oval(0, -70, 50, 17), roast) +
      wall(-34, -92, 12, -66, crust, specks('-22,-80 -4,-76', roast)) +
      puff(28, -76, 18, 10, grass) +
      facet('-60,-2 0,12 60,-2 54,76 -54,76', '#E8C9A0', line('M-60,54H60M-60,64H60', teal, 4)),
    -6,
  ),
  驴肉火烧:
    plate(wood) +
    wall(-70, -52, 70, -22, crust) +
    each('-48,-58 -16,-56 18,-58 50,-56', puff(0, 0, 17, 10, '#B5584E')) +
    greens('-34,-54 4,-50 36,-56') +
    form('M-72,-68L-58,-112H60L74,-68z', gold, line('M-44,-100H46M-50,-88H52M-56,-77H58', crust, 4)) +
    steam(0, -124),
  刀削面:
    bowl(slate, roast, noodles(cream, 7), band(cream)) +
    each('-30,-92 -6,-82', at(0, 0, cube(brown), 10, 0.6)) +
    greens('30,-80 44,-88') +
    each('-44,-146 -10,-158 14,-126', at(0, 0, bit('M-20,0Q0,-14 20,0Q0,8 -20,0z', cream), -30)) +
    emblem('kitchen-knife', 58, -140, 56),
  糖醋鲤鱼:
    plate(blue, orange) +
    facet('48,-84 40,-140 62,-118 88,-128 70,-76', crust) +
    form(
      'M-64,-128Q-20,-120 -14,-76Q20,-56 52,-96L72,-80Q56,-20 -10,-24Q-84,-36 -64,-128z',
      orange,
      line('M-62,-78q22,6 40,-12M-48,-48q22,0 34,-22M-10,-30q14,-12 12,-36M28,-34q4,-16 -4,-34', roast, 4),
    ) +
    bits('-48,-102', white, 7) +
    specks('-48,-102', ink) +
    bits('-64,-128', red, 7, 5) +
    bits('-54,-22 46,-20 20,-12', grass),
  胡辣汤:
    bowl(
      cream,
      '#A8643C',
      bits('-44,-80 20,-70 0,-92', sand, 10, 5) +
        bits('-18,-74 44,-84', slate, 8, 4) +
        greens('-24,-90 28,-90') +
        line('M-10,-82q14,-8 26,0', red),
      band(blue),
    ) +
    at(44, -116, row(2, 15, 0, form(block(-9, -44, 9, 34, 9), crust)), 28) +
    steam(-34, -120),
  肉夹馍:
    ball(0, -84, 66, sand) +
    each('-42,-114 -16,-128 16,-128 42,-114', puff(0, 0, 17, 15, roast)) +
    greens('-28,-126 2,-136 30,-124') +
    form(oval(0, -66, 70, 54), cream, line(oval(0, -70, 42, 31), crust, 6) + specks('0,-70', crust, 17, 12)) +
    facet('-74,-52 74,-30 64,4 -64,4', white, line('M-74,-18H74', red, 7)),
  八宝茶:
    form(oval(0, -12, 78, 18), white, line(oval(0, -13, 64, 11), blue)) +
    at(
      0,
      -10,
      teaBowl(
        white,
        gold,
        bits('-22,-46 20,-50', '#C9504A', 8, 5) +
          bits('2,-42', cream, 6) +
          specks('-6,-53 30,-42 -34,-47 10,-54', red, 3, 2),
      ),
      0,
      1.5,
    ) +
    emblem('blossom', 0, -34, 30) +
    at(
      46,
      -122,
      bits('0,-26', blue, 9, 6) + form('M-46,0Q0,-48 46,0Q0,14 -46,0z', white, line('M-40,-6Q0,6 40,-6', blue, 4)),
      28,
    ) +
    steam(-38, -116),
  兰州牛肉面:
    bowl(white, sand, noodles('#FFE9A0', 2) + patch(oval(-44, -78, 26, 16), red, 0.85), dotted(blue)) +
    lifted('#FFE9A0', 2) +
    each('-20,-92 -6,-72', bit(block(-14, -8, 14, 8, 4), brown)) +
    bits('52,-78', white, 13, 7) +
    greens('-44,-86 -34,-72 20,-68'),
  青海酸奶:
    rod('M22,-90L60,-156', wood, 8) +
    bowl(
      blue,
      '#FFE58A',
      specks('-40,-80 -16,-90 -24,-70 6,-76 44,-82', white, 3) + patch(oval(22, -84, 18, 9), white),
      row(5, 30, -34, at(0, 0, bit(block(-7, -7, 7, 7, 1), white), 45)),
    ) +
    emblem('blueberries', -36, -104, 40),
  烤羊肉串:
    form(oval(0, -26, 90, 34), crust, bit(oval(0, -28, 68, 22), sand) + specks('-44,-28 -24,-16 30,-16 48,-30', wood)) +
    [-26, 0, 26].map((turn) => at(turn * 1.6, -88 + Math.abs(turn) / 4, skewer(roast), turn * 0.7)).join(''),
  酥油茶:
    rod('M-36,-130V-172', wood, 6) +
    wall(-64, -134, -8, -6, brown, [-116, -72, -28].map((y) => rod(`M-70,${y}H0`, gold, 7)).join('')) +
    at(
      36,
      4,
      teaBowl(red, '#EBCB9A', specks('-10,-46 14,-43', gold, 8, 3)) + row(3, 20, -16, specks('0,0', gold, 4)),
      0,
      1.15,
    ) +
    steam(42, -80),
  麻婆豆腐:
    plate(pine, red) +
    each(
      '-46,-36 44,-38 -16,-28 18,-26 -28,-58 30,-58 2,-54 0,-82',
      cube('#FFE6C0', patch('M-15,-13H15V-4Q6,6 0,-2T-15,0z', red, 0.85)),
    ) +
    greens('-6,-98 8,-92 -34,-72 34,-72') +
    specks('-20,-64 20,-40 -44,-46', brown, 3) +
    chilli(60, -14, -20) +
    steam(0, -116),
  重庆火锅:
    row(3, 26, 6, bit('M-10,0Q-14,-14 0,-26Q14,-14 10,0z', orange)) +
    twin(rod('M80,-74q16,6 4,22', gold, 3)) +
    form('M-82,-88V-52A82,34 0 0 0 82,-52V-88z', slate) +
    form(
      oval(0, -88, 82, 38),
      red,
      rod('M-22,-126L-32,-50M22,-126L32,-50M-82,-100H82M-82,-78H82', stone, 2) +
        specks('-50,-66 0,-112 52,-110', gold, 5, 3),
    ) +
    chilli(0, -88) +
    bits('-52,-90 0,-64', cream, 9, 6) +
    greens('52,-88') +
    steam(0, -138),
  酸汤鱼:
    twin(rod('M82,-76q14,6 2,20', brown, 3)) +
    bowl(brown, '#FF7F50') +
    at(0, -100, fish(ice), -10, 0.9) +
    emblem('tomato', -50, -72, 34) +
    leaf(34, -62, 20) +
    bits('-14,-64 12,-66', red, 7, 4),
  过桥米线:
    at(
      0,
      -34,
      bowl(red, '#FFE9A0', noodles(white, 2) + bits('-34,-84', pink, 14, 7), band(gold)) +
        leaf(20, -80) +
        steam(-10, -116),
      0,
      0.9,
    ) +
    [pink, gold, grass]
      .map((colour, index) =>
        at(index * 62 - 62, index === 1 ? 0 : -8, form(oval(0, 0, 29, 13), white) + bits('-7,-3 8,-2', colour, 10, 6)),
      )
      .join(''),
  螺蛳粉:
    bowl(pine, red, noodles(white, 3), dotted(lime)) +
    at(-34, -108, wall(-22, -18, 22, 18, gold, specks('-8,-6 8,4 -6,8', crust, 4)), -18) +
    lifted(white, 3) +
    bits('-50,-74 -38,-68 -24,-70', roast, 6, 4) +
    leaf(44, -72, 10) +
    at(68, -10, ball(0, 0, 16, slate, line('M0,0a4,4 0 1 1 6,3a9,9 0 1 1 -2,-14', stone, 2.5))),
  椰子鸡:
    form('M-74,-86Q-80,4 0,4T74,-86z', brown, line('M-50,-50l6,18M-16,-36l2,20M24,-38l-3,20M54,-54l-7,18', wood)) +
    form(oval(0, -86, 74, 28), white, bit(oval(0, -85, 60, 19), '#FFF3C4')) +
    at(
      10,
      -104,
      rod('M6,-6L36,-42', cream, 6) +
        bits('32,-48 42,-40', cream, 6) +
        form('M-30,18Q-40,-20 14,-20Q26,-6 10,20z', gold),
    ) +
    specks('-40,-86 40,-80', red, 5, 3) +
    ball(-68, -12, 15, grass) +
    steam(-44, -120),
  虾饺: basket(each('0,-76 -40,-52 40,-52', at(0, 0, prawnParcel, 0, 1.08))) + steam(0, -134),
  鸡蛋仔:
    form(scallops(0, -102, 62, 60, 9), crust) +
    each(
      '-20,-138 20,-138 -40,-106 0,-106 40,-106 -20,-74 20,-74',
      ball(0, 0, 17, gold, gloss('M-9,-3q1,-6 7,-7', gold)),
    ) +
    facet('-62,-78 0,-52 62,-78 22,6 -22,6', white, row(5, 22, 0, line('M0,-80V10', teal, 8))),
  葡式蛋挞: plate(violet) + at(0, -84, tart, 0, 1.05) + at(-42, -28, tart, -4) + at(42, -28, tart, 4),
  珍珠奶茶:
    rod('M8,-120L22,-168', pink, 10) +
    facet(
      '-50,-126 50,-126 38,6 -38,6',
      '#E8C39A',
      patch('M-60,-130H60V-104Q30,-94 0,-104T-60,-104z', cream) +
        specks('-24,-8 -6,-7 12,-8 28,-10 -28,-26 -12,-24 6,-25 24,-28 -2,-44', '#5A4048', 8) +
        gloss('M-36,-92l4,40', sand),
      10,
    ) +
    wall(-58, -136, 58, -122, white),
  佛跳墙:
    form(
      'M-40,-108Q-92,-84 -66,-26Q-56,4 -36,4H36Q56,4 66,-26Q92,-84 40,-108z',
      '#8E5A48',
      at(0, -46, bit(block(-22, -22, 22, 22, 2), red) + line(oval(0, 0, 9), gold, 4), 45) +
        gloss('M-58,-70q-4,16 2,30', brown),
    ) +
    form(oval(0, -108, 48, 16), crust) +
    emblem('brown-mushroom', -22, -120, 36) +
    emblem('oyster', 18, -120, 42) +
    steam(0, -144),
  瓦罐汤:
    (
      [
        [-38, -30, 0.9],
        [24, 4, 1.1],
      ] as const
    )
      .map(([x, y, size], index) =>
        at(
          x,
          y,
          form(
            'M-34,-84Q-66,-50 -34,0H34Q66,-50 34,-84z',
            index ? '#B5744E' : slate,
            line('M-50,-50l12,-9l12,9l13,-9l13,9l13,-9l12,9l12,-9l13,9', sand),
          ) +
            form(oval(0, -84, 40, 13), index ? sand : stone) +
            (index ? bits('-10,-85', pink, 14, 6) + bits('16,-85', gold, 9, 6) : ball(0, -98, 8, stone)),
          0,
          size,
        ),
      )
      .join('') + steam(38, -118),
  臭豆腐:
    rod('M30,-90L58,-156', sand, 2) +
    each(
      '-44,-58 0,-60 44,-58 -22,-92 24,-92',
      at(0, 0, cube('#5E5670', bits('0,-12', red, 8, 4) + greens('6,-17')), 0, 1.25),
    ) +
    facet('-86,-50 86,-50 64,4 -64,4', cream, line('M-80,-22H80', red, 8)) +
    each('-52,-122 -20,-136', line('M0,0q-8,-8 0,-14t0,-14', pine, 4)),
  热干面:
    bowl(gold, brown, '', band(red)) +
    form(
      'M-66,-76Q-50,-126 0,-126T66,-76Q0,-50 -66,-76z',
      '#E8B96A',
      many(5, (index) => line(`M-70,${-114 + index * 12}q18,-12 36,0t36,0t36,0t36,0`, roast, 2.5)),
    ) +
    form(scallops(0, -114, 26, 11, 6), brown) +
    bits('-36,-94 -24,-86', orange, 5) +
    greens('28,-94 40,-86 0,-120') +
    rod('M20,-110L66,-166M32,-106L80,-158', cream, 3),
  毛豆腐:
    board +
    each(
      '-50,-42 4,-42 -24,-84',
      form(scallops(0, 0, 26, 19, 14), white, row(4, 10, 0, line('M0,-8l2,-6M2,8l2,-6', stone, 2))),
    ) +
    each(
      '58,-42 34,-82',
      at(0, 0, cube(gold, line('M-8,-2l6,12M4,-2l6,12', roast) + bits('0,-14', red, 9, 4)), 0, 1.35),
    ) +
    leaf(0, -108, -20),
  东坡肉:
    plate(teal, roast) +
    form(
      block(-50, -120, 50, -24, 14),
      '#B5583C',
      patch(block(-50, -90, 50, -74, 0), '#F5CFA0') +
        patch(block(-50, -58, 50, -46, 0), '#F5CFA0') +
        gloss('M-38,-106h22', roast),
    ) +
    rod('M0,-120V-24M-50,-96H50', lime, 3) +
    twin(rod('M0,-122q26,-30 28,-8z', lime, 2)) +
    leaf(52, -22, 10) +
    leaf(-52, -22, -100),
  阳澄湖大闸蟹:
    plate(gold) +
    twin(
      many(3, (index) => rod(`M36,${-62 + index * 12}l${34 - index * 4},-4l12,${22 - index * 2}`, orange, 4)) +
        rod('M30,-80L54,-104', orange, 8) +
        form('M44,-100Q26,-130 50,-152L56,-128L72,-146Q86,-110 62,-98z', orange, patch(oval(54, -102, 18, 10), brown)) +
        line('M14,-90v-14') +
        bits('14,-108', white, 7) +
        specks('14,-108', ink),
    ) +
    form(oval(0, -62, 50, 36), '#FF8250', gloss('M-32,-72q8,-14 24,-16', orange) + line('M-10,-62q10,9 20,0')),
  小笼包: basket(each('-26,-72 30,-72 -50,-50 52,-50 0,-42', at(0, 0, soupBun, 0, 0.9))) + steam(0, -128),
  冰糖葫芦: at(-34, -78, haws, -14) + at(34, -78, haws, 14) + at(0, -78, haws) + twin(bit('M0,-12l20,-10v20z', gold)),
};
