/*
 * Tests the race through a whole game that runs against a test server. One game is started for the
 * file, and the tests steer it with failing requests, sleeps over midnight and taps. They then
 * compare what the player sees and owns with what the server has recorded. Many steps finish later
 * than the call that causes them, which is why the tests wait with until, sees or pass before they
 * judge.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { reports } from '#core/analytics/analytics';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { player } from '#core/player/player';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { SECONDS_A_DAY } from '#core/time/dates';
import { assets } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { EActSceneType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { ItemId } from '#schema/items';
import type { RaceRankEntry } from '#schema/race';
import { playing } from '#testing';
import { PopManagerNew, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { coins } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { Block } from '../block/block.api';
import { noRace, RaceDataManager } from './race-data-manager';
import { confirmsAll, reaches, seesBoard } from './testing';

const PATH = '/mibo/v1/game/race';
const cut = { reply: 'cut' } as const;

// All requests of the first check fail.
const game = await playing({
  activities: ['race'],
  day: 14,
  // The failures have to be in place before the game starts, since its first check runs during the
  // start. The first test lifts them.
  before: (server) => server.failures.set({ [`${PATH}/info`]: cut, [`${PATH}/rank_list`]: cut }),
});
const { server, uid, sees, taps, does, isSeen, toasts } = game;
const races = RaceDataManager.instance;
/**
 * Lets time pass before looking, so that a dialog that opens with a delay still counts as noise.
 */
const isQuiet = async (): Promise<boolean> => {
  await pass(4);
  return !PopManagerNew.instance.hasAnyPop();
};

/**
 * Takes days, whereas the game's own sleeps takes hours. The extra time lets the morning's
 * requests and dialogs come.
 */
async function sleeps(days: number): Promise<void> {
  await game.sleeps(24 * days);
  await pass(12);
}

/** Sleeps until the morning after the running season's last day. */
async function seasonEnds(): Promise<void> {
  // Refreshes the season first, because its end is read from the manager. Part of a day counts as
  // a whole one: with 2.3 days left the player sleeps 3. The login time is set after the sleep, or
  // the long night would look like an absence.
  await races.getUserInfo();
  await sleeps(Math.ceil((races.getCurrentRankInfo()!.current_rank.end_time - server.clock.seconds) / SECONDS_A_DAY));
  player.lastLoginTime = server.clock.seconds;
}

test('a failed check is repeated and holds nothing back; the morning shows all that the race has paid', async () => {
  expect(ActMaster.instance.checkHasBlockingEvent(EActSceneType.MainScene)).toBe(false);
  // What the manager answers before any check has succeeded: no season, the lowest step, and no
  // name for it.
  expect([races.getCurrentSeasonId(), races.getRankId(), races.getRankName(1)]).toEqual([-1, 1, undefined]);
  server.failures.set({});
  await until(() => expect(races.getRankName(1)).toBe('青铜种子'));
  reaches(game, 100);
  // Two refusals and then an answer: the board must still come up in the morning without help from
  // the player.
  server.failures.set({ [`${PATH}/rank_list`]: { status: 502, times: 2 } });
  await sleeps(1);
  await sees('上次赛况');
  await does('确定');
  expect(await confirmsAll(game)).toEqual(['item-new-pop', 'block-package-pop']);
  await sees('青铜种子');
  await sees('段位提升');
  await taps('确定');
  expect(await confirmsAll(game)).toEqual(['item-new-pop', 'item-new-pop']);

  for (const id of [ItemId.AdCard, ItemId.PlanetCoin])
    expect(ItemDataManager.instance.getItemCount(id)).toBe(server.wallet.count(uid, id));
  // Sorted on both sides, because the test is about which blocks are owned and not about their
  // order.
  expect(use(Block)!.getHaveBlockList().sort()).toEqual(server.blocks.of(uid).owned.sort());
  // Spied on only now, and the tap on the menu comes last, so lastCall is that tap's report. Its
  // segment is the step that the player has risen to.
  const reported = vi.spyOn(reports, 'add');
  await sleeps(1);
  expect(await isQuiet()).toBe(true);
  await does('menu', '咪波咪波竞赛');
  expect(JSON.stringify(reported.mock.lastCall)).toMatch(/race_click.*"segment":3/);
});

