/*
 * Builds the travel scenes as data: a night sky, pets in space, voyages at sea and a tour of small
 * planets. Drawings are SVG text joined with +, later parts covering earlier ones, and they are
 * set into the named places of a StageSet with an optional movement. The universe is a single set
 * whose central piece holds one drawing per skin, while the other three exports are lists with one
 * set per scene. Planets, craters, helmets and waves are shared between scenes, so a change to one
 * of them shows in several places.
 */
import { at, curve, light, oval, patch, scallops, shade, shape } from '../../../mascot/pen';
import { block, dots, each, emblem, spikes, twin } from '../../../mascot/wear/tailor';
import { globe, glow, many, ringed, sparkle, star } from '../../../planet/pen';
import { moving, type StageSet } from '../layout';
import { breathes, circles, drifts, floats, flutters, hops, rises, sways, twinkles } from '../moves';
import {
  body,
  cloud,
  flat,
  flier,
  floor,
  paints,
  ROUND,
  ripple,
  rod,
  shadow,
  stitches,
  strewn,
  thing,
  tuft,
  twinkle,
  wheel,
} from '../pen';

/**
 * The glow colour stays behind as paints.glow, since glow itself is the imported drawing helper.
 * Orange and plum are read from paints where they are needed.
 */
const { ink, white, cream, sand, edge, sun, sunEdge, coral, coralEdge, mint, mintEdge, lilac, lilacEdge, sky } = paints;
const { pink, red, night, deep, wood, woodEdge, bark, leaf, leafEdge, grass, stone, water, sea } = paints;

/**
 * The paler oval is smaller and shifted by 2,4, so the darker one shows as a crescent: 9 units
 * wide at the top but 1 at the bottom, which reads as a hollow lit from one side. Both tones
 * derive from the colour passed in, so pass the colour of the ground it lies on. The size scales
 * the pair; the moon's floor runs through 0.8, 1.2 and 1.6.
 */
const crater = (colour: string, size = 1) =>
  at(0, 0, patch(oval(0, 0, 22, 15), shade(colour, 0.25)) + patch(oval(2, 4, 18, 10), shade(colour, 0.1)), 0, size);

/**
 * The keys are skin names, and the universe set spreads this record straight into its svg field,
 * so renaming a key renames a skin. Every planet is drawn around 0,0, which lets other scenes
 * shrink and place it with at. In p4 the sun's points start at 56, the edge of the globe, and
 * stand out 28 units; they are painted first so that the globe covers their bases.
 */
const planets = {
  p1: ringed(58, sun, coral, curve('M-60,-24H60M-60,26H60', sunEdge, 9)),
  p2:
    globe(66, sea, patch(`${scallops(-26, -20, 24, 18, 6)}${scallops(28, 22, 22, 24, 5)}`, leaf)) +
    at(60, -52, globe(14, cream)),
  p3: globe(62, coral, each('-24,-20 26,-4 -8,32', crater(coral, 0.8))) + emblem('triangular-flag', 24, -74, 44),
  p4:
    wheel(12, flat('M-12,-56L0,-84L12,-56z', sun)) +
    globe(56, paints.orange, dots('-18,-4 18,-4', ink) + curve('M-10,14q10,10 20,0', ink, 4)),
};
/**
 * The picture for the p5 skin. The large planet comes last because it must lie in front: at 0.9
 * its radius is about 52 and that of p3 at 0.55 about 34, while their centres are only 84 apart,
 * so the two overlap slightly.
 */
const allPlanets = at(-74, 24, planets.p3, 0, 0.55) + at(80, 26, planets.p2, 0, 0.55) + at(0, -16, planets.p1, 0, 0.9);

/**
 * Takes the keys in the order they are written, then adds the combined skin by hand because it is
 * not in the record. The name p5 has to match the key used in the universe set below. A new planet
 * in the record joins this list by itself, but it must not be called p5: the name would appear
 * twice and the combined picture would replace the drawing.
 */
export const UNIVERSE_SKINS = [...Object.keys(planets), 'p5'];

