/*
 * Plays the wheel against a test server and compares its wallet and missions with what the stall
 * shows. The tests share one game, so atWheel() sets the purse and the missions anew. spinsTo()
 * steers a turn to a cell, and watchesShow() follows it to its end. Besides the plain course of a
 * turn, the tests cover tables that don't load, refused turns, and answers that are lost or late.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { pass, until } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { SpaceshipTask } from '#messages/star-fleet';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { BETS } from '#schema/planet-wheel';
import { holdNextRequest, playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { ItemNewPop } from '#ui/reward/item-new-pop';
import { coins } from '../../../server/services/gifts';
import { Block } from '../block/block.api';
import { entersLobby, joinsGuild } from '../planet/lobby/testing';
import { StarFleet, type StarFleetManager } from '../star-fleet/star-fleet.api';
import { DialogPlanetSlot } from './dialog-planet-slot';
import { PlanetSlotLight } from './planet-slot-light';
import { PlanetSlotMgr } from './planet-slot-mgr';
import { onSlotExitEvent } from './planet-wheel.api';
import { opensWheel, raises, spinsTo } from './testing';

const game = await playing({ activities: ['star-fleet'] });
const { server, uid, taps, sees, isSeen, shown, toasts } = game;
const TIMED_OUT = '请求超时，请稍后重试';

const stall = () => shown(DialogPlanetSlot);
const balance = () => server.wallet.count(uid, ItemId.PlanetCoin);
const expectBalanceShown = () => expect(stall().coinLabel.text).toBe(`${balance()}`);
const tiles = () => stall().missions.tiles;
/**
 * One request fails and the next gets through, so the questions that the stall asks after a failed
 * turn are answered.
 */
const fails = (failure: object) => server.failures.set({ [messagePaths.planet]: { ...failure, times: 1 } });

/** Opens the wheel for a player with this many coins and nothing collected. */
async function atWheel(purse: number): Promise<void> {
  server.store.table('wheelMissions').delete(uid);
  // Empties the purse first, so the grant leaves exactly `purse` coins. This has to precede the
  // opening, when the stall asks for missions and coins.
  server.wallet.pay(uid, coins(balance()));
  server.wallet.grant(uid, [coins(purse)]);
  await opensWheel(game);
}

/** Closes each reward until the turn is over, and returns how many there were. */
async function watchesShow(): Promise<number> {
  let rewards = 0;
  // The lock on the bet is on for exactly as long as the stall is spinning.
  while (stall().odds.isLocked) {
    await pass(0.5);
    if (!PopManagerNew.instance.isPopExist(ResConfig.itemNewPop)) continue;
    await pass(1.6);
    shown(ItemNewPop).close();
    rewards++;
  }
  await pass(1);
  return rewards;
}

const never = new Promise<never>(() => {});

const fail = () => Promise.reject(new Error('offline'));

/** Leaves the manager without a table, which can't be loaded until the returned function is called. */
async function loses(table: 'roller' | 'roller_mission', answer: () => Promise<never>): Promise<() => void> {
  const load = assets.load.bind(assets);
  // Begins with a failure, so the reload below ends at once and leaves the table empty. Later
  // loads then meet `answer`, which may hang.
  let way = fail;
  const lost = vi
    .spyOn(assets, 'load')
    .mockImplementation((path, kind) => (path === `data/gd_${table}_data` ? way() : load(path, kind)));
  onTestFinished(() => void lost.mockRestore());
  const { instance } = PlanetSlotMgr;
  await (table === 'roller' ? instance.loadSlotData() : instance.loadTaskData());
  way = answer;
  return () => lost.mockRestore();
}

test('a player can leave the wheel while its missions load, and buys no turn before its price is known', async () => {
  // This relies on a manager that has had no missions yet. It keeps them once they have come, and
  // the turn below would then be sold.
  const finds = await loses('roller_mission', () => never);
  await opensWheel(game);
  await taps('转一次');
  expect([toasts, stall().odds.isLocked]).toEqual([[TIMED_OUT], false]);
  await taps('top/close');
  finds();
  await pass(2);
  await taps('幸运转盘/body');
  await sees('mission-3');
});

