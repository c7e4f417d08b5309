/*
 * Draws clothing for the waist, neck and feet, each as a function from colours to a Wear. Most
 * garments go through `roundWaist` or `roundNeck`, and a few set the fields of Wear themselves
 * because they fill other places or more than one. The tops and coats fill one of two shared
 * outlines, BODY and SKIRT, and differ in the details laid over it. Those details have fixed
 * coordinates, so they don't adapt if an outline changes.
 */
import { foot } from '../body';
import { coal, cream, gold, green, orange, red, silver, steel, white, wood } from '../dyes';
import { at, curve, INK, inside, light, oval, patch, scallops, shade } from '../pen';
import {
  bead,
  block,
  dots,
  each,
  even,
  gleam,
  heartPath,
  poly,
  roundNeck,
  roundWaist,
  seam,
  solid,
  tube,
  tucked,
  twin,
  type Wear,
} from './tailor';

export const swimRing = (one: string, other = '#FFFFFF') => {
  const ring = 'M-94,-66C-60,-38 60,-38 94,-66C108,-58 108,-36 92,-26C56,-4 -56,-4 -92,-26C-108,-36 -108,-58 -94,-66z';
  // The ring path serves as base, clip and outline. The stripes are 80 long, more than the ring is
  // high, and the clip trims them to its shape; the outline then covers the cut ends.
  return roundWaist(
    patch(ring, one) +
      inside(
        ring,
        [
          [-74, 12],
          [-26, 4],
          [26, -4],
          [74, -12],
        ]
          .map(([x, turn]) => at(x!, -40, patch('M-12,-40H12V40H-12z', other), turn))
          .join('') + curve('M-92,-54C-56,-30 56,-30 92,-54', '#FFFFFF', 4),
      ) +
      curve(ring),
  );
};

export const tutu = (colour: string) =>
  roundWaist(
    solid(
      'M-84,-62C-50,-42 50,-42 84,-62L112,-34C104,-18 90,-30 82,-20C70,-8 58,-22 46,-14C34,-2 18,-16 0,-8C-18,-16 -34,-2 -46,-14C-58,-22 -70,-8 -82,-20C-90,-30 -104,-18 -112,-34z',
      colour,
    ) + curve('M-60,-44L-70,-28M-30,-38L-34,-20M0,-36V-18M30,-38L34,-20M60,-44L70,-28', light(colour, 0.65), 4),
  );

export const apron = (colour: string) =>
  roundWaist(
    solid('M-50,-62C-20,-50 20,-50 50,-62L58,-22C30,-8 -30,-8 -58,-22z', colour) +
      at(0, -34, patch(heartPath, '#FF8F7A'), 0, 0.75) +
      curve('M-52,-60L-80,-74M52,-60L80,-74', INK, 5),
  );

/**
 * Half an outline, completed by `even`, so it starts and ends on x 0. Jackets, overalls, jersey,
 * jumper, vest, armour and uniform all share it, and a change here reaches each of them.
 */
const BODY = even('M0,-80L88,-100C100,-70 96,-40 82,-22Q44,-12 0,-14');
/**
 * The longer, wider outline shared by the lab coat, robe and raincoat.
 */
const SKIRT = even('M0,-80L86,-100Q104,-60 114,-20Q60,-4 0,-8');

/**
 * The lapels follow the shirt's V in the details so that they cover its slanted edges. Their
 * lighter tint sets them apart from the jacket.
 */
export const jacket = (colour: string, shirt = white) =>
  roundWaist(
    solid(
      BODY,
      colour,
      patch('M-44,-70L0,-14L44,-70z', shirt) +
        twin(solid(poly('52,-76 0,-16 40,-36 36,-46 60,-52', 2), light(colour, 0.2), '', 4)),
    ),
  );

/**
 * The red line stands outside `twin`, so it appears above one pocket only.
 */
export const labCoat = () =>
  roundWaist(
    solid(
      SKIRT,
      white,
      seam('M0,-54V-8') +
        twin(seam('M46,-66L26,-36L0,-52'), seam('M56,-42H84V-24H56z', steel, 3)) +
        seam('M66,-42V-54', red, 5),
    ),
  );

export const overalls = (colour: string) =>
  roundWaist(solid(BODY, colour, seam(block(-22, -44, 22, -22), light(colour), 3)), twin(bead(52, -54, 6, gold)));

export const jersey = (colour: string, stripe = white) =>
  roundWaist(solid(BODY, colour, twin(seam('M22,-60V-10M62,-80V-10', stripe, 15))));

/**
 * The zigzag takes twelve steps of 16, from -96 to 96, and so ends as far out as it began. Another
 * step width needs another number of steps.
 */