/** A piece of the night sky with its orbits. Each skin has a planet of its own, and the last one several. */
export const universe: StageSet = {
  floor: [
    {
      svg: floor(
        ROUND,
        deep,
        glow(0, 0, 200, 190, lilacEdge, 0.8) +
          many(3, (ring) => stitches(oval(0, 0, 70 + ring * 50), lilac, 3)) +
          strewn(26, (index) => patch(sparkle(0, 0, 5 + (index % 3) * 3), index % 4 ? white : sun), 190),
        night,
      ),
    },
    { svg: globe(15, mint), move: circles(170, 170) },
    { svg: globe(11, pink), move: circles(-120, 120, 0.4) },
  ],
  skyLeft: moving(flier('comet', 60), floats()),
  skyRight: moving(twinkle(22), twinkles()),
  back: [{ svg: { ...planets, p5: allPlanets }, y: -92, move: floats(7) }],
  backLeft: thing('telescope', 84),
  backRight: [{ svg: flier('rocket', 80), y: -50, move: floats(10, 0.3) }],
  left: moving(flier('satellite'), floats(8, 0.6)),
  right: moving(flier('flying-saucer', 74), flutters()),
  frontLeft: [{ svg: flat(star(0, 0, 26), sun), y: -26, move: twinkles() }],
  frontRight: [{ svg: ringed(19, lilac, cream), y: -26, move: floats(5) }],
  front: moving(twinkle(), twinkles(0.3)),
};

/**
 * The order makes the helmet: pet, glass, rim, highlight, then the collar over the lower edge. The
 * glass is tinted at 0.28 so that the face shows through. It spans -78 to 6, and the collar from
 * -4 to 8 hides where it closes. The argument is handed to thing as it is, so it must be a name
 * that thing knows.
 */
const helmeted = (pet: string) =>
  thing(pet, 66) +
  patch(oval(0, -36, 42), water, 0.28) +
  curve(oval(0, -36, 42), ink, 3.5) +
  curve('M-31,-46Q-26,-64 -10,-68', white, 5) +
  flat(block(-26, -4, 26, 8, 6), stone);
/**
 * The rows hold x, turn in degrees and size. The upright, full-sized crystal comes last so that it
 * stands before the two that lean outward; the left one is 62 * 0.7, about 43 tall. The rows are
 * typed as plain number lists, so x needs the ! to count as present. Joining with an empty
 * separator matters, since a bare array would put commas into the SVG text.
 */
const crystals = (colour: string) =>
  [
    [-20, -22, 0.7],
    [20, 24, 0.75],
    [0, 0, 1],
  ]
    .map(([x, turn, size]) =>
      at(x!, 0, body('M-11,0L-15,-42L0,-62L15,-42L11,0z', colour, curve('M0,-60V0', white, 3)), turn, size),
    )
    .join('');

/** Pets in helmets: on the moon with their rocket, and on a planet of crystals under a saucer. */
export const petTravel: StageSet[] = [
  {
    floor: floor(
      scallops(0, 0, 200, 190, 9, 0, 3),
      light(stone, 0.4),
      strewn(11, (index) => crater(light(stone, 0.4), 0.8 + (index % 3) * 0.4)),
    ),
    skyLeft: moving(at(0, 0, planets.p2, 0, 0.5), floats()),
    skyRight: moving(flier('fish', 54), flutters()),
    back: moving(
      twin(body('M30,-70Q76,-44 68,0L30,-24z', coral)) +
        body(
          'M-36,-18Q-66,-120 0,-190Q66,-120 36,-18z',
          white,
          patch('M-60,-148H60V-200H-60zM-60,-38H60V-10H-60z', coral),
        ) +
        flat(oval(0, -100, 29), sky) +
        emblem('hamster', 0, -99, 44),
      breathes(0.02),
    ),
    backLeft: moving(helmeted('cat-face'), floats(9)),
    backRight: moving(helmeted('dog-face'), floats(9, 0.5)),
    left: thing('satellite-antenna', 74),
    right: thing('triangular-flag', 76),
    frontLeft: thing('rock', 54),
    frontRight: thing('cheese-wedge', 56),
    front: thing('bone', 48),
  },
  {
    floor: floor(
      spikes(0, 0, 218, 194, 7, 40),
      lilac,
      many(5, (band) =>
        curve(`M-220,${band * 84 - 170}q55,-34 110,0t110,0t110,0t110,0`, band % 2 ? pink : light(lilac), 26),
      ),
    ),
    skyLeft: moving(ringed(24, mint, cream), floats()),
    skyRight: moving(twinkle(22), twinkles()),
    back: [
      { svg: patch('M-34,-124H34L80,0Q0,22 -80,0z', paints.glow, 0.7) },
      { svg: flier('carrot', 46), y: -20, move: rises(84) },
      {
        svg:
          flat('M-42,-8a42,46 0 0 1 84,0z', light(water)) +
          emblem('alien', 0, -26, 44) +
          body(oval(0, 0, 92, 23), mint, dots('-58,-2 -22,7 22,7 58,-2', sun, 7)),
        y: -136,
        move: floats(5),
      },
    ],
    backLeft: crystals(water),
    backRight: moving(helmeted('rabbit-face'), hops()),
    left: moving(helmeted('panda'), floats()),
    right: moving(thing('alien-monster', 62), hops(0.5)),
    frontLeft: thing('mushroom', 56),
    frontRight: at(0, 0, crystals(pink), 0, 0.85),
    front: thing('gem-stone', 44),
  },
];

