/*
 * Plays whole visits to the stack-card pool against a test server and checks what players see, pay
 * and receive. One game and one server, made at module level, serve the tests, so balances are
 * compared with a value read earlier in the same test and not with fixed amounts. Failures are
 * injected on the server's side, by failing, cutting, delaying or holding an answer, and time is
 * moved on with pass and sleeps.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { setUniversalMaskValue, UniversalMaskE } from '#core/player/user-setting';
import { timeLeftText } from '#core/text/time-texts';
import { sounds } from '#engine';
import { answers, pass, run, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { GameMap } from '#messages/level-map';
import { ItemId } from '#schema/items';
import { gamePaths, messagePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { holdNextAnswer, playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { writeMap } from '../../../server/services/day-levels';
import { coins } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { hangFiles } from '../../testing/hold-files';
import { Block } from '../block/block.api';
import { MainPlanetClickEvent } from '../planet/planet.api';
import { StackCardMgr } from './flow/stack-card-mgr';
import { StackCardLoadMask } from './lobby/stack-card-load-mask';
import { getNumberFromTime } from './pops/end-pop';
import { StackCardLoadingEvent, StackCardQuitGameEvent, StackCardStartGameEvent } from './stack-card-config';
import { entersPool, mayPlay, startsPool } from './testing';

// Games are free on the first two days.
const game = await playing({ activities: ['stack-card'], give: [coins(2000)] });
const { server, uid, taps, sees, isSeen, toasts } = game;
/**
 * Reads the server's wallet, not the client's count, so a payment shows here as soon as the server
 * has booked it, even if its answer is still on the way.
 */
const purse = () => server.wallet.count(uid, ItemId.PlanetCoin);
const music = () => sounds.playing[0];
afterEach(() => void vi.restoreAllMocks());

test('a player who wants to play in a guild but has none is offered one', async () => {
  const offered = vi.fn();
  MainPlanetClickEvent.once(offered);
  await pass(0.2);
  await taps('多捞点/body');
  await taps('在小星球游玩');
  await pass(2);
  expect(offered).toHaveBeenCalledWith(expect.objectContaining({ isForce: true, isQuickJoin: true }));
  // The player must be led to the guild offer alone, with neither the free dialog nor the lobby
  // opened along the way.
  expect([isSeen('免费畅玩'), isSeen('lobby/start')]).toEqual([false, false]);
});

test('at the weekend a player without a guild plays from the hall for nothing, until that time is over', async () => {
  const before = purse();
  await setUniversalMaskValue(UniversalMaskE.StackCardGuild, true);
  await pass(0.2);
  await taps('多捞点/body');
  await taps('免费畅玩');
  await sees('game/board');
  const flow = game.shown(StackCardMgr);
  await mayPlay(flow);
  flow.GMWin();
  await sees('100%');
  await pass(3);
  await taps('confirm');
  await taps('返回首页');
  await sees('main/guild');
  // Start and win together leave the purse unchanged: nothing was charged, and this win paid no
  // coins.
  expect(purse()).toBe(before);

  await game.backToHall();
  await entersPool(game);
  expect([isSeen('限时免费'), isSeen('-200')]).toEqual([true, false]);
  // Moves the clock past the two free days. The price of 200 then has to appear in the lobby that
  // is already open.
  await game.sleeps(48);
  expect([isSeen('开始挑战'), isSeen('-200')]).toEqual([true, true]);
});

test('a player pays nothing if the map is missing or has no stages, and once for several taps while it loads', async () => {
  const flow = await entersPool(game);
  const before = purse();
  const bare = writeMap(new GameMap({ levelData: { 1: { list: [{ type: 1, layerNum: 1 }] } } }));
  // The first failure brings no map at all. The second is a successful answer that names a map
  // without stages, which loadMap turns down by itself. Both must end in the same toast before any
  // coins are taken.
  for (const failure of [{ code: 10001 }, { body: { err_code: 0, data: { map_md5: [bare] } } }]) {
    server.failures.set({ [gamePaths.stackCard.start]: { ...failure, times: 1 } });
    await taps('开始挑战');
    await pass(1.1);
    expect([toasts.pop(), purse()]).toEqual(['地图获取失败，请稍后重试！', before]);
  }
  // Figures that never load leave only the limit of 15 seconds to end the wait, hence the 15.1
  // below. The mock holds for one call, so the next start loads the real ones.
  vi.spyOn(flow, 'loadFigures').mockReturnValueOnce(new Promise(() => {}));
  await taps('开始挑战');
  await pass(15.1);
  expect([toasts.pop(), purse()]).toEqual(['地图获取失败，请稍后重试！', before]);
  const started = vi.spyOn(flow.uiMgr, 'enterGame');
  // The second event arrives while the map is loading, and the third after some answers have come
  // in, so that a later stage of the start is covered, too. Only one of the three may lead to a
  // game and a payment of 200.
  StackCardStartGameEvent.emit();
  StackCardStartGameEvent.emit();
  await answers();
  StackCardStartGameEvent.emit();
  await mayPlay(flow);
  expect([started.mock.calls.length, purse()]).toEqual([1, before - 200]);
});

