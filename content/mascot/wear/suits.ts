/*
 * Builds whole-body costumes by passing painted pieces to suit, from the back layer to the front
 * one. Order matters throughout: arms, tails, wicks and rays come early so that the body covers
 * where they start, while cuffs, bands and flaps come late. Symmetrical outlines are given to even
 * as a right half from x = 0 to x = 0, and lopsided ones are written out whole. Colours come in as
 * arguments or from the dyes, with lighter and darker tones derived from them. Nothing is shared
 * or changed between calls, and planet is the one costume that adds a part beside the suit.
 */
import {
  blue,
  brown,
  coal,
  cream,
  gold,
  green,
  ice,
  orange,
  pine,
  pink,
  red,
  rose,
  silver,
  sky,
  sun,
  white,
  wood,
} from '../dyes';
import { at, INK, light, oval, patch, scallops, shade } from '../pen';
import {
  around,
  bead,
  block,
  dots,
  each,
  emblem,
  even,
  fanned,
  gleam,
  heartPath,
  poly,
  seam,
  solid,
  spikes,
  starPath,
  suit,
  tube,
  twin,
} from './tailor';

// Suits in the shape of what is in the sky and the land, and of what belongs to a feast.

export const cloudSuit = (colour: string) => suit(solid(scallops(0, -112, 112, 78, 9, 0, 1.05), colour));

/**
 * The disc, 84 by 80, is smaller than the inner radius of the rays, 88, so a rim in the ray colour
 * stays visible between the points.
 */
export const sunSuit = (rays: string, disc = gold) =>
  suit(solid(spikes(0, -116, 124, 88, 12, 8), rays), solid(oval(0, -112, 84, 80), disc));

/**
 * The craters keep about 80 units or more from the centre of the disc, which leaves its middle
 * plain.
 */
export const moonSuit = () =>
  suit(
    solid(
      oval(0, -114, 100, 94),
      '#FFEFA8',
      dots('-62,-170 70,-58 -78,-70', '#EDCF7A', 14) + dots('34,-186 74,-156 -20,-36', '#EDCF7A', 8),
    ),
  );

export const starSuit = (colour: string) =>
  suit(solid(spikes(0, -112, 136, 84, 5, 22), colour, gleam('M-10,-206L-22,-184')));

export const raindrop = (colour: string) =>
  suit(solid(even('M0,-244C24,-200 98,-170 98,-98C98,-44 52,-18 0,-18'), colour, gleam('M-24,-194Q-44,-176 -60,-160')));

/**
 * The inner fire reuses the outer outline, so a change to the path alters both.
 */
export const flame = (colour = orange, heart = gold) => {
  const fire =
    'M4,-240C14,-206 48,-204 56,-176Q76,-184 78,-208C124,-150 124,-20 0,-18C-120,-20 -122,-130 -84,-190Q-74,-170 -58,-168C-56,-206 -20,-212 4,-240z';
  // Scaling by 0.8 works from the origin, not from the middle of the flame, hence the shift of
  // -12. The top goes from -240 to -204 and the base from -18 to -26.4, which keeps the heart
  // inside the outline at both ends.
  return suit(solid(fire, colour, at(0, -12, patch(fire, heart), 0, 0.8)));
};

/**
 * The arms start 60 units from the centre they turn around, inside the white body painted over
 * them, so just their branched tips stick out.
 */
export const snowflake = () =>
  suit(
    around(6, tube('M0,-60V-122M-20,-116L0,-98L20,-116', ice, 9), 30),
    at(0, -108, solid(spikes(0, 0, 92, 80, 6), white), 30),
  );

export const iceCube = () =>
  suit(
    solid(
      block(-98, -202, 98, -20, 28),
      '#C4ECFF',
      gleam('M-78,-150V-170Q-78,-182 -66,-182H-40M76,-60L56,-40M78,-42L72,-36', 8),
    ),
  );

/**
 * The balls overlap between y = -108 and -54. The buttons at -38 and -24 sit below that, on the
 * part of the lower ball that still shows.
 */
export const snowman = () =>
  suit(solid(oval(0, -62, 100, 46), white), solid(oval(0, -128, 82, 74), white), dots('0,-38 0,-24', INK, 4.5));

/**
 * The oval has the same half width, 116, as the top of the funnel and is painted after it, turning
 * the flat upper edge into an open mouth.
 */
