/*
 * Draws twelve tables as SVG strings, built while the module loads, and lists them after the round
 * table of the garden. Pieces are painted in the order of their sum, so legs and walls come before
 * the tops that cover their joints, and what stands on a table comes after its top. Small parts
 * are declared above the table that repeats them. The list's order fixes the numbers; the twelve
 * get a shadow there, while the round table is taken just as it is returned.
 */
import { colours, piped } from '../drawing';
import { at, light, oval, patch, scallops, shade } from '../mascot/pen';
import { cup, roundTable } from '../planet/garden';
import { blossom, glow, many, sparkle, star, tones } from '../planet/pen';
import {
  dot,
  drum,
  duck,
  each,
  fir,
  foam,
  hoop,
  line,
  painted,
  rect,
  shadow,
  side,
  smile,
  solid,
  steam,
  strawberry,
  stuff,
} from './pen';

const { ink, white, cream, coral, sun, sunEdge, mint, lilac, sky } = colours;
const { wood, woodEdge, leaf, leafEdge, pink } = tones;
const { water, ice, berry, red, bark, iron, orange } = stuff;

/**
 * Stands on 0, 0, so the place given to it is the spot it rests on. The filling runs at half its
 * height of 14.
 */
const macaron = (colour: string): string =>
  solid(rect(-11, -14, 22, 14, 6.5), colour, 2.5) + line('M-9,-7H9', white, 2.5);

/**
 * The wall widens from 76 to 80, which side cannot draw, so its path is written out. The macaron
 * at -43 is the nearest and comes third, to lie over the other two.
 */
const sweet =
  solid(scallops(0, -16, 78, 32, 18), white, 3) +
  painted(
    'M-76,-54L-80,-20A80,32 0 0 0 80,-20L76,-54z',
    shade(pink, 0.1),
    line('M-56,-30l-3,28M-24,-20l-1,30M24,-20l1,30M56,-30l3,28', shade(pink, 0.3)),
  ) +
  solid(oval(0, -54, 76, 36), light(pink, 0.3)) +
  at(0, -12, solid('M0,0L-20,-11V11zM0,0L20,-11V11z', berry, 3) + solid(oval(0, 0, 5.5), berry, 3)) +
  solid(oval(0, -52, 40, 14), white, 3) +
  piped('M0,-56V-84', sun, 3, 2.5) +
  each(
    [
      [-22, -48],
      [22, -48],
      [0, -43],
    ],
    (index) => macaron([mint, lilac, sun][index]!),
  ) +
  solid(oval(0, -86, 25, 8), white, 3) +
  solid('M-11,-100H11L8,-86H-8z', sun, 2.5) +
  at(0, -105, foam(11, 6)) +
  solid(oval(0, -117, 4.5), berry, 2.5) +
  each(
    [
      [-57, -46],
      [57, -46],
    ],
    () => cup(white),
  );

/**
 * The wall's front ends at -58 + 44 + 30 = 16; the staves run on to 30 and are cut there. The
 * hoops have a radius of 77 against the wall's 76, so that they reach its outline.
 */
const tub =
  painted(
    side(-58, 76, 30, 44),
    wood,
    line(
      many(7, (index) => `M${(index - 3) * 21},-50v80`),
      woodEdge,
    ) + [-44, -22].map((y) => piped(hoop(y, 77, 30), sky, 5, 2)).join(''),
  ) +
  solid(oval(0, -58, 76, 30), light(wood, 0.3)) +
  solid(oval(0, -57, 64, 22), water, 3) +
  line('M-34,-50q30,14 64,-2', white) +
  at(-2, -56, duck, 0, 1.25) +
  each(
    [
      [-52, -62],
      [50, -54, 0, 0.9],
    ],
    () => foam(15, 10),
  ) +
  each(
    [
      [-52, -96],
      [-64, -110, 0, 0.6],
      [58, -92, 0, 0.8],
    ],
    () => solid(oval(0, 0, 7), ice, 2.5),
  );

/**
 * The pole starts at -102, the crest of the dome. The entrance dips to 18 and the dome only to 11,
 * which sets the entrance in front.
 */