// Three days is the last age at which a race is still shown. In both cases read_match_award
// becomes the day of the race, so one that is too old counts as read too.
test.each([
  [3, true],
  [4, false],
])('a race of %i days ago is shown: %s; without carrots nothing follows it', async (days, isShown) => {
  // Read before the sleep, which moves the clock on.
  const { day } = server.clock;
  reaches(game, 1);
  await sleeps(days);
  expect([isSeen('上次赛况'), userSetting.read_match_award]).toEqual([isShown, day]);
  if (isShown) await does('确定');
  expect(await isQuiet()).toBe(true);
});

test('a final board that couldn’t load shows after the next check, and its carrots after it', async () => {
  reaches(game, 1);
  // Kept from before the spy, which would otherwise call itself. It needs races as its this, hence
  // the call below.
  const { fetchBoard } = races;
  const boards = vi.spyOn(races, 'fetchBoard').mockImplementation(async () => {
    const board = await fetchBoard.call(races);
    // Gives the players on the board some carrots, so that the dialog about them has a reason to
    // follow.
    for (const player of board?.list ?? []) player.exp = 2;
    return board;
  });
  onTestFinished(() => boards.mockRestore());
  const { load } = assets;
  const loads = vi.spyOn(assets, 'load');
  // Fails for the board's prefab alone. Other assets go through the real load, called on assets.
  loads.mockImplementation((path, Kind) =>
    path === ResConfig.raceRankPop.path ? Promise.reject(new Error('lost')) : (load.call(assets, path, Kind) as never),
  );
  await sleeps(1);
  await until(() => expect(toasts).toEqual(['弹窗加载失败']));
  expect(await isQuiet()).toBe(true);
  loads.mockRestore();
  OnDayPassedEvent.emit();
  await sees('上次赛况');
  await does('确定');
  await sees('开始竞赛');
  PopManagerNew.instance.closeAll();
  // One more check brings up neither the board nor the carrots again.
  OnDayPassedEvent.emit();
  expect(await isQuiet()).toBe(true);
});

// The dialog itself shows the network message in each case. The toasts differ: a failed info adds
// none, a cut stage_award blames the network, and an error code blames the server.
test.each([
  ['info', cut, []],
  ['stage_award', cut, ['网络异常，请稍后重试']],
  ['stage_award', { code: 10001 }, ['服务器异常，请稍后重试']],
])('the season’s dialog says so and can be closed when %s fails: %j', async (path, failure, told) => {
  server.failures.set({ [`${PATH}/${path}`]: failure });
  await does('menu', '咪波咪波竞赛');
  await sees('网络异常，请稍后重试');
  expect(toasts).toEqual(told);
  await taps('shed/close');
  expect(await isQuiet()).toBe(true);
});

test('the menu shows a season’s end once, and a player who can’t get its prizes yet is told so', async () => {
  await seasonEnds();
  // The old division stays in force after the season's last day. It falls from 3 to 1 once the
  // player has taken the prizes and confirmed the new one.
  expect([await isQuiet(), races.getRankId()]).toEqual([true, 3]);
  // Fails just once. The first tap ends in a toast and leaves the marker in place, so the second
  // can show the season's end.
  server.failures.set({ [`${PATH}/season_award`]: { code: 10001, times: 1 } });
  await does('menu', '咪波咪波竞赛');
  expect([await isQuiet(), server.markers.has(uid, 'segment_award')]).toEqual([true, true]);
  expect(toasts).toEqual(['网络异常，请稍后重试']);

  await does('menu', '咪波咪波竞赛');
  await sees('青铜新叶');
  await taps('领取奖励');
  expect(await confirmsAll(game)).toEqual(['item-new-pop']);
  await sees('段位更新');
  await sees('青铜种子');
  await taps('确 定');
  await until(() => expect(races.getRankId()).toBe(1));
  expect(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)).toBe(server.wallet.count(uid, ItemId.PlanetCoin));

  await does('menu', '咪波咪波竞赛');
  for (const words of ['第37赛季一软绵生活', '新赛季已开启', '青铜种子']) await sees(words);
  await game.open(ResConfig.personalPop, { uid });
  expect(game.texts(game.shown(UiDialog).node)).toContain('青铜种子');
  await game.open(ResConfig.mailPop);
  await taps('赛季结算');
  await until(() => expect(game.texts().join()).toMatch(/青铜新叶.*青铜种子/));
});

