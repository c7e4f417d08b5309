/*
 * Turns a few colours into animal hoods, each returned as a Wear whose ball string holds the whole
 * picture. The functions describe only what sets an animal apart, as a Hood, and hood stacks those
 * parts in a fixed order: behind, the coloured hood with its print, the light fluffy opening for
 * the face, then front. Choosing the right slot therefore decides what hides what. The shared
 * ears, tails, snouts and eyes are placed to fit the default outline and the opening, so changing
 * either of those affects many animals at once.
 */
import {
  blue,
  brown,
  coal,
  cream,
  gold,
  green,
  ice,
  lilac,
  mint,
  orange,
  pine,
  pink,
  red,
  rose,
  sand,
  sky,
  steel,
  sun,
  teal,
  violet,
  white,
  wood,
} from '../dyes';
import { at, INK, light, oval, patch, scallops, shade, shape } from '../pen';
import {
  around,
  bead,
  dots,
  each,
  even,
  fanned,
  gleam,
  poly,
  seam,
  solid,
  spikes,
  tube,
  twin,
  type Wear,
} from './tailor';

// A mibo is no animal, but it likes to dress as one: its fluff looks out of every hood.

interface Hood {
  /** Ears, horns and tails. */
  behind?: string;
  /**
   * Markings on the cloth, handed to solid together with the outline. The face opening is painted
   * afterwards and covers whatever reaches into it.
   */
  print?: string;
  /** The animal's own face, on the forehead. */
  front?: string;
  /**
   * Path data for the outline of the hood, ROUND unless given. It replaces only the coloured
   * shape; the face opening stays where it is, so a custom cut still has to surround it.
   */
  cut?: string;
}

/**
 * Right half of the outline, which even completes on the left, so it has to begin and end at x 0.
 * It spans -208 to -18 in height and 98 to either side; ears, tails and plates are measured
 * against these numbers.
 */
const ROUND = even('M0,-208C64,-208 98,-164 98,-106C98,-48 62,-18 0,-18');

/**
 * The order of the sum is the order of painting. The opening is centred on 0,-107 and reaches 67
 * sideways and 59 up and down, so its rim runs roughly from -166 to -48, which leaves the forehead
 * above it for front. Parts that are left out default to an empty string and add nothing.
 */
const hood = (colour: string, { behind = '', print = '', front = '', cut = ROUND }: Hood): Wear => ({
  ball: behind + solid(cut, colour, print) + shape(scallops(0, -107, 67, 59, 12, 15), light(colour, 0.8), 3.5) + front,
});

/**
 * Only the right eye is given and twin adds the left. The white glint comes second, as it would
 * vanish under the dark dot otherwise.
 */
const beadyEyes = twin(dots('30,-186', INK, 5.5), dots('32,-188', white, 1.8));
const snout = (colour = cream) => patch(oval(0, -181, 16, 11), colour) + patch(oval(0, -185, 7, 5), INK);
/**
 * Meant for behind: the lower corners overlap the edge of the hood, which is painted later and
 * hides the foot of the ear.
 */
const pointedEars = (colour: string, inner = pink) =>
  twin(solid(poly('26,-196 86,-236 92,-154', 12), colour, patch(poly('50,-192 78,-214 80,-172'), inner)));
/**
 * The inner patch scales with the ear: size 27 gives an inner radius of 14.85 and size 40 gives
 * 22.
 */
const roundEars = (colour: string, inner: string, size = 27) =>
  twin(solid(oval(70, -190, size), colour, patch(oval(71, -191, size * 0.55), inner)));
/**
 * Needs to go in front, as the eyeballs sit across the top edge of the hood. The pupil is moved 2
 * units towards the middle, and twin mirrors that too: x 54 puts the pupils at 52 and -52, so the
 * eyes turn slightly inwards.
 */
const bulgingEyes = (colour: string, x: number, y: number) =>
  twin(bead(x, y, 24, colour), patch(oval(x, y, 14), white), dots(`${x - 2},${y}`, INK, 7));
