/*
 * Plays the star ladder through its run and into the next one, mostly by tapping as a player does,
 * against a test server that can fail on demand. All tests share one game, so steps claimed and
 * days slept in one remain for the next, and their order matters. `states` reads the first three
 * steps from the screen and `hasDot` the red dot, so these show what the player sees and not what
 * the manager stores.
 */
import { expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { saveDailyData } from '#core/player/player';
import { stage } from '#engine';
import { pass } from '#engine/testing';
import { entersIn, sleepsDays } from '#live/testing';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { popRes } from '../linkage-res';
import { LinkageTaskMgr } from '../linkage-task-mgr';
import { ladderDay } from '../testing';
import { LinkageTaskScrollActivityItem } from './linkage-task-scroll-activity-item';

const game = await playing(ladderDay);
const { server, uid, does, taps, sees, isSeen, toasts } = game;
const ENTRANCE = '挑战任务/body';
const tasks = LinkageTaskMgr.instance;
const isOpen = () => PopManagerNew.instance.isPopExist(popRes.activiy);
/**
 * The dialog's inactive model step has the same component, so just the running ones count.
 */
const steps = () => stage.root.getAllBelow(LinkageTaskScrollActivityItem).filter(({ isRunning }) => isRunning);
const states = () =>
  steps()
    .slice(0, 3)
    .map(({ claimBtn, getFlag }) => (getFlag.active ? 'taken' : claimBtn.node.active ? 'due' : 'open'));
const hasDot = () =>
  stage.root
    .getAllBelow(RedDotUi)
    .some(({ path, node }) => path === 'game,linkageTask' && node.active && node.opacity > 0);

/** A new day makes the act check again in which app the game runs. Otherwise that happens at a random moment. */
async function setsUpAnew(): Promise<void> {
  OnDayPassedEvent.emit();
  await sleepsDays(game, 1);
}

test('the ladder comes by itself once, and only after a lost day', async () => {
  const opensByItself = async () => {
    await game.backToHall();
    await pass(3);
    return isOpen();
  };
  const seen = [await opensByItself()];
  for (const isWon of [true, false, false]) {
    saveDailyData(isWon);
    seen.push(await opensByItself());
  }
  // Nothing at first, nothing after a won day, the ladder after a lost one, and nothing after the
  // second loss, because it has come already.
  expect(seen).toEqual([false, false, true, false]);
});

test('in WeChat the jump carries the bind code, and claiming step 2 marks step 2', async () => {
  const app = await entersIn(game, Platform.wx);
  await does(ENTRANCE, '前往挑战', ENTRANCE, '前往挑战', ENTRANCE);
  const { appId, campaign } = release.linkedGames[4].released;
  const path = expect.stringMatching(`^\\?wxgamecid=${campaign}&bindGameCode=[\\w-]{36}&bindGameName=tufflo$`);
  expect(app.calls('navigateToMiniProgram')).toMatchObject([
    { appId, path },
    { appId, path },
  ]);
  expect([steps().length, states(), hasDot()]).toEqual([20, ['due', 'due', 'open'], true]);
  // Index 1 is step 2. Step 1 is still due, so a mark on the wrong step would show.
  await taps(steps()[1]!.claimBtn.node);
  await does('item-new-pop/confirm');
  expect(states()).toEqual(['due', 'taken', 'open']);
});

test('a claim whose answer is lost costs nothing, and its repeat marks the step', async () => {
  // Outside WeChat this gives the toast 请在微信中打开, but step 3 is due afterwards.
  await tasks.jumpToGame(4);
  await does(ENTRANCE);
  // Just one answer is cut. The repeat then hears that the task is done already, and that refusal
  // must still mark the step as taken.
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  const { node, label } = steps()[2]!.claimBtn;
  await taps(node);
  await pass(2.1);
  expect([states()[2], label.text]).toEqual(['due', '领取']);
  await taps(node);
  expect([toasts, states()]).toEqual([
    ['请在微信中打开', '领取失败', '当前任务已完成！'],
    ['due', 'taken', 'taken'],
  ]);
  expect(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)).toBe(server.wallet.count(uid, ItemId.PlanetCoin));
});

test('the dot disappears with the last claim, and claims of unknown or unreached steps get a toast', async () => {
  await sees(ENTRANCE);
  // Steps count from 0 here, so step 0 is the first one, which the tests before left due.
  for (const [missionId, step] of [
    [7, 0],
    [41001, 9],
    [41001, 0],
    [41001, 3],
  ] as const) {
    await tasks.reqClaimJumpReward(4, missionId, step);
  }
  await pass(0.5);
  expect([toasts, hasDot()]).toEqual([['没有找到该任务', '任务未完成'], false]);
});

test('without an answer the ladder shows what it knew, and a failed jump gets a toast', async () => {
  // Without `times` the failure lasts, so it meets both the opening of the ladder and the jump.
  server.failures.set({ [messagePaths.logic]: { status: 502 } });
  await does(ENTRANCE);
  expect(states()).toEqual(['taken', 'taken', 'taken']);
  await does('前往挑战');
  expect(toasts).toEqual(['跳转游戏失败，请稍后重试']);
});

test('other apps have no entrance', async () => {
  await entersIn(game, Platform.tt);
  await setsUpAnew();
  await pass(2);
  expect([isSeen(ENTRANCE), tasks.gameIsOpen(4)]).toEqual([false, false]);
});

test('the ladder closes when its run ends, and the next run opens without a reload', async () => {
  // The test before ended in an app without the entrance, so the act has to check the platform
  // again.
  await setsUpAnew();
  await does(ENTRANCE);
  await sleepsDays(game, 12);
  await pass(2);
  expect([isOpen(), isSeen(ENTRANCE)]).toEqual([false, false]);
  // Empties the list in place, because the game writes its toasts into this same array.
  toasts.length = 0;
  await game.open(popRes.activiy, { actId: 159 });
  expect([isOpen(), toasts]).toEqual([false, ['活动不在开放期']]);
  await sleepsDays(game, 42);
  await does(ENTRANCE);
  // The next run starts anew, and claims from the last one don't count.
  expect(states()).toEqual(['open', 'open', 'open']);
});
