/*
 * Checks the block manager against a test server, mostly without going through dialogs. The tests
 * share one server and one player; before each test the player's row is deleted and a new manager
 * reads the table, the slots and the blocks. Several tests race two requests: an old answer is
 * held back, a newer change is made, and then the old answer is let in. Others make a request fail
 * and compare what the manager believes with what the server has.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { removeItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { answers, pass, until } from '#engine/testing';
import { UserBlockSlotsAck } from '#messages/costume';
import { ItemId, ItemType } from '#schema/items';
import { holdNextAnswer, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { aBlock, lackingBlocks } from '../../../server/services/gifts';
import { playsFor } from '../world/testing';
import { EBlockCollocationState, EquipTopicBlock } from './block.api';
import { BlockSlotDataManager } from './block-slot-data-manager';
import { askBlocks, FOLDER } from './block-slots';
import { GIFT, idsOf, LOGIC } from './testing';

const { server, uid } = await playing({ hall: false });

let blocks: BlockSlotDataManager;
beforeEach(async () => {
  // The row has to go before the manager loads, or the new manager would start with the slots and
  // blocks of the test before.
  server.store.table('blocks').delete(uid);
  blocks = new BlockSlotDataManager();
  await blocks.loadBlockCfg();
  await blocks.getSeverSlotInfo();
  await blocks.getSeverBlockList();
});

/** A whole theme, as if the player had won it. */
async function own(theme: number): Promise<number[]> {
  const ids = blocks.getBlockCfgListByTopicId(theme);
  server.wallet.grant(
    uid,
    ids.map((id) => ({ id })),
  );
  // The grant happens at the server alone. Without this request the manager would still count the
  // theme as incomplete.
  await blocks.getSeverBlockList();
  return ids;
}

// Ids run in sixteens from 30001. 30017 is 30001 + 16, so block 1 of theme 1, and 30705 is 30001 +
// 44 x 16, so block 1 of theme 44. The first sixteen are in the daily folder, and an unknown id
// has no path.
test.each([
  [30001, 'block/daily/block_1'],
  [30016, 'block/daily/block_16'],
  [30017, 'block/theme1/block_1'],
  [30705, 'block/theme44/block_1'],
  [39999, undefined],
])('block %i shows %s', (id, path) => {
  expect(blocks.getBlockPath(id)).toBe(path);
});

test('a face shows the block in its slot, but special blocks always look the same', async () => {
  expect(await blocks.equipBlock(3, GIFT)).toBe(true);
  // Face 4 still holds its usual block. Face 24 lies beyond the sixteen slots, so it falls back to
  // the daily picture of its own number.
  expect([3, 4, 24].map((face) => blocks.getSlotImagePath(face))).toEqual([
    'block/theme44/block_1',
    'block/daily/block_4',
    'block/daily/block_24',
  ]);
  // A second manager starts without the change, so finding GIFT in it shows that the server kept
  // the slot.
  const next = new BlockSlotDataManager();
  await next.getSeverSlotInfo();
  expect(next.getSlotOnce(3)).toBe(GIFT);
  expect([await blocks.resetBlock(), blocks.planList, blocks.getCurrentEquipTopicId()]).toEqual([true, idsOf(0), 0]);
});

test('when the start gets no answer about slots and blocks, they come moments later', async () => {
  await blocks.equipBlock(3, GIFT);
  const lost = { status: 502, times: 2 };
  server.failures.set({ [`${FOLDER}/get_block_slots`]: lost, [`${FOLDER}/unlock_block_list_new`]: lost });
  // Nothing below asks this manager for slots or blocks. With two failures for each request, the
  // values must come from a later attempt that it makes by itself.
  const next = new BlockSlotDataManager();
  await next.loadBlockCfg();
  await pass(10);
  expect([next.getSlotOnce(3), next.getHaveBlockList()]).toEqual([GIFT, blocks.getHaveBlockList()]);
});

