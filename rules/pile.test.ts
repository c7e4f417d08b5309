/*
 * Builds small piles and compares the corners or the number of their blocks, layer by layer from
 * the lowest up.
 */
import { expect, test } from 'vitest';
import { layOut, type Pile, pileUp, reliefs } from './pile';

const closed = () => false;

/** The upper left corners of the blocks of each layer, in blocks. */
const places = ({ layers }: Pile) =>
  layers.map((list) => list.map(({ rolNum, rowNum }) => `${rolNum / 8},${rowNum / 8}`).join(' '));

test('a drawing lies in the middle of the smallest board that it fits, every layer shifted against those above', () => {
  const drawing = `
    ##  ##
    ######
  `;
  expect(pileUp(drawing, closed, 1)).toMatchObject({ widthNum: 6, heightNum: 7 });
  // The drawing is 3 by 2 blocks, so on this board it begins at 1.5, 2.5. The middle layer lies
  // half a block lower, the lowest an eighth.
  expect(places(pileUp(drawing, closed, 3))).toEqual([
    '1.5,2.625 3.5,2.625 1.5,3.625 2.5,3.625 3.5,3.625',
    '1.5,3 3.5,3 2.5,4',
    '1.5,2.5 3.5,2.5 1.5,3.5 2.5,3.5 3.5,3.5',
  ]);
  // Two signs make a block: 20 fill the widest board, 21 would need 10.5 blocks.
  expect(pileUp('#'.repeat(20), closed, 1).widthNum).toBe(10);
  expect(() => pileUp('#'.repeat(21), closed, 1)).toThrow('fits no board');
});

test.each(Object.entries(reliefs))(
  'the relief %s opens a good part of the uppermost layer, and no other',
  (_, relief) => {
    const counts = pileUp('##########\n'.repeat(5), relief, 5).layers.map(({ length }) => length);
    // Unshifted layers hold 5 rows of 5 blocks, shifted ones 4 rows of 4.
    expect(counts.slice(0, 4)).toEqual([25, 16, 25, 16]);
    expect([counts[4]! > 10, counts[4]! < 20]).toEqual([true, true]);
  },
);

test('a small level lies in the middle, block by block', () => {
  // The signs span columns 3 to 5, so the left edge is 2.5 - 8 / 4 = 0.5, and the first `o` lands
  // at 0.5 + 3 / 2 = 2.
  expect(places(layOut('\n   o o\n    x'))).toEqual(['2,0 3,0', '2.5,0.5']);
});
