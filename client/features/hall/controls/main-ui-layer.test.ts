/*
 * Checks what the start button says and does for a new player, after a loss and after a win. The
 * tests share one game and one server, so the player's day is reset before each of them, and
 * `enter` fetches the `MainUiLayer` that is on show after the return to the hall.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { player, saveDailyData } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { pass, run, tap, until } from '#engine/testing';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { MainUiLayer } from './main-ui-layer';

/**
 * At noon about twelve hours are left until midnight, which is why the time expected after a win
 * begins with 11 or 12.
 */
const { server, uid, backToHall, shown, sees, isSeen } = await playing({
  clock: { time: new Date('2025-03-07T12:00').getTime() },
});

let ui: MainUiLayer;
async function enter(): Promise<void> {
  await backToHall();
  ui = shown(MainUiLayer);
}
beforeEach(() => {
  player.todayDailyData = { win: false, winTime: 0 };
  player.rankUserInfo = null;
  // Without this, the hall would learn the result of an earlier test from the server when it
  // loads.
  server.store.table('results').delete(uid);
});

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

test('a player who won on another device hears of it, also on a poor line', async () => {
  await enter();
  await pass(11);
  expect(ui.beginBtn.label.text).toBe('加入咪波群');
  // The win exists only on the server. This device still shows the invitation of a new day.
  server.store.table('results').set(uid, { day: '20250307', record: { state: 1, fail: 2, skin: 7 } });
  // The first two requests fail, so the label can change only if the client asks again by itself.
  server.failures.set({ '/mibo/v1/game/user_rank_info': { status: 502, times: 2 } });
  OnDayPassedEvent.emit();
  await until(() => expect(ui.beginBtn.label.text).toBe('已加入咪波群'));
});

const asks = () => PopManagerNew.instance.isPopExist(ResConfig.nothingPop);

test.each([
  ['for the first time', undefined, 0],
  ['with an ad card after a failure', false, 1],
])('a player who plays %s gets a dialog before the game', async (_, result, adCards) => {
  if (result !== undefined) saveDailyData(result);
  await enter();
  // Only ad cards are counted, so that other items can't influence which way the game begins.
  vi.spyOn(ItemDataManager.instance, 'getItemCount').mockImplementation((id) => (id === ItemId.AdCard ? adCards : 0));
  tap(ui.beginBtn.node);
  await until(() => expect(asks()).toBe(true));
  expect(isSeen('第 1 关')).toBe(false);
  vi.restoreAllMocks();
});

test('a player who tries again begins at once, and only once', async () => {
  saveDailyData(false);
  await enter();
  tap(ui.beginBtn.node);
  // The second tap comes at once, while the first is still being handled. It must not create a
  // second game on the server.
  tap(ui.beginBtn.node);
  await sees('第 1 关');
  expect([asks(), [...server.store.table('games').entries()].length]).toEqual([false, 1]);
});
