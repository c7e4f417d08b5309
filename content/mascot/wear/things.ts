/*
 * Each function here joins its drawings into one string under `ball`, and `mech` adds a second
 * place. Pieces are painted in the order they are passed, so a part whose joint the body has to
 * cover comes before the body, and a part that lies on it comes after. Details are passed to
 * `solid` as its print, which is held inside the outline, so their lines may run past the edge. Up
 * is negative. Several balls share `ROUND`, while `around` turns about `BALL`, so the two have to
 * stay in step when a size or a place changes.
 */
import {
  blue,
  brown,
  coal,
  coral,
  cream,
  gold,
  green,
  ice,
  mint,
  orange,
  pine,
  pink,
  red,
  rose,
  silver,
  sky,
  steel,
  sun,
  teal,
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

// Suits in the shape of things that people make: for the house, for games, for music and for space.

export const book = (cover: string) =>
  suit(
    solid(block(-84, -214, 98, -26, 8), cream, seam('M90,-200V-40', wood, 3)),
    solid(poly('44,-232 66,-232 66,-190 44,-190', 2), red, '', 5),
    solid(
      block(-96, -204, 84, -18),
      cover,
      seam('M-76,-204V-18', shade(cover, 0.4), 5) + seam('M-36,-182H44M-20,-36H28', gold, 7),
    ),
  );

/**
 * The flap goes down to -164 and the envelope begins at -170, so the envelope covers its lower
 * edge and no gap shows. The folds are drawn for the right side only. The heart comes last, across
 * both, and is not part of `twin`.
 */
export const letter = () =>
  suit(
    solid(poly('0,-236 108,-164 -108,-164'), pink),
    solid(block(-108, -170, 108, -22), '#FFF4F0', twin(seam('M108,-168L50,-110M108,-24L50,-76', rose))),
    at(0, -186, solid(heartPath, red, '', 4), 0, 1.2),
  );

/**
 * The bells come first, so that the case hides their lower edges. `twin` mirrors the finished
 * bell, with its turn of 34 degrees and its shaded edge. The twelve marks are 30 degrees apart and
 * reach 72 from the middle of `BALL`, just short of the dial's smaller radius of 75.
 */
export const alarmClock = (colour: string) =>
  suit(
    twin(at(62, -190, solid('M-34,8C-34,-36 34,-36 34,8z', gold) + bead(0, -28, 5, gold), 34)),
    solid(oval(0, -110, 98, 92), colour),
    solid(oval(0, -110, 80, 75), white, around(12, seam('M0,-72v6', INK, 3.5)), 4),
  );

/**
 * The four angles leave the top and the sides free of rays. The glass covers the upper part of the
 * socket, from -56 to -42. Its half has to begin and end at x 0 for `even`, which walks it
 * backwards: after `L0,-42` come `L-48,-42`, then `Q-50,-52 -62,-62`, then the long curve back to
 * the top.
 */
export const bulb = () =>
  suit(
    fanned(0, -126, [-68, -40, 40, 68], tube('M0,-108V-124', gold, 5)),
    solid(block(-44, -56, 44, -14), steel, seam('M-44,-30H44', INK)),
    solid(
      even('M0,-214C110,-214 116,-104 62,-62Q50,-52 48,-42L0,-42'),
      '#FFF09A',
      gleam('M-64,-160Q-52,-188 -26,-196'),
    ),
  );

/**
 * The cap reaches 10 below the top of the case, which is painted over it. The bolt has a corner
 * radius of 1, since the usual 6 would blunt its points.
 */
export const battery = (bars: string) =>
  suit(
    solid(block(-30, -226, 30, -196, 6), steel),
    solid(block(-86, -206, 86, -18, 18), white, patch(block(-74, -74, 74, -30, 8), bars)),
    solid(poly('6,-200 -14,-178 0,-178 -6,-160 16,-184 2,-184', 1), gold, '', 4),
  );

/**
 * Handle and spout differ, so neither is mirrored, and the body hides where both begin. The lid's
 * control point is at -226, but the curve only rises halfway to it from -178, to -202. The knob
 * around -208 with radius 10 therefore sits on the lid.
 */
export const teapot = (colour: string) =>
  suit(
    tube('M-84,-158C-140,-176 -140,-90 -90,-84', colour, 11),
    solid('M80,-130Q110,-132 112,-172L140,-178Q136,-90 84,-76z', colour),
    solid(oval(0, -106, 98, 86), colour, each('-46,-42 0,-32 46,-42', patch(scallops(0, 0, 8, 8, 5), blue))),
    solid('M-52,-178Q0,-226 52,-178z', blue),
    bead(0, -208, 10, colour),
  );

/**
 * The potion is a wave of four pieces, each 60 wide, from -120 to 120. Each `t` turns the swing of
 * the piece before it, so crests and dips take turns. The fill goes down to 0, below the glass,
 * and the outline cuts it at -20.
 */
export const flask = (potion: string) =>
  suit(
    each('52,-222 72,-198', bead(0, 0, 8, potion)),
    solid(
      even('M0,-216L32,-216L32,-184Q70,-150 112,-46Q118,-20 90,-20L0,-20'),
      '#EAF8FF',
      patch('M-120,-104q30,-14 60,0t60,0t60,0t60,0V0H-120z', potion) + dots('-78,-44 70,-40 84,-58', white),
    ),
    solid(block(-42, -226, 42, -208), ice),
  );

/**
 * The painted wood lies over the cone, and its wavy upper edge makes the sharpened border. The
 * metal band comes last: from -54 to -36 it hides the line at -44 where the wood ends on the
 * rubber, and it stands out 3 on both sides.
 */
export const pencil = (colour: string) =>
  suit(
    solid(poly('0,-246 80,-164 -80,-164', 4), '#FFE3C2', patch(block(-40, -250, 40, -214), coal)),
    solid(block(-80, -60, 80, -16, 18), pink),
    solid('M-80,-44V-166Q-54,-150 -28,-172Q0,-154 28,-172Q54,-150 80,-166V-44z', colour),
    solid(block(-83, -54, 83, -36, 4), silver),
  );

/**
 * The silver strip is larger than the case at the top and the sides, so it takes the round corners
 * from the outline and needs none that match.
 */
export const camera = (colour: string) =>
  suit(
    solid(block(56, -200, 88, -170, 6), red),
    solid(poly('-36,-212 36,-212 52,-176 -52,-176'), silver),
    solid(
      block(-112, -184, 112, -26, 20),
      colour,
      patch(block(-120, -190, 120, -150), silver) + patch(block(-98, -174, -68, -158, 4), sun),
    ),
    solid(oval(0, -108, 78, 72), coal),
  );

/**
 * The button at -28 is halfway between the lower edge of the screen, -40, and that of the case,
 * -16.
 */
export const phone = (colour: string) =>
  suit(
    solid(block(-86, -226, 86, -16, 22), colour),
    solid(
      block(-73, -206, 73, -40, 8),
      ice,
      patch(block(-62, -196, 10, -182, 7), white) + patch(block(-6, -178, 62, -166, 6), green),
      4,
    ),
    dots('0,-28', white),
  );

/**
 * The bars begin 58 apart and are 30 wide: -88 to -58, -30 to 0 and 28 to 58, with sky showing
 * between them. Radius 0 keeps their corners square, and the screen's outline trims them above and
 * below.
 */
export const television = (colour: string) =>
  suit(
    twin(tube('M14,-186L66,-226', silver, 3), bead(68, -228, 7, red)),
    solid(block(-108, -192, 108, -22, 22), colour),
    solid(
      block(-88, -176, 88, -50, 26),
      sky,
      [gold, mint, rose]
        .map((bar, index) => patch(block(-88 + index * 58, -180, -58 + index * 58, -40, 0), bar))
        .join(''),
      5,
    ),
    dots('56,-36 78,-36', cream, 6),
    seam('M-80,-36H-30', cream),
  );

export const piggyBank = () =>
  suit(
    solid(oval(38, -208, 24), gold, seam(oval(38, -208, 13), orange)),
    twin(solid(poly('44,-176 92,-210 94,-150', 12), rose)),
    tube('M100,-124c30,-6 30,-32 14,-28s0,24 22,14', pink, 4),
    solid(
      oval(0, -106, 108, 86),
      pink,
      seam('M10,-182L56,-174', INK, 6) + each('-62,-48 0,-34 62,-48', patch(scallops(0, 0, 8, 8, 5), white)),
    ),
  );

/**
 * What is in the bag is painted before it, so only what rises above the rim at -184 is seen. The
 * handle comes last and starts at -172, on the front of the bag.
 */
export const shoppingBag = (colour: string) =>
  suit(
    at(-54, -196, solid(block(-24, -26, 24, 30, 4), mint, seam('M0,-30V30', white, 8)), -14),
    at(58, -196, solid(block(-18, -34, 18, 30, 8), gold), 12),
    solid(poly('-86,-184 86,-184 102,-20 -102,-20'), colour, seam('M-99,-38H99', white, 8)),
    tube('M-30,-172C-34,-226 34,-226 30,-172', cream, 5),
  );

export const suitcase = (colour: string) =>
  suit(
    tube('M-36,-186V-218H36V-186', brown, 9),
    solid(
      block(-106, -190, 106, -22, 18),
      colour,
      twin(seam('M80,-190V-22', brown, 13)) + dots('-46,-42', white, 12) + at(44, -172, patch(starPath, gold), 12, 0.8),
    ),
  );

/**
 * The letter is painted first and peeps out from behind the lid. The lid overlaps the box from
 * -180 to -168, and the foot covers the lower end of the box.
 */
export const postbox = () =>
  suit(
    at(20, -196, solid(block(-28, -30, 28, 10, 3), white, seam('M-28,-28L0,-8L28,-28', red, 3), 5), 10),
    solid(block(-84, -180, 84, -26), pine),
    solid(even('M0,-206Q80,-204 98,-178Q98,-168 88,-168L0,-168'), light(pine, 0.2), seam('M-34,-186H34', INK, 7)),
    solid(block(-94, -42, 94, -18), gold),
  );

/**
 * The bands are straight and far too long, and the cone's outline gives them their slanting ends.
 * At -186 the cone reaches about 44 to each side, while the band is drawn to 99.
 */
export const trafficCone = () =>
  suit(
    solid(poly('-26,-232 26,-232 104,-30 -104,-30', 10), orange, seam('M-99,-186H99M-110,-64H110', white, 22)),
    solid(block(-122, -38, 122, -16), orange),
  );

/**
 * Neighbours overlap by 4 where they stand on each other, such as -182 against -178, so that their
 * outlines merge into one line instead of two.
 */
export const buildingBlocks = () =>
  suit(
    solid(poly('-40,-236 12,-178 -92,-178', 5), red),
    solid(block(26, -222, 72, -178, 5), green),
    solid(block(-96, -182, 96, -64, 8), gold),
    solid(block(-110, -68, 0, -18, 6), blue, dots('-82,-42', white, 9)),
    solid(block(0, -68, 110, -18, 6), coral, at(80, -42, patch(starPath, white), 0, 0.8)),
  );

/**
 * Each colour has one diagonal. The pairs lie evenly about 0, -111, the middle of the block.
 */
export const die = () =>
  suit(
    solid(block(-98, -204, 98, -18, 32), white, dots('-68,-174 68,-48', red, 14) + dots('68,-174 -68,-48', blue, 14)),
  );

/**
 * Only the case is symmetrical. The cross and the three buttons are placed by hand, one group on
 * each side.
 */
export const gamepad = (colour: string) =>
  suit(
    solid(even('M0,-186L76,-190C130,-190 146,-60 128,-32Q104,-8 72,-42L0,-40'), colour),
    seam('M-106,-146H-78M-92,-160V-132', coal, 10),
    dots('92,-162', red, 8),
    dots('80,-144', gold, 8),
    dots('104,-142', mint, 8),
  );

/**
 * It spans -99 to 99 across and -209 to -19 in height. Prints that should reach the rim have to go
 * at least that far.
 */
const ROUND = oval(0, -114, 99, 95);

/**
 * One patch with its seams is turned five times by 72 degrees. It runs from 66 to 112 from the
 * middle, past the rim, so the outline cuts off its outer part.
 */
export const football = () =>
  suit(
    solid(
      ROUND,
      white,
      around(
        5,
        patch(poly('0,-66 26,-84 16,-112 -16,-112 -26,-84', 2), coal) +
          seam('M26,-84L58,-80L70,-96M0,-66V-50', coal, 3),
      ),
    ),
  );

export const basketball = () =>
  suit(solid(ROUND, orange, seam('M0,-210V-10M-99,-114H99', INK) + twin(seam('M66,-190Q30,-114 66,-40', INK))));

export const tennisBall = () =>
  suit(solid(ROUND, '#DDF064', twin(seam('M44,-204C40,-170 70,-150 100,-146M44,-24C40,-56 70,-76 100,-80', white, 8))));

/**
 * The order of the angles matters: the outer feathers are painted first and the upright one last,
 * on top. All turn about 0, -50, which the cork hides. The cork's control points are at 4, but its
 * curve ends at -23.5.
 */
export const shuttlecock = () =>
  suit(
    fanned(
      0,
      -50,
      [-34, 34, -17, 17, 0],
      solid('M-10,0L-24,-146Q0,-200 24,-146L10,0z', white, seam('M0,-160V0', silver)),
    ),
    solid('M-78,-106H78C84,4 -84,4 -78,-106z', cream, seam('M-80,-96H80', red, 16)),
  );

export const bowlingPin = () =>
  suit(
    solid(
      even('M0,-236C44,-236 40,-200 34,-184C44,-160 94,-150 92,-92Q90,-44 62,-18L0,-18'),
      white,
      seam('M-50,-196H50M-50,-178H50', red, 9),
    ),
  );

/**
 * The shaft climbs as much as it goes sideways, 46 each, so the feathers are turned by 45 degrees.
 * Their point, 108, -220, lies on the same line: 50 across and 50 up from the shaft's start.
 */
export const target = () =>
  suit(
    solid(ROUND, red, seam(oval(0, -112, 80, 75), white, 13)),
    tube('M58,-170L104,-216', wood, 4),
    at(108, -220, solid(poly('0,12 -13,-2 -13,-20 0,-10 13,-20 13,-2', 2), teal, '', 4), 45),
  );

export const trophy = () =>
  suit(
    twin(tube('M86,-182C146,-196 134,-112 76,-108', gold, 9)),
    solid(block(-60, -44, 60, -16, 6), brown),
    solid(
      even('M0,-200L92,-200C100,-110 76,-44 0,-40'),
      gold,
      gleam('M-74,-178Q-74,-150 -70,-138') + at(0, -178, patch(starPath, white), 0, 0.7),
    ),
    solid(block(-100, -212, 100, -194), sun),
  );

/**
 * The skin is painted last and is slightly wider than the body, 90 against 88, so it hides the
 * straight upper edge.
 */
export const drum = (colour = red) =>
  suit(
    solid(
      even('M0,-186L88,-186Q120,-106 88,-26Q50,-16 0,-16'),
      colour,
      dots('-80,-160 -84,-44 80,-160 84,-44 -44,-34 0,-30 44,-34', gold),
    ),
    solid(oval(0, -188, 90, 20), cream),
  );

export const loudspeaker = (colour: string) =>
  suit(
    solid(block(-92, -220, 92, -18, 14), colour),
    twin(solid(oval(56, -194, 14), coal, dots('56,-194', silver), 4)),
    solid(oval(0, -106, 79, 73), coal, seam(oval(0, -107, 70, 63), steel, 3)),
  );

/**
 * Both grooves are one path, made by joining two ovals, so a single `seam` draws them. The label
 * is a plain patch without an outline.
 */
export const record = (label: string) =>
  suit(
    solid(
      oval(0, -118, 106, 102),
      '#554B6B',
      seam(oval(0, -116, 94, 90) + oval(0, -114, 84, 79), '#7A6F94', 2.5) + gleam('M-78,-168Q-64,-188 -42,-198', 6),
    ),
    patch(oval(0, -109, 73, 66), label),
  );

export const cassette = (colour: string) =>
  suit(
    solid(
      block(-116, -190, 116, -24, 12),
      colour,
      patch(block(-102, -176, 102, -70, 8), cream) +
        seam('M-102,-158H102', red, 9) +
        seam('M-64,-24L-52,-48H52L64,-24'),
    ),
    twin(solid(spikes(84, -128, 14, 10, 6, 2), white, '', 4), dots('100,-38', INK, 4)),
  );

/**
 * The lines are 26 apart, the same as the width of a tile. Each number also gives an upright line
 * at `y + 108`, so -199 and -173 become -91 and -65. The tile at -52, -186 fills the field from
 * -65 to -39 and from -199 to -173.
 */
export const mirrorBall = () =>
  suit(
    solid(
      ROUND,
      silver,
      each('-52,-186 26,-186 -86,-134 78,-160 -60,-56 52,-56', patch(block(-13, -13, 13, 13, 0), white)) +
        each('-26,-186 -78,-160 84,-82 0,-30', patch(block(-13, -13, 13, 13, 0), pink)) +
        [-199, -173, -147, -121, -95, -69, -43]
          .map((y) => seam(`M-99,${y}H99M${y + 108},-210V-10M91,-210V-10`, steel, 2.5))
          .join(''),
    ),
    each('96,-196 -104,-180', solid(spikes(0, 0, 20, 7, 4, 2), sun, '', 4)),
  );

/**
 * The print is layered: the dark board, then the three strings across it, then the bar at -32 over
 * their lower ends. The bow comes last and stands outside the body, on one side only.
 */
export const fiddle = () =>
  suit(
    solid(block(-12, -226, 12, -180, 3), coal),
    twin(tube('M12,-214H26', wood, 5)),
    solid(
      even('M0,-196C60,-204 96,-186 92,-150Q72,-144 74,-128Q76,-114 100,-112C124,-50 80,-14 0,-18'),
      '#D98A4E',
      twin(seam('M62,-66q-14,2 -8,14t-12,12')) +
        patch(block(-14, -200, 14, -150), coal) +
        seam('M-7,-200V-30M0,-200V-30M7,-200V-30', cream, 2.5) +
        seam('M-16,-32H16', INK, 8),
    ),
    tube('M-128,-40L-92,-216', cream, 3),
  );

export const woodenFish = () =>
  suit(
    solid(
      even('M0,-200C50,-200 60,-180 76,-166C130,-120 124,-20 0,-20'),
      wood,
      seam('M-110,-62Q0,-22 110,-62', brown, 8) + twin(seam('M10,-182q14,-12 22,2t20,4', brown)),
    ),
  );

/**
 * The weight has to be on the rod: at x 58 the rod is at about -209.5. Its turn of 44 degrees
 * follows the rod, which goes 66 across and 68 up.
 */
export const metronome = () =>
  suit(
    solid(
      poly('-36,-224 36,-224 108,-20 -108,-20', 12),
      brown,
      patch(poly('-20,-210 20,-210 40,-150 -40,-150'), cream) + seam('M-110,-40H110', wood, 6),
    ),
    tube('M10,-160L76,-228', silver, 3),
    at(58, -210, solid(block(-11, -9, 11, 9, 3), gold, '', 4), 44),
  );

export const robot = (colour: string) =>
  suit(
    twin(solid(block(84, -156, 112, -114, 8), coral), tube('M100,-156V-196', silver, 3), bead(100, -202, 8, gold)),
    solid(
      block(-92, -196, 92, -20, 24),
      colour,
      dots('-74,-178 74,-178 -74,-38 74,-38', shade(colour, 0.4), 4) +
        dots('-26,-37', red, 7) +
        dots('0,-37', gold, 7) +
        dots('26,-37', green, 7) +
        seam('M-24,-180H24', INK, 5),
    ),
  );

/**
 * The suit is spread into a new object so that the stone can have a place of its own, `neck`. With
 * both radii at 17, `spikes` gives six points at the same distance, which is a hexagon and not a
 * star.
 */
export const mech = (colour: string) => ({
  ...suit(
    twin(solid(poly('70,-150 122,-224 116,-140', 4), orange)),
    solid(
      poly('-56,-204 56,-204 94,-150 88,-54 52,-18 -52,-18 -88,-54 -94,-150', 10),
      colour,
      patch(block(-16, -210, 16, -150), coal) + twin(seam('M34,-44L56,-44M34,-32H48', INK)),
    ),
    twin(solid(poly('76,-152 128,-142 132,-108 80,-104', 8), coal)),
  ),
  neck: solid(spikes(0, -36, 17, 17, 3, 2), '#7FF0E0', '', 5),
});

export const rocket = (colour: string) =>
  suit(
    twin(solid('M70,-110Q126,-80 122,-12L66,-40z', colour)),
    solid(
      even('M0,-246C70,-206 104,-130 72,-24L0,-24'),
      white,
      patch(block(-90, -250, 90, -190), colour) + seam('M-90,-34H90', steel, 14),
    ),
    solid(oval(0, -108, 73, 66), sky, '', 5),
  );

/**
 * The panel is turned before it is mirrored, so the left one leans the other way.
 */
export const satellite = () =>
  suit(
    twin(at(104, -160, solid(block(-24, -50, 24, 44, 3), blue, seam('M0,-50V44M-24,-18H24M-24,14H24', ice, 3)), 24)),
    solid(
      poly('-46,-194 46,-194 88,-150 88,-66 46,-22 -46,-22 -88,-66 -88,-150'),
      gold,
      dots('-20,-178 0,-178 20,-178', white, 4),
    ),
  );

/**
 * Ten rivets sit 36 degrees apart and 63 from the middle of `BALL`, within the window's smaller
 * radius of 68.
 */
export const submarine = () =>
  suit(
    tube('M48,-186V-226H72', steel, 12),
    solid(poly('-100,-110 -138,-160 -138,-70', 8), coral),
    solid(oval(0, -108, 116, 86), teal, seam('M-120,-48H120', white, 8)),
    solid(oval(0, -108, 76, 68), gold, around(10, dots('0,-63', brown, 2.5)), 5),
  );

export const airConditioner = () =>
  suit(
    solid(
      block(-120, -196, 120, -28, 22),
      white,
      dots('98,-176', green) + seam('M-100,-178H-70', silver, 6) + seam('M-100,-44H100', steel, 6),
    ),
    each('-94,-22 94,-22', tube('M-10,0q-6,10 0,18M10,0q-6,10 0,18', sky, 3)),
  );

export const thermos = (colour: string) =>
  suit(
    tube('M80,-156H108Q120,-156 120,-140V-110', steel, 9),
    solid(block(-54, -224, 54, -180, 14), silver),
    solid(
      block(-84, -190, 84, -18, 26),
      colour,
      each('-50,-40 50,-40 0,-34', patch(scallops(0, 0, 10, 10, 6), pink) + dots('0,0', gold, 4)),
    ),
  );

/**
 * The middle lamp is by far the largest and is painted last, down to -45, so it covers the top of
 * the green one, which begins at -50.
 */
export const trafficLight = () =>
  suit(
    solid(block(-84, -230, 84, -16, 30), coal),
    bead(0, -196, 23, red),
    bead(0, -36, 14, green),
    solid(oval(0, -108, 71, 63), gold, '', 5),
  );