test("the light stops at each cell, the prize goes to its mission, and the coins are the server's", async () => {
  await atWheel(30_000);
  const greetings = tiles().map((tile) => vi.spyOn(tile, 'greet'));
  // The cell, the bet's index, the mission that gets the prize, how many icons fly, and how many stages are passed.
  const turns = [
    [4, 0, 0, 1, 0],
    [1, 0, -1, 0, 0],
    [7, 1, 2, 6, 0],
    [5, 2, 1, 3, 0],
    [6, 2, -1, 0, 0],
    [10, 2, 1, 9, 2],
    [3, 3, 3, 4, 0],
    [8, 3, 3, 10, 2],
    [2, 4, 2, 5, 1],
    [9, 5, 0, 10, 4],
  ] as const;
  for (const [cell, bet, fed, icons, stages] of turns) {
    await raises(game, bet - stall().odds.index);
    await sees(`-${BETS[bet] * 100}`);
    for (const each of greetings) each.mockClear();
    // Reckoned before the spin, because the server books the price and the prize together, well
    // before the show is over.
    const paid = balance() - BETS[bet] * 100;
    await spinsTo(game, cell);
    await pass(1);
    // The coins don't give away the prize while the light runs.
    expect(stall().coinLabel.text).toBe(`${paid}`);
    // One reward pops up for each stage that the turn passes, which the last column counts.
    expect(await watchesShow()).toBe(stages);
    expect(stall().wheel.chosen!.row.id).toBe(cell);
    expect(greetings.map(({ mock }) => mock.calls.length)).toEqual(
      [0, 1, 2, 3].map((tile) => (tile === fed ? icons : 0)),
    );
    expectBalanceShown();
  }
  // The second number is the part of the present stage. At 12/15 the stage began at 10, so it is 2
  // / 5 = 0.4; at 16/20 it is 6 / 10 = 0.6. At 20/30 a stage has just been completed, and the ring
  // starts again from 0.
  expect(tiles().map(({ progressText, progress }) => [progressText, progress])).toEqual([
    ['61/70', 0.55],
    ['12/15', 0.4],
    ['16/20', 0.6],
    ['20/30', 0],
  ]);
  // reqSlot() leaves wheel items out of the claim, so what the missions collected must not turn up
  // in the inventory.
  expect(ItemDataManager.instance.getItemCount(160003)).toBe(0);
});

test('coins for exactly one turn are enough; during it the stall stays open and the bet unchanged', async () => {
  await atWheel(100);
  await raises(game, -1);
  await spinsTo(game, 2);
  // Both taps fall into the running turn and must have no effect.
  await raises(game, 1);
  await taps('top/close');
  await watchesShow();
  expect([stall().odds.index, stall().coinLabel.text, toasts]).toEqual([0, '0', []]);
  await taps('mission-3');
  await sees('收集萝卜');
  await sees('1/10');
  await pass(1);
  expect(stall().missions.taskInfoRoot).toMatchObject({ width: 280, opacity: 255 });
  // The purse is at 0 now, so the stall itself declines and the bet is not locked.
  await taps('转一次');
  expect([toasts[0], stall().odds.isLocked]).toEqual(['星球币不足', false]);
});

test.each([
  ['are lost', fail],
  ['hang', () => never],
])('a wheel whose cells %s on the way takes no coins, and is complete the next time', async (_, answer) => {
  const finds = await loses('roller', answer);
  joinsGuild(game, { size: 2 });
  await entersLobby(game);
  await taps('幸运转盘/body');
  // A lost table is noticed quickly and a hanging one after the stall's ten seconds, so this waits
  // for the message and not for a fixed time.
  await until(() => toasts.length > 0);
  finds();
  expect([toasts, PopManagerNew.instance.hasAnyPop()]).toEqual([[TIMED_OUT], false]);
  await pass(2);
  await taps('幸运转盘/body');
  await sees('转一次');
  expect(stall().wheel.cells).toHaveLength(10);
});

test('a refused turn gives the coins back', async () => {
  await atWheel(500);
  // The coins go after the stall has fetched its balance. It still counts on 500 and sends the
  // turn, and the server, with 50 left, refuses.
  server.wallet.pay(uid, coins(450));
  await spinsTo(game, 2);
  await pass(1.1);
  expect([toasts, stall().odds.isLocked, stall().coinLabel.text]).toEqual([['星球币不足'], false, '50']);
});

