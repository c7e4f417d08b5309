/*
 * Checks how the name board shortens names, and that the text overlaps neither the face nor the
 * board's right edge.
 */
import { expect, test } from 'vitest';
import { Atlas, assets, Node } from '#engine';
import { headless } from '#engine/testing';
import { nameBg } from './mibo-rally-name-bg';

headless();
// The pictures must be held before a board is built, because the builder looks them up at once.
await assets.open('content/resources.json');
await assets.hold('rally-parts', Atlas);

test.each([
  ['abcdefghij', undefined, 'abcdefg...'],
  ['一二三四五六七八九十', undefined, '一二三四五六七'],
  ['一二三四五六七八', undefined, '一二三四五六七'],
  ['abcdef😀hij', undefined, 'abcdef...'],
  ['小满', '俺', '俺'],
  ['小满', '', ''],
])('the board of %s with the text %s reads "%s", and keeps it clear of the face', (nickname, words, shown) => {
  // The two directions place the name by different offsets and anchors, so each needs its own
  // check.
  for (const isLeftArrow of [false, true]) {
    const board = nameBg(new Node(), { isLeftArrow });
    board.init({ fid: '1', nickname }, words);
    const [name, face, wood] = [board.nickNameLabel.node, board.headNode!, board.boardBgNode].map(
      (node) => node.worldBox,
    );
    expect(board.nickNameLabel.text).toBe(shown);
    expect(name!.x).toBeGreaterThanOrEqual(face!.x + face!.width);
    expect(name!.x + name!.width).toBeLessThan(wood!.x + wood!.width);
  }
});
