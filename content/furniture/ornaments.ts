/*
 * Draws eighteen ornaments as SVG strings, built once while the module loads. Each is a sum of
 * pieces, and the order of the sum is the order of painting: later pieces cover earlier ones, so
 * far parts and hidden joints stand first. The ground is y 0 and heights are negative. Helpers and
 * shared strings must be declared above the drawings that use them. The closing list lays a shadow
 * beneath each drawing, and its order fixes the ornaments' numbers.
 */
import { colours, piped } from '../drawing';
import { at, light, mirrored, oval, patch, scallops, shade } from '../mascot/pen';
import { bush } from '../planet/garden';
import { blossom, glow, many, sparkle, star, tones } from '../planet/pen';
import {
  boulder,
  dot,
  drum,
  duck,
  each,
  fir,
  foam,
  heart,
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

const { ink, white, cream, coral, sun, sunEdge, mint, mintEdge, lilac, lilacEdge, sky } = colours;
const { wood, woodEdge, leaf, leafEdge, pink } = tones;
const { water, ice, berry, red, bark, iron, orange, rock } = stuff;

/**
 * Wants the right half of a pair: a post at x 58 comes back at -58. Curves that start on x 0 join
 * their mirror image.
 */
const both = (svg: string): string => svg + mirrored(svg);

/**
 * y is the upper rim; the front of the foot bulges down to y + height + rx * 0.3. The white top
 * comes last to hide the icing's upper part.
 */
const tier = (y: number, rx: number, height: number, colour: string): string =>
  painted(side(y, rx, rx * 0.3, height), colour, solid(scallops(0, y + 4, rx + 2, rx * 0.36, 14), white, 2.5)) +
  solid(oval(0, y, rx, rx * 0.3), white, 3.5);
/**
 * The upper tier's foot reaches -84 + 34 + 10.8 = -39.2, within the lower top, which spans -60.8
 * to -27.2. The strawberries' line of 4 shrinks to 2.2 at the scale of 0.55.
 */
const cake =
  solid(oval(0, 0, 70, 20), sky) +
  tier(-44, 56, 38, pink) +
  tier(-84, 36, 34, sun) +
  each(
    [
      [-44, -48],
      [44, -48],
      [-22, -36],
      [22, -36],
    ],
    () => at(0, 0, strawberry(4), 180, 0.55),
  ) +
  glow(0, -130, 22, 22, tones.glow, 0.8) +
  painted(rect(-5, -116, 10, 32, 2), white, line('M-6,-106l12,-6M-6,-94l12,-6', coral, 4), 3) +
  solid('M0,-142Q14,-122 0,-120Q-14,-122 0,-142z', orange, 2.5);

/**
 * A half circle of radius reach upon two posts; its crest is at -80 - reach, so -138 for 58 and
 * -120 for 40.
 */
const bow = (reach: number): string => `M${-reach},-14V-80a${reach},${reach} 0 0 1 ${2 * reach},0V-14`;
const arch =
  both(line('M40,-34H58M40,-56H58M40,-78H58')) +
  piped(bow(58) + bow(40), white, 4, 3) +
  many(9, (index) => {
    // Nine flowers fan out from -108 to 108 degrees, with index 4 at the crest.
    const turn = (index - 4) * 27;
    const flower = at(
      0,
      -50,
      solid('M0,0Q14,-16 24,-2Q12,10 0,0z', leaf, 2.5) + blossom([pink, coral, white][index % 3]!),
      index * 70,
      1.1,
    );
    // Turns about 0, -80, the centre of both half circles. At 50 from it, a flower lies about
    // midway between the radii of 40 and 58.
    return at(0, -80, flower, turn);
  }) +
  both(at(49, -26, bush(20, 13, leaf)) + solid('M30,-20H68L63,8H35z', coral, 3.5)) +
  line('M0,-120v14') +
  at(0, -96, solid(heart(9), sun, 3));

/**
 * Foam and duck come before the tub, whose front hides their lower parts. The towel comes last
 * because it hangs over the rim.
 */
const bath =
  piped('M-54,-56V-116Q-54,-138 -30,-136', rock, 5, 3) +
  solid('M-34,-140Q-10,-146 -8,-124L-36,-118z', sun, 3) +
  line('M-28,-110l2,10M-18,-112l5,10M-8,-114l7,9', water, 3.5) +
  both(solid('M34,-10h16l6,18q-14,4 -16,-4z', sun, 3.5)) +
  each(
    [
      [-32, -66],
      [0, -72, 0, 1.2],
      [48, -64, 0, 0.9],
    ],
    () => foam(18, 13),
  ) +
  at(26, -70, duck, 0, 0.7) +
  painted('M-68,-56H68Q68,-4 30,-4H-30Q-68,-4 -68,-56z', white, patch('M-70,-26Q0,-10 70,-26V0H-70z', ice)) +
  solid(rect(-74, -62, 148, 13, 6.5), white) +
  painted(rect(-34, -63, 28, 38, 4), pink, line('M-36,-34h32', white, 4), 3);

/**
 * Takes a size instead of being scaled, so that big and small wheels keep the same outline widths.
 */
const wheel = (size: number): string =>
  solid(scallops(0, 0, size, size, 14, 0, 1.4), iron) + solid(oval(0, 0, size * 0.55), sun, 3) + dot(0, 0, size * 0.16);
/**
 * Both wheels stand on the same level, as -26 + 34 and -12 + 20 give 8; a new size needs a new y.
 */
const tractor =
  each(
    [
      [48, -112, 0, 0.7],
      [60, -134],
    ],
    () => foam(11, 8),
  ) +
  solid(rect(36, -98, 11, 36, 3), iron, 3) +
  solid('M-56,-60V-114H2L12,-60z', red) +
  solid('M-45,-72V-104H-6L0,-72z', ice, 3) +
  solid(rect(-66, -126, 78, 14, 6), cream) +
  solid('M-58,-68H56Q70,-68 70,-54V-24H-58z', red) +
  line('M22,-56v16M32,-56v16M42,-56v16') +
  solid(oval(66, -52, 6, 8), sun, 3) +
  at(-34, -26, wheel(34)) +
  at(46, -12, wheel(20));

/**
 * The horn's wide end runs from 0, -142 to -34, -78. The mouth sits near its middle, -17, -110,
 * and is tilted by 24 to follow it.
 */
const gramophone =
  piped('M50,-24h14v-12', sun, 3, 2.5) +
  solid(rect(-52, -40, 104, 42, 4), woodEdge) +
  solid(rect(-58, -4, 116, 12, 5), bark) +
  solid(rect(-22, -28, 44, 16, 5), sun, 3) +
  solid('M-42,-58H42L56,-38H-56z', wood) +
  solid(oval(-4, -49, 36, 9), ink, 2) +
  patch(oval(-4, -49, 11, 3.5), coral) +
  piped('M38,-50Q56,-80 28,-90', sunEdge, 8, 3.5) +
  solid('M34,-96Q10,-106 0,-142L-34,-78Q6,-76 30,-82z', sunEdge) +
  at(-20, -110, solid(scallops(0, 0, 25, 36, 9, 0, 1.5), sun) + patch(oval(4, 0, 10, 16), shade(sunEdge, 0.4)), 24) +
  at(50, -122, line('M4,8V-14l14,4', ink, 3.5) + solid(oval(-2, 9, 6, 5), coral, 2.5));

/**
 * The face covers the lower edge of the ears, which lie on the mane. Both halves of the mouth meet
 * at the nose's tip, 0, -77.
 */
const lion =
  piped('M30,-10Q66,-10 60,-44', sun, 5, 3) +
  at(60, -50, solid(scallops(0, 0, 8, 10, 6), orange, 3)) +
  solid('M-28,-60Q-46,-10 -34,4H34Q46,-10 28,-60z', sun) +
  patch(oval(0, -18, 15, 18), cream) +
  both(solid(oval(22, 2, 15, 9), sun, 3.5) + line('M20,4v6M27,3v6', ink, 2)) +
  solid(scallops(0, -88, 50, 47, 12), orange) +
  both(solid(oval(27, -114, 10), sun, 3.5)) +
  solid(oval(0, -85, 36, 32), sun, 3.5) +
  patch(oval(0, -73, 15, 11), cream) +
  both(dot(16, -88, 3.6) + patch(oval(25, -77, 5, 3.4), coral) + line('M0,-77q2,8 9,4', ink, 2.5)) +
  solid('M-5,-82H5L0,-77z', ink, 2.5);

/**
 * Ears and feet reach into the body and come first, so that it hides where they join.
 */
const fridge =
  both(
    at(20, -108, solid(oval(0, -18, 12, 25), white) + patch(oval(0, -18, 5, 16), pink), 10) +
      solid(rect(20, -4, 16, 12, 4), iron, 3),
  ) +
  painted(rect(-44, -114, 88, 114, 18), white, patch('M-46,-62H46V2H-46z', pink) + line('M-46,-62H46', ink, 3.5)) +
  at(0, -90, smile(15)) +
  solid(rect(-35, -52, 8, 28, 4), white, 2.5) +
  at(14, -32, solid('M-3,-12l-5,-10l7,3l5,-6l1,12z', leaf, 2.5) + solid('M-8,-10Q0,-17 8,-10L0,18z', orange, 2.5), 24);

/**
 * x is the middle and y the top. Twelve marks, 8 apart, are enough for a post of 94; on one of 30
 * the surplus is cut by painted. A much taller post would end bare.
 */
const post = (x: number, y: number, height: number): string =>
  painted(
    rect(x - 8, y, 16, height),
    colours.sand,
    line(
      many(12, (index) => `M${x - 9},${y + 8 * index + 5}l18,-4`),
      woodEdge,
      2,
    ),
    3.5,
  );
/**
 * Posts come first, so that the boards and the little house hide their ends.
 */
const catTree =
  post(32, -96, 94) +
  post(-34, -74, 30) +
  solid(rect(-66, -6, 132, 14, 7), lilacEdge) +
  solid(rect(-60, -50, 58, 46, 9), lilac) +
  solid('M-46,-6V-38l9,7h12l9,-7V-6z', colours.plum, 3) +
  solid(rect(-66, -82, 62, 12, 6), pink) +
  line('M64,-92v26', ink, 2.5) +
  solid(oval(64, -60, 7), coral, 3) +
  piped('M8,-102Q-8,-104 -4,-124', orange, 5, 3) +
  solid('M12,-100V-144l14,10h16l14,-10V-100z', orange, 3.5) +
  at(34, -119, smile(9)) +
  solid(rect(0, -104, 70, 13, 6), pink);

/**
 * The trunk's top at -30 is hidden by the lowest bough, which reaches down to about -20 in the
 * middle.
 */
const snowTree =
  solid('M-60,6Q-50,-16 -24,-10Q0,-22 26,-10Q52,-16 60,6Q0,22 -60,6z', white, 3.5) +
  solid('M-9,2V-30H9V2Q0,7 -9,2z', bark, 3.5) +
  at(0, -26, fir(mintEdge, white), 0, 1.14) +
  each(
    [
      [-54, -104],
      [52, -122, 20, 0.8],
      [62, -76, 0, 0.6],
    ],
    () => piped('M0,-9V9M-8,-4.5L8,4.5M-8,4.5L8,-4.5', white, 2.5, 1.5),
  );

const pane = (size: number): string =>
  solid(rect(-size, -size, 2 * size, 2 * size, 3), sun, 3) + line(`M0,${-size}V${size}M${-size},0H${size}`, ink, 2);
/**
 * The chimney's foot at -90 is hidden by the roof, which covers about -105 to -80 at x 35.
 */
const house =
  solid(rect(26, -130, 18, 40, 2), bark, 3.5) +
  at(44, -143, foam(9, 6)) +
  solid('M-54,6V-70L0,-116L54,-70V6z', cream) +
  solid('M0,-136L74,-70L62,-56L0,-110L-62,-56L-74,-70z', coral) +
  solid(oval(0, -80, 10), sky, 3) +
  solid('M-38,6V-34a16,16 0 0 1 32,0V6z', woodEdge, 3.5) +
  dot(-13, -18, 2.6) +
  at(26, -36, pane(14)) +
  at(46, 0, bush(22, 12, leaf));

/**
 * The pool is painted over the feet of the three big rocks. The foam at -8 covers the place where
 * the falling water meets the pool.
 */
const waterfall =
  at(-36, -12, boulder(32, 96)) +
  at(38, -12, boulder(30, 72)) +
  at(0, -12, boulder(36, 134, light(rock, 0.2))) +
  solid(oval(0, -2, 68, 19), water, 3.5) +
  painted('M-9,-104Q0,-110 9,-104L15,-6H-15z', water, line('M-4,-96v26M5,-74v28M-5,-46v24', white), 3) +
  at(0, -8, foam(22, 8)) +
  line('M-46,-92l-10,-16', bark, 5) +
  at(-56, -114, bush(18, 9, leafEdge)) +
  at(48, -106, foam(20, 8)) +
  each(
    [
      [-56, 12],
      [52, 14, 0, 0.8],
    ],
    () => boulder(14, 16),
  );

/**
 * Pieces 13 high in steps of 14 let their outlines touch. The count must match the list of
 * colours.
 */
const skewer =
  line('M0,14V-46', bark, 3) +
  many(3, (index) => solid(rect(-8, -38 + 14 * index, 16, 13, 5), [red, leaf, orange][index]!, 2.5));
/**
 * The bars run from -92 to -48, while the grate spans -90 to -50, so they overrun it and are cut
 * to its rim.
 */
const grill =
  piped('M-34,-44L-50,6M34,-44L50,6M-42,-16H42', rock, 4, 3) +
  solid('M-62,-70Q-58,-28 0,-28T62,-70z', red) +
  painted(
    oval(0, -70, 62, 20),
    iron,
    glow(0, -68, 56, 18, orange, 1) +
      line(
        many(7, (index) => `M${(index - 3) * 16},-92v44`),
        ink,
        2,
      ),
  ) +
  each(
    [
      [-30, -70, -12],
      [0, -68],
      [30, -70, 12],
    ],
    () => skewer,
  ) +
  line('M-40,-46q10,8 22,9', light(red), 3.5) +
  each(
    [
      [-54, -98],
      [54, -100],
      [16, -120],
    ],
    () => steam,
  );

const flame = (colour: string, width: number): string =>
  solid('M0,0C-34,0 -30,-26 -18,-38L-11,-28Q-10,-46 2,-56Q6,-42 16,-32L21,-40C32,-24 32,0 0,0z', colour, width);
/**
 * The spit comes before the fish and so passes behind it. The inner flame has a width of 0, which
 * leaves out its outline.
 */
const roastFish =
  both(piped('M62,4L58,-94l-9,-18M58,-94l10,-16', bark, 5, 3)) +
  piped('M-28,6L28,-8M28,6L-28,-8', woodEdge, 9, 3) +
  at(0, -8, flame(coral, 3.5)) +
  at(0, -10, flame(sun, 0), 0, 0.55) +
  piped('M-74,-100H74', wood, 3, 2.5) +
  solid('M26,-100L48,-120Q42,-100 48,-80zM-10,-120Q4,-138 16,-114z', woodEdge, 3.5) +
  painted(
    'M-48,-100C-32,-132 16,-128 34,-100C16,-72 -32,-68 -48,-100z',
    orange,
    line('M-4,-114l-7,26M8,-112l-7,24M19,-108l-5,16', shade(woodEdge, 0.3), 3.5),
  ) +
  line('M-36,-107l8,8M-28,-107l-8,8M-19,-118q7,18 0,36', ink, 2.5);

/**
 * Each book is 11 high and lies 11 above the last, the middle one shifted by 3. The glow falls
 * over the open book but stays behind the lamp.
 */
const desk =
  solid(rect(-62, -52, 11, 60, 3), woodEdge, 3.5) +
  solid(rect(12, -52, 52, 60, 3), wood) +
  line('M12,-22H64M32,-36h12M32,-8h12') +
  solid('M-60,-80H60L72,-58v9H-72v-9z', wood) +
  line('M-71,-58H71', ink, 2.5) +
  many(3, (index) => solid(rect(24 + 3 * (index % 2), -80 - 11 * index, 34, 11, 2), [coral, sky, sun][index]!, 2.5)) +
  solid('M-28,-76Q-16,-82 -6,-75Q4,-82 16,-76L19,-63H-31z', white, 2.5) +
  line('M-6,-75v12', ink, 2) +
  glow(-14, -100, 30, 26, tones.glow, 0.9) +
  piped('M-50,-72L-60,-108L-36,-132', rock, 3, 2.5) +
  solid(oval(-49, -71, 12, 5), mintEdge, 3) +
  at(-30, -128, solid('M-20,12C-20,-18 20,-18 20,12z', mintEdge, 3.5), -28);

/**
 * Shared by the panda and the crane, so it must stay above both.
 */
const fur = '#5B506B';
/**
 * The right paw comes last to lie over the bamboo, whose stalk passes x 48 at the paw's height of
 * -48.
 */
const panda =
  solid(oval(0, -34, 44, 40), white) +
  both(solid(oval(36, -4, 18, 16), fur) + patch(oval(37, -2, 8, 7), pink) + solid(oval(34, -126, 14), fur)) +
  at(-36, -44, solid(oval(0, 0, 12, 21), fur), -24) +
  solid(oval(0, -94, 47, 39), white) +
  both(
    at(19, -94, patch(oval(0, 0, 10, 13), fur) + dot(-1, -2, 3.6, white), -24) +
      patch(oval(33, -79, 6, 4), pink) +
      line('M0,-81q2,8 8,4', ink, 2.5),
  ) +
  patch(oval(0, -84, 5.5, 4), ink) +
  piped('M42,-24L62,-104', leaf, 6, 3) +
  solid('M62,-102Q54,-124 66,-138Q74,-118 62,-102zM59,-88Q68,-102 80,-96Q74,-82 59,-88z', leaf, 2.5) +
  at(38, -48, solid(oval(0, 0, 19, 12), fur), -14);

/**
 * The body hides the roots of tail and neck. The red cap is centred above the head, so only its
 * lower part shows, cut to the head's outline.
 */
const crane =
  drum(-10, 68, 20, 10, rock, light(rock)) +
  solid(oval(0, -10, 56, 14), water, 3) +
  piped('M42,-14Q42,-58 28,-44M42,-14Q44,-62 60,-42', ice, 3, 2) +
  at(-38, -12, blossom(pink), 0, 0.8) +
  line('M-8,-60V-10M2,-60l12,16l-20,6', ink, 3.5) +
  solid('M14,-92Q46,-92 52,-66Q30,-60 10,-66z', fur, 3.5) +
  piped('M-22,-82C-44,-92 -16,-112 -28,-130', white, 7, 3.5) +
  solid('M-30,-80C-20,-104 18,-104 34,-76C16,-52 -22,-54 -30,-80z', white, 3.5) +
  line('M-10,-82q12,16 30,6', sky) +
  solid('M-38,-138L-64,-128L-36,-128z', sun, 2.5) +
  painted(oval(-30, -133, 11, 10), white, patch(oval(-28, -144, 9, 6), red), 3.5) +
  dot(-33, -132, 2.2) +
  patch(sparkle(40, -120, 10) + sparkle(-62, -72, 7), white);

const egg = 'M6,-126C44,-122 62,-62 44,-36Q6,-6 -32,-36C-50,-62 -32,-122 6,-126z';
/**
 * Two sets of nine slanting lines, 16 apart, cross to make the weave; they overrun the egg and are
 * cut to it. The rope ends at -124, just inside the egg's top.
 */
const swing =
  solid(oval(-8, 2, 50, 12), rock, 3.5) +
  piped('M-44,0C-84,-50 -70,-152 6,-146', white, 6, 3) +
  line('M6,-142v18') +
  painted(
    egg,
    wood,
    line(
      many(9, (index) => `M${index * 16 - 110},-130l110,120M${index * 16 - 10},-130l-110,120`),
      woodEdge,
      2.5,
    ),
  ) +
  solid('M6,-110C30,-106 42,-68 32,-50Q6,-34 -20,-50C-30,-68 -18,-106 6,-110z', shade(woodEdge, 0.35), 3) +
  solid(star(6, -72, 19), sun, 3) +
  solid(rect(-26, -58, 64, 19, 9.5), mint, 3) +
  each(
    [
      [-62, -58],
      [-54, -104, 30, 0.9],
      [-28, -136, 10, 0.8],
    ],
    () => blossom(pink),
  );

/**
 * The leaf cap comes after the stalk and hides its foot. Each window's cross runs 11 every way,
 * the radius of the window.
 */
const berryHouse =
  painted(
    'M-40,6C-84,-30 -78,-112 0,-112S84,-30 40,6Q0,16 -40,6z',
    berry,
    each(
      [
        [-54, -42],
        [-38, -18],
        [38, -18],
        [54, -42],
        [0, -74],
        [-52, -76],
        [52, -76],
      ],
      () => patch(oval(0, 0, 2.6, 4), cream),
    ),
  ) +
  piped('M0,-118q-2,-18 10,-26', leafEdge, 6, 3) +
  solid(
    'M0,-126Q44,-130 64,-92L38,-98L28,-80L10,-96L0,-84L-10,-96L-28,-80L-38,-98L-64,-92Q-44,-130 0,-126z',
    leaf,
    3.5,
  ) +
  solid('M-18,10V-24a18,18 0 0 1 36,0V10Q0,13 -18,10z', cream, 3.5) +
  at(0, -22, solid(heart(6), pink, 2)) +
  both(solid(oval(30, -58, 11), sun, 3) + line('M30,-69v22M19,-58h22', ink, 2)) +
  each(
    [
      [-54, 6],
      [56, 4, 20, 0.8],
    ],
    () => blossom(white),
  ) +
  patch(sparkle(-62, -126, 10) + sparkle(58, -132, 7), white);

/** The ornaments by their numbers from 1. Each stands on 0, 0. */
export const ornaments = [
  cake,
  arch,
  bath,
  tractor,
  gramophone,
  lion,
  fridge,
  catTree,
  snowTree,
  house,
  waterfall,
  grill,
  roastFish,
  desk,
  panda,
  crane,
  swing,
  berryHouse,
].map((ornament) => shadow(62) + ornament);