const igloo =
  painted(
    'M-78,-10C-82,-132 82,-132 78,-10Q0,32 -78,-10z',
    white,
    patch('M34,-110Q76,-50 44,20H90V-110z', ice) +
      line(
        'M-80,-40Q0,-10 80,-40M-70,-68Q0,-44 70,-68M-50,-90Q0,-74 50,-90M-54,-32v30M54,-32v30M-36,-59l-4,31M36,-59l4,31M0,-82v24M-44,-88l-10,22M44,-88l10,22',
        sky,
      ),
  ) +
  painted(
    'M-34,14C-38,-62 38,-62 34,14Q0,22 -34,14z',
    ice,
    line('M-36,-12l16,4M36,-12l-16,4M-18,-42l8,14M18,-42l-8,14', sky),
  ) +
  solid('M-20,16C-22,-40 22,-40 20,16Q0,20 -20,16z', sun, 3.5) +
  line('M0,-102V-126') +
  solid('M0,-127l22,7l-22,7z', coral, 3);

const dumpling = 'M-14,-112Q0,-128 14,-112Q52,-72 62,-28Q64,-6 40,-4Q0,2 -40,-4Q-64,-6 -62,-28Q-52,-72 -14,-112z';
/**
 * The string ends at x 66, beyond the dumpling, to be cut at its edge. Its curve is lowest at 0,
 * -24, where the bow is tied; move both together.
 */
const zongzi =
  drum(-16, 80, 26, 10, woodEdge, wood) +
  painted(
    dumpling,
    white,
    solid('M70,-70Q10,-56 -50,6H70z', leafEdge, 3.5) +
      solid('M-70,-70Q-10,-56 54,6H-70z', leaf, 3.5) +
      line('M-60,-46Q-20,-34 16,0M-62,-26Q-40,-18 -22,0', leafEdge, 2.5) +
      piped('M-66,-34Q0,-14 66,-34', red, 4, 2),
  ) +
  at(0, -78, smile(13)) +
  at(0, -24, solid('M0,0C-26,-20 -26,14 0,0C26,-20 26,14 0,0z', red, 3));

/**
 * Drawn around 0, 0 instead of standing on it, as it is tilted in the air.
 */
const saltedFish =
  solid('M44,-4L74,-26Q68,-2 76,18z', shade(sky, 0.2), 3.5) +
  solid('M-8,-24Q10,-44 28,-18z', shade(sky, 0.2), 3.5) +
  painted(
    'M-62,4C-40,-38 26,-34 52,-3C26,30 -36,34 -62,4z',
    sky,
    patch('M-66,8Q0,20 56,-2V40H-66z', cream) +
      line('M-4,-14q7,6 0,12M10,-14q7,6 0,12M24,-12q6,5 0,10', shade(sky, 0.4), 2.5),
  ) +
  line('M-22,-20q11,20 0,42') +
  solid(oval(-39, -3, 8), white, 2.5) +
  dot(-38, -6, 3.2) +
  solid(oval(-60, 5, 5, 6), pink, 2.5);
/**
 * The faint oval on the plate is the shadow of the fish floating above; it is painted before the
 * fish and should move along with it.
 */
const fishFlip =
  [-44, 44].map((x) => solid(rect(x - 8, -24, 16, 32, 5), woodEdge)).join('') +
  drum(-32, 80, 28, 10, woodEdge, wood) +
  solid(oval(0, -34, 60, 18), white, 3) +
  line(oval(0, -34, 47, 12), sky, 2.5) +
  patch(oval(0, -34, 30, 6), ink, 0.14) +
  at(-2, -84, saltedFish, 14) +
  line('M-70,-66q-6,10 2,18M62,-48q10,0 14,-8M-24,-126q14,-5 28,-1', white, 3.5);

const snowy =
  [-46, 46].map((x) => solid(`M${x - 10},-34h20l-3,40q-7,5 -14,0z`, ice)).join('') +
  many(7, (index) => {
    const x = (index - 3) * 21;
    // The tips rise towards the sides with the round rim, and every other one is 8 shorter: 2 at x
    // 0, about 2.4 at 21, -13.1 at 42. The roots at -34 vanish behind the slab painted next.
    return solid(`M${x - 8},-34L${x},${10 - Math.abs(x) * 0.36 - (index % 2) * 8}L${x + 8},-34z`, ice, 3);
  }) +
  solid(side(-48, 76, 32, 8), water) +
  solid(scallops(0, -52, 76, 32, 13, 0, 1.5), white) +
  patch(oval(4, -48, 34, 10), ice) +
  line('M-16,-72l-18,-10l-5,3M16,-72l18,-12l1,-6', bark, 3.5) +
  solid(oval(0, -66, 21, 19), white, 3.5) +
  solid(oval(0, -95, 16, 15), white, 3.5) +
  solid('M-15,-86Q0,-78 15,-86l2,7l-6,3v14h-8v-12Q-8,-74 -17,-79z', coral, 2.5) +
  solid('M-11,-106l3,-16h16l3,16z', lilac, 3) +
  dot(-6, -97, 2.2) +
  dot(6, -97, 2.2) +
  patch('M-2,-95l12,3l-12,3z', orange) +
  patch(sparkle(-50, -52, 8) + sparkle(52, -48, 6), water);

