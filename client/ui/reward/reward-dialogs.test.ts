/*
 * Opens the reward dialogs in a running game and plays the player's part with taps and simulated
 * time. Most tests tap or look once too early and once in time, which pins both the delay of a
 * button and what it does. Callbacks are counted or logged, since callers wait on them to go on.
 * The last test leaves the dialogs and follows a counter of items instead.
 */
import { expect, test, vi } from 'vitest';
import { ResConfig, ResStruct } from '#core/res-config';
import { assets, Picture } from '#engine';
import { run, stage, tap, touches } from '#engine/testing';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { openDialog } from '#ui/dialog';
import { ItemDataManager, ItemDataReset } from '#ui/item/item-data-manager';
import { uiItem } from '#ui/item/item-views';
import { DialogGetNewItem } from './dialog-get-new-item';
import { DialogRewardPreview } from './dialog-reward-preview';
import { ItemNewPop } from './item-new-pop';

const { open, shown } = await playing();
const { instance: items } = ItemDataManager;
const getNew = new ResStruct<object>('pop-dialog/dialog-planet-dressup/prefab/dialog-dressup-get-new');

// A block gets no count though one is sent, and an unknown id leaves name and count empty under
// the usual title.
test.each([
  ['a thing', { item_id: ItemId.PlanetCoin, item_count: 30 }, ['获得奖励', '星球币', 'x30']],
  ['a block by the name of its theme', { item_id: 30017, item_count: 1 }, ['获得奖励', '文武状元', '']],
  ['words of the caller', { item_id: ItemId.Diamond, item_count: 1, title: '签到奖励' }, ['签到奖励', '钻石', 'x1']],
  ['what this version does not know', { item_id: 999, item_count: 1 }, ['获得奖励', '', '']],
])('the dialog shows %s, and closes when its button is there', async (_, data, expected) => {
  const callBack = vi.fn();
  await open(ResConfig.itemNewPop, { ...data, callBack });
  const dialog = shown(ItemNewPop);
  expect([dialog.titleLabel, dialog.nameLabel, dialog.item.countLabel].map(({ text }) => text)).toEqual(expected);
  // The button is offered with a delay of 1.5 seconds, so this tap comes too early and must do
  // nothing.
  tap(dialog.confirm.node);
  expect(callBack).not.toHaveBeenCalled();
  run(1.3);
  tap(dialog.confirm.node);
  expect([callBack.mock.calls.length, dialog.isValid]).toEqual([1, false]);
});

test('a caller who waits for a gift goes on when another one takes its place, or when it never shows', async () => {
  const log: string[] = [];
  const gift = (name: string) => ({ item_id: ItemId.Diamond, item_count: 1, callBack: () => log.push(name) });
  // Nobody waits for this one, so the next gift takes its place before it is seen. Its callback
  // must run all the same.
  openDialog(ResConfig.itemNewPop, gift('unseen'));
  await open(ResConfig.itemNewPop, gift('first'));
  await open(ResConfig.itemNewPop, gift('second'));
  expect(log).toEqual(['unseen', 'first']);
  // Closing tells the caller at once, so the log is complete without waiting.
  shown(ItemNewPop).close();
  expect(log).toEqual(['unseen', 'first', 'second']);
});

test('players in a hurry tap beside the item, which brings the button', async () => {
  await open(ResConfig.itemNewPop, { item_id: ItemId.Diamond, item_count: 1 });
  const dialog = shown(ItemNewPop);
  const corner = { x: 20, y: 20 };
  touches.press(1, corner);
  touches.lift(1, corner);
  // Far less than the usual 1.5 seconds, so only the tap on the backdrop can have brought the
  // button.
  run(0.1);
  tap(dialog.confirm.node);
  expect(dialog.isValid).toBe(false);
});

test('a preview skips what it does not know, and closes by itself', async () => {
  // Drop 1 is the unknown one, and the three things all come from 6031. The position lies on the
  // right edge of the screen, so the bubble has to move inwards to stay in view.
  const data = { dropIdList: [6031, 1], mountWorldPos: { x: stage.visible.width, y: 400 } };
  await open(ResConfig.dialogRewardPreview, data);
  const dialog = shown(DialogRewardPreview);
  expect(dialog.rewardContainer.children).toHaveLength(3);
  const { x, width } = dialog.bubble.worldBox;
  expect(x + width).toBeLessThan(stage.visible.width);
  // The preview must last 2.4 seconds and be gone by 2.6.
  run(2.4);
  expect(dialog.isValid).toBe(true);
  run(0.2);
  expect(dialog.isValid).toBe(false);
  await open(ResConfig.dialogRewardPreview, data);
  const next = shown(DialogRewardPreview);
  tap(next.touchClose);
  expect(next.isValid).toBe(false);
});

test('something that is no item brings its own picture', async () => {
  const closeCb = vi.fn();
  const sp = await assets.load('item/image/2011', Picture);
  await open(getNew, { itemName: '地毯', itemCount: 3, sp, closeCb });
  const dialog = shown(DialogGetNewItem);
  expect([dialog.countLabel.text, dialog.itemSprite.picture]).toEqual(['x3', sp]);
  tap(dialog.confirm.node);
  run(1.1);
  // The early tap isn't kept for later either: the button needs a new one once it is there.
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
  // A change to another item must not reach this counter, which shows 5 + 2 = 7.
  items.updateItem(ItemId.PlanetCoin, 9);
  expect(text()).toBe('7');
  counter.node.active = false;
  items.updateItem(ItemId.Diamond, 1);
  // Nothing is sent again here, so the counter has to read the count itself when it comes back.
  counter.node.active = true;
  expect(text()).toBe('1');
  items.updateItem(ItemId.Diamond, 0, true);
  ItemDataReset.emit();
  expect(text()).toBe('0');
});