export const whirlwind = () =>
  suit(
    solid(
      'M-116,-190C-100,-130 -84,-70 -30,-42Q-10,-30 -26,-8C50,-20 96,-90 116,-190z',
      ice,
      seam('M-104,-160Q0,-128 104,-164M-92,-124Q0,-90 98,-134M-70,-76Q0,-56 76,-90M-24,-38Q14,-34 44,-50', blue, 6),
    ),
    solid(oval(0, -192, 116, 24), white, seam('M-80,-192C-60,-210 80,-208 76,-190S-40,-176 -40,-192', blue)),
    emblem('fallen-leaf', -112, -48, 46),
  );

/**
 * The snow is drawn larger than the peak, up to y = -260 and 70 to each side, so that its colour
 * reaches the slopes. Its lower edge is the part that shapes the snow line. The second mountain
 * goes first to stand behind.
 */
export const mountain = (colour: string, top = white) =>
  suit(
    solid(poly('70,-190 138,-20 0,-20', 16), shade(colour, 0.15)),
    solid(
      poly('0,-254 128,-20 -134,-20', 24),
      colour,
      patch('M-70,-260H70V-178L34,-166L18,-184L0,-168L-20,-186L-40,-166H-70z', top),
    ),
  );

/**
 * The lava edge is a chain of relative curves whose steps must add up to the full width: 20 + 24 +
 * 26 + 28 + 22 + 20 = 140, from x = 70 back to -70, and the heights cancel out to end at -158
 * again.
 */
export const volcano = () =>
  suit(
    each('-62,-222 66,-228', bead(0, 0, 9, orange)),
    solid(
      even('M0,-206L48,-206C60,-140 96,-70 128,-34Q130,-20 112,-20L0,-20'),
      '#A58080',
      patch('M-70,-220H70V-158q-12,14 -20,-8t-24,-6t-26,-4t-28,2t-22,6t-20,10z', '#FF7A52'),
    ),
  );

/**
 * Petals get narrower as their number grows, so the ring stays evenly filled: 5 petals are 54 to
 * each side and turned by 36 degrees, 10 are 29 and turned by 18. The turn is half a step of the
 * ring. The count is a divisor and must be above zero.
 */
export const petals = (colour: string, count: number, middle = gold) =>
  suit(
    around(
      count,
      solid(oval(0, -78, 250 / count + 4, 36), colour, seam('M0,-80V-98', light(colour, 0.6))),
      180 / count,
    ),
    solid(oval(0, -108, 74, 67), middle),
  );

/**
 * Each side petal reaches 20 units past the middle, so the two overlap there and close the flower
 * in front of the darker back petal. The leaves come last.
 */
export const tulip = (colour: string) =>
  suit(
    solid(even('M0,-228Q40,-206 50,-160L0,-100'), shade(colour, 0.12)),
    twin(solid('M-20,-24C90,-6 118,-110 92,-214C30,-196 -20,-140 -20,-24z', colour)),
    twin(solid('M0,-20C40,-56 90,-50 122,-70C110,-20 50,-8 0,-20z', green)),
  );

/**
 * The arms start at x = 70 and -70, inside the body that ends at 80, and are painted first so that
 * no seam shows. The last two spine positions lie on the arms, so they must move along with them.
 */
export const cactus = () =>
  suit(
    tube('M70,-132H100Q116,-132 116,-150V-178M-70,-120H-102Q-118,-120 -118,-138V-156', green, 24),
    solid(block(-80, -216, 80, -22, 70), green, twin(seam('M24,-208Q40,-190 42,-160', pine))),
    each('-58,-176 0,-186 60,-170 116,-164 -118,-144', seam('M-5,-5L0,2L5,-5', cream, 3)),
    solid(scallops(44, -210, 15, 13, 6), rose, dots('44,-210', gold), 5),
  );

/**
 * Takes up to two bauble colours, since there is one row of three positions for the first and one
 * for the second; a third colour would find no row. The tiers go from bottom to top, each lighter
 * and painted over the tip of the one below.
 */
export const fir = (...baubles: string[]) =>
  suit(
    solid(poly('0,-190 126,-22 -126,-22', 14), pine),
    solid(poly('0,-220 112,-92 -112,-92', 14), light(pine, 0.12)),
    solid(poly('0,-246 78,-160 -78,-160', 12), light(pine, 0.24)),
    ...baubles.map((colour, index) =>
      each(['-26,-182 84,-40 -30,-36', '22,-194 -86,-42 34,-36'][index]!, bead(0, 0, 8, colour)),
    ),
  );

