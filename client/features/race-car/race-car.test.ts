/*
 * Plays one race from its first day to its podium, and then the next ones, by tapping what a
 * player would tap. All tests share one game, server and clock, so their order matters: fuel of
 * 180 and then 240 adds up to 420, and the days slept add up too. A test that is moved or run
 * alone meets another state. Distances on the road are the fuel times 30.
 */
import { describe, expect, onTestFinished, test } from 'vitest';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { deviceStorage } from '#core/save/device-storage';
import { clock, type Node, Skeleton } from '#engine';
import { answers, pass, touches, until } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { sleepsDays } from '#live/testing';
import { ERaceCarMissionType } from '#messages/race-car';
import { NO_ANSWER } from '#net/ask';
import { ItemId } from '#schema/items';
import { holdNextAnswer, leftBehind, playing, watchLimits } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { DynamicAtlasSpine } from '#ui/mascot/dynamic-atlas-spine';
import type { Failure } from '../../../server/frame/failures';
import { loseFiles } from '../../testing/hold-files';
import { RaceCarDataMgr } from './race-car-data-mgr';
import { RaceCarMain, RaceCarViewState } from './road/race-car-main';
import { closesWelcome, earnsFuel, opensRoad, raceDay, skipsRun } from './testing';

const game = await playing(raceDay);
const { server, uid, sees, isSeen, does, toasts, machine } = game;
const data = RaceCarDataMgr.instance;
const PATH = '/mibo/v1/game/race_car';
/**
 * The client's count and the server's are read separately, so that tests can show that both agree
 * after a lost answer.
 */
const coins = () => ItemDataManager.instance.getItemCount(ItemId.PlanetCoin);
const coinsOnServer = () => server.wallet.count(uid, ItemId.PlanetCoin);
/**
 * Pressing and lifting at the same spot makes a tap, where a movement in between would make a
 * drag.
 */
function tapsAt({ worldPosition }: Node): void {
  touches.press(1, worldPosition);
  touches.lift(1, worldPosition);
}
const leaves = () => does('race-car/back');

