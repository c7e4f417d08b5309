import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { removeItem } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { STORAGEKEY } from '#core/save/storage-key';
import { ItemId, ItemType } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { World } from '../world/world.api';
import { EquipTopicBlock } from './block.api';
import { BlockSlotDataManager } from './block-slot-data-manager';

const { server } = await playing({ hall: false });

let blocks: BlockSlotDataManager;
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  server.store.table('blocks').delete(getUserData().userID);
  blocks = new BlockSlotDataManager();
  await blocks.loadBlockCfg();
  await blocks.getSeverSlotInfo();
  await blocks.getSeverBlockList();
});

/** A whole theme, as if the player had won it. */
async function own(theme: number): Promise<number[]> {
  const ids = blocks.getTopicCfgMap(theme).map(({ blockId }) => blockId);
  const table = server.store.table<{ owned: number[] }>('blocks');
  await blocks.equipBlock(1, 30001);
  table.update(getUserData().userID, (collection) => ({ ...collection!, owned: [...collection!.owned, ...ids] }));
  await blocks.getSeverBlockList();
  return ids;
}

test.each([
  [30001, 'block/daily/block_1'],
  [30016, 'block/daily/block_16'],
  [30017, 'block/theme1/block_1'],
  [30705, 'block/theme44/block_1'],
  [39999, undefined],
])('block %i shows %s', (id, path) => {
  expect(blocks.getBlockPath(id)).toBe(path);
});

test('a face shows the block in its slot, its usual looks without one, and never others when it is special', async () => {
  expect(await blocks.equipBlock(3, 30005)).toBe(true);
  expect([3, 4, 24].map((face) => blocks.getSlotImagePath(face))).toEqual([
    'block/daily/block_5',
    'block/daily/block_4',
    'block/daily/block_24',
  ]);
  expect(await blocks.equipBlock(3, 30017)).toBe(false);
  expect([blocks.getSlotOnce(3), blocks.judgeBlockEquip(30005), blocks.judgeBlockEquip(0)]).toEqual([
    30005,
    true,
    false,
  ]);
  const next = new BlockSlotDataManager();
  await next.getSeverSlotInfo();
  expect(next.getSlotOnce(3)).toBe(30005);
});

test('a challenge for a costume brings its theme, unless the player keeps the own one', () => {
  const { instance } = GameManager;
  World.manager = { challengeSkinId: 9 };
  instance.setGameType(GAMETYPE.GAME_WORLD);
  onTestFinished(() => {
    instance.setGameType(GAMETYPE.GAMEMAIN);
    removeItem(STORAGEKEY.UseOwnBlockNew);
    World.manager = undefined;
  });
  expect(blocks.getGameSlotImagePath(5)).toBe('block/daily/block_5');
  blocks.useOwnBlock = false;
  expect([5, 17].map((face) => blocks.getGameSlotImagePath(face))).toEqual([
    'block/theme1/block_5',
    'block/daily/block_17',
  ]);
  World.manager = { challengeSkinId: 1 };
  expect(blocks.getGameSlotImagePath(5)).toBe('block/daily/block_5');
  instance.setGameType(GAMETYPE.GAMEDAILY);
  World.manager = { challengeSkinId: 9 };
  expect(blocks.getGameSlotImagePath(5)).toBe('block/daily/block_5');
});

test('a whole theme is played with once the player has all of it', async () => {
  const changed = vi.fn();
  EquipTopicBlock.on(changed);
  expect([await blocks.equipTopicBlock(1), blocks.topicAggregation(1)]).toEqual([false, false]);
  const ids = await own(1);
  expect([blocks.topicAggregation(1), blocks.getTopicUnlockMap(1)]).toEqual([true, ids]);
  expect(await blocks.equipTopicBlock(1)).toBe(true);
  expect([blocks.getCurrentEquipTopicId(), blocks.getSlotOnce(16), changed.mock.calls.length]).toEqual([1, ids[15], 1]);
  EquipTopicBlock.off(changed);
});

test('plans keep what is in the slots, until the player wants it back', async () => {
  const { plans } = blocks;
  expect(await plans.getCollocationData()).toEqual([[], null, null]);
  await blocks.equipBlock(1, 30009);
  expect([await blocks.saveBlockCollocation(1), await blocks.saveBlockCollocation(0)]).toEqual([false, true]);
  await blocks.equipBlock(1, 30002);
  expect(await blocks.useBlockCollocation(0)).toBe(true);
  expect(blocks.getSlotOnce(1)).toBe(30009);
  expect([await plans.requireUnlockBlockCollocation(), await plans.requireDeleteBlockCollocation(0)]).toEqual([
    true,
    true,
  ]);
  expect(await plans.getCollocationData()).toEqual([[], [], null]);
  expect(await new BlockSlotDataManager().plans.getCollocationData()).toEqual([[], [], null]);
  server.failures.set({ '/mibo/v1/game/logic_server/v1': { code: 10001, times: 1 } });
  expect(await blocks.useBlockCollocation(0)).toBe(false);
});

test('the pieces of the block-moving game have slots of their own', async () => {
  await blocks.reqZandorSlots();
  expect(blocks.getZandorIconPath(17)).toBe('block/theme1/block_1');
  expect(await blocks.reqEquipZandorSlot(17, 30002)).toBe(true);
  expect([blocks.getZandorIconPath(17), blocks.getSlotOnce(17)]).toEqual(['block/daily/block_2', undefined]);
  expect(await blocks.reqResetZandorSlot()).toBe(true);
  expect([blocks.judgeZandorEquip(30017), blocks.getZandorIconPath(41)]).toEqual([true, undefined]);
});

test('new blocks are marked until the player has looked at them', () => {
  const dot = () => RedDotManager.instance.getRedDotCount('game,collect,blockTab,block');
  blocks.addBlock([30001, 30017]);
  expect([[...blocks.redBlockId], dot(), blocks.getHaveBlockList().includes(30017)]).toEqual([[30017], 2, true]);
  blocks.eliminateRed([30017]);
  expect(dot()).toBe(0);
});

test('blocks that were bought with a card come after it, and coins for those that the player had', () => {
  const shown: unknown[] = [];
  vi.spyOn(PopManagerNew.instance, 'open').mockImplementation(
    (_, option) => void shown.push(option?.showPopData) as never,
  );
  const reward = (id: number, type: ItemType, count: number) => ({ ItemId: id, ItemType: type, ItemCount: count });
  const coins = reward(ItemId.PlanetCoin, ItemType.prop, 1000);
  blocks.showAwardBlock([reward(30017, ItemType.block, 1), coins], ItemId.LimitBlockCard, 'award');
  expect(shown).toEqual([
    { limitId: ItemId.LimitBlockCard, count: 3 },
    { list: [30017] },
    { item_id: ItemId.PlanetCoin, item_count: 1000 },
  ]);
});

test('a second login reads the table no second time', async () => {
  const first = blocks.loadBlockCfg();
  expect(blocks.loadBlockCfg()).toBe(first);
  await first;
  expect(blocks.getOnceBlockCfg(30001)?.slot).toBe(1);
});
