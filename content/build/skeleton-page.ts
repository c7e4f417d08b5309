import { drawSvg, pressFlat } from './page';

/** How far drawings may reach, y down. */
export interface View {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** A drawing without the clear space around it: its middle in the skeleton's space, and its size in pixels. */
export interface Cut {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface CutDrawing extends Cut {
  /** Its pixels, without the clear one that the cut has all around. */
  pixels: Buffer;
}

/** A cut drawing at its place on the page. */
interface Drawn extends CutDrawing {
  name: string;
  left: number;
  top: number;
}

/** What a skeleton's pages have drawn so far: costumes share every second drawing. */
export type KnownDrawings = Map<string, Promise<CutDrawing>>;

/** Clear pixels between drawings, so that they don't run into each other where a page is shown small. */
const GAP = 4;

/** Draws one page of a skeleton: its picture, its block of the atlas text, and how each drawing was cut. */
export async function drawPage(
  name: string,
  drawings: Map<string, string>,
  view: View,
  sharpness: number,
  known: KnownDrawings,
) {
  const drawn: Drawn[] = [];
  // One after the other: other pages are drawn at the same time.
  for (const [region, svg] of drawings) {
    if (!known.has(svg)) known.set(svg, draw(region, svg, view, sharpness));
    drawn.push({ name: region, ...(await known.get(svg)!), left: 0, top: 0 });
  }
  const size = pack(drawn);
  const pixels = Buffer.alloc(size.width * size.height * 4);
  for (const { pixels: own, width, height, left, top } of drawn) {
    const row = (width - 2) * 4;
    for (let y = 0; y < height - 2; y++) {
      own.copy(pixels, ((top + y + 1) * size.width + left + 1) * 4, y * row, (y + 1) * row);
    }
  }
  const cuts: Record<string, Cut> = Object.fromEntries(
    drawn.map(({ name, x, y, width, height }) => [name, { x, y, width, height }]),
  );
  return { picture: await pressFlat(pixels, size), text: describe(name, size, drawn), cuts };
}

async function draw(name: string, svg: string, view: View, sharpness: number): Promise<CutDrawing> {
  const { left, top } = view;
  const space = { left, top, width: view.right - left, height: view.bottom - top };
  const [width, height] = [space.width * sharpness, space.height * sharpness];
  const { data: pixels, info } = await drawSvg(svg, space, sharpness)
    .ensureAlpha()
    .trim({ background: '#0000', threshold: 0, lineArt: true })
    .raw()
    .toBuffer({ resolveWithObject: true });
  const [fromLeft, fromTop] = [-info.trimOffsetLeft!, -info.trimOffsetTop!];
  if ([fromLeft, fromTop, width - fromLeft - info.width, height - fromTop - info.height].includes(0)) {
    if (pixels.every((value) => value === 0)) throw new Error(`Nothing is drawn for "${name}"`);
    throw new Error(`"${name}" reaches out of the drawing: make the skeleton's view larger`);
  }
  return {
    pixels,
    x: left + (fromLeft + info.width / 2) / sharpness,
    y: top + (fromTop + info.height / 2) / sharpness,
    // A clear pixel all around keeps the edges soft when the figure is turned or enlarged.
    width: info.width + 2,
    height: info.height + 2,
  };
}

/**
 * Stacks drawings in columns, the widest first. A page is no higher than its tallest drawing: pages of many costumes
 * are put on one texture while the game runs, and shrunk to one height where there is a crowd.
 */
function pack(drawings: Drawn[]): { width: number; height: number } {
  const area = drawings.reduce((sum, { width, height }) => sum + (width + GAP) * (height + GAP), 0);
  const tallest = Math.max(...drawings.map(({ height }) => height)) + 2 * GAP;
  const height = drawings.length > 20 ? Math.max(tallest, Math.ceil(Math.sqrt(area))) : tallest;
  const columns: { left: number; width: number; used: number }[] = [];
  for (const drawing of [...drawings].sort((a, b) => b.width - a.width)) {
    let column = columns.find(({ used }) => used + drawing.height + GAP <= height);
    if (!column) {
      const last = columns.at(-1);
      column = { left: last ? last.left + last.width + GAP : GAP, width: drawing.width, used: GAP };
      columns.push(column);
    }
    drawing.left = column.left;
    drawing.top = column.used;
    column.used += drawing.height + GAP;
  }
  const last = columns.at(-1)!;
  return { width: last.left + last.width + GAP, height };
}

/** A page's block of the atlas text, without the lines that would be the same for all: there are hundreds of pages. */
function describe(page: string, { width, height }: { width: number; height: number }, drawings: Drawn[]): string {
  const lines = [`${page}.png`, `size: ${width},${height}`];
  for (const { name, left, top, width: wide, height: high } of drawings) {
    lines.push(name, `  xy: ${left}, ${top}`, `  size: ${wide}, ${high}`);
  }
  return `${lines.join('\n')}\n`;
}
