/*
 * Draws items as SVG fragments from a few shapes, with colours and a stamp or filling passed in by
 * the caller. Each function returns a string without a root element, so fragments can be nested in
 * one another. Pieces that come later in a string cover earlier ones. Many bodies are drawn twice,
 * first in the edge colour and then a little higher or shorter in the face colour, which gives
 * them depth.
 */
import { box, colours, disc, emojiAt, outlined } from '../drawing';

/** Everything here is drawn in a box of 100 units. */
export const BOX = 100;

/** A thing as the emoji set has it, with its middle at x, y. */
export const thing = (name: string, size = 88, x = 50, y = 50): string =>
  emojiAt(name, x - size / 2, y - size / 2, size);

const path = (d: string, paint: string): string => `<path d="${d}" ${paint}/>`;
/**
 * Round ends let a line of almost no length show as a dot. The opacity is for the gleams, which
 * let the face shine through.
 */
const stroke = (d: string, colour: string, width: number, opacity = 1): string =>
  path(d, `fill="none" stroke="${colour}" stroke-opacity="${opacity}" stroke-width="${width}" stroke-linecap="round"`);
/**
 * Turns about 50, 50, the middle of the box, and takes along whatever is in the string, so a
 * card's contents tilt with it.
 */
const turned = (degrees: number, svg: string): string => `<g transform="rotate(${degrees} 50 50)">${svg}</g>`;

/** A ticket that players exchange for what it shows. */
export function card(face: string, edge: string, inside: string): string {
  // Centred on the left and right edges of the card and added last, so they look like punched
  // notches. They are filled with cream, not cut out, and cover contents that reach that far.
  const holes = disc(14, 50, 8, outlined(colours.cream, 4)) + disc(86, 50, 8, outlined(colours.cream, 4));
  return turned(
    -8,
    box(14, 18, 72, 68, 14, outlined(edge, 4)) +
      box(14, 12, 72, 68, 14, outlined(face, 4)) +
      stroke('M26 20H58', '#fff', 5, 0.6) +
      inside +
      holes,
  );
}

/** A coin with something stamped on it. */
export function coin(face: string, edge: string, stamp: string): string {
  // The edge disc lies 6 lower than the face. A stamp should be centred on y 48, the middle of the
  // face and its ring, rather than on 50.
  return (
    disc(50, 54, 40, outlined(edge, 4)) +
    disc(50, 48, 40, outlined(face, 4)) +
    disc(50, 48, 31, `fill="none" stroke="${edge}" stroke-width="4"`) +
    stamp +
    stroke('M22 36A32 32 0 0 1 38 18', '#fff', 5, 0.7)
  );
}

/** A red envelope, so full that coins look out of it. */
export function redEnvelope(): string {
  // The coins come before the envelope, which hides their lower parts: the first reaches from 7 to
  // 31, and the envelope starts at 20.
  const gold = outlined(colours.sun, 4);
  return turned(
    8,
    disc(39, 19, 12, gold) +
      disc(60, 17, 13, gold) +
      box(21, 20, 58, 74, 9, outlined('#F0524F', 4)) +
      path('M21 40V29Q21 20 30 20H70Q79 20 79 29V40Q50 62 21 40Z', outlined(colours.coral, 4)) +
      star(50, 53, 15, gold) +
      stroke('M30 83q5-8 10 0q5-8 10 0q5-8 10 0q5-8 10 0', colours.sun, 3),
  );
}

/** A box whose lid is closed. */
export function parcel(face: string, edge: string, stamp: string): string {
  // The edge colour shows as a strip between 80 and 88. The lid is 84 wide over a body of 72, so
  // it juts out by 6 on both sides, and the stamp goes on top of everything.
  return (
    box(14, 36, 72, 52, 10, outlined(edge, 4)) +
    box(14, 36, 72, 44, 10, outlined(face, 4)) +
    box(8, 22, 84, 22, 9, outlined(face, 4)) +
    stroke('M18 29H50', '#fff', 4, 0.6) +
    stamp
  );
}

/**
 * Straps run over lid and body, and the ink line at y 48 then marks where the two meet. The clasp
 * covers that line around 50, 52, which is where `lock` should be centred.
 */
export function chest(face: string, edge: string, lock: string): string {
  return (
    path('M12 46C12 26 26 14 50 14S88 26 88 46V50H12Z', outlined(face, 4)) +
    box(12, 46, 76, 40, 8, outlined(edge, 4)) +
    box(12, 46, 76, 33, 8, outlined(face, 4)) +
    path('M26 19V82M74 19V82', `stroke="${colours.sunEdge}" stroke-width="9"`) +
    path('M12 48H88', `stroke="${colours.ink}" stroke-width="4"`) +
    stroke('M36 24C42 21 50 20 56 21', '#fff', 4, 0.6) +
    disc(50, 52, 13, outlined(colours.sun, 4)) +
    lock
  );
}

