/*
 * Checks item views and the dialog for new items on one stage, which `playing` sets up before the
 * tests and which they share. Each test hands data to a view or opens the dialog, waits with
 * `answers` or `pass`, and then compares what is shown. The first two fill a view twice, because
 * what the second `init` leaves of the first item is their point.
 */
import { expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { assets, type Node, Picture, Sprite, stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { ItemId, ItemType } from '#schema/items';
import { playing } from '#testing';
import { ItemNewPop } from '#ui/reward/item-new-pop';
import type { DynamicItemData } from './dynamic-item';
import { dynamicItem, itemIcon } from './item-views';

const { open, shown, taps, isSeen } = await playing({ hall: false });

const { prop, block } = ItemType;
const FOUR_BLOCKS = 8260;
/**
 * A hidden node counts as showing nothing. False and undefined become null too, so that `toBe` can
 * compare.
 */
const pictureOn = (node: Node) => (node.active && node.get(Sprite)?.picture) || null;

test.each<[string, DynamicItemData, icon: number | null, blocks: number, loads: number]>([
  ['a picture that is no item', { id: 9999, type: prop }, 9999, 0, 1],
  ['the card for a block in a drop', { id: ItemId.LimitBlockCard, type: prop, awardid: 6443 }, 80002, 0, 1],
  ['a drop of blocks', { id: FOUR_BLOCKS, type: prop, awardid: FOUR_BLOCKS }, null, 4, 1],
  ['an item without a type', { id: ItemId.AdCard, awardid: FOUR_BLOCKS }, ItemId.AdCard, 0, 1],
  ['a drop that nobody knows', { id: 77, type: prop, awardid: 77 }, null, 0, 0],
])('a used view that is given %s shows nothing of the last item', async (_, data, icon, blocks, loads) => {
  const view = dynamicItem(stage.root, 100);
  view.init({ id: ItemId.Diamond, count: 5 });
  await answers();
  const loadedCb = vi.fn();
  view.init({ ...data, count: 2, loadedCb });
  await answers();
  expect(pictureOn(view.icon)).toBe(icon && assets.find(`item/image/${icon}`, Picture));
  // A drop of four blocks fills four parts, yet `loadedCb` must run once, not once per part.
  expect([view.iconList.filter(pictureOn).length, loadedCb.mock.calls.length]).toEqual([blocks, loads]);
  expect([view.countLabel.text, pictureOn(view.icon) !== null]).toEqual(['x2', icon !== null]);
});

test('block 0 takes the picture away, and is no mistake', async () => {
  const complaint = vi.spyOn(console, 'error');
  const view = itemIcon(stage.root, 100);
  view.init({ id: 30017, type: block, count: 3 });
  await answers();
  view.init({ id: 0, type: block, count: 1 });
  // No wait before this look: for id 0 `setBlockIcon` empties the icon at once and returns before
  // `setCount`, so the tile stays and the count is still x3, not x1.
  expect([pictureOn(view.icon), pictureOn(view.blockBg) !== null, view.countLabel.text]).toEqual([null, true, 'x3']);
  expect(complaint).not.toHaveBeenCalled();
});

test('an item with a prize turns into it when the player takes it, and the dialog closes only after that', async () => {
  const callBack = vi.fn();
  const prize = { id: 30017, type: block };
  await open(ResConfig.itemNewPop, { item_id: ItemId.RandomTreasure, item_count: 1, prize, callBack });
  const dialog = shown(ItemNewPop);
  await pass(2);
  // The way out must stay hidden until the prize is taken.
  expect(isSeen('确 定')).toBe(false);
  await taps('领取');
  await pass(1.8);
  expect([dialog.nameLabel.text, dialog.item.node.scale, isSeen('领取')]).toEqual(['文武状元', 1, false]);
  await taps('确 定');
  expect(callBack).toHaveBeenCalledOnce();
});
