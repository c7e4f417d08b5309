/*
 * Plays the circle's missions and the posting of wins through the real views, against a test
 * server and a scripted host. `entersCircle` returns the host side, whose counts and answers the
 * tests change midway. `mails` and `claim` look at the server directly, so that what it has paid
 * is checked apart from what the view shows.
 */
import { expect, test, vi } from 'vitest';
import { GAMETYPE } from '#core/game/game-type';
import { AutoShareSetting, setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { refuse } from '#host/testing';
import { ClaimRewardAck } from '#messages/common';
import { ClaimMissionReward } from '#messages/promotion';
import { ask } from '#net/ask';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { TopicNewType } from '#ui/reward/dialog-data';
import { GameCircleTaskPopData } from './circle/game-circle-task-pop-data';
import { entersCircle } from './testing';

const game = await playing();
const { server, uid, taps, sees, isSeen, toasts, open } = game;
const mails = () => server.mail.of(uid).filter(({ title }) => title === '游戏圈奖励').length;
/**
 * Goes around the view and yields the failure code, or `undefined` if the claim succeeds.
 */
const claim = async (missionId: number) =>
  (await ask('POST /mibo/v1/game/wx/claim_wx_award', new ClaimMissionReward({ missionId }), ClaimRewardAck)).failure
    ?.code;

test("data of another account, or with another's signature, earn nothing", async () => {
  const app = await entersCircle(game, { 1: 1 });
  // The raw data is fetched and kept before the account changes, so the next request combines it
  // with the other account's data. Clearing `recordRawData` below gives the second case its
  // different error.
  await GameCircleTaskPopData.getUserRawData();
  app.circle.account = 'somebody else';
  expect(await GameCircleTaskPopData.getWxClubData()).toMatchObject({ errorMsg: '接口wx/wx_data报错:3' });
  GameCircleTaskPopData.recordRawData = undefined;
  expect(await GameCircleTaskPopData.getWxClubData()).toMatchObject({ errorMsg: '接口wx/wx_data报错:2' });
  expect([await claim(1), mails()]).toEqual([ClaimRewardAck.AckCode.Fail, 0]);
});

test('without permission the guide leads through the settings to the missions', async () => {
  const app = await entersCircle(game, {}, { getGameClubData: refuse('auth deny') });
  // The last tap confirms the guide, but the settings don't grant the permission yet, hence the
  // second toast.
  for (const each of ['游戏圈', 'jump-btn', 'panel/button']) await taps(each);
  expect(toasts).toEqual(['获取圈子数据失败', '授权失败']);
  // Now the settings grant it, and the empty data stands for a player who hasn't joined.
  app.answers({ openSetting: { authSetting: { 'scope.gameClubData': true } }, getGameClubData: app.circle.data([]) });
  for (const each of ['jump-btn', 'panel/button']) await taps(each);
  await sees('加入圈子');
});

test('missions done in the circle show when the player is back, and pay once even if an answer is lost', async () => {
  const app = await entersCircle(game);
  for (const each of ['游戏圈', '加入圈子']) await taps(each);
  expect(app.calls('openPage')).toHaveLength(1);
  // The counts change while the player is away. `shows` then signals the return, which makes the
  // view ask again.
  app.circle.count({ 1: 1, 4: 5 });
  app.shows();
  await taps('领取奖励');
  // The server handles the claim but its reply is lost, so the view reports a failure and keeps
  // the button.
  server.failures.set({ '/mibo/v1/game/wx/claim_wx_award': { reply: 'cut', times: 1 } });
  for (const each of ['每日任务', '领取']) await taps(each);
  // After a restart, the repeated claim still has to be recognised as paid.
  await server.restart();
  await taps('领取');
  for (const each of ['5/3', '已完成', '剩余：0次']) await sees(each);
  // The two mails are for joining and for mission 4, so the repeated claim has added none. Mission
  // 5 has no reward to claim.
  expect([mails(), toasts[1], await claim(5)]).toEqual([2, '奖励领取失败，请稍后重试', ClaimRewardAck.AckCode.Fail]);

  // Mission 4 is refused at first on the new day and can be claimed again once `wx_data` has been
  // answered.
  await game.sleeps(24);
  expect(await claim(4)).toBe(ClaimRewardAck.AckCode.Fail);
  // The new day's missions come by themselves, even if their first answer is lost.
  server.failures.set({ '/mibo/v1/game/wx/wx_data': { reply: 'cut', times: 1 } });
  await taps('领取');
  expect(mails()).toBe(3);
});

test('a list of missions that was asked for before a claim doesn’t offer its reward again', async () => {
  await entersCircle(game, { 1: 1 });
  const send = globalThis.fetch;
  const sending = vi.spyOn(globalThis, 'fetch').mockImplementation(async (...question) => {
    const reply = await send(...question);
    if (!`${question[0]}`.includes('wx/wx_data')) return reply;
    // The spy is removed before the claim, so that the claim uses the real `fetch`. The reply held
    // back here was made before the claim and arrives after it.
    sending.mockRestore();
    await GameCircleTaskPopData.getJoinReward(1);
    return reply;
  });
  expect(await GameCircleTaskPopData.getWxClubData()).toMatchObject({ main: { isAlreadyGetReward: true } });
});

test('outside WeChat and without the vote the board has no page, and closes', async () => {
  openDialog(ResConfig.miboCommunityPop);
  await pass(1);
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
});

// The last number counts posts over two wins: consent gives one from the dialog and one automatic,
// refusal gives none. `post` is the name of the confirming button's node.
test.each([
  ['post', AutoShareSetting.ACCEPT, 2],
  ['不，谢谢', AutoShareSetting.REJECT, 0],
])('after winning a costume the player is asked once about posting, and "%s" holds', async (answer, setting, posts) => {
  await setUserSetting('auto_share', AutoShareSetting.NO_INIT);
  const app = await entersCircle(game);
  const data = { clothesId: 1, spSkin: 'skin_01', desc: '' };
  const wins = () => open(ResConfig.topicNewPop, { type: TopicNewType.costume, data, gameType: GAMETYPE.GAMEDAILY });
  await wins();
  await sees(answer);
  await pass(3.1);
  // The player can go on without an answer.
  expect((await sees('topic-new-pop/confirm')).scale).toBe(1);
  await taps(answer);
  // After consent the dialog stays up for half a second, and a tap on the refusal in that time
  // mustn't change the answer. After a refusal it may already be gone, hence the check.
  if (isSeen('不，谢谢')) await taps('不，谢谢');
  await pass(1.5);
  await taps('确 定');
  await wins();
  await pass(2);
  expect([isSeen('晒到游戏圈'), userSetting.auto_share, app.calls('timeLine.pushFeed').length]).toEqual([
    false,
    setting,
    posts,
  ]);
});