/**
 * Centred on its hub, so the sway of 40 turns it in place. It is a separate piece from its post,
 * which keeps still. The handles reach 44, that is 15 past the rim, and with the hub at y -60 the
 * lowest one stays 16 above the deck.
 */
const helm = wheel(4, rod('M0,-44V44', wood, 5)) + rod(oval(0, 0, 29), woodEdge, 7) + flat(oval(0, 0, 8), sun);
/**
 * Hoops run out to 34 on both sides although the wood is only about 28.5 wide at their height, so
 * they reach the edge in spite of the bulge. The parrot is placed at -62, two units below the lid
 * at -64, and hops as a piece of its own.
 */
const barrel =
  shadow(30) +
  body(
    'M-24,0Q-36,-32 -24,-64H24Q36,-32 24,0z',
    wood,
    curve('M-10,-64V0M10,-64V0', woodEdge, 3) + curve('M-34,-16H34M-34,-48H34', night, 6),
  );
/**
 * The order gives the depth: the open lid with its lining, the heap of gold, the gem, and then the
 * front of the box. The heap spans -72 to -36 and the box begins at -52, so the top 20 units look
 * out and the rest seems to lie inside. Moving the box earlier in the sum would spill the gold
 * over its front.
 */
const chest =
  body('M-52,-50L-44,-104Q0,-118 44,-104L52,-50z', bark, patch(block(-36, -96, 36, -50, 6), paints.plum)) +
  flat(scallops(0, -54, 44, 18, 9), sun) +
  emblem('gem-stone', 14, -70, 32) +
  body(block(-56, -52, 56, 0, 6), woodEdge, twin(curve('M36,-54V0', sun, 9))) +
  flat(block(-10, -46, 10, -22, 5), sun);
/**
 * The first two scenes lay this same sea under the ship's deck and around the island. It is made
 * once, so both show the same pattern, and whatever is drawn after it covers the ripples in the
 * middle.
 */
const waves = strewn(16, ripple(), 195);