test.each([
  ['that the player lacks', 3, 30017],
  ['that another slot holds', 3, 30005],
  ['for a slot that does not exist', 17, GIFT],
])('a block %s is refused, and waits for no other answer', async (_, slot, id) => {
  // With this answer held back, equipBlock would hang if its refusal had to wait for the slots.
  // The second case fails because 30005 is in slot 5 from the start.
  const slotsArrive = holdNextAnswer('get_block_slots');
  expect([await blocks.equipBlock(slot, id), blocks.planList]).toEqual([false, idsOf(0)]);
  expect(server.blocks.of(uid).slots).toEqual(idsOf(0));
  await slotsArrive();
});

test('an empty slot shows its usual block, and counts as holding it', async () => {
  // Slot 1 gets GIFT and slot 2 gets 0, which stands for an empty slot.
  server.blocks.change(uid, ({ slots }) => void slots.splice(0, 2, GIFT, 0));
  await blocks.getSeverSlotInfo();
  expect([blocks.getSlotOnce(2), blocks.getSlotImagePath(2)]).toEqual([undefined, 'block/daily/block_2']);
  // 30001 has lost slot 1 to GIFT. 30002 counts as equipped although slot 2 is empty, because its
  // picture is what the slot shows. The 0 itself must not pass for an equipped block.
  expect([30001, 30002, 0].map((id) => blocks.judgeBlockEquip(id))).toEqual([false, true, false]);
});

test('a challenge for a costume brings its theme, unless players keep their own pictures', () => {
  const { instance } = GameManager;
  playsFor(9);
  instance.setGameType(GAMETYPE.GAME_WORLD);
  // The game type, the stored switch and the costume being played for are not part of the manager
  // that beforeEach replaces, so they would leak into the tests that follow.
  onTestFinished(() => {
    instance.setGameType(GAMETYPE.GAMEMAIN);
    removeItem(STORAGEKEY.UseOwnBlockNew);
    playsFor(0);
  });
  expect(blocks.getGameSlotImagePath(5)).toBe('block/daily/block_5');
  blocks.useOwnBlock = false;
  // A theme has sixteen pictures, so face 17 keeps its daily one even while the theme is shown.
  expect([5, 17].map((face) => blocks.getGameSlotImagePath(face))).toEqual([
    'block/theme1/block_5',
    'block/daily/block_17',
  ]);
  playsFor(1);
  expect(blocks.getGameSlotImagePath(5)).toBe('block/daily/block_5');
  instance.setGameType(GAMETYPE.GAMEDAILY);
  playsFor(9);
  expect(blocks.getGameSlotImagePath(5)).toBe('block/daily/block_5');
});

test('a theme can be put into the slots once the player has all of it', async () => {
  expect([await blocks.equipTopicBlock(1), blocks.topicAggregation(1)]).toEqual([false, false]);
  const ids = await own(1);
  // The listener is added after the refused attempt, so the single call counted below belongs to
  // the successful one.
  const changed = vi.fn();
  EquipTopicBlock.on(changed);
  expect([blocks.topicAggregation(1), blocks.getTopicUnlockMap(1)]).toEqual([true, ids]);
  expect(await blocks.equipTopicBlock(1)).toBe(true);
  expect([blocks.getCurrentEquipTopicId(), blocks.getSlotOnce(16), changed.mock.calls.length]).toEqual([1, ids[15], 1]);
  EquipTopicBlock.off(changed);
});

test('a theme counts as equipped only while all slots hold it, on both sides', async () => {
  // Gives the theme id as the manager sees it, then as the server tells it. For a mixture they
  // differ: the manager says -1, the server 0.
  const told = async () => [
    blocks.getCurrentEquipTopicId(),
    (await askBlocks('get_block_slots', UserBlockSlotsAck)).topicId,
  ];
  const ids = await own(1);
  await blocks.equipTopicBlock(1);
  await blocks.equipBlock(16, GIFT);
  expect(await told()).toEqual([-1, 0]);
  // The default theme also has id 0, so a manager that copied the server's 0 for a mixture would
  // take it for the default theme. Reading the slots again must leave -1.
  await blocks.getSeverSlotInfo();
  expect(await told()).toEqual([-1, 0]);
  await blocks.equipBlock(16, ids[15]!);
  expect(await told()).toEqual([1, 1]);
});

