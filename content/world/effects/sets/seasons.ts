/*
 * Composes seven seasonal stages out of SVG text, as a floor and named places around and above it.
 * Path data is joined as text and then painted by a colour function, and whatever is added later
 * with + lies on top. Drawings stand on or turn about their own 0,0, with up as negative y, and a
 * part that moves by itself becomes a separate piece. The picnic alone uses records keyed by skin
 * for its flowers and its guest. Shared drawings are constants built on load, so they must stand
 * above the stages that use them.
 */
import { at, curve, light, oval, patch, scallops, shade, shape } from '../../../mascot/pen';
import { block, dots, each, emblem, fanned, poly, spikes, twin } from '../../../mascot/wear/tailor';
import { blossom, glow, many, scatter } from '../../../planet/pen';
import { moving, type StageSet } from '../layout';
import { breathes, drifts, floats, flutters, hops, rises, sways } from '../moves';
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
  wheel,
} from '../pen';
import type { Piece } from '../stagecraft';

/**
 * The colour called glow is not taken out here, because the planet pen already brings in a
 * function of that name. Code that wants the colour writes paints.glow in full.
 */
const { ink, white, cream, edge, sun, sunEdge, coral, coralEdge, mint, lilac, sky, pink, red } = paints;
const { night, wood, woodEdge, bark, leaf, leafEdge, grass, water, sea, snow, ice, orange } = paints;

/** Small things that come down at both sides, clear of the faces in the middle. */
const falling = (svg: string): Piece[] =>
  [-190, 160, -140, 200].map((x, index) => ({
    svg,
    x,
    y: -270 + 40 * scatter(index, 2),
    move: rises(-170, index / 4),
  }));

/** The flower of each bed, and who comes to see it. */
const beds = [
  ['tulip', 'butterfly'],
  ['sunflower', 'honeybee'],
  ['cherry-blossom', 'bird'],
  ['hyacinth', 'lady-beetle'],
  ['bouquet', 'kite'],
  ['hibiscus', 'front-facing-baby-chick'],
  ['rose', 'dove'],
] as const;

/** Small beds are numbered from 1, big ones from 9. */
const bySkin = (draw: (flower: string, guest: string) => string): Record<string, string> =>
  Object.fromEntries(
    beds.flatMap(([flower, guest], index) => [1, 9].map((first) => [`Anthemy${first + index}`, draw(flower, guest)])),
  );

/**
 * The empty drawing is thrown away and just the keys are kept, so this list cannot differ from the
 * records below. Bed 0 gives Anthemy1 and Anthemy9, bed 6 gives Anthemy7 and Anthemy15. A ninth
 * bed would get index 8 and overwrite the big skin of the first, since 1 + 8 is also 9.
 */
export const SPRING_SKINS = Object.keys(bySkin(() => ''));
/**
 * A record with one drawing for each skin, not a string, so it cannot be joined to other drawings
 * with +. That is why the arch at the back and its three flowers are separate pieces. The
 * attachment name is a hash of the whole record, so the places that reuse it share one name.
 */
const flowers = bySkin(
  (flower) => fanned(0, 0, [-48, 48], flat('M0,0Q-14,-22 0,-42Q14,-22 0,0z', leaf)) + emblem(flower, 0, -38, 66),
);

/** An outing in spring: a picnic cloth within a bed of flowers. */
export const spring: StageSet = {
  floor: floor(
    scallops(0, 0, 196, 188, 20),
    grass,
    wheel(14, at(0, -160, tuft(leafEdge))) +
      at(
        0,
        10,
        flat(block(-104, -104, 104, 104, 8), white) +
          many(4, (band) => curve(`M${band * 52 - 78},-90V90M-90,${band * 52 - 78}H90`, '#FF8F7A66', 24)),
        14,
      ),
    leafEdge,
  ),
  skyLeft: bySkin((_, guest) => flier(guest, 64)),
  back: [
    {
      svg:
        rod('M-76,0V-84a76,70 0 0 1 152,0V0', cream, 8) +
        twin(each('76,-30 74,-100 30,-150', flat('M0,0Q4,-22 26,-20Q24,2 0,0z', leaf))),
    },
    ...[
      [-72, -76],
      [72, -76],
      [0, -128],
    ].map(([x, y]) => ({ svg: flowers, x, y, size: 0.85 })),
  ],
  backLeft: [{ svg: flowers, size: 1.15 }],
  backRight: thing('basket', 76),
  left: flowers,
  right: flowers,
  frontLeft: flowers,
  frontRight: flowers,
  front: [{ svg: flowers, size: 0.8 }],
};

