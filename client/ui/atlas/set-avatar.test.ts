/*
 * Checks under which address or path a player's picture is requested, and that the answer reaches
 * the node's sprite; a ready picture stands in for loading.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { release } from '#core/environment/release';
import { assets, Node, Page, Picture, Sprite } from '#engine';
import { headless } from '#engine/testing';
import { setAvatar } from './set-avatar';

const machine = headless();
beforeEach(() => {
  release.wechatAvatars = 'heads.wechat';
});

// A trailing number is replaced and a missing one added, while another host's address stays whole
// even when a size is given.
test.each([
  ['https://heads.wechat/mo/132', undefined, 'https://heads.wechat/mo/46'],
  ['https://heads.wechat/mo/0', 132, 'https://heads.wechat/mo/132'],
  ['https://heads.wechat/mo', undefined, 'https://heads.wechat/mo/46'],
  ['https://else.where/mo/0', 132, 'https://else.where/mo/0'],
  ['', undefined, 'head/rank_icon_default'],
])('the picture of "%s" in size %s is %s', async (url, size, path) => {
  const picture = new Picture(new Page(machine.createCanvas(4, 4)));
  const load = vi.spyOn(assets, 'load').mockResolvedValue(picture);
  const node = new Node();
  await setAvatar(node, url, size);
  expect([load.mock.lastCall![0], node.get(Sprite)!.picture]).toEqual([path, picture]);
});