export const mapleLeaf = (colour: string) =>
  suit(
    solid(
      even('M0,-244L26,-198L46,-208L46,-168L104,-202L100,-166L134,-154L100,-106L122,-84L78,-56L84,-24L0,-30'),
      colour,
      twin(seam('M0,-216V-160M56,-142L96,-162', light(colour, 0.5))),
    ),
  );

/**
 * The cap follows the nut because it has to hide the nut's upper edge: the cap ends at y = -168 in
 * the middle and -154 at the side, just below where the nut begins.
 */
export const acorn = () =>
  suit(
    solid(even('M0,-170L88,-160C100,-80 60,-30 0,-12'), '#E0A868'),
    solid(
      even('M0,-222C70,-222 106,-186 102,-154Q60,-168 0,-168'),
      brown,
      each('-60,-186 -20,-200 20,-200 60,-186 -20,-182 20,-182', seam('M-10,0Q0,10 10,0', wood)),
    ),
  );

/**
 * The gold block runs the full height behind the body. The body spans y = -198 to -30, so the
 * block shows as a cap of 16 units above and 14 below. The tassel stays red whatever colour is
 * passed.
 */
export const lantern = (colour = red) =>
  suit(
    tube('M0,-24V-6', red, 10),
    solid(block(-48, -214, 48, -16, 6), gold),
    solid(oval(0, -114, 110, 84), colour, seam(oval(0, -114, 84, 84) + oval(0, -114, 40, 84), gold)),
  );

/**
 * The flap repeats the top corners of the envelope, 88 to each side with a curve of 14, and must
 * change with them. Its lower edge dips to y = -177 in the middle, where the coin, from -202 to
 * -166, lies across it like a seal.
 */
export const redEnvelope = () =>
  suit(
    solid(block(-88, -222, 88, -18, 14), red, seam('M-70,-38q12,-14 24,0t24,0t24,0t24,0t24,0t24,0', gold)),
    solid('M-88,-196V-208Q-88,-222 -74,-222H74Q88,-222 88,-208V-196Q0,-158 -88,-196z', light(red, 0.2)),
    solid(oval(0, -184, 18), gold, patch(block(-6, -190, 6, -178, 1), red), 5),
  );

export const firecracker = () =>
  suit(
    tube('M30,-204Q44,-236 76,-224', wood, 4),
    solid(spikes(88, -226, 24, 11, 7, 2), sun, '', 4),
    solid(block(-82, -208, 82, -20, 16), red, seam('M-90,-184H90M-90,-40H90', gold, 15)),
  );

export const ingot = () =>
  suit(
    solid(oval(0, -124, 80, 78), sun, gleam('M-48,-170Q-34,-186 -14,-188')),
    solid(even('M0,-66C60,-66 96,-96 134,-146C140,-70 96,-18 0,-18'), '#FFC247', gleam('M-120,-108Q-110,-70 -84,-52')),
  );

/**
 * The hem is uneven, so the outline is written whole. A quadratic curve goes just halfway to its
 * control point: the first wave aims at y = -8 but turns near -18.
 */
export const ghost = () =>
  suit(
    solid(
      'M0,-210C70,-210 96,-160 96,-110Q98,-56 120,-30Q96,-8 76,-28Q56,-4 36,-26Q12,-2 -10,-26Q-34,-4 -54,-26Q-80,-6 -104,-26Q-96,-60 -96,-110C-96,-160 -70,-210 0,-210z',
      '#F6F3FF',
    ),
  );

/**
 * The loose strip starts at 76,-160, inside the body that is painted over it, so it seems to come
 * out from the wrapping.
 */
export const mummy = () =>
  suit(
    tube('M76,-160Q116,-180 112,-214', '#F4ECD8', 13),
    solid(
      block(-92, -202, 92, -20, 70),
      '#F4ECD8',
      seam(
        'M-90,-186L90,-164M-90,-150L70,-204M-99,-120L99,-140M-99,-92L99,-70M-99,-40L99,-104M-90,-60L70,-22',
        '#BBA98E',
      ),
    ),
  );

export const heartSuit = (colour: string) =>
  suit(
    solid(
      even('M0,-186C30,-234 122,-222 120,-144C118,-84 50,-36 0,-10'),
      colour,
      gleam('M-98,-156Q-94,-186 -66,-192', 9),
    ),
  );