const beak = (colour = orange) => solid(poly('-17,-184 0,-194 17,-184 0,-166', 5), colour, '', 4.5);
/**
 * The four points follow the upper rim of the face opening, which is at about -165 for x 13 and
 * -157 for x 36, so the teeth point down into the face. If the opening in hood changes, these
 * points have to change with it.
 */
const teeth = each('-36,-156 -13,-163 13,-163 36,-156', solid(poly('-10,-8 10,-8 0,10', 2), white, '', 3.5));
/**
 * Starts on the lower left edge of ROUND and curls up to the left, so it belongs in behind, where
 * the hood covers its root. There is no twin here, as it would give a second tail.
 */
const tail = (colour: string, width = 14) => tube('M-70,-40C-120,-30 -138,-70 -124,-112', colour, width);

/**
 * The cut rises to a point at -222 instead of -208, and the seam runs down from there to just
 * above the face opening. hood returns only ball, so the cords can be added as neck without
 * replacing anything.
 */
export const hoodie = (colour: string): Wear => ({
  ...hood(colour, {
    cut: even('M0,-222C50,-206 98,-170 98,-106C98,-48 62,-18 0,-18'),
    print: seam('M0,-220V-170', shade(colour, 0.3)),
  }),
  neck: twin(tube('M22,-48Q28,-34 24,-18', white, 3)),
});

/**
 * The whiskers run out to x 112, past the hood's edge at 98, and lie on top of it, which is why
 * they are in front and not in print.
 */
export const catHood = (colour: string, marks: string) =>
  hood(colour, {
    behind: tail(marks) + pointedEars(colour),
    print: seam('M0,-204V-182M-20,-202L-17,-184M20,-202L17,-184', marks, 8),
    front: twin(seam('M76,-134L110,-144M78,-122L112,-120', INK, 3.5)),
  });

/**
 * The ears are in front, unlike pointedEars, so that they hang down over the hood. The patch in
 * print has no twin and marks one eye only; the eye itself stays visible because front is painted
 * later.
 */
export const dogHood = (colour: string, ears: string) =>
  hood(colour, {
    print: patch(oval(32, -188, 20, 17), ears),
    front: twin(solid('M54,-198C100,-214 130,-150 118,-122C96,-104 74,-140 54,-198z', ears)) + beadyEyes + snout(),
  });

/**
 * An ear is drawn upright and then turned by 32 degrees around its foot. It reaches from 94 above
 * that pivot to 14 below it, and the lower end disappears under the hood.
 */
export const rabbitHood = (colour: string) =>
  hood(colour, {
    behind: twin(at(48, -186, solid(oval(0, -40, 21, 54), colour, patch(oval(0, -40, 9, 38), pink)), 32)),
    front: beadyEyes + patch(oval(0, -181, 6, 4.5), rose),
  });

export const bearHood = (colour: string) =>
  hood(colour, { behind: roundEars(colour, cream), front: beadyEyes + snout() });

/**
 * The thick band passes the middle at -38 and is 26 wide, so it covers about -51 to -25, just
 * under the face opening. The eyes are white dots on dark patches here, because beadyEyes would
 * not show on them.
 */
export const pandaHood = () =>
  hood(white, {
    behind: roundEars(coal, coal),
    print: seam('M-99,-66Q0,-10 99,-66', coal, 26),
    front: twin(at(32, -184, patch(oval(0, 0, 15, 11), coal), 25), dots('30,-186', white, 3.5)) + snout(white),
  });

/**
 * The rings on the tail have to follow tail(orange) in the sum, or the tail would cover them. The
 * side stripes begin at x 99, just outside the edge, so that they run inwards from it.
 */
export const tigerHood = () =>
  hood(orange, {
    behind: tail(orange) + seam('M-134,-84h14M-122,-50l10,-8', INK, 6) + roundEars(orange, cream, 23),
    print: twin(patch('M99,-160L66,-150L99,-140zM99,-130L74,-122L99,-112zM84,-56L56,-54L72,-36z', INK)),
    front: seam('M-14,-199H14M-11,-188H11M-16,-177H16M0,-199V-177', INK, 4.5),
  });