/** On deck, on a treasure island, and at a lighthouse on the chart. */
export const navigator: StageSet[] = [
  {
    floor:
      floor(scallops(0, 0, 200, 190, 16), water, waves, sea) +
      floor(
        'M0,208Q-190,130 -168,-150Q0,-190 168,-150Q190,130 0,208z',
        wood,
        many(9, (plank) => curve(`M${plank * 40 - 160},-200V220`, woodEdge, 3)) +
          curve('M0,208Q-190,130 -168,-150Q0,-190 168,-150Q190,130 0,208z', bark, 26),
        bark,
      ),
    skyLeft: moving(flier('dove', 56), flutters()),
    back: [
      { svg: rod('M0,0V-196', bark, 9) + flat('M4,-204L44,-192L4,-180z', red) },
      {
        svg:
          body(
            'M-80,0H80Q104,60 88,116Q0,92 -88,116Q-104,60 -80,0z',
            cream,
            curve('M-100,22H100M-100,86Q0,66 100,86', sky, 12),
          ) +
          emblem('anchor', 0, 50, 52) +
          rod('M-88,0H88', bark, 6),
        y: -168,
        move: breathes(0.04),
      },
    ],
    backLeft: [{ svg: barrel }, { svg: thing('parrot', 58), y: -62, move: hops() }],
    backRight: [{ svg: rod('M0,0V-56', bark, 12) }, { svg: helm, y: -60, move: sways(40) }],
    left: moving(thing('dolphin', 70), floats()),
    right: thing('ring-buoy', 64),
    frontLeft: thing('compass', 56),
    frontRight: thing('telescope', 64),
  },
  {
    floor: floor(
      ROUND,
      sea,
      waves +
        patch(scallops(0, -6, 164, 152, 7, 10, 1.6), white) +
        flat(scallops(0, -10, 150, 140, 7, 10, 1.6), light(sun, 0.5)) +
        stitches('M-100,70Q-50,130 0,70T84,60', coralEdge, 5) +
        curve('M84,44l26,26m0,-26l-26,26', red, 8),
    ),
    skyRight: moving(cloud(), drifts()),
    back: [
      { svg: thing('palm-tree', 170), x: -44, y: -8, move: sways(3) },
      { svg: chest, x: 42 },
      { svg: twinkle(), x: 76, y: -118, move: twinkles() },
    ],
    backLeft: moving(thing('sailboat', 84), sways(6)),
    backRight: thing('pirate-flag', 80),
    left: moving(thing('octopus', 68), floats()),
    right: thing('coconut', 54),
    frontLeft: moving(thing('crab', 58), drifts(12)),
    frontRight: thing('scroll', 56),
    front: thing('coin', 40),
  },
  {
    floor: floor(
      ROUND,
      light(water, 0.3),
      curve(oval(0, 0, 204, 196), sand, 44) +
        wheel(32, curve('M0,-184V-200', woodEdge, 4)) +
        wheel(4, shape('M0,0L-20,-20L0,-110L20,-20z', sky, 3), 45) +
        wheel(4, shape('M0,0L-26,-26L0,-166z', cream, 3) + shape('M0,0L26,-26L0,-166z', coral, 3)),
      woodEdge,
    ),
    skyLeft: moving(cloud(), drifts()),
    back: [
      { svg: twin(patch('M0,0L130,-30V30z', paints.glow, 0.8)), y: -146, move: sways(14) },
      {
        svg:
          body('M-42,-10L-26,-126H26L42,-10z', white, curve('M-50,-36L50,-56M-50,-86L50,-106', red, 22)) +
          flat(block(-20, -164, 20, -128, 3), sun) +
          rod('M-34,-127H34', night, 6) +
          body('M-30,-162L0,-194L30,-162z', red) +
          body(scallops(0, -6, 62, 14, 7), stone),
      },
    ],
    backLeft: moving(thing('spouting-whale', 84), floats(5)),
    backRight: moving(thing('passenger-ship', 88), sways(5)),
    left: thing('anchor', 66),
    right: moving(thing('tropical-fish', 58), drifts(10)),
    frontLeft: thing('spiral-shell', 52),
    frontRight: moving(thing('ring-buoy', 56), floats(4)),
  },
];

/**
 * The boards point opposite ways, the upper tip at x 40 and the lower at -40. Both are 26 high
 * with 8 between them, and the star and the white line sit on their middles at -85 and -51. The
 * post comes first so that it passes behind them.
 */
const signpost =
  rod('M0,0V-100', bark, 7) +
  flat('M-28,-98H24L40,-85L24,-72H-28z', sun) +
  flat('M28,-64H-24L-40,-51L-24,-38H28z', mint) +
  patch(star(0, -85, 9), white) +
  curve('M-16,-51H16', white, 4);
/**
 * The half-round notches in the short sides come from the two arcs. A radius of 30 over a height
 * of 60 gives an exact semicircle, cut in from 202 to 172 on the right and mirrored on the left.
 * The last flag of the arc, 0, bends it inward; with 1 the notches would become bumps.
 */
const TICKET =
  'M-180,-176H180Q202,-176 202,-154V-30a30,30 0 0 0 0,60V154Q202,176 180,176H-180Q-202,176 -202,154V30a30,30 0 0 0 0,-60V-154Q-202,-176 -180,-176z';
/**
 * The balloon's outline, with its crown at -206 and a mouth 44 wide at -62. The coloured ovals
 * laid on it are centred at -134, halfway between the two, and are 86 high to either side, so the
 * stripes run past both ends. The ropes start at x -20 and 20, just inside the mouth, and must
 * follow if it changes.
 */
const ENVELOPE = 'M-22,-62C-120,-120 -76,-206 0,-206C76,-206 120,-120 22,-62z';

