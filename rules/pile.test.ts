import { expect, test } from 'vitest';
import { pileUp, reliefs } from './pile';

/** The upper left corners of the blocks of each layer, in blocks. */
const places = (drawing: string, relief: keyof typeof reliefs, height: number) =>
  pileUp(drawing, reliefs[relief], height).layers.map((list) =>
    list.map(({ rolNum, rowNum }) => `${rolNum / 8},${rowNum / 8}`).join(' '),
  );

test('a drawing lies in the middle of the smallest board that it fits, every other layer shifted by half a block', () => {
  const drawing = `
    ##  ##
    ######
  `;
  expect(pileUp(drawing, reliefs.plain, 1)).toMatchObject({ widthNum: 6, heightNum: 7 });
  expect(places(drawing, 'plain', 3)).toEqual([
    '1.5,2.5 3.5,2.5 1.5,3.5 2.5,3.5 3.5,3.5',
    '1.5,3 3.5,3',
    '1.5,2.5 3.5,2.5 1.5,3.5 2.5,3.5 3.5,3.5',
  ]);
  expect(pileUp('#'.repeat(20), reliefs.plain, 1).widthNum).toBe(10);
  expect(() => pileUp('#'.repeat(21), reliefs.plain, 1)).toThrow('fits no board');
});

test('a relief leaves the outline and lowers what is inside', () => {
  const square = '##########\n'.repeat(5);
  const counts = (relief: keyof typeof reliefs) => places(square, relief, 5).map((layer) => layer.split(' ').length);
  expect(counts('plain')).toEqual([25, 16, 25, 16, 25]);
  expect(counts('rings')[4]).toBeLessThan(25);
  expect(counts('stripes')).toEqual([25, 16, 25, 16, 15]);
});
