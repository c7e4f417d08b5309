import { expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { Node, stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { ItemId, ItemType } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { ItemIcon } from '#ui/item/item-icon';
import { claimButton } from './claim-button';
import { milestones, wayOf } from './milestones';
import { rewardRow } from './reward-row';

const { taps, texts, isSeen } = await playing({ hall: false });
const dialogs = PopManagerNew.instance;
const place = (): Node => stage.root.addChild(new Node({ x: 375, y: 600 }));
const iconsOf = (node: Node): Node[] => node.getAllBelow(ItemIcon).flatMap((icon) => (icon.isRunning ? icon.node : []));
const coins = (ItemCount: number) => ({ ItemId: ItemId.PlanetCoin, ItemType: ItemType.prop, ItemCount });

test.each([0, 0.5, 1])('a row with anchor %d keeps any prize inside its box', async (anchorX) => {
  const row = rewardRow(place(), 70, { width: 300, anchorX });
  const { x, width } = row.node.worldBox;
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

test('a tap on a thing tells of the one that is there now', async () => {
  const row = rewardRow(place(), 70);
  row.show(7394);
  row.show([coins(5)]);
  expect(texts(row.node)).toEqual(['x5']);
  await taps(iconsOf(row.node)[0]!);
  await pass(0.5);
  expect(isSeen('星球币')).toBe(true);
});

test('a claim button claims only what is due, one claim at a time, and again after a failure', async () => {
  const claim = claimButton(place());
  const attempt = vi.fn(async () => {
    await claim.wait(1);
    if (attempt.mock.calls.length === 1) throw new Error('offline');
    claim.show('taken');
  });
  claim.onClaim(attempt);
  await taps('未达成');
  claim.show('due');
  for (const tries of [1, 2]) {
    await taps('领取');
    // As a row does that is shown anew meanwhile.
    claim.onClaim(attempt);
    await taps('领取');
    await pass(1.1);
    expect(attempt).toHaveBeenCalledTimes(tries);
  }
  expect(texts(claim.node)).toEqual(['已领取']);
});

test('a locked one may lead somewhere', async () => {
  const go = vi.fn();
  claimButton(place(), { words: { locked: '去完成' } }).onLocked(go);
  await taps('去完成');
  expect(go).toHaveBeenCalledOnce();
});

test.each([
  [-5, 0],
  [5, 0.125],
  [10, 0.25],
  [60, 0.625],
  [1000, 1],
  [9999, 1],
])('%i is %d of the way past 10, 20, 100 and 1000', (value, way) => {
  expect(wayOf(value, [10, 20, 100, 1000])).toBe(way);
});

test('milestones become due as the bar passes them; others tell what they hold', async () => {
  const bar = milestones(place(), 560);
  const claim = vi.fn(async (_: number) => {});
  bar.onClaim(claim);
  bar.show(
    [10, 20, 30].map((goal) => ({ goal, prize: 6279, isTaken: goal === 10 })),
    15,
  );
  const told: boolean[] = [];
  const tapAll = async () => {
    for (const icon of iconsOf(bar.node)) {
      await taps(icon);
      told.push(dialogs.isPopExist(ResConfig.dialogRewardPreview));
      dialogs.closeAll();
    }
  };
  await tapAll();
  bar.grow(20).finish();
  await tapAll();
  expect([told, claim.mock.calls]).toEqual([[true, true, true, true, false, true], [[1]]]);
});

test('rewards tell once when their last dialog has closed, also from outside, and at once when they have none', async () => {
  const { instance: items } = ItemDataManager;
  const told: string[] = [];
  void items.receiveReward([coins(1), coins(2)]).then(() => told.push('first'));
  void items.receiveReward([coins(3)]).then(() => told.push('second'));
  void items.receiveReward([null]).then(() => told.push('none'));
  for (const expected of ['none', 'none', 'none,first', 'none,first,second']) {
    await pass(0.5);
    expect(told.join()).toBe(expected);
    dialogs.close(ResConfig.itemNewPop);
  }
});
