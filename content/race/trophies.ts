/*
 * Builds six trophies as SVG strings while the module loads, so each helper and part must be
 * defined above the trophy that uses it. A trophy is stacked on the line x = 0, from a plinth at y
 * = 0 upwards into negative y, and its stem starts at the height of its plinth. The order of the
 * strings is the order of painting: handles, wings and cloak come first, so that the cup hides
 * their inner ends. `risingTrophy` names the drawings by their place in `trophies`, so the order
 * and the number of entries matter there.
 */
import { colours, piped } from '../drawing';
import { at, curve, inside, light, mix, oval, patch, rounded, shade, shape } from '../mascot/pen';
import { many, sparkle, star, tones } from '../planet/pen';
import { both, carrot, greens } from './pen';

const { ink, white, cream, coral, coralEdge, lilacEdge, night, mint } = colours;
const [BRONZE, SILVER, GOLD, ICE, ROYAL] = ['#E9A06B', '#D9E0F2', '#FFCF4D', '#9FE6F5', '#E85D75'];
const LINE = 5.5;

/** Polished metal: its right side lies in shadow. */
const metal = (path: string, colour: string, marks = ''): string =>
  inside(path, patch(path, shade(colour, 0.26)) + at(-13, -5, patch(path, colour)) + marks) + curve(path, ink, LINE);

const gleam = (path: string): string => curve(path, light(white), 7);
/**
 * `y` is the upper edge, and half the height as corner radius makes the ends round. On a cup it
 * hides the flat rim: on `bronze` it covers -184 to -167, and the bowl begins at -172.
 */
const band = (half: number, y: number, height: number, colour: string): string =>
  shape(rounded(-half, y, 2 * half, height, height / 2), colour, LINE);
/**
 * The white spot sits up and to the left, in keeping with the shadow on the right of `metal`. At
 * size 10 it has radius 3 and is moved by 3 each way.
 */
const jewel = (x: number, y: number, size: number, colour: string): string =>
  shape(oval(x, y, size), colour, 3.5) + patch(oval(x - size * 0.3, y - size * 0.3, size * 0.3), white);

/** The block that a trophy stands on, with a plate of its metal. */
const plinth = (half: number, height: number, colour: string, plate: string): string =>
  metal(rounded(-half + 9, -height, 2 * half - 18, height - 6, 8), colour) +
  shape(rounded(-half, -14, 2 * half, 14, 6), shade(colour, 0.25), LINE) +
  shape(rounded(-26, -height + 9, 52, height - 31, 4), plate, 3);

/** From the plinth up to the bowl, with a knob half-way. */
const stem = (from: number, to: number, colour: string): string =>
  metal(
    `M-13,${to}H13V${from - 22}Q15,${from - 9} 38,${from - 6}V${from}H-38V${from - 6}Q-15,${from - 9} -13,${from - 22}z`,
    colour,
  ) + band(23, (from + to) / 2 - 14, 14, light(colour, 0.3));

/**
 * The sides start straight down and reach the bottom level, so the two halves meet there without a
 * corner. Callers set `bottom` 6 below the upper end of their stem and paint the bowl later, which
 * hides the joint: on `bronze` the stem ends at -92 and the bowl at -86.
 */
const bowl = (half: number, top: number, bottom: number): string =>
  `M${-half},${top}H${half}C${half},${top + 0.7 * (bottom - top)} ${half * 0.55},${bottom} 0,${bottom}` +
  `C${-half * 0.55},${bottom} ${-half},${top + 0.7 * (bottom - top)} ${-half},${top}z`;

/** A small cup with a face, in which a sprout grows. */
const bronze =
  at(0, -176, curve('M0,8V-20', ink, 6) + at(0, -12, greens(3.2), 0, 1.6)) +
  both(piped('M58,-160C104,-170 104,-108 44,-108', BRONZE, 9, 5)) +
  plinth(64, 44, tones.woodEdge, light(BRONZE, 0.4)) +
  stem(-44, -92, BRONZE) +
  metal(bowl(66, -172, -86), BRONZE) +
  band(74, -184, 17, light(BRONZE, 0.35)) +
  gleam('M-51,-153Q-49,-134 -42,-122') +
  both(patch(oval(19, -136, 5, 7), ink) + patch(oval(33, -124, 8, 5), coral)) +
  curve('M-8,-124Q0,-115 8,-124', ink, 4);

