import { colours, type Drawing } from '../drawing';
import { at, curve, inside, light, oval, patch, shade, shape } from '../mascot/pen';

/** What the guild's pictures have beside the house colours. */
export const tones = {
  wood: '#EBC08A',
  woodEdge: '#C8935C',
  leaf: '#7CCB9F',
  leafEdge: '#56AB89',
  pink: '#FFB3C7',
  glow: '#FFF3A8',
  deep: '#2E2A66',
} as const;

/** A picture whose drawing is written around a point of it, such as its foot. */
export const around = (width: number, height: number, x: number, y: number, svg: string): Drawing => ({
  width,
  height,
  svg: at(x, y, svg),
});

/** A picture whose drawing is written around its middle. */
export const centred = (width: number, height: number, svg: string): Drawing =>
  around(width, height, width / 2, height / 2, svg);

/** A number from 0 to 1 that looks random. The same `index` and `row` always give the same one. */
export const scatter = (index: number, row: number): number =>
  (Math.floor(Math.abs(Math.sin((index + 1) * 12.9898 + row * 78.233)) * 1e6) % 1000) / 1000;

export const many = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/** A star of four soft points. */
export const sparkle = (x: number, y: number, size: number): string =>
  `M${x},${y - size}Q${x},${y} ${x + size},${y}Q${x},${y} ${x},${y + size}Q${x},${y} ${x - size},${y}Q${x},${y} ${x},${y - size}z`;

/** A star of five points. */
export function star(x: number, y: number, size: number): string {
  const corner = (index: number): string => {
    const [reach, turn] = [index % 2 ? size * 0.52 : size, (index * Math.PI) / 5];
    return `${index ? 'L' : 'M'}${(x + reach * Math.sin(turn)).toFixed(1)},${(y - reach * Math.cos(turn)).toFixed(1)}`;
  };
  return `${many(10, corner)}z`;
}

/** A light that fades towards its edge. */
export function glow(x: number, y: number, rx: number, ry: number, colour: string, opacity: number): string {
  const id = `glow${colour.slice(1)}${Math.round(opacity * 100)}`;
  const stop = (offset: number, part: number) =>
    `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity * part}"/>`;
  return (
    `<radialGradient id="${id}">${stop(0, 1)}${stop(0.5, 0.55)}${stop(1, 0)}</radialGradient>` +
    `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="url(#${id})"/>`
  );
}

/** A ball around 0, 0, lit from the upper left, with what lies on it. */
export function globe(radius: number, colour: string, marks = '', line = 4): string {
  const ball = oval(0, 0, radius);
  const lit = patch(oval(-radius * 0.14, -radius * 0.16, radius * 0.98), colour);
  const gleam = `M${-radius * 0.72},${-radius * 0.2}A${radius * 0.75},${radius * 0.75} 0 0 1 ${-radius * 0.25},${-radius * 0.7}`;
  return (
    inside(ball, patch(ball, shade(colour, 0.28)) + lit + marks) +
    curve(gleam, light(colour, 0.75), line * 1.1) +
    curve(ball, colours.ink, line)
  );
}

/** A ball like `globe`, within a ring. */
export function ringed(radius: number, colour: string, ring: string, marks = '', line = 4): string {
  const [rx, ry] = [radius * 1.55, radius * 0.42];
  const half = (sweep: 0 | 1) => `M${-rx},0A${rx},${ry} 0 0 ${sweep} ${rx},0`;
  const width = radius * 0.16;
  const front = `<path d="${half(0)}" fill="none" stroke="${colours.ink}" stroke-width="${width + 2 * line}"/>`;
  const back = curve(oval(0, 0, rx, ry), colours.ink, width + 2 * line) + curve(oval(0, 0, rx, ry), ring, width);
  return at(0, 0, back + globe(radius, colour, marks, line) + front + curve(half(0), ring, width), -16);
}

/** A paper lantern that hangs from 0, 0. */
export function lantern(colour: string): string {
  const paper = oval(0, 36, 23, 21);
  return (
    glow(0, 36, 46, 46, tones.glow, 0.6) +
    curve('M0,0V14M0,60V72', colours.ink, 3) +
    shape(paper, colour, 3.5) +
    patch(oval(0, 36, 12, 15), light(colour, 0.6)) +
    curve(`${oval(0, 36, 12, 20)}M0,16V56`, shade(colour, 0.25), 2) +
    shape('M-10,12h20v6h-20zM-10,54h20v6h-20z', colours.sun, 3) +
    shape('M0,66l5,12h-10z', colours.coral, 2.5)
  );
}

/** A five-petalled flower around 0, 0. */
export const blossom = (colour: string): string =>
  many(5, (index) => at(0, 0, shape(oval(0, -7, 5.5), colour, 2.5), index * 72)) +
  many(5, (index) => at(0, 0, patch(oval(0, -6, 4.4, 5.4), colour), index * 72)) +
  patch(oval(0, 0, 3.4), colours.sunEdge);

/** A wheel of light around 0, y. */
export const rays = (y: number, reach: number): string =>
  `<radialGradient id="rays" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${reach}"><stop offset=".2" stop-color="${tones.glow}" stop-opacity=".9"/>` +
  `<stop offset="1" stop-color="${tones.glow}" stop-opacity="0"/></radialGradient>` +
  many(12, (index) => at(0, y, patch(`M0,0L${-reach * 0.14},${-reach}H${reach * 0.14}z`, 'url(#rays)'), index * 30));
