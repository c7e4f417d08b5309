/*
 * Plays the capsule machine through its dialogs against a test server, and compares what the
 * client shows and holds with what the server recorded. One game is started at the top and shared,
 * so coins, costumes and blocks carry over from test to test. That is why tests that draw first
 * set their number of coins through `opens`, and why gains are measured against an earlier count.
 * Several tests disturb a request on purpose: it fails, loses its answer or gets it late.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { pass, until } from '#engine/testing';
import { LS2C_GachaMachine_Ack as DrawAck, ESpaceshipTaskType } from '#messages/star-fleet';
import { ItemId, ItemType } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { offerTask } from '../../../../server/features/star-fleet/testing';
import { loseFiles } from '../../../testing/hold-files';
import { Block } from '../../block/block.api';
import { Costume } from '../../costume/costume.api';
import { StarFleetDataManager } from '../data-manager';
import { gachaPop } from '../dialogs';
import { StarFleetScoreUpdateEvent } from '../events';
import { flying, raceWays } from '../race/testing';
import { holdsCoins } from '../testing';
import { DialogGachaMain } from './dialog-gacha-main';

const game = await playing(flying({}));
const { server, uid, does, taps, sees, isSeen, shown, toasts } = game;
const manager = StarFleetDataManager.instance;
const inventory = ItemDataManager.instance;

/**
 * Sets the coins before the dialog opens, so that its label starts from that number, then gives it
 * half a second to settle.
 */
async function opens(coins: number): Promise<void> {
  holdsCoins(game, coins);
  await game.open(gachaPop.main);
  await pass(0.5);
}
const coinsShown = () => shown(DialogGachaMain).coinLabel.text;
const isOpen = () => PopManagerNew.instance.isPopExist(gachaPop.main);

test('the capsules show costumes though the first request for their table failed', async () => {
  // Has to come before the dialog opens, since opening it is what asks for the table.
  loseFiles(/gacha_machine_skin/);
  await opens(1);
  await sees('inside/capsule/picture');
  await does('stall/close');
});

test('a new coin lights the red dot until the player has seen the machine', async () => {
  const dot = () => RedDotManager.instance.getRedDotCount('game,starFleetRaceActivity');
  // The coin must be new to the player for the dot to light. Opening the machine then counts as
  // having seen it, and the dot stays out after closing.
  inventory.addItem({ itemId: ItemId.GachaCoin, itemCount: 1 });
  expect(dot()).toBe(1);
  await opens(1);
  await does('stall/close');
  expect([dot(), manager.checkNewGachaCoinRedDot()]).toEqual([0, false]);
});

test('players with too few coins are told so, whether the client knows it or only the server', async () => {
  await opens(9);
  await does('扭 10 个');
  // The dialog was opened with nine coins, too few for ten draws but enough for one. With none
  // left, the single draw is refused as well, and the label drops to 0.
  holdsCoins(game, 0);
  await does('扭 1 个');
  expect([toasts, coinsShown()]).toEqual([['扭蛋币不足', '扭蛋币不足'], '0']);
  await does('stall/close');
  expect(isOpen()).toBe(false);
});

test('the player can draw though the server doesn’t answer how many coins there are', async () => {
  await opens(10);
  await does('stall/close');
  // The first opening has already told the client about its ten coins. One 502 now hits the second
  // opening, which has to go on with that known count.
  server.failures.set({ [messagePaths.logic]: { status: 502, times: 1 } });
  await game.open(gachaPop.main);
  expect(coinsShown()).toBe('10');
  await does('扭 10 个');
  expect([coinsShown(), toasts]).toEqual(['0', []]);
});

// Both cases close the dialog from outside right after the draw. They differ in whether the
// server's reply to the draw gets through.
test.each([
  ['whose answer is lost', () => server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } })],
  ['during which other code closes the dialog', () => {}],
])('a draw %s loses nothing', async (_, prepare) => {
  await opens(10);
  prepare();
  await does('扭 10 个');
  expect(coinsShown()).toBe('0');
  PopManagerNew.instance.close(gachaPop.main);
  // The prize may reach the client late, so this waits until both sides agree. Two zeros would
  // agree too, which the next line rules out.
  await until(() => inventory.getItemCount(ItemId.PlanetCoin) === server.wallet.count(uid, ItemId.PlanetCoin));
  expect(inventory.getItemCount(ItemId.PlanetCoin)).toBeGreaterThan(0);
});