/** A slender goblet with handles like gusts of wind. */
const silver =
  both(piped('M52,-212H92Q108,-212 102,-194L84,-146Q78,-130 40,-124', SILVER, 8, 5)) +
  both(piped('M100,-186Q122,-190 124,-208', SILVER, 5, 4.5)) +
  plinth(68, 48, night, SILVER) +
  stem(-48, -104, SILVER) +
  metal('M-68,-234H68Q54,-214 55,-180C56,-130 34,-98 0,-98S-56,-130 -55,-180Q-54,-214 -68,-234z', SILVER) +
  band(76, -246, 16, white) +
  gleam('M-42,-208Q-40,-190 -42,-168') +
  shape(oval(0, -168, 33, 40), '#A9D8FF', 4) +
  at(0, -167, carrot(undefined, 4.5), 18, 0.72);

const laurel = many(5, (leaf) => {
  const blade = shape('M0,0C-12,-9 -11,-26 0,-34C11,-26 12,-9 0,0z', leaf % 2 ? tones.leafEdge : tones.leaf, 4);
  // Read it from the inside out: the leaf is tilted, moved 98 away from the centre at 0, -142, and
  // then swung around that centre. The swings from -46 to -106 climb the right side of the cup,
  // from about 70, -74 to 94, -169. `gold` mirrors them for the left.
  return at(0, -142, at(0, 98, at(0, 0, blade, 112)), -46 - leaf * 15);
});

/** A wide cup with a lid, in laurels. */
const gold =
  both(laurel) +
  both(piped('M70,-196C112,-232 146,-180 104,-150Q84,-134 56,-128', GOLD, 9, 5)) +
  plinth(74, 50, coralEdge, GOLD) +
  stem(-50, -102, GOLD) +
  metal('M-62,-212Q-48,-246 0,-246T62,-212z', GOLD) +
  shape(star(0, -260, 21), tones.glow, 4.5) +
  metal(bowl(80, -206, -96), GOLD) +
  band(88, -218, 17, light(GOLD, 0.4)) +
  gleam('M-63,-184Q-61,-160 -50,-143') +
  shape(star(0, -153, 36), cream, 4.5) +
  patch(star(0, -153, 17), coral);

/**
 * The outline serves both to clip the facets and to draw the edge. Its corners appear again as
 * plain numbers in the facets and cut lines of `diamond`, so a corner moved here must be moved
 * there too. The lower tip at -98 disappears under the jewel at -104.
 */
const GEM = 'M-58,-262H58L102,-210L0,-98L-102,-210z';

/** No cup at all: a cut stone in a claw. */
const diamond =
  both(at(52, -44, shape('M-13,0V-36L0,-54L13,-36V0z', '#D9C4FF', 4.5) + curve('M0,-46V-8', white, 3), 24)) +
  plinth(76, 50, lilacEdge, ICE) +
  stem(-50, -108, SILVER) +
  inside(
    GEM,
    patch(GEM, ICE) +
      patch('M-102,-210H-42L0,-98zM-58,-262L-42,-210L0,-262z', light(ICE, 0.6)) +
      patch('M102,-210H42L0,-98zM58,-262L42,-210H102z', mix(ICE, '#7F8FF0', 0.5)) +
      patch('M0,-262L42,-210H-42z', white, 0.85),
  ) +
  curve('M-102,-210H102M-58,-262L-42,-210L0,-262L42,-210L58,-262M-42,-210L0,-98L42,-210', shade(ICE, 0.7), 3) +
  curve(GEM, ink, LINE) +
  both(piped('M0,-100Q52,-104 66,-164', SILVER, 9, 5) + jewel(67, -170, 10, tones.pink)) +
  jewel(0, -104, 13, tones.pink) +
  [
    [-112, -256, 19],
    [118, -150, 15],
    [96, -268, 11],
  ]
    .map(([x, y, size]) => shape(sparkle(x!, y!, size!), white, 3))
    .join('');