/**
 * Seven pennants, 14 wide, start at -49 to 35 and so fill -49 to 49, even about the middle. The
 * flaps come after the glow and cover its sides.
 */
const tent =
  line('M-62,-30L-86,6M62,-30L86,6', ink, 2.5) +
  piped('M-12,-126L8,-98M12,-126L-8,-98', wood, 4, 2.5) +
  painted(
    'M0,-110Q34,-50 76,-4Q0,26 -76,-4Q-34,-50 0,-110z',
    cream,
    patch('M-40,-116H40V-76Q0,-66 -40,-76zM-90,-28Q0,0 90,-28V30H-90z', orange) +
      many(7, (index) => patch(`M${(index - 3.5) * 14},-66h14l-7,13z`, [mint, coral][index % 2]!)),
  ) +
  solid('M0,-58Q10,-20 28,10Q0,14 -28,10Q-10,-20 0,-58z', colours.plum, 3.5) +
  glow(0, -6, 22, 22, tones.glow, 0.9) +
  solid('M0,-58Q-12,-18 -28,10L-40,-14zM0,-58Q12,-18 28,10L40,-14z', sun, 3) +
  solid(rect(-6, -10, 12, 16, 4), sun, 2.5);

/**
 * The red oval is 11 wider than the water at each side, which leaves a rim. What floats is painted
 * after the water.
 */
const basin =
  painted(
    'M-80,-46Q-74,0 -44,8Q0,20 44,8Q74,0 80,-46z',
    white,
    line('M-70,-6Q0,26 70,-6', red, 5) +
      each(
        [
          [-44, -10],
          [0, -1],
          [44, -10],
        ],
        () => blossom(pink),
      ),
  ) +
  solid(oval(0, -48, 82, 33), red) +
  solid(oval(0, -48, 71, 25), water, 3) +
  line('M-46,-40q26,12 52,0M24,-34q16,2 28,-6', white) +
  painted(
    'M-48,-46C-62,-102 22,-102 8,-46Q-20,-36 -48,-46z',
    leaf,
    line('M-38,-86q-8,20 0,44M-20,-92q-5,26 0,54M-2,-86q8,20 0,44', shade(leafEdge, 0.3), 5),
    3.5,
  ) +
  line('M-20,-89q2,-10 10,-8') +
  at(38, -46, solid('M-10,-12L0,-30L10,-12z', cream, 2.5) + solid('M-21,-16L0,-10L21,-16L12,0H-12z', white, 2.5));

/**
 * The T in the pot's path mirrors the first curve, so both sides match. Its mouth reaches 48 to
 * each side at -66, like the soup's oval; change them together.
 */
const hotPot =
  [-58, 58].map((x) => solid(rect(x - 7, -20, 14, 30, 3), shade(red, 0.3))).join('') +
  solid('M-82,-20H82v12H-82z', shade(red, 0.25)) +
  solid('M-62,-70H62L82,-20H-82z', red) +
  piped('M-46,-56h-10v10h12M46,-56h10v10h-12', sunEdge, 3, 2.5) +
  solid('M-48,-66Q-48,-26 0,-26T48,-66z', sunEdge) +
  painted(
    oval(0, -66, 48, 20),
    cream,
    solid('M0,-90Q-14,-66 0,-42H60V-90z', coral, 2.5) +
      each(
        [
          [22, -60],
          [34, -69],
        ],
        () => line('M-5,0q5,4 10,-3', red, 4),
      ) +
      dot(-24, -60, 4.5, leaf) +
      dot(-33, -69, 4.5, orange),
  ) +
  solid('M-12,-66L-8,-100H8L12,-66Q0,-59 -12,-66z', sun, 3.5) +
  solid(oval(0, -100, 10, 4), iron, 3) +
  each(
    [
      [-28, -92],
      [28, -92],
    ],
    () => steam,
  ) +
  each(
    [
      [-62, -23],
      [62, -23],
    ],
    () => cup(white),
  );

/**
 * The foot is at 0, 0, so turning and scaling leave it in place.
 */