test('a count of coins that was asked for before a draw, and arrives after it, brings no coin back', async () => {
  await opens(10);
  // The hold must be in place before the sync is sent, or it would catch the draw's answer
  // instead. The held answer still speaks of ten coins, and letting it in after the draw must
  // leave the count at 0.
  const arrives = holdNextAnswer(messagePaths.logic);
  void manager.reqSyncGachaCoin();
  await does('扭 10 个');
  await sees('confirm');
  await arrives();
  expect([coinsShown(), inventory.getItemCount(ItemId.GachaCoin)]).toEqual(['0', 0]);
});

test('the player owns what comes out of the capsules once its dialogs are closed', async () => {
  const { costumes, blocks, wallet } = server;
  const [wardrobe, shelf] = [use(Costume)!, use(Block)!];
  const counts = () => [costumes.of(uid).owned.length, blocks.of(uid).owned.length];
  const before = counts();
  await opens(200);
  // What a draw brings isn't fixed, so this repeats until both counts have moved. From [3, 5], [4,
  // 5] goes on and [4, 6] stops. At ten coins a round, 200 coins last for twenty rounds.
  while (counts().some((count, at) => count === before[at])) {
    await does('扭 10 个');
    await inventory.reqItems();
    await sees('confirm');
    // The prizes can come in several dialogs, one after another. Each tap is followed by two
    // seconds for the next one to appear before the loop looks again.
    for (await pass(2); isSeen('confirm'); await pass(2)) await taps('confirm');
  }
  // Filtering for what the client lacks, and expecting an empty list, makes a failure name the
  // missing ids.
  expect(costumes.of(uid).owned.filter(({ id }) => !wardrobe.getHaveSkin(id))).toEqual([]);
  expect(blocks.of(uid).owned.filter((id) => !shelf.getHaveBlockList().includes(id))).toEqual([]);
  for (const id of [ItemId.PlanetCoin, ItemId.GachaCoin])
    expect(inventory.getItemCount(id)).toBe(wallet.count(uid, id));
});

test('a task that takes two openings is announced once, and the machine can’t be closed while it turns', async () => {
  const fields = { TaskType: ESpaceshipTaskType.ESpaceshipCardBox, ItemId: ItemId.NormalCardBox, MaxProgress: 2 };
  server.extras.turnOn(['cards']);
  await Promise.all([manager.reqAcceptSpaceshipTask(0, offerTask(server, uid, fields)), pass(1)]);
  const box = { ItemId: ItemId.NormalCardBox, ItemType: ItemType.CardBox, ItemCount: 1 };
  // Every draw now yields exactly one card box, so two draws complete the task. The spies sit on
  // objects that the other tests share, hence the restoring at the end.
  const spies = [
    vi
      .spyOn(manager, 'reqGachaTurnKnob')
      .mockImplementation(async () => ({ ack: new DrawAck({ gachaTicketNum: 5, items: [box] }) })),
    vi.spyOn(inventory, 'receiveReward').mockResolvedValue(),
  ];
  const refreshes = vi.fn();
  onTestFinished(StarFleetScoreUpdateEvent.on(refreshes)!);
  onTestFinished(() => void spies.map((spy) => spy.mockRestore()));
  const banners = [];
  for (let opening = 0; opening < 3; opening++) {
    await opens(6);
    // Tries to close the machine straight after the draw starts. The dialog must still be there,
    // and 2.4 seconds later the turn is over and closing works.
    await does('扭 1 个', 'stall/close');
    expect(isOpen()).toBe(true);
    await pass(2.4);
    banners.push(isSeen('飞船赛任务完成'));
    await does('stall/close');
  }
  // The first opening brings the task to 1 of 2, the second completes it and the third must not
  // announce it again. The score is likewise refreshed once for all three.
  expect([banners, refreshes.mock.calls]).toEqual([[false, true, false], [[0]]]);
});

test('the globe shows costumes that the player lacks first', async () => {
  for (const id of [52, 929]) use(Costume)!.addNewSkin(id);
  const all = await manager.getGachaShowSkins(20);
  expect(all).toHaveLength(17);
  // Twenty are asked for, but 17 exist. The filter keeps the list's order, so the two costumes
  // that were just added must come after the two that the player lacks.
  expect(all.filter((id) => [52, 235, 929, 1887].includes(id))).toEqual([235, 1887, 52, 929]);
});

test('the race has a button for the machine only while the switch is on', async () => {
  const { opens, reaches } = raceWays(game);
  for (const isOn of [true, false]) {
    await game.switches({ gacha_machine_open: isOn });
    await opens();
    await reaches('Finish');
    await pass(1);
    expect(isSeen('扭蛋机')).toBe(isOn);
    await taps('menu/back');
    await pass(61);
  }
});
