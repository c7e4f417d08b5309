/*
 * Assembles the frames, buttons and ornaments of the zodiac from paper-cut pieces. Small motifs
 * are drawn around 0 0 and then moved, turned and scaled into place, while the frames carry
 * borders in the order left, top, right, bottom. Most keys are written out, but the small signs
 * get one key for each camp in the schema, so a new camp also needs a sign that smallSign can
 * draw.
 */
import { CAMPS } from '#schema/zodiac';
import { wash } from '../../backdrops';
import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, curve, inside, oval, patch, rounded, scallops, shade, shape } from '../../mascot/pen';
import { villager } from '../../outdoors';
import { centred, lantern, many } from '../../planet/pen';
import { crescent, DEEP_RED, drop, flower, lace, PAPER, RED, ring, smallSign } from '../../zodiac/paper-cut';

const { sun, sunEdge, sand, white, ink } = colours;

/** The key pattern in a corner of the window, drawn for the upper left one. */
const fret = stroke('M24,66H38V38H66V24M38,52H52V24M24,52H38', RED, 4);
/**
 * Each row is a shift and a mirroring. The scale acts before the shift, so a negative one flips
 * the pattern out of the square and 160 brings it back: the point 24, 66 lands at 136, 66 in the
 * upper right corner and at 24, 94 in the lower left one.
 */
const corners = [
  [0, 0, 1, 1],
  [160, 0, -1, 1],
  [0, 160, 1, -1],
  [160, 160, -1, -1],
].map(([x, y, wide, tall]) => `<g transform="translate(${x} ${y}) scale(${wide} ${tall})">${fret}</g>`);

/**
 * The borders stand after the spread, so that they win over what slab returns. The key pattern
 * reaches to 66, or 68 with half its stroke, so borders of 72 hold each corner whole. The lower
 * one is 86 because the thickness of 14 is added to it.
 */
const window: Drawing = {
  ...slab({
    width: 160,
    height: 174,
    radius: 34,
    face: RED,
    edge: DEEP_RED,
    thick: 14,
    detail:
      box(13, 13, 134, 134, 25, `fill="none" stroke="${sun}" stroke-width="3"`) +
      box(22, 22, 116, 116, 16, `fill="${PAPER}"`) +
      corners.join(''),
  }),
  borders: [72, 72, 72, 86],
};

/**
 * The zigzag at the foot is part of the outline itself. The crescents stand at -17, 0 and 17, each
 * with a dot straight above it.
 */
const banner =
  shape('M-30,-48H30V44L20,32L10,46L0,32L-10,46L-20,32L-30,44z', RED, 3) +
  at(0, -8, flower(), 0, 1.5) +
  many(
    3,
    (index) => at(-17 + 17 * index, 18, patch(crescent, PAPER), 0, 0.7) + patch(oval(-17 + 17 * index, -37, 3), sun),
  );

const DUSK = ['#5A4796', '#A65C9A', '#F0907E'];
/**
 * Painted from 149 downwards, over the lower part of the houses. Their walls are 120 tall, so even
 * the highest, which starts at 90, reaches 210 and leaves no gap above the street. The lines
 * across it spread towards the viewer: 236, 266, 300, 338.
 */
const STREET = '#B8404C';

/**
 * The origin is in the middle of the roof near its lower edge, and half is half the roof's width.
 * With 150 the walls reach 93 to each side and the ridge 51. The walls come first, so that the
 * roof covers their top, and the houses behind must be drawn before those in front.
 */
const house = (x: number, y: number, half: number, colour: string): string =>
  at(
    x,
    y,
    patch(`M${-half * 0.62},0H${half * 0.62}V120H${-half * 0.62}z`, shade(colour, 0.25)) +
      patch(
        `M${-half},4Q${-half * 0.5},-2 ${-half * 0.34},-34H${half * 0.34}Q${half * 0.5},-2 ${half},4L${half * 0.86},14H${-half * 0.86}z`,
        colour,
      ),
  );

