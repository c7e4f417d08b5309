/*
 * Makes the layers of a postcard landscape, each a function from a height, a colour and a dice to
 * an SVG string. Most of the grounds fill everything down to below the card, so a nearer layer
 * hides the foot of a farther one. The dice is shared by the whole card and moves on with each
 * call. Adding, dropping or reordering a call therefore changes all that is drawn after it, here
 * and in later layers.
 */
import { colours } from '../drawing';
import { at, curve, light, mix, oval, patch, shade, shape } from '../mascot/pen';
import { many } from '../planet/pen';

/** The grounds that postcards are built up from, far to near. */

export const [WIDTH, HEIGHT] = [706, 994];

/** Gives the card's next number from 0 to 1. */
export type Dice = () => number;

/** Draws a layer whose top is about at y. */
export type Land = (y: number, colour: string, dice: Dice) => string;

const LINE = 4;
/**
 * Closes a crest into a ground. The crest has to start at x = -20 and end beyond the right edge;
 * the 20 to spare at the sides and below keeps the outline off the card.
 */
const down = `V${HEIGHT + 20}H-20z`;
/**
 * Whole numbers, with both ends possible. From 0 to 5, a roll of 0.95 gives 4.75 and so 5, which
 * is why lists picked from directly need an entry for the upper end too.
 */
const between = (dice: Dice, from: number, to: number): number => Math.round(from + dice() * (to - from));

/** Things strewn over a band. */
const strewn = (count: number, top: number, bottom: number, dice: Dice, draw: (x: number, y: number) => string) =>
  many(count, (index) => draw(Math.round(((index + dice()) / count) * WIDTH), between(dice, top, bottom)));

export const hills: Land = (y, colour, dice) => {
  const [left, top, right] = [between(dice, -10, 50), between(dice, 180, 520), between(dice, -10, 60)];
  // T mirrors the control point, so a rise is followed by a dip. With y = 500 and top = 400 the
  // controls are 200, 430 and then 600, 570.
  const crest = `M-20,${y + left}Q${top / 2},${y - 70} ${top},${y}T${WIDTH + 20},${y + right}`;
  return shape(crest + down, colour, LINE) + at(0, 13, curve(crest, light(colour, 0.4), 9));
};

/**
 * The middle peak is painted first, and the two at the sides, made 60 lower, overlap it.
 */
export const peaks: Land = (y, colour, dice) =>
  [0.5, 0.1, 0.9]
    .map((across, index) => {
      const [wide, tall] = [between(dice, 250, 320), between(dice, 300, 380) - (index ? 60 : 0)];
      // The four steps go back 0.6 of wide and their heights cancel out, so the ragged snow line
      // ends on the left slope at the level where it left the right one.
      const cap = `M0,0L${wide * 0.3},${tall * 0.3}l${-wide * 0.17},-18l${-wide * 0.13},34l${-wide * 0.13},-34l${-wide * 0.17},18z`;
      const peak =
        shape(`M0,0L${wide},${tall}H${-wide}z`, colour, LINE) +
        patch(`M0,4L${wide - 4},${tall}H${wide * 0.2}z`, shade(colour, 0.22)) +
        shape(cap, colours.white, LINE);
      // Subtracting tall puts every foot at y + 220, whatever the height. The next layer has to
      // begin above that, or the flat base shows.
      return at(across * WIDTH + between(dice, -50, 50), y + 220 - tall, peak);
    })
    .join('');

export const pyramids: Land = (y, colour, dice) =>
  many(3, (index) => {
    const size = between(dice, 130, 230);
    // Each line runs from the left slope to the edge of the shaded side. At size 200 the first
    // goes from -40 to 12 at a depth of 40, where that edge, sloping to 0.3 of size, is also at
    // 12.
    const steps = many(
      4,
      (step) => `M${(-size * (step + 1)) / 5},${(size * (step + 1)) / 5}H${size * 0.06 * (step + 1)}`,
    );
    const pyramid =
      patch(`M0,0L${size},${size}H${-size}z`, colour) +
      patch(`M0,0L${size},${size}H${size * 0.3}z`, shade(colour, 0.25)) +
      curve(steps, shade(colour, 0.15), 3) +
      curve(`M${-size},${size}L0,0L${size},${size}`, colours.ink, LINE);
    return at(110 + index * 245 + between(dice, -30, 30), y + 190 - size, pyramid);
  });

const walls = [colours.coral, colours.sun, colours.mint, colours.cream, '#FFB3C7', colours.sky];

export const houses: Land = (y, colour, dice) => {
  const first = between(dice, 0, 5);
  return many(7, (index) => {
    // Counting on from a rolled start gives neighbours different colours; only the seventh house
    // comes back to the first one's.
    const wall = mix(walls[(first + index) % walls.length]!, colour, 0.25);
    const roof = index % 2 ? 'M-60,0L0,-58L60,0z' : 'M-58,0L-42,-36H42L58,0z';
    // Two columns and four rows, 58 apart. Inside this callback at is the window's index and hides
    // the drawing function of that name.
    const windows = many(8, (at) => `M${at % 2 ? 10 : -34},${24 + Math.floor(at / 2) * 58}h24v34h-24z`);
    const house =
      shape('M-52,0H52V420H-52z', wall, LINE) + shape(roof, shade(wall, 0.45), LINE) + shape(windows, '#FFF3A8', 3);
    // The step equals the width of a wall, 104, so the houses stand side by side without gaps.
    return at(40 + index * 104, y + between(dice, -70, 40), house);
  });
};

