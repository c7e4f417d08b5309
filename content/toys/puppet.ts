import type { Skeleton } from '../build/skeleton';

/** Where a part turns, its drawing, and others that a `film` may show in its place. */
type Piece = readonly [x: number, y: number, svg: string, others?: Record<string, string>];

/** A skeleton of loose parts, each on a joint and in a slot of its own name. The first is drawn first. */
export function puppet(
  path: string,
  view: Skeleton['view'],
  { parts, ...rest }: { parts: Record<string, Piece> } & Pick<Skeleton, 'animations' | 'sharpness'>,
): Skeleton {
  const pieces = Object.entries(parts);
  const drawings = pieces.flatMap(([slot, [, , own, others]]) =>
    Object.entries({ [slot]: own, ...others }).map(([name, svg]) => ({ slot, name, svg })),
  );
  return {
    path,
    view,
    joints: pieces.map(([name, [x, y]]) => ({ name, x, y })),
    slots: Object.fromEntries(pieces.map(([name]) => [name, { joint: name, shows: name }])),
    skins: [{ name: 'default', page: path.split('/').at(-1)!, parts: drawings }],
    ...rest,
  };
}
