/*
 * Writes a small level with four blocks, three without a type and one of type 5, and checks that
 * it survives the way to bytes and back, while damaged files and wrong counts are refused.
 */
import { expect, test } from 'vitest';
import { EBlockMetaType, GameMap } from './generated/level-map';
import { readLevelMap, writeLevelMap } from './level-map';

const map = new GameMap({
  widthNum: 7,
  heightNum: 9,
  blockTypeData: { 3: 1 },
  levelData: {
    0: { list: [8, 16, 24].map((rolNum) => ({ id: `0-${rolNum}-16`, rolNum, rowNum: 16, moldType: 1 })) },
    1: {
      list: [
        { id: '1-12-16', type: 5, layerNum: 1, rolNum: 12, rowNum: 16, metaType: EBlockMetaType.Gold, metaData: 4 },
      ],
    },
  },
  goldBlockData: { collectCount: 4, blockList: [{ val: 5 }] },
});

test('a level comes back as it was written, whatever its header says', () => {
  const file = writeLevelMap(map);
  expect(readLevelMap(file)).toEqual(map);
  // The header takes 21 bytes; wiping them changes nothing, as the reader skips them unread.
  expect(readLevelMap(file.slice().fill(0, 0, 21))).toEqual(map);
  expect(readLevelMap(file).levelData[0]?.list[0]).toMatchObject({ type: 0, metaType: EBlockMetaType.Normal });
});

test('a file that is no level is refused', () => {
  const file = writeLevelMap(map);
  for (const bytes of [
    file.subarray(0, 21),
    file.subarray(0, -1),
    Buffer.from('<!doctype html><title>404 Not Found</title>'),
  ]) {
    expect(() => readLevelMap(bytes)).toThrow();
  }
});

// Each count stands for three blocks, and the sum must be 3 or 4 here. The last case sums to 3 * 1
// = 3 and fails only because one count is negative.
test.each<Record<number, number>>([{}, { 3: 2 }, { 3: 50_000_000 }, { 3: 50_000_001, 4: -50_000_000 }])(
  'a level of four blocks is refused with the counts %j',
  (blockTypeData) => {
    expect(() => readLevelMap(writeLevelMap({ ...map, blockTypeData }))).toThrow("don't fit");
  },
);