/** A temple fair at dusk: roofs and lanterns above, the street below. Between them there is room for a scroll. */
const fair: Drawing = {
  width: 640,
  height: 420,
  borders: [300, 150, 300, 230],
  svg: inside(
    rounded(0, 0, 640, 420, 16),
    wash('dusk', 640, 150, DUSK) +
      house(40, 90, 92, '#7C3F78') +
      house(606, 92, 84, '#7C3F78') +
      house(320, 100, 150, '#8E4479') +
      house(176, 112, 84, '#A64C74') +
      house(468, 114, 90, '#A64C74') +
      box(0, 149, 640, 280, 0, `fill="${STREET}"`) +
      many(7, (row) => curve(`M-10,${236 + row * 28 + row * row * 2}H650`, shade(STREET, 0.16), 3)) +
      patch('M190,186H450L570,430H70z', RED) +
      curve('M204,186L88,430M436,186L552,430', sun, 5) +
      curve('M100,40Q320,84 540,40', ink, 3) +
      many(4, (lamp) => at(164 + lamp * 104, lamp % 3 ? 58 : 51, lantern(RED), 0, 0.62)),
  ),
};

/** Paper between two rods with knobs. */
const scroll: Drawing = {
  width: 140,
  height: 140,
  borders: [40, 40, 40, 40],
  svg:
    box(18, 14, 104, 112, 0, outlined(PAPER, 4)) +
    [15, 125]
      .map(
        (y) =>
          box(3, y - 8, 134, 16, 5, outlined(sunEdge, 4)) +
          box(13, y - 11, 114, 22, 8, outlined('#A9584A', 4)) +
          stroke(`M22,${y - 4}H118`, '#D08A6E', 4),
      )
      .join(''),
};

/** A knob of gold with a sign on it. */
const knob = (sign: string): Drawing =>
  centred(
    92,
    98,
    shape(scallops(0, 4, 37, 37, 10), sunEdge, 4) + shape(scallops(0, -3, 37, 37, 10), sun, 4) + at(0, -3, sign),
  );

/**
 * The seal's square of 84 is turned by 45 degrees. With its corners rounded by 12 it is then about
 * 109 across, which leaves room for the outline within 120. The two arrows are one stroke with its
 * x mirrored. The camps' signs are spread in last and would replace an earlier entry with the same
 * key.
 */
export const pictures: Pictures = {
  'zodiac/window': window,
  'zodiac/banner': centred(66, 100, banner),
  'zodiac/seal': centred(
    120,
    120,
    at(0, 0, box(-42, -42, 84, 84, 12, outlined(sun)) + box(-33, -33, 66, 66, 6, `fill="${RED}"`), 45),
  ),
  'zodiac/left': knob(stroke('M7,-16L-9,0L7,16', ink, 9)),
  'zodiac/right': knob(stroke('M-7,-16L9,0L-7,16', ink, 9)),
  'zodiac/help': knob(stroke('M-11,-9C-11,-24 12,-24 12,-10C12,-2 0,-2 0,7', ink, 8) + disc(0, 20, 5, `fill="${ink}"`)),
  'zodiac/rosette': centred(
    350,
    350,
    at(0, 0, lace(2.4) + patch(oval(0, 0, 75), '#FFE3A3') + ring(16, at(0, -44, patch(drop, PAPER), 0, 2.2)), 0, 1.66),
  ),
  'zodiac/fair': fair,
  'zodiac/scroll': scroll,
  'zodiac/guest': { width: 130, height: 160, svg: villager(65, 150, 140, '#FFD98A') },
  // A seal in red ink, for a camp's name.
  'zodiac/stamp': centred(
    48,
    48,
    box(-22, -22, 44, 44, 9, `fill="${RED}"`) +
      box(-18, -18, 36, 36, 6, `fill="none" stroke="${PAPER}" stroke-width="2"`),
  ),
  'zodiac/lane': slab({ width: 44, height: 40, radius: 20, face: sand, line: 0 }),
  // The game tints it.
  'zodiac/bar': slab({ width: 48, height: 44, radius: 19, face: white, line: 4 }),
  ...Object.fromEntries(
    CAMPS.map((camp) => [`pop-dialog/dialog-zodiac/image/icon-small/${camp}`, centred(100, 100, smallSign(camp))]),
  ),
};
