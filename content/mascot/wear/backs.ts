/*
 * Draws things worn on the back, each as a function that takes its colours and returns a Wear.
 * Nearly all pass their pieces through `onBack`; `orbit` fills two places and builds its Wear by
 * hand. Pieces are painted in the order they are written, so whatever should cover a joint or a
 * loose end comes later. Symmetric things are drawn for the right side only and doubled with
 * `twin` or `mirrored`, while `fanned` repeats one upright piece at a list of angles about a
 * point.
 */
import {
  blue,
  coral,
  cream,
  gold,
  green,
  ice,
  lime,
  navy,
  orange,
  pine,
  red,
  rose,
  sand,
  silver,
  sky,
  steel,
  teal,
  white,
  wood,
} from '../dyes';
import { at, curve, INK, light, mirrored, oval, patch, scallops, shade } from '../pen';
import {
  around,
  bead,
  block,
  dots,
  each,
  emblem,
  even,
  fanned,
  onBack,
  poly,
  seam,
  solid,
  tube,
  twin,
  type Wear,
} from './tailor';

/**
 * The lining follows the main colour unless one is given. It is laid on at 0.55 opacity, so the
 * cape's own colour still shows through.
 */
export const cape = (colour: string, lining = shade(colour, 0.35)) =>
  onBack(
    solid(
      'M-62,-150C-88,-112 -104,-62 -112,-24C-98,-10 -84,-24 -70,-14C-48,-4 -24,-20 0,-12C24,-20 48,-4 70,-14C84,-24 98,-10 112,-24C104,-62 88,-112 62,-150z',
      colour,
    ) +
      patch(
        'M-56,-60C-62,-40 -66,-30 -70,-18C-48,-8 -24,-22 0,-15C24,-22 48,-8 70,-18C66,-30 62,-40 56,-60z',
        lining,
        0.55,
      ),
  );

export const backpack = (colour: string) =>
  onBack(
    solid('M-92,-154C-60,-176 60,-176 92,-154C112,-120 112,-60 96,-36H-96C-112,-60 -112,-120 -92,-154z', colour) +
      curve('M-18,-164V-180H18V-164', INK, 6),
  );

export const leafWings = (colour: string) => {
  const wing =
    solid('M60,-120C84,-178 130,-180 138,-164C144,-136 116,-112 70,-108z', colour) +
    solid('M62,-104C96,-112 124,-92 122,-74C110,-58 82,-68 64,-92z', light(colour, 0.3)) +
    curve('M78,-122C96,-142 110,-152 122,-158', light(colour, 0.6), 4);
  // `mirrored` gives just the other side, so the wing itself has to be added too.
  return onBack(wing + mirrored(wing));
};

/**
 * The string goes first so that the knot, at about 105, -190, covers its upper end.
 */
export const balloon = (colour: string) =>
  onBack(
    curve('M78,-96C104,-130 92,-160 104,-192', INK, 3.5) +
      solid(
        'M104,-268C134,-268 144,-240 136,-220C130,-204 116,-194 105,-190C94,-194 78,-206 73,-222C66,-242 76,-268 104,-268z',
        colour,
      ) +
      curve('M86,-240Q88,-252 98,-256', '#FFFFFF', 5),
  );

export const jetpack = (colour: string) => {
  // The parts stack downwards: the tank ends at -62, the nozzle fills -62 to -44, and the flame
  // starts at -44 and tapers to -25.
  const tank =
    solid('M66,-142C66,-166 108,-166 108,-142V-62H66z', colour) +
    solid('M72,-62H102L108,-44H66z', '#8D87A8', '', 5) +
    patch('M78,-44Q87,-6 96,-44z', '#FFB13B');
  return onBack(tank + mirrored(tank));
};

/**
 * Drawn upright about its own origin, then turned and moved as one. The body comes after the neck
 * and hides its lower end.
 */
export const guitar = () =>
  onBack(
    at(
      -64,
      -76,
      solid('M-5,-20H7V-98H-5z', '#B9794B', '', 5) +
        solid('M-9,-96H11L9,-118H-7z', '#8C5A3C', '', 5) +
        solid('M0,-36C22,-38 24,-14 18,-6C34,6 34,44 0,44C-34,44 -34,6 -18,-6C-24,-14 -22,-38 0,-36z', '#F0A35E') +
        patch(oval(0, 8, 8), INK),
      -38,
    ),
  );

export const featherWings = (colour = white) =>
  onBack(
    twin(
      solid(
        'M64,-130C80,-190 120,-204 146,-204Q152,-176 136,-164Q150,-146 128,-132Q134,-108 106,-106L70,-96z',
        colour,
        seam('M104,-160l28,-4M100,-134l24,2', shade(colour, 0.3)),
      ),
    ),
  );

