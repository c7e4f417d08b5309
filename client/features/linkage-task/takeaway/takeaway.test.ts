/*
 * Follows the partner's dialog from the entrance in the hall to the jump into the mini program,
 * and through the end of one run into the next. The tests share one `game`, reach a percentage
 * through a message from the server, and read the state of the dialog from the label on its
 * button.
 */
import { expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { saveDailyData } from '#core/player/player';
import { pass } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { entersIn, sleepsDays } from '#live/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { takeGrants } from '../../match/testing';
import { popRes } from '../linkage-res';
import { LinkageTaskMgr } from '../linkage-task-mgr';
import { partnerDay } from '../testing';

const game = await playing(partnerDay);
const { server, uid, does, sees, isSeen, toasts } = game;
const ENTRANCE = '外卖红包/body';
/**
 * Lists those of the three button labels that are on the screen. Comparing with a list of one
 * label thus also proves that the other two are absent.
 */
const offered = () => ['敬请期待', '前往挑战', '前往领取'].filter(isSeen);
/**
 * The game counts as lost, so that the percentage alone can open the partner.
 */
const reaches = (percent: number) => takeGrants(server.gameEnded.tell({ uid, kind: 'daily', won: false, percent }));

test('the dialog is among the greetings until the player has seen it, and leads into the daily game', async () => {
  await sees(ENTRANCE);
  expect(MainAutoPopShowQueueMgr.instance.hasFunc(popRes.takeaway.activiy)).toBe(true);
  await does(ENTRANCE);
  expect(LinkageTaskMgr.instance.needPopJumpTakeaway()).toBe(false);
  await does('前往挑战');
  await sees('开始!');
  expect(PopManagerNew.instance.isPopExist(popRes.takeaway.activiy)).toBe(false);
});

test('in WeChat the partner opens from 50 percent on', async () => {
  const app = await entersIn(game, Platform.wx);
  reaches(49);
  await does(ENTRANCE);
  expect(offered()).toEqual(['前往挑战']);
  reaches(50);
  await does('panel/close', ENTRANCE);
  expect(offered()).toEqual(['前往领取']);
  await does('前往领取');
  const { appId, page } = release.takeaway;
  // The partner's page travels as one query value, so it has to be encoded as a whole.
  const path = `pages/container/index?q=${encodeURIComponent(page)}`;
  expect(app.calls('navigateToMiniProgram')).toMatchObject([{ appId, path }]);
});

test('a won day is enough when a reload has forgotten the percent', async () => {
  // Drops the percentage from memory. What is left is the daily record, which the next line saves
  // as won.
  ActivityDataMgr.instance.gameRaceData = undefined;
  saveDailyData(true);
  await does(ENTRANCE);
  expect(offered()).toEqual(['前往领取']);
  await does('前往领取');
  expect(toasts).toEqual(['请在微信中打开']);
});

test('the red packet leads to the partner too', async () => {
  const app = await entersIn(game, Platform.wx);
  await game.open(popRes.takeaway.getPop, {});
  // The buttons pop in until 1.7 seconds after opening, so two seconds bring them to rest before
  // the tap.
  await pass(2);
  await does('前往领取');
  expect([app.calls('navigateToMiniProgram').length, PopManagerNew.instance.hasAnyPop()]).toEqual([1, false]);
});

test('other apps have no button', async () => {
  await entersIn(game, Platform.tt);
  expect(isSeen(ENTRANCE)).toBe(false);
});

test('the dialogs close when the run is over, and the next run is announced with its own dates', async () => {
  await does(ENTRANCE, '规则');
  expect(game.texts().join()).toContain('2月21日00:00----3月6日24:00');
  await sleepsDays(game, 14);
  await game.sleeps(24);
  await pass(2);
  expect([PopManagerNew.instance.hasAnyPop(), isSeen(ENTRANCE)]).toEqual([false, false]);

  await sleepsDays(game, 40);
  await game.backToHall();
  await does(ENTRANCE);
  // 14 days, 24 hours and 40 days make 55 days since the first run began. This is the eve of the
  // next one, so the entrance is back but there is nothing to play for yet.
  expect([offered(), isSeen('4月18日活动开启!')]).toEqual([['敬请期待'], true]);
  await does('规则');
  expect(game.texts().join()).toContain('4月18日00:00----5月1日24:00');
  await does('确定');

  // The next run begins while the dialog is open.
  await game.sleeps(24);
  await sees('前往挑战');
  expect(['敬请期待', '活动已结束'].filter(isSeen)).toEqual([]);
});
