import type { Piece, Showing } from './stagecraft';

/** What stands in one place: a drawing, or pieces around that place. */
export type Actor = Piece['svg'] | readonly Piece[];

type Spot = readonly [x: number, y: number, size: number];

/**
 * The places of a set, from the back to the front: on a big tile and, if it has room for them, on a small one. They lie
 * around the rim, for the mibos stand in the middle; those in front keep below and beside every face.
 */
const places = {
  floor: { big: [0, 0, 1], small: [0, 6, 0.6] },
  skyLeft: { big: [-150, -236, 1], small: [-122, -132, 0.72] },
  skyRight: { big: [152, -226, 1] },
  back: { big: [0, -116, 1], small: [0, -72, 0.78] },
  backLeft: { big: [-146, -84, 1], small: [-104, 6, 0.78] },
  backRight: { big: [146, -84, 1], small: [104, 6, 0.78] },
  left: { big: [-184, 46, 0.9] },
  right: { big: [184, 46, 0.9] },
  frontLeft: { big: [-144, 160, 1.1], small: [-92, 100, 0.84] },
  frontRight: { big: [144, 160, 1.1], small: [92, 100, 0.84] },
  front: { big: [0, 192, 1] },
  air: { big: [0, 0, 1], small: [0, 0, 0.68] },
} as const satisfies Record<string, { big: Spot; small?: Spot }>;

type Place = keyof typeof places;
export type Size = 'small' | 'big';

/** A stage set by its places. It is drawn at its big size, with a floor about 400 across. */
export type StageSet = Partial<Record<Place, Actor>>;

const IN_FRONT: readonly Place[] = ['frontLeft', 'frontRight', 'front', 'air'];

/** The pieces of a set in one size: all, or those of one half. */
export function piecesOf(set: StageSet, size: Size, half?: 'back' | 'front'): Piece[] {
  return (Object.keys(places) as Place[]).flatMap((place) => {
    const spot = (places[place] as Partial<Record<Size, Spot>>)[size];
    const actor = set[place];
    if (!spot || !actor || (half && IN_FRONT.includes(place) !== (half === 'front'))) return [];
    const [left, top, scale] = spot;
    const pieces: readonly Piece[] = Array.isArray(actor) ? actor : [{ svg: actor as Piece['svg'] }];
    return pieces.map(({ x = 0, y = 0, size: own = 1, ...rest }) => ({
      ...rest,
      x: left + x * scale,
      y: top + y * scale,
      size: own * scale,
    }));
  });
}

/** `names` are those of the opening, the idle round and the closing. A dash stands for a missing one. */
export function showing(pieces: readonly Piece[], names: string): Showing {
  const [opening, idle, closing] = names.split(' ').map((name) => (name === '-' ? undefined : name));
  return { pieces, opening, idle, closing };
}

export const moving = (svg: Piece['svg'], move: Piece['move']): Piece[] => [{ svg, move }];