// The client can't tell these two apart. In the second the server did turn the wheel, so 100 coins
// are gone and 3 items are collected, which the stall learns by asking again.
test.each([
  { what: 'never reached the server', failure: { status: 500 }, left: '500', collected: '0/10' },
  { what: 'lost its answer', failure: { reply: 'cut' }, left: '400', collected: '3/10' },
])('a turn that $what ends at once, and the stall shows what the server has', async ({ failure, left, collected }) => {
  await atWheel(500);
  fails(failure);
  await spinsTo(game, 9);
  await pass(1);
  expect([toasts, stall().coinLabel.text, tiles()[0]!.progressText]).toEqual([[TIMED_OUT], left, collected]);
  expect(tiles()[0]!.node.scale).toBe(1);
});

test('the player owns the block of a stage even if the answer was lost', async () => {
  await atWheel(500);
  const lacking = server.blocks.lacking(uid);
  await raises(game, 1);
  fails({ reply: 'cut' });
  await spinsTo(game, 10);
  await pass(1);
  // The blocks that were lacking before the turn and no longer are. The check below wants exactly
  // one, and wants the client to know of it.
  const paid = lacking.filter((id) => !server.blocks.lacking(uid).includes(id));
  expect(paid.map((id) => use(Block)!.judgeBlockHave(id))).toEqual([true]);
});

test('a player who turns again after a late answer gets the first turn, and pays once', async () => {
  await atWheel(5000);
  const runOut = watchLimits();
  const arrive = holdNextRequest();
  await spinsTo(game, 6);
  await runOut();
  await pass(1);
  // The first request is still held, so the server has taken nothing and the stall shows the full
  // purse again.
  expect([toasts, stall().coinLabel.text]).toEqual([[TIMED_OUT], '5000']);
  // No cell is chosen for this tap, so the 6 below is the one from the first turn.
  await taps('转一次');
  arrive();
  await watchesShow();
  expect([stall().wheel.chosen!.row.id, stall().coinLabel.text, balance()]).toEqual([6, '5900', 5900]);
});

test("the fleet's task is announced by the prize that completes it, and the fleet hears of all prizes", async () => {
  const real = StarFleet.manager;
  // Each turn brings one bell: 3 + 1 = 4 isn't enough, the second makes 5 and completes the task,
  // and the third comes too late to complete it again.
  const myTask = new SpaceshipTask({ ItemId: 160002, Progress: 3, MaxProgress: 5 });
  StarFleet.manager = { myTask, hasReqTaskInfo: true, getTaskDesc: () => '收集5个铃铛' } as unknown as StarFleetManager;
  onTestFinished(() => void Object.assign(StarFleet, { manager: real }));
  await atWheel(500);
  const banners = [];
  for (const cell of [3, 3, 3]) {
    await spinsTo(game, cell);
    await watchesShow();
    banners.push(isSeen('飞船赛任务完成'));
  }
  expect(banners).toEqual([false, true, false]);
  // Listens before the tap, because the event is raised while the stall is being destroyed.
  const exit = onSlotExitEvent.once();
  await taps('top/close');
  expect(await exit).toMatchObject(Array(3).fill({ ItemId: 160002, ItemCount: 1 }));
});

test('the lamps sweep from end to end, and tell once when the last is dark', async () => {
  await atWheel(0);
  const light = shown(PlanetSlotLight);
  const lit = () => light.lightRoot.children.filter(({ opacity }) => opacity > 0).length;
  // Records how many lamps are lit at the moment of each call, so two zeros below mean one call
  // per sweep, with the ring dark.
  const whenDone = vi.fn(lit);
  light.slotResult(whenDone);
  await pass(2.5);
  light.entranceFlash(whenDone);
  // Thirty lamps at 0.03 seconds each are lit after 0.9, and the step at 0.93 starts the way back,
  // so 0.92 falls in between.
  await pass(0.92);
  expect(lit()).toBe(30);
  await pass(1.1);
  expect(whenDone.mock.results.map(({ value }) => value)).toEqual([0, 0]);
  light.sloting();
  await pass(1);
  // Four groups light four lamps each: the head at 255, then 235, 215 and 195. The fifth lamp goes
  // dark, because 195 is no longer above 200.
  expect(lit()).toBe(16);
});

test('the entrance stays after the fleet has landed on Saturday', async () => {
  joinsGuild(game, { size: 2 });
  await game.sleeps(5 * 24 + 6);
  // Waits until the game no longer relies on its last answer.
  await pass(10);
  // Asks for the status again before the lobby opens, so the entrance is judged by the server's
  // state after the sleep.
  await ActivityDataMgr.instance.reqActivityStatus();
  await entersLobby(game);
  expect(game.texts().join()).toContain('后关闭');
});