test('a late answer about slots, blocks or plans does not undo a newer change', async () => {
  const slotsArrive = holdNextAnswer('get_block_slots');
  const slots = blocks.getSeverSlotInfo();
  // Gives the server time to handle the request first. The held answer then describes the slots as
  // they were before GIFT, which is what makes it stale.
  await answers();
  expect(await blocks.equipBlock(3, GIFT)).toBe(true);
  await slotsArrive();
  await slots;
  expect(blocks.getSlotOnce(3)).toBe(GIFT);

  const listArrives = holdNextAnswer('unlock_block_list_new');
  const list = blocks.getSeverBlockList();
  await answers();
  // The block is granted at the server and added here after the list was drawn up, so the late
  // list lacks 30017 and must not remove it.
  server.wallet.grant(uid, [{ id: 30017 }]);
  blocks.addBlock([30017]);
  await listArrives();
  await list;
  expect(blocks.judgeBlockHave(30017)).toBe(true);

  const { plans } = blocks;
  const plansArrive = holdNextAnswer(LOGIC);
  const asked = plans.getBlockCollocationList();
  await answers();
  expect(await plans.sendSaveBlockCollocation(0)).toBe(true);
  await plansArrive();
  // Even the caller that asked before the save gets the newer state, not the one in its own
  // answer.
  expect((await asked)[0]?.state).toBe(EBlockCollocationState.Exist);
});

test('plans are asked for once, and again after a change whose answer was lost', async () => {
  const { Exist, Empty, Locked } = EBlockCollocationState;
  const states = async () => (await blocks.plans.getCollocationData()).map(({ state }) => state);
  // A refusal gives an empty list and must not be remembered as the player's plans, or the next
  // call could not bring three.
  server.failures.set({ [LOGIC]: { code: 10001, times: 1 } });
  expect(await states()).toEqual([]);
  expect(await states()).toEqual([Empty, Locked, Locked]);
  // An unlocked second plan appears at the server behind the manager's back. The unchanged states
  // below show that no new request was made.
  server.blocks.change(uid, ({ plans }) => void plans.push([]));
  expect(await states()).toEqual([Empty, Locked, Locked]);
  // A cut reply loses the answer, not the change. The save reports false, yet the next read shows
  // plan 1 as saved and also the second plan that was added at the server.
  server.failures.set({ [LOGIC]: { reply: 'cut', times: 1 } });
  expect(await blocks.plans.sendSaveBlockCollocation(0)).toBe(false);
  expect(await states()).toEqual([Exist, Empty, Locked]);
  const { plans } = blocks;
  // Place 2 is still locked, so nothing can be saved there, and place 1 is empty, so there is
  // nothing to use.
  expect([await plans.sendSaveBlockCollocation(2), await plans.sendUseBlockCollocation(1)]).toEqual([false, false]);
});

test('a plan that is saved before its deletion is answered stays saved', async () => {
  const { plans } = blocks;
  const [shown] = await plans.getCollocationData();
  const arrives = holdNextAnswer(LOGIC);
  const deleted = plans.requireDeleteBlockCollocation(0);
  // The server has to see the deletion before the save. Its last word is then a saved plan, and
  // the deletion's late answer must not clear it here.
  await answers();
  expect(await plans.sendSaveBlockCollocation(0)).toBe(true);
  await arrives();
  await deleted;
  // This watches the object that was handed out at the beginning, so plans are updated in place
  // and views that hold one stay correct.
  await until(() => shown!.state === EBlockCollocationState.Exist);
  expect((await plans.getCollocationData())[0]!.state).toBe(EBlockCollocationState.Exist);
});

test('an exchange card becomes a block of the theme that is nearest to completion, and at last coins', () => {
  const exchange = (cards: number) =>
    server.wallet.grant(uid, [lackingBlocks(cards)]).map(({ ItemId: id, ItemCount: count }) => [id, count]);
  const [sweets, sea] = [idsOf(5), idsOf(9)];
  // Theme 9 lacks one block and theme 5 lacks eight. The first card therefore completes theme 9
  // with sea[0]; the second goes to theme 5 and brings its first gap, sweets[8].
  server.wallet.grant(uid, [...sweets.slice(0, 8), ...sea.slice(1)].map(aBlock));
  expect(exchange(2)).toEqual([
    [sea[0], 1],
    [sweets[8], 1],
  ]);
  const [last, ...others] = server.blocks.lacking(uid);
  // The player now lacks a single block. Of three cards one buys it, and the other two become 1000
  // coins, 500 each.
  server.blocks.change(uid, ({ owned }) => void owned.push(...others));
  expect(exchange(3)).toEqual([
    [last, 1],
    [ItemId.PlanetCoin, 1000],
  ]);
});

