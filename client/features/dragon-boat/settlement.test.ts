/*
 * Plays one activity from its settlements and rewards to its last day, and then into the next
 * activity, against a test server whose state the tests can read and change. The tests share one
 * game and run in order: scores, claimed rows, mask values and the passed days carry over from one
 * to the next. Most of them let game time pass, act through visible texts, and compare what the
 * client shows with what the server holds. Spies on `assets.load` stand for slow or failing
 * networks and are restored within their test.
 */
import { expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { sleep } from '#core/calls';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { setItem } from '#core/save/items';
import { assets } from '#engine';
import { pass, until } from '#engine/testing';
import { PS2C_DragonBoatFurnitureVoucher_Ack as VoucherAck } from '#messages/dragon-boat-race';
import { ItemId } from '#schema/items';
import { bytesOf } from '#schema/message';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { DialogGetNewItem } from '#ui/reward/dialog-get-new-item';
import { scores } from '../../../server/features/dragon-boat/testing';
import { Block } from '../block/block.api';
import { Costume } from '../costume/costume.api';
import { entersLobby } from '../planet/lobby/testing';
import { furnitureIcon } from '../planet-furniture/planet-furniture.api';
import { joinsFurnished, opensEditor } from '../planet-furniture/testing';
import { DragonBoatAwardItem } from './award/award-item';
import { DialogDragonBoatAward } from './award/dialog-dragon-boat-award';
import { DragonBoatAwardPlanetPanel } from './award/planet-panel';
import { DragonBoatAwardSelfPanel } from './award/self-panel';
import { DragonBoatRaceUI } from './dialogs';
import { DragonBoatDataMgr, EDragonBoatActivityMaskValue } from './dragon-boat-data-mgr';
import { raceWays, racing } from './testing';

// One activity from its first day to the next activity: each test goes on where the one before has stopped.
const game = await playing(racing(6, 4, 2));
const { server, uid, taps, sees, isSeen, toasts, open, shown } = game;
const { scene, opens, reaches, skips, wakes } = raceWays(game);
const race = DragonBoatDataMgr.instance;
/**
 * The real loader, bound before a spy takes its place. A mock that called `assets.load` itself
 * would end up in the mock again.
 */
const load = assets.load.bind(assets);
const CLAIM = '/mibo/v1/game/dragon_boat/claim_reward';
const VOUCHERS = '/mibo/v1/game/dragon_boat/get_furniture_voucher';

const endState = () => ({
  places: scene().boats.map(({ node }) => Math.round(node.x - scene().curMaxSumMoveDistance)),
  cards: scene()
    .boats.map(({ rankCard }) => rankCard.scoreLabel.text)
    .sort(),
  horses: scene().boats.map(
    ({ node }) => node.find('horses')!.children.filter(({ name, active }) => active && name === 'horse').length,
  ),
  camera: Math.round(scene().camera.track.x + scene().ownBoat.node.x),
});

/**
 * Rank levels count from 1, the rows from 0.
 */
const rowOf = (rankLevel: number) => shown(DialogDragonBoatAward).node.getAllBelow(DragonBoatAwardItem)[rankLevel - 1]!;

async function claims(rankLevel: number): Promise<void> {
  await pass(2);
  rowOf(rankLevel).claimBtn.button.click();
  await pass(0.1);
}

/** Closes all that lies on the award dialog. */
async function confirms(): Promise<void> {
  // One confirmation may bring up another, so this goes on until four seconds pass without a
  // confirm button.
  for (await pass(4); isSeen('confirm'); await pass(4)) await taps('confirm');
}

test('a settlement plays once, the first voucher is explained once, and a skip ends in the same state', async () => {
  await wakes();
  await opens();
  await reaches('finish');
  await sees('x5');
  await sees('限定星球装扮兑换券');
  await taps('confirm');
  await sees('like');
  await pass(2);
  const watched = endState();
  // Each place is measured from the longest distance, so three zeros mean that every boat has come
  // to the same finishing point.
  expect([watched.places, scene().controls.giftRemainLabel.text]).toEqual([[0, 0, 0], '3']);
  await taps('controls/back');
  await pass(1.1);
  await opens();
  // The settlement has been watched, so opening the race again must bring a room that is still
  // running.
  expect(scene().activityData!.isSettlement).toBe(false);

  scores(server, uid, 60);
  await wakes();
  // Waking to a new settlement must not open the race by itself.
  expect(isSeen('dragon-boat-race')).toBe(false);
  await opens();
  await skips();
  await sees('like');
  await pass(2);
  // Places, card texts, numbers of horses and the camera must match those of the replay that ran
  // to its end.
  expect(endState()).toEqual(watched);
});

test('coins, blocks, a costume and a card row are claimed and owned; a failed claim can be tried again', async () => {
  // Six days with points fill up the reward track, and the scores after the loop add a seventh.
  for (let day = 0; day < 6; day++) {
    scores(server, uid, 60);
    await game.sleeps(24);
    server.timers.ring();
  }
  scores(server, uid, 60);
  // The rewards are open at midnight, when the player gets the day's zongzi.
  await open(race.resConfig.DragonBoatAwardPop);
  const { countLabel } = shown(DragonBoatAwardSelfPanel);
  const zongzi = Number(countLabel.text);
  // The dialog stays open over midnight and the same label is read again, so the count has to be
  // updated in place.
  await wakes();
  expect(Number(countLabel.text)).toBeGreaterThan(zongzi);
  // The failure holds for one request. Row 1 must stay claimable, and the loop below claims it
  // again.
  server.failures.set({ [CLAIM]: { code: 10001, times: 1 } });
  await claims(1);
  expect([toasts, rowOf(1).claimBtn.label.text, rowOf(1).getFlag.active]).toEqual([
    ['领取失败，请稍后重试'],
    '领取',
    false,
  ]);
  const blocks = () => use(Block)!.getHaveBlockList();
  // Counted after the failed claim, so `gained` covers just the blocks from the claims that
  // follow.
  const onServer = server.blocks.of(uid).owned.length;
  const gained = () => server.blocks.of(uid).owned.length - onServer;
  const before = { blocks: blocks().length, costumes: server.costumes.of(uid).owned.length };
  // Together these levels must bring six blocks and two costumes, along with the coins that are
  // compared with the server's wallet.
  for (const rankLevel of [1, 2, 6, 8, 13]) {
    await claims(rankLevel);
    await confirms();
    expect(rowOf(rankLevel).getFlag.active).toBe(true);
  }
  expect(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)).toBe(server.wallet.count(uid, ItemId.PlanetCoin));
  expect(blocks()).toHaveLength(before.blocks + 6);
  // What lies beyond the earlier length is new, and the client must know each of these costumes as
  // owned.
  const costumes = server.costumes.of(uid).owned.slice(before.costumes);
  expect(costumes.map(({ id }) => use(Costume)!.getHaveSkin(id))).toEqual([true, true]);

  // The first answer is cut off, so the player claims row 3 a second time. That must end with the
  // row marked as received and the device holding the same new blocks as the server.
  server.failures.set({ [CLAIM]: { reply: 'cut', times: 1 } });
  await claims(3);
  await claims(3);
  // More than six proves that row 3 did bring blocks, or the comparison below could hold without
  // them.
  expect(gained()).toBeGreaterThan(6);
  expect([toasts.at(-1), rowOf(3).getFlag.active, blocks().length]).toEqual([
    '奖励已领取',
    true,
    before.blocks + gained(),
  ]);

  PopManagerNew.instance.closeAll();
  await open(DragonBoatRaceUI);
  await pass(1);
  await taps('controls/back');
  await until(() => PopManagerNew.instance.isPopExist(ResConfig.flyItemPop));
});

