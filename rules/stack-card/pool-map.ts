import type { Layers, Stage } from './levels';
import type { RingPlace } from './ring';

/** A map in source form. */
export interface Pool {
  /** Nine signs by up to thirteen lines. A `#` is the middle of a ring, half a ring away from the next. */
  shape: string;
  /** From 0 to 1: how evenly the colours are mixed, and how seldom a freed ring helps. */
  hardness: number;
}

const HALF = 4;
const LINES = 13;
/** Layers are added until the map has this many rings. */
const RINGS = 110;
/** In turn the layers take the places of even or odd columns and rows, so that rings of one layer never overlap. */
const SHIFTS = ['1,1', '0,0', '1,0', '0,1'];

export function layersOf({ shape }: Pool): Layers {
  const lines = shape.trim().split(/\s+/);
  const top = Math.floor((LINES - lines.length) / 2);
  const marks = lines.flatMap((line, y) => [...line].flatMap((sign, x) => (sign === '#' ? { x, y: y + top } : [])));
  const sets = SHIFTS.map((shift) => marks.filter(({ x, y }) => `${x % 2},${y % 2}` === shift));
  const filled = sets.filter((set) => set.length > 0);
  const layers: RingPlace[][] = [];
  while (layers.flat().length < RINGS) {
    const layerNum = layers.length + 1;
    const set = filled[layers.length % filled.length]!;
    layers.push(set.map(({ x, y }) => ({ layerNum, rolNum: (x + 1) * HALF, rowNum: (y + 1) * HALF })));
  }
  return Object.fromEntries(layers.map((places, at) => [at + 1, places]));
}

export const countOf = (layers: Layers): number => Object.values(layers).flat().length;

/** How hard each stage is, from 0 to 9, on a map of hardness 1. */
const CURVE = [...'0012356789999999998765432100'].map(Number);
const COLOURS = 4;
const PASS_WEIGHTS = [100, 100, 100, 80, 80, 50, 50, 25, 25, 0];
const upTo = (count: number): number[] => Array.from({ length: count }, (_, at) => at + 1);

/**
 * The stages of a map with this many rings. The first and the last are easy: they have few colours, few animals and
 * much help. Each `turn` makes the next colour the most frequent one, which changes nothing but the look.
 */
export function stagesFor(rings: number, hardness: number, turn = 0): Stage[] {
  return CURVE.map((height, at) => {
    const level = height * hardness;
    // Twelve lots decide the colours. The harder the stage, the fewer of them are for the most frequent one.
    const others = Math.round(Math.min(9, 3 + level));
    const colorList = upTo(12).map((lot) => (lot > others ? 1 : 2 + (lot % Math.min(3, 1 + Math.floor(level / 1.5)))));
    return {
      id: at + 1,
      blockCount: Math.round(2 + ((rings - 2) * at) / (CURVE.length - 1)),
      colorList: colorList.sort().map((colour) => ((colour - 1 + turn) % COLOURS) + 1),
      cardList: upTo(Math.round(3 + level)),
      passWeight: [PASS_WEIGHTS[Math.round(level)]!],
    };
  });
}
