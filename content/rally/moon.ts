/*
 * Draws the moon on which the crews pull: horizon, crater, ore, lit sign, stars and the pieces of
 * a tractor. Everything is composed as SVG text from small shapes that mostly sit on or around 0,
 * 0 and are then placed. The crater is the most layered: three soils are clipped to one floor,
 * then each furrow gets its rope and a burrow at both ends. The sign and its overlay are drawn
 * from the same bulb places, so they fit on each other.
 */
import { colours, type Drawing, emojiAt } from '../drawing';
import type { Eyes, Mouth } from '../mascot/motion';
import { at, curve, INK, inside, light, mirrored, mix, oval, patch, shade, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';
import { glint } from '../shop/wares';
import { crews, rope } from './figures';

const { mint, mintEdge, coral, sun, cream, white, lilac, lilacEdge, nightEdge } = colours;

/**
 * The hollows, the pennants' feet, the crater's rim and the shadows under the sign's posts are all
 * shaded from this, so changing it recolours them together.
 */
const DUST = '#D9CCF5';
/** The colours of a ridge, and of a furrow's wall and bed. */
const soils = {
  defenders: ['#A4DFC4', '#58A890', '#6DBFA2'],
  middle: ['#E2B584', '#A06D52', '#BB8862'],
  raiders: ['#FFB7A0', '#CF6A62', '#E8857A'],
};

/**
 * The paler oval lies a little lower but within the first: at size 24 it ends 9.6 below the centre
 * and the outer one 10.8, which leaves a thicker dark edge above.
 */
const hollow = (x: number, y: number, size: number): string =>
  shape(oval(x, y, size, size * 0.45), shade(DUST, 0.25), 3) +
  patch(oval(x, y + size * 0.13, size * 0.78, size * 0.27), shade(DUST, 0.1));

/** The little moon, from its horizon down. It stretches below that. */
export const moon: Drawing = {
  width: 760,
  height: 260,
  borders: [0, 240, 0, 4],
  svg:
    shape('M-20,150Q380,-20 780,150V280H-20z', DUST, 6) +
    curve('M20,150Q190,84 380,80', light(DUST), 8) +
    hollow(34, 176, 24) +
    hollow(730, 182, 20) +
    hollow(118, 134, 15) +
    hollow(650, 136, 17),
};

/** How far each side's goal is from its own end of the picture. */
const GOAL = 296;
/**
 * The raiders' goal, burrows and pennants are measured up from this, but the sprouts and crystals
 * have fixed heights and must be moved by hand.
 */
const HEIGHT = 960;
/**
 * They are 120 apart around the middle, 375. Each side in `burrows` needs as many entries, since
 * `line` looks them up by index and would otherwise pass on undefined.
 */
const FURROWS = [135, 255, 375, 495, 615];

/**
 * The foot stands on 0, 0 and the cloth flies to the left, so `both` has to mirror it for the
 * right edge to make it fly outwards there as well.
 */
const pennant = (colour: string): string =>
  shape(oval(0, 0, 11, 5), shade(DUST, 0.35), 3) +
  curve('M0,0V-62', INK, 6) +
  shape('M0,-62L-34,-49L0,-34z', colour, 4);

const sprout = shape('M0,0Q-4,-16 -18,-15Q-16,-2 0,0Q2,-20 18,-20Q18,-4 0,0z', '#A5E08A', 3);

/**
 * The smaller, darker shard comes first so that the main one overlaps it. Both stand on y 0, which
 * `ore` puts at the height of its shadow.
 */
const crystal = (colour: string): string =>
  shape('M-4,0L-20,-18L-16,-28L-6,-22L4,0z', shade(colour, 0.12), 3.5) +
  shape('M-6,0L-4,-34L5,-44L13,-32L10,0z', colour, 3.5) +
  curve('M2,-32V-16', white, 3);

/** Somebody looks out of a burrow around 0, 0. */
function dweller(side: keyof typeof crews, looks: Eyes, says: Mouth): string {
  // The colours and clothes come from the crews of the pulling figures, so a change there shows in
  // the burrows too.
  const { fluff, wears } = crews[side];
  const body = portrait(fluff, { looks, says }, 290).svg;
  // A belt has only a waist and adds nothing here; without the check its missing hat would end up
  // in the drawing as text.
  const hat = wears.map((wear) => ('hat' in wear ? wear.hat : '')).join('');
  // Only the portrait is shifted, to bring it under the hat, which keeps its own place. The figure
  // is then lowered by 26, and `burrow` clips what would hang out below the front of the hole.
  return at(0, 26, at(-126, -284, body) + hat, 0, 0.35);
}

/** A hole in the soil, with what looks out of it. */
const burrow = (soil: string, inmate: string): string =>
  shape(oval(0, 1, 44, 20), light(soil, 0.25), 3.5) +
  patch(oval(0, 0, 37, 15), shade(INK, 0.1)) +
  inside('M-60,-120H60V0H37A37,15 0 0 1 -37,0H-60z', inmate);

/**
 * Half of 52 is taken off both ways, so the tool turns around its own middle before it is raised
 * by 12.
 */
const tool = (name: string, turn: number): string => at(0, -12, emojiAt(name, -26, -26, 52), turn);

/** Where the furrows of each side begin. */
const burrows = {
  defend: [
    dweller('defend', 'happy', 'laugh'),
    tool('pick', 0),
    dweller('defend', 'open', 'smile'),
    dweller('defend', 'wink', 'cat'),
    tool('bucket', -12),
  ],
  attack: [
    tool('ladder', 8),
    dweller('attack', 'wink', 'cat'),
    dweller('attack', 'shining', 'round'),
    tool('pick', 0),
    dweller('attack', 'happy', 'laugh'),
  ],
};

/** A straight edge with tufts that hang over it, or stand on it. */
const tufted = (y: number, bulge: number): string =>
  `H750V${y}${Array.from({ length: 25 }, (_, tuft) => `q-15,${bulge * (1 + (tuft % 3) / 2)} -30,0`).join('')}z`;

/** The ploughed crater with five furrows. It stretches between its two goals. */
export function crater(): Drawing {
  const round = (inset: number, radius: number) => {
    // The sides lie evenly around x 375: an inset of 0 spans 30 to 720, and one of 26 spans 56 to
    // 694.
    const [left, right, top, bottom] = [30 + inset, 720 - inset, 4 + inset, HEIGHT - 4 - inset];
    // The radius may be at most half of the shorter side, or the straight edges would run
    // backwards.
    return `M${left + radius},${top}H${right - radius}Q${right},${top} ${right},${top + radius}V${bottom - radius}Q${right},${bottom} ${right - radius},${bottom}H${left + radius}Q${left},${bottom} ${left},${bottom - radius}V${top + radius}Q${left},${top} ${left + radius},${top}z`;
  };
  // Soil, clip and ink outline share this path, so the paint ends under the line.
  const floor = round(26, 110);
  // Each call paints the whole floor in one soil and shows only `area`. The middle soil covers
  // everything and so must come first, with the two ends over it. The bed is 10 narrower than the
  // wall and 3 to the right, which leaves 8 of the wall on the left and 2 on the right.
  const ploughed = (area: string, [ridge, wall, bed]: readonly string[]) =>
    inside(
      area,
      patch(floor, ridge!) +
        FURROWS.map(
          (x) =>
            curve(`M${x},108V${HEIGHT - 104}`, wall, 98) +
            curve(`M${x + 3},118V${HEIGHT - 104}`, bed!, 88) +
            [-27, -9, 24].map((side) => curve(`M${x + side},100V${HEIGHT - 100}`, mix(bed!, wall!, 0.3), 4)).join(''),
        ).join(''),
    );
  // The rope goes first, so that the burrows cover both of its ends and it seems to come out of
  // them.
  const line = (x: number, idx: number) =>
    `<g opacity=".45">${rope(`M${x},130V${HEIGHT - 100}`, 5)}</g>` +
    at(x, 126, burrow(soils.defenders[2], burrows.defend[idx]!)) +
    at(x, HEIGHT - 84, burrow(soils.raiders[2], burrows.attack[idx]!));
  // The round ends add 4 to either side of a dash, so 22 is drawn and 8 stays open.
  const goal = (y: number, colour: string) =>
    `<path d="M62,${y}H690" stroke="${colour}" stroke-width="8" stroke-linecap="round" stroke-dasharray="14 16"/>`;
  // Mirroring turns x 43 into -43, and the shift by 750 brings it to 707.
  const both = (svg: string) => svg + at(750, 0, mirrored(svg));
  // Each x is midway between two furrows, such as 195 between 135 and 255, where a strip of ridge
  // 22 wide is left.
  const sprouts = [
    [195, 150],
    [435, 96],
    [555, 220],
    [315, 246],
    [195, 790],
    [315, 880],
    [435, 740],
    [555, 842],
  ] as const;
  // The fixed ends are 310 and 370 high, so 280 in between stretches. The lower one is larger
  // because its pennants rise from 668 to 606 and must not be pulled out of shape.
  return {
    width: 750,
    height: HEIGHT,
    borders: [0, GOAL + 14, 0, GOAL + 74],
    svg:
      shape(round(0, 130), light(DUST, 0.45), 5) +
      inside(
        floor,
        ploughed(`M0,0H750V${HEIGHT}H0z`, soils.middle) +
          ploughed(`M0,0${tufted(GOAL, 16)}`, soils.defenders) +
          ploughed(`M0,${HEIGHT}${tufted(HEIGHT - GOAL, -16)}`, soils.raiders) +
          `<g opacity=".16">${curve(round(26, 110), INK, 26)}</g>` +
          goal(GOAL, cream) +
          goal(HEIGHT - GOAL, cream),
      ) +
      curve(floor, INK, 5) +
      FURROWS.map(line).join('') +
      sprouts.map(([x, y]) => at(x, y, sprout, 0, 0.8)).join('') +
      both(at(43, GOAL + 4, pennant(mintEdge)) + at(43, HEIGHT - GOAL + 4, pennant(coral))) +
      at(24, 800, crystal('#8FDDF0')) +
      at(726, 770, mirrored(crystal('#FFB8DA'))) +
      at(724, 196, crystal(sun), 0, 0.8),
  };
}

/** Ore that lies about. */
export const ore = (colour: string): Drawing => ({
  width: 36,
  height: 36,
  svg: patch(oval(18, 31, 15, 4), INK, 0.2) + at(18, 31, crystal(colour), 0, 0.62),
});

const BOARD = 'M34,8H446Q472,8 472,34V144Q472,170 446,170H34Q8,170 8,144V34Q8,8 34,8z';

/**
 * They run clockwise along the rim between the board and its inner panel. There are 30, an even
 * number, so lit and dim still alternate where the ring closes.
 */
const bulbs = [
  ...Array.from({ length: 12 }, (_, step) => [42 + step * 36, 15]),
  ...[52, 89, 126].map((y) => [465, y]),
  ...Array.from({ length: 12 }, (_, step) => [438 - step * 36, 163]),
  ...[126, 89, 52].map((y) => [15, y]),
] as [number, number][];

const everyOther = (turn: number, draw: (x: number, y: number) => string): string =>
  bulbs.map(([x, y], index) => (index % 2 === turn ? draw(x, y) : '')).join('');

/**
 * It has the radius and line of the bulb in `lit`, so either covers the other when the overlay is
 * laid on.
 */
const dim = (x: number, y: number) => shape(oval(x, y, 6), lilac, 2.5);
const lit = (x: number, y: number) => patch(oval(x, y, 11), sun, 0.45) + shape(oval(x, y, 6), light(sun), 2.5);

/** A guild's sign on two posts. */
export const sign: Drawing = {
  width: 480,
  height: 212,
  svg:
    [96, 384]
      .map((x) => shape(oval(x, 201, 26, 8), shade(DUST, 0.3), 3) + shape(`M${x - 10},160h20v42h-20z`, '#D9A871', 4))
      .join('') +
    shape(BOARD, lilacEdge, 5) +
    shape('M40,24H440Q456,24 456,40V138Q456,154 440,154H40Q24,154 24,138V40Q24,24 40,24z', shade(nightEdge, 0.1), 3) +
    everyOther(0, lit) +
    everyOther(1, dim),
};

/** Laid over the sign, it lights the other half of the bulbs. */
export const signBulbs: Drawing = { ...sign, svg: everyOther(0, dim) + everyOther(1, lit) };

/**
 * The places follow from the index instead of chance, so the sky is the same each time: star 5
 * lands on 605, 155 with a radius of 3.5.
 */
export const stars: Drawing = {
  width: 750,
  height: 340,
  svg:
    Array.from({ length: 34 }, (_, star) =>
      patch(oval((star * 271) % 750, (star * 97) % 330, 1.5 + (star % 3)), white, 0.75),
    ).join('') +
    glint(128, 124, 22, sun) +
    glint(622, 118, 18, cream) +
    glint(70, 300, 16, cream),
};

/** What the tractor tows, with its load. */
export const hopper = (load: string): string =>
  shape('M-72,52H-30V62H-72z', nightEdge, 4) +
  load +
  shape('M-134,6H-56L-70,66H-118z', mint, 5) +
  curve('M-122,24H-68', light(mint), 5);

/** A toy tractor that looks to the right, without its wheels. */
export const tractorBody = (driver: string): string =>
  shape('M76,-4V-44H92V-4z', '#D9D4EA', 4) +
  shape(oval(92, -66, 13, 10), white, 3) +
  shape(oval(70, -88, 8, 7), white, 3) +
  driver +
  shape('M-56,62Q-58,8 -16,8Q16,8 28,22V8Q28,-6 42,-6H106Q128,-6 128,18V56Q128,70 114,70H-48z', coral, 5) +
  curve('M44,8H96', light(coral), 6) +
  curve('M62,28V48M78,28V48M94,28V48', shade(coral, 0.4), 5) +
  shape(oval(126, 20, 8, 11), '#FFF3C4', 4);

/**
 * The wheel is drawn with an outer radius of about 47, line included, and scaled from there. A
 * dash and its gap make 22.6, which goes ten times into the tread's circle of about 226, so the
 * ring closes without a seam.
 */
export const wheel = (radius: number): string =>
  at(
    0,
    0,
    shape(oval(0, 0, 44), '#5B4E6B', 5) +
      `<path d="${oval(0, 0, 36)}" fill="none" stroke="#80729A" stroke-width="9" stroke-dasharray="9 13.6"/>` +
      shape(oval(0, 0, 23), sun, 4) +
      curve('M-11,0H11M0,-11V11', coral, 5),
    0,
    radius / 47,
  );
