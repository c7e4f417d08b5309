/*
 * Draws headgear for jobs, sports, stories and weather. Most functions pass their parts to onHead
 * from back to front, so plumes, flaps and knots that should sit behind come first and badges
 * last. A few return a Wear instead, to place pieces in back, neck or ball as well as hat. Two
 * shared outlines, DOME and BROW, shape several of the helmets and bands. Flags such as lamp,
 * knot, feathers and bolt swap or add parts within the same drawing.
 */
import {
  brown,
  coal,
  cream,
  gold,
  green,
  ice,
  lilac,
  mint,
  navy,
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
  emblem,
  even,
  fanned,
  gleam,
  heartPath,
  onHead,
  poly,
  seam,
  solid,
  spikes,
  starPath,
  tube,
  twin,
  type Wear,
} from './tailor';

// What is worn on the head at work, in play and in tales. The leaves of the sprout stay in sight above it.

const DOME = even('M0,-222C44,-222 68,-200 70,-162Q36,-172 0,-172');
/**
 * Shared by headMirror, headband and visor, so a change here reshapes all three. The band is 20
 * units deep at both ends of the half outline: -184 to -164 in the middle and -162 to -142 at the
 * side.
 */
const BROW = even('M0,-184Q50,-184 82,-162L86,-142Q50,-164 0,-164');

/**
 * The lamp is the last part, so it covers the ridge that runs down the middle of the dome. Centred
 * at -194 with a radius of 17, it stays within the dome's height of -222 to -172.
 */
export const hardHat = (colour: string, lamp = false) =>
  onHead(
    solid(DOME, colour, seam('M0,-222V-176', light(colour), 16)),
    tube('M-80,-158Q0,-178 80,-158', colour, 9),
    lamp ? solid(oval(0, -194, 17), steel, dots('0,-194', '#FFF9C4', 11)) : '',
  );

export const fireHelmet = () =>
  onHead(
    solid(even('M0,-190L70,-184L106,-144Q56,-166 0,-160'), red),
    solid(DOME, red),
    solid(even('M0,-224L20,-212Q22,-184 0,-176'), gold, '', 5),
  );

/**
 * The peak is drawn over the band, whose lower edge at -166 it hides in the middle. The star goes
 * on last, since it lies across the crown and the top of the band.
 */
export const peakedCap = (colour: string, band = coal) =>
  onHead(
    solid(even('M0,-228Q50,-224 78,-204L56,-174L0,-174'), colour),
    solid(block(-58, -186, 58, -166, 5), band),
    solid(even('M0,-170L58,-168Q44,-146 0,-146'), coal, gleam('M-30,-160H-10', 4)),
    at(0, -201, solid(starPath, gold, '', 4), 0, 0.85),
  );

export const nurseCap = () =>
  onHead(
    solid(even('M0,-222L58,-210L46,-168Q20,-176 0,-176'), white, seam('M-54,-180Q0,-190 54,-180', rose)),
    at(0, -202, patch(heartPath, rose), 0, 0.8),
  );

export const headMirror = () =>
  onHead(
    solid(BROW, coal),
    solid(oval(-34, -178, 24), silver, dots('-34,-178', INK, 5) + gleam('M-48,-184q4,-9 12,-10', 4)),
  );

export const deerstalker = (colour: string) =>
  onHead(
    twin(solid('M50,-180Q90,-176 104,-150Q70,-150 46,-162z', colour)),
    solid(DOME, colour, seam('M-70,-196H70M-34,-220V-166M0,-222V-166M34,-220V-166', shade(colour, 0.4), 3)),
    twin(tube('M0,-224q22,-18 20,0z', brown, 2)),
  );

/**
 * The hat is drawn around 0,0 so that the turn of 7 degrees swings the brim and crown together
 * about the brow. The brim is a whole oval, and the crown painted after it hides the back edge.
 */
export const fedora = (colour: string, band = coal) =>
  onHead(
    at(
      0,
      -172,
      solid(oval(0, 2, 90, 17), colour) +
        solid(even('M0,-44Q30,-60 42,-42L50,-2Q26,6 0,6'), colour, seam('M-52,-10Q0,4 52,-10', band, 14)),
      7,
    ),
  );

export const cowboyHat = (colour: string) =>
  onHead(
    solid(even('M0,-220Q36,-240 44,-212L52,-170L0,-170'), colour, seam('M-54,-184H54', brown, 10)),
    solid(even('M0,-174Q80,-170 108,-202C116,-160 60,-150 0,-152'), colour),
  );