test('only a page that comes into view counts as visited', async () => {
  // Set before the dialog opens, so that a report made on opening is counted too.
  const report = vi.spyOn(analytics, 'reportTACommon');
  await open(race.resConfig.DragonBoatAwardPop);
  for (const tab of ['个人奖励', '星球奖励', '星球奖励', '个人奖励']) await taps(tab);
  // Opening and the first tap show the same page and together give one 26. The second tap on 星球奖励
  // adds nothing, which leaves three reports for four taps.
  expect(report.mock.calls).toEqual([26, 27, 26].map((action) => ['dragon_click', { action }]));
  report.mockRestore();
});

test('the full box is unveiled once, and the crew shows though the player left the tab while it loaded', async () => {
  // Delays just the furniture's icon by five seconds, so that the dialog has to cope with a
  // picture that comes late.
  const late = vi.spyOn(assets, 'load').mockImplementation(async (path, kind) => {
    if (path.startsWith(furnitureIcon(''))) await sleep(5 * SECOND);
    return load(path, kind);
  });
  await open(race.resConfig.DragonBoatAwardPop);
  await taps('星球奖励');
  await sees('25/25');
  await sees('获得家具');
  expect(shown(DialogGetNewItem).itemSprite.picture).not.toBeNull();
  late.mockRestore();
  PopManagerNew.instance.closeAll();
  await open(race.resConfig.DragonBoatAwardPop);
  await taps('星球奖励');
  // Leaves the planet page at once, so that the 30 seconds of loading pass while it is hidden.
  await taps('个人奖励');
  await pass(30);
  await taps('星球奖励');
  await pass(5);
  // The box stays open from the first visit, and its unveiling isn't repeated.
  expect([isSeen('box/opened'), isSeen('获得家具')]).toEqual([true, false]);
  // A face with scale 0 would be invisible, so six ones mean that the whole crew has appeared.
  expect((await sees('bobbing/boat/faces')).children.map(({ scale }) => scale)).toEqual([1, 1, 1, 1, 1, 1]);
});

