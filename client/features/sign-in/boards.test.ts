/*
 * Plays the two ten-day boards, the garland and the bags, against a test server and checks what
 * the player sees and receives. One game is shared, so the tests have to run in order: signed days
 * and spent diamonds carry over, and `daysPass` moves the run on from day three to day ten and
 * then past its end. Failures set on the server and held messages imitate a bad network. The
 * decorations at the end need none of this and move on a bare stage.
 */
import { expect, test, vi } from 'vitest';
import { sleep } from '#core/calls';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { type NoData, ResConfig, type ResStruct } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { assets, Node, stage } from '#engine';
import { press } from '#engine/onlooker';
import { pass, run, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { C2LS_GetBlessingInfo } from '#messages/activity';
import { C2LS_DiamondCostConfig } from '#messages/shop';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { holdNextAnswer, holdNextRequest, loseAnswers, playing, watchLimits } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { aCostume, diamonds } from '../../../server/services/gifts';
import { TestPlayer } from '../../../server/testing';
import { differencesIn } from '../../testing/goods';
import { Ads } from '../ads/ads.api';
import { Anniversary2ndSignDecoration, DecorateMoveType } from './anniversary/anniversary-sign-decoration';
import { AnniversarySignMgr } from './anniversary/anniversary-sign-mgr';
import { Anniversary2ndSignPop } from './anniversary/anniversary-sign-pop';
import { DialogSpringSign } from './spring/dialog-spring-sign';
import { SpringSignMgr } from './spring/spring-sign-mgr';
import { daysPass } from './testing';

// The tests follow one player from the third day of a spring run on. The player already owns the costume in the fifth
// bag. At the start, the answer about the garland is lost. The game has to ask again before it can show the red dot.
const game = await playing({
  day: 3,
  activities: ['spring-sign-in'],
  give: [diamonds(4), aCostume(2604)],
  before: () => loseAnswers(C2LS_GetBlessingInfo),
});
/**
 * `toasts` is often compared as a whole, so it has to be empty when a test begins.
 */
const { server, uid, taps, sees, isSeen, shown, toasts } = game;
const [GARLAND, BAGS] = ['周年签到/body', '神龙福袋/body'];
/**
 * The bags are signed by this path, the garland through `messagePaths.logic`, so the two can be
 * made to fail separately.
 */
const AWARD = '/mibo/v1/game/activity/blessing_award';

const dot = () => RedDotManager.instance.getRedDotCount('game,anniversarySignIn');
/**
 * Gives indexes that count from zero: when only the third day is signed, the result is [2].
 */
const marked = (marks: Node[]) => marks.flatMap(({ active }, day) => (active ? day : []));
const stars = () => marked(shown(Anniversary2ndSignPop).item.map(({ claimedTag }) => claimedTag));
const bags = () => marked(shown(DialogSpringSign).slots.map(({ got }) => got));

test('opening the garland signs today, and the player cannot leave before the present is open', async () => {
  await sees(GARLAND);
  await until(() => expect(dot()).toBe(1));
  // The first question fails late. Before that the board is opened anew, as at midnight, even while the present opens.
  const board = AnniversarySignMgr.instance;
  // This fails 1.5 seconds after the tap, when `init` has run again and a present is opening. The
  // older run of `init` has to return quietly, or it would report a failure and close the board.
  vi.spyOn(board, 'reqInfo').mockImplementationOnce(() => sleep(1.5 * SECOND).then(() => undefined));
  await taps(GARLAND);
  // Three seconds in all, less than the 0.3 + 3.17 that the fade and the present take, so the
  // present still covers the close button.
  for (const seconds of [1, 2]) {
    openDialog(board.resConfig.AnniversarySignPop);
    await pass(seconds);
  }
  expect(() => press('close')).toThrow('covers');
  expect(differencesIn(game)).toEqual([]);
  await taps('confirm');
  expect([stars(), dot()]).toEqual([[2], 0]);
  await taps('signed2');
  expect(toasts).toEqual(['您当天已签到成功']);
  await taps('close');
  expect(isSeen('周年庆签到')).toBe(false);
});

test('a make-up costs three diamonds, and a player with too few is led to the store', async () => {
  await taps(GARLAND);
  // Today is signed already, so no present opens and the board just scrolls for 0.2 seconds.
  await pass(1);
  // While the price is unknown, the dialog must not show x0. It is declined and opened once more,
  // which brings the real price.
  loseAnswers(C2LS_DiamondCostConfig);
  await taps('resign0');
  await pass(1);
  expect(isSeen('x0')).toBe(false);
  await taps('不，谢谢');
  await pass(1);
  await taps('resign0');
  await sees('x3');
  await taps('make-up');
  await taps('confirm');
  // Four diamonds less three leave one, too few for the make-up of the second day below.
  expect([stars(), server.wallet.count(uid, ItemId.Diamond)]).toEqual([[0, 2], 1]);
  expect(differencesIn(game)).toEqual([]);
  await taps('resign1');
  await taps('make-up');
  expect(toasts).toEqual(['补签失败 钻石不足']);
  expect(PopManagerNew.instance.isPopExist(ResConfig.dialogPlanetCoinShop)).toBe(true);
});

test("the player opens today's bag; after its card and rewards the missed bags are offered for a video", async () => {
  await taps(BAGS);
  await sees('签到');
  // Two days were missed, but no make-up is offered before today's bag is open.
  expect([bags(), isSeen('补签')]).toEqual([[], false]);
  await taps('签到');
  await taps('领取奖励');
  await taps('confirm');
  await pass(2);
  await taps('已签到');
  expect([bags(), toasts]).toEqual([[2], ['今天已签到，明天再来吧']]);

  const app = playIn(Platform.wx);
  // The first video is broken off, which brings a message and no prize. The next try succeeds for
  // index 1, so index 0 stays on offer.
  app.videos.push('quit');
  await taps('resign1');
  await taps('make-up');
  await until(() => toasts.includes('获取失败,请稍候重试'));
  await pass(3);
  await taps('make-up');
  await taps('领取奖励');
  await taps('confirm');
  await pass(1);
  expect([bags(), isSeen('resign0'), isSeen('resign1')]).toEqual([[1, 2], true, false]);
  expect(differencesIn(game)).toEqual([]);
});

test('a missed bag needs no second video when the request after the first one was lost, or is slow', async () => {
  // A spy without an implementation passes its calls on, so the video still plays while it is
  // counted.
  const watch = vi.spyOn(use(Ads)!, 'watchAdV2');
  const path = '/mibo/v1/game/activity/resigning';
  // Fails once, after the video has been watched. The second round through the dialog has to
  // remember that video.
  server.failures.set({ [path]: { status: 502, times: 1 } });
  await pass(2);
  for (const each of [BAGS, 'resign0', 'make-up']) await taps(each);
  await pass(2);
  const arrives = holdNextAnswer(path);
  for (const each of [BAGS, 'resign0', 'make-up']) await taps(each);
  await pass(2);
  // Tapped while the answer is still held. A video started here would raise the count below to 2.
  await taps('make-up');
  await arrives();
  for (const each of ['领取奖励', 'confirm']) await taps(each);
  await pass(1);
  expect([bags(), watch.mock.calls.length]).toEqual([[0, 1, 2], 1]);
});

test('after a lost answer both boards show the day as signed, and the player has its prize', async () => {
  await daysPass(game, 1);
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 }, [AWARD]: { reply: 'cut' } });
  await taps(GARLAND);
  await pass(1);
  // When a sign brings no items, the garland asks for the days again. The server has signed day
  // four, so index 3 is marked although no present was opened.
  expect([stars(), dot()]).toEqual([[0, 2, 3], 0]);
  await taps('close');
  await taps(BAGS);
  await taps('签到');
  expect([isSeen('返回'), toasts.at(-1)]).toEqual([false, '签到失败']);
  await pass(1);
  await taps(BAGS);
  await sees('已签到');
  expect(bags()).toEqual([0, 1, 2, 3]);
  expect(differencesIn(game)).toEqual([]);
});

