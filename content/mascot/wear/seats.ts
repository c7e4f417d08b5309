/*
 * Builds drawings of seats, tables, instruments and open vessels as strings of SVG path marks,
 * sorted into the parts of a Wear. What belongs at the back goes into behind and what belongs in
 * front into seat; a few pieces go through a placing helper instead. Within a part the strings are
 * joined in paint order, so a later shape covers the joins and loose ends of an earlier one.
 * Coordinates centre on x = 0, and y grows more negative upwards. Paths given to even describe the
 * right side, starting and ending at x = 0. Where tucked is spread it comes first, so the parts
 * written after it win.
 */
import {
  blue,
  brown,
  coal,
  cocoa,
  cream,
  gold,
  green,
  lime,
  orange,
  pine,
  pink,
  red,
  sand,
  silver,
  sky,
  steel,
  teal,
  violet,
  white,
  wood,
} from '../dyes';
import { at, curve, INK, light, oval, patch, scallops, shade, shape } from '../pen';
import {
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
  seat,
  solid,
  standing,
  starPath,
  tube,
  tucked,
  twin,
  type Wear,
} from './tailor';

// Things to sit in. Their fronts end below the face.

/** Something with an open top: the far side of its rim lies behind the mibo. */
const vessel = (front: string, within: string, behind = '', wide = 112): Wear => ({
  behind: behind + solid(oval(0, -70, wide, 20), within),
  seat: front,
});

/**
 * Shared by bowl, teacup and nest. Its top corner at 114,-72 has to meet the rim that vessel
 * draws, which reaches 112 to the side at y = -70, so move the two together.
 */
const BOWL = even('M0,-54Q76,-54 114,-72C112,-30 76,-12 50,-12L0,-12');
/**
 * The t command reflects the previous control point, so the second bend curves the other way: the
 * wisp goes from y = -132 to -158 to -184. At x = 112 it rises beside the face, not across it.
 */
const steam = twin(tube('M112,-132q-12,-14 0,-26t0,-26', white, 4));

/**
 * The two sticks are passed as the back layer, which vessel paints before the rim oval. Their
 * lower ends at -70,-80 and -60,-84 fall inside that oval, so they look dipped in.
 */
export const bowl = (colour: string, within: string) =>
  vessel(
    solid(BOWL, colour, seam('M-114,-56Q0,-22 114,-56', white, 7) + dots('-40,-24 0,-22 40,-24', white, 4)),
    within,
    tube('M-70,-80L-128,-196M-60,-84L-104,-206', wood, 3),
  );

/**
 * One number shapes a whole strand, and strands get longer towards the sides. For x = 66 it starts
 * at 22,-202, bends to 75.9,-176 and ends at 86.9,-128; for x = 0 it stops at y = -172, high above
 * the face. The middle strand is listed last, out of order, to lie over its neighbours.
 */
export const noodles = () =>
  onHead(
    ...[-66, -44, -22, 22, 44, 66, 0].map((x) =>
      tube(`M${x / 3},-202Q${x * 1.2},-204 ${x * 1.15},-176t${x / 6},${Math.abs(x) / 1.5 + 4}`, '#FFE39A', 8),
    ),
    emblem('fish-cake-with-swirl', 46, -196, 44),
  );

/**
 * The handle comes first in the front string so that the cup covers both its ends.
 */
export const teacup = (colour: string, drink: string): Wear => ({
  ...tucked,
  ...vessel(
    tube('M-104,-56C-150,-66 -140,-16 -84,-26', colour, 7) +
      solid(oval(0, -6, 104, 11), colour) +
      solid(BOWL, colour, each('-50,-36 0,-32 50,-36', at(0, 0, patch(heartPath, white), 0, 0.6))),
    drink,
  ),
});

/**
 * The broth colour is used twice, for the far side of the rim and for the wide line along the
 * front edge, so that the pot looks full to the brim. The handles end at x = 106, under the body
 * painted after them.
 */