/**
 * One zigzag path is placed at two heights, y = -180 and -40. It starts at x = -96, the widest
 * point of the egg, though the shell is narrower at both heights.
 */
export const eggSuit = (colour: string, band: string) =>
  suit(
    solid(
      even('M0,-230C56,-230 96,-150 96,-98C96,-44 52,-18 0,-18'),
      colour,
      each(
        '0,-180 0,-40',
        seam('M-96,0l16,-12l16,12l16,-12l16,12l16,-12l16,12l16,-12l16,12l16,-12l16,12l16,-12', band, 8),
      ) + dots('-16,-210 16,-210 -80,-110 80,-110', white),
    ),
  );

/**
 * The clapper is painted first and spans y = -37 to -7. The bell ends at -28, so the part below
 * that hangs out.
 */
export const bell = () =>
  suit(
    bead(0, -22, 15, orange),
    solid(
      even('M0,-210C60,-210 80,-170 82,-120C84,-76 100,-62 114,-48Q118,-28 96,-28L0,-28'),
      gold,
      seam('M-110,-48H110', orange, 6) + gleam('M-58,-164Q-50,-186 -30,-193'),
    ),
  );

/**
 * The toe and heel patches are ovals that reach beyond the outline, so their colour runs right up
 * to the edge. The cuff covers the top of the leg, from -208 to -164 over an edge at -180.
 */
export const stocking = () =>
  suit(
    solid(
      'M-80,-180H80V-84C130,-84 140,-16 84,-16H-36Q-80,-16 -80,-64z',
      red,
      patch(oval(122, -44, 30, 40) + oval(-76, -20, 34), pine),
    ),
    solid(block(-92, -208, 92, -164, 18), white),
  );

/**
 * The flame is drawn with its base at its own origin, so the position given to at is where it
 * stands. The wax hangs lower at the sides and rises to y = -170 between x = -44 and 42.
 */
export const candle = (colour: string) =>
  suit(
    at(48, -200, solid('M0,-46C20,-22 22,0 0,0C-22,0 -20,-22 0,-46z', orange, patch(oval(0, -12, 7, 10), sun), 5)),
    solid(
      block(-80, -196, 80, -26, 14),
      colour,
      patch('M-90,-210H90V-150q-14,22 -22,-8t-26,-12H-44q-8,30 -22,22t-24,-12z', white),
    ),
    solid(block(-108, -36, 108, -16), gold),
  );

/**
 * The second colour fills two opposite quarters, upper right and lower left, that meet at 0,-126.
 * Both run a few units past the kite's corners to reach its edge. The tail bows list their points
 * crosswise, which makes two triangles out of four corners.
 */
export const kite = (one: string, other: string) =>
  suit(
    tube('M0,-20Q70,0 96,-30T134,-44', white, 2),
    each('100,-34 130,-48', solid(poly('-10,-10 10,10 10,-10 -10,10', 2), other, '', 4)),
    solid(poly('0,-240 124,-126 0,-8 -124,-126', 10), one, patch('M0,-250V-126H130zM0,0V-126H-130z', other)),
  );

/**
 * The ring is made twice: a full oval behind the ball, and its near arc as the neck part. Both use
 * the same shift, tilt and thickness and meet at x = -130 and 130, so change them together or the
 * ring breaks apart.
 */
export const planet = (colour: string, ring: string) => ({
  ...suit(
    at(0, -84, tube(oval(0, 0, 130, 30), ring, 11), -12),
    solid(
      oval(0, -112, 94, 90),
      colour,
      seam('M-99,-170Q0,-186 99,-182M-99,-140Q0,-150 99,-156', light(colour, 0.5), 10),
    ),
  ),
  neck: at(0, -84, tube('M-130,0C-120,58 120,58 130,0', ring, 11), -12),
});

/**
 * The land masses are joined into one path and lie around the rim, which leaves the middle of the
 * disc blue. Some reach past its edge, so they look as if they go on round the back.
 */
export const globe = () =>
  suit(
    solid(
      oval(0, -114, 100, 95),
      blue,
      patch(
        scallops(-58, -176, 42, 26, 6) +
          scallops(84, -124, 26, 44, 6) +
          scallops(-44, -40, 40, 20, 5) +
          oval(36, -190, 14, 8),
        green,
      ),
    ),
  );

