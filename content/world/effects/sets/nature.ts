/*
 * Builds the nature scenes: four landscapes of forest, water, fire and wind, and three flower
 * scenes held as a tuple, so callers can count on exactly three. The small drawings at the top of
 * each half are SVG text that the sets place, scale and combine with a movement. Text later in a
 * sum covers what came before, and a list of pieces lets parts of one picture move on their own,
 * as with the water that runs down a still rock. Hanging and floating drawings have their origin
 * at the top or centre, standing ones at the foot.
 */
import { at, curve, light, oval, patch, scallops, shade, shape } from '../../../mascot/pen';
import { block, dots, each, emblem, fanned, poly, spikes, twin } from '../../../mascot/wear/tailor';
import { blossom, glow, many, sparkle, star } from '../../../planet/pen';
import { moving, type StageSet } from '../layout';
import { breathes, drifts, floats, flutters, hops, rises, spins, sways, twinkles } from '../moves';
import {
  body,
  cloud,
  curl,
  flat,
  flier,
  floor,
  paints,
  ROUND,
  ripple,
  rod,
  strewn,
  thing,
  tuft,
  twinkle,
  wheel,
} from '../pen';

/**
 * The glow colour is missing from this list because the imported helper already has that name; the
 * sets write paints.glow instead.
 */
const { ink, white, cream, sun, sunEdge, coral, mint, mintEdge, lilac, lilacEdge, sky, haze, pink, red } = paints;
const { night, nightEdge, plum, wood, woodEdge, bark, leaf, leafEdge, grass, stone, water, sea, orange } = paints;

/**
 * The three tiers sit at -24, -64 and -104 with sizes 1, 0.8 and 0.6, and each next one covers the
 * tip of the one below: the first ends at -96, well above the second's base at -64. The top comes
 * to -104 - 72 * 0.6, about -147, so the middle tree at 1.16 is some 171 tall. The trunk reaches
 * -30 and ends behind the lowest tier. Scaling happens around the foot, so x stays where the trunk
 * meets the ground.
 */
const pine = (x: number, size: number, colour: string) =>
  at(
    x,
    0,
    rod('M0,0V-30', bark, 12) +
      [0, 1, 2]
        .map((tier) =>
          at(0, -24 - tier * 40, body('M-56,0Q-20,-30 0,-72Q20,-30 56,0Q0,14 -56,0z', colour), 0, 1 - tier * 0.2),
        )
        .join(''),
    0,
    size,
  );
/**
 * Three stalks share one root and lean by -16, 2 and 18 degrees; the uneven middle value keeps the
 * bundle from looking mirrored. The brown head is drawn after the stalk and covers its upper part
 * from -52 to -84.
 */
const reeds = fanned(0, 0, [-16, 2, 18], curve('M0,0V-84', leafEdge, 5) + shape(block(-6, -84, 6, -52, 6), bark, 3));
/**
 * The head is centred at -68 with a radius of 20, so it reaches down to -48 and hides the end of
 * the stem at -56. The eight rays run from 4 to 15 and stay inside it. The windy scene uses the
 * drawing twice, the second at 0.8 and with a different start to its sway.
 */
const dandelion =
  curve('M0,0Q6,-30 0,-56', leafEdge, 5) +
  at(0, -68, shape(scallops(0, 0, 20, 20, 10), white, 3) + wheel(8, curve('M0,-4V-15', stone, 2)));