/**
 * The mane is 110 by 98 and the cut only 84 by 86, so a ring of mane stays visible around the
 * hood, 26 units wide at the sides if the wavy edge is left aside. The ears come after the mane
 * and so lie on it.
 */
export const lionHood = () =>
  hood(gold, {
    behind: solid(scallops(0, -118, 110, 98, 13), '#D98448') + roundEars(gold, cream, 19),
    cut: oval(0, -114, 84, 86),
    front: beadyEyes + snout(),
  });

export const foxHood = (colour: string) =>
  hood(colour, {
    behind:
      solid(
        'M-60,-30C-140,-14 -156,-100 -128,-164C-110,-130 -80,-120 -60,-30z',
        colour,
        patch(oval(-132, -158, 40, 36), white),
      ) + pointedEars(colour, coal),
    print: twin(patch(oval(70, -60, 46, 50), white)),
    front: twin(seam('M22,-184q9,-9 18,-3')) + patch(oval(0, -178, 7, 5), INK),
  });

export const mouseHood = () =>
  hood('#C4C2D9', {
    behind: tail(pink, 4) + roundEars('#C4C2D9', pink, 40),
    front: beadyEyes + bead(0, -179, 6, rose),
  });

export const koalaHood = () =>
  hood('#B4BCCF', {
    behind: twin(solid(scallops(90, -172, 34, 34, 8), '#B4BCCF', patch(oval(90, -170, 20), white))),
    front: beadyEyes + patch(oval(0, -185, 12, 15), coal),
  });

/**
 * The ears are centred at x 100, right beside the edge at 98, so about half of each shows. The
 * sand ovals reach from -2 to 54, so they and their mirror images meet in the middle as one shape.
 */
export const monkeyHood = () =>
  hood(brown, {
    behind:
      tube('M-70,-36C-140,-20 -146,-84 -120,-80', brown, 8) +
      twin(solid(oval(100, -140, 24), brown, patch(oval(102, -140, 13), sand))),
    print: twin(patch(oval(26, -176, 28, 24), sand)),
    front: beadyEyes,
  });

export const pigHood = () =>
  hood(pink, {
    front:
      twin(solid(poly('44,-204 100,-212 88,-160', 12), rose)) +
      solid(oval(0, -184, 21, 14), rose, dots('-7,-184 7,-184', INK, 3.5), 4.5),
  });

/**
 * scallops gives path data and not finished markup, so three blots can be joined into a single
 * path for one patch. They are placed unevenly, hence no twin.
 */
export const cowHood = () =>
  hood(white, {
    behind: twin(
      solid('M40,-196Q70,-200 68,-234Q96,-204 66,-176z', sun),
      at(104, -164, solid(oval(0, 0, 26, 14), coal), -14),
    ),
    print: patch(scallops(-54, -180, 30, 26, 5) + scallops(74, -52, 30, 26, 5) + scallops(-80, -56, 20, 20, 5), coal),
    front: solid(oval(0, -181, 21, 12), pink, dots('-8,-181 8,-181', INK, 3), 4.5),
  });

export const deerHood = () =>
  hood(wood, {
    behind: twin(
      tube('M44,-190Q78,-214 84,-254M70,-216L104,-222', cream, 8),
      at(102, -170, solid(oval(0, 0, 25, 13), wood), -20),
    ),
    print: twin(dots('62,-172 80,-146 66,-50', cream)),
    front: beadyEyes + bead(0, -181, 9, red),
  });

export const elephantHood = () =>
  hood('#B5C6EA', {
    behind: twin(
      solid('M60,-180C130,-230 158,-150 132,-104Q110,-76 70,-100z', '#B5C6EA', patch(oval(106, -150, 24, 34), pink)),
    ),
    front: beadyEyes + tube('M0,-180C-4,-216 30,-228 52,-216', '#B5C6EA', 17),
  });

/**
 * The square in the x position makes each step outwards smaller, so the mane bends along the left
 * edge of the hood: the beads land at x -66, -78, -88 and -96 while y goes from -190 to -106 in
 * steps of 28. A fifth colour would need a look at where it lands, since the formula was not
 * bounded for longer lists.
 */
