import { createHash } from 'node:crypto';
import { colours } from '../drawing';

/**
 * Everything about the mascot is drawn in one space: its feet stand at 0, 0 and y points down, so what is above the
 * ground is negative. The ball of fluff is 190 wide.
 */
export const INK: string = colours.ink;
export const LINE = 6.5;

/** Mixes two colours; 0 is the first one, 1 the second. */
export function mix(from: string, to: string, part: number): string {
  const [a, b] = [from, to].map((colour) => Number.parseInt(colour.slice(1), 16));
  const bytes = [16, 8, 0].map((shift) => {
    const [one, other] = [(a! >> shift) & 0xff, (b! >> shift) & 0xff];
    return Math.round(one + (other - one) * part);
  });
  return `#${bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')}`;
}

/** A colour in the mascot's cool shadow. */
export const shade = (colour: string, part = 0.2) => mix(colour, '#7B55B0', part);
export const light = (colour: string, part = 0.5) => mix(colour, '#FFFFFF', part);

export const stroke = (colour = INK, width = LINE) =>
  `stroke="${colour}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;

/** A filled shape with the dark outline. */
export const shape = (path: string, fill: string, width = LINE) =>
  `<path d="${path}" fill="${fill}" ${stroke(INK, width)}/>`;

/** A filled shape without an outline, for what lies inside one. */
export const patch = (path: string, fill: string, opacity = 1) =>
  `<path d="${path}" fill="${fill}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

export const curve = (path: string, colour = INK, width = LINE) =>
  `<path d="${path}" fill="none" ${stroke(colour, width)}/>`;

export const oval = (x: number, y: number, rx: number, ry = rx) =>
  `M${x - rx},${y}a${rx},${ry} 0 1 0 ${2 * rx},0a${rx},${ry} 0 1 0 ${-2 * rx},0z`;

export const at = (x: number, y: number, svg: string, turn = 0, scale = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${svg}</g>`;

export const mirrored = (svg: string) => `<g transform="scale(-1 1)">${svg}</g>`;

/** Shows a drawing only inside a shape. */
export function inside(path: string, svg: string): string {
  // Named after the shape: what is drawn elsewhere must not change this drawing's text, or it would be made anew.
  const id = `clip${createHash('sha1').update(path).digest('hex').slice(0, 8)}`;
  return `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">${svg}</g>`;
}

/** A round thing whose edge is made of bumps. */
export function scallops(x: number, y: number, rx: number, ry: number, bumps: number, turn = 0, bulge = 1.12): string {
  const point = (index: number) => {
    const angle = ((index / bumps) * 360 + turn - 90) * (Math.PI / 180);
    return [x + rx * Math.cos(angle), y + ry * Math.sin(angle)] as const;
  };
  const path = Array.from({ length: bumps }, (_, index) => {
    const [x1, y1] = point(index);
    const [x2, y2] = point(index + 1);
    const radius = (Math.hypot(x2 - x1, y2 - y1) / 2) * bulge;
    return `A${radius.toFixed(2)},${radius.toFixed(2)} 0 0 1 ${x2.toFixed(2)},${y2.toFixed(2)}`;
  });
  const [startX, startY] = point(0);
  return `M${startX.toFixed(2)},${startY.toFixed(2)}${path.join('')}z`;
}

/** A shape with its lower right in shadow, and what lies on it. */
export const shaded = (path: string, colour: string, marks = '', line = 5): string =>
  inside(path, patch(path, shade(colour, 0.22)) + at(-7, -7, patch(path, colour)) + marks) + curve(path, INK, line);

/** A box with round corners, as a path. */
export const rounded = (x: number, y: number, width: number, height: number, r: number): string =>
  `M${x + r},${y}H${x + width - r}a${r},${r} 0 0 1 ${r},${r}V${y + height - r}a${r},${r} 0 0 1 ${-r},${r}` +
  `H${x + r}a${r},${r} 0 0 1 ${-r},${-r}V${y + r}a${r},${r} 0 0 1 ${r},${-r}z`;