export const pirateHat = () =>
  onHead(
    solid(
      even('M0,-234C50,-234 52,-196 104,-190Q100,-160 76,-156Q40,-170 0,-168'),
      coal,
      seam('M-100,-184C-48,-190 -46,-226 0,-226S48,-190 100,-184', gold),
    ),
    emblem('anchor', 0, -195, 36),
  );

export const hornedHelmet = () =>
  onHead(
    twin(solid('M56,-196Q94,-196 96,-240C128,-200 100,-164 64,-168z', cream)),
    solid(DOME, silver, seam('M0,-222V-170', wood, 14)),
    tube('M-68,-164Q0,-180 68,-164', wood, 10),
  );

/**
 * The plume is first, so its root is tucked behind the shell. The slits are details of the visor
 * plate and not of the shell, and would have to move with that plate.
 */
export const knightHelmet = (plume: string) =>
  onHead(
    solid('M0,-206C10,-256 96,-256 112,-190Q84,-216 40,-196z', plume),
    solid(even('M0,-214C64,-214 96,-170 92,-104Q74,-100 66,-112L60,-150L0,-156'), silver),
    solid(even('M0,-200L74,-180L70,-152L0,-148'), steel, twin(seam('M12,-186v24M32,-182v20M52,-177v15'))),
  );

export const bambooHat = (colour = '#EBCB8B') =>
  onHead(
    solid(
      even('M0,-230L116,-162Q60,-148 0,-150'),
      colour,
      twin(seam('M0,-228L30,-152M0,-228L74,-154', shade(colour, 0.3), 3)),
    ),
  );

/**
 * The two ribbons go into back, apart from the cap itself. Within hat the dark band overlaps the
 * foot of the cap, and the mint piece must follow the band it sits on.
 */
export const scholarCap = (colour: string): Wear => ({
  back: twin(tube('M40,-196C90,-206 96,-160 124,-150', colour, 9)),
  hat:
    solid(poly('-58,-226 58,-226 48,-168 -48,-168', 8), colour, seam('M0,-226V-190', light(colour))) +
    solid(block(-56, -182, 56, -162, 6), shade(colour, 0.3)) +
    solid(block(-11, -183, 11, -163, 4), mint, '', 4),
});

export const officialHat = (colour: string) =>
  onHead(
    twin(tube('M40,-188H84', gold, 3), solid(oval(100, -190, 25, 15), colour, dots('100,-190', gold, 6))),
    solid(block(-34, -234, 34, -190, 20), colour),
    solid(even('M0,-208C40,-208 58,-194 58,-164Q30,-170 0,-170'), colour, seam('M-58,-174Q0,-184 58,-174', gold, 6)),
    bead(0, -190, 8, mint),
  );

/**
 * feathers changes three things at once: it adds the two long plumes with their INK marks, turns
 * the row of beads from rose to white, and leaves out the strings that hang at the sides. The
 * plumes are first in the list, so the crown covers the points where they start.
 */
export const operaCrown = (colour: string, feathers = false) =>
  onHead(
    feathers
      ? twin(
          tube('M36,-196C70,-270 130,-280 140,-214', wood, 5),
          seam('M66,-240l6,5M92,-254l2,7M120,-248l-4,6', INK, 3),
        )
      : '',
    solid(
      even('M0,-216Q56,-212 80,-156Q40,-172 0,-164'),
      colour,
      each('-44,-178 -22,-186 22,-186 44,-178', patch(oval(0, 0, 4), white)),
    ),
    each('-72,-186 -42,-212 42,-212 72,-186', bead(0, 0, 11, feathers ? white : rose)),
    bead(0, -204, 15, red),
    feathers ? '' : twin(tube('M80,-154V-112', white, 3), bead(80, -108, 6, rose)),
  );

/**
 * Each string is drawn at x = 0 with beads 16 units apart, and the pairs shift it sideways only.
 * The strings start at -214, so the board, which spans -226 to -208, has to come after them to
 * hide their upper ends.
 */
export const beadCrown = () =>
  onHead(
    solid(block(-36, -214, 36, -168, 6), gold),
    each(
      '-72,0 -54,0 54,0 72,0',
      seam('M0,-214V-160', INK, 2.5) + bead(0, -192, 5, red) + bead(0, -176, 5, mint) + bead(0, -160, 5, sun),
    ),
    solid(block(-84, -226, 84, -208, 4), coal, seam('M-84,-212H84', red)),
  );

