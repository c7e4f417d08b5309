import type { Drawing, Pictures } from '../drawing';
import type { Atlas, Made, Step } from '../source';
import { drawSvg, inTurn, makePage, type Pixels, pixelsOf } from './page';

/** Pixels of a page for one design unit: phones show the 750 units on 1,000 pixels and more. */
export const SHARPNESS = 1.5;
const LARGEST_PAGE = 2048;
/** Clear pixels around each picture, so that none bleeds into its neighbour when scaled. */
const GAP = 3;

/** Draws pictures and packs them onto as few pages as they need. */
export function atlasStep(name: string, pictures: Pictures): Step {
  return { name, input: pictures, make: () => inTurn(() => makeAtlas(name, pictures)) };
}

async function makeAtlas(name: string, pictures: Pictures): Promise<Made> {
  const drawn = await Promise.all(Object.entries(pictures).map(([path, drawing]) => draw(path, drawing)));
  const atlas: Atlas = { scale: SHARPNESS, pages: [], pictures: {} };
  const files: Made['files'] = {};
  for (const [page, { width, height, parts }] of pack(drawn).entries()) {
    for (const { path, x, y, info } of parts) {
      const borders = pictures[path]!.borders?.map((border) => Math.round(border * SHARPNESS)) ?? [];
      atlas.pictures[path] = [page, x, y, info.width, info.height, ...borders];
    }
    const file = `${name}-${page}.webp`;
    atlas.pages.push(file);
    files[file] = await makePage({ width, height }, parts);
  }
  return { files, atlas };
}

interface Drawn extends Pixels {
  path: string;
}

interface Page {
  width: number;
  height: number;
  parts: (Drawn & { x: number; y: number })[];
}

/** Sets pictures side by side on shelves, the tallest first, so that each shelf wastes little. */
function pack(drawn: Drawn[]): Page[] {
  const pages: Page[] = [];
  const area = drawn.reduce((sum, { info }) => sum + (info.width + GAP) * (info.height + GAP), 0);
  const widest = Math.max(...drawn.map(({ info }) => info.width)) + 2 * GAP;
  const limit = Math.min(LARGEST_PAGE, Math.max(widest, Math.ceil(Math.sqrt(area) * 1.05)));
  let page: Page | null = null;
  let x = GAP;
  let shelf = GAP;
  for (const picture of [...drawn].sort((a, b) => b.info.height - a.info.height)) {
    const { width, height } = picture.info;
    if (page && x + width + GAP > limit) {
      x = GAP;
      shelf = page.height;
    }
    if (!page || shelf + height + GAP > LARGEST_PAGE) {
      page = { width: 0, height: 0, parts: [] };
      pages.push(page);
      x = GAP;
      shelf = GAP;
    }
    page.parts.push({ ...picture, x, y: shelf });
    x += width + GAP;
    page.width = Math.max(page.width, x);
    page.height = Math.max(page.height, shelf + height + GAP);
  }
  return pages;
}

async function draw(path: string, { width, height, svg }: Drawing): Promise<Drawn> {
  try {
    return { path, ...(await pixelsOf(drawSvg(svg, { width, height }, SHARPNESS))) };
  } catch (error) {
    throw new Error(`The picture "${path}" can't be drawn; look at its SVG. ${error}`);
  }
}
