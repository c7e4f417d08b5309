/*
 * Plays the theme event in one running game with its server, from the first guide until rewards
 * can no longer be claimed. The tests share that game, so their order matters: the pass won in one
 * gives the next its grown stage, red dot and reward, and the late win a day afterwards brings the
 * count to 2. Time is moved on with `pass` and `sleeps`, and what the player would see is read
 * from the shown components and toasts.
 */
import { expect, test, vi } from 'vitest';
import { sleep } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { CollectLastCakeBlock } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { events } from '#engine';
import { pass, until } from '#engine/testing';
import { ItemId } from '#schema/items';
import { gamePaths, messagePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { cakesOnBoard, collectsCakes, takes } from '../match/testing';
import { ThemeMibo } from './scene/theme-mibo';
import { ThemeStage } from './scene/theme-stage';
import { ThemeUi } from './scene/theme-ui';
import { earnsTiers, entersScene, noDialogs, reachesCakes, seesGuide, themeDay, wayThrough } from './testing';
import { ThemeDataMgr } from './theme-data-mgr';
import { ThemeCake } from './tower/theme-cake';

/**
 * The card feature is on too, since a pass must open the box that it wins.
 */
const game = await playing({ ...themeDay, activities: ['theme', 'cards'], emptyMeadow: false });
const { server, uid, sees, isSeen, taps, does, shown, toasts } = game;
const data = ThemeDataMgr.instance;

/**
 * A tier counts as soon as it is laid, even at scale 0. Queued tiers don't count.
 */
const tiers = () => shown(ThemeCake).cakeArea.children.length;
const rewardDot = () => RedDotManager.instance.getRedDotCount('game,themeCake,reward');
const restarts = async () => {
  events.emit(EMITKEY.GAMEOVERRESTART);
  events.emit(EMITKEY.RESTARTNOWLEVEL);
  await sees('第 1 关');
  await sees('0/6');
};

test('the guide to the entrance waits for a newcomer’s first daily game', async () => {
  await sees('主题挑战');
  await pass(3);
  // Checked after a few seconds, in which a guide that came too early would have shown.
  expect(isSeen('btn-guide-pop')).toBe(false);
  await seesGuide(game);
  await noDialogs();
});

test('six cookies make a tier, tiers wait for each other, and a new game has a bare tower and no cookies', async () => {
  await reachesCakes(game);
  // Enough for four tiers of six.
  expect(cakesOnBoard(game)).toHaveLength(24);
  collectsCakes(game, 12);
  await until(() => tiers() === 1);
  // From one tier's laying to the next it takes 1.65 seconds: 0.2 to sink, 0.25 to swell, and 0.6
  // for each of the mibos' two flights. So there is still one tier after 1.5 seconds, and a second
  // after 1.8.
  await pass(1.5);
  expect(tiers()).toBe(1);
  await pass(0.3);
  expect(tiers()).toBe(2);

  // The finale adds the tiers that are still waiting, and the next game takes everything away.
  collectsCakes(game, 5);
  // Five cookies are one short of a tier, so the two queued tiers come from these events. The five
  // also leave a count that the restart must clear.
  earnsTiers(2);
  CollectLastCakeBlock.emit();
  // The top appears 1.5 + 1 seconds after the finale begins.
  await pass(3);
  const { cakeTop, cakeBottom, node } = shown(ThemeCake);
  // The top lies one tier above the newest, and 25 higher: with four tiers that is 5 * 141 + 25 =
  // 730 above the base.
  expect([tiers(), cakeTop.active, cakeTop.y - cakeBottom.y]).toEqual([4, true, 5 * 141 + 25]);
  await restarts();
  collectsCakes(game, 1);
  // Had the old finale gone on, its button would come 7.9 seconds after its start: 2.5 until the
  // top, 1.8 of waiting, then 2.4 and 1.2 for the view's way down and up. This wait is long enough
  // to show it.
  await pass(8);
  expect([tiers(), cakeTop.active, node.y, cakesOnBoard(game).length]).toEqual([0, false, 0, 0]);
  expect([isSeen('1 / 6'), isSeen('- 点击继续 -')]).toEqual([true, false]);
});

test('a pass opens its box, counts at once, and the win dialog comes once', async () => {
  await reachesCakes(game);
  await takes(game, wayThrough(game, 1));
  await until(() => PopManagerNew.instance.isPopExist(ResConfig.getCard));
  PopManagerNew.instance.close(ResConfig.getCard);
  await taps('- 点击继续 -');
  await sees('返回咪波群');
  PopManagerNew.instance.close(ResConfig.winPop);
  // The continue button sends this same event. A second one must not bring the closed dialog back.
  events.emit(EMITKEY.GAMEOVERPARTYSKIP);
  expect(PopManagerNew.instance.isPopExist(ResConfig.winPop)).toBe(false);
  expect([data.getPassCount(), data.todayWin, data.newStage]).toEqual([1, true, true]);
});

test('after a pass the entrance opens the scene, whose stage grows; a claim whose answer is lost counts', async () => {
  await taps('主题挑战/btn');
  await sees('开始挑战');
  await until(() => !data.newStage);
  // One pass means stage 1, and only the picture with that index is active.
  expect(shown(ThemeStage).cakeList.map(({ active }) => active)).toEqual([false, true, false, false]);
  await does('开始挑战');
  // One toast is from the entrance, which tries to begin the level before it opens the scene, and
  // one from the start button.
  expect(toasts).toEqual(Array(2).fill('今日已通关，请明天再来'));
  expect(rewardDot()).toBe(1);
  await does('奖励');
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  // Bound before the spy takes the method's place, so the delayed call reaches the real one.
  const claim = data.reqGetThemeReward.bind(data);
  // The delay lets the dialog close before the claim is sent, so the reopened one must learn the
  // outcome by itself.
  vi.spyOn(data, 'reqGetThemeReward').mockImplementationOnce((id) => sleep(4 * SECOND).then(() => claim(id)));
  await taps('领取');
  PopManagerNew.instance.close(data.resConfig.themeRewardPop);
  await does('奖励');
  await sees('已获取');
  // The failed claim asks for the event's state again, and that answer also updates the dot.
  expect(rewardDot()).toBe(0);
  await until(() =>
    expect(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)).toBe(server.wallet.count(uid, ItemId.PlanetCoin)),
  );
});

