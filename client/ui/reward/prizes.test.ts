/*
 * Checks rows of prizes and the promise of `receiveReward` in a running game without the hall.
 * Drops are given by number and looked up in the table, while plain lists of things need no table.
 * The tests share one game and one item manager, so the mocked table has to be restored within its
 * test.
 */
import { expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { Node, stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { ItemId, ItemType } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { ItemIcon } from '#ui/item/item-icon';
import { rewardRow } from './reward-row';

const { taps, texts, isSeen } = await playing({ hall: false });
const dialogs = PopManagerNew.instance;
const place = (): Node => stage.root.addChild(new Node({ x: 375, y: 600 }));
const iconsOf = (node: Node): Node[] => node.getAllBelow(ItemIcon).flatMap((icon) => (icon.isRunning ? icon.node : []));
const coins = (ItemCount: number) => ({ ItemId: ItemId.PlanetCoin, ItemType: ItemType.prop, ItemCount });

test('a prize is seen as soon as its table comes, though that was lost at first', async () => {
  const { instance: items } = ItemDataManager;
  // Only the first load fails. The row has to ask again by itself, as `show` isn't called a second
  // time.
  vi.spyOn(items, 'loadDropCfg').mockResolvedValueOnce(false);
  const table = vi.spyOn(items, 'getDropCfg').mockReturnValue(undefined);
  const row = rewardRow(place(), 70);
  row.show(8260);
  await answers();
  expect(iconsOf(row.node)).toHaveLength(0);
  table.mockRestore();
  await pass(3);
  expect(iconsOf(row.node)).toHaveLength(4);
});

test.each([0, 0.5, 1])('a row with anchor %d keeps any prize inside its box', async (anchorX) => {
  const row = rewardRow(place(), 70, { width: 300, anchorX });
  const { x, width } = row.node.worldBox;
  // One row shows them all in turn, so cells of a longer prize must go. Four things need 4 × 100.8
  // = 403.2 units and shrink to about 0.74 to fit into 300, two keep their size, and the unknown
  // drop -1 leaves the row empty.
  for (const [prize, count] of [
    [8260, 4],
    [[coins(5)], 1],
    [6279, 2],
    [-1, 0],
  ] as const) {
    row.show(prize);
    await answers();
    const inside = iconsOf(row.node).filter(({ worldBox: box }) => box.x >= x && box.x + box.width <= x + width);
    expect(inside).toHaveLength(count);
  }
});

test('a tap on a thing explains the one that is shown now', async () => {
  const row = rewardRow(place(), 70);
  row.show(7394);
  // This replaces the drop at once, so a late table must not bring the drop back.
  row.show([coins(5)]);
  expect(texts(row.node)).toEqual(['x5']);
  await taps(iconsOf(row.node)[0]!);
  await pass(0.5);
  expect(isSeen('星球币')).toBe(true);
});

test('rewards resolve when their last dialog has closed, also from outside, or at once without a dialog', async () => {
  const { instance: items } = ItemDataManager;
  const told: string[] = [];
  void items.receiveReward([coins(1), coins(2)]).then(() => told.push('first'));
  void items.receiveReward([coins(3)]).then(() => told.push('second'));
  void items.receiveReward([null]).then(() => told.push('none'));
  // The first call needs two dialogs closed, so it is still pending in the second round. The list
  // without a thing resolves before any dialog closes.
  for (const expected of ['none', 'none', 'none,first', 'none,first,second']) {
    await pass(0.5);
    expect(told.join()).toBe(expected);
    dialogs.close(ResConfig.itemNewPop);
  }
});
