/*
 * Inserts and deletes pages and compares the free list, the places and the drawn pixels with what
 * splitting and joining must give. The order of the free list counts too: the strip below is
 * offered before the one beside. Two tests set padding and border to 0, so that a place is exactly
 * as large as its picture.
 */
import { expect, test } from 'vitest';
import { type Box, Page } from '#engine';
import { headless } from '#engine/testing';
import { XorShift } from '#rules/xor-shift';
import { Atlas, type Rect } from './reusable-atlas';

const machine = headless();

/** A page of one colour. */
function page(width: number, height: number, colour = '#000'): Page {
  const canvas = machine.createCanvas(width, height);
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = colour;
  pen.fillRect(0, 0, width, height);
  return new Page(canvas);
}

const boxes = (rects: readonly Box[]) => rects.map(({ x, y, width, height }) => [x, y, width, height]);

test('takes the smallest part that fits, and offers what is left of it', () => {
  const atlas = new Atlas(2048, 2048, 0, 0);
  const large = atlas.insert(page(1024, 1024))!;
  expect(boxes([large, ...atlas.freeRects])).toEqual([
    [0, 0, 1024, 1024],
    [0, 1024, 2048, 1024],
    [1024, 0, 1024, 1024],
  ]);
  // Both free parts would fit, and the one on the right has the smaller area. The 4 rows left
  // under the picture are too low to be offered.
  expect(boxes([atlas.insert(page(1024, 1020))!, ...atlas.freeRects])).toEqual([
    [1024, 0, 1024, 1020],
    [0, 1024, 2048, 1024],
  ]);
  expect(atlas.insert(page(2048, 1025))).toBeNull();
});

test('keeps its distance from edges and neighbours', () => {
  const atlas = new Atlas(100, 100);
  // The root starts at 2 and is 98 wide. A place includes its padding, 40 + 2, so the second one
  // starts at 2 + 42 = 44.
  expect(boxes([atlas.insert(page(40, 40))!, atlas.insert(page(40, 40))!])).toEqual([
    [2, 2, 42, 42],
    [44, 2, 42, 42],
  ]);
});

test('a long run of coming and going loses no room and mixes no pictures up', () => {
  const random = new XorShift([1, 2, 3, 4]);
  const atlas = new Atlas(512, 512, 0, 0);
  const colours = new Map<Rect, number[]>();
  const pick = (count: number) => Math.floor(random.random() * count);
  for (let step = 0; step < 600; step++) {
    // An index past the end means an insert. With 10 pictures placed, about one step in four
    // deletes, so the count levels off below 40.
    const old = [...colours.keys()][pick(40)];
    if (old) {
      atlas.delete(old);
      // To give a place back twice takes nothing from other pictures.
      atlas.delete(old);
      colours.delete(old);
      continue;
    }
    const colour = [pick(256), pick(256), pick(256), 255];
    const place = atlas.insert(page(8 + pick(120), 8 + pick(120), `rgb(${colour.slice(0, 3)})`));
    if (place) colours.set(place, colour);
  }
  expect(colours.size).toBeGreaterThan(10);
  for (const [{ x, y, width, height }, colour] of colours) {
    for (const [left, top] of [
      [x, y],
      [x + width - 1, y + height - 1],
    ]) {
      expect([...atlas.sheet.read({ x: left!, y: top!, width: 1, height: 1 })]).toEqual(colour);
    }
  }
  for (const place of colours.keys()) atlas.delete(place);
  expect(atlas.freeRects).toEqual([atlas.rootRect]);
  expect(boxes(atlas.freeRects)).toEqual([[0, 0, 512, 512]]);
});

test('only an empty sheet takes a picture that is larger than the sheet both ways', () => {
  const atlas = new Atlas(64, 64);
  atlas.insert(page(20, 20));
  expect(atlas.insert(page(100, 100))).toBeNull();
  atlas.reset();
  // Only the width exceeds the root's 62, so the picture doesn't count as huge, and 102 × 22 fits
  // nowhere.
  expect(atlas.insert(page(100, 20))).toBeNull();
  expect(atlas.insert(page(100, 100))).toBe(atlas.rootRect);
  expect(atlas.freeRects).toEqual([]);
});