/**
 * The lower edge at -204 ends behind the band of `king`, which covers -211 to -192 and is painted
 * later, so the crown seems to rise out of the cup.
 */
const crown =
  metal('M-56,-204L-70,-258L-32,-234L0,-268L32,-234L70,-258L56,-204z', GOLD) +
  both(jewel(70, -260, 8, white)) +
  jewel(0, -270, 9, white) +
  jewel(0, -230, 9, mint);

/** An enamelled cup with a crown, in a cloak with ermine. */
const king =
  both(
    metal('M0,-196H74C104,-150 124,-84 138,-26Q70,-8 0,-24z', shade(ROYAL, 0.2)) +
      piped('M132,-26Q100,-16 72,-18', white, 17, 5) +
      patch(oval(116, -22, 2.5, 4.5) + oval(92, -18, 2.5, 4.5), ink),
  ) +
  both(piped('M72,-184C124,-214 136,-140 60,-126', GOLD, 9, 5) + jewel(112, -178, 10, '#A9D8FF')) +
  plinth(76, 52, night, GOLD) +
  stem(-52, -102, GOLD) +
  crown +
  metal(
    bowl(80, -198, -96),
    ROYAL,
    curve('M-80,-126Q0,-96 80,-126', ink, 19) + curve('M-80,-126Q0,-96 80,-126', GOLD, 11),
  ) +
  band(88, -211, 19, GOLD) +
  gleam('M-63,-176Q-62,-160 -55,-148') +
  shape('M-27,-180H27V-152Q27,-134 0,-122Q-27,-134 -27,-152z', GOLD, 4.5) +
  at(0, -138, greens(4), 0, 1.05);

/**
 * Four feathers fan out from one root at 52, -146, which the bowl of `warGod` covers afterwards.
 * They grow from 72 to 111 in length while their turn goes from 22 to -53, so the longest points
 * highest and lies on top.
 */
const wing = many(4, (feather) => {
  const length = 72 + 13 * feather;
  const blade = `M0,-13Q${length * 0.6},-24 ${length},-4Q${length * 0.7},20 0,13z`;
  return at(52, -146, shape(blade, feather % 2 ? white : tones.glow, 5), 22 - 25 * feather);
});

/**
 * The foot is at y = 0, so a smaller copy scaled around that point stays level with the larger
 * one. `warGod` puts one at 0.74 inside another, with both feet at -184, behind its band.
 */
const fire = (colour: string, line: number): string =>
  shape(
    'M-58,0C-76,-26 -56,-44 -52,-66C-40,-56 -36,-50 -32,-42C-30,-68 -12,-80 2,-98C12,-78 32,-70 33,-44C40,-50 46,-58 50,-70C62,-44 76,-26 58,0z',
    colour,
    line,
  );

/** A winged cup of the night sky, in whose flames stands the golden carrot. */
const warGod =
  both(wing) +
  at(0, -184, fire(coral, LINE) + at(0, 0, fire(colours.sun, 0), 0, 0.74)) +
  at(0, -216, carrot(tones.glow, 4.5), 0, 0.95) +
  plinth(84, 54, colours.nightEdge, GOLD) +
  both(jewel(52, -34, 7, coral)) +
  stem(-54, -102, GOLD) +
  metal(bowl(76, -182, -96), '#7A66D6', both(patch(sparkle(46, -150, 8) + sparkle(32, -118, 5), tones.glow))) +
  band(86, -194, 18, GOLD) +
  shape('M8,-170L-22,-134H-3L-9,-106L23,-146H3z', GOLD, 4.5);

/** From the lowest to the highest. Each has its foot at 0, 0, and fits `TROPHY`. */
export const trophies = [bronze, silver, gold, diamond, king, warGod];
/**
 * The highest tip is that of the star on the lid of `gold`, 260 + 21 = 281 above the foot, which
 * leaves 11 for its outline. A taller drawing needs a larger height here.
 */
export const TROPHY = { width: 310, height: 292 };