export const skullcap = (colour: string) =>
  onHead(
    solid(
      even('M0,-214C36,-214 56,-196 58,-166Q30,-174 0,-174'),
      colour,
      seam('M-58,-174Q0,-186 58,-174', gold, 9) + twin(seam('M0,-214Q24,-204 28,-184', shade(colour, 0.4), 3)),
    ),
    bead(0, -218, 9, red),
  );

/**
 * The two horns are written out separately because their colours differ, which twin could not
 * give. They overlap around x = 0, where the white band hides the join, and the bells hang just
 * below the tips at ±116,-186.
 */
export const jesterHat = (one: string, other: string) =>
  onHead(
    solid('M6,-170C20,-240 100,-250 116,-186Q84,-204 66,-162z', other),
    solid('M10,-170C0,-246 -100,-250 -116,-186Q-84,-204 -66,-162z', one),
    twin(bead(116, -178, 10, gold)),
    tube('M-66,-162Q0,-180 66,-162', white, 10),
  );

/**
 * knot adds two tails behind the band and trades the white stripe for a single dot. The stripe is
 * still written then, but with a width of 0, which SVG does not paint.
 */
export const headband = (colour: string, knot = false) =>
  onHead(
    knot ? fanned(80, -156, [50, 95], solid('M0,0Q-14,-26 0,-50Q14,-26 0,0z', colour, '', 5)) : '',
    solid(
      BROW,
      colour,
      seam('M-84,-152Q0,-196 84,-152', white, knot ? 0 : 5) + (knot ? dots('0,-174', white, 6) : ''),
      5,
    ),
  );

export const headscarf = (colour: string) =>
  onHead(
    fanned(-80, -150, [-70, -120], solid('M0,0Q-16,-24 0,-46Q16,-24 0,0z', colour, '', 5)),
    solid(
      even('M0,-208C56,-208 86,-180 88,-140Q46,-166 0,-164'),
      colour,
      dots('-50,-178 -20,-192 14,-180 44,-190 64,-166', white),
    ),
  );

export const bikeHelmet = (colour: string) =>
  onHead(
    solid(
      even('M0,-220C56,-220 86,-190 88,-148Q44,-168 0,-162'),
      colour,
      twin(seam('M16,-206L20,-182M46,-198L56,-176', coal, 9)),
    ),
  );

/**
 * The racing stripe is two lines on the same path, white 24 wide and coal 6 wide, so 9 units of
 * white show on each side of the dark one. The visor is a separate part drawn over its lower end.
 */
export const crashHelmet = (colour: string) =>
  onHead(
    solid(
      even('M0,-214C72,-214 102,-166 96,-96Q76,-88 66,-100L60,-146L0,-150'),
      colour,
      seam('M0,-216V-150', white, 24) + seam('M0,-216V-150', coal, 6),
    ),
    solid(block(-62, -176, 62, -146, 14), sky, gleam('M-44,-164H-20', 5), 5),
  );

/**
 * Each goggle is an oval with a smaller one of the same centre inside it, leaving a gold rim 8
 * units wide at the sides and 7 at the top and bottom. They come last, over the strap.
 */
export const flyingCap = () =>
  onHead(
    solid(even('M0,-210C66,-210 96,-170 92,-100Q78,-84 66,-104L60,-150L0,-160'), brown),
    seam('M-84,-168Q0,-190 84,-168', coal, 10),
    twin(solid(oval(26, -180, 22, 18), gold, patch(oval(26, -180, 14, 11), sky), 5)),
  );

export const bucketHat = (colour: string) =>
  onHead(
    solid(poly('-44,-220 44,-220 58,-176 -58,-176', 14), colour),
    solid(even('M0,-186L58,-182L88,-148Q44,-160 0,-158'), colour, seam('M-72,-164Q0,-176 72,-164', light(colour), 3)),
  );

export const sunHelmet = () =>
  onHead(
    solid(even('M0,-190L66,-182L100,-150Q50,-156 0,-152'), '#EAD9A8'),
    solid(DOME, '#EAD9A8', seam('M-70,-172Q0,-186 70,-172', brown, 10)),
    bead(0, -224, 7, '#EAD9A8'),
  );