test('after a week away the player sees no end; a season after the tables has a ladder, name and dates', async () => {
  await seasonEnds();
  // A player who was away that long is welcomed first.
  await game.backToHall();
  // Eight days back, which is more than a week whatever the hour.
  player.lastLoginTime -= 8 * SECONDS_A_DAY;
  await does('menu', '咪波咪波竞赛');
  for (const words of ['第38赛季一购物狂欢季', '青铜种子']) await sees(words);
  expect([await isQuiet(), server.markers.has(uid, 'segment_award')]).toEqual([false, false]);
  await taps('shed/help');
  await pass(0.5);
  await game.drags('rules/list', 0, 1500);
  await sees('6.本赛季时间：2026年3月1日～2026年3月30日。');
});

// The season's end must still be there to close after its prizes have been left open for a while.
test('a player who lingers over the prizes finds a button that closes the season’s end', async () => {
  await game.open(ResConfig.raceRankEndPop);
  await taps('领取奖励');
  await pass(15);
  await taps('item-new-pop/confirm');
  await taps('确 定');
  expect(isSeen('race-rank-end-pop')).toBe(false);
});

// What a step is called depends on the season. Stars count from the last named step: step 24 of
// season 6 has 24 - 19 = 5, and step 52 of season 40 has 52 - 45 = 7. Step 0 gets the first name,
// and a step beyond the ladder gets none.
test.each([
  [19, 14, '王者咪波咪波 IV'],
  [20, 14, '战神咪波咪波x1星'],
  [24, 6, '战神咪波咪波 x5星'],
  [45, 15, '王者至尊'],
  [52, 40, '战神咪波x7星'],
  [0, undefined, '青铜种子'],
  [59, 37, undefined],
])('step %i of season %s is called %s', (step, season, name) => {
  expect(races.getRankName(step, season)).toBe(name);
});

test('only the first lost game of a run asks for the season', () => {
  const asks = vi.spyOn(races, 'getUserInfo');
  races.failUpdateRaceInfo();
  races.failUpdateRaceInfo();
  expect(asks).toHaveBeenCalledOnce();
});

test('the board that a device has kept isn’t used for a race that began on another device', async () => {
  reaches(game, 30);
  const winner = { uid, percent: 100 } as RaceRankEntry;
  // Puts a finished board of another race on the device, while the server's race stands at 30
  // percent. The check must keep played but drop the old list.
  races.setRaceInfo({ ...races.getRaceInfo(), race_uid: 'of yesterday', played: true, list: [winner] });
  // Coins that the client hasn't heard of. The last line waits until it has learned of them.
  server.wallet.grant(uid, [coins(70)]);
  OnDayPassedEvent.emit();
  await answers();
  expect(races.getRaceInfo()).toMatchObject({ played: true, list: [] });
  const { instance: items } = ItemDataManager;
  await until(() => expect(items.getItemCount(ItemId.PlanetCoin)).toBe(server.wallet.count(uid, ItemId.PlanetCoin)));
});

test.each([
  ['another device has begun each race since', () => OnDayPassedEvent.emit()],
  [
    'the player ran it on another device',
    () => {
      races.setRaceInfo(noRace());
      OnDayPassedEvent.emit();
    },
  ],
  ['a game ends here before the day is noticed', () => races.showRaceInfo(true)],
  [
    'the server has refused a board since',
    async () => {
      server.failures.set({ [`${PATH}/rank_list`]: { code: 10001, times: 1 } });
      // The first call meets the refusal, the second gets an answer.
      for (const _ of [1, 2]) await races.showRaceInfo(true);
    },
  ],
])('the last race’s prizes count though %s', async (_, begins) => {
  // Runs over two days, so that a day that starts from the previous one's leftovers is covered
  // too.
  for (const theme of [20, 19]) {
    await game.sleeps(24);
    reaches(game, 30);
    // Gives the server a block of the theme that the player doesn't own yet, so the client has
    // something to miss.
    server.blocks.add(uid, server.blocks.ofTheme(theme).find((id) => !server.blocks.of(uid).owned.includes(id))!);
    void begins();
    await until(() => expect(differencesIn(game)).toEqual([]));
  }
});

test('a season that is open at midnight leads from the race that is over into the new one', async () => {
  await seesBoard(game, 30);
  PopManagerNew.instance.closeAll();
  // Left open over midnight on purpose: its button still belongs to the race of the day before,
  // and a tap must turn it into the start of today's.
  await game.open(ResConfig.raceStartPop2);
  await sees('当前赛况');
  await sleeps(1);
  await does('当前赛况');
  expect([toasts, isSeen('当前赛况')]).toEqual([['这场竞赛已结束，去挑战今天的吧'], false]);
  await does('开始竞赛');
  await sees('开始!');
});