const toadstool =
  solid(rect(-4, -12, 8, 13, 3), cream, 2.5) +
  solid('M-13,-10C-12,-28 12,-28 13,-10z', red, 2.5) +
  dot(-4, -17, 2.2, white) +
  dot(5, -15, 1.8, white);
/**
 * The rings measure 54, 35 and 16 across and 25, 16 and 7 down; a fourth would fall below zero.
 */
const log =
  painted(
    'M-70,-56V-22Q-72,-8 -84,0Q-66,10 -52,6Q-36,22 -14,14Q10,24 34,12Q58,14 84,0Q72,-8 70,-22V-56z',
    bark,
    line('M-52,-26v22M-28,-14v16M6,-12v22M32,-18v14M54,-28v20', shade(bark, 0.3)),
  ) +
  solid(oval(0, -56, 70, 34), light(wood, 0.25)) +
  many(3, (ring) => line(oval(0, -56, 54 - ring * 19, 25 - ring * 9), woodEdge, 2.5)) +
  line('M30,-44l18,12', woodEdge) +
  line('M44,-70Q42,-86 48,-98') +
  solid('M47,-94Q52,-114 72,-108Q68,-90 47,-94zM45,-88Q40,-106 24,-102Q26,-86 45,-88z', leaf, 3) +
  each(
    [
      [-58, 12, -8, 1.2],
      [-38, 17, 8, 0.8],
    ],
    () => toadstool,
  ) +
  at(-22, -54, cup(mint), 0, 1.3);

/**
 * Painted twice: a darker copy 11 lower shows beneath the top as its thickness.
 */
const berryTop = 'M0,-12C-60,-22 -92,-54 -76,-78Q-56,-100 0,-92Q56,-100 76,-78C92,-54 60,-22 0,-12z';
const berryTable =
  solid('M-12,-20Q-12,0 -36,8Q0,20 36,8Q12,0 12,-20z', leaf) +
  at(0, 11, solid(berryTop, shade(berry, 0.25))) +
  solid(berryTop, berry) +
  each(
    [
      [-58, -66],
      [-44, -46],
      [-22, -32],
      [0, -24],
      [22, -32],
      [44, -46],
      [58, -66],
    ],
    () => patch(oval(0, 0, 2.6, 4), cream),
  ) +
  solid('M-50,-90L-24,-96L-26,-110L0,-100L26,-110L24,-96L50,-90L24,-82L20,-70L0,-80L-20,-70L-24,-82z', leaf, 3.5) +
  piped('M0,-92q-2,-16 8,-24', leafEdge, 4, 2.5) +
  solid(oval(0, -50, 26, 11), white, 3) +
  each(
    [
      [-9, -57, -14, 0.7],
      [10, -56, 14, 0.7],
    ],
    () => strawberry(3.5),
  );

/**
 * The ribbon runs from -22 to 2 and is cut to the box, -20 to 0. The bow is painted separately, as
 * it rises above the box.
 */
const present = (colour: string): string =>
  painted(rect(-12, -20, 24, 20, 2), colour, line('M0,-22V2', white, 5), 3) +
  solid('M0,-20C-16,-34 -14,-16 0,-20C16,-34 14,-16 0,-20z', white, 2.5);
/**
 * The small stars follow the middle of the curved wall: at x 0 it spans 8 to 20, giving 14; at 60
 * about -0.8 to 11.2, giving 5.2. The big star at -114 covers the fir's tip, near -112.
 */
const cedar =
  drum(-18, 80, 26, 12, red, white) +
  many(5, (index) => patch(star((index - 2) * 30, 14 - Math.abs(index - 2) ** 2 * 2.2, 4), sun)) +
  at(0, -22, fir(leafEdge, leaf), 0, 0.85) +
  line('M-30,-44Q0,-28 30,-50M-22,-70Q0,-58 22,-76', cream, 2.5) +
  each(
    [
      [-26, -34],
      [4, -28],
      [28, -38],
      [-12, -58],
      [14, -62],
    ],
    (index) => solid(oval(0, 0, 4.5), [coral, sun, lilac][index % 3]!, 2),
  ) +
  solid(star(0, -114, 15), sun, 3) +
  each(
    [
      [-54, -8],
      [54, -8, 0, 0.9],
    ],
    (index) => present([lilac, coral][index]!),
  );

/** The tables by their numbers from 1. Each stands on 0, 0, and hides little of the mibos behind it. */
export const tables = [
  roundTable(),
  ...[sweet, tub, igloo, zongzi, fishFlip, snowy, tent, basin, hotPot, log, berryTable, cedar].map(
    (table) => shadow(80) + table,
  ),
];