test('the pieces of the block-moving game have slots of their own', async () => {
  await blocks.reqZandorSlots();
  expect(blocks.getZandorIconPath(17)).toBe('block/theme1/block_1');
  expect([await blocks.reqEquipZandorSlot(17, 30002), await blocks.reqEquipZandorSlot(17, GIFT)]).toEqual([
    false,
    true,
  ]);
  // Slot 17 exists in this game alone, so the change must not show up among the sixteen ordinary
  // slots.
  expect([blocks.getZandorIconPath(17), blocks.getSlotOnce(17)]).toEqual(['block/theme44/block_1', undefined]);
  expect(await blocks.reqResetZandorSlot()).toBe(true);
  // The reset brings 30017 back although the player was never given it: the first blocks of this
  // game need not be owned. Slot 41 is past the last one.
  expect([blocks.judgeZandorEquip(30017), blocks.getZandorIconPath(41)]).toEqual([true, undefined]);
});

test('a reset that is answered after a newer change counts as done, and does not undo that change', async () => {
  await blocks.reqZandorSlots();
  const arrives = holdNextAnswer('reset_zandor');
  const reset = blocks.reqResetZandorSlot();
  // The reset reaches the server before GIFT does, so GIFT is what the server ends with. The late
  // answer may report success but must not put the first blocks back.
  await answers();
  expect(await blocks.reqEquipZandorSlot(17, GIFT)).toBe(true);
  await arrives();
  expect([await reset, blocks.judgeZandorEquip(GIFT)]).toEqual([true, true]);
});

test('new blocks are marked until the player has looked at them, also those of a lost answer', async () => {
  const dot = () => RedDotManager.instance.getRedDotCount('game,collect,blockTab,block');
  // The player has 30001 from the start, so it gets no mark.
  blocks.addBlock([30001, 30017]);
  expect([[...blocks.redBlockId], dot(), blocks.getHaveBlockList().includes(30017)]).toEqual([[30017], 2, true]);
  blocks.eliminateRed([30017]);
  expect(dot()).toBe(0);
  // Both blocks are granted without addBlock, as if that news had been lost. The list then marks
  // 30018 but not 30017, which has been looked at already.
  server.wallet.grant(uid, [30017, 30018].map(aBlock));
  await blocks.getSeverBlockList();
  expect([[...blocks.redBlockId], dot()]).toEqual([[30018], 1]);
});

test('a card that paid for blocks is shown first, then the blocks, then coins for blocks that the player had', () => {
  const shown: unknown[] = [];
  // Records what each dialog would be given, in order, and opens none.
  vi.spyOn(PopManagerNew.instance, 'open').mockImplementation(
    (_, option) => void shown.push(option?.showPopData) as never,
  );
  const reward = (id: number, type: ItemType, count: number) => ({ ItemId: id, ItemType: type, ItemCount: count });
  const coins = reward(ItemId.PlanetCoin, ItemType.prop, 1000);
  // The count of 3 is worked out from the rewards: one block, plus 1000 coins at 500 for each
  // block that the player already had.
  blocks.showAwardBlock([reward(30017, ItemType.block, 1), coins], ItemId.LimitBlockCard, 'award');
  expect(shown).toEqual([
    { limitId: ItemId.LimitBlockCard, count: 3 },
    { list: [30017], noFly: true },
    { item_id: ItemId.PlanetCoin, item_count: 1000 },
  ]);
});

test('a second login does not read the table again', async () => {
  // beforeEach has loaded the table already, so both calls must return that same promise; a new
  // one would mean another read.
  const first = blocks.loadBlockCfg();
  expect(blocks.loadBlockCfg()).toBe(first);
  await first;
  expect(blocks.getOnceBlockCfg(30001)?.slot).toBe(1);
});
