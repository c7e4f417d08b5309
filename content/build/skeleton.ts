import sharp from 'sharp';
import type { Made, Step } from '../source';
import { drawSvg, makePage } from './page';

/** One joint. `x` and `y` are its place in the drawing, y down; none is turned as the skeleton is built. */
export interface Joint {
  name: string;
  parent?: string;
  x: number;
  y: number;
}

/** A place in the drawing order, on a joint, and what it shows as the skeleton is built. */
export interface Slot {
  joint: string;
  shows: string | null;
}

/** What a skin has for a slot: a drawing in the skeleton's space, where it is to be seen as the skeleton is built. */
export interface Part {
  slot: string;
  /** What slots and animations ask for. */
  name: string;
  svg: string;
  /** The drawing's name on the page, for parts that share one. */
  region?: string;
  /** Turned round the middle line: the other hand, the other foot. */
  mirrored?: boolean;
}

export interface Skin {
  name: string;
  /** The page that its drawings are on. */
  page: string;
  parts: readonly Part[];
}

/** A skeleton in source form. Its feet, or what it stands on, are at 0, 0. */
export interface Skeleton {
  /** The path that the game asks for. Pages lie beside it. */
  path: string;
  joints: readonly Joint[];
  slots: Readonly<Record<string, Slot>>;
  skins: readonly Skin[];
  /** In the skeleton format, by name. */
  animations: Readonly<Record<string, object>>;
  /** The names of the moments that animations tell. */
  events?: readonly string[];
  /** How far drawings may reach, y down. */
  view: { left: number; top: number; right: number; bottom: number };
  /** Pixels for a unit, for one that is shown larger than it is drawn. */
  sharpness?: number;
}

/** Clear pixels between drawings, so that they don't run into each other where a page is shown small. */
const GAP = 4;

/** Draws a skeleton's pages and writes its texts. */
export function skeletonStep(skeleton: Skeleton): Step {
  return { name: skeleton.path, input: skeleton, make: () => makeSkeleton(skeleton) };
}

async function makeSkeleton(skeleton: Skeleton): Promise<Made> {
  const { path, joints, slots, skins, animations, events = [], view, sharpness = 1 } = skeleton;
  const folder = path.slice(0, path.lastIndexOf('/') + 1);
  const pages = new Map<string, Map<string, string>>();
  for (const { name, page, parts } of skins) {
    const drawings = pages.get(page) ?? new Map<string, string>();
    pages.set(page, drawings);
    for (const part of parts) if (!part.mirrored) drawings.set(regionOf(name, part), part.svg);
  }
  const drawn = new Map<string, Drawn>();
  const texts: string[] = [];
  const files: Made['files'] = {};
  await Promise.all(
    [...pages].map(async ([page, drawings], index) => {
      const cuts = await Promise.all([...drawings].map(([name, svg]) => draw(name, svg, view, sharpness)));
      for (const cut of cuts) drawn.set(cut.name, cut);
      const size = pack(cuts);
      texts[index] = describe(page, size, cuts);
      files[`${folder}${page}.webp`] = await makePage(
        size,
        cuts.map(({ pixels, left, top }) => ({ input: pixels, left, top })),
      );
    }),
  );
  const joint = (name: string) => joints.find((each) => each.name === name)!;
  const attachment = (skin: string, part: Part): object => {
    const region = regionOf(skin, part);
    const { x, y, ...pixels } = drawn.get(region)!;
    const [width, height] = [pixels.width / sharpness, pixels.height / sharpness];
    const on = joint(slots[part.slot]!.joint);
    const side = part.mirrored ? -1 : 1;
    return { name: region, x: side * x - on.x, y: on.y - y, ...(part.mirrored && { scaleX: -1 }), width, height };
  };
  files[`${path}.atlas`] = texts.join('\n');
  files[`${path}.json`] = JSON.stringify({
    skeleton: { spine: '3.8.99' },
    bones: joints.map(({ name, parent, x, y }) => {
      const above = parent ? joint(parent) : { x: 0, y: 0 };
      return { name, parent, x: x - above.x, y: above.y - y };
    }),
    slots: Object.entries(slots).map(([name, { joint: bone, shows }]) => ({ name, bone, attachment: shows })),
    skins: skins.map(({ name, parts }) => {
      const attachments: Record<string, Record<string, object>> = {};
      for (const part of parts) {
        attachments[part.slot] = { ...attachments[part.slot], [part.name]: attachment(name, part) };
      }
      return { name, attachments };
    }),
    events: Object.fromEntries(events.map((name) => [name, {}])),
    animations,
  });
  return { files };
}

/** Nobody else has a region of that name: the game looks for a skin's pages by the names of its regions. */
const regionOf = (skin: string, { slot, name, region = `${slot}-${name}` }: Part): string =>
  `${skin.slice(skin.lastIndexOf('/') + 1)}/${region}`;

/** A drawing without most of the clear space around it. */
interface Drawn {
  name: string;
  pixels: Buffer;
  /** Its middle in the skeleton's space. */
  x: number;
  y: number;
  /** In pixels, as its place on the page is. */
  width: number;
  height: number;
  left: number;
  top: number;
}

async function draw(name: string, svg: string, view: Skeleton['view'], sharpness: number): Promise<Drawn> {
  const { left, top } = view;
  const space = { left, top, width: view.right - left, height: view.bottom - top };
  const [width, height] = [space.width * sharpness, space.height * sharpness];
  const pixels = await drawSvg(svg, space, sharpness).ensureAlpha().raw().toBuffer();
  const seen = { left: width, top: height, right: -1, bottom: -1 };
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (pixels[(y * width + x) * 4 + 3] === 0) continue;
      seen.left = Math.min(seen.left, x);
      seen.right = Math.max(seen.right, x);
      seen.top = Math.min(seen.top, y);
      seen.bottom = y;
    }
  }
  if (seen.right < 0) throw new Error(`Nothing is drawn for "${name}"`);
  if (seen.left === 0 || seen.top === 0 || seen.right === width - 1 || seen.bottom === height - 1) {
    throw new Error(`"${name}" reaches out of the drawing: make the skeleton's view larger`);
  }
  // A clear pixel all around keeps the edges soft when the figure is turned or enlarged.
  const [wide, high] = [seen.right - seen.left + 3, seen.bottom - seen.top + 3];
  const cut = { left: seen.left - 1, top: seen.top - 1, width: wide, height: high };
  return {
    name,
    pixels: await sharp(pixels, { raw: { width, height, channels: 4 } })
      .extract(cut)
      .png()
      .toBuffer(),
    x: left + (cut.left + wide / 2) / sharpness,
    y: top + (cut.top + high / 2) / sharpness,
    width: wide,
    height: high,
    left: 0,
    top: 0,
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

/** A page's block of the atlas text. */
function describe(page: string, { width, height }: { width: number; height: number }, drawings: Drawn[]): string {
  const lines = [
    `${page}.png`,
    `size: ${width},${height}`,
    'format: RGBA8888',
    'filter: Linear,Linear',
    'repeat: none',
  ];
  for (const { name, left, top, width: wide, height: high } of drawings) {
    lines.push(name, '  rotate: false', `  xy: ${left}, ${top}`, `  size: ${wide}, ${high}`);
    lines.push(`  orig: ${wide}, ${high}`, '  offset: 0, 0', '  index: -1');
  }
  return `${lines.join('\n')}\n`;
}
