import { EBlockMetaType, EBlockMoldType, type LevelNode, minBlockNum } from './block';

/** The height of a board by its width, in blocks. */
const heights = new Map([
  [6, 7],
  [7, 9],
  [8, 10],
  [9, 11],
  [10, 12],
]);

/** A place of a drawing, counted in blocks. */
interface Spot {
  /** 1 on the outline, and one more with each step inwards. */
  depth: number;
  row: number;
  /** How far it is from the middle, to either side. */
  aside: number;
}

/** Whether the uppermost layer leaves a place open. */
type Relief = (spot: Spot) => boolean;

/** Patterns of the uppermost layer. Each leaves places open, through which players look into the pile. */
export const reliefs = {
  /** Every other place is open, but for the outline. */
  checks: ({ depth, row, aside }) => (row + aside) % (depth === 1 ? 4 : 2) === 0,
  /** Rings of blocks, with open rings between them. */
  rings: ({ depth, row, aside }) => depth % 2 === 0 || (row + aside) % 4 === 0,
  /** Every third row is open. */
  stripes: ({ row }) => row % 3 === 1,
  /** Stairs that run down from the middle to both sides. */
  waves: ({ row, aside }) => (row + 4 * aside) % 5 < 2,
} satisfies Record<string, Relief>;

export interface Pile {
  /** The size of the board in blocks. */
  readonly widthNum: number;
  readonly heightNum: number;
  /** From below to the top. */
  readonly layers: readonly (readonly LevelNode[])[];
}

/**
 * Piles up a picture from blocks. It is drawn in signs: a `#` stands for half a block across and a whole one down. The
 * uppermost layer lies as it is drawn, but for the relief. Every other one is shifted by half a block both ways, so
 * that blocks rest on up to four. Each pair of layers lies a step lower on the screen than the one above: no block
 * hides another wholly, and a stack shows an edge for each of its blocks.
 */
export function pileUp(drawing: string, relief: Relief, height: number): Pile {
  const rows = readDrawing(drawing);
  const across = rows[0]!.length / 2;
  const [widthNum, heightNum] = [...heights].find(([width, down]) => width >= across && down >= rows.length) ?? [0, 0];
  if (!widthNum) throw new Error(`A drawing of ${across} by ${rows.length} blocks fits no board:\n${drawing}`);
  const [left, top] = [(widthNum - across) / 2, (heightNum - rows.length) / 2];

  const depths = measureDepths(rows);
  const has = (row: number, column: number): boolean => rows[row]?.[column] ?? false;
  // Shifted blocks lie between two rows. Under a row that stands alone they stick out.
  const carries = (row: number, column: number): boolean =>
    has(row, column) && (has(row + 1, column) || !has(row - 1, column));
  const isOpen = (row: number, column: number): boolean => {
    const under = depths[row]!.slice(Math.floor(2 * column), Math.ceil(2 * column) + 2);
    const depth = Math.min(...under);
    return relief({ depth, row, aside: Math.floor(Math.abs(column + 0.5 - across / 2)) });
  };
  const layers = Array.from({ length: height }, (_, index) => {
    const beneath = height - 1 - index;
    const shift = beneath % 2;
    const down = shift / 2 + Math.floor(beneath / 2) / minBlockNum;
    return rows.flatMap((places, row) =>
      fill(
        places.map((_, column) => (shift ? carries : has)(row, column)),
        shift,
      )
        .filter((column) => beneath > 0 || !isOpen(row, column))
        .map((column) => placeBlock(index + 1, left + column, top + row + down)),
    );
  });
  return { widthNum, heightNum, layers };
}

/**
 * Lays out a small level block by block. A sign is half a block across and half a block down: `o` is a block of the
 * lower layer, `x` one of the upper.
 */
export function layOut(drawing: string): Pile {
  const lines = drawing.replace(/^\s*\n|\s+$/g, '').split('\n');
  const signs = lines.flatMap((line, row) => [...line].map((sign, column) => ({ sign, row, column })));
  const columns = signs.filter(({ sign }) => sign !== ' ').map(({ column }) => column);
  const [widthNum, heightNum] = [...heights][0]!;
  const left = (widthNum - 1) / 2 - (Math.min(...columns) + Math.max(...columns)) / 4;
  const layers = ['o', 'x'].map((wanted, index) =>
    signs
      .filter(({ sign }) => sign === wanted)
      .map(({ row, column }) => placeBlock(index + 1, left + column / 2, row / 2)),
  );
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