export const hotPot = (metal: string, broth: string) =>
  vessel(
    twin(tube('M110,-54h20v18h-24', metal, 5)) +
      solid(
        even('M0,-52Q76,-52 114,-70L106,-26Q100,-10 70,-10L0,-10'),
        metal,
        seam('M-114,-62Q0,-28 114,-62', broth, 14),
      ),
    broth,
    steam,
  );

/**
 * The spill is painted after the steel rim because it has to run over it. It shares the brew
 * colour with the inside and the bubbles, which sit in the back layer.
 */
export const cauldron = (brew: string) =>
  vessel(
    solid(even('M0,-56L104,-64C130,-20 80,-6 0,-6'), coal) +
      tube('M-110,-68Q0,-38 110,-68', steel, 9) +
      solid('M-70,-62Q-40,-52 -20,-54Q-24,-20 -38,-40Q-60,-18 -70,-62z', brew, '', 4),
    brew,
    bead(-120, -134, 12, brew) + bead(-106, -178, 8, brew) + bead(112, -190, 10, brew),
  );

export const steamer = () =>
  vessel(
    solid(
      even('M0,-52Q76,-52 114,-68L114,-24Q76,-8 0,-8'),
      sand,
      seam('M-114,-46Q0,-16 114,-46', wood, 5) + seam('M-70,-56V-14M0,-52V-8M70,-56V-14', wood, 3),
    ),
    wood,
    steam,
  );

/**
 * The rim is the second piece, as it must hide the top edge of the pot: it covers y = -64 to -36
 * while the pot begins at -44.
 */
export const flowerPot = (colour: string) =>
  seat(
    solid(poly('-88,-44 88,-44 72,-8 -72,-8'), colour),
    solid(block(-100, -64, 100, -36, 8), light(colour, 0.2), dots('-60,-50 -20,-50 20,-50 60,-50', white, 4)),
  );

/**
 * The feet are painted before the tub and reach from y = -16 to 4. The tub ends at -8, so just
 * their lower part shows. The foam comes last, over the white rim.
 */
export const bathtub = (colour: string): Wear => ({
  ...tucked,
  behind: tube('M-122,-60V-176q0,-20 22,-16', silver, 5),
  seat:
    twin(bead(80, -6, 10, gold)) +
    solid(even('M0,-58L128,-58C124,-14 96,-8 60,-8L0,-8'), colour) +
    tube('M-130,-56H130', white, 8) +
    twin(solid(scallops(94, -70, 28, 14, 7), white, '', 5)),
});

/**
 * The staves go through twin, but the hoop does not, since its path already runs from x = -112 to
 * 112.
 */
export const barrel = (): Wear => ({
  ...tucked,
  ...vessel(
    solid(
      even('M0,-52Q76,-52 112,-70L100,-8Q60,4 0,4'),
      wood,
      twin(seam('M18,-52V4M54,-56L50,2M86,-62L78,0', brown, 3)) + seam('M-112,-36Q0,-6 112,-36', steel, 8),
    ),
    sky,
    steam,
  ),
});

/**
 * The far flaps are in the back layer and the near ones in front, which makes the box look open.
 * The arrow on the front goes up to 62,-40, jumps to 54,-32 and draws the head back through 62,-40
 * to 70,-32.
 */
export const cardboardBox = (): Wear => ({
  behind: twin(solid(poly('60,-66 104,-66 142,-112 96,-120', 3), cocoa)),
  seat:
    solid(
      block(-104, -62, 104, -8, 4),
      wood,
      seam('M0,-62V-38', cream, 20) + seam('M62,-20V-40m-8,8l8,-8l8,8M-84,-24h34', brown),
    ) + twin(solid(poly('104,-62 140,-38 128,-24 104,-40', 3), sand, '', 5)),
});

/**
 * The lid reaches down to y = -50, behind the front that starts at -58, so no gap opens between
 * them. The coins are painted before the front, which cuts off their lower edges; none lies
 * between x = -76 and 78.
 */