/**
 * The tip is at y 11 and the notch is cut from -11 down to -6, around a centre at 0,0. The helper
 * falling hands rises a negative height, which turns the climb into a descent, and steps its
 * second argument by a quarter for each of the four petals.
 */
const petal = shape('M0,11Q-13,0 -5,-11L0,-6L5,-11Q13,0 0,11z', pink, 2.5);
/**
 * The glow on this floor is centred on the same 0,4 with nearly the same reach, so both have to be
 * moved or resized together. Ten stamens stand 36 degrees apart and start at 18, half a step.
 */
const BLOOM = scallops(0, 4, 150, 146, 5, 0, 1.02);

/** A tree in blossom with a swing, on one great petal of a floor. */
export const springBlossom: StageSet = {
  floor: floor(
    BLOOM,
    light(pink, 0.45),
    glow(0, 4, 150, 150, pink, 0.9) + wheel(10, curve('M0,-30V-104', white, 4) + dots('0,-110', sun, 8), 18),
    pink,
  ),
  skyLeft: moving(flier('bird', 54), flutters()),
  skyRight: moving(flier('sun-with-face', 72), sways(10)),
  back: [
    { svg: shadow(44) + rod('M-36,0Q-24,-60 -40,-120M-32,-84Q10,-124 74,-118', bark, 17) },
    { svg: curve('M-18,0V76M18,0V76', ink, 3) + rod('M-24,78H24', wood, 7), x: 48, y: -118, move: sways(12) },
    {
      svg:
        body(scallops(0, -34, 104, 46, 12), pink) +
        each('-70,-34 -30,-58 14,-30 44,-58 76,-28 -28,-14', at(0, 0, blossom(white), 0, 1.2)),
      y: -122,
      move: sways(2),
    },
  ],
  backLeft: moving(thing('rabbit', 74), hops()),
  backRight: thing('nest-with-eggs', 70),
  left: thing('seedling', 60),
  right: moving(thing('butterfly', 56), floats()),
  frontLeft: moving(thing('hatching-chick', 58), sways(8, 2)),
  frontRight: thing('dango', 58),
  front: each('-30,-10 0,-4 30,-10', at(0, 0, blossom(pink), 0, 1.3)),
  air: falling(petal),
};

/**
 * The foot of the pole is at 0,0, so the tilt and the sway both turn the parasol about the point
 * where it stands. The canopy comes second and hides the top of the pole. Its hem is four scallops
 * of 52, which exactly span 104 to -104. The outer stripes reach 110 and -190, past the outline,
 * so that no white is left at the rim.
 */
const parasol =
  rod('M0,0V-130', cream, 6) +
  body(
    'M-104,-112Q-80,-184 0,-184Q80,-184 104,-112q-26,-16 -52,0q-26,-16 -52,0q-26,-16 -52,0q-26,-16 -52,0z',
    white,
    twin(patch('M0,-186Q50,-170 52,-100H110V-190z', coral)) +
      patch('M0,-186Q-20,-150 -18,-110H18Q20,-150 0,-186z', coral),
  );
/**
 * Foam for the front of the beach. The shoreline in the floor has foam too: one wave is used
 * twice, first as a white stroke 26 wide from y 60, then as water from y 66. The stroke covers
 * about 47 to 73, and the water hides what lies below 66. Change both waves together, or the white
 * band becomes uneven.
 */
const surf =
  flat(
    'M-56,6Q-60,-22 -36,-26Q-20,-26 -22,-12Q-6,-34 12,-26Q22,-20 18,-10Q36,-30 52,-18Q62,-6 56,6Q0,18 -56,6z',
    white,
  ) + curve('M-36,0H34', water, 4);