/** The breath of the forest, of water, of fire and of the wind. */
export const natural: StageSet[] = [
  {
    floor: floor(
      scallops(0, 0, 200, 190, 14, 0, 2),
      bark,
      patch(oval(0, 0, 182, 172), wood) +
        many(5, (ring) => curve(oval(ring * 2, 0, 26 + ring * 32, 24 + ring * 30), woodEdge, 4)) +
        patch(`${scallops(-150, 90, 54, 60, 8)}${scallops(140, -110, 70, 50, 8)}`, leaf),
    ),
    skyLeft: moving(flier('leaf-fluttering-in-wind', 54), flutters()),
    back: [{ svg: pine(-62, 0.8, leafEdge) + pine(64, 0.74, mint) }, { svg: pine(0, 1.16, leaf), move: sways(2) }],
    backLeft: thing('deer', 92),
    backRight: thing('owl', 68),
    left: thing('herb', 66),
    right: moving(thing('chipmunk', 62), hops(0.5)),
    frontLeft: moving(thing('mushroom', 58), breathes()),
    frontRight: moving(thing('hedgehog', 60), drifts(8)),
    front: thing('chestnut', 40),
  },
  {
    floor:
      floor(
        ROUND,
        water,
        many(3, (ring) => curve(oval(0, -70, 70 + ring * 60, 46 + ring * 56), light(water, 0.6), 5)),
        sea,
      ) +
      wheel(15, (index) =>
        at(0, -196, shape(oval(0, 0, 22 + (index % 3) * 4, 13), index % 2 ? stone : light(stone), 4)),
      ),
    skyRight: moving(flier('rainbow', 70), floats(4)),
    back: [
      {
        svg:
          body(
            poly('-106,0 -92,-104 -56,-160 50,-166 88,-112 108,0', 22),
            stone,
            curve('M-92,-70h36M60,-96h30M56,-44h44', shade(stone), 4),
          ) +
          each('-62,-152 60,-156', body(scallops(0, 0, 28, 14, 7), leaf)) +
          flat('M-32,-166H32L42,0H-42z', water),
      },
      ...[-18, 2, 20].map((x, index) => ({
        svg: curve('M0,0V26', white, 5),
        x,
        y: -160,
        move: rises(-130, index / 3),
      })),
      { svg: flat(scallops(0, -8, 54, 13, 10), white), move: breathes(0.14, 4) },
    ],
    backLeft: moving(reeds, sways(5)),
    backRight: moving(thing('swan', 78), drifts(8)),
    left: moving(thing('fish', 56), hops(0.5)),
    right: thing('turtle', 66),
    frontLeft: [
      { svg: flat('M0,-6L34,-14A36,15 0 1 0 36,-2z', leaf) },
      { svg: thing('frog', 48), y: -6, move: hops() },
    ],
    frontRight: thing('lotus', 60),
  },
  {
    floor: floor(
      poly('-120,-180 40,-200 170,-140 210,10 160,150 20,200 -130,170 -206,50 -196,-90', 16),
      plum,
      wheel(
        7,
        curve('M0,-40L22,-86L-8,-130L18,-210M22,-86L70,-104', coral, 12) +
          curve('M0,-40L22,-86L-8,-130L18,-210M22,-86L70,-104', sun, 4),
      ) + curve(spikes(0, 0, 42, 38, 7), coral, 10),
      nightEdge,
    ),
    skyLeft: moving(flier('phoenix-bird', 76), flutters()),
    back: [
      { svg: cloud(stone), y: -150, size: 0.6, move: rises(110) },
      { svg: emblem('fire', 0, -26, 62), y: -128, move: breathes(0.14, 5) },
      {
        svg: body(
          'M-112,0Q-54,-50 -36,-132Q0,-120 36,-132Q54,-50 112,0z',
          bark,
          patch('M-60,-140H60V-90Q40,-60 28,-92Q20,-30 2,-84Q-14,-56 -24,-94Q-44,-70 -60,-96z', orange),
        ),
      },
    ],
    backLeft: thing('cactus', 88),
    backRight: moving(thing('sauropod', 88), sways(3)),
    left: thing('rock', 62),
    right: moving(thing('fire', 58), breathes(0.1, 5)),
    frontLeft: moving(thing('lizard', 58), drifts(8)),
    frontRight: moving(thing('egg', 50), sways(10, 3)),
  },
  {
    floor: floor(
      block(-200, -186, 200, 186, 80),
      light(sun, 0.3),
      many(7, (row) => curve(`M-220,${row * 60 - 170}q110,-50 220,0t220,0`, row % 2 ? grass : sunEdge, 14)) +
        each('-100,40 96,96', at(0, 0, curl(white), 0, 1.6)),
      woodEdge,
    ),
    skyLeft: moving(cloud() + curl(sky), drifts(20)),
    skyRight: moving(flier('kite', 70), flutters()),
    back: [
      {
        svg:
          body('M-48,0L-30,-116H30L48,0z', cream) +
          body('M-40,-112Q0,-176 40,-112z', red) +
          flat('M-14,0V-26a14,14 0 0 1 28,0V0z', woodEdge),
      },
      {
        svg:
          wheel(
            4,
            flat(block(0, -88, 28, -24, 3), white) +
              curve('M14,-88V-24M0,-67H28M0,-45H28', sky, 3) +
              rod('M0,0V-90', wood, 4),
          ) + flat(oval(0, 0, 9), sun),
        y: -116,
        move: spins(),
      },
    ],
    backLeft: moving(thing('sheaf-of-rice', 84), sways(8, 2)),
    backRight: moving(thing('ewe', 74), hops()),
    left: moving(dandelion, sways(9, 2)),
    right: moving(thing('sheaf-of-rice', 84), sways(8, 2, 0.2)),
    frontLeft: moving(thing('feather', 52), floats()),
    frontRight: [{ svg: dandelion, size: 0.8, move: sways(9, 2, 0.4) }],
  },
];