export const treasureChest = (): Wear => ({
  ...tucked,
  behind: solid(block(-116, -190, 116, -50, 36), brown, patch(block(-102, -176, 102, -50, 26), red)),
  seat:
    each('-98,-68 -76,-64 78,-64 100,-68', bead(0, 0, 13, gold)) +
    solid(block(-116, -58, 116, 0, 6), brown, twin(seam('M84,-58V0', gold, 14))) +
    solid(block(-15, -56, 15, -22, 6), gold, dots('0,-40', INK), 5),
});

export const nest = () =>
  seat(
    solid(BOWL, wood, seam('M-100,-52L-30,-24M-60,-56L30,-20M90,-56L10,-30M100,-44L50,-18M-84,-30L0,-46', brown)),
    twin(tube('M92,-56L132,-74M96,-44L134,-44', wood, 2)),
  );

/**
 * The two halves of the outline differ by a unit or two, so it is written out whole instead of
 * going through even. Its edge falls from -96 at the sides to -38 in the middle. The cap is drawn
 * around its own origin, then moved and tilted by at.
 */
export const eggShell = (): Wear => ({
  seat: solid(
    'M-102,-96L-80,-62L-58,-72L-40,-44L-18,-56L0,-38L20,-56L42,-44L60,-72L80,-62L102,-96C110,-30 60,-10 0,-10S-110,-30 -102,-96z',
    '#FFFAF0',
  ),
  hat: at(-30, -190, solid('M-52,14C-50,-46 50,-46 52,14L34,2L18,18L0,2L-18,18L-34,2z', '#FFFAF0'), -16),
});

/**
 * Petals run from the outermost pair to the innermost, so the inner ones overlap the outer. For x
 * = 92 the petal stands at 73.6, turns by 52 and grows by 1.25; for x = 62 it stands at 49.6 and
 * keeps its size. Math.abs makes the left side follow the same test.
 */
export const lotus = (colour = pink): Wear => ({
  ...tucked,
  seat:
    solid(oval(0, -6, 124, 13), green) +
    [
      [-92, -52],
      [92, 52],
      [-62, -30],
      [62, 30],
      [-24, -10],
      [24, 10],
    ]
      .map(([x, turn]) =>
        at(
          x! * 0.8,
          -6,
          solid(
            'M0,0C-38,-10 -26,-44 0,-58C26,-44 38,-10 0,0z',
            colour,
            patch(oval(0, -58, 22, 16), shade(colour, 0.12)),
            5,
          ),
          turn,
          Math.abs(x!) > 70 ? 1.25 : 1,
        ),
      )
      .join(''),
});

/**
 * The ribs open from 0,-50, the very point where the front edge crosses the middle, so both halves
 * seem hinged there. The upright rib is last in the list to lie on top.
 */
export const clam = (colour: string): Wear => ({
  ...tucked,
  behind: fanned(
    0,
    -50,
    [-56, 56, -28, 28, 0],
    solid('M0,0L-38,-128C-34,-172 34,-172 38,-128z', colour, gleam('M0,-150V-110', 5)),
  ),
  seat: solid(
    even('M0,-50Q24,-64 44,-50Q70,-70 88,-54Q116,-76 128,-58C110,-10 60,-2 0,-2'),
    colour,
    twin(seam('M44,-48L28,-6M88,-52L60,-12', shade(colour, 0.3))),
  ),
});

export const puddle = (): Wear => ({
  behind:
    solid(oval(0, -6, 126, 17), sky, seam('M-104,-6h24M84,-4h22', white)) +
    twin(at(120, -38, solid('M0,-16C12,0 10,12 0,12S-12,0 0,-16z', sky, '', 4), 36)),
});

/**
 * One colour gives the whole range: the cushion is darker by 0.2, the arms lighter by 0.25, the
 * buttons darker by 0.4. The arms come last to cover the sides of the back.
 */
export const sofa = (colour: string): Wear => ({
  behind:
    solid(block(-116, -180, 116, -20, 36), colour, twin(dots('92,-150', shade(colour, 0.4)))) +
    solid(block(-110, -44, 110, -4), shade(colour, 0.2)) +
    twin(solid(block(96, -92, 140, -4, 20), light(colour, 0.25))),
});

