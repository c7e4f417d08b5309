import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { I18n } from '#core/text/i18n';
import { assets, Picture } from '#engine';
import { clearStage, headless, run, stage, tap, touches } from '#engine/testing';
import { ItemId } from '#schema/items';
import { ItemDataManager, ItemDataReset } from '#ui/item/item-data-manager';
import { uiItem } from '#ui/item/item-views';
import { dialogLayer, openDialog } from '#ui/testing';
import { DialogGetNewItem } from './dialog-get-new-item';
import getNewItem from './dialog-get-new-item.prefab';
import { DialogRewardPreview } from './dialog-reward-preview';
import rewardPreview from './dialog-reward-preview.prefab';
import { ItemNewPop } from './item-new-pop';
import itemNew from './item-new-pop.prefab';
import { BlockKeeper } from './keepers';

headless();
const { instance: items } = ItemDataManager;
beforeAll(async () => {
  await assets.open('content/resources.json');
  await Promise.all([I18n.instance.init(), items.loadCfg(), items.loadDropCfg()]);
  vi.spyOn(console, 'error').mockReturnValue();
  BlockKeeper.manager = {
    addBlock: () => {},
    showAwardBlock: () => {},
    getBlockPath: () => undefined,
    getOnceBlockCfg: () => ({ topicName: '早餐', access: '' }),
  };
});
afterEach(clearStage);

test.each([
  ['a thing', { item_id: ItemId.PlanetCoin, item_count: 30 }, ['获得奖励', '星球币', 'x30']],
  ['a block, whose theme counts', { item_id: 30017, item_count: 1 }, ['获得奖励', '早餐', '']],
  ['words of the caller', { item_id: ItemId.Diamond, item_count: 1, title: '签到奖励' }, ['签到奖励', '钻石', 'x1']],
  ['what this version does not know', { item_id: 999, item_count: 1 }, ['获得奖励', '', '']],
])('shows %s, and lets go of it', async (_, data, expected) => {
  dialogLayer();
  const callBack = vi.fn();
  const dialog = await openDialog(ItemNewPop, itemNew, { ...data, callBack });
  expect([dialog.titleLabel, dialog.nameLabel, dialog.item.countLabel].map(({ text }) => text)).toEqual(expected);
  tap(dialog.confirm.node);
  expect(callBack).not.toHaveBeenCalled();
  run(1.3);
  tap(dialog.confirm.node);
  expect([callBack.mock.calls.length, dialog.isValid]).toEqual([1, false]);
});

test('who is in a hurry taps beside the item', async () => {
  dialogLayer();
  const dialog = await openDialog(ItemNewPop, itemNew, { item_id: ItemId.Diamond, item_count: 1 });
  const corner = { x: 20, y: 20 };
  touches.press(1, corner);
  touches.lift(1, corner);
  run(0.1);
  tap(dialog.confirm.node);
  expect(dialog.isValid).toBe(false);
});

test('a preview skips what it does not know, and goes by itself', async () => {
  dialogLayer();
  const data = { dropIdList: [6031, 1], mountWorldPos: { x: stage.visible.width, y: 400 } };
  const dialog = await openDialog(DialogRewardPreview, rewardPreview, data);
  expect(dialog.rewardContainer.children).toHaveLength(3);
  const { x, width } = dialog.bubble.worldBox;
  expect(x + width).toBeLessThan(stage.visible.width);
  run(2.4);
  expect(dialog.isValid).toBe(true);
  run(0.2);
  expect(dialog.isValid).toBe(false);
  const next = await openDialog(DialogRewardPreview, rewardPreview, data);
  tap(next.touchClose);
  expect(next.isValid).toBe(false);
});

test('something that is no item brings its own picture', async () => {
  dialogLayer();
  const closeCb = vi.fn();
  const sp = await assets.load('item/image/2011', Picture);
  const dialog = await openDialog(DialogGetNewItem, getNewItem, { itemName: '地毯', itemCount: 3, sp, closeCb });
  expect([dialog.countLabel.text, dialog.itemSprite.picture]).toEqual(['x3', sp]);
  tap(dialog.confirm.node);
  run(1.1);
  expect(closeCb).not.toHaveBeenCalled();
  tap(dialog.confirm.node);
  expect(closeCb).toHaveBeenCalledOnce();
});

test('a counter follows the counts, also those that changed while it was hidden', () => {
  items.updateItem(ItemId.Diamond, 5);
  const counter = uiItem(stage.root, 80, ItemId.Diamond);
  const text = () => counter.countLabel.text;
  expect(text()).toBe('5');
  items.addItem({ itemId: ItemId.Diamond, itemCount: 2 });
  items.updateItem(ItemId.PlanetCoin, 9);
  expect(text()).toBe('7');
  counter.node.active = false;
  items.updateItem(ItemId.Diamond, 1);
  counter.node.active = true;
  expect(text()).toBe('1');
  items.updateItem(ItemId.Diamond, 0, true);
  ItemDataReset.emit();
  expect(text()).toBe('0');
});
