/*
 * Plays the dinner through the real dialogs against a test server: tasks, invitations, draws, the
 * address form and the closing day. The tests share one game, one player and one manager, and what
 * the server stores lasts from test to test. Tests that need an untouched dinner therefore delete
 * the player's row in `dinner/guests` first, and some rely on what an earlier one left behind.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { Node } from '#engine';
import { answers, pass, stage } from '#engine/testing';
import { playIn } from '#host/testing';
import { sleepsDays } from '#live/testing';
import { PreNewYearRewardType } from '#schema/dinner';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { rigDinner } from '../../../server/features/reunion-dinner/testing';
import { TestPlayer } from '../../../server/testing';
import { Block } from '../block/block.api';
import { PreNewYearDataManager } from './pre-new-year-data-manager';
import { DialogPreNewYearMain } from './table/dialog-pre-new-year-main';
import { dinnerDay, earnsCards } from './testing';

const game = await playing(dinnerDay);
const { server, uid, sees, isSeen, does, types, toasts } = game;
const { Code, Goods, Items } = PreNewYearRewardType;
const manager = PreNewYearDataManager.instance;

test('without a card nothing is drawn, and without the player’s link nothing is shared', async () => {
  const app = playIn(Platform.wx);
  // Without an answer here the share id stays unknown, so `anniversaryShare` gives false and
  // nothing may reach WeChat.
  server.failures.set({ '/mibo/v1/game/invite/info': { status: 500 } });
  await does('年夜饭', '抽奖', 'task-2/go');
  expect([toasts, app.calls('shareAppMessage')]).toEqual([['暂无抽奖次数', '拉取任务失败，请稍后重试'], []]);
  server.failures.set({});
  // Once the server answers again, the same tap shares a link with the player's own share id.
  await does('task-2/go');
  expect(app.calls('shareAppMessage')).toMatchObject([
    { query: expect.stringContaining(`shareId=${server.invitations.linkOf(uid)}`) },
  ]);
});

test('a task that can’t be done here says why', async () => {
  await does('年夜饭', 'task-1/go');
  expect(toasts).toEqual(['请在微信小游戏中预约直播']);
});

test('opening a friend’s link counts for the friend’s dinner, but not if the link asks for a card', async () => {
  const app = playIn(Platform.wx);
  await game.backToHall();
  // The link must belong to somebody else, so a second player enters the same server.
  const shareId = server.invitations.linkOf((await TestPlayer.enter(server, 'test654321')).uid);
  // A link that asks for a card carries a `shareType`; the same link without it must count.
  app.shows({ scene: 1007, query: { shareId, shareType: 'card_gain', ts: '1' } });
  await pass(1);
  expect(toasts).not.toContain('助力成功');
  app.shows({ scene: 1007, query: { shareId, ts: '2' } });
  await pass(1);
  expect(toasts).toContain('助力成功');
});

test('a link that starts the game counts, too', async () => {
  const shareId = server.invitations.linkOf((await TestPlayer.enter(server, 'test654322')).uid);
  // The link comes with the launch options here, not with a later return to the game, which is the
  // other way in.
  playIn(Platform.wx, { getLaunchOptionsSync: { scene: 1007, query: { shareId } } });
  await game.backToHall();
  await pass(1);
  // The inviter's row, not the player's, must hold the friend.
  expect(server.store.table('dinner/guests').get(server.invitations.inviterOf(shareId)!)).toMatchObject({
    friends: [uid],
  });
});

test('three tasks give a code to copy, goods with an address that no log sees, and a block', async () => {
  const report = vi.spyOn(analytics, 'reportTACommon');
  // The prizes are fixed in this order, so the first draw gives the code, the second the goods and
  // the third the block.
  const app = await earnsCards(game, Code, Goods, Items);
  expect(app.calls('reserveChannelsLive')).toMatchObject([{ noticeId: 'notice-1' }]);
  await does('抽奖', '一键复制', '点击跳转绑定', 'preNewYear-prizeDetail/panel/close');
  // After one draw the list holds a single prize, so index 0 is the one on show.
  expect(app.calls('setClipboardData')).toMatchObject([{ data: manager.preNewYearPlayerInfo!.rewardList[0]!.content }]);
  expect(app.calls('navigateToMiniProgram')).toHaveLength(1);
  // 1 is `Entrance`, 2 `Live` and 5 `Draw`; only the draw has a `desc`, the prize's title.
  expect(report.mock.calls.flatMap(([key, told]) => (key === 'scratchcard_click' ? [told] : []))).toEqual([
    ...[1, 2, 1].map((action) => ({ action })),
    { action: 5, desc: manager.preNewYearPlayerInfo!.rewardList[0]!.title },
  ]);

  // The spies start before the address is typed, and watch both the console and `Log`, so words
  // that reach either one are found.
  const lines = (['log', 'info', 'warn', 'error', 'debug'] as const).map((level) => vi.spyOn(console, level));
  const traces = [vi.spyOn(Log, 'Info'), vi.spyOn(Log, 'Warn')];
  // The form is first sent empty. The server refuses it, which gives the first of the two form
  // toasts checked below.
  await does('抽奖', '填写地址', '提交');
  for (const [field, words] of [
    ['name', '安小满'],
    ['phone', '13812345678'],
    ['address', '咪波村1号'],
  ] as const)
    await types(`panel/${field}`, words);
  // Opening the form again from the list must show the saved address.
  await does('提交', 'my-prizes', '修改地址');
  await sees('咪波村1号');
  await does('preNewYear-info/panel/close', 'preNewYear-myPrize/panel/close');
  expect(JSON.stringify([...lines, ...traces].map(({ mock }) => mock.calls))).not.toMatch(
    /安小满|13812345678|咪波村1号/,
  );
  vi.restoreAllMocks();

  // Taken before the draw, since the block has to be one that the player still lacks.
  const [block] = server.blocks.lacking(uid);
  // The third card gives the block. The last tap finds no card left and adds the final toast.
  await does('抽奖', 'preNewYear-prizeDetail/panel/close', '抽奖');
  expect(toasts).toEqual(['已复制到剪贴板', '填写失败', '填写成功', '暂无抽奖次数']);
  expect(Block.manager!.getHaveBlockList()).toContain(block);
});

test('the address form can be left when the server doesn’t answer', async () => {
  // Without a local record the form has to ask the server, whose answer is cut; the close button
  // must work all the same.
  manager.preNewYearPlayerInfo = undefined;
  server.failures.set({ [messagePaths.logic]: { reply: 'cut' } });
  await game.open(ResConfig.preNewYearInfo, {});
  await does('preNewYear-info/panel/close');
  expect(isSeen('填写信息')).toBe(false);
});

test('a booking and a draw whose answers are lost are shown as the server has them', async () => {
  server.store.table('dinner/guests').delete(uid);
  rigDinner(server, uid, Items);
  const [block] = server.blocks.lacking(uid);
  // Only the next answer is lost. The server has already acted by then, so its state and the
  // client's differ until the client asks again.
  const losesAnswer = () => server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  const count = () => game.shown(DialogPreNewYearMain).scatchNumLabel.text;
  playIn(Platform.wx);
  await does('年夜饭');
  losesAnswer();
  await does('task-1/go');
  // The booking's own answer never came, so the card and the finished task must come from a new
  // read.
  expect([count(), isSeen('已完成')]).toEqual(['1', true]);
  losesAnswer();
  await does('抽奖', 'my-prizes');
  await sees('限定砖块兑换卡');
  expect([count(), Block.manager!.getHaveBlockList().includes(block!)]).toEqual(['0', true]);
});

test('a player who leaves before a draw is answered still sees the prize, but not during a game', async () => {
  server.store.table('dinner/guests').delete(uid);
  rigDinner(server, uid, Items);
  playIn(Platform.wx);
  await does('年夜饭', 'task-1/go');
  // Bound before the spy takes its place; otherwise the mock would call itself.
  const draw = manager.getRewardDataList.bind(manager);
  let arrives!: () => void;
  const late = new Promise<void>((done) => {
    arrives = done;
  });
  // The request itself waits for `arrives`, so the draw is still open when the dialogs are closed.
  const spy = vi.spyOn(manager, 'getRewardDataList').mockImplementation(() => late.then(draw));
  onTestFinished(() => spy.mockRestore());
  await does('抽奖');
  PopManagerNew.instance.closeAll();
  // A node with `InPlay` makes the game count as running.
  const board = stage.root.addChild(new Node('board'));
  board.add(InPlay);
  arrives();
  await answers();
  await pass(2);
  // One draw was made, and no dialog opened over the running game.
  expect([spy.mock.calls.length, PopManagerNew.instance.hasAnyPop()]).toEqual([1, false]);
  // With the board gone, the held-back prize may appear.
  board.destroy();
  await sees('限定砖块兑换卡');
});

test('an old answer that arrives after a booking takes away neither the card nor the address', async () => {
  server.store.table('dinner/guests').delete(uid);
  // Holds the answer to the read on the next line, while the booking and the address after it go
  // through.
  const arrives = holdNextAnswer(messagePaths.logic);
  const info = manager.getUserInfoData(true);
  await answers();
  await manager.reqLiveReservation();
  await manager.reqFillAddress('安小满', '13812345678', '咪波村1号');
  await arrives();
  // The held answer knows of neither change, yet the read must end with the card and the address.
  expect(await info).toMatchObject({ scratchCardCount: 1, address: '咪波村1号' });
});

test('a finished task says so, even where it can’t be done', async () => {
  // The booking in the test before this one has finished task 1. The platform isn't WeChat, so the
  // check for a finished task must come before the one for the platform.
  await does('年夜饭', 'task-1/go');
  expect(toasts).toEqual(['任务已完成']);
});

test('the table stays open for a day after the dinner, with its dates, and then closes', async () => {
  await does('年夜饭');
  // The rules name 14 days, from 20 January to 2 February. The table is still open after the 14
  // days slept here, and the further `sleeps(24)` closes it.
  await sleepsDays(game, 14);
  await does('help');
  expect(game.texts().join()).toContain('1月20日00:00至2月2日23:59');
  await does('preNewYear-rule/panel/close');
  await game.sleeps(24);
  await pass(2);
  expect(isSeen('咪波年夜饭')).toBe(false);
});
