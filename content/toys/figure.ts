import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { at, oval, patch } from '../mascot/pen';
import type { Stand } from './film';

/** A skeleton whose parts each have a joint and a slot of their own name, as `film` wants them. */
export interface Figure extends Pick<Skeleton, 'animations' | 'events' | 'sharpness'> {
  /** Drawings by skin. Those that `joints` names are drawn first, in its order. */
  skins: Record<string, Record<string, string>>;
  /** The points around which parts turn, and what they hang on; else it is the root. */
  joints?: Record<string, [x: number, y: number, parent?: string]>;
  reach: number;
}

export function figure(path: string, { skins, joints = {}, reach, sharpness = 1.5, ...rest }: Figure): Skeleton {
  const names = Object.keys(Object.values(skins)[0]!);
  const placed = [...new Set([...Object.keys(joints), ...names])];
  return {
    path,
    joints: [
      { name: 'root', x: 0, y: 0 },
      ...placed.map((each) => {
        const [x, y, parent = 'root'] = joints[each] ?? [0, 0];
        return { name: each, parent, x, y };
      }),
    ],
    slots: Object.fromEntries(placed.map((each) => [each, { joint: each, shows: names.includes(each) ? each : null }])),
    skins: Object.entries(skins).map(([skin, parts]) => ({
      name: skin,
      page: path.split('/').pop()!,
      parts: names.map((part) => ({ slot: part, name: part, svg: parts[part]! })),
    })),
    view: { left: -reach, top: -reach, right: reach, bottom: reach },
    sharpness,
    ...rest,
  };
}

/** Parts or their moves by the names `star0`, `star1`… */
export const numbered = <T>(name: string, count: number, make: (index: number) => T): Record<string, T> =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [`${name}${index}`, make(index)]));

export const unseen = (): Stand => ({ alpha: 0 });

/** Rays around 0, 0, to stand behind a prize. */
export const glory = (radius: number): string =>
  patch(oval(0, 0, radius * 0.7), '#FFF3C4', 0.6) +
  Array.from({ length: 12 }, (_, ray) =>
    at(0, 0, patch(`M0,0L${-radius * 0.13},${-radius}h${radius * 0.26}z`, colours.white, 0.55), ray * 30),
  ).join('');
