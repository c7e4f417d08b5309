/*
 * Watches which pictures stay in memory while one node shows several in turn, and after its dialog
 * is destroyed.
 */
import { expect, test } from 'vitest';
import { assets, Node, Picture, Sprite } from '#engine';
import { headless, stage } from '#engine/testing';
import { DialogNodeSfSetter } from './dialog-node-sf-setter';

headless();
await assets.open('content/resources.json');

test('pictures that were shown stay with the dialog and show again at once; others do not', async () => {
  const [coin, card, gem] = [2011, 2001, 200000].map((id) => `item/image-big/${id}`) as [string, string, string];
  const isHere = () => [coin, card, gem].map((path) => assets.find(path, Picture) !== null);
  const dialog = stage.root.addChild(new Node('dialog'));
  const setter = dialog.add(DialogNodeSfSetter);
  const node = dialog.addChild(new Node('picture'));
  await setter.setNodeSpriteFrame(node, coin);
  // Both want the same node, and the later one wins. `card` is never shown, so it isn't kept.
  await Promise.all([setter.setNodeSpriteFrame(node, card), setter.setNodeSpriteFrame(node, gem)]);
  expect(isHere()).toEqual([true, false, true]);
  // Not awaited: a kept picture must be on the node before the call returns.
  void setter.setNodeSpriteFrame(node, coin);
  expect(node.get(Sprite)!.picture).toBe(assets.find(coin, Picture));
  dialog.destroy();
  expect(isHere()).toEqual([false, false, false]);
});
