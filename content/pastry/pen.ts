/*
 * Draws cakes, sweets and party things as strings of SVG, from small drawings that are moved into
 * place. The cakes are built in layers: `tier` draws one round cake downwards from its top, and
 * `stacked` calls it from the plate upwards and keeps count of the height. Many drawings stand on
 * a point, so their parts have negative heights. Rows of things come from `many`, with place,
 * colour and turn worked out from the index, so the same input gives the same picture.
 */
import { box, colours, outlined, piped } from '../drawing';
import { at, curve, INK, inside, light, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { many } from '../planet/pen';

/** What the pastry shop's birthday is drawn with. */
export const pastry = {
  icing: '#FFF6F0',
  pink: '#FFB3C7',
  rose: '#F888A8',
  berry: '#F5505F',
  sponge: '#FFD98F',
  biscuit: '#EDB772',
  cocoa: '#A9705B',
  leaf: '#7FCF8F',
} as const;

const { icing, pink, berry, biscuit, cocoa, leaf } = pastry;
const { white, sun, mint, lilac, coral } = colours;
/**
 * Used in turn by index, so a change of order or length recolours sprinkles and pennants.
 */
export const SUGARS = [coral, sun, mint, lilac, pink];

/** Around a point; 40 tall at size 1. */
export const strawberry = (x: number, y: number, size = 1, turn = 0): string =>
  at(
    x,
    y,
    shape('M0,20C-12,16 -20,2 -17,-7Q-14,-16 0,-14Q14,-16 17,-7C20,2 12,16 0,20z', berry, 3.2) +
      [
        [-8, -3],
        [2, -1],
        [10, -4],
        [-4, 8],
        [5, 8],
      ]
        .map(([left, top]) => patch(oval(left!, top!, 1.3, 2), '#FFE9A8'))
        .join('') +
      shape('M-13,-14l7,-2l1,-6l5,4l5,-4l1,6l7,2l-7,5l-6,-3l-6,3z', leaf, 2.6),
    turn,
    size,
  );

/** Piped cream that stands on a point. */
export const dollop = (x: number, y: number, size = 1, colour: string = white): string =>
  at(
    x,
    y,
    shape('M-17,-4Q-20,-15 -9,-18Q-8,-27 3,-32Q2,-24 10,-18Q20,-15 17,-4Q0,6 -17,-4z', colour, 3.2) +
      curve('M-9,-18Q-3,-11 8,-13', shade(colour), 2.5),
    0,
    size,
  );

export const flame = (x: number, y: number, size = 1): string =>
  at(x, y, patch(oval(0, -14, 22), '#FFF3A8', 0.5) + shape('M0,-30Q17,-6 0,0Q-17,-6 0,-30z', sun, 3), 0, size);

/** It stands on a point. */
export const candle = (x: number, y: number, height: number, colour: string): string =>
  box(x - 7, y - height, 14, height, 5, outlined(colour, 3.5)) +
  many(Math.floor(height / 18), (turn) => curve(`M${x - 4},${y - 9 - turn * 17}l8,-5`, white, 3)) +
  flame(x, y - height - 3);

/** Hundreds and thousands over an oval. */
export const sprinkles = (x: number, y: number, rx: number, ry: number, count: number): string =>
  many(count, (index) => {
    // A fixed turn of 2.4 radians keeps neighbours apart without chance. The square root spreads
    // them evenly, where a plain share would crowd the middle: of 4, the first is at half the
    // radius and the last on the rim.
    const [angle, far] = [index * 2.4, Math.sqrt((index + 1) / count)];
    return at(
      x + Math.cos(angle) * rx * far,
      y + Math.sin(angle) * ry * far,
      curve('M-5,0H5', SUGARS[index % SUGARS.length], 4.5),
      index * 47,
    );
  });

export interface Tier {
  half: number;
  height: number;
  colour: string;
  glaze?: string;
  /** How much of its top is seen. */
  depth?: number;
  /** What goes round its foot. */
  rim?: 'pearls' | 'berries' | 'hearts';
}

const heart = shape('M0,11C-20,-2 -10,-16 0,-6C10,-16 20,-2 0,11z', white, 2.8);
/**
 * Each is drawn around 0, 0 and ends at most 14 below it, which `tier` relies on to keep it above
 * the cake's lower edge.
 */
const rims = { pearls: shape(oval(0, 4, 8), white, 2.8), berries: strawberry(0, -2, 0.8), hearts: heart };

/** A round cake, the middle of whose top is at 0, `top`. */
export function tier(
  top: number,
  { half, height, colour, glaze = icing, depth = half * 0.15, rim = 'pearls' }: Tier,
): string {
  // How far the round front hangs below a level line at `x`: `depth` in the middle and 0 at the
  // sides. `Math.max` guards the last drip, whose `x` may come out a hair beyond `half` and would
  // give NaN.
  const bulge = (x: number) => depth * Math.sqrt(Math.max(0, 1 - (x / half) ** 2));
  const side = `M${-half},0V${height}A${half},${depth} 0 0 0 ${half},${height}V0z`;
  // At least four drips, however small the cake: a half of 78 gives 3, raised to 4, so each is 156
  // / 4 = 39 wide.
  const count = Math.max(4, Math.round(half / 24));
  const pitch = (2 * half) / count;
  const hem = Math.min(24, height * 0.2);
  // Each drip begins where the one before it ended, and the first at the left edge, where `bulge`
  // is 0 and only `hem` counts. Odd and even ones differ in length.
  const drips = many(count, (index) => {
    const x = (index + 1) * pitch - half;
    const low = bulge(x - pitch / 2) + hem * (index % 2 ? 2 : 2.9);
    return `C${x - pitch},${low} ${x},${low} ${x},${bulge(x) + hem}`;
  });
  // Set in the middle of each pitch and raised by 20, since `inside` would cut off whatever hangs
  // below the side.
  const foot = many(count, (index) => {
    const x = (index + 0.5) * pitch - half;
    return at(x, height + bulge(x) - 20, rims[rim]);
  });
  const filling = curve(
    `M${-half},${height * 0.6}A${half},${depth} 0 0 0 ${half},${height * 0.6}`,
    light(colour, 0.55),
    height * 0.09,
  );
  const shadow = patch(`M${half * 0.7},0H${half}V${height + depth}H${half * 0.7}z`, shade(colour, 0.5), 0.22);
  // The top oval comes last, to cover the straight upper edges of side and glaze. The foot and the
  // glaze lie over the shadow and are not darkened by it.
  return at(
    0,
    top,
    inside(side, patch(side, colour) + filling + shadow + foot + shape(`M${-half},0v${hem}${drips}V0z`, glaze, 3.5)) +
      curve(side, INK, 5) +
      shape(oval(0, 0, half, depth), light(glaze, 0.35), 4.5),
  );
}

/** Tiers on a plate that stands on 0, 0. Gives the height of its top too. */
export function stacked(tiers: readonly Tier[]): { svg: string; top: number } {
  // The first tier is the lowest, and its width sets the plate. There has to be at least one, or
  // this line throws.
  const { half } = tiers[0]!;
  let top = 0;
  let svg = shape(oval(0, 6, half + 22, half * 0.15 + 12), mint, 4.5);
  for (const each of tiers) {
    // Up is negative, so heights of 74 and 68 give tops at -74 and -142. Each tier is painted over
    // the one it stands on.
    top -= each.height;
    svg += tier(top, each);
  }
  return { svg, top };
}

/** The cake of signs and stickers, about 80 wide around 0, 0. Its candle has no flame. */
export const littleCake = at(
  0,
  28,
  stacked([{ half: 70, height: 66, colour: pink }]).svg +
    strawberry(-38, -78) +
    strawberry(38, -78) +
    box(-7, -112, 14, 46, 5, outlined(lilac, 4)),
  0,
  0.48,
);

/** A cookie around 0, 0. `quarters` says how much of it is left. */
export function cookie(radius: number, quarters = 4): string {
  const edge = radius - 1.5;
  const corners = [
    [edge, 0],
    [0, edge],
    [-edge, 0],
  ];
  // The end of the arc for one, two or three quarters. A whole cookie has no entry and does not
  // use `x` and `y`.
  const [x, y] = corners[quarters - 1] ?? [];
  // A part runs clockwise from the top, so one quarter ends at the right. Three quarters are more
  // than half a circle and need the large arc flag. `quarters` has to be a whole number from 1 to
  // 4.
  const outline =
    quarters === 4
      ? scallops(0, 0, edge, edge, 10, 0, 1.5)
      : `M0,0V${-edge}A${edge},${edge} 0 ${Number(quarters > 2)} 1 ${x},${y}z`;
  // All eight chips are drawn even on a part, and the outline cuts away those on the eaten side.
  const chips = many(8, (index) => {
    const [angle, far] = [index * (Math.PI / 4) + 0.4, radius * (index % 2 ? 0.66 : 0.42)];
    return patch(oval(Math.cos(angle) * far, Math.sin(angle) * far, radius * 0.11), shade(cocoa, 0.3));
  });
  return inside(outline, patch(outline, biscuit) + chips) + curve(outline, INK, 2 + radius * 0.06);
}

/** Three balloons whose strings meet at 0, 0. */
export const balloons = (paints: readonly string[]): string =>
  [
    [-28, -190],
    [30, -205],
    [-2, -262],
  ]
    .map(
      ([x, y], index) =>
        curve(`M0,-4Q${x! * 0.2},${y! / 2} ${x},${y! + 40}`, INK, 3) +
        shape(oval(x!, y!, 34, 41), paints[index]!, 4.5) +
        curve(`M${x! - 20},${y! - 10}q2,-14 13,-18`, white, 5),
    )
    .join('') + shape(oval(0, -9, 13, 8), sun, 3.5);

/** Pennants on a string that sags between two points of the same height, around x 0. */
export function bunting(half: number, y: number, sag: number): string {
  const count = Math.round(half / 30);
  const flags = many(count, (index) => {
    // From -1 to 1, at the middle of each flag's share: five flags give -0.8, -0.4, 0, 0.4 and
    // 0.8. With a sag of 30, the outer ones hang 30 * (1 - 0.64) = 10.8 below `y`.
    const part = (2 * (index + 0.5)) / count - 1;
    return at(
      part * half,
      y + sag * (1 - part * part),
      shape('M-21,0H21L0,44z', SUGARS[index % SUGARS.length]!, 3.5),
      (-part * sag * 110) / half,
    );
  });
  // The control point is at twice the sag because such a curve reaches only halfway to it. That
  // puts the string's lowest point at `y + sag`, where the middle flag hangs.
  return curve(`M${-half},${y}Q0,${y + 2 * sag} ${half},${y}`, INK, 4) + flags;
}

/** A striped stick of sugar. */
export const cane = (path: string, width = 16): string =>
  `${piped(path, white, width)}<path d="${path}" fill="none" stroke="${berry}" stroke-width="${width}" stroke-dasharray="12 14"/>`;

/** The shop's awning, which hangs down from y. */
export const awning = (half: number, y: number, height: number): string =>
  many(10, (index) => {
    // Ten strips fill the whole width of `2 * half`. Each ends in a half oval, so the awning
    // reaches `width * 0.42` further down than `height`.
    const width = half / 5;
    return shape(
      `M${index * width - half},${y}v${height}a${width / 2},${width * 0.42} 0 0 0 ${width},0V${y}z`,
      index % 2 ? white : pastry.rose,
      4.5,
    );
  });

/** Wallpaper. */
export const stripes = (half: number, top: number, height: number, colour: string): string =>
  box(-half, top, 2 * half, height, 0, `fill="${colour}"`) +
  many(Math.ceil(half / 38), (index) =>
    box(index * 76 - half + 14, top, 38, height, 0, `fill="${light(colour, 0.4)}"`),
  );