/** A quiet beach, with a deckchair in the shade. */
export const summer: StageSet = {
  floor: floor(
    ROUND,
    light(sun, 0.55),
    strewn(20, patch(oval(0, 0, 3), sunEdge)) +
      curve('M-220,60q55,40 110,14t110,14t110,-6t110,-20', white, 26) +
      patch('M-220,66q55,40 110,14t110,14t110,-6t110,-20V220H-220z', water) +
      each('-70,140 50,150', ripple()),
    sea,
  ),
  skyLeft: moving(flier('sun', 62), sways(20)),
  skyRight: moving(flier('wind-chime', 70), sways(10, 2)),
  back: [
    { svg: at(0, 0, parasol, 8), x: -14, move: sways(2) },
    {
      svg:
        rod('M-40,0L30,-44M50,0L-44,-76', wood, 5) +
        flat('M-50,-80L-30,-84Q-4,-30 44,-44L52,-30Q-24,-6 -50,-80z', mint),
      x: 40,
    },
  ],
  backLeft: moving(thing('palm-tree', 110), sways(3)),
  backRight: thing('tropical-drink', 74),
  left: thing('thong-sandal', 58),
  right: thing('shaved-ice', 66),
  frontLeft: moving(thing('ring-buoy', 60), floats(4)),
  frontRight: thing('watermelon', 60),
  front: moving(surf, drifts(12)),
};

/**
 * Halo and body share the centre 0,0, so the light stays around the body however the piece moves.
 * The halo has to come first, or it would veil the dot. Two places use this same drawing, and the
 * second passes 0.4 to its move so that the pair does not flutter in step.
 */
const firefly = glow(0, 0, 22, 22, paints.glow, 1) + shape(oval(0, 0, 5), sun, 2);
/**
 * Handle and spout begin inside the body, at x -22 and 20 against its sides at -24 and 24, and are
 * drawn before it so that their ends are hidden. The spout ends at 44,-44, and the flat oval at
 * 47,-47 is turned by 45 degrees to lie across it. Move the two together.
 */
const wateringCan =
  shadow(30) +
  rod('M-22,-40q-26,10 0,28M20,-16L44,-44', sky, 6) +
  body(block(-24, -48, 24, 0, 8), sky) +
  at(47, -47, flat(oval(0, 0, 11, 5), cream), 45);

/** A brick terrace under a pergola of ripe grapes, when the fireflies come. */
export const summerGarden: StageSet = {
  floor: floor(
    spikes(0, 0, 222, 222, 3, 26),
    '#F2B58F',
    many(11, (row) =>
      curve(
        `M-220,${row * 40 - 200}H220${many(7, (brick) => `M${brick * 70 - 220 + (row % 2) * 35},${row * 40 - 200}v40`)}`,
        cream,
        4,
      ),
    ) + curve(spikes(0, 0, 222, 222, 3, 26), leaf, 40),
    leafEdge,
  ),
  skyLeft: moving(firefly, flutters()),
  skyRight: moving(firefly, flutters(0.4)),
  back: [
    {
      svg:
        twin(rod('M82,0V-144', cream, 11), curve('M74,-20q22,-12 8,-30t6,-34t-8,-34', leafEdge, 5)) +
        rod('M-112,-140H112', cream, 10) +
        rod('M-46,0V-30M46,0V-30M-56,-30H56M-52,-56H52', wood, 8) +
        each('-84,-158 -30,-168 30,-164 86,-156', body(scallops(0, 0, 30, 17, 7), leaf)),
    },
    ...[-42, 38].map((x) => ({ svg: emblem('grapes', 0, 24, 52), x, y: -142, move: sways(8, 1, x / 100) })),
  ],
  backLeft: moving(thing('sunflower', 104), sways(4)),
  backRight: thing('potted-plant', 84),
  left: thing('tomato', 54),
  right: moving(thing('sunflower', 90), sways(4, 1, 0.4)),
  frontLeft: wateringCan,
  frontRight: moving(thing('snail', 54), drifts(8)),
  front: moving(thing('cricket', 50), hops()),
};

/**
 * Colour and emblem of each quarter, read by index on the floor and again on the screen, so the
 * order here sets both. The floor patch is a quarter turn wide and starts at -45 degrees, which
 * centres the first entry at the top, under its emblem. On the screen that entry is the leftmost
 * panel. Both places count to 4, so a fifth entry would not appear.
 */
const SEASONS = [
  [light(pink), 'cherry-blossom'],
  [light(mint), 'lotus'],
  [light(orange), 'maple-leaf'],
  [ice, 'snowflake'],
] as const;
/**
 * The pivot is at 0,0, so the sway turns the fan about its handle. The corners at 44,-36 lie about
 * 56.9 from there, which is why the arc has a radius of 57. Ribs of 60 go a little beyond it to
 * reach the rim.
 */