test('a game whose figures could not be loaded begins with the first tap after the line is back', async () => {
  const mendLine = hangFiles(/stack-card_spine/);
  const flow = await entersPool(game);
  // Both waits are longer than the 15 seconds after which loading is given up. The second toast
  // shows that the first failure has left the start button usable.
  for (const seconds of [16, 26]) {
    await taps('lobby/start');
    await pass(seconds);
  }
  expect(toasts).toEqual(Array(2).fill('地图获取失败，请稍后重试！'));
  mendLine();
  await taps('lobby/start');
  await pass(5);
  expect(flow.isPlaying).toBe(true);
});

/**
 * The server does its work and only the reply is lost, as the given-up win further down shows by
 * its coins. It affects just the next planet message, so asking again succeeds.
 */
const losesAnswer = () => server.failures.set({ [messagePaths.planet]: { reply: 'cut', times: 1 } });
/**
 * A failed expect throws, and until repeats the check, so this waits for client and server to
 * agree on the goods.
 */
const agreesOnGoods = () => until(() => expect(differencesIn(game)).toEqual([]));

test('with each answer lost once and the server restarted, the player pays once and is rewarded once', async () => {
  const before = { coins: purse(), lacking: server.blocks.lacking(uid).length };
  const flow = await entersPool(game);
  losesAnswer();
  await taps('开始挑战');
  await taps('确定');
  await mayPlay(flow);
  // The client's count must match the server's, too: the repeated request must not take the price
  // from either of them twice.
  expect([purse(), ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)]).toEqual([before.coins - 200, purse()]);

  // After the restart, the server must still know of the paid game, or the win could not be
  // settled.
  await server.restart();
  losesAnswer();
  flow.GMWin();
  await taps('确定');
  await sees('100%');
  await pass(3);
  await taps('confirm');
  losesAnswer();
  await taps('返回首页');
  await taps('确定');
  await sees('lobby/time');
  await taps('开始挑战');
  expect(toasts.pop()).toBe('今日已过关,明天再来吧!');
  // The prize is a block that the player lacked, so the list gets shorter by exactly one. A reward
  // given twice would make it two.
  expect([purse(), server.blocks.lacking(uid).length]).toEqual([before.coins - 200, before.lacking - 1]);
  await agreesOnGoods();
});

test.each([
  ['asked for again', '确定', '100%'],
  ['given up', '取消', 'lobby/start'],
])('a win whose answer was lost, and that is %s, pays its coins once and leads on', async (_, choice, place) => {
  // A pool that was passed today cannot be started again, so a new day has to begin first.
  await game.sleeps(24);
  // With no block left to win, the server pays the prize in coins.
  vi.spyOn(server.blocks, 'lacking').mockReturnValue([]);
  const flow = await startsPool(game);
  // Read after the start was paid for, so the 200 at the end are the prize alone.
  const before = purse();
  losesAnswer();
  flow.GMWin();
  await sees('网络异常，是否重试');
  // Checked while the dialog is still open: the coins have to arrive even before the player
  // decides whether to ask again.
  await agreesOnGoods();
  await taps(choice);
  await sees(place);
  await agreesOnGoods();
  expect(purse()).toBe(before + 200);
});

test('coins that arrive while the server answers a start are counted', async () => {
  await game.sleeps(48);
  const flow = await entersPool(game);
  const arrives = holdNextAnswer(messagePaths.planet);
  const before = purse();
  await taps('开始挑战');
  // From here on the server has taken the price, while its answer is held back from the client.
  await until(() => expect(purse()).toBe(before - 200));
  // Say the player had 1000 coins: the held answer was made at 800, then 30 arrive, and 830 is
  // right. Taking the count from the answer as it stands would lose the 30.
  ItemDataManager.instance.book(server.wallet.grant(uid, [coins(30)]));
  await arrives();
  await mayPlay(flow);
  await agreesOnGoods();
});

test('a player cannot leave while a game is being paid for', async () => {
  await game.sleeps(24);
  const flow = await entersPool(game);
  const arrives = holdNextAnswer(messagePaths.planet);
  const before = purse();
  await taps('开始挑战');
  await until(() => expect(purse()).toBe(before - 200));
  await taps('bar/exit');
  expect(toasts).toEqual(['正在准备，请稍候']);
  await arrives();
  await mayPlay(flow);
});