/** Rice in leaves, tied with a string. */
export function riceDumpling(leaf: string, edge: string, filling: string): string {
  // Both leaves share the same tip, but the lower one ends at 88 and the upper at 80, so the edge
  // shows along the bottom. The rice, filling and string lie over them in that order.
  return (
    path(
      'M50 10C55 10 58 13 61 18L90 72C94 80 89 88 80 88H20C11 88 6 80 10 72L39 18C42 13 45 10 50 10Z',
      outlined(edge, 4),
    ) +
    path(
      'M50 10C55 10 58 13 61 18L90 68C93 76 88 80 80 80H20C12 80 7 76 10 68L39 18C42 13 45 10 50 10Z',
      outlined(leaf, 4),
    ) +
    path('M50 12C54 12 56 14 59 19L70 40C58 48 42 48 30 40L41 19C44 14 46 12 50 12Z', 'fill="#FFF9EC"') +
    disc(44, 32, 4.5, `fill="${filling}"`) +
    disc(56, 32, 4.5, `fill="${filling}"`) +
    stroke('M22 46C40 60 60 60 78 46', colours.coral, 5) +
    stroke('M50 57V78', edge, 4)
  );
}

/** A question mark, for things whose contents are a surprise. */
export const secret = (y = 50, size = 40): string =>
  `<g transform="translate(50 ${y}) scale(${size / 40})">${['#4A3B52', '#fff']
    .map((colour, layer) =>
      path(
        'M-10 -8C-10 -16 -5 -19 0 -19C7 -19 11 -15 11 -9C11 -2 1 -2 1 6M1 17V17.1',
        `fill="none" stroke="${colour}" stroke-width="${layer ? 7 : 15}" stroke-linecap="round" stroke-linejoin="round"`,
      ),
    )
    .join('')}</g>`;

/** The planet that the guilds live on. */
export function planet(x: number, y: number): string {
  // `half` is the sweep flag of the arc: from left to right, '1' passes over the top and '0' along
  // the bottom.
  const ring = (half: string, colour: string, width: number) =>
    path(
      `M-26 0A26 8 0 0 ${half} 26 0`,
      `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"`,
    );
  // The upper half of the ring comes before the ball and the lower half after it, so the ring
  // seems to go round. Ink of 10 under coral of 3.5 leaves 3.25 of outline on each side.
  return (
    `<g transform="translate(${x} ${y}) rotate(-18)">` +
    (ring('1', colours.ink, 10) + ring('1', colours.coral, 3.5)) +
    disc(0, 0, 16, outlined(colours.lilac, 4)) +
    stroke('M-8 -6A10 10 0 0 1 -1 -10', '#fff', 3.5, 0.8) +
    (ring('0', colours.ink, 10) + ring('0', colours.coral, 3.5)) +
    '</g>'
  );
}

/** A tile as it lies on the board. It takes up `size` percent of the box. */
export function tile(inside: string, size = 100): string {
  // Scales about the middle of the box. At 100 the two moves cancel out; at 80 the middle lands at
  // 50, 48 and the tile's left edge goes from 14 to 21.2.
  return (
    `<g transform="translate(50 ${size === 100 ? 50 : 48}) scale(${size / 100}) translate(-50 -50)">` +
    box(14, 16, 72, 74, 15, outlined(colours.edge, 4)) +
    box(14, 10, 72, 68, 15, outlined(colours.cream, 4)) +
    stroke('M25 19H48', '#fff', 5) +
    `${inside}</g>`
  );
}

/** A five-pointed star. */
export function star(x: number, y: number, radius: number, paint: string): string {
  // Ten corners, 36 degrees apart, alternate between the full radius and half of it. The first
  // points straight up, because the cosine is subtracted where y grows downward: `star(50, 53, 15,
  // …)` starts at 50.0 38.0 and goes on to 54.4 46.9.
  const points = Array.from({ length: 10 }, (_, index) => {
    const reach = index % 2 ? radius * 0.5 : radius;
    const angle = (Math.PI * index) / 5;
    return `${(x + Math.sin(angle) * reach).toFixed(1)} ${(y - Math.cos(angle) * reach).toFixed(1)}`;
  });
  return path(`M${points.join('L')}Z`, paint);
}
