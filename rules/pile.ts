import { EBlockMetaType, EBlockMoldType, type LevelNode, minBlockNum } from './block';

/** How many blocks a board has down, by how many it has across. */
const heights = new Map([
  [6, 7],
  [7, 9],
  [8, 10],
  [9, 11],
  [10, 12],
]);

/** How many of the upper layers a place lacks, by how far it is from the outline, which is 1, and by its row. */
export type Relief = (depth: number, row: number) => number;

/** What a picture looks like from above. */
export const reliefs = {
  /** One field. */
  plain: () => 0,
  /** An outline, a ditch, and the same again inside. */
  rings: (depth) => (depth + 1) % 2,
  /** Every other row lies lower. */
  stripes: (_, row) => row % 2,
  /** Falls towards the middle. */
  bowl: (depth) => Math.min(depth - 1, 2),
} satisfies Record<string, Relief>;

export interface Pile {
  /** The size of the board in blocks. */
  readonly widthNum: number;
  readonly heightNum: number;
  /** From below to the top. */
  readonly layers: readonly (readonly LevelNode[])[];
}

/**
 * Piles up a picture from blocks. It is drawn in signs: a `#` stands for half a block across and a whole one down.
 * The uppermost layer lies as it is drawn. Every other one is shifted by half a block both ways, so that blocks rest on
 * up to four.
 */
export function pileUp(drawing: string, relief: Relief, height: number): Pile {
  const rows = readDrawing(drawing);
  const across = rows[0]!.length / 2;
  const [widthNum, heightNum] = [...heights].find(([width, down]) => width >= across && down >= rows.length) ?? [0, 0];
  if (!widthNum) throw new Error(`A drawing of ${across} by ${rows.length} blocks fits no board:\n${drawing}`);
  const [left, top] = [(widthNum - across) / 2, (heightNum - rows.length) / 2];

  const depths = measureDepths(rows);
  const layers = Array.from({ length: height }, (_, index) => {
    const layerNum = index + 1;
    const shift = (height - 1 - index) % 2;
    const reaches = (row: number, column: number): boolean => {
      const depth = depths[row]?.[column] ?? 0;
      return depth > 0 && height - relief(depth, row) >= layerNum;
    };
    return rows.flatMap((places, row) =>
      fill(
        places.map((_, column) => reaches(row, column) && reaches(row + shift, column)),
        shift,
      ).map((column) => placeBlock(layerNum, left + column, top + row + shift / 2)),
    );
  });
  return { widthNum, heightNum, layers };
}

function readDrawing(drawing: string): boolean[][] {
  const lines = drawing.replace(/^\s*\n|\s+$/g, '').split('\n');
  const margin = Math.min(...lines.map((line) => line.indexOf('#')).filter((column) => column >= 0));
  const width = Math.max(...lines.map((line) => line.lastIndexOf('#') + 1)) - margin;
  return lines.map((line) => Array.from({ length: width }, (_, column) => line[margin + column] === '#'));
}

/** How far each place is from the nearest gap, which itself is at 0. */
function measureDepths(rows: readonly (readonly boolean[])[]): number[][] {
  const depths = rows.map((row) => row.map(Number));
  const depthAt = (row: number, column: number): number => depths[row]?.[column] ?? 0;
  for (let depth = 1; depths.some((row) => row.includes(depth)); depth++) {
    const inner = depths.map((places, row) =>
      places.map((_, column) => {
        const across = [-2, -1, 0, 1, 2].map((step) => depthAt(row, column + step));
        return Math.min(...across, depthAt(row - 1, column), depthAt(row + 1, column)) >= depth;
      }),
    );
    for (const [row, places] of inner.entries()) {
      for (const [column, isInner] of places.entries()) if (isInner) depths[row]![column] = depth + 1;
    }
  }
  return depths;
}

/** Where blocks fit into the runs of a row, in the middle of each. Shifted ones leave room on both sides. */
function fill(places: readonly boolean[], shift: number): number[] {
  const columns: number[] = [];
  for (let from = 0; from < places.length; from++) {
    if (!places[from]) continue;
    const gap = places.indexOf(false, from);
    const length = (gap < 0 ? places.length : gap) - from;
    const count = length % 2 === 0 && length > 2 ? length / 2 - shift : Math.floor(length / 2);
    for (let index = 0; index < count; index++) columns.push(from / 2 + (length / 2 - count) / 2 + index);
    from += length;
  }
  return columns;
}

function placeBlock(layerNum: number, column: number, row: number): LevelNode {
  const [rolNum, rowNum] = [column * minBlockNum, row * minBlockNum];
  const { normal: moldType } = EBlockMoldType;
  const id = `${layerNum}-${rolNum}-${rowNum}`;
  return { id, type: 0, rolNum, rowNum, layerNum, moldType, metaType: EBlockMetaType.Normal, metaData: 0 };
}