export const towelTurban = (colour: string) =>
  onHead(
    twin(solid(oval(82, -166, 24), colour, seam('M82,-166q8,-2 6,8t-18,-2t14,-20', shade(colour, 0.4), 3))),
    solid(
      even('M0,-216C46,-216 68,-196 72,-152Q36,-168 0,-166'),
      colour,
      seam('M-60,-176Q0,-196 30,-214M0,-168Q40,-180 58,-196', shade(colour, 0.3)),
    ),
  );

export const earmuffs = (colour: string) =>
  onHead(tube('M-84,-140C-84,-226 84,-226 84,-140', white, 5), twin(solid(scallops(86, -134, 22, 25, 9), colour)));

/**
 * The order is dome, side flaps, front trim: the trim has to cover both the dome's lower edge and
 * the upper inner corners of the flaps.
 */
export const furHat = (colour: string) =>
  onHead(
    solid(DOME, colour),
    twin(solid(scallops(84, -138, 19, 36, 9), cream)),
    solid(scallops(0, -178, 56, 17, 12), cream),
  );

export const shako = (colour: string) =>
  onHead(
    solid(scallops(44, -234, 11, 20, 7), white, '', 5),
    solid(
      poly('-50,-230 50,-230 44,-168 -44,-168'),
      colour,
      seam('M-48,-214Q0,-176 48,-214', gold, 5) + dots('0,-212', gold, 8),
    ),
    solid(even('M0,-174L50,-172Q40,-154 0,-154'), coal),
  );

export const featherCap = (colour: string) =>
  onHead(
    solid('M30,-186C40,-240 90,-250 112,-244C100,-210 70,-190 30,-186z', red, seam('M40,-192L96,-234', cream, 3), 5),
    solid('M-84,-160L-10,-228Q40,-214 66,-166z', colour),
    solid('M-92,-156L60,-192L72,-160Q0,-168 -92,-156z', light(colour, 0.3)),
  );

export const tiara = (gem: string) =>
  onHead(
    solid(even('M0,-226L16,-196L34,-208L40,-186L58,-190L52,-168Q26,-178 0,-178'), silver, '', 5),
    solid(spikes(0, -195, 11, 9, 2, 1), gem, '', 4),
  );

/**
 * A leaf is first set 84 units above the origin and turned by 35 degrees, and the fan then swings
 * it around 0,-108. At 22 degrees it lands near 31,-186 and at 74 degrees near 81,-131. The angles
 * cover only one side; twin supplies the other.
 */
export const laurels = () =>
  onHead(twin(fanned(0, -108, [22, 40, 58, 74], at(0, -84, solid(oval(0, 0, 17, 9), gold, '', 4.5), 35))));

/**
 * The seven stripes run from -130 to 130, past the widest point of the cloth at ±124, so that they
 * reach its edge at every height once solid trims them. The cloth is a full outline open around
 * the face, from -160 at the brow down to the side panels.
 */
export const nemes = () =>
  onHead(
    solid(
      even('M0,-212L62,-208L124,-112L84,-40L62,-46L66,-120Q60,-158 0,-160'),
      gold,
      [-196, -172, -148, -124, -100, -76, -54].map((y) => seam(`M-130,${y}H130`, navy, 10)).join(''),
    ),
    bead(0, -178, 11, teal),
  );

export const veil = (): Wear => ({
  back: solid(
    even('M0,-206C90,-206 116,-120 134,-40Q116,-14 96,-32Q70,-10 0,-30'),
    '#F6F3FF',
    twin(seam('M100,-120L114,-46', lilac)),
  ),
  hat: each(
    '-48,-174 48,-174 -24,-186 24,-186 0,-190',
    solid(scallops(0, 0, 12, 12, 6), white, dots('0,0', pink), 4.5),
  ),
});

/**
 * The three parts belong together: the cape behind, the hood around the head and the tied cord at
 * the neck. The hood's inner edge starts at -166 in the middle and swings out to the sides,
 * leaving the face open.
 */
export const cloak = (colour: string): Wear => ({
  back: solid(even('M0,-150L80,-130L120,-26Q60,-8 0,-20'), colour),
  hat: solid(even('M0,-230C60,-206 106,-170 96,-96Q84,-62 50,-54C80,-110 60,-164 0,-166'), colour),
  neck: twin(tube('M0,-46C20,-66 36,-36 0,-46L14,-24', colour, 5)),
});

export const antennae = (colour: string) =>
  onHead(twin(tube('M38,-184Q44,-218 74,-222', colour, 3), bead(80, -222, 13, colour)));

export const horns = (colour: string) =>
  onHead(twin(solid('M32,-180Q62,-190 68,-228C96,-196 82,-166 62,-160z', colour)));