export const throne = (): Wear => ({
  behind:
    twin(bead(108, -214, 12, gold)) +
    solid(
      even('M0,-240Q50,-206 112,-206L112,-6L0,-6'),
      gold,
      patch(even('M0,-224Q50,-192 98,-192L98,-30L0,-30'), red),
    ) +
    twin(solid(block(100, -74, 134, -2, 14), gold)),
});

export const bed = (colour: string): Wear => ({
  ...tucked,
  behind: solid(block(-118, -196, 118, -10, 40), wood) + solid(block(-106, -176, 106, -90, 26), white),
  seat:
    solid(
      block(-124, -62, 124, 0, 16),
      colour,
      each('-84,-22 -28,-18 28,-22 84,-18', at(0, 0, patch(starPath, white), 0, 0.6)),
    ) + solid(block(-126, -68, 126, -44, 12), white),
});

/**
 * The poles come before the canvas, which hides their lower ends and leaves the tips above it.
 */
export const tent = (colour: string): Wear => ({
  behind:
    twin(tube('M-6,-226L18,-254', wood, 3)) +
    solid(
      poly('0,-246 76,-176 148,0 -148,0 -76,-176', 8),
      colour,
      patch(poly('0,-226 124,0 -124,0'), shade(colour, 0.55)) + twin(seam('M76,-176L104,-60', light(colour))),
    ),
});

export const igloo = (): Wear => ({
  behind: solid(
    even('M0,-226C100,-226 144,-120 142,-4L0,-4'),
    white,
    seam('M-140,-60H140M-140,-116H140M-140,-172H140', sky) + twin(seam('M118,-60V-4M108,-172V-116M40,-224V-172', sky)),
  ),
});

export const warmTable = (colour: string): Wear => ({
  ...tucked,
  seat:
    solid(
      even('M0,-56L104,-56Q118,-20 138,-6Q70,8 0,2'),
      colour,
      each('-90,-18 -30,-16 30,-16 90,-18', patch(scallops(0, 0, 9, 9, 5), white)),
    ) +
    solid(block(-118, -60, 118, -42, 6), wood) +
    emblem('tangerine', -70, -72, 38),
});

/** A table with two things on it. */
export const desk = (colour: string, ...things: [string, string]): Wear => ({
  seat:
    twin(solid(block(92, -40, 108, 0, 3), colour)) +
    solid(block(-124, -54, 124, -32, 6), colour) +
    emblem(things[0], -64, -66, 58) +
    emblem(things[1], 124, -72, 46),
});

/**
 * Five strips make an awning that flares. Tops are 45 apart and bottoms 53: strip 0 has its top
 * from -22 to 22 and strip 1 from 23 to 67. Odd steps are white, and -1 % 2 is -1, which also
 * counts as true, so the stripes match on both sides.
 */
export const stall = (colour: string, ware: string): Wear => ({
  ...tucked,
  behind: twin(tube('M118,-40V-200', wood, 5)),
  seat:
    solid(block(-124, -52, 124, 0, 5), wood, seam('M-124,-42H124', sand, 12)) +
    each('-60,-24 0,-24 60,-24', emblem(ware, 0, 0, 44)) +
    [-2, -1, 0, 1, 2]
      .map((step) =>
        at(
          step * 53,
          0,
          solid(`M${-22 - step * 8},-230h44L27,-200Q0,-172 -27,-200z`, step % 2 ? white : colour, '', 5),
        ),
      )
      .join(''),
});

/**
 * At each x a short thick line makes a black key and a thin line below it the gap between white
 * keys. The list skips -64, 0 and 48, which groups the keys in twos and threes.
 */
export const piano = (colour: string): Wear => ({
  seat:
    twin(solid(block(98, -30, 114, 0, 3), colour)) +
    solid(block(-126, -64, 126, -18, 8), colour) +
    solid(
      block(-112, -52, 112, -24, 2),
      white,
      [-96, -80, -48, -32, -16, 16, 32, 64, 80, 96]
        .map((x) => seam(`M${x},-52v12`, INK, 8) + seam(`M${x},-40v16`, INK, 2))
        .join(''),
      4,
    ),
});