test('the table of rewards loads though the network fails for some seconds', async () => {
  // Emptying the list makes `loadCfg` fetch the table again. One load is rejected, and later ones
  // go through the spy to the real loader.
  Object.assign(race, { awardCfgList: [] });
  const lost = vi.spyOn(assets, 'load').mockRejectedValueOnce(new Error('offline'));
  const coming = race.loadCfg();
  await pass(1.1);
  await coming;
  expect(race.getAwardCfgList().length).toBeGreaterThan(0);

  // The game learns of the player's zongzi though the table hangs.
  Object.assign(race, { awardCfgList: [] });
  lost.mockImplementation(async (path, kind) => {
    // A promise that never settles: the table neither arrives nor fails.
    if (path === 'data/gd_zongzi_award_data') await new Promise(() => {});
    return load(path, kind);
  });
  const told = vi.fn();
  race.event.DragonRaceInfoEvent.once(told);
  // Not awaited, since the request may itself be waiting for the hanging table. The listener is in
  // place before it starts, so the event can't be missed.
  void race.reqDragonRacePlayerInfo();
  await until(() => expect(told).toHaveBeenCalledOnce());
  lost.mockRestore();
  await race.loadCfg();
});

test('rewards that are opened before their table is here are listed when it comes', async () => {
  PopManagerNew.instance.closeAll();
  Object.assign(race, { awardCfgList: [] });
  await open(race.resConfig.DragonBoatAwardPop);
  // The dialog is already open with an empty list, so the row has to appear without opening it
  // anew.
  await until(() => expect(rowOf(1)).toBeDefined());
});

test('a full box opens after some time though its picture never comes', async () => {
  PopManagerNew.instance.closeAll();
  // An earlier test has already unveiled the box. Clearing this mask value makes the next visit
  // count as the first again.
  race.maskValueMgr!.changeMaskValueAt(false, EDragonBoatActivityMaskValue.noFirstShowFurniture);
  const lost = vi.spyOn(assets, 'load').mockImplementation(async (path, kind) => {
    if (path.startsWith(furnitureIcon(''))) throw new Error('offline');
    return load(path, kind);
  });
  await open(race.resConfig.DragonBoatAwardPop);
  await taps('星球奖励');
  await sees('25/25');
  await pass(19);
  // After 19 seconds the box must still be waiting for its picture. The wait that follows sees it
  // give up and open without one.
  expect(isSeen('获得家具')).toBe(false);
  await sees('获得家具');
  lost.mockRestore();
  // Once loading works again, the picture must still reach the dialog that opened without it.
  await until(() => shown(DialogGetNewItem).itemSprite.picture !== null);
  PopManagerNew.instance.closeAll();
});