const fan = body(
  'M0,0L-44,-36A57,57 0 0 1 44,-36z',
  cream,
  fanned(0, 0, [-30, -10, 10, 30], curve('M0,0V-60', edge, 2.5)) + dots('-16,-40 6,-46 20,-34', red, 4.5),
);
/**
 * The feet start at y -24, just above the lower edge at -22, and are drawn first so that the body
 * covers their tops. The upper edge slopes and the lower one is level, so the strings pass from
 * one to the other: they climb by 5, by 3 and by 0.
 */
const zither =
  shadow(44) +
  rod('M-30,0V-24M30,0V-24', bark, 6) +
  body(
    poly('-50,-46 46,-52 52,-22 -46,-22', 8),
    woodEdge,
    curve('M-44,-40L46,-45M-44,-34L46,-37M-44,-28H46', cream, 2),
  );

/** The year's four pastimes before a folding screen, on a floor of four quarters. */
export const fourSeasons: StageSet = {
  floor: floor(
    ROUND,
    cream,
    wheel(4, (index) => patch('M0,0V-220H220V0z', SEASONS[index]![0]) + curve('M0,0V-220', white, 6), -45) +
      curve(oval(0, 0, 186, 178), woodEdge, 5) +
      flat(oval(0, 0, 70), cream) +
      stitches(oval(0, 0, 56), woodEdge) +
      wheel(4, (index) => `<g opacity=".55">${emblem(SEASONS[index]![1], 0, -128, 52)}</g>`),
    bark,
  ),
  skyRight: moving(flier('full-moon', 62), floats(5)),
  back: many(4, (index) => {
    // Heights of the left and the right edge of a panel. Panel 0 goes from -12 to 0 and panel 1
    // from 0 to -12, so neighbours meet at the same height and the screen stands in a zigzag.
    // Without the swap there would be a step at each fold.
    const [near, far] = index % 2 ? [0, -12] : [-12, 0];
    // Both sides are 156 high, so panel 0 becomes M0,-12V-168L56,-156V0z. The same path serves as
    // the coloured ground and as the frame, which keeps the two in line.
    const panel = `M0,${near}V${near - 156}L56,${far - 156}V${far}z`;
    // Panels are 56 wide and begin at -112, -56, 0 and 56, so the screen is centred and ends at
    // 112. The frame is painted last to cover the edges of the ground. An emblem at 28 is in the
    // middle of its panel.
    return at(
      index * 56 - 112,
      0,
      patch(panel, SEASONS[index]![0]) +
        emblem(SEASONS[index]![1], 28, -116, 44) +
        curve('M28,-78v12M28,-56v18', woodEdge, 4) +
        rod(panel, bark, 3),
    );
  }),
  backLeft: moving(thing('tanabata-tree', 100), sways(3)),
  backRight: zither,
  left: thing('scroll', 64),
  right: thing('moon-cake', 58),
  frontLeft: [{ svg: thing('teapot', 64) }, { svg: cloud(), x: -26, y: -56, size: 0.25, move: rises(150) }],
  frontRight: moving(fan, sways(10)),
  front: thing('paintbrush', 50),
};

/**
 * A heap of snow from -across to across. Just the width follows the argument: the crest is at y
 * -28 for any value, so a narrow drift is also a steeper one. The one on the evergreen is
 * therefore scaled as well, by 0.6, which makes 34 about 20 to either side.
 */
const drift = (across: number) =>
  body(
    `M${-across},4Q${-across},-20 ${-across / 2},-16Q0,-40 ${across / 2},-16Q${across},-22 ${across},4Q0,14 ${-across},4z`,
    snow,
  );
/**
 * A leaf 28 long and 16 high about its centre, since the curves reach half as far as their control
 * points at -16 and 16. The floor picks the colour by index % 3, so 0, 1 and 2 give three colours
 * and 3 starts again. Snow is painted after the leaves and buries those beneath it.
 */
const fallenLeaf = (colour: string) => shape('M-14,0Q0,-16 14,0Q0,16 -14,0z', colour, 2.5);