test('a player who left while the line was slow can start at the next visit', async () => {
  await game.sleeps(24);
  // Set before the lobby opens, so that it catches the first planet request of the first visit,
  // which stays unanswered until the end of the test.
  const arrives = holdNextAnswer(messagePaths.planet);
  vi.spyOn(await entersPool(game), 'loadFigures').mockReturnValueOnce(new Promise(() => {}));
  StackCardStartGameEvent.emit();
  // Less than the 15 seconds of patience, so the first visit is still waiting for its figures when
  // the player leaves. That wait must not block the start of the second visit.
  await pass(7);
  await taps('bar/exit');
  await game.backToHall();
  const flow = await entersPool(game);
  await taps('lobby/start');
  await mayPlay(flow);
  expect(toasts).toEqual([]);
  await arrives();
});

test('a player who leaves while a win is settled gets the reward all the same', async () => {
  await game.sleeps(24);
  const flow = await startsPool(game);
  const before = server.blocks.lacking(uid);
  // The delay keeps the answer away long enough for the quit event to come first. reqEndGame does
  // not ask whether the visit is still valid, so the reward is claimed regardless.
  server.failures.set({ [messagePaths.planet]: { delay: 0.3 * SECOND, times: 1 } });
  flow.GMWin();
  StackCardQuitGameEvent.emit();
  run(2);
  expect(flow.isValid).toBe(false);
  await sees('main/guild');
  // Finds the blocks that the server has granted meanwhile. There must be exactly one, and the
  // client must have it as well.
  const won = before.filter((id) => !server.blocks.lacking(uid).includes(id));
  expect(won.map((id) => use(Block)!.judgeBlockHave(id))).toEqual([true]);
});

test("giving up leads to the lobby, except in the tutorial; the pool's music ends when the player leaves", async () => {
  await game.sleeps(24);
  const flow = await startsPool(game, { isNew: true });
  await taps('controls/settings');
  expect(toasts.pop()).toBe('请先完成新手引导');
  // Winning the tutorial leads straight into the next level, where the settings no longer refuse
  // to open.
  flow.GMWin();
  await mayPlay(flow);
  await pass(4);
  await taps('controls/settings');
  await taps('放弃挑战');
  await sees('lobby/start');
  expect(music()).toMatch(/^stack-card\/sound\/bg[01]$/);
  await pass(2);
  await taps('bar/exit');
  await sees('main/guild');
  await pass(1);
  expect(music()).toBe('audio/music/main_music');
});

test('a slow request blocks touches after half a second, shows that after one, and unblocks them by itself', async () => {
  await entersPool(game);
  const { takeEffectNode: cover } = game.shown(StackCardLoadMask);
  const seen: string[] = [];
  StackCardLoadingEvent.emit(true);
  // The checks fall at 0.4, 0.8, 1.2, 6.3 and 6.7 seconds. As nobody emits false, the last one
  // shows that the mask gives up by itself.
  for (const seconds of [0.4, 0.4, 0.4, 5.1, 0.4]) {
    await pass(seconds);
    seen.push(cover.active ? `blocks ${cover.opacity}` : 'free');
  }
  expect(seen).toEqual(['free', 'blocks 0', 'blocks 255', 'blocks 255', 'free']);
});

test("a win is sent to WeChat's ranking of friends, which the lobby offers only there", async () => {
  await entersPool(game);
  expect(isSeen('好友排行')).toBe(false);
  await game.backToHall();
  const messages: { event: string; scoreObjString: string }[] = [];
  playIn(Platform.wx, { getOpenDataContext: () => ({ postMessage: (message: never) => messages.push(message) }) });
  (await startsPool(game)).GMWin();
  await sees('100%');
  const updates = messages.filter(({ event }) => event === 'update-stackCardRank');
  // The first update comes from the win count that the lobby loads, the second from the win
  // itself, which adds one to that count.
  const [before, after] = updates.map(({ scoreObjString }) => JSON.parse(scoreObjString).score);
  expect(after).toBe(before + 1);
  await pass(3);
  for (const each of ['confirm', '返回首页', '好友排行']) await taps(each);
  await sees('好友上岸榜');
});

test.each([
  ['12:00', 10 / 40, 26.25],
  ['01:00', 20 / 40, 52.29],
  ['00:59', 0, 0],
  ['12:00', 'won', 97.5],
  ['00:00', 'won', 100],
] as const)('at %s a game with the progress %s has beaten %d percent', (time, progress, percent) => {
  // A time without a zone is read as local time, so the hour is the same on whichever machine the
  // test runs.
  expect(getNumberFromTime(new Date(`2026-01-05T${time}`), progress)).toBe(percent);
});

test('the time until tomorrow has hours and minutes, and in the last hour seconds', () => {
  // 7168 seconds are 1 hour, 59 minutes and 28 seconds; the 28 are dropped as long as hours are
  // shown.
  expect([7168, 28].map(timeLeftText)).toEqual(['剩余时间：01时59分', '剩余时间：00分28秒']);
});