describe('a race from its first day on', () => {
  test('the welcome leads to a road without a room, and a mission that needs a guild offers one', async () => {
    // The road has to open without the files that match: it still shows 0/900 and has a highest
    // score.
    loseFiles(/racecar_award/);
    await does('立即参与');
    await sees('0/900');
    expect(data.maxScore).toBeGreaterThan(0);
    // Without fuel the player has no room yet, so there is no ranking to open.
    expect(isSeen('排行榜')).toBe(false);
    await does('Zandor通关');
    expect(isSeen('任务目标')).toBe(true);
    await sees('dialog-planet-tip');
  });

  test('the welcome comes once, and a mission leads to its game', async () => {
    // The entrance has to lead straight to the road now, because the test before has used up the
    // welcome.
    await does('拉力赛', '挑战常规关卡');
    await sees('开始!');
    expect(isSeen('任务目标')).toBe(false);
  });

  test('the first fuel gives a lane, and the first visit begins with a countdown', async () => {
    // Earning 45 here shows as x180, and earning 65 in the next test as x240. The distances below
    // rest on these two amounts.
    earnsFuel(game, 45);
    await sees('x180');
    await does('前往查看');
    const view = await until(() => game.shown(RaceCarMain));
    await until(() => view.startSpine.node.active);
    expect(view.playerArray).toHaveLength(20);
    expect(view.playerArray.indexOf(view.selfPlayer)).toBe(10);
    await until(() => view.currentState === RaceCarViewState.running);
    // Waits for the player's whole drive and 0.6 seconds more, by when the view must have reached
    // its end state. The kart then stands at 180 * 30 = 5400.
    await pass(view.selfPlayer.drive.sumDuration + 0.6);
    expect([view.currentState, view.selfPlayer.currentDistance]).toEqual([RaceCarViewState.end, 180 * 30]);
  });

  test('a later visit shows only the new part of the race, and a skip moves every kart to its end', async () => {
    earnsFuel(game, 65);
    await sees('x240');
    await does('返回');
    const view = await opensRoad(game);
    // The kart starts where the last visit ended, at 5400 and not at 0, although its fuel is
    // already 420.
    expect(view.selfPlayer.currentDistance).toBe(180 * 30);
    await pass(0.8);
    expect(view.flyItemsMgr.node.children.some(({ active }) => active)).toBe(true);
    await until(() => view.currentState === RaceCarViewState.running);
    await game.taps('touch-zone');
    await does('跳过');
    const lanes = data.getRoomInfo()!.runWays;
    // Karts and lanes are matched by `index`, so the test doesn't depend on both lists having the
    // same order.
    const fuelOf = (index: number) => lanes.find((lane) => lane.index === index)!.user!.score;
    for (const { index, currentDistance } of view.playerArray) expect(currentDistance).toBe(30 * fuelOf(index));
  });

  test('players can claim rewards that they have passed, the nearest first; a lost answer costs nothing', async () => {
    await skipsRun(game);
    await does('earlier-reward');
    expect(data.getRoomInfo()!.claimedList).toEqual([2]);
    await game.rests();
    await does('confirm');
    // Read after the first claim, so the 200 coins below belong to the second reward alone.
    const before = coinsOnServer();
    // The server pays, but its answer is lost once. The next tap must then leave both sides with
    // 200 coins more, and not pay a second time.
    server.failures.set({ [`${PATH}/claim_reward`]: { reply: 'cut', times: 1 } });
    await does('earlier-reward');
    expect(toasts).toEqual(['领取奖励失败']);
    await does('earlier-reward');
    expect([isSeen('earlier-reward'), coins(), coinsOnServer()]).toEqual([false, before + 200, before + 200]);
  });

  test('players drag the road between its ends; a tap on a face leads to its kart, or opens its card', async () => {
    const view = await skipsRun(game);
    const { camera } = view.road;
    for (let times = 0; times < 4; times++) {
      await game.drags('touch-zone', 350, 0);
      await pass(1.1);
    }
    // Four drags of 350 make 1400, and the camera began at 420 * 30 = 12600. It has to end below
    // 11200, so the road must move further than the finger did.
    expect(camera.distance).toBeLessThan(420 * 30 - 4 * 350);
    // At 100 from the start, a drag of 350 has to stop at 0 and not run below it.
    camera.distance = 100;
    await game.drags('touch-zone', 350, 0);
    await pass(1.1);
    expect(camera.distance).toBe(0);
    // The kart must be off the screen and not the player's own: the first tap then moves the
    // camera to it, and only the second opens the card.
    const far = view.playerArray.find((each) => each.isPlayerOutScreen && each !== view.selfPlayer)!;
    tapsAt(far.headNode);
    await pass(0.6);
    expect(camera.distance).toBe(far.targetDistance);
    tapsAt(far.headNode);
    await sees(data.getRoomInfo()!.runWays.find(({ index }) => index === far.index)!.user!.name);
  });

  test('karts and mibos share one sheet, even after it was emptied, and the road leaves nothing behind', async () => {
    const frameRate = clock.frameRate;
    const visit = async () => {
      const view = await skipsRun(game);
      // Empties the shared sheet in the middle of a visit. One second later the 20 karts and 20
      // mibos, 40 skeletons in all, must still have their data and be enabled.
      DynamicAtlasSpine.reset();
      await pass(1);
      expect(view.carContainer.getAllBelow(Skeleton).filter(({ data, enabled }) => data && enabled)).toHaveLength(40);
      await leaves();
    };
    expect(await leftBehind(game, visit)).toEqual({});
    // The road may change the frame rate while it is open, but has to put it back.
    expect(clock.frameRate).toBe(frameRate);
    expect([...machine.speaker.voices].filter(({ address }) => address.includes('race-car'))).toEqual([]);
  });

  test('when the last day ends while the player is on the road, a toast says so', async () => {
    await skipsRun(game);
    const status = ActivityDataMgr.instance.getActivityStatus(data.activityType)!;
    const { endTime } = status;
    // Registered before the change, so that the old end comes back even if the test fails. The
    // tests after this one still need the race to run.
    onTestFinished(() => void Object.assign(status, { endTime }));
    // `status` is the object that the game itself reads, so this ends the race at once.
    status.endTime = server.clock.seconds;
    await does('开始挑战');
    expect([toasts, isSeen('任务目标')]).toEqual([['活动已结束'], false]);
  });

  test('a broken cache counts as none', async () => {
    // The text lacks its last brace and can't be parsed. The road then has to begin with the
    // countdown again, as on a first visit.
    deviceStorage.set(`race-car-room${data.activityId}`, '{"runWays":[{}]');
    const view = await opensRoad(game);
    await until(() => view.startSpine.node.active);
  });

  test('a player whose room never loads gets back to the hall', async () => {
    const runOut = watchLimits();
    // This request gets no answer at all, so only the time limits can end the wait.
    server.failures.set({ [`${PATH}/info`]: { reply: 'never' } });
    await game.taps('拉力赛');
    await pass(1);
    await runOut();
    await pass(11);
    expect([toasts, isSeen('touch-zone')]).toEqual([['网络异常，请稍后再试'], false]);
  });

  // A lost answer and an error code must look the same to the player: one toast, and no dialog.
  test.each<Failure>([{ reply: 'cut' }, { code: 10001 }])('a toast tells when missions fail: %j', async (failure) => {
    await skipsRun(game);
    server.failures.set({ [`${PATH}/mission_info`]: failure });
    await does('开始挑战');
    await pass(1);
    expect([toasts, isSeen('任务目标')]).toEqual([[NO_ANSWER], false]);
  });

  test('at midnight open missions change to the new day’s, even if the first answers are lost', async () => {
    // Completes a mission first, so that the change of day can be seen when its mark disappears.
    server.gameEnded.tell({ uid, kind: 'zandor', won: true });
    await skipsRun(game);
    await does('开始挑战');
    await sees('已完成');
    // Three answers in a row are lost, so the new missions can come with the fourth at the
    // earliest. No toast may tell of these attempts.
    server.failures.set({ [`${PATH}/mission_info`]: { reply: 'cut', times: 3 } });
    await sleepsDays(game, 1);
    await until(() => !isSeen('已完成'));
    expect([isSeen('Zandor通关'), toasts]).toEqual([true, []]);
  });

  test('missions from before midnight that come late don’t replace newer ones', async () => {
    await skipsRun(game);
    // This answer is held back while the mission is completed, claimed and asked for anew. When it
    // arrives at last it is out of date, and must not remove the mark that the newer answer has
    // set.
    const arrives = holdNextAnswer(`${PATH}/mission_info`);
    await does('开始挑战');
    server.gameEnded.tell({ uid, kind: 'zandor', won: true });
    data.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarZandor);
    await answers();
    OnDayPassedEvent.emit();
    await sees('已完成');
    await arrives();
    expect(isSeen('已完成')).toBe(true);
  });

  test('the podium can be closed when its claim fails, and closes itself if the reward was paid before', async () => {
    // The midnight test has slept one day, so six more make seven, and the race is over.
    await sleepsDays(game, 6);
    await does('拉力赛');
    const before = coinsOnServer();
    // The server pays this claim too, and only the answer is lost. That brings out the close
    // button, and the second claim finds the reward paid and closes the dialog.
    server.failures.set({ [`${PATH}/claim_rank_reward`]: { reply: 'cut', times: 1 } });
    await game.sees('领取奖励');
    expect(isSeen('dialog-race-car-settle/panel/close')).toBe(false);
    await pass(3);
    await does('领取奖励');
    expect([toasts, isSeen('dialog-race-car-settle/panel/close')]).toEqual([['领取排行奖励失败'], true]);
    await pass(1);
    await does('领取奖励');
    expect([isSeen('拉力赛结算'), coins()]).toEqual([false, coinsOnServer()]);
    expect(coinsOnServer()).toBeGreaterThan(before);
  });

  test('the next race begins without a room, and at its end tells a player without fuel that it is over', async () => {
    // With the seven days before, this is day 28, when the next race is open and the old room is
    // gone.
    await sleepsDays(game, 21);
    expect(data.getRoomInfo()).toBeUndefined();
    await closesWelcome(game);
    await sleepsDays(game, 7);
    await does('拉力赛');
    await sees('活动已结束，下次早点来哦～');
    // With no room at hand, the tap on the entrance tells the player to wait before it fetches
    // one.
    expect(toasts).toContain('正在获得活动信息，请稍后');
  });

  test('a podium that is still open after the settlement says that the race is over', async () => {
    await sleepsDays(game, 21);
    await closesWelcome(game);
    earnsFuel(game);
    await does('返回');
    await sleepsDays(game, 7);
    await does('拉力赛');
    await sees('领取奖励');
    // Two days later the settlement has ended as well, while the podium is still on the screen.
    await sleepsDays(game, 2);
    await does('领取奖励');
    expect([toasts.at(-1), isSeen('拉力赛结算')]).toEqual(['活动已结束', false]);
  });
});