export const unicornHood = () =>
  hood(white, {
    behind:
      [rose, gold, mint, lilac]
        .map((colour, index) => bead(-66 - index * 13 + index ** 2, -190 + index * 28, 24, colour))
        .join('') + twin(solid(poly('44,-194 78,-226 82,-170', 10), white)),
    front:
      twin(seam('M24,-186q9,8 18,0')) +
      at(6, -180, solid(poly('-14,0 0,-68 14,0', 4), gold, seam('M-14,-12L14,-22M-14,-32L14,-42', orange), 5), 20),
  });

export const frogHood = () =>
  hood(green, {
    print: patch(oval(0, -20, 56, 36), cream),
    front: bulgingEyes(green, 54, -198) + dots('-7,-182 7,-182', INK, 2.5),
  });

export const chickHood = (colour = '#FFE566') =>
  hood(colour, {
    behind: fanned(0, -196, [-34, 34, 0], solid(oval(0, -18, 12, 20), red, '', 5)),
    front: beadyEyes + beak(),
  });

export const penguinHood = () =>
  hood('#5F6690', {
    print: patch(oval(0, -60, 72, 60), white) + twin(patch(oval(30, -184, 14), white)),
    front: beadyEyes + beak(gold),
  });

export const owlHood = () =>
  hood('#B08A6E', {
    behind: twin(solid(poly('40,-200 96,-228 88,-160'), brown)),
    print: each('-44,-42 -15,-34 15,-34 44,-42', seam('M-9,0Q0,10 9,0', cream)),
    front: twin(bead(30, -188, 21, sun), dots('29,-188', INK, 9)) + beak(),
  });

/**
 * The cut is drawn up to a point at -232, so the fin is part of the hood's own outline and needs
 * no shape in behind.
 */
export const sharkHood = () =>
  hood('#7FA8D9', {
    behind: solid('M-70,-50Q-110,-56 -122,-104Q-146,-70 -126,-48Q-144,-30 -130,-12Q-100,-34 -60,-24z', '#7FA8D9'),
    cut: even('M0,-232C56,-214 98,-166 98,-106C98,-48 62,-18 0,-18'),
    print: patch(oval(0, -30, 60, 40), white) + twin(seam('M76,-146l12,-4M80,-134l12,-3', INK, 3)),
    front: beadyEyes + teeth,
  });

export const whaleHood = () =>
  hood(blue, {
    behind:
      solid(
        'M-70,-40Q-140,-50 -128,-136Q-150,-150 -146,-176Q-122,-174 -116,-158Q-104,-178 -84,-176Q-86,-146 -104,-136L-80,-100z',
        blue,
      ) + tube('M50,-196V-220Q50,-240 76,-232M50,-214Q66,-222 82,-208', ice, 5),
    print: patch(oval(0, -20, 90, 44), white) + seam('M-36,-50V-20M0,-50V-16M36,-50V-20', sky),
    front: beadyEyes,
  });

/**
 * A plate is drawn once, with its foot 88 and its tip 126 from the pivot at 0,-110. The hood's
 * edge is about 98 to 100 from that pivot, so roughly 10 units of foot are hidden and the rest
 * stands out like a ray.
 */
export const dinosaurHood = (colour: string, plates: string) =>
  hood(colour, {
    behind:
      solid('M-60,-24Q-120,-14 -146,-70Q-110,-60 -84,-84z', colour) +
      fanned(0, -110, [-72, -48, -24, 24, 48], solid(poly('-20,-88 0,-126 20,-88'), plates)),
    print: patch(oval(0, -20, 50, 34), cream),
    front: beadyEyes + teeth,
  });

export const dragonHood = (colour: string) =>
  hood(colour, {
    behind: twin(solid(spikes(78, -150, 46, 28, 7), teal), tube('M40,-196L66,-244M54,-222L84,-226', gold, 9)),
    print: each('-40,-40 -14,-32 14,-32 40,-40', seam('M-10,0Q0,12 10,0', gold)),
    front:
      beadyEyes +
      twin(tube('M14,-176C50,-160 84,-196 118,-178', gold, 2)) +
      solid(oval(0, -178, 17, 10), gold, dots('-6,-178 6,-178', INK, 2.5), 4),
  });