/**
 * bolt replaces the three raindrops, so the two never appear together. The cloud is drawn last
 * because the bolt starts at -206, above the cloud's lower edge at about -192, and should seem to
 * come out from behind it.
 */
export const rainCloud = (colour: string, bolt = false) =>
  onHead(
    bolt
      ? solid(poly('-72,-206 -104,-160 -84,-160 -98,-120 -54,-174 -74,-174 -50,-206', 2), gold, '', 5)
      : each('-108,-168 -80,-162 -52,-172', tube('M2,-8l-4,12', sky, 4)),
    solid(scallops(-72, -214, 46, 22, 8), colour),
  );

/**
 * The lower edge has its joints at x = ±22 and ±66. The other colour fills the strip between those
 * two on each side, so the five panels alternate; move a joint and the patch must move too.
 */
export const umbrellaHat = (one: string, other: string) =>
  onHead(
    solid(
      'M-112,-172C-96,-246 96,-246 112,-172Q88,-188 66,-170Q44,-188 22,-170Q0,-188 -22,-170Q-44,-188 -66,-170Q-88,-188 -112,-172z',
      one,
      twin(patch('M0,-232Q20,-210 22,-166H66Q56,-216 0,-232z', other)),
    ),
  );

export const lilyPad = () =>
  onHead(
    solid(
      'M-108,-164C-90,-226 80,-236 110,-172Q84,-176 70,-158Q40,-178 10,-162Q-24,-178 -54,-156Q-78,-176 -108,-164z',
      green,
      seam('M0,-214L-64,-176M0,-214L-6,-174M0,-214L62,-178', pine),
    ),
    bead(52, -200, 7, ice),
  );

export const snowCap = () =>
  onHead(
    solid(
      'M-84,-150C-90,-230 90,-230 84,-150Q74,-128 62,-156Q50,-144 38,-164Q26,-136 14,-166Q-10,-154 -26,-168Q-40,-132 -52,-160Q-70,-132 -84,-150z',
      white,
    ),
  );

/**
 * The three loose bubbles are listed after the foam, so they stay whole where they touch it.
 */
export const bubbles = () =>
  onHead(
    solid(scallops(0, -192, 62, 24, 9), white),
    each('-84,-204 78,-220 100,-180', solid(oval(0, 0, 11), ice, gleam('M-4,-2l2,-3', 3), 4)),
  );

/**
 * The strap runs right across the brow and is hidden in the middle by the mask drawn over it, so
 * it needs no gap of its own.
 */
export const sleepMask = (colour: string) =>
  onHead(
    seam('M-84,-146Q0,-190 84,-146', INK, 7),
    solid(even('M0,-190C70,-204 70,-146 26,-148Q10,-150 0,-158'), colour, twin(seam('M16,-172q12,11 24,0')), 5),
  );

export const visor = (colour: string) =>
  onHead(solid(BROW, white, '', 5), solid('M-56,-166Q20,-186 106,-150Q60,-136 -56,-166z', colour));

/**
 * Each stamp is a flower and its gold centre joined into one string, so the two always move
 * together.
 */
export const swimCap = (colour: string) =>
  onHead(
    solid(
      even('M0,-204C60,-204 88,-172 90,-132Q50,-164 0,-162'),
      colour,
      each('-54,-172 -18,-186 20,-184 56,-170', patch(scallops(0, 0, 9, 9, 5), white) + dots('0,0', gold, 4)),
    ),
  );

/**
 * The parts go to ball and neck and not through onHead. In ball the side bolts come first, tucked
 * under the shell. The window is 77 by 69 inside a shell of 98 by 94 and is centred 8 units lower,
 * which makes the metal wider above the face (33 units) than below it (17).
 */
export const diveHelmet = (): Wear => ({
  ball:
    twin(solid(block(84, -156, 112, -118, 8), orange)) +
    solid(oval(0, -116, 98, 94), '#E3A857', gleam('M-66,-164Q-52,-188 -28,-194')) +
    solid(oval(0, -108, 77, 69), brown, around(10, dots('0,-64', gold, 3.5)), 5),
  neck: solid(block(-76, -44, 76, -20), '#E3A857', dots('-50,-32 0,-32 50,-32', brown, 4)),
});

/** Something that sits on the head, beside the sprout. */
export const perched = (name: string, size = 70) => onHead(emblem(name, -48, -178 - size * 0.4, size, -14));
