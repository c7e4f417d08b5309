/*
 * Checks the gifts and buttons that depend on the app in which the game runs: Huawei's costume,
 * the new year's costume and the welfare week in WeChat. `playIn` chooses the app, and an act is
 * then started by hand through `initAct`. The tests share one player and run in order, so the
 * browser's test comes first, before a costume has been given.
 */
import { expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { use } from '#core/feature';
import { Node } from '#engine';
import { answers, pass, stage, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { EActState, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { Costume } from '../../costume/costume.api';

const game = await playing({ activities: ['spring-sign-in', 'huawei-costume'] });
const { server, taps, sees, isSeen, toasts } = game;
const { HorseYear, HuaweiLogin, WelfareWeek } = EActType;

const actOf = (type: EActType) => ActMaster.instance.getAct(type)!;

/** Starts an act, as the game does when it starts in the test's app. */
async function begins(type: EActType): Promise<void> {
  await actOf(type).initAct();
  // `initAct` may return before its request is answered, as the new year's act does, so the answer
  // and the dialog are waited for here.
  await answers();
  await pass(2);
}

/** Plays a game until the player has got the costume. It is shown only afterwards. */
async function playsUntilGiven(costume: number): Promise<void> {
  const board = stage.root.addChild(new Node('board'));
  board.add(InPlay);
  await until(() => use(Costume)!.getHaveSkin(costume));
  await pass(2);
  expect(isSeen('topic-new-pop')).toBe(false);
  // The end of the board ends the game, and a costume that was held back can now be shown.
  board.destroy();
}

const inWeChat = (SDKVersion: string) => playIn(Platform.wx, { getSystemInfoSync: { SDKVersion } });

test('players in the browser get none of these gifts', () => {
  const states = [HorseYear, HuaweiLogin, WelfareWeek].map((type) => actOf(type).actState);
  expect(states).not.toContain(EActState.Active);
  expect([962, 2606].filter((id) => server.costumes.has(game.uid, id))).toEqual([]);
});

test("Huawei's costume is given and shown once", async () => {
  playIn(Platform.hw);
  server.failures.set({ '/mibo/v1/game/skin/hw_login_skin': { status: 502, times: 1 } });
  // `begins` would let two seconds pass first, but the costume has to arrive while a game is
  // running.
  await actOf(HuaweiLogin).initAct();
  await playsUntilGiven(962);
  await taps('topic-new-pop/confirm');
  expect(use(Costume)!.getHaveSkin(962)).toBe(true);
  await begins(HuaweiLogin);
  expect([PopManagerNew.instance.hasAnyPop(), toasts]).toEqual([false, []]);
});

test("a server that refuses the question about the new year's gift is asked only once", async () => {
  inWeChat('3.6.7');
  server.failures.set({ '/mibo/v1/qq_gift/status': { code: 10001 } });
  await begins(HorseYear);
  await pass(60);
  // A refusal is an answer, so it isn't asked again. Each further refusal within the minute would
  // have added a message.
  expect(toasts).toEqual(['请求奖励信息失败2']);
});

test("the new year's gift is claimed only with a costume in the answer, and comes once", async () => {
  inWeChat('3.6.7');
  server.players.link(game.uid, 'wx');
  // The lost status is asked for again. The claim is answered without a `skin_id`, which counts as
  // refused: the button stays usable and the first message appears.
  server.failures.set({
    '/mibo/v1/qq_gift/status': { status: 502, times: 1 },
    '/mibo/v1/qq_gift/claim': { body: { err_code: 0, data: {} }, times: 1 },
  });
  await begins(HorseYear);
  await sees('入口有礼');
  // Now two claims go unanswered after the tap. The player hears of the first one only, and the
  // later tries go on during the game.
  server.failures.set({ '/mibo/v1/qq_gift/claim': { status: 502, times: 2 } });
  await taps('领取');
  await playsUntilGiven(2606);
  await sees('topic-new-pop/confirm');
  expect([use(Costume)!.getHaveSkin(2606), toasts]).toEqual([true, ['请求领取奖励失败', '请求领取奖励失败']]);
  await taps('topic-new-pop/confirm');
  await pass(2);
  await taps('已领取');
  expect(toasts.at(-1)).toBe('奖励已领取');
  await taps('close');
  await begins(HorseYear);
  expect(isSeen('入口有礼')).toBe(false);
});

// Each row breaks one condition. The clock stands shortly after 10:00, so the second week starts
// within the hour and the third has just ended.
test.each([
  ['an old WeChat', '3.6.6', '2026-01-05T10:00', '2026-01-07T00:00'],
  ['a week to come', '3.6.7', '2026-01-05T11:00', '2026-01-07T00:00'],
  ['a week that is over', '3.6.7', '2026-01-01T10:00', '2026-01-05T10:00'],
])('there is no welfare week with %s', async (_, version, from, to) => {
  inWeChat(version);
  // `release` is shared, so a test that needs a week sets its own.
  release.welfareWeek = { from, to };
  await begins(WelfareWeek);
  expect(isSeen('福利周/body')).toBe(false);
});

test("the welfare week's button opens the app's page, and disappears when its time is up", async () => {
  const app = inWeChat('3.6.7');
  release.welfareWeek = { from: '2026-01-05T10:00', to: '2026-01-05T13:00' };
  await begins(WelfareWeek);
  await taps('福利周/body');
  expect(app.calls('createPageManager')).toHaveLength(1);
  // Three hours less a few minutes: the clock has moved on a little since 10:00, so the last digit
  // is left open.
  expect(actOf(WelfareWeek).getRemainTimeStr()).toMatch(/^0天2小时5\d分后结束$/);
  await game.sleeps(3);
  await pass(3);
  expect(isSeen('福利周/body')).toBe(false);
});