test('a card whose texts never load still has its button, and a prize in coins marks the day, too', async () => {
  await daysPass(game, 1);
  // Bound before the spy takes its place. Calling `assets.load` inside the mock would make it call
  // itself without end.
  const load = assets.load.bind(assets);
  const slow = vi
    .spyOn(assets, 'load')
    .mockImplementation((path, kind) =>
      path.includes('letters/blessings') ? new Promise(() => {}) : load(path, kind),
    );
  await taps(BAGS);
  await taps('签到');
  await taps('领取奖励');
  slow.mockRestore();
  // This is the fifth day, whose costume the player already owns, so the prize arrives as coins.
  await sees('x200');
  await taps('confirm');
  await pass(3);
  expect(bags()).toEqual([0, 1, 2, 3, 4]);
  expect(differencesIn(game)).toEqual([]);
});

test('a board of bags that stays open over night offers the new day; a player who leaves while the bag opens gets the prize', async () => {
  await taps(BAGS);
  // Midnight passes with the board open. It isn't closed or opened anew before the new day is
  // signed.
  await daysPass(game, 1);
  await taps('签到');
  await taps('返回');
  await taps('领取奖励');
  await taps('confirm');
  expect(differencesIn(game)).toEqual([]);
});

test('a player can leave a board after ten seconds when the server never answers', async () => {
  await daysPass(game, 1);
  const runOut = watchLimits();
  server.failures.set({ [messagePaths.logic]: { reply: 'never', times: 1 } });
  await taps(GARLAND);
  // Has no effect yet: `isSigning` stays true until the request has ended, and the close button
  // does nothing until then.
  await taps('close');
  expect(isSeen('周年庆签到')).toBe(true);
  await runOut();
  await pass(1);
  await taps('close');
  expect([isSeen('周年庆签到'), toasts]).toEqual([false, ['网络异常，请稍后再试']]);
  expect(differencesIn(game)).toEqual([]);
});