/** The first snow on the last leaves, around a cabin whose chimney smokes. */
export const earlyWinter: StageSet = {
  floor: floor(
    ROUND,
    '#E6C592',
    strewn(30, (index) => fallenLeaf([orange, coralEdge, sun][index % 3]!), 200) +
      shape(scallops(-6, -14, 150, 146, 9, 12, 1.5), snow, 3) +
      each('70,90 88,62 92,34 112,8', patch(oval(0, 0, 6, 9), ice)),
    woodEdge,
  ),
  back: [
    { svg: cloud(), x: 52, y: -172, size: 0.4, move: rises(130) },
    {
      svg:
        body(block(38, -166, 66, -100, 3), coralEdge) +
        body('M-78,0V-86L0,-146L78,-86V0z', woodEdge, curve('M-80,-22H80M-80,-44H80M-80,-66H80M-80,-88H80', bark, 3)) +
        rod('M-96,-80L0,-152L96,-80', snow, 20) +
        flat(oval(0, -98, 15), sun) +
        flat(block(-58, -62, -16, -24, 5), sun) +
        curve('M-37,-62v38M-58,-43h42', ink, 3) +
        flat('M12,0V-44a21,21 0 0 1 42,0V0z', red),
    },
  ],
  backLeft: thing('evergreen-tree', 108) + at(0, -72, drift(34), 0, 0.6),
  backRight: moving(thing('snowman-without-snow', 88), sways(4)),
  left: moving(thing('chipmunk', 66), hops()),
  right: thing('sled', 72),
  frontLeft: thing('roasted-sweet-potato', 56),
  frontRight: thing('gloves', 56),
  front: drift(56),
  air: falling(shape(oval(0, 0, 7), white, 2.5)),
};

/**
 * Hangs from its cuff, with the leg below 0,0. The cuff starts at y -4, so a stocking placed at
 * -124 begins at -128, exactly the lower edge of the mantel, a rod 12 thick at -134. The cuff
 * comes last to cover the top of the leg.
 */
const stocking = (colour: string) =>
  flat('M-9,0H9V24Q24,26 20,38Q8,46 -9,36z', colour) + shape(block(-12, -4, 12, 8, 3), white, 3);

/** A knitted rug before the fire, on a long night. */
export const winterDream: StageSet = {
  floor:
    wheel(36, curve('M0,-196V-216', cream, 7)) +
    floor(
      oval(0, 0, 200, 196),
      red,
      [
        [176, cream],
        [150, night],
        [96, cream],
        [70, coral],
      ]
        .map(([reach, colour]) => patch(oval(0, 0, reach as number), colour as string))
        .join('') +
        wheel(24, curve('M-8,-168l8,10l8,-10', red, 4)) +
        wheel(10, at(0, -123, wheel(3, curve('M0,-14V14', white, 4)))) +
        stitches(oval(0, 0, 83), coral),
    ),
  skyLeft: moving(flier('crescent-moon', 62), floats()),
  skyRight: moving(cloud(light(lilac)) + emblem('ewe', 0, -30, 52), drifts()),
  back: [
    {
      svg:
        body(
          block(-90, -132, 90, 0, 4),
          coral,
          many(5, (row) =>
            curve(
              `M-90,${-row * 26 - 24}H90${many(5, (brick) => `M${brick * 40 - 90 + (row % 2) * 20},${-row * 26 - 24}v26`)}`,
              shade(coral, 0.25),
              3,
            ),
          ),
        ) +
        flat('M-48,0V-56a48,44 0 0 1 96,0V0z', ink) +
        glow(0, -36, 60, 56, sun, 0.8) +
        rod('M-100,-134H100', wood, 12) +
        emblem('mantelpiece-clock', 0, -166, 54) +
        emblem('candle', 66, -162, 44) +
        at(-70, -124, stocking(mint)) +
        at(68, -124, stocking(sun)),
    },
    { svg: emblem('fire', 0, -32, 68), y: -6, move: breathes(0.1, 6) },
    { svg: rod('M-32,-6H32', bark, 10) },
  ],
  backLeft: thing('couch-and-lamp', 96),
  backRight: [
    { svg: thing('cat', 76), move: breathes() },
    { svg: flier('zzz', 36), x: 6, y: -84, move: rises(44) },
  ],
  left: thing('wrapped-gift', 64),
  right: thing('teddy-bear', 70),
  frontLeft: thing('hot-beverage', 58),
  frontRight: moving(thing('yarn', 56), sways(14)),
  front: thing('open-book', 56),
};