export const jumper = (colour: string) =>
  roundWaist(
    solid(
      BODY,
      colour,
      seam('M-96,-38l16,-10l16,10l16,-10l16,10l16,-10l16,10l16,-10l16,10l16,-10l16,10l16,-10l16,10', white, 6) +
        seam('M-90,-24Q0,-10 90,-24', light(colour), 10),
    ),
  );

/**
 * The upright strips stop at -36, about where the curved band passes at x 56, so they run into it
 * without crossing it.
 */
export const safetyVest = (colour = orange) =>
  roundWaist(
    solid(
      BODY,
      colour,
      seam('M-99,-40Q0,-24 99,-40', '#F4FF9E', 11) + twin(seam('M56,-80V-36', '#F4FF9E', 10)) + seam('M0,-54V-14'),
    ),
  );

/**
 * The second trim line runs on past the middle to x -20, over the end of the first, which makes
 * the front look wrapped.
 */
export const robe = (colour: string, trim = white) =>
  roundWaist(
    solid(
      SKIRT,
      colour,
      tube('M-56,-72L6,-38M56,-72L-20,-30', trim, 7) + tube('M-110,-34Q0,-16 110,-34', shade(colour, 0.45), 7),
    ),
  );

/**
 * The belt is a piece of its own, painted over the jacket. Its curve passes through 0, -32, which
 * is where both loose ends start.
 */
export const beltedJacket = (belt: string) =>
  roundWaist(
    solid(BODY, white, seam('M-50,-70L0,-36L50,-70')),
    tube('M-88,-42Q0,-22 88,-42M0,-32L-20,-10M0,-32L22,-10', belt, 7),
  );

/**
 * Each swag is 48 wide and the places are 48 apart, so one begins at the x where the last ended,
 * with a gold dot at the join.
 */
export const gown = (colour: string) =>
  roundWaist(
    solid(
      even('M0,-80L80,-92C116,-76 130,-40 128,-12Q64,6 0,0'),
      colour,
      each('-96,-34 -48,-24 0,-20 48,-24 96,-34', seam('M-24,0Q0,22 24,0', white, 6) + dots('24,0', gold)),
    ),
  );

export const raincoat = (colour: string) =>
  roundWaist(solid(SKIRT, colour, seam('M0,-54V-8') + dots('12,-40 12,-22', INK, 4) + gleam('M-92,-44l-4,14', 5)));

/**
 * The padded rows are painted from the bottom up, each overlapping the one below by 10 or 8, so
 * the upper rows bulge over the lower. The white seam goes last to cross them all.
 */
export const puffer = (colour: string) =>
  roundWaist(
    solid(block(-98, -48, 98, -12, 18), colour),
    solid(block(-106, -74, 106, -38, 18), colour),
    solid(block(-102, -104, 102, -66, 18), colour),
    seam('M0,-54V-14', white, 5),
  );

export const armour = (colour: string) =>
  roundWaist(
    solid(
      BODY,
      colour,
      each(
        '-70,-52 -42,-44 42,-44 70,-52 -56,-30 -28,-26 28,-26 56,-30',
        seam('M-12,0Q0,12 12,0', shade(colour, 0.5), 3),
      ),
    ),
    bead(0, -36, 13, gold),
    twin(solid('M70,-124Q112,-136 118,-100Q90,-92 70,-100z', colour)),
  );

/**
 * The buckle is listed after the belt because it has to cover it.
 */
export const uniform = (colour: string) =>
  roundWaist(
    solid(
      BODY,
      colour,
      seam('M-99,-30Q0,-14 99,-30', coal, 10) + dots('-22,-42 22,-42', gold) + patch(block(-10, -30, 10, -14, 3), gold),
    ),
    twin(solid(block(68, -118, 104, -102, 7), gold, '', 5)),
  );

/**
 * Blades go from the outside in, so the middle one lies on top. Outer blades hang from higher up
 * and lean outwards: x 84 gives y -73.4 and a turn of -21, while x 0 gives -52 and no turn.
 */
export const grassSkirt = (colour = green) =>
  roundWaist(
    ...[-84, 84, -63, 63, -42, 42, -21, 21, 0].map((x) =>
      at(x, -52 - x ** 2 / 330, solid('M-13,0Q-14,28 0,46Q14,28 13,0z', colour, '', 5), -x / 4),
    ),
  );

export const longJohns = (colour: string): Wear => ({
  waist: solid(
    even('M0,-84L90,-98C100,-60 76,-40 62,-16L12,-16L0,-32'),
    colour,
    seam('M-99,-88Q0,-20 99,-88', white, 9) + twin(seam('M10,-20H66', white, 8)),
  ),
});

/**
 * Each front half reaches 24 past the middle, so the two overlap and leave no gap. The white sheet
 * is a separate piece on the back.
 */