test('a bag that was opened on another device is shown as signed, and its prize counts', async () => {
  await taps(BAGS);
  await sees('签到');
  // Carries the same token, so it acts as the same player. The open board doesn't hear of this
  // claim and still offers the sign.
  const elsewhere = Object.assign(new TestPlayer(server), { token: getUserData().token });
  await elsewhere.fetch(AWARD, {});
  await taps('签到');
  await pass(1);
  await taps(BAGS);
  await sees('已签到');
  expect(differencesIn(game)).toEqual([]);
});

test('a garland that is open at midnight signs the new day', async () => {
  await taps(GARLAND);
  await pass(1);
  // Compared with the count after midnight, so it doesn't matter which earlier days were signed.
  const before = stars().length;
  await daysPass(game, 1);
  await taps('confirm');
  expect([stars().length, differencesIn(game)]).toEqual([before + 1, []]);
});

test('bags that are opened again before the sign is answered show the day as signed', async () => {
  await taps(BAGS);
  // Holds back the answer but not the request. The server has signed the day by the time the board
  // is opened again, though the client has yet to receive the prize.
  const arrives = holdNextAnswer(AWARD);
  await taps('签到');
  await taps('返回');
  await pass(2);
  await taps(BAGS);
  await sees('已签到');
  await arrives();
  await taps('领取奖励');
  await taps('confirm');
  expect([isSeen('已签到'), differencesIn(game)]).toEqual([true, []]);
});

test.each<[string, string, { reqInfo(): Promise<unknown> }, ResStruct<NoData>]>([
  ['a garland', GARLAND, AnniversarySignMgr.instance, AnniversarySignMgr.instance.resConfig.AnniversarySignPop],
  ['the board of bags', BAGS, SpringSignMgr.instance, ResConfig.dialogSpringSign],
])('when its first question is lost, %s can still be opened by a newer one', async (_, entrance, board, res) => {
  // Keeps the real method for the second question, since the spy below replaces it on the manager.
  const ask = board.reqInfo.bind(board);
  // The older question fails after one second, the newer one is answered after two. If the failure
  // counted, the board would be closed and `toasts` would hold a message.
  vi.spyOn(board, 'reqInfo')
    .mockImplementationOnce(() => sleep(SECOND).then(() => undefined))
    .mockImplementationOnce(() => sleep(2 * SECOND).then(ask));
  await taps(entrance);
  openDialog(res);
  await pass(3);
  expect([PopManagerNew.instance.isPopExist(res), toasts]).toEqual([true, []]);
});

