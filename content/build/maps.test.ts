import { expect, test } from 'vitest';
import { readLevelMap } from '#schema/level-map';
import { makeMap } from './maps';

const level = {
  width: 6,
  triples: { 4: 1, 9: 1 },
  layers: [
    { at: [0, 0], rows: ['## #', '  # '] },
    { at: [1, 3], rows: ['##'] },
  ],
} as const;

test('each sign is a block in its layer, half blocks apart where the layer is shifted', () => {
  const { levelData, ...map } = readLevelMap(makeMap(level));
  expect(map).toMatchObject({ widthNum: 6, heightNum: 7, blockTypeData: { 4: 1, 9: 1 } });
  const places = Object.values(levelData).map(({ list }) => list.map(({ id, type }) => `${id}:${type}`));
  expect(places).toEqual([
    ['1-0-0:0', '1-8-0:0', '1-24-0:0', '1-16-8:0'],
    ['2-4-12:0', '2-12-12:0'],
  ]);
});

test.each([
  ['a block too few for its triples', { triples: { 4: 1, 9: 2 } }, 'The triples give 9 pictures for 6 blocks'],
  ['a block beyond the edge', { layers: [{ at: [7, 0], rows: ['######'] }] }, 'The block 1-44-0 lies outside'],
])('refuses %s', (_, change, complaint) => {
  expect(() => makeMap({ ...level, ...change } as never)).toThrow(complaint);
});