/**
 * The light is painted before the bell, so the petals hide most of it. The lamp spans -74 to -58
 * while the hem dips to -64 at its middle, which leaves its lower edge peeping out. Halo, lamp and
 * bell all share the centre line x 18, and the hem mirrors around it, from -10 to 46, so they have
 * to be shifted together with the tip of the stem.
 */
const bellflower = (colour: string) =>
  rod('M-14,0Q-26,-110 14,-104', leaf, 4) +
  glow(18, -66, 38, 38, paints.glow, 0.9) +
  flat(oval(18, -66, 8), sun) +
  body('M18,-104Q40,-102 40,-76L46,-66L31,-70L18,-64L5,-70L-10,-66L-4,-76Q-4,-102 18,-104z', colour);
/**
 * Rooted at the origin with its tip at -156, so an angle alone fans the petals out from one point.
 * The curves come only halfway to their control points, which makes it 52 wide, not 104. At 0.85
 * the outer petals are about 133 long, and at 1.05 the inner ones about 164.
 */
const PETAL = 'M0,0Q-52,-84 0,-156Q52,-84 0,0z';
/**
 * Hangs downward from its origin: the blossoms sit at y 10, 23, 36, 49 and 62, step from side to
 * side, and shrink from 13 to 5.8. Its end is therefore at 67.8, which under the pavilion roof at
 * -116 leaves it about 48 above the ground. More than eight blossoms would not work, since the
 * ninth radius would be 13 - 8 * 1.8, below zero.
 */
const wisteria = many(5, (index) =>
  shape(oval(index % 2 ? 4 : -4, 10 + index * 13, 13 - index * 1.8), index % 2 ? haze : lilac, 3),
);
/**
 * Already joined with its movement, so it goes straight into a place of a set and cannot be added
 * to SVG text like the drawings above. The first and third scenes share it.
 */
const moth = moving(flier('butterfly', 56), flutters());

