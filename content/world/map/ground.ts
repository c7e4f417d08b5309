/*
 * Draws what lies flat on the map: the quilt's fabrics, the felt clearings of the landforms, the
 * circle for a gift, the pond, tufts, cloth and lawn. All are finished drawings, made once while
 * the module loads. A fabric is just a quarter of its field and has to fit its own mirror images,
 * while the other drawings are whole and are built around 0, 0 before `centred` gives them their
 * frame.
 */
import { colours, type Drawing, piped } from '../../drawing';
import { at, curve, light, oval, patch, scallops, shade, shape } from '../../mascot/pen';
import { block, each, emblem, heartPath, spikes } from '../../mascot/wear/tailor';
import { blossom, centred, many, sparkle } from '../../planet/pen';
import { stitch, sweet, sweets, wreath } from './pen';

const { ink, white, cream, sun, lilac, coral, edge } = colours;
const { lime, leaf, pink, ice, blue, wafer, cocoa, lemon, peach, teal } = sweets;

/** The upper left quarter of a field of the quilt; the others are its mirror images. */
const [WIDE, HIGH] = [200, 250];

/**
 * Counts from the lower right corner, which is the middle of the whole field, so the pattern meets
 * its mirror images evenly. Odd rows are set off by half a step: with a step of 72, row 0 begins
 * at 200, 250 and row 1 at 164, 199.6. Rows and columns run on past the quarter's far edges, to
 * leave no gap there.
 */
const grid = (step: number, svg: string) =>
  many(7, (row) => many(6, (column) => at(WIDE - (column + (row % 2) / 2) * step, HIGH - row * step * 0.7, svg)));

/** In white, to lie on any colour. */
const prints = [
  many(3, (index) => patch(`M${index * 80 + 20},0h40V${HIGH}h-40z`, white, 0.6)) +
    many(4, (index) => patch(`M0,${index * 80 - 10}H${WIDE}v40H0z`, white, 0.6)),
  grid(72, patch(oval(0, 0, 9), white)),
  many(9, (index) => curve(`M-10,${index * 56}L${index * 56},-10`, white, 13)),
  grid(
    100,
    wreath(4, 8, () => patch(oval(0, 0, 6), white)),
  ),
  many(5, (index) => curve(`M0,${index * 48 + 28}${'q25,22 50,0'.repeat(4)}`, white, 6)),
];

/**
 * Seam and shading follow only the left and the upper edge, since the mirror images bring the
 * other two. The stitches stop 7 short of the field's middle lines, which leaves a gap of 14
 * between a thread and its reflection.
 */
export const fabrics: Drawing[] = prints.map((print) => ({
  width: WIDE,
  height: HIGH,
  svg:
    `<g opacity=".3">${print}</g>` +
    // The field is padded: it darkens towards its seam.
    `<g opacity=".06">${curve(`M0,${HIGH}V0H${WIDE}`, ink, 18)}</g><g opacity=".3">${curve(`M0,${HIGH}V0H${WIDE}`, ink, 4)}</g>` +
    stitch(`M${WIDE - 7},19H36M19,${HIGH - 7}V40Q19,19 34,19`, white, 4.5, 14),
}));

/** A round piece of felt, sewn on. */
const felt = (outline: string, rim: string, middle: string, thread: string, trim = '') =>
  centred(
    300,
    300,
    at(0, 6, patch(outline, ink, 0.14)) +
      shape(outline, rim, 5) +
      patch(oval(0, 0, 116), middle) +
      stitch(oval(0, 0, 105), thread, 4.5, 12.2) +
      trim,
  );

/** The clearings of the five landforms: meadow, snow, desert, hills and coast. */
export const clearings: Drawing[] = [
  felt(
    scallops(0, 0, 131, 131, 20, 0, 1.25),
    white,
    '#FFF3CF',
    edge,
    wreath(20, 127, () => patch(oval(0, 0, 3.5), lime), 9),
  ),
  felt(
    spikes(0, 0, 144, 126, 18, 9),
    ice,
    white,
    blue,
    wreath(18, 126, () => patch(sparkle(0, 0, 6), white)),
  ),
  felt(
    scallops(0, 0, 134, 134, 28, 0, 1.3),
    wafer,
    '#FFEBC4',
    coral,
    wreath(14, 126, () => patch(oval(0, 0, 3.5), cocoa)),
  ),
  felt(
    oval(0, 0, 138),
    light(cocoa, 0.2),
    '#FCE8C6',
    wafer,
    curve(`${oval(2, 0, 78)}${oval(4, 2, 50)}${oval(5, 3, 22)}`, '#F3D6A6', 4) +
      wreath(16, 127, () => curve('M0,-5v10', cocoa, 3)),
  ),
  felt(
    scallops(0, 0, 130, 130, 12, 0, 1.7),
    light(coral, 0.45),
    cream,
    teal,
    wreath(12, 127, () => patch(oval(0, 0, 5), white), 15),
  ),
];

