/*
 * Builds the SVG markup for things a mibo has in its hands and returns it as Wear objects. Pieces
 * are plain strings joined in painting order, so a later piece covers an earlier one; that is why
 * sticks come before the heads that hide their tips. Some things are drawn directly at the right
 * hand and go to held, others are drawn upright around 0, 0 and go through gripped, which moves
 * and tilts them. Pairs go through bothHands, while carrying and shield fill holdLeft alone. Up is
 * negative y.
 */
import { blue, brown, coal, cream, gold, green, ice, red, sand, silver, steel, white, wood } from '../dyes';
import { at, curve, INK, mirrored, oval, patch, scallops, shape } from '../pen';
import {
  bead,
  block,
  dots,
  each,
  emblem,
  even,
  fanned,
  gleam,
  held,
  poly,
  seam,
  solid,
  spikes,
  starPath,
  tube,
  type Wear,
} from './tailor';

/**
 * Strokes the same path twice, first wide in ink and then narrow in colour, so 3.5 units of ink
 * stay visible on either side: (11 - 4) / 2. Swapping the two calls would bury the colour.
 */
const stick = (path: string, colour = '#FFFFFF') => curve(path, INK, 11) + curve(path, colour, 4);

/**
 * The stick ends at y -128 and the sweet reaches down to -148 + 23 = -125, so they overlap by
 * about 3 units and no gap shows. Keep that overlap when moving either of them.
 */
export const lollipop = (one: string, other: string) =>
  held(
    stick('M98,-80L106,-128') +
      at(
        110,
        -148,
        shape(oval(0, 0, 23), one) + curve('M0,0C6,-10 14,-4 12,4C8,16 -10,14 -13,2C-14,-8 -8,-15 0,-16', other, 5),
      ),
  );
export const wand = (colour: string) =>
  held(
    stick('M96,-78L112,-130', '#E8D9F5') +
      at(
        117,
        -146,
        solid('M0,-24L7.2,-8L24,-6.6L11.4,4.8L15,21.6L0,13L-15,21.6L-11.4,4.8L-24,-6.6L-7.2,-8z', colour),
        12,
      ),
  );
/**
 * The cloth starts on the tip of the pole at 108,-176 and closes at 103,-134, which is also a
 * point on the slanted pole. If the pole is tilted differently, both points have to move with it.
 */
export const flag = (colour: string) =>
  held(
    stick('M96,-76L108,-176') +
      solid('M108,-176C126,-188 138,-166 156,-174L150,-132C134,-124 122,-144 103,-134z', colour),
  );
export const iceCream = (one: string, other: string) =>
  held(
    solid('M88,-118H122L102,-72z', '#F2B36B') +
      solid(scallops(105, -128, 20, 16, 8), one) +
      solid(oval(105, -150, 14, 13), other),
  );
export const paintbrush = (colour: string) =>
  held(
    stick('M92,-70L114,-126', '#E9B36B') +
      solid('M108,-128L122,-122C130,-138 128,-152 124,-160C112,-156 106,-142 108,-128z', colour),
  );
export const microphone = () =>
  held(
    tube('M96,-84L110,-130', coal, 8),
    solid(oval(114, -146, 20, 21), silver, seam('M94,-150L134,-140M108,-126L120,-166', steel, 3)),
  );
/**
 * The colours are dealt out to the three blossoms in turn and start again when they run out: two
 * colours give first, second, first. Pass at least one, because with none the index becomes NaN
 * and the lookup yields undefined, which the exclamation mark hides from the type checker.
 */
export const bouquet = (...colours: string[]) =>
  held(
    solid('M86,-122H126L108,-70H100z', '#FFF3DC') +
      [
        [92, -128],
        [120, -128],
        [106, -142],
      ]
        .map(
          ([x, y], index) =>
            shape(scallops(x!, y!, 12, 12, 6), colours[index % colours.length]!, 5) + patch(oval(x!, y!, 4), '#FFF3C4'),
        )
        .join(''),
  );

