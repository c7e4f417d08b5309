/*
 * Fills an atlas, frees a cell and provokes refusals, to pin down where pictures land and which
 * code a refusal carries. The pictures lie on blank headless canvases, so places, sizes and codes
 * are compared, not pixels.
 */
import { expect, test } from 'vitest';
import { Page, Picture } from '#engine';
import { headless } from '#engine/testing';
import { PlayerHeadAtlas } from './player-head-atlas';

const machine = headless();

const picture = (width: number, height = width) => new Picture(new Page(machine.createCanvas(width, height)));

test('holds a picture a cell, each under its name, and uses freed cells first', () => {
  const atlas = new PlayerHeadAtlas(2048, 100);
  const small = picture(60);
  // A step is 100 + 2 pixels, and floor((2048 - 4) / 102) = 20 cells fit across, so 400 pictures
  // leave no cell free.
  const packed = Array.from({ length: 400 }, (_, index) => atlas.packToDynamicAtlas(`${index}`, small));
  expect(new Set(packed.map((each) => `${each!.x},${each!.y}`)).size).toBe(400);
  // A known name is answered before size or room is looked at, so even a full atlas returns it.
  expect(atlas.packToDynamicAtlas('7', picture(20))).toBe(packed[7]);
  expect(() => atlas.packToDynamicAtlasForBlock('more', small)).toThrow(expect.objectContaining({ code: 31 }));
  const { x, y } = packed[7]!;
  atlas.deleteInnerTextureByPath('7');
  expect(atlas.packToDynamicAtlas('more', small)).toMatchObject({ x, y, width: 60 });
  atlas.reset();
  expect([atlas.isEmpty, atlas.getDynamicAtlas('more')]).toEqual([true, null]);
});

test('takes no picture that is too large, unless it may be squeezed, and none from a sheet', () => {
  const atlas = new PlayerHeadAtlas(512, 64);
  const codeOf = (each: Picture) => {
    try {
      atlas.packToDynamicAtlasForBlock('x', each);
    } catch (error) {
      return (error as { code: number }).code;
    }
    return 0;
  };
  const squeezed = atlas.packToDynamicAtlas('wide', picture(200, 50), true)!;
  expect([squeezed.width, squeezed.height]).toEqual([64, 64]);
  // The squeezed picture already lies on a sheet, which is refused before its size is looked at.
  expect([codeOf(squeezed), codeOf(picture(65, 10))]).toEqual([1, 2]);
});