export const meteor = () =>
  suit(
    solid(
      poly('-70,-170 40,-240 36,-214 124,-236 104,-190 142,-186 84,-70', 5),
      orange,
      patch(poly('-30,-170 40,-204 100,-210 90,-170 110,-164 70,-90'), sun),
    ),
    solid(
      poly('-40,-196 46,-188 92,-130 84,-54 20,-18 -62,-34 -98,-110', 22),
      '#A79BB5',
      dots('-58,-158 60,-56 -52,-52', '#857899', 11),
    ),
  );

/**
 * The arms lean to one side, which gives the ring of seven its spin. The dark disc covers their
 * inner ends.
 */
export const vortex = () =>
  suit(
    around(7, solid('M-40,-60C-30,-110 30,-126 66,-106C30,-100 30,-76 44,-56z', '#A58CF0', dots('10,-98', white, 3))),
    solid(oval(0, -108, 80, 75), '#4F4478'),
  );

/**
 * The facets and the lines share their corners: the belt at y = -142 and the points at x = -44 and
 * 44 appear in both paths and must stay equal. The left and middle facets are lit, the right one
 * keeps the base colour.
 */
export const gem = (colour: string) =>
  suit(
    solid(
      poly('-70,-206 70,-206 122,-142 0,-6 -122,-142', 7),
      colour,
      patch('M-70,-206L-44,-142H-122zM0,-206L44,-142H-44z', light(colour, 0.5)) +
        seam('M-122,-142H122M-44,-142L0,-6L44,-142L70,-206', shade(colour, 0.3)),
    ),
    at(84, -204, solid(spikes(0, 0, 22, 7, 4, 2), white, '', 4)),
  );

/**
 * The two bulbs overlap between y = -178 and -154, and the cord is painted last across that waist
 * to hide the join.
 */
export const gourd = (colour: string) =>
  suit(
    solid(oval(0, -192, 46, 38), colour, gleam('M-28,-200Q-24,-212 -12,-216', 5)),
    solid(oval(0, -98, 98, 80), colour),
    tube('M-40,-172Q0,-164 40,-172Q70,-186 86,-164', red, 6),
  );

/**
 * The chimney ends at y = -170, behind the roof painted later, so it seems to rise out of the
 * slope. The striped posts are a white line with short red dashes of the same width on top.
 */
export const gingerbread = () =>
  suit(
    solid(block(46, -226, 74, -170, 4), rose),
    solid(
      block(-90, -160, 90, -20),
      wood,
      twin(seam('M76,-130V-30', white, 7) + seam('M76,-124v6M76,-96v6M76,-68v6M76,-44v6', red, 7)),
    ),
    solid(poly('0,-236 122,-146 -122,-146', 10), brown, seam('M-110,-150L0,-228L110,-150', white, 18)),
    dots('-30,-176 30,-176', pink, 8),
    dots('0,-192', sky, 8),
  );

/**
 * The side towers begin at x = 66, behind the keep that reaches 72, so the walls join without a
 * gap. Roof tip and window are both centred on x = 90 and should move with the tower.
 */
export const castle = (roof: string) =>
  suit(
    twin(
      solid(block(66, -172, 114, -20, 4), silver, patch(block(83, -156, 97, -130, 7), coal)),
      solid(poly('90,-232 122,-168 58,-168', 4), roof),
    ),
    solid(
      'M-72,-20V-202H-44V-184H-14V-202H14V-184H44V-202H72V-20z',
      cream,
      seam('M-72,-40H72M-30,-40V-20M30,-40V-20M0,-54V-40', '#E3C9A0'),
    ),
  );

/**
 * The second heart is turned by 180 degrees in the opposite corner, so the card reads the same
 * from either end apart from the star.
 */
export const playingCard = () =>
  suit(
    solid(block(-88, -220, 88, -18, 16), white),
    at(-60, -188, patch(heartPath, red)),
    at(60, -46, patch(heartPath, red), 180),
    at(0, -188, patch(starPath, gold), 0, 0.8),
  );

/**
 * Rib angles go from the outside in, with the upright one last and on top. The ribs meet at 0,-40,
 * a point the white disc covers.
 */
export const scallop = (colour: string) =>
  suit(
    fanned(
      0,
      -40,
      [-52, 52, -27, 27, 0],
      solid('M0,0L-38,-132C-30,-176 30,-176 38,-132z', colour, gleam('M-14,-146Q0,-156 12,-148', 5)),
    ),
    solid(oval(0, -102, 80, 76), white),
  );