/** Anything that there is an emoji of, in the right hand. */
export const holding = (name: string, turn = 10, size = 78) => held(emblem(name, 112, -94 - size * 0.42, size, turn));

/** Anything that there is an emoji of, in the left hand. */
export const carrying = (name: string, turn = -10, size = 70): Wear => ({
  holdLeft: emblem(name, -112, -94 - size * 0.4, size, turn),
});

/** Puts a thing into the hand, leaning outwards. The thing is drawn upright around 0, 0. */
const gripped = (...svg: string[]) => held(at(98, -88, svg.join(''), 9));

export const umbrella = (colour: string) =>
  gripped(
    stick('M0,20V-110'),
    solid(
      'M-58,-100C-50,-164 30,-164 40,-100Q24,-112 8,-100Q-10,-112 -26,-100Q-42,-112 -58,-100z',
      colour,
      dots('-28,-124 -4,-136 14,-120', white),
    ),
  );

/**
 * The shaft ends at -110, inside the blade, whose lowest point is -106. The red tuft comes last
 * because it covers the joint between them.
 */
export const spear = () =>
  gripped(
    stick('M0,70V-110', wood),
    solid(poly('0,-156 13,-120 0,-106 -13,-120', 2), silver, '', 5),
    solid('M0,-108Q24,-96 16,-76Q0,-84 -16,-76Q-24,-96 0,-108z', red, '', 5),
  );

export const sword = (blade = silver) =>
  gripped(
    solid(poly('-10,-20 -10,-104 0,-122 10,-104 10,-20', 2), blade, seam('M0,-104V-26', white, 3), 5),
    tube('M-20,-20H20', gold, 6),
  );

export const trident = (colour = gold) => gripped(tube('M0,70V-140M-22,-132V-112Q0,-88 22,-112V-132', colour, 5));

export const staff = (colour: string) =>
  gripped(tube('M0,76V-96C0,-130 36,-130 32,-104', wood, 6), bead(32, -86, 13, colour));

/**
 * The gold caps are wider than the shaft, 10 against 8, and run 4 units past its ends at -130 and
 * 70, so no red shows beyond them.
 */
export const cudgel = () => gripped(tube('M0,70V-130', red, 8), tube('M0,-110V-134M0,56V74', gold, 10));

export const mop = () =>
  gripped(stick('M0,50V-100', blue), fanned(0, -98, [-50, 50, -25, 25, 0], tube('M0,0q8,-18 0,-38', white, 5)));

export const net = () =>
  gripped(
    stick('M0,20V-70', wood),
    solid(oval(4, -98, 27, 30), ice, seam('M-10,-130V-66M4,-130V-66M18,-130V-66M-24,-108H32M-24,-90H32', white, 3)),
  );

/**
 * Both seams are joined with a plus into one argument, as the 5 after them is a separate argument
 * of solid. The coloured ring follows the strings and so lies over them.
 */
export const racket = (colour: string) =>
  gripped(
    stick('M0,10V-46', colour),
    solid(
      oval(2, -78, 26, 34),
      white,
      seam('M-10,-112V-44M2,-112V-44M14,-112V-44M-24,-92H28M-24,-78H28M-24,-64H28', steel, 2) +
        seam(oval(2, -78, 22, 30), colour, 5),
      5,
    ),
  );

export const paddle = () =>
  gripped(stick('M0,60V-70', wood), solid(block(-16, -132, 16, -66, 14), wood, seam('M-16,-112H16', red, 8), 5));

export const rod = (bait: string) =>
  held(stick('M94,-74L126,-226', wood), seam('M126,-226Q140,-200 134,-150', INK, 2.5), emblem(bait, 132, -134, 44, 70));

/**
 * The cord is drawn first and runs on to -126, while the lamp over it ends at -164 + 23 = -141.
 * The 15 units left over hang out below the lamp.
 */
