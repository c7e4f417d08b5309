import type { Made, Piece, Step } from '../source';
import { inTurn } from './page';
import { type Cut, drawPage, type KnownDrawings, type View } from './skeleton-page';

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
  /** The name by which slots and animations ask for the part. */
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
  view: View;
  /** Pixels for a unit, for one that is shown larger than it is drawn. */
  sharpness?: number;
}

/** Draws a skeleton's pages and writes its texts. */
export function skeletonStep(skeleton: Skeleton): Step {
  return { name: skeleton.path, input: skeleton, make: (piece) => makeSkeleton(skeleton, piece) };
}

async function makeSkeleton(skeleton: Skeleton, piece: Piece): Promise<Made> {
  const { path, joints, slots, skins, animations, events = [], view, sharpness = 1 } = skeleton;
  const folder = path.slice(0, path.lastIndexOf('/') + 1);
  const pages = new Map<string, Map<string, string>>();
  for (const { name, page, parts } of skins) {
    const drawings = pages.get(page) ?? new Map<string, string>();
    pages.set(page, drawings);
    for (const part of parts) if (!part.mirrored) drawings.set(regionOf(name, part), part.svg);
  }
  const known: KnownDrawings = new Map();
  // Each page by itself: a change in one costume draws only that one anew.
  const made = await Promise.all(
    [...pages].map(([page, drawings]) =>
      piece(page, [[...drawings], view, sharpness], async () => {
        const { picture, ...facts } = await inTurn(() => drawPage(page, drawings, view, sharpness, known));
        return { files: { [`${folder}${page}.webp`]: picture }, facts };
      }),
    ),
  );
  const drawn = new Map<string, Cut>(made.flatMap(({ cuts }) => Object.entries(cuts)));
  const files: Made['files'] = {};
  const joint = (name: string) => joints.find((each) => each.name === name)!;
  const attachment = (skin: string, part: Part): object => {
    const region = regionOf(skin, part);
    const { x, y, ...pixels } = drawn.get(region)!;
    const [width, height] = [pixels.width / sharpness, pixels.height / sharpness];
    const on = joint(slots[part.slot]!.joint);
    const side = part.mirrored ? -1 : 1;
    return { name: region, x: side * x - on.x, y: on.y - y, ...(part.mirrored && { scaleX: -1 }), width, height };
  };
  files[`${path}.atlas`] = made.map(({ text }) => text).join('\n');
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

/** Begins with the skin's name, so that no other skin has this region: the game finds a skin's pages by its regions. */
const regionOf = (skin: string, { slot, name, region = `${slot}-${name}` }: Part): string =>
  `${skin.slice(skin.lastIndexOf('/') + 1)}/${region}`;