export const batWings = (colour: string) =>
  onBack(
    twin(
      solid(
        'M64,-140L112,-206Q148,-170 148,-116Q132,-134 120,-108Q104,-126 88,-96z',
        colour,
        seam('M112,-200L120,-112M112,-200L92,-110', light(colour, 0.35), 3),
      ),
    ),
  );

/**
 * The lower wing is painted first so that the upper one overlaps it. In the eye spot the white dot
 * of 15 must precede the coloured one of 8 at the same point, or it would hide it.
 */
export const butterflyWings = (one: string, other: string) =>
  onBack(
    twin(
      solid('M50,-96C120,-116 152,-60 128,-30C100,-6 60,-40 50,-96z', other, dots('114,-46', white, 9)),
      solid(
        'M50,-130C70,-230 150,-236 148,-176C146,-126 110,-100 60,-100z',
        one,
        dots('118,-180', white, 15) + dots('118,-180', other, 8) + dots('122,-142', white, 6),
      ),
    ),
  );

/**
 * The ink arc of width 50 spans radii 91 to 141. The bands have radii 131, 121, 111 and 101; their
 * arcs ask for radius 1, which SVG enlarges to half the distance between the ends. At 10.5 wide
 * and 10 apart they overlap slightly, so no ink shows between them, and 4.75 of it is left on
 * either side as an outline.
 */
export const rainbow = () =>
  onBack(
    curve('M-116,-60V-106A116,116 0 0 1 116,-106V-60', INK, 50),
    ...[red, gold, green, blue].map((colour, index) =>
      curve(`M${index * 10 - 131},-60V-106A1,1 0 0 1 ${131 - index * 10},-106V-60`, colour, 10.5),
    ),
    twin(solid(scallops(116, -50, 28, 19, 7), white)),
  );

export const operaFlags = (colour: string) =>
  onBack(
    twin(
      fanned(
        20,
        -70,
        [20, 44],
        tube('M0,0V-166', gold, 2) +
          solid(poly('0,-164 50,-120 0,-100', 2), colour, seam('M0,-164L50,-120L0,-100', white, 11), 5),
      ),
    ),
  );

/**
 * Sheath, grip and guard are laid out along a vertical line, and the whole is tilted once at the
 * end.
 */
export const backSword = () =>
  onBack(
    at(
      0,
      -110,
      solid(block(-11, -112, 11, 140, 8), navy) +
        tube('M0,-116V-150', red, 8) +
        tube('M-22,-112H22', gold, 7) +
        bead(0, -156, 8, gold),
      -48,
    ),
  );

export const aura = (colour: string) =>
  onBack(
    solid(
      oval(0, -134, 122, 116),
      colour,
      dots('-84,-190 92,-176', shade(colour, 0.12), 14) + dots('-50,-222 62,-216', shade(colour, 0.12), 8),
    ),
  );

/**
 * The angles leave out 0, so there is a gap of 50 degrees at the top where the other rays stand 25
 * apart. Each tip is 138 from the centre.
 */
export const sunburst = (colour: string) =>
  onBack(fanned(0, -108, [-100, -75, -50, -25, 25, 50, 75, 100], solid(poly('-17,-80 0,-138 17,-80', 5), colour)));

/**
 * The angles run in pairs from the outside in, so the middle feathers are painted last and the
 * overlap looks the same on both sides.
 */
export const peacockFan = () =>
  onBack(
    fanned(
      0,
      -90,
      [-84, 84, -60, 60, -36, 36, -12, 12],
      solid('M0,0L-26,-112C-26,-154 26,-154 26,-112z', teal, dots('0,-120', gold, 14) + dots('0,-119', navy, 8), 5),
    ),
  );

export const manyTails = (colour: string) =>
  onBack(
    fanned(
      0,
      -70,
      [-88, 88, -62, 62, -34, 34],
      solid('M0,0C-44,-60 -34,-120 6,-146C10,-116 50,-80 0,0z', white, patch(oval(0, -146, 44, 34), colour)),
    ),
  );

export const snailShell = (colour: string) =>
  onBack(
    solid(
      oval(-72, -136, 72, 76),
      colour,
      seam('M-96,-140c0,-22 -26,-18 -22,4s44,22 44,-14s-44,-52 -62,-26', shade(colour, 0.45), 5),
    ),
  );

export const turtleShell = () =>
  onBack(
    solid(oval(0, -114, 120, 104), pine, around(12, seam('M0,-80V-130', lime)) + seam(oval(0, -114, 110, 94), lime)),
  );

/**
 * `even` completes a half outline, so the path has to begin and end on x 0 for the halves to meet.
 */