export const snakeHood = (colour: string) =>
  hood(colour, {
    behind: tube('M-60,-30C-150,-6 -150,-70 -122,-84S-112,-130 -134,-140', colour, 15),
    print: twin(each('82,-150 86,-112 72,-62', patch(poly('0,-13 9,0 0,13 -9,0', 2), gold))),
    front: bulgingEyes(colour, 42, -196) + tube('M0,-180V-166M0,-166L-7,-158M0,-166L7,-158', red, 2),
  });

export const horseHood = (colour: string, mane: string) =>
  hood(colour, {
    behind:
      solid('M-70,-60C-130,-100 -150,-50 -134,-10Q-104,-44 -66,-34z', mane) +
      twin(at(58, -190, solid(oval(0, -18, 16, 32), colour, patch(oval(0, -18, 7, 19), pink)), 22)),
    front:
      solid(scallops(0, -204, 26, 13, 7), mane, '', 4.5) +
      twin(dots('42,-180', INK, 5.5)) +
      solid(oval(0, -174, 24, 13), cream, dots('-9,-174 9,-174', INK, 3), 4.5),
  });

/**
 * The cut is a wavy closed path straight from scallops, so it must not go through even, which
 * expects a half outline. The spiral is drawn over the bead to make a curled horn.
 */
export const ramHood = () =>
  hood(white, {
    cut: scallops(0, -112, 92, 88, 14),
    front:
      twin(bead(84, -174, 31, sand), seam('M62,-190C84,-206 112,-184 100,-164C90,-152 72,-166 84,-176')) + beadyEyes,
  });

export const danceLion = (colour: string) =>
  hood(colour, {
    behind: twin(solid(scallops(92, -186, 22, 22, 7), white, dots('92,-186', colour, 11))),
    print: each('-50,-44 -18,-32 18,-32 50,-44', seam('M-12,0Q0,14 12,0', gold, 6)),
    front:
      twin(
        solid(scallops(42, -200, 28, 24, 9), white),
        bead(42, -194, 17, gold),
        dots('41,-194', INK, 9),
        dots('44,-198', white, 3),
      ) +
      bead(0, -180, 12, pine) +
      solid(poly('-10,-202 0,-232 10,-202'), gold, '', 5),
  });

/**
 * The gills are centred 110 units from the pivot and reach 24 further in and out, so they cover 86
 * to 134 and the hood hides their inner ends.
 */
export const axolotlHood = () =>
  hood('#FFD3E2', {
    behind: fanned(0, -116, [-82, -60, -38, 38, 60, 82], solid(scallops(0, -110, 10, 24, 8), rose, '', 5)),
    front: beadyEyes + seam('M-9,-183Q0,-175 9,-183'),
  });

/**
 * The spines reach well beyond the smaller oval cut and frame it on all sides. The red bead is
 * given without twin and in front, so it sits on one side, over hood and spines.
 */
export const hedgehogHood = () =>
  hood(sand, {
    behind: solid(spikes(0, -122, 120, 94, 17, 3), brown),
    cut: oval(0, -108, 82, 86),
    front: bead(70, -200, 17, red) + twin(dots('26,-180', INK, 4.5)) + dots('0,-176', INK, 6),
  });

/**
 * This cut ends at -28, 10 units higher than ROUND, which leaves more of the arms in view below
 * it. The suckers follow the arms in the same twin call, so they are painted on top of them.
 */
export const octopusHood = (colour: string) =>
  hood(colour, {
    behind: twin(
      tube('M70,-70C110,-30 136,-50 128,-80M56,-46C70,-4 108,-6 112,-24M20,-36Q24,-4 52,-8', colour, 17),
      dots('112,-48 126,-58 86,-13 100,-14', cream, 3.5),
    ),
    cut: even('M0,-218C76,-218 104,-170 96,-116C90,-60 62,-28 0,-28'),
    print: dots('-46,-188 54,-180', light(colour), 11) + dots('-18,-200 32,-198', light(colour), 6),
  });

