/*
 * These tests play the zodiac event through its dialogs against a test server, from the welcome to
 * the days after the end. They share one game, and progress carries over: later tests rely on the
 * camp, the clears and the days that earlier ones left behind. Their order therefore matters, and
 * a test that is moved or run alone can fail. Outcomes are read from toasts, visible texts, open
 * dialogs and the server's own tables.
 */
import { expect, test, vi } from 'vitest';
import { GAMETYPE } from '#core/game/game-type';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { stage } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { sleepsDays } from '#live/testing';
import { ItemId } from '#schema/items';
import { holdNextAnswer, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { noGrants } from '../match/testing';
import { CampRow } from './ranking/camp-row';
import { clearsFor, opensRanking, zodiacDay } from './testing';
import { ZodiacCfg } from './zodiac-cfg';
import { ZodiacMgr } from './zodiac-mgr';

const game = await playing(zodiacDay);
const { server, uid, open, does, taps, sees, isSeen, toasts } = game;
const { popRes } = ZodiacCfg;
const PATH = '/mibo/v1/game/zodiac';
const [ENTRANCE, CLOSE] = ['生肖排行/body', 'dialog-zodiac-race/panel/close'];
/**
 * Rows that aren't running don't count, so an empty list means that no camp is on show.
 */
const rows = () => stage.root.getAllBelow(CampRow).filter(({ isRunning }) => isRunning);
const widths = () => rows().map(({ bar }) => bar.width);
const coins = () => ItemDataManager.instance.getItemCount(ItemId.PlanetCoin);
const winsWith = () => open(ResConfig.winPop, { ...noGrants, isPending: false, gameType: GAMETYPE.GAME_Zodiac });

test('the welcome waits among the greetings, and leads to the picker', async () => {
  const greetings = MainAutoPopShowQueueMgr.instance;
  await until(() => greetings.hasFunc(popRes.welcome));
  // The welcome is queued but not yet open: the flag is set while no dialog is up.
  expect([greetings.isZodiacWelcome, PopManagerNew.instance.hasAnyPop()]).toEqual([true, false]);
  await open(popRes.welcome, {});
  await does('立即挑战');
  await sees('选择你的属相');
  // Asks once more after the welcome was seen. With `zodiac_first` at 1 it must not join the
  // greetings again.
  await ZodiacMgr.instance.checkShowWelcome();
  expect([userSetting.zodiac_first, greetings.isZodiacWelcome]).toEqual([1, false]);
});

test('a player who taps the entrance again on a slow line sees the picker once', async () => {
  const opens = vi.spyOn(PopManagerNew.instance, 'open');
  // Holds back the answer about the camp, so that both taps fall into the time in which the game
  // doesn't know it yet.
  const arrives = holdNextAnswer(`${PATH}/info`);
  await taps(ENTRANCE);
  await pass(1.1);
  await taps(ENTRANCE);
  await arrives();
  await sees('选择你的属相');
  // Counts the calls rather than the visible dialogs, since a second picker on top of the first
  // would look the same.
  expect(opens).toHaveBeenCalledTimes(1);
});

test('the win dialog names no camp while the player has none', async () => {
  await winsWith();
  await sees('挑战成功');
});

test('the picker goes round, and the question names the camp that was picked', async () => {
  await open(popRes.select, {});
  await sees('猪');
  await does('panel/right');
  await sees('鼠');
  // The picker began at 猪, and one step right wrapped round to 鼠. Two steps left go back over 猪 to
  // 狗, so the wrap is tried in both directions.
  await does('panel/left', 'panel/left', '立即挑战');
  await sees('确定吗');
  expect([isSeen('狗'), isSeen('生肖乱斗')]).toEqual([true, false]);
});

test.each([
  [{ code: 10001 }, '选择阵营失败:10001'],
  [{ status: 502 }, '选择阵营失败'],
])('a join that fails with %o leaves the player in the hall', async (failure, toast) => {
  server.failures.set({ [`${PATH}/game_join`]: failure });
  await open(popRes.confirm, { index: 3 });
  await does('确定');
  // The dialog closes in spite of the failure, and the camp stays undefined because the server
  // never confirmed it.
  expect([toasts, PopManagerNew.instance.hasAnyPop(), ZodiacMgr.instance.campName]).toEqual([
    [toast],
    false,
    undefined,
  ]);
});

test('the win dialog names the player’s camp', async () => {
  // Camp 3 is 寅虎. The tests below still find the player in it, with today's level cleared.
  await clearsFor(game, 3);
  await winsWith();
  await sees('加入寅虎');
});

test('when the ranking fails to load, the dialog says so, starts no level and can be closed', async () => {
  server.failures.set({ [`${PATH}/match_info`]: { status: 502 } });
  // The second tap is on the button that would start a level, though no ranking has arrived.
  await does(ENTRANCE, '挑战限定关卡');
  expect([toasts, rows()]).toEqual([['获取排名信息失败'], []]);
  await does(CLOSE);
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
});

test('bars grow when they are first seen, and the first tap on close only ends their growth', async () => {
  await taps(ENTRANCE);
  await sees('container/camp');
  // Before the growth begins, the bars share the width of 100, whatever their counts.
  expect(new Set(widths())).toEqual(new Set([100]));
  await taps(CLOSE);
  const grown = widths();
  const counts = rows().map(({ numTxt }) => Number.parseInt(numTxt.text, 10));
  // A bar is 100 wide plus up to 292 in proportion to the first row, which leads. The leader ends
  // at 392, and a camp with half its count at 100 + 146 = 246.
  expect(grown.map(Math.round)).toEqual(counts.map((count) => Math.round(100 + (292 * count) / counts[0]!)));
  // One bar has the colour of the player's own camp, and it has to be the tiger's.
  expect(rows().flatMap(({ bar, nameTxt }) => (bar.tint === 0xff0300 ? nameTxt.text : []))).toEqual(['虎']);
  // Had the tap not ended the growth, the bars would still change during this time.
  await pass(1.1);
  expect(widths()).toEqual(grown);
  await does('今日已通关', CLOSE);
  expect(toasts).toEqual(['你今日已通关，明天再来']);

  await taps(ENTRANCE);
  await sees('container/camp');
  // On a second visit the leader has its full width at once, 100 + 292, because the growth was
  // already seen.
  expect(widths()[0]).toBe(392);
});

// The reward can be taken by its button or by closing the dialog, and both ways have to grant it
// once.
test.each(['获取排名奖励', CLOSE])(
  'a tap on %s shows yesterday’s reward once, even after a lost answer',
  async (way) => {
    await clearsFor(game, 3);
    await sleepsDays(game, 1);
    // Each failure strikes once: the first ranking is lost on its way back, and so is the first
    // attempt to remove the marker. Neither may cost the player the reward or give it twice.
    server.failures.set({
      [`${PATH}/match_info`]: { reply: 'cut', times: 1 },
      '/mibo/v1/game/remove_msg_marker': { status: 502, times: 1 },
    });
    await does(ENTRANCE, CLOSE);
    expect(toasts).toEqual(['获取排名信息失败']);
    await opensRanking(game);
    await sees('上轮生肖关卡通关排行');
    await does(way, 'item-new-pop/confirm');
    // The client's count has to equal the server's wallet. A reward counted twice on one side
    // would show here.
    expect([coins() > 0, coins()]).toEqual([true, server.wallet.count(uid, ItemId.PlanetCoin)]);
    await opensRanking(game);
    // Opened again, the ranking is today's and offers the level, so the reward isn't shown a
    // second time.
    expect(['今日生肖关卡通关排行', '挑战限定关卡'].map(isSeen)).toEqual([true, true]);
    await does(CLOSE);
    expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  },
);

test('at midnight an open ranking shows the winners, and then leads to the new level', async () => {
  await clearsFor(game, 3);
  await opensRanking(game);
  await sees('今日已通关');
  // Midnight passes while the dialog is open, and it has to change to the last round by itself.
  await game.sleeps(24);
  await sees('上轮生肖关卡通关排行');
  await pass(2.6);
  // The next night has winners, too, though the player hasn't taken this reward yet.
  await clearsFor(game, 3);
  await game.sleeps(24);
  await pass(5);
  // Two nights with winners have passed, so two item dialogs are confirmed in turn.
  await does('获取排名奖励', 'item-new-pop/confirm', 'item-new-pop/confirm');
  await opensRanking(game);
  await sees('挑战限定关卡');
});

test('after the end the button gives the last reward, and then only closes', async () => {
  await sleepsDays(game, 2);
  // This clear falls on the last day of the run. The night after it ends the event with a reward
  // still to be taken.
  await clearsFor(game, 3);
  // The game can't ask whether the event has ended, so it must tell by the clock.
  server.failures.set({ '/mibo/v1/game/activity/status': { status: 502 } });
  await sleepsDays(game, 1);
  await opensRanking(game);
  await does('help');
  expect(game.texts().join()).toContain('1月11日至1月17日');
  await does('dialog-zodiac-rule/panel/close', '获取排名奖励', 'item-new-pop/confirm');
  await opensRanking(game);
  await does('已结束');
  await answers();
  // The button for the ended event must not start a level, so the server's table of games stays
  // empty.
  expect([PopManagerNew.instance.hasAnyPop(), toasts, server.store.table('games').size]).toEqual([false, [], 0]);
});

test('after the end a player without a camp sees the ranking instead of the picker', async () => {
  // Removes the camp on the server alone. The event is still over from the test before, so no day
  // has to pass here.
  server.store.transaction(() => server.store.table('zodiacCampers').delete(uid));
  await opensRanking(game);
  await does('已结束');
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
});

test('the button disappears when the run ends; a reload announces the next run, unless it is switched off', async () => {
  // One more day takes the player past the time in which the ended event still shows its ranking.
  await sleepsDays(game, 1);
  await pass(1);
  expect(isSeen(ENTRANCE)).toBe(false);
  // After 47 more days the next run is near enough to be announced, but its button does nothing
  // except close the dialog.
  await sleepsDays(game, 47);
  await game.backToHall();
  await does(ENTRANCE, '敬请期待');
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  await game.switches({ zodiac_open: false });
  await game.backToHall();
  await pass(1);
  expect(isSeen(ENTRANCE)).toBe(false);
});
