/*
 * Draws a kitchen table scene in pieces: a checked cloth, a tin with its lid and paper cups, a
 * baking tray, and the baker in two moods. Depth comes from painting the same outline again a
 * little lower in a darker colour, before the upper one. The pieces are separate pictures, each
 * with its own size, and the record at the end names them.
 */
import { baker, biscuit, CRUST, dashed } from '../../blocks/kitchen';
import { box, colours, type Drawing, disc, outlined, type Pictures, stroke } from '../../drawing';
import { at, inside, light, oval, patch, rounded, shape } from '../../mascot/pen';

const { ink, white, cream, coral, coralEdge, sun, sunEdge, mint, alarm } = colours;
const [BLUE, DEEP_BLUE, FLOOR] = ['#7F9BEA', '#5F76CC', '#4F5FAE'];
const [STEEL, DARK_STEEL] = ['#C9CCE0', '#A3A6C4'];

/**
 * Makes the checks from stripes in two directions. Each stripe is a patch of its own, so the
 * colour is deeper where two of them cross.
 */
function cloth(): Drawing {
  const [width, height, check] = [680, 1060, 40];
  const table = rounded(0, 0, width, height, 32);
  // Every second check is filled. A width of 680 gives 9 stripes, the last ending at 680; a height
  // of 1060 gives 14, and the last would run to 1080, so the stripes are drawn inside the table's
  // outline.
  const stripes = (length: number, stripe: (from: number) => string) =>
    Array.from({ length: Math.ceil(length / check / 2) }, (_, index) => patch(stripe(index * 2 * check), coral, 0.22));
  const checks = [
    ...stripes(width, (x) => `M${x} 0h${check}V${height}h${-check}z`),
    ...stripes(height, (y) => `M0 ${y}v${check}H${width}v${-check}z`),
  ];
  return { width, height, svg: patch(table, white) + inside(table, checks.join('')) };
}

/** Seen from above, with a golden rim and a little of its side. It stretches to any number of hollows. */
function tin(): Drawing {
  const [width, height, side] = [200, 230, 30];
  // The wall is 30 shorter than the picture, which leaves room for the copy that is dropped by the
  // whole side.
  const wall = (drop: number, fill: string) => box(2.5, 2.5 + drop, width - 5, height - side - 5, 62, outlined(fill));
  const rim = box(
    13,
    13,
    width - 26,
    height - side - 26,
    52,
    `fill="none" stroke="${light(sun, 0.55)}" stroke-width="4"`,
  );
  const floor = rounded(23, 23, width - 46, height - side - 46, 42);
  // The blue floor lies 14 lower than the dark one, inside the same outline, so a dark strip stays
  // at the top as the shadow of the rim.
  const depth = inside(floor, patch(floor, FLOOR) + at(0, 14, patch(floor, BLUE)));
  // All the borders are wider than the outer corner radius of 62, so the round corners stay out of
  // the part that stretches.
  return {
    width,
    height,
    svg: wall(side, DEEP_BLUE) + wall(8, sunEdge) + wall(0, sun) + rim + depth + stroke(floor, ink, 4),
    borders: [80, 84, 80, 110],
  };
}

/** Pleated paper around a hollow. */
function cup(): Drawing {
  const [middle, pleats] = [68, 24];
  // Turns a pleat's number into a point on the outline. The 0.13 is about half of one step, and
  // fractions of an index are allowed.
  const point = (index: number, reach: number): string => {
    const angle = (index / pleats) * 2 * Math.PI;
    // The outline is between a circle and a square, like that of the block in the cup.
    const bend = (value: number) => (middle + reach * Math.sign(value) * Math.abs(value) ** 0.56).toFixed(1);
    return `${bend(Math.cos(angle + 0.13))} ${bend(Math.sin(angle + 0.13))}`;
  };
  const each = (draw: (index: number) => string) => Array.from({ length: pleats }, (_, index) => draw(index)).join('');
  // The control points at 69 are never reached: each curve swells to about 65, which keeps the
  // frill inside the 136 of the picture. Index 24 is a full turn and meets index 0.
  const frill = `M${point(0, 61)}${each((index) => `Q${point(index + 0.5, 69)} ${point(index + 1, 61)}`)}z`;
  // The folds run inwards to 44, where the hollow, painted last, covers their ends.
  const folds = each((index) => `M${point(index, 60)}L${point(index, 44)}`);
  const hollow = box(19, 17, 98, 104, 26, `fill="${colours.edge}"`);
  return { width: 136, height: 136, svg: shape(frill, white, 3.5) + stroke(folds, '#D9CFEA', 3) + hollow };
}

/** It leans behind the tin, which hides its lower edge. */
function lid(): Drawing {
  const [width, height] = [440, 220];
  const pearls = dashed(rounded(27, 27, width - 54, height, 40), cream, 7, '0 17');
  const sweets = biscuit(150, 70, 27, alarm) + biscuit(290, 70, 27, mint) + biscuit(220, 66, 32);
  const sprigs = [92, 348].map((x) => disc(x, 74, 7, `fill="${sun}"`)).join('');
  // Both plates are 60 taller than the picture, so their lower corners fall outside it and only
  // the upper ones show.
  const plate =
    box(3, 3, width - 6, height + 60, 62, outlined(sun)) + box(15, 15, width - 30, height + 60, 50, outlined(BLUE, 4));
  return { width, height, svg: plate + pearls + sweets + sprigs };
}

/** A baking tray with its paper. */
function tray(): Drawing {
  const [width, height] = [616, 776];
  const steel = (drop: number, fill: string) => box(2.5, 2.5 + drop, width - 5, height - 15, 40, outlined(fill));
  const bed = box(15, 15, width - 30, height - 40, 28, `fill="${DARK_STEEL}"`);
  const paper = `<g transform="rotate(-.7 308 384)">${box(24, 26, width - 48, height - 62, 8, outlined('#FBE9CF', 3.5))}</g>`;
  // The remainders keep every crumb on the paper and put it in the same place in each build.
  const crumbs = Array.from({ length: 26 }, (_, index) =>
    disc(50 + ((index * 197) % 516), 50 + ((index * 311) % 668), 2 + (index % 3), `fill="${CRUST}" opacity=".35"`),
  );
  return { width, height, svg: steel(10, DARK_STEEL) + steel(0, STEEL) + bed + paper + crumbs.join('') };
}

const nothing: Drawing = {
  width: 360,
  height: 280,
  svg:
    patch(oval(180, 256, 110, 16), ink, 0.12) +
    at(72, 10, baker({ looks: 'sleepy', says: 'round', mark: 'sigh' }, 250)) +
    [46, 70, 300, 322].map((x, index) => disc(x, 246 + (index % 2) * 14, 6, outlined(CRUST, 3))).join(''),
};

/** The biscuit tin that holds the slots, and the tray from which blocks are chosen. */
export const pictures: Pictures = {
  'block-tin/cloth': cloth(),
  'block-tin/tin': tin(),
  'block-tin/cup': cup(),
  'block-tin/lid': lid(),
  'block-tin/baker': {
    width: 220,
    height: 216,
    svg: at(6, 0, baker({ looks: 'happy', says: 'laugh' }, 216)) + biscuit(178, 140, 28, coralEdge),
  },
  'block-tin/tray': tray(),
  'block-tin/nothing': nothing,
};