test('walkers leave at the end of the street, and without players nobody is added', async () => {
  await entersScene(game);
  await pass(21);
  const { node } = shown(ThemeMibo);
  expect(node.children).toHaveLength(4 + 2);
  // With an empty list `getOneMibo` returns an empty record, for which no walker may be added.
  Object.assign(data, { players: [] });
  await pass(11);
  expect(node.children).toHaveLength(4);
  await does('back');
  await sees('invitation/begin');
});

test('at midnight the scene offers the next level', async () => {
  await entersScene(game);
  expect(shown(ThemeUi).startBtn.face.grey).toBe(true);
  await game.sleeps(24);
  await until(() => !shown(ThemeUi).startBtn.face.grey);
});

test('a win that the server hears of later puts no top on the cake, and is counted in the hall', async () => {
  PopManagerNew.instance.closeAll();
  await noDialogs();
  await entersScene(game);
  await reachesCakes(game, '开始挑战');
  server.failures.set({ [gamePaths.theme.over]: { status: 502 } });
  await takes(game, wayThrough(game, 1));
  await until(() => PopManagerNew.instance.isPopExist(ResConfig.abnormalPop));
  PopManagerNew.instance.close(ResConfig.abnormalPop);
  await does('- 点击跳过 -');
  expect(shown(ThemeCake).cakeTop.active).toBe(false);
  // The server must answer again before the hall can send the result that was kept.
  server.failures.set({});
  await does('返回咪波群');
  await sees('开始挑战');
  expect(data.todayWin).toBe(true);
  await does('back');
  // One pass is from the day before, the other is the late one.
  await until(() => data.getPassCount() === 2);
});

test('a short parade is filled up to twenty from the ranking that the hall has', async () => {
  await pass(3);
  server.town.empty();
  await data.reqThemeMemberInfo();
  // The set compares records by identity. The parade hands out the same objects each round, so 50
  // draws go round 20 players two and a half times and leave 20 entries.
  const walkers = new Set(Array.from({ length: 50 }, () => data.getOneMibo()));
  expect(walkers.size).toBe(20);
  expect([...walkers].map(({ fid }) => fid)).toContain(server.town.profile(uid)!.fid);
});

test('when the event is over the scene says so, and begins no level', async () => {
  await entersScene(game);
  await game.sleeps(24 * 14);
  await until(() => shown(ThemeUi).startBtn.face.grey);
  await does('开始挑战');
  expect(toasts).toEqual(['活动已结束']);
  // A claim says so, too, when the extra day for rewards is over.
  await game.sleeps(24);
  // The end time turns 0 once the activity has no status, and that selects the claim's toast.
  await until(() => !data.getEndTime());
  await data.reqGetThemeReward(1);
  expect(toasts).toEqual(['活动已结束', '活动已结束']);
});
