/*
 * Plays the newcomer's guide from the outside, with taps and passing time, and checks how it can
 * end. The tests share one `game`, and each enters the rally anew. An exit by three taps, a
 * control that stays away and dialogs that don't load lead back to the menu, the last two with a
 * toast. The remaining tests cover a slow load, a friend's card that goes first, and the full run
 * to the first real items.
 */
import { expect, test, vi } from 'vitest';
import { assets } from '#engine';
import { pass, tap, until } from '#engine/testing';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewGuideStepE as Step } from '../../manager/rally-knowledge';
import { resConfig } from '../../rally-res';
import { cardOfMate, entersRally, followsGuide, rallyNewcomer, rigOf } from '../testing';

const game = await playing(rallyNewcomer);
const { uid, server, taps, sees, isSeen, toasts } = game;
const rally = MiboRallyNewManager.instance;
const OVERLAY = 'mibo-rally-new-guide-manager';

test('three quick taps leave the guide, three slow ones don’t', async () => {
  const { guideManager: guide } = await entersRally(game);
  const tapsExit = async (...pauses: number[]) => {
    for (const pause of pauses) {
      await pass(pause);
      tap(guide.exitBtn.node);
    }
  };
  // These taps fall at 0, 0.6 and 1.1 seconds, so the span of 1.1 is too long. The third tap also
  // empties the list of times, so the next round counts from one again: its taps span 0.4 + 0.4 =
  // 0.8 seconds, and that leaves the guide.
  await tapsExit(0, 0.6, 0.5);
  expect(guide.isGuiding).toBe(true);
  await tapsExit(0.1, 0.4, 0.4);
  await sees('menu');
  expect([guide.isValid, rally.guideStep, toasts]).toEqual([false, Step.default, []]);
});

test('a dialog that never comes ends the guide with a toast', async () => {
  await entersRally(game);
  await followsGuide(game, 1);
  PopManagerNew.instance.close(resConfig.trackInfoPop);
  // The guide polls every 0.5 seconds and gives up at the eleventh poll without a control, after
  // about 5.5 seconds. Six seconds outlast that.
  await pass(6);
  await sees('menu');
  expect([toasts, isSeen(OVERLAY)]).toEqual([['引导失败引导报错1'], false]);
});

test('dialogs that never load end the guide with a toast, too', async () => {
  // Taken before the spy is set, so that the mock can pass other paths on without calling itself.
  // Taken off its object, it needs `call` to get `assets` back as `this`.
  const { load } = assets;
  const lost = vi.spyOn(assets, 'load').mockImplementation(async (path, kind) => {
    if (path === resConfig.award.path) throw new Error('offline');
    return load.call(assets, path, kind);
  });
  await entersRally(game);
  // The toast ends in the guide's own message and not in "offline", so it is the limited wait for
  // the dialogs that has to run out here.
  await pass(35);
  await sees('menu');
  lost.mockRestore();
  expect([toasts, isSeen(OVERLAY)]).toEqual([['引导失败引导报错1'], false]);
});

test('the guide waits for dialogs that load slowly, even if one fails', async () => {
  const { load } = assets;
  let arrive!: () => void;
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const slow = vi.spyOn(assets, 'load').mockImplementation(async (path, kind) => {
    if (path !== resConfig.award.path) return load.call(assets, path, kind);
    await arrived;
    throw new Error('offline');
  });
  await entersRally(game);
  // Eight seconds are more than the polls would last. No toast by then shows that loading doesn't
  // use them up.
  await pass(8);
  expect([isSeen('guide-btn'), toasts]).toEqual([false, []]);
  arrive();
  // The held load goes on in a later microtask, so the real `load` is back before the failure is
  // thrown.
  slow.mockRestore();
  await sees('点击拉取元宝');
});

test("a friend's card comes first, and the guide after it", async () => {
  await entersRally(game, cardOfMate(game));
  await taps('取消');
  expect(isSeen(OVERLAY)).toBe(false);
  await taps('support-back');
  await sees('点击拉取元宝');
});

test('eight taps lead through the guide, and the first real items are sown at its end', async () => {
  const { field } = await entersRally(game);
  await followsGuide(game, 8);
  // The last tip stays for 3 seconds after the eighth tap, so one second later it can still be
  // seen while the sweep runs.
  await pass(1);
  expect([isSeen('继续拉取元宝兑换奖励吧！'), field.refreshAniComp.node.active]).toEqual([true, true]);
  await until(() => !isSeen(OVERLAY));
  const { rig } = rigOf(game);
  expect(field.currentTrackItemArray.map(({ currentTrackData }) => currentTrackData.awardId)).toEqual(
    [0, 1, 2, 3, 4].map((idx) => rig.track(uid, idx).awardId),
  );
  expect([rally.ownerScore, rig.scoreOf(uid), server.wallet.count(uid, ItemId.Mushroom)]).toEqual([10, 10, 1]);
  expect([isSeen('x1'), isSeen('10/10'), rally.guideStep]).toEqual([true, true, Step.default]);
});