test('a player gets the prize and can leave, even if the animation of the present fails', async () => {
  await daysPass(game, 1);
  await taps(GARLAND);
  // The spy needs an open board, so it comes after the tap. It is still in time, because the
  // dimming takes 0.3 seconds before `playQueue` is called.
  vi.spyOn(shown(Anniversary2ndSignPop).receiveSpine, 'playQueue').mockImplementation(() => {
    throw new Error('broken');
  });
  // `unwrap` shows the rewards in its `finally`, and `claim` catches the error and resets
  // `isSigning`. Without the first there would be nothing to confirm, without the second the board
  // couldn't be closed.
  await taps('confirm');
  await taps('close');
  expect(isSeen('周年庆签到')).toBe(false);
  expect(differencesIn(game)).toEqual([]);
});

test('a board that is opened again before the sign reaches the server marks the day when the prize was received', async () => {
  await taps(BAGS);
  await sees('签到');
  const before = bags().length;
  // Unlike `holdNextAnswer`, this keeps the request from the server. The board that is opened
  // again therefore still offers the sign, and has to learn of it when the prize arrives.
  const sends = holdNextRequest();
  await taps('签到');
  await taps('返回');
  await pass(2);
  await taps(BAGS);
  await sees('签到');
  sends();
  await taps('领取奖励');
  await taps('confirm');
  await sees('已签到');
  await until(() => expect(bags()).toHaveLength(before + 1));
});

test('the end of the run closes garland and bags, and the next run has its own days and prizes', async () => {
  await daysPass(game, 1);
  await taps(GARLAND);
  await taps('confirm');
  await game.open(ResConfig.dialogSpringSign);
  // Day ten and three more lie beyond the board's ten days. Both boards are open at that moment,
  // yet the player is told just once.
  await daysPass(game, 3);
  expect([['周年庆签到', '签到', GARLAND, BAGS].filter(isSeen), toasts]).toEqual([[], ['活动已结束']]);
  for (const days of [6, 6, 6]) await daysPass(game, days);
  expect([GARLAND, BAGS].filter(isSeen)).toEqual([GARLAND]);
  const [first] = (await AnniversarySignMgr.instance.reqInfo())!;
  expect([dot(), first!.rewards]).toMatchObject([1, [{ ItemId: ItemId.PlanetCoin, ItemCount: 400 }]]);
});

const { None, Normal, Loop, PingPong } = DecorateMoveType;

// The expected places are 500 less than the positions below: the range from 200 to 800 becomes
// -300 to 300, and 900 becomes 400. Normal ends its move and goes on to the second action, which
// stays at 400. The other two keep to the first action.
test.each([
  ['Normal', Normal, [0, 300, 400, 400]],
  ['Loop', Loop, [0, 300, 300, 0]],
  ['PingPong', PingPong, [0, 300, 0, -300]],
] as const)('a decoration moves as %s says', (_, moveType, places) => {
  const node = stage.root.addChild(new Node('decoration'));
  const actions = [
    { moveType, xPosRange: [200, 800], moveSpeed: 0.3 },
    { moveType: None, xPosRange: [900], moveSpeed: 0 },
  ] as const;
  node.add(Anniversary2ndSignDecoration).setItemData(actions, undefined, '', 1000);
  // The readings fall at 1, 1.95, 2.95 and 3.95 seconds. PingPong, for example, is near 300 at the
  // second one and back near 0 at the third.
  const seen = [1, 0.95, 1, 1].map((seconds) => {
    run(seconds);
    // Rounding to hundreds absorbs small differences in time. A place such as -15 would round to
    // -0, which `toEqual` tells apart from 0, hence the `|| 0`.
    return Math.round(node.x / 100) * 100 || 0;
  });
  expect(seen).toEqual(places);
});