export const surfboard = (colour: string) =>
  onBack(at(-64, -116, solid(even('M0,-142C44,-100 46,60 22,116L0,116'), colour, seam('M0,-140V116', white, 12)), -20));

export const windUpKey = () =>
  onBack(
    tube('M-80,-140L-108,-156', gold, 9),
    at(-116, -160, each('0,-19 0,19', solid(oval(0, 0, 20), gold, dots('0,0', INK, 7))), 28),
  );

/**
 * A box is 58 high and the first three centres are 58 apart (-70, -128, -186), so they stand on
 * each other. Each row is x, y and turn.
 */
export const parcels = () =>
  onBack(
    ...[
      [-84, -70, 0],
      [-92, -128, -6],
      [-76, -186, 8],
      [84, -172, 12],
    ].map(([x, y, turn]) => at(x!, y!, solid(block(-38, -29, 38, 29, 4), wood, seam('M0,-30V-6', cream, 13)), turn)),
  );

/** A basket with what was gathered. */
export const pannier = (...things: [string, string]) =>
  onBack(
    emblem(things[0], -78, -200, 64, -18),
    emblem(things[1], 78, -200, 64, 18),
    solid(
      poly('-112,-176 112,-176 96,-50 -96,-50', 12),
      sand,
      seam('M-112,-156H112M-112,-134H112M-112,-112H112', wood),
    ),
  );

export const streamers = (colour: string) =>
  onBack(tube('M-130,-30C-90,-70 -150,-110 -122,-160C-90,-250 90,-250 122,-160C150,-110 90,-70 130,-30', colour, 11));

/**
 * The drums sit 114 from the centre, close to the hoop's radii of 114 and 108, so they appear
 * threaded on it. Resizing the hoop means moving them as well.
 */
export const thunderDrums = () =>
  onBack(
    tube(oval(0, -118, 114, 108), red, 3),
    fanned(
      0,
      -116,
      [-100, -66, -32, 32, 66, 100],
      solid(oval(0, -114, 20), cream, at(0, -114, patch(poly('3,-13 -8,3 0,3 -3,13 8,-3 0,-3', 0), orange))),
    ),
  );

/**
 * The bell is painted over the upper end of the pipe, and its darker inner oval makes it look
 * hollow.
 */
export const tuba = () =>
  onBack(
    tube('M60,-50C-130,0 -130,-120 -84,-180', gold, 22),
    at(-82, -200, solid(oval(0, 0, 56, 40), gold, patch(oval(0, -2, 38, 24), '#C98A3C')), -30),
  );

export const harp = () =>
  onBack(
    seam('M-122,-200V-70M-106,-196V-50M-90,-190V-40', cream, 3),
    tube('M-136,-22V-214C-100,-230 -90,-180 -40,-200L-100,-22z', gold, 9),
  );

export const dish = () =>
  onBack(
    at(
      -84,
      -190,
      solid('M-56,-10C-50,44 50,44 56,-10z', silver) +
        solid(oval(0, -10, 56, 14), white) +
        tube('M0,-10V-46', steel, 3) +
        bead(0, -50, 8, red),
      -36,
    ),
  );

/**
 * The cords come before the canopy so that their upper ends disappear under its edge.
 */
export const parachute = (one: string, other: string) =>
  onBack(
    twin(seam('M128,-196L70,-100M70,-200L50,-150', INK, 3)),
    solid(
      'M-134,-192C-120,-296 120,-296 134,-192Q100,-214 68,-196Q0,-222 -68,-196Q-100,-214 -134,-192z',
      one,
      patch('M0,-280Q60,-250 68,-190H-68Q-60,-250 0,-280z', other),
    ),
  );

/**
 * The rows mix numbers with colour strings, so every value has the type of both; Number and String
 * narrow it again. The third burst is drawn at 0.6, its rays reaching 20.4 instead of 34.
 */
export const fireworks = () =>
  onBack(
    ...[
      [-98, -200, rose],
      [100, -192, gold],
      [-122, -130, sky],
    ].map(([x, y, colour], index) =>
      at(
        Number(x),
        Number(y),
        fanned(0, 0, [0, 45, 90, 135, 180, 225, 270, 315], tube('M0,-16V-34', String(colour), 4)),
        10,
        index < 2 ? 1 : 0.6,
      ),
    ),
  );

/**
 * The ring lies on the back and the beads in the hat's place, so this takes up both. The beads'
 * positions are written out to fall close to the tilted ring and don't follow it when it changes.
 */
export const orbit = (): Wear => ({
  back: at(0, -150, tube(oval(0, 0, 126, 44), ice, 1), -14),
  hat: bead(-118, -130, 15, coral) + bead(112, -190, 18, blue) + bead(-62, -182, 9, gold),
});
