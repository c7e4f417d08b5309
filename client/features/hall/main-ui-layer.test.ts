/*
 * Runs the hall against a server in the same process and checks the day's challenge: the words on
 * its button, the countdown after a win, the number of winners, and what a tap begins. Each test
 * starts from a player who has not won, then sets up its own state, and only then calls `enter`,
 * which fills `hall` and `ui` for the assertions. The server and its clock are shared by the
 * tests, so what one leaves behind is cleared before the next.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AddressDataManager } from '#core/player/address-data-manager';
import { player, saveDailyData } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import type { Node } from '#engine';
import { clearStage, run, tap } from '#engine/testing';
import { ItemId } from '#schema/items';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { startServer } from '../../../server/server';
import { MainUiLayer } from './main-ui-layer';
import { arrive, enterHall, played, until } from './testing';
import { TodaysWinners } from './todays-winners';

/**
 * Without a zone the text is read as local time, so it is noon of the same calendar day wherever
 * the tests run. The `day` in the winner's row below has to match it.
 */
const noon = new Date('2025-03-07T12:00').getTime();
const server = await startServer({ clock: { time: noon, stopped: true } });
afterAll(() => server.close());
beforeAll(() => arrive(server));

let hall: Node;
let ui: MainUiLayer;
async function enter(): Promise<void> {
  hall = await enterHall();
  ui = hall.getBelow(MainUiLayer)!;
}
beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  player.todayDailyData = { win: false, winTime: 0 };
  // A win left on the server would otherwise reach the next test as a win from another device.
  server.store.table('results').delete(getUserData().userID);
  // The server is asked again: what it said before is ten seconds old.
  run(11);
});
afterEach(clearStage);

// At noon twelve hours are left until midnight, so the countdown starts with 12 or, a moment
// later, with 11.
test.each<[string, (() => void) | undefined, words: string, time: RegExp | null]>([
  ['is new', undefined, '加入咪波群', null],
  ['was lost', () => saveDailyData(false), '再次挑战', null],
  ['is won', () => saveDailyData(true), '已加入咪波群', /^1[12]:\d\d:\d\d 后重置$/],
])('the hall tells that the challenge %s', async (_, prepare, words, time) => {
  prepare?.();
  await enter();
  run(0.1);
  expect([ui.beginBtn.label.text, ui.time.node.active]).toEqual([words, time !== null]);
  if (time) expect(ui.time.label.text).toMatch(time);
});

// The player's own record says that nothing was won, so the words can only come from the server's
// row.
test('a player who won on another device hears of it, and how many have won', async () => {
  server.store.table('results').set(getUserData().userID, { day: '20250307', record: { state: 1, fail: 2, skin: 7 } });
  await AddressDataManager.instance.loadCfg();
  await enter();
  await until(() => expect(ui.beginBtn.label.text).toBe('已加入咪波群'));
  await until(() => expect(hall.getBelow(TodaysWinners)!.label.text).toMatch(/^今日通关 [56]\d\d 位$/));
});

const asks = () => PopManagerNew.instance.isPopExist(ResConfig.nothingPop);

// With no result yet the dialog opens even without a card. After a failure it takes at least one
// card: with none, the game would begin at once.
test.each([
  ['for the first time', undefined, 0],
  ['with an ad card after a failure', false, 1],
])('who plays %s is asked how', async (_, result, adCards) => {
  if (result !== undefined) saveDailyData(result);
  await enter();
  vi.spyOn(ItemDataManager.instance, 'getItemCount').mockImplementation((id) => (id === ItemId.AdCard ? adCards : 0));
  tap(ui.beginBtn.node);
  await until(() => expect(asks()).toBe(true));
  expect(played).toHaveLength(0);
  vi.restoreAllMocks();
});

// Both taps come before anything is awaited, so the second arrives while the first is still at
// work.
test('who tries again begins at once, and once only', async () => {
  saveDailyData(false);
  await enter();
  tap(ui.beginBtn.node);
  tap(ui.beginBtn.node);
  await until(() => expect(played).toHaveLength(1));
  expect(asks()).toBe(false);
});
