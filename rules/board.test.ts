/*
 * Pins down how a board deals types, tells free blocks from covered ones, shuffles, and hands out
 * cakes. Each test builds a small level and reads the outcome from the board's blocks. Fixed seeds
 * make the draws repeatable, and their number is checked too, since one more or less would shift
 * all that follow.
 */
import { expect, test } from 'vitest';
import { Board } from './board';
import { shuffle } from './random-util';
import { lettersOf, levelOf } from './testing';
import { XorShift } from './xor-shift';

const seed = [11, 22, 33, 44];

test('the pool is filled by type, shuffled, and dealt from its end; blocks with a type keep it', () => {
  const { levelData } = levelOf('ZZZZZZ', 'ZZZZ');
  const lists = Object.values(levelData).map(({ list }) => list.map((block) => ({ ...block, type: 0 })));
  lists[1]![2]!.type = 9;
  const board = new Board(
    { blockTypeData: { 2: 1, 1: 2 }, levelData: { 7: { list: lists[1]! }, 3: { list: lists[0]! } } },
    seed,
  );

  // The board draws once before it shuffles the pool. With nine draws for the nine entries that
  // makes ten.
  const generator = new XorShift(seed);
  generator.random();
  const pool = shuffle([1, 1, 1, 1, 1, 1, 2, 2, 2], generator);
  // Whole-number keys are walked in rising order, so the six blocks under 3 precede the four under
  // 7, and the 9 lands at 6 + 2 = 8.
  pool.reverse().splice(8, 0, 9);
  expect(board.blocks.map(({ type }) => type)).toEqual(pool);
  expect(board.mapXorShift.randTimes).toBe(10);
});

// At 8 cells' distance blocks only touch; at 7 they still overlap by one.
test.each([
  [3, 8, 0, true],
  [3, 7, 0, false],
  [3, -7, 7, false],
  [3, 0, -8, true],
  [2, 1, 1, true],
])('with a block of layer %i at %i, %i one of layer 2 is free: %s', (layerNum, rolNum, rowNum, free) => {
  const [block] = levelOf('A').levelData[0]!.list;
  const list = [
    { ...block!, layerNum: 2 },
    { ...block!, layerNum, rolNum, rowNum },
  ];
  const board = new Board({ blockTypeData: {}, levelData: { 1: { list } } }, seed);
  expect(board.checkIsShow(board.blocks[0]!)).toBe(free);
  board.deleteNode(board.blocks[1]!);
  expect(board.checkIsShow(board.blocks[0]!)).toBe(true);
});

test('shuffling swaps the types of all blocks but gold and colour-changing ones', () => {
  const { levelData } = levelOf('ABCDEFGHIJ');
  // Kinds run from 0 to 4 twice, so places 2, 3, 7 and 8 stay out and six blocks are shuffled.
  const list = levelData[0]!.list.map((block, index) => ({ ...block, metaType: index % 5 }));
  const board = new Board({ blockTypeData: {}, levelData: { 0: { list } } }, seed);
  const [before, draws] = [lettersOf(board.blocks), board.mapXorShift.randTimes];
  expect(board.shuffleTypes()).toBe(true);
  const after = lettersOf(board.blocks);
  expect(board.mapXorShift.randTimes).toBe(draws + 6);
  expect(after).not.toBe(before);
  expect([...after].sort()).toEqual([...before].sort());
  for (const kept of [2, 3, 7, 8]) expect(after[kept]).toBe(before[kept]);

  for (const block of board.blocks) if (![2, 3].includes(block.metaType)) board.deleteNode(block);
  expect(board.shuffleTypes()).toBe(false);
});

// Five cakes take all three of A, then two of C. Of 24 only six are placed, because no third type
// is used.
test.each([
  [2, 'A', 'A..A.....'],
  [5, 'A', 'A.CA.CA..'],
  [24, 'C', '.BC.BC.BC'],
])('%i cakes go to the type %s, and then to the last other one', (budget, first, expected) => {
  const letters = 'ABCABCABC';
  const board = new Board(levelOf(letters), [1, 2, 3, 4]);
  board.initCakeBlocks(budget, board.blocks[letters.indexOf(first)]!.type);
  expect(board.blocks.map(({ metaData }, index) => (metaData === 4 ? letters[index] : '.')).join('')).toBe(expected);
});