export const quilt = (colour: string): Wear => ({
  back: solid(even('M0,-214C80,-214 120,-130 126,-24L0,-20'), white),
  waist: twin(
    solid(
      'M84,-150C116,-130 134,-60 126,-16H-24C20,-56 70,-70 84,-150z',
      colour,
      each('96,-40 54,-34 104,-84', patch(scallops(0, 0, 9, 9, 5), white)),
    ),
  ),
});

/**
 * `tucked` is spread first so that the waist given here wins over one it might hold. The fin
 * precedes the body, which covers its root.
 */
export const fishTail = (colour: string): Wear => ({
  ...tucked,
  waist:
    solid('M-104,-44Q-146,-56 -142,-104Q-118,-98 -112,-78Q-100,-100 -78,-98Q-78,-60 -96,-44z', light(colour, 0.4)) +
    solid(
      'M-84,-84Q0,-36 88,-90C100,-20 40,0 -20,-2Q-104,-4 -114,-56Q-96,-46 -84,-84z',
      colour,
      each('-56,-38 -26,-32 6,-32 38,-38 -10,-18 22,-20 -42,-20', seam('M-11,0Q0,11 11,0', white, 3)),
    ),
});

/**
 * The whole ring is on the back and its near half is drawn again at the neck, so that it seems to
 * pass around the body. Both need the same centre, width and tilt to line up.
 */
export const hoop = (colour: string): Wear => ({
  back: at(0, -58, tube(oval(0, 0, 128, 22), colour, 5), 8),
  neck: at(0, -58, tube('M-128,0C-124,32 124,32 128,0', colour, 5) + dots('-80,17 -26,23 26,23 80,17', white, 3), 8),
});

/** Squeezed open and shut before the belly. */
export const accordion = (colour: string) =>
  roundNeck(
    solid(
      block(-60, -66, 60, -14, 2),
      cream,
      seam('M-40,-66V-14M-20,-66V-14M0,-66V-14M20,-66V-14M40,-66V-14', colour, 6),
    ),
    twin(solid(block(56, -74, 90, -10), colour, dots('72,-56 72,-42 72,-28', white, 4))),
  );

/**
 * The drumhead is centred on the top edge of the shell and is just as wide, so it hides that
 * straight edge.
 */
export const bellyDrum = (colour: string) =>
  roundNeck(
    solid(block(-58, -56, 58, -8), colour, seam('M-58,-46L-38,-14L-20,-42L0,-14L20,-42L38,-14L58,-46', white, 3)),
    solid(oval(0, -56, 58, 11), cream, '', 5),
    twin(tube('M90,-88L44,-64', wood, 3)),
  );

/**
 * Lies along the x axis until the final tilt. The body is painted after the neck and covers the
 * end where they join.
 */
export const electricGuitar = (colour: string) =>
  roundNeck(
    at(
      -26,
      -40,
      solid(block(10, -7, 132, 7, 2), wood, '', 5) +
        solid(block(124, -12, 154, 12, 5), coal, '', 5) +
        solid(
          poly('34,-28 18,0 34,28 -10,20 -56,32 -40,0 -56,-32 -10,-20', 10),
          colour,
          seam('M-16,-10V10M0,-10V10', white, 6),
        ),
      -10,
    ),
  );

// ---------------------------------------------------------------- on the feet

export const shoes = (colour: string): Wear => ({ feet: foot(colour) });

/**
 * One foot is drawn, to the right of x 0 and without `twin`, as in the other footwear here.
 */
export const boots = (colour: string): Wear => ({
  feet: solid('M8,-44H44V-28Q68,-26 68,-8Q68,0 58,0H8z', colour, seam('M6,-2H70', light(colour), 6)),
});

/**
 * Wheels or runner come first so that the boot covers their upper part. Without the second
 * argument it is a runner.
 */
export const skates = (colour: string, wheels = false): Wear => ({
  feet:
    (wheels ? each('20,2 54,2', bead(0, 0, 8, gold)) : tube('M8,4H62q10,0 10,-8', silver, 2)) +
    solid('M8,-40H44V-30Q66,-28 66,-12Q66,-6 58,-6H8z', colour),
});

export const flippers = (colour: string): Wear => ({
  feet: solid(
    'M8,-26Q40,-34 96,-24Q86,-16 98,-8Q84,-4 86,4Q30,4 8,-6z',
    colour,
    seam('M50,-18L84,-16M50,-10L78,-4', light(colour), 3),
  ),
});

/**
 * The foot is painted over the ski, so it stands on it.
 */
export const skis = (colour: string): Wear => ({ feet: tube('M6,2H94q18,0 22,-18', colour, 5) + foot(coal) });