/** Flowers that speak in dreams: a great bloom that opens, a moon in a garland, and for company their pavilion. */
export const dreamFlower: [StageSet, StageSet, StageSet] = [
  {
    floor:
      wheel(12, flat('M-44,-130Q-50,-190 0,-218Q50,-190 44,-130z', lilac), 15) +
      wheel(12, flat('M-40,-110Q-44,-160 0,-186Q44,-160 40,-110z', haze)) +
      flat(oval(0, 0, 128), paints.glow) +
      strewn(21, patch(oval(0, 0, 5), sun), 114),
    skyLeft: moth,
    back: [
      ...[-62, 62, -32, 32, 0].map((turn, index) => ({
        svg: body(PETAL, index < 2 ? lilac : pink, curve('M0,-20V-110', white, 4)),
        size: index < 2 ? 0.85 : 1.05,
        // Multiplying the turn by the breath opens and closes the bloom in proportion: the middle
        // petal has turn 0 and stays upright, while those at 62 travel nearly twice as far as
        // those at 32. They all use the same breath and so move in step. The ! is needed because a
        // move may leave tall out; without a value the angle would become NaN. The list runs from
        // the outside in, so the middle petal is painted last, on top.
        move: (moment: number) => ({ angle: turn * breathes(0.12, 1)(moment).tall! }),
      })),
      { svg: twinkle(22), y: -186, move: twinkles() },
    ],
    backLeft: moving(bellflower(sky), sways()),
    backRight: moving(thing('hyacinth', 88), sways(4, 1, 0.4)),
    frontLeft: thing('love-letter', 56),
    frontRight: thing('hibiscus', 58),
  },
  {
    floor:
      floor(
        ROUND,
        night,
        strewn(18, patch(sparkle(0, 0, 9), paints.glow), 160) + each('-60,90 70,50', ripple(lilac)),
        nightEdge,
      ) +
      wheel(16, (index) =>
        at(
          0,
          -192,
          index % 2 ? flat('M-22,0Q0,-22 22,0Q0,22 -22,0z', mint) : at(0, 0, blossom(index % 4 ? white : pink), 0, 2),
        ),
      ),
    skyLeft: moving(flat(star(0, 0, 24), sun), twinkles()),
    back: [
      {
        svg:
          glow(0, 0, 110, 110, paints.glow, 0.6) +
          body(
            'M20,-82A84,84 0 1 0 78,34A66,66 0 0 1 20,-82z',
            paints.glow,
            curve('M-62,-6q8,9 18,2', ink, 4) + dots('-56,18', pink, 8),
          ) +
          each('-44,-62 -14,-78 30,66 58,52', at(0, 0, blossom(pink), 0, 1.4)) +
          at(-6, 76, wisteria, 0, 0.6),
        y: -106,
        move: floats(6),
      },
    ],
    backLeft: moving(thing('tulip', 80), sways()),
    backRight: moving(bellflower(pink), sways(4, 1, 0.4)),
    frontLeft: moving(thing('lotus', 62), floats(3)),
    frontRight: thing('candle', 56),
  },
  {
    floor: floor(
      scallops(0, 0, 184, 176, 8, 22.5),
      mint,
      wheel(8, shape('M0,-44Q-56,-120 0,-186Q56,-120 0,-44z', haze, 3) + patch(sparkle(0, -122, 14), lilacEdge), 22.5) +
        flat(oval(0, 0, 40), paints.glow) +
        wheel(8, at(0, -160, tuft(mintEdge))),
      mintEdge,
    ),
    skyLeft: moth,
    skyRight: moving(flier('crescent-moon', 60), floats()),
    back: [
      {
        svg:
          patch(block(-88, -116, 88, 0, 0), haze, 0.7) +
          twin(rod('M88,0V-116M40,-6V-116', white, 8)) +
          emblem('bouquet', 0, -42, 72) +
          body(
            'M-104,-116Q-96,-180 0,-192Q96,-180 104,-116z',
            light(water, 0.3),
            twin(curve('M0,-192Q50,-170 52,-116', white, 4)) + curve('M0,-192V-116', white, 4),
          ) +
          rod('M-106,-116H106', white, 8) +
          at(0, -198, blossom(pink), 0, 1.7),
      },
      ...[-96, -62, 62, 96].map((x) => ({ svg: wisteria, x, y: -116, move: sways(7, 1, x / 200) })),
    ],
    backLeft: moving(bellflower(sky), sways()),
    backRight: moving(bellflower(pink), sways(4, 1, 0.4)),
    left: thing('hyacinth', 84),
    right: thing('rose', 80),
    frontLeft: thing('hibiscus', 60),
    frontRight: thing('lotus', 62),
    front: moving(thing('love-letter', 50), hops()),
  },
];
