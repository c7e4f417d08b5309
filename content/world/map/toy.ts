import type { Part, Skeleton } from '../../build/skeleton';
import type { View } from '../../build/skeleton-page';

/** A part that moves on a joint of its own. It has one drawing, several by name, or none. */
export interface Piece {
  draws?: string | Record<string, string>;
  x?: number;
  y?: number;
  parent?: string;
}

/**
 * A figure of the map, of pieces from the back to the front. None is seen unless an animation `shows` it, for one figure
 * plays many things.
 */
export function toy(
  name: string,
  pieces: Record<string, Piece>,
  animations: Skeleton['animations'],
  view: View,
  sharpness = 1.5,
): Skeleton {
  const listed = Object.entries(pieces);
  const parts = listed.flatMap(([slot, { draws = {} }]): Part[] =>
    Object.entries(typeof draws === 'string' ? { [slot]: draws } : draws).map(([name, svg]) => ({ slot, name, svg })),
  );
  return {
    path: `mibo-move/spine/${name}`,
    joints: listed.map(([name, { x = 0, y = 0, parent }]) => ({ name, x, y, parent })),
    slots: Object.fromEntries(listed.map(([slot]) => [slot, { joint: slot, shows: null }])),
    skins: [{ name: 'default', page: name, parts }],
    animations,
    view,
    sharpness,
  };
}