export const drumKit = (colour: string): Wear => ({
  behind: twin(tube('M126,0V-140', silver, 1), at(122, -144, solid(oval(0, 0, 27, 7), gold, '', 5), 14)),
  seat:
    twin(solid(block(44, -56, 108, -14, 6), colour), solid(oval(76, -56, 32, 9), white, '', 5)) +
    solid(oval(0, -26, 38, 36), colour, patch(oval(0, -26, 28, 26), white) + at(0, -26, patch(starPath, gold))),
});

/**
 * Drawn level around its own centre and tilted as a whole by at, so strings and frame stay
 * parallel. The three white dots sit on the strings at y = -12, 0 and 12.
 */
export const zither = (): Wear => ({
  seat: at(
    0,
    -38,
    solid(
      block(-132, -22, 132, 22, 14),
      brown,
      seam('M-116,-12H116M-116,0H116M-116,12H116', cream, 2) +
        dots('-50,-12 -10,0 30,12', white, 4) +
        twin(seam('M116,-22V22', gold, 7)),
    ),
    -4,
  ),
});

/**
 * Bars are 26 wide with gaps of 6, and each loses 2 units at both ends compared with the one
 * before. The first spans y = -62 to -4, the last -50 to -16, so they stay centred on -33, close
 * to the rail.
 */
export const xylophone = (): Wear => ({
  seat:
    tube('M-118,-32H118', wood, 8) +
    [red, orange, gold, green, teal, blue, violet]
      .map((colour, index) =>
        solid(block(index * 32 - 109, index * 2 - 62, index * 32 - 83, -4 - index * 2, 6), colour, '', 5),
      )
      .join(''),
});

export const podium = (): Wear => ({
  ...tucked,
  seat:
    twin(solid(block(44, -30, 128, 4, 4), silver)) +
    solid(block(-54, -50, 54, 4, 4), gold, seam('M-8,-32L2,-38V-10', INK, 6)),
});

export const mat = (colour: string): Wear => ({
  behind:
    solid(poly('-104,-26 104,-26 126,6 -126,6'), colour) +
    solid(oval(-120, -14, 19), colour, seam('M-120,-14q8,0 6,7t-15,-2t12,-16', white, 3)),
});

/**
 * One list serves both directions of the net: x = -100 gives a vertical line there and a
 * horizontal one at y = -204, and x = 100 gives one at y = -4. The frame is painted last to cover
 * the ends of the horizontal lines.
 */
export const goal = (): Wear => ({
  behind:
    [-100, -66, -33, 0, 33, 66, 100].map((x) => seam(`M${x},-206V-4M-130,${x - 104}H130`, white, 3)).join('') +
    tube('M-132,0V-208H132V0', white, 7),
});

export const turntables = (colour: string) =>
  standing(
    solid('M-116,-62H116Q122,-62 121,-56L112,4Q111,10 104,10H-104Q-111,10 -112,4L-121,-56Q-122,-62 -116,-62z', colour) +
      [-64, 64]
        .map(
          (x) =>
            shape(oval(x, -26, 32, 25), '#5F5A86', 5) +
            patch(oval(x, -26, 11, 9), '#FFD95E') +
            patch(oval(x, -26, 3), INK),
        )
        .join('') +
      curve('M-12,-44V-10M0,-44V-10M12,-44V-10', INK, 3.5) +
      patch(oval(-12, -34, 5, 4), '#FF8F7A') +
      patch(oval(0, -20, 5, 4), '#FFFFFF') +
      patch(oval(12, -30, 5, 4), '#8FC7FF'),
  );

/**
 * The peas are painted first, so the pod hides their lower halves: they are centred at y = -62,
 * and the pod's edge passes near -59 at that x.
 */
export const peaPod = () =>
  seat(
    twin(solid(oval(98, -62, 30), lime, gleam('M84,-72q4,-8 12,-9', 5))),
    solid(
      'M-146,-96Q-120,-50 0,-48T146,-96C140,-20 70,-10 0,-10S-140,-20 -146,-96z',
      pine,
      seam('M-110,-46Q0,-10 110,-46', green),
    ),
  );
