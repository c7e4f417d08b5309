import { icons } from '@iconify-json/fluent-emoji-flat';

/** How far the stretched middle of a sliced picture is from each edge: left, top, right, bottom. */
export type Borders = readonly [number, number, number, number];

/** One picture in source form: SVG in design units, y down. */
export interface Drawing {
  width: number;
  height: number;
  /** What stands between <svg> and </svg>. */
  svg: string;
  borders?: Borders;
}

/** The pictures of one atlas by the path that the game asks for. */
export type Pictures = Record<string, Drawing>;

/** The house colours. `client/ui/theme.ts` repeats those that the game itself draws with; a test holds them equal. */
export const colours = {
  ink: '#4A3B52',
  white: '#FFFFFF',
  cream: '#FFF8E8',
  sand: '#F6E6C8',
  edge: '#E3C9A0',
  mint: '#9ADBC0',
  mintEdge: '#6DBFA2',
  lilac: '#C9B8F5',
  lilacEdge: '#9C86DB',
  coral: '#FF8F7A',
  coralEdge: '#E56A5A',
  sun: '#FFD166',
  sunEdge: '#EDB13B',
  plum: '#7B5E8C',
  alarm: '#F5505F',
  sky: '#B9C8FF',
  haze: '#E9DDFF',
  dawn: '#FFE9D6',
  night: '#6F61AA',
  nightEdge: '#564A8E',
} as const;

/** How a slab looks. Lengths are in design units; the outline lies inside the picture. */
export interface Slab {
  width: number;
  height: number;
  /** Rounds the corners, measured along the middle of the outline. */
  radius: number;
  face: string;
  /** The colour of the side that shows below the face. */
  edge?: string;
  /** How much of that side shows. */
  thick?: number;
  line?: number;
  /** Drawn onto the face, in the picture's own units. */
  detail?: string;
}

/** A rounded face on a thick lower edge, outlined in ink: what everything to touch is made of. */
export function slab({ width, height, radius, face, edge = face, thick = 0, line = 5, detail = '' }: Slab): Drawing {
  const body = (y: number, fill: string) =>
    box(line / 2, y + line / 2, width - line, height - thick - line, radius, outlined(fill, line));
  const corner = radius + line / 2;
  return {
    width,
    height,
    svg: (thick ? body(thick, edge) : '') + body(0, face) + detail,
    borders: [corner, corner, corner, corner + thick],
  };
}

/** The light line along the top of a large button, `height` high without its edge. */
export function shine(width: number, height: number): string {
  const from = height * 0.45;
  const y = height * 0.25;
  return `<path d="M${from} ${y}H${width - from}" stroke="#fff" stroke-opacity=".55" stroke-width="7" stroke-linecap="round"/>`;
}

/** A picture from the emoji set with our ink outline, as large as asked for. */
export function emoji(name: string, size: number): Drawing {
  return { width: size, height: size, svg: emojiAt(name, 0, 0, size) };
}

/** An emoji as a part of another drawing, with its upper left corner at x, y. */
export function emojiAt(name: string, x: number, y: number, size: number): string {
  const icon = icons.icons[name];
  if (!icon) {
    const alike = Object.keys(icons.icons).filter((other) => other.includes(name.slice(0, 5)));
    throw new Error(`The emoji set has no "${name}", but ${alike.slice(0, 12).join(', ') || 'many others'}`);
  }
  // Large pictures have a finer line for their size, as all our drawings do.
  const line = Math.min(size * 0.05, 2 + size * 0.02);
  // The set draws on 32 units and mostly leaves one free at each edge.
  const scale = (size - 2 * line) / 31;
  const corner = (size - 32 * scale) / 2;
  const place = `translate(${x + corner} ${y + corner}) scale(${scale})`;
  return `<g transform="${place}">${silhouette(icon.body, (2 * line) / scale)}${icon.body}</g>`;
}

/** All shapes of a drawing in ink, and fatter by half a line: laid beneath the drawing, they are its outline. */
function silhouette(svg: string, line: number): string {
  const shapes = svg
    .replace(/<defs>.*?<\/defs>/gs, '')
    .replace(/ (?:opacity|clip-path|filter|stroke|stroke-width|fill)="[^"]*"/g, '');
  return `<g ${outlined(colours.ink, line)} stroke-linecap="round">${shapes}</g>`;
}

/** A line with round ends. */
export function stroke(path: string, colour: string, width: number): string {
  return `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
}

/** A fat line in a colour, with ink around it. */
export function piped(path: string, colour: string, width: number, line = 4): string {
  return stroke(path, colours.ink, width + 2 * line) + stroke(path, colour, width);
}

export function box(x: number, y: number, width: number, height: number, radius: number, paint: string): string {
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" ${paint}/>`;
}

export function disc(x: number, y: number, radius: number, paint: string): string {
  return `<circle cx="${x}" cy="${y}" r="${radius}" ${paint}/>`;
}

/** A fill with the ink line that everything has. */
export function outlined(fill: string, line = 5): string {
  return `fill="${fill}" stroke="${colours.ink}" stroke-width="${line}" stroke-linejoin="round"`;
}