/** The tour of the little planets: a camp, the bus stop, and a ride in a balloon. */
export const planetTravel: StageSet[] = [
  {
    floor:
      at(0, 0, rod(oval(0, 0, 222, 96), sun, 12), -16) +
      floor(
        oval(0, 0, 194, 188),
        leaf,
        patch(`${scallops(-90, 70, 56, 40, 6)}${scallops(110, -10, 44, 54, 5)}`, water) + strewn(14, tuft(leafEdge)),
        leafEdge,
      ),
    skyLeft: moving(ringed(24, pink, cream), floats()),
    skyRight: moving(flier('comet', 60), floats(6, 0.4)),
    back:
      rod('M-12,-164L0,-146L12,-164', bark, 5) +
      body(
        'M-108,0Q-50,-60 0,-148Q50,-60 108,0z',
        paints.orange,
        curve('M-110,-22l22,-14l22,14l22,-14l22,14l22,-14l22,14l22,-14l22,14l22,-14l22,14', cream, 6),
      ) +
      flat('M-38,0Q-12,-40 0,-96Q12,-40 38,0z', paints.plum),
    backLeft: signpost,
    backRight: [
      { svg: rod('M-26,-2L26,-14M26,-2L-26,-14', bark, 9) },
      { svg: flier('fire', 58), y: -38, move: breathes(0.1, 6) },
    ],
    left: thing('evergreen-tree', 90),
    right: thing('guitar', 74),
    frontLeft: thing('backpack', 60),
    frontRight: moving(thing('camera', 54), hops()),
  },
  {
    floor: at(
      0,
      0,
      floor(
        TICKET,
        cream,
        patch('M-210,-180H210V-110H-210z', coral) +
          stitches('M-170,104H170', edge, 5) +
          many(22, (bar) => curve(`M${bar * 10 - 104},126v30`, night, 2 + ((bar * 7) % 3) * 2)) +
          at(-110, 30, curve(oval(0, 0, 40) + star(0, 0, 26), mintEdge, 4)) +
          at(112, 10, curve(block(-38, -28, 38, 28, 8) + oval(0, 0, 14), lilacEdge, 4), 14),
        edge,
      ),
      4,
    ),
    skyLeft: moving(globe(26, coral, crater(coral, 0.6)), floats()),
    skyRight: moving(flier('airplane', 62), flutters()),
    back: [
      {
        svg:
          emblem('luggage', -30, -134, 56) +
          emblem('ringed-planet', 34, -132, 56) +
          body(block(-104, -112, 104, -16, 34), sun, curve('M-110,-42H110', coral, 12)) +
          each('-62,-80 -14,-80 34,-80', flat(oval(0, 0, 18), light(water))) +
          flat('M66,-98Q100,-98 102,-60H66z', light(water)),
        move: breathes(0.02, 8),
      },
      { svg: each('-56,-16 56,-16', flat(oval(0, 0, 19), night) + patch(star(0, 0, 10), cream)) },
    ],
    backLeft: thing('bus-stop', 96),
    backRight: moving(thing('triangular-flag', 84), sways(8, 2)),
    left: thing('luggage', 74),
    right: thing('shopping-bags', 66),
    frontLeft: moving(thing('billed-cap', 56), hops()),
    frontRight: thing('camera-with-flash', 56),
  },
  {
    floor: floor(
      scallops(0, 0, 190, 178, 13),
      white,
      stitches('M-130,60Q-60,160 20,90T130,-30', lilacEdge, 5) +
        at(-126, 50, globe(24, mint)) +
        at(20, 96, ringed(22, sun, coral)) +
        at(128, -24, globe(22, pink, crater(pink, 0.5))),
      sky,
    ),
    skyLeft: moving(flier('glowing-star', 54), twinkles()),
    skyRight: moving(flier('parachute', 70), floats(10)),
    back: moving(
      curve('M-20,-62L-16,-30M20,-62L16,-30', ink, 3) +
        body(ENVELOPE, cream, patch(oval(0, -134, 56, 86), mint) + patch(oval(0, -134, 22, 86), coral)) +
        body(block(-26, -34, 26, 0, 7), wood, curve('M-26,-18H26M-9,-34V0M9,-34V0', woodEdge, 3)),
      floats(8),
    ),
    backLeft: [{ svg: globe(32, lilac) + at(0, -28, thing('house', 50)), y: -36, move: floats(6, 0.3) }],
    backRight: [{ svg: globe(32, grass) + at(0, -28, thing('rose', 50)), y: -36, move: floats(6, 0.7) }],
    left: moving(cloud(), drifts(8)),
    right: moving(cloud(light(pink)), drifts(8, 0.5)),
    frontLeft: thing('love-letter', 52),
    frontRight: thing('compass', 52),
  },
];