export const lampOnStick = (colour: string) =>
  held(
    stick('M94,-74Q100,-190 128,-204', wood),
    seam('M128,-204V-126', INK, 3),
    solid(oval(128, -164, 21, 23), colour, seam(oval(128, -164, 9, 23), gold, 3), 5),
  );

/**
 * The emblem sits at -93, the middle of a board that reaches from -124 to -62. Move it along if
 * the board changes height.
 */
export const sign = (name: string, colour = white) =>
  gripped(stick('M0,20V-70', wood), solid(block(-34, -124, 34, -62), colour), emblem(name, 0, -93, 46));

/**
 * Beads are 30 across but only 26 apart, so each overlaps the one below by 4. Three colours land
 * at -40, -66 and -92 and leave the tip of the stick, at -122, in view; a fourth at -118 would
 * cover it. Without colours the bare stick remains.
 */
export const skewer = (...colours: string[]) =>
  gripped(stick('M0,14V-122', sand), ...colours.map((colour, index) => bead(0, -40 - index * 26, 15, colour)));

/**
 * One vane is drawn from its pivot at 0, 0 and turned for each colour, to 20, 110, 200 and 290
 * degrees.
 */
export const pinwheel = () =>
  gripped(
    stick('M0,14V-80'),
    ...[red, gold, blue, green].map((colour, index) =>
      at(2, -86, solid('M0,0V-36Q28,-28 0,0z', colour, '', 4), index * 90 + 20),
    ),
  );

export const baton = () => gripped(stick('M0,8L22,-84'));

export const ribbon = (colour: string) =>
  held(stick('M96,-80L108,-140'), tube('M108,-142C160,-170 90,-190 126,-214S90,-250 70,-226', colour, 6));

export const erhu = () =>
  gripped(
    stick('M0,50V-110', brown),
    stick('M-4,-96H18M-4,-78H18', cream),
    solid(spikes(0, 50, 22, 22, 3, 3), brown, dots('0,50', cream, 12), 5),
    seam('M-46,34L36,8', INK, 4),
  );

export const suona = () =>
  gripped(
    stick('M0,10L6,-56', brown),
    solid('M2,-52Q0,-76 -20,-92Q10,-106 38,-86Q16,-74 12,-52z', gold, '', 5),
    tube('M2,-36q24,4 22,30', red, 4),
  );

/**
 * Takes markup for the right hand, at positive x, and fills the left with its mirror image. It
 * needs the bare string, so callers place their shapes themselves instead of using gripped, which
 * already returns a Wear.
 */
const bothHands = (right: string): Wear => ({ hold: right, holdLeft: mirrored(right) });

export const pompoms = (colour: string) =>
  bothHands(solid(spikes(110, -112, 36, 25, 12, 3), colour, dots('102,-120 118,-106', white, 3), 5));

export const mitts = (colour: string) =>
  bothHands(
    solid(oval(108, -116, 30, 32), colour, gleam('M96,-132q8,-8 18,-6', 5)) +
      solid(oval(84, -106, 11, 14), colour, '', 5),
  );

/**
 * The bar ends at 34 either way and the weights cover 25 to 51, so its ends are hidden inside
 * them.
 */
export const dumbbells = (colour: string) =>
  bothHands(
    at(100, -88, tube('M0,-34V34', silver, 6) + each('0,-38 0,38', solid(block(-25, -13, 25, 13, 8), colour)), 12),
  );

export const cymbals = () => bothHands(at(116, -100, solid(oval(0, 0, 15, 44), gold, gleam('M-3,-28V-12', 4)), 8));

export const glowSticks = (colour: string) =>
  bothHands(tube('M98,-92L124,-168', colour, 11) + gleam('M114,-140l7,-20', 4));

/**
 * Only the right half of the outline is written, from the centre line at the top back to it at the
 * bottom; even supplies the left half.
 */
export const shield = (colour: string): Wear => ({
  holdLeft: at(
    -112,
    -100,
    solid(even('M0,-46L32,-36Q38,20 0,44'), colour, at(-4, -20, patch(starPath, gold), 0, 0.9)),
    -6,
  ),
});