test('the piece of furniture can be placed in the lobby', async () => {
  joinsFurnished(game, { id: server.guilds.of(uid)!.id });
  await entersLobby(game);
  await confirms();
  await opensEditor(game);
  await game.does('position-7/select-frame', '新春地板', 'fold', '保存');
  // The spot tapped as `position-7` is the key 7 in the home that the server has saved.
  expect(server.homes.of(server.guilds.of(uid)!.id).placed[7]).toBe(30015);
});

test('a box that needs no vouchers is empty, and a crew shows though a costume never comes', async () => {
  // No voucher numbers are set, so they keep the message's defaults, which the panel shows as
  // '0/0'.
  const planetInfo = { members: [{ uid, skin: 1 }] };
  // Turns the encoded message into a string with one character for each byte, to serve as the body
  // of the reply.
  const body = String.fromCharCode(...bytesOf(new VoucherAck({ code: VoucherAck.AckCode.Success, planetInfo })));
  server.failures.set({ [VOUCHERS]: { body } });
  await open(race.resConfig.DragonBoatAwardPop);
  await taps('星球奖励');
  const { boxProgressBar, boxProgressLabel, boatItem } = shown(DragonBoatAwardPlanetPanel);
  const { allPlayersArr, allAvatarNodeArr } = boatItem.crew;
  // Makes the first member look as if the costume were still loading. At 3.5 seconds the face must
  // still be hidden, and by 6 seconds it must show anyway.
  allPlayersArr[0]!.isLoadSpineFinish = false;
  await pass(3.5);
  // Dividing zero by zero gives NaN, so the expected progress of 0 shows that the empty case is
  // handled apart.
  expect([boxProgressBar.progress, boxProgressLabel.text, allAvatarNodeArr[0]!.scale]).toEqual([0, '0/0', 0]);
  await pass(2.5);
  await taps('planet-panel/box');
  expect([allAvatarNodeArr[0]!.scale, toasts]).toEqual([1, ['集齐所需限定星球装扮兑换券后领取']]);
});

test('the last day closes the race; its replay ends with the rewards, and after that only these show', async () => {
  await wakes(4);
  race.cleanYesterdayRoomInfo();
  scores(server, uid, 60);
  await opens();
  await wakes();
  // The activity already counts as settled, though the last replay hasn't been watched yet.
  expect([isSeen('dragon-boat-race'), race.activityIsSettle()]).toEqual([false, true]);
  await opens();
  await skips();
  await sees('个人奖励');
  await taps('board/close');
  await pass(1.1);
  // Closing the rewards must take the race with it and leave no dialog behind.
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  await opens();
  await sees('个人奖励');
  // With the replay seen, the scene stays in its first state and the rewards lie over it.
  expect([scene().getMatchState(), isSeen('活动已结束')]).toEqual(['before-init', true]);
});

test('the next activity begins at zero; a member who is removed on its last day gets zongzi and is told', async () => {
  await game.sleeps(48);
  server.timers.ring();
  server.extras.turnOn(['dragon-boat']);
  await game.backToHall();
  await until(() => expect([race.checkTodayState(), race.getRaceInfo().totalZongZiCount]).toEqual([true, 0]), 120);
  // Nothing may carry over from the last activity: neither zongzi, nor the mask values, nor a
  // settled room.
  expect([race.roomSettleIsOver, race.maskValueMgr!.maskValue16, race.getRoomInfo()!.isSettlement]).toEqual([
    false,
    0,
    false,
  ]);

  // After a week away the player would count as returning, and see no entrance.
  for (const days of [5, 5, 3]) {
    // Thirteen days go by in steps of less than a week, and the 120 seconds after each let the
    // game catch up.
    await wakes(days);
    await pass(120);
  }
  scores(server, uid, 100);
  setItem('planetLevel', '{}');
  // Removed on the server while the client is unaware, so the player learns of it after waking.
  server.store.transaction(() => server.guilds.remove(uid));
  await wakes();
  await opens();
  await skips();
  await sees('reward-fly/reward');
  await until(() => expect(isSeen('dragon-boat-race')).toBe(false));
  await pass(1);
  // The five zongzi from the last race are still credited, and the message about the removal comes
  // once the race has closed.
  expect([race.getRaceInfo().totalZongZiCount, game.texts().join()]).toEqual([5, expect.stringContaining('被踢啦')]);
});