/** A tile with a gift is laid like a party table. */
export const giftCircle = felt(
  scallops(0, 0, 131, 131, 16, 0, 1.25),
  sun,
  '#FFF6D6',
  coral,
  wreath(8, 0, () => patch('M0,0L-18,-94A96,96 0 0 1 18,-94z', lemon, 0.8)) +
    wreath(16, 128, () => at(0, 0, patch(heartPath, white), 0, 0.42), 11.25),
);

/**
 * Only the ring is see-through. The eight sparkles lie outside its group, on the same radius of
 * 112, and stay fully white.
 */
export const halo = centred(
  300,
  300,
  `<g opacity=".55">${curve(oval(0, 0, 112), coral, 16)}</g>${wreath(8, 112, () => shape(sparkle(0, 0, 17), white, 3))}`,
);

/**
 * The point at 0, 0 is the tip of the notch, which opens to the right, and lies nearly in the
 * middle of the leaf.
 */
const pad = shape('M0,0L24,-10A27,19 0 1 0 26,5z', leaf, 3.5);
/**
 * Placed by the foot of the taller stalk. The heads come last and cover the tips of both stalks.
 */
const reeds =
  piped('M0,0V-56M16,4L22,-40', leaf, 4, 3) + each('0,-62 23,-48', shape(block(-6, -16, 6, 14, 6), cocoa, 3.5));
/**
 * One outline serves as bank, water and seam, at different sizes. It is scaled around 0, 0, so
 * that point has to stay well inside it.
 */
const shore =
  'M-150,-60C-150,-170 -40,-176 30,-156C130,-140 168,-70 154,20C150,130 70,170 -20,160C-130,156 -176,60 -150,-60z';

/**
 * The water is the shore at 0.88, and its stitches are at 0.9 of that, about 0.79. The bank is
 * what the water leaves free. The dark oval comes before the duck, so that it looks like a shadow
 * under it, and the reeds come last, in front of the bank.
 */
export const pond = centred(
  360,
  380,
  shape(shore, light(lilac, 0.5), 5) +
    at(0, 0, shape(shore, blue, 4) + at(0, 0, stitch(shore, white, 5, 14), 0, 0.9), 0, 0.88) +
    each('-70,-70 50,84 74,-40 -84,30', curve('M-22,0q11,10 22,0q11,10 22,0', ice, 4.5)) +
    each('-50,90 40,-92', pad) +
    at(-54, 80, blossom(pink), 0, 1.4) +
    patch(oval(0, 32, 46, 10), shade(blue, 0.15)) +
    emblem('duck', 0, -2, 84) +
    each('-136,-76 112,112', reeds),
);

export const tufts: Drawing[] = [
  centred(56, 48, shape('M-18,16Q-22,0 -24,-8Q-10,-4 -7,6Q-6,-12 1,-20Q8,-8 7,6Q12,-4 24,-6Q20,4 17,16z', lime, 3.5)),
  centred(
    56,
    48,
    shape('M0,18Q-20,18 -22,4Q-6,4 0,18Q6,4 22,4Q20,18 0,18z', leaf, 3) + at(0, -5, blossom(white), 0, 1.25),
  ),
];

/** What a dish to check in at is served on, and the lawn of a sight. */
export const picnicCloth = centred(
  300,
  170,
  sweet(
    oval(0, 0, 144, 78),
    cream,
    many(6, (index) => patch(`M${index * 56 - 154},-90h28v180h-28zM-150,${index * 40 - 110}h300v20h-300z`, coral, 0.4)),
  ),
);
/**
 * Has the same frame of 300 by 170 as the picnic cloth. The seam's radii of 118 and 54 keep it
 * inside the scallops, which are 134 by 68.
 */
export const lawn = centred(300, 170, sweet(scallops(0, 0, 134, 68, 16, 0, 1.5), peach) + stitch(oval(0, 0, 118, 54)));
