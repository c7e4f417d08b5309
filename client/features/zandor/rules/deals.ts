import { type Board, boardOf } from './cells';

/** Returns numbers from 0 up to, but not including, 1. */
export type Random = () => number;

interface Deal {
  map: Board;
  /** The kind of each tile. */
  pool: number[];
}

/** The kinds on the first level's board, from the lowest row up. The tutorial points at tiles of its top row. */
const LESSON = [
  [6, 7, 7, 8, 6, 1],
  [4, 4, 8, 8, 1, 7],
  [9, 9, 2, 5, 1, 8],
  [5, 9, 2, 5, 6, 7],
  [3, 5, 4, 3, 6, 9],
  [2, 2, 1, 3, 4, 3],
];

const COLUMNS = 10;
const ROWS = 14;
/** This many pairs lie side by side, so that the player can begin. */
const OPEN_PAIRS = 5;
/** How many of the other kinds come four times, and how many twice. */
const decks = { usual: { fours: 32, twos: 1 }, hard: { fours: 30, twos: 5 } };
const HARD_FROM_WINS = 2;
/** With this many tiles or fewer, a shuffle lays pairs side by side. */
const FEW = 10;

export const draw = (count: number, random: Random): number => Math.floor(random() * count);

export const firstLevel = (): Deal => ({ map: boardOf(LESSON.length, LESSON.flat()), pool: LESSON.flat() });

/** Some of these boards can't be cleared. */
export function secondLevel(wins: number, random: Random): Deal {
  const kinds = openPairs(random);
  const open = kinds.filter(Boolean);
  const { fours, twos } = wins >= HARD_FROM_WINS ? decks.hard : decks.usual;
  const copies = (_: unknown, at: number): number[] => Array(at < fours ? 4 : 2).fill(OPEN_PAIRS + 1 + at);
  const deck = shuffled(Array.from({ length: fours + twos }, copies).flat(), random);
  const left = [...deck];
  const filled = kinds.map((kind) => kind || left.shift()!);
  return { map: boardOf(COLUMNS, filled), pool: [...deck, ...open] };
}

/** The kinds in the order in which a shuffle deals them out again. */
export function reshuffled(pool: readonly number[], random: Random): number[] {
  if (pool.length > FEW) return shuffled(pool, random);
  return [...new Set(pool)].flatMap((kind) => pool.filter((each) => each === kind));
}

/** A kind for each cell: 0, except for the open pairs. */
function openPairs(random: Random): number[] {
  const kinds: number[] = Array(COLUMNS * ROWS).fill(0);
  for (let kind = 1; kind <= OPEN_PAIRS; ) {
    const first = draw(COLUMNS - 1, random) + COLUMNS * draw(ROWS - 1, random);
    const second = first + (draw(2, random) ? 1 : COLUMNS);
    if (kinds[first] || kinds[second]) continue;
    kinds[first] = kind;
    kinds[second] = kind++;
  }
  return kinds;
}

function shuffled(kinds: readonly number[], random: Random): number[] {
  const list = [...kinds];
  for (let end = list.length - 1; end > 0; end--) {
    const other = draw(end + 1, random);
    [list[end], list[other]] = [list[other]!, list[end]!];
  }
  return list;
}