/**
 * The eyes are in behind, not in front: their stalks start at -180, just below the edge of the cut
 * there, so the hood hides the feet and the eyes stand above it. Stalk, eyeball and pupil must
 * stay in that order.
 */
export const crabHood = () =>
  hood(red, {
    behind: twin(
      tube('M80,-130Q112,-140 114,-170M80,-54L118,-42L124,-22M60,-36L92,-24L96,-8', red, 7),
      solid('M114,-160C80,-170 86,-214 106,-220L114,-192L130,-216C150,-200 142,-164 114,-160z', red),
      tube('M34,-180V-208', red, 6),
      bead(34, -214, 13, white),
      dots('33,-214', INK, 6),
    ),
    cut: oval(0, -106, 102, 84),
  });

export const pufferHood = () =>
  hood(sun, {
    behind: around(16, solid(poly('-10,-86 0,-118 10,-86', 3), cream, '', 5), 11),
    print: patch(oval(0, -24, 90, 50), white) + dots('-60,-172 60,-172 0,-194', wood),
    front: beadyEyes,
  });

/**
 * The cut is a full closed outline, left side included, with the middle wave of the hem crossing
 * the centre line from 26 to -26. It is therefore passed on without even.
 */
export const jellyfishHood = (colour: string) =>
  hood(colour, {
    behind: twin(tube('M84,-60q22,16 6,30t8,24M50,-50q-12,14 0,24t-2,20M14,-50q-10,14 0,24t0,20', light(colour), 6)),
    cut: 'M0,-212C80,-212 112,-140 110,-62Q92,-36 72,-50Q50,-26 26,-42Q0,-22 -26,-42Q-50,-26 -72,-50Q-92,-36 -110,-62C-112,-140 -80,-212 0,-212z',
    print: gleam('M-74,-156Q-62,-186 -34,-194', 9) + dots('44,-186 66,-166', white, 6),
  });

export const beeHood = () =>
  hood(gold, {
    behind: twin(
      at(104, -160, solid(oval(0, 0, 40, 24), ice), -40),
      tube('M36,-196Q44,-224 68,-226', coal, 2),
      bead(72, -226, 8, coal),
    ),
    print: seam('M-99,-168Q0,-200 99,-168M-99,-118H99M-99,-64Q0,-16 99,-64', coal, 17),
  });

export const ladybirdHood = () =>
  hood(red, {
    behind: twin(tube('M30,-196Q40,-230 66,-222', coal, 2), bead(70, -220, 8, coal)),
    print:
      patch(oval(0, -210, 60, 36), coal) +
      twin(dots('76,-152 58,-46 90,-100', coal, 13), dots('24,-192', white, 6)) +
      seam('M0,-50V-16'),
  });

/**
 * The fins fan out to the left from a pivot on that side of the hood. The middle angle, -88,
 * stands last in the list so that its fin lies over the other two.
 */
export const goldfishHood = (colour: string) =>
  hood(colour, {
    behind: fanned(
      -70,
      -96,
      [-124, -52, -88],
      solid('M0,0C-36,-40 -20,-76 0,-76S36,-40 0,0z', light(colour, 0.4), seam('M0,-20V-60', colour)),
    ),
    print: patch(scallops(0, -30, 70, 30, 9), white),
    front: bulgingEyes(colour, 62, -188) + solid(oval(0, -186, 12, 10), pink, dots('0,-186', INK, 3.5), 4.5),
  });

/**
 * The jagged cheeks are part of the cut, whose points go out to x 114. It is still a half outline
 * that starts and ends at x 0, as even requires.
 */
export const wolfHood = () =>
  hood(steel, {
    behind: solid('M-60,-30C-130,-10 -150,-70 -140,-120L-120,-104L-110,-122z', steel) + pointedEars(steel, violet),
    cut: even('M0,-208C60,-208 88,-176 94,-146L114,-128L98,-118L108,-96L94,-88C86,-42 56,-18 0,-18'),
    front: twin(seam('M20,-190L42,-196'), dots('31,-185', INK, 4.5)) + snout(white) + teeth,
  });