export const woods: Land = (y, colour, dice) =>
  many(9, (index) => {
    const leaves = mix(colour, index % 2 ? colours.sun : colours.coralEdge, dice() * 0.35);
    const tiers = many(3, (tier) => {
      // Tiers go from the lowest and widest up to the narrow top, each overlapping the one before.
      const [top, wide] = [150 - tier * 75, 78 - tier * 16];
      return shape(
        `M0,${top}L${wide},${top + 125}Q0,${top + 145} ${-wide},${top + 125}z`,
        light(leaves, tier * 0.1),
        LINE,
      );
    });
    // Stepping by 4 of 9 visits the columns 0, 4, 8, 3, 7, 2, 6, 1, 5, each once. Later trees
    // stand 9 lower before the roll, so the near ones are spread over the width.
    return at(((index * 4) % 9) * 88, y - 110 + index * 9 + between(dice, 0, 30), tiers);
  });

export const water: Land = (y, colour, dice) =>
  shape(`M-20,${y}H${WIDTH + 20}${down}`, colour, LINE) +
  patch(`M0,${y + 2}H${WIDTH}v26H0z`, light(colour, 0.3)) +
  strewn(14, y + 44, y + 280, dice, (x, y) => curve(`M${x},${y}q11,10 22,0q11,10 22,0`, light(colour, 0.7), 4));

export const swell: Land = (y, colour) => {
  // Twelve waves of 62 make 744, from -20 to 724, just past the card's right edge.
  const crests = `M-20,${y}${'q31,24 62,0'.repeat(12)}`;
  return shape(crests + down, colour, LINE) + at(0, 9, curve(crests, light(colour, 0.6), 6));
};

/** Sand, with foam along it. */
export const shore: Land = (y, colour, dice) => {
  const edge = `M-20,${y}${many(5, () => `q75,${between(dice, -46, -18)} 150,${between(dice, -8, 8)}`)}`;
  const grains = strewn(16, y + 40, HEIGHT - 30, dice, (x, y) => patch(oval(x, y, 3), shade(colour, 0.2)));
  // The foam goes under the sand and 8 higher, so only its upper part shows along the edge.
  return at(0, -8, curve(edge, colours.white, 22)) + shape(edge + down, colour, LINE) + grains;
};

export const grass: Land = (y, colour, dice) =>
  hills(y, colour, dice) +
  strewn(14, y + 70, HEIGHT - 40, dice, (x, y) =>
    curve(`M${x},${y}l-6,-13M${x + 8},${y}l3,-17`, shade(colour, 0.25), 4),
  );

export const hollows: Land = (y, colour, dice) =>
  hills(y, colour, dice) +
  strewn(7, y + 80, HEIGHT - 50, dice, (x, y) => {
    const size = between(dice, 20, 48);
    // The light oval lies 4 lower and peeps out as a lit rim under the dark one.
    return patch(oval(x, y + 4, size, size * 0.3), light(colour)) + patch(oval(x, y, size, size * 0.3), shade(colour));
  });

export const street: Land = (y, colour) =>
  shape(`M-20,${y}H${WIDTH + 20}${down}`, colours.sand, LINE) +
  shape(`M-20,${y + 36}H${WIDTH + 20}v150H-20z`, colour, LINE) +
  many(7, (index) => curve(`M${index * 110},${y + 124}h54`, colours.white, 8));

/** Cake under icing, with sprinkles. */
export const icing: Land = (y, colour, dice) => {
  // Works from right to left: a drip and the gap after it take 96, so eight of them lead from 748
  // back to -20, where the path closes.
  const drips = many(8, () => `v${between(dice, 10, 46)}a24,24 0 0 1 -48,0V${y + 70}a24,24 0 0 0 -48,0`);
  const top = `M-20,${y}Q${between(dice, 150, 550)},${y - 90} 748,${y}V${y + 70}${drips}z`;
  const sprinkle = (x: number, y: number) =>
    at(x, y, curve('M-7,0H7', walls[between(dice, 0, 5)]!, 6), between(dice, 0, 180));
  return (
    shape(`M-20,${y + 20}H${WIDTH + 20}${down}`, '#F3CF9A', LINE) +
    shape(top, colour, LINE) +
    strewn(16, y, y + 40, dice, sprinkle)
  );
};

/** Weed that sways up from the floor of the sea. */
export const kelp: Land = (y, colour, dice) =>
  strewn(9, y - 200, y, dice, (x, top) => {
    const stalk = `M${x},${top}q30,45 0,90t0,90t0,90t0,90t0,90t0,90`;
    // The wider ink stroke leaves 4 on each side of the colour, which serves as the outline.
    return curve(stalk, colours.ink, 30) + curve(stalk, light(colour, dice() * 0.4), 22);
  });

/** Strings of flags over a fair. */
export const bunting: Land = (y, _, dice) =>
  many(2, (row) => {
    // The string hangs 60 deeper in the middle, and the two rows tilt opposite ways. With y = 300,
    // the first row is at about 381 halfway across.
    const sag = (x: number): number => y + row * 70 + 60 * Math.sin((Math.PI * x) / WIDTH) + (row ? -0.08 : 0.06) * x;
    const first = between(dice, 0, 5);
    return many(12, (index) => {
      const [from, to] = [index * 60, index * 60 + 60];
      // Both upper corners lie on the string, and the next flag starts where this one ends, so the
      // row has no breaks.
      const flag = `M${from},${sag(from)}L${to},${sag(to)}L${from + 30},${sag(from + 30) + 46}z`;
      return shape(flag, walls[(first + index) % walls.length]!, 3);
    });
  });
