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

/** The house colours. `client/ui/theme.ts` has the same for what the engine draws. */
export const colours = {
  ink: '#4A3B52',
  cream: '#FFF8E8',
  edge: '#E3C9A0',
  mint: '#9ADBC0',
  mintEdge: '#6DBFA2',
  lilac: '#C9B8F5',
  lilacEdge: '#9C86DB',
  coral: '#FF8F7A',
  coralEdge: '#E56A5A',
  sun: '#FFD166',
  sunEdge: '#EDB13B',
  sky: '#B9C8FF',
  dawn: '#FFE9D6',
} as const;

/** A rounded slab with the thick lower edge that everything to touch has. */
export function slab(width: number, height: number, radius: number, face: string, edge: string, thick = 10): Drawing {
  const line = 4;
  const body = (y: number, tall: number, fill: string) =>
    `<rect x="${line / 2}" y="${y + line / 2}" width="${width - line}" height="${tall - line}" rx="${radius}" fill="${fill}" stroke="${colours.ink}" stroke-width="${line}"/>`;
  return {
    width,
    height,
    svg: body(thick, height - thick, edge) + body(0, height - thick, face),
    borders: [radius + line, radius + line, radius + line, radius + thick + line],
  };
}
