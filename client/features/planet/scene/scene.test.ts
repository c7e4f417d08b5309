/*
 * Plays whole visits to the guild's lobby against a simulated server and checks what the player
 * sees, what the server has booked and what stays behind. The tests share one `game`, so each
 * begins with `joinsGuild` and inherits whatever the cleanup after the previous test doesn't undo.
 * Faults are planned through `server.failures` for the guild's socket route, mostly just before
 * the step that they should hit. `pass` moves time on by seconds, while `sees` and `until` wait
 * for a result. Several checks compare the client's state with the server's own records, so a
 * prize that is booked twice or not at all shows up.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { assets, Component, Node, prefab, stage } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { ActMaster } from '#live/act/act-master';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { PlanetGameType } from '#messages/planet-game';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { text } from '#ui/kit';
import type { Offer } from '#ui/place';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { texts as styles } from '#ui/theme';
import { move } from '../../../../server/features/planet/lobby';
import { expel } from '../../../../server/features/planet/members';
import { freePlaces } from '../../../../server/services/guilds/guild';
import { openChest } from '../../../../server/services/guilds/prepared';
import { differencesIn } from '../../../testing/goods';
import { heldAssets } from '../../../testing/held-assets';
import { listeners } from '../../../testing/listeners';
import { Hall } from '../../hall/hall.api';
import { DialogPlanetHelp, PlanetHelpItem } from '../level/dialog-planet-help';
import { PlanetLobbyMemberItem } from '../lobby/planet-lobby-member-item';
import { arrives, entersLobby, joinsGuild } from '../lobby/testing';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import {
  ClaimDefaultPlanetCoinEvent,
  EPlanetTaskType,
  PlanetLobbyQueue,
  PlanetQuitGameEvent,
  PlanetReqEntryGameEvent,
} from '../planet.api';
import { PlanetUtil } from '../planet-util';
import { seatAt } from '../room/seats';
import { CoinCounter } from './coin-counter';

/** A view that another feature adds. */
const saying = (words: string) => async () => ({
  default: prefab(() => text(new Node({ width: 100, height: 100 }), words, styles.body).node.parent!),
});
/**
 * Each place is also the text of the view offered there, so a test can look for the place's name
 * on the screen to prove that the view was added.
 */
const places = ['planet/left', 'planet/right', 'planet/room'] as const;
const guests = places.map((at): Offer => ({ at, order: 10, res: saying(at) }));

/**
 * Set up once for the whole file. The guests therefore stand in the lobby during every test, not
 * only in the one that looks for them.
 */
const game = await playing({ plugIns: [{ guests }] });
const { server, uid, taps, sees, isSeen, shown, texts, toasts } = game;

const ROUTE = '/gateway/ws_planet';
const dialogs = PopManagerNew.instance;
/**
 * Counts in the server's wallet, not in the client's `ItemDataManager`, so it can serve as the
 * independent side of a comparison.
 */
const owned = (id = ItemId.PlanetCoin) => server.wallet.count(uid, id);
const isFlying = () => dialogs.isPopExist(ResConfig.collectCoinPop);

/**
 * Waits for the flight to begin before waiting for its end. With the second wait alone, a flight
 * that hasn't started yet would pass as finished. Afterwards the counter must show exactly what
 * the server's wallet holds.
 */
async function coinsFly(): Promise<void> {
  await until(() => expect(isFlying()).toBe(true));
  await until(() => expect(isFlying()).toBe(false));
  expect(shown(CoinCounter).coin.countLabel.text).toBe(`${owned()}`);
}

/**
 * Works for any gift dialog, which is told apart by its title alone. The dialog stays open for two
 * seconds before it is confirmed.
 */
async function takesGift(title: string): Promise<void> {
  await sees(title);
  await pass(2);
  await taps('confirm');
}

/**
 * The two seconds after the hall appears let late effects of the visit show themselves before the
 * test goes on.
 */
async function leaves(): Promise<void> {
  await taps('back_btn');
  await sees('main/guild');
  await pass(2);
}

// Each test has a day of its own, with a new chest.
afterEach(() => {
  // Spies on shared objects such as `assets` and `PlanetDataMgr.instance` would otherwise reach
  // into the next test. Returning the promise makes Vitest wait until the night is over.
  vi.restoreAllMocks();
  return game.sleeps(24);
});

// Expected order: the guide, the flight of the first coins, the chest, its gift, and a second
// flight. Each step is awaited before the next, so a swapped order makes a wait or a check fail.
test("a newcomer's effects come one after the other, and the guide only once", async () => {
  joinsGuild(game, { isNew: true, hasChest: true });
  await arrives(game);
  await pass(3);
  expect(isSeen('任务')).toBe(false);
  await sees('还有呢');
  // While the guide speaks, the lobby is already there, but neither the coins nor the chest may
  // have appeared.
  expect([isFlying(), isSeen('content/chest'), isSeen('玩法选择')]).toEqual([false, false, true]);
  for (const words of ['还有呢', '还有呢', '明白了']) {
    await pass(1.1);
    await taps(words);
  }
  // This flight comes before the chest is tapped, so its coins can't be the chest's. Together with
  // the chest's coins the wallet must reach 400.
  await coinsFly();
  await taps('content/chest');
  await takesGift('签到奖励');
  await coinsFly();
  expect(owned()).toBe(400);

  // The second visit is on the same day, so the guide must stay away and the opened chest must not
  // return.
  await leaves();
  await entersLobby(game);
  await pass(2);
  expect([dialogs.hasAnyPop(), isSeen('content/chest')]).toEqual([false, false]);
});

// Six opened chests are written into the server's table before the visit, which makes the next one
// the seventh.
test('the seventh chest holds a prop, which is booked at once and shown after the coins', async () => {
  joinsGuild(game, { hasChest: true });
  server.store.table<number>('guildChests').set(uid, 6);
  await entersLobby(game);
  await taps('content/chest');
  // Checked before the gift dialog is confirmed: client and server must both hold one card
  // already, so closing the game at this point would lose nothing.
  expect([ItemDataManager.instance.getItemCount(ItemId.AdCard), owned(ItemId.AdCard)]).toEqual([1, 1]);
  await takesGift('签到奖励');
  await sees(ItemDataManager.instance.getItemOnceCf(ItemId.AdCard)!.itemName);
});

// The request is dropped on its way up, so the server never hears of it. The chest disappears at
// the tap and must come back together with the error message.
test('a chest whose request is lost or refused can be tapped again', async () => {
  joinsGuild(game, { hasChest: true });
  await entersLobby(game);
  server.failures.set({ [ROUTE]: { socket: 'drop', way: 'up', times: 1 } });
  await taps('content/chest');
  expect(isSeen('content/chest')).toBe(false);
  await sees('content/chest');
  expect(toasts).toEqual(['网络异常，请稍候重试']);
});

// The answer takes 6 seconds. After 5.5 the client has already given up: it shows the error and
// the chest again. When the answer then arrives, the chest must go and the client's goods must
// match the server's.
test('a chest whose answer comes too late is gone, and all that was in it is counted once', async () => {
  joinsGuild(game, { hasChest: true });
  server.store.table<number>('guildChests').set(uid, 6);
  await entersLobby(game);
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 6 * SECOND, times: 1 } });
  await taps('content/chest');
  await pass(5.5);
  expect([toasts, isSeen('content/chest')]).toEqual([['网络异常，请稍候重试'], true]);
  await until(() => expect([isSeen('content/chest'), differencesIn(game)]).toEqual([false, []]));
});

// A node with `InPlay` plays the part of a running game. After 8 seconds the answer, due after 3,
// has long been booked, yet the gift dialog must wait until that node is destroyed.
test('the prizes of a chest whose answer comes late wait for the end of a game that was begun meanwhile', async () => {
  joinsGuild(game, { hasChest: true });
  await entersLobby(game);
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 3 * SECOND, times: 1 } });
  await taps('content/chest');
  PlanetReqEntryGameEvent.emit(PlanetGameType.Zandor);
  const board = stage.root.addChild(new Node('board'));
  board.add(InPlay);
  await pass(8);
  expect([differencesIn(game), isSeen('签到奖励')]).toEqual([[], false]);
  board.destroy();
  await takesGift('签到奖励');
});

// The answer is still on its way when the player taps the back button, so leaving must neither
// lose the prizes nor report a failure.
test('a player who leaves the guild before the chest is open sees in the hall what was in it', async () => {
  joinsGuild(game, { hasChest: true });
  await entersLobby(game);
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 3 * SECOND, times: 1 } });
  await taps('content/chest');
  await leaves();
  await takesGift('签到奖励');
  expect([differencesIn(game), toasts]).toEqual([[], []]);
});

// The removal strikes 0.3 seconds after the tap. Its notice has to be confirmed first, and only
// then is the gift taken.
test('a player who is removed from the guild while the chest bursts still gets its prizes', async () => {
  joinsGuild(game, { hasChest: true });
  await entersLobby(game);
  await taps('content/chest');
  await pass(0.3);
  expel(server, uid);
  await taps('确定');
  await takesGift('签到奖励');
});

// The chest is opened directly on the server, so the client still shows it and learns of it only
// by the refusal. Cutting the line forces a new login, whose snapshot takes the chest away.
test('a chest that was opened on another device is refused, and gone with the next snapshot', async () => {
  joinsGuild(game, { hasChest: true });
  await entersLobby(game);
  openChest(server, uid);
  await taps('content/chest');
  expect([toasts, isSeen('content/chest')]).toEqual([['领取失败1'], true]);
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await until(() => expect(isSeen('content/chest')).toBe(false));
});

// 400 points lift the guild from level 1 to 2, which costs 350. The remaining 50 are the first
// number of `50/350`.
test('a level-up shows a hint at once, and a dialog once; players who were away see it at the next visit', async () => {
  const { id } = joinsGuild(game);
  await entersLobby(game);
  server.guilds.addExperience(id, 400);
  await takesGift('奖励发放');
  await coinsFly();
  expect(texts()).toEqual(expect.arrayContaining(['2级', '50/350', '升级啦']));
  await taps('升级啦');
  await sees('太棒了');
  await pass(0.7);
  expect(isSeen('可容纳人数')).toBe(false);
  await taps('太棒了');
  await leaves();
  await entersLobby(game);
  expect([dialogs.hasAnyPop(), isSeen('升级啦')]).toEqual([false, false]);

  // Now the points arrive while the player is in the hall. The dialog must open by itself at the
  // next visit, without a tap on the hint, and the reward must follow it.
  await leaves();
  server.guilds.addExperience(id, 1000);
  await entersLobby(game);
  await sees('太棒了');
  await pass(0.7);
  await taps('太棒了');
  await takesGift('奖励发放');
  await coinsFly();
});

// The experience shown is the price of the next level: at level 7 it is the 1400 of the help's
// eighth row. Level 100 lies beyond the fifteen rows, so the board reads `MAX` and the last row is
// marked.
test.each([
  [7, '0/1400', '7'],
  [100, '0/MAX', '≥15'],
])(
  "another guild's level %i is no level-up; its board reads %s, and the help marks row %s",
  async (level, exp, row) => {
    // The level is set before the player enters, so there is no earlier level in this guild to
    // compare it with.
    server.guilds.change(joinsGuild(game).id, (guild) => Object.assign(guild, { level }));
    await entersLobby(game);
    expect([dialogs.hasAnyPop(), isSeen(exp)]).toEqual([false, true]);
    await game.open(ResConfig.planetHelpPop);
    const rows = shown(DialogPlanetHelp).node.getAllBelow(PlanetHelpItem);
    expect(rows.filter(({ bg2 }) => bg2.active).map(({ label1 }) => label1.text)).toEqual([row]);
    expect(rows.map(({ label2 }) => label2.text).join(' ')).toBe(
      '0 350 350 700 700 1050 1050 1400 1400 1750 1750 1750 1750 1750 7000',
    );
  },
);

// The loader is replaced by plain assignment, which `vi.restoreAllMocks` doesn't undo. The test
// has to put it back itself, or later gift dialogs would fail to load.
test("neither a flight of three coins nor a dialog that doesn't load stops the queue", async () => {
  const { id } = joinsGuild(game);
  await entersLobby(game);
  const load = assets.prefabs[ResConfig.itemNewPop.path]!;
  assets.prefabs[ResConfig.itemNewPop.path] = () => Promise.reject(new Error('offline'));
  ClaimDefaultPlanetCoinEvent.emit(3);
  server.guilds.addExperience(id, 350);
  await sees('升级啦');
  await pass(0.1);
  let hasPlayed = false;
  // This extra effect is only a probe. It can start only if the queue has got past both the flight
  // and the broken dialog.
  use(PlanetLobbyQueue)!.pushAni({ key: 'next', target: shown(CoinCounter), startCb: () => (hasPlayed = true) });
  await until(() => expect(hasPlayed).toBe(true));
  assets.prefabs[ResConfig.itemNewPop.path] = load;
  expect(toasts).toContain('弹窗加载失败');
});

// Emptying the list of members leaves a snapshot in which the player isn't found, so `PlanetMgr`
// keeps its time limit running. The hook applies only to a guild of this name and so spares the
// guilds of other tests.
test('without a snapshot the player is back in the hall ten seconds after the login', async () => {
  joinsGuild(game);
  server.lobbies.onEnter((_connection, { name }, snapshot) => name === '无人星' && snapshot.members.splice(0));
  server.guilds.change(server.guilds.of(uid)!.id, (guild) => Object.assign(guild, { name: '无人星' }));
  await taps('main/guild');
  await sees('无人星');
  // Nine seconds lie just inside the limit of ten, so nothing may be reported yet.
  await pass(9);
  expect(toasts).toEqual([]);
  await sees('main/guild');
  expect([toasts, server.sockets.of('planet')]).toEqual([['获取星球状态失败'], []]);
});

// In the first case the login is sent and lost. In the second the connection doesn't get that far,
// because the tables never load. The limit covers both since it starts before connecting.
test.each([
  ['a login without an answer', () => server.failures.set({ [ROUTE]: { socket: 'drop', times: 1 } })],
  ['a table that hangs', () => vi.spyOn(PlanetDataMgr.instance, 'loadCfg').mockReturnValue(new Promise(() => {}))],
])("%s doesn't keep the player in an empty garden", async (_, hinder) => {
  joinsGuild(game);
  hinder();
  GoToGameTypeEvent.emit(GAMETYPE.GAME_Planet);
  await until(() => expect(toasts).toEqual(['获取星球状态失败']));
  await sees('main/guild');
  expect(server.sockets.of('planet')).toEqual([]);
});

// Zandor costs one coin more than the player owns. With only Mahjong open, Mahjong is passed over
// silently because it isn't played in the scene, and Zandor causes the single message that it
// isn't open yet.
test('a game takes the place of the lobby when it is open and the player can pay; the connection stays', async () => {
  const { Zandor, Mahjong } = PlanetGameType;
  joinsGuild(game);
  server.guilds.games.set(Zandor, owned() + 1);
  await entersLobby(game);
  PlanetDataMgr.instance.setPlanetGameInfo([Mahjong]);
  for (const type of [Mahjong, Zandor]) PlanetReqEntryGameEvent.emit(type);
  expect(toasts).toEqual(['玩法即将开启']);

  // Zandor is open now, but the missing coin leads to a dialog instead of the game.
  PlanetDataMgr.instance.setPlanetGameInfo([Zandor]);
  PlanetReqEntryGameEvent.emit(Zandor);
  expect(dialogs.hasAnyPop()).toBe(true);
  dialogs.closeAll();
  await pass(2);
  expect(isSeen('开始挑战')).toBe(false);

  // With the last coin the price is met exactly. The game is chosen twice in a row and must still
  // appear once.
  ItemDataManager.instance.updateItem(ItemId.PlanetCoin, owned() + 1);
  for (const _ of [1, 2]) PlanetReqEntryGameEvent.emit(Zandor);
  await pass(2);
  expect([texts().filter((words) => words === '开始挑战').length, isSeen('garden')]).toEqual([1, false]);

  // The lobby follows the guild behind the game, through a drop too, and keeps its effects for later.
  const { id, members } = server.guilds.of(uid)!;
  // The line is cut and given time to return before a member moves and experience is added, so
  // both changes must come through the new connection. No dialog may cover the game.
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await pass(3);
  move(server, members[0]!.uid, freePlaces(members)[0]!);
  server.guilds.addExperience(id, 350);
  await pass(3);
  expect([isSeen('开始挑战'), dialogs.hasAnyPop()]).toEqual([true, false]);
  PlanetQuitGameEvent.emit();
  await takesGift('奖励发放');
  expect([isSeen('开始挑战'), isSeen('玩法选择'), server.sockets.of('planet').length]).toEqual([false, true, 1]);
  // The figures' positions are compared with the seats in the server's list, which proves that the
  // hidden lobby followed the move.
  const mibos = stage.root.getAllBelow(PlanetLobbyMemberItem).map(({ node: { x, y } }) => ({ x, y }));
  expect(mibos).toEqual(server.guilds.of(uid)!.members.map(({ table, seat }) => seatAt(table, seat)));
});

/** Chooses a game of the lobby that keeps loading. The function that this returns lets it fail. */
async function awaitsGame(): Promise<() => void> {
  // The guild's game is opened and paid for first, because otherwise `PlanetMgr` would turn the
  // request down before loading anything.
  joinsGuild(game);
  await entersLobby(game);
  PlanetDataMgr.instance.setPlanetGameInfo([PlanetGameType.Zandor]);
  ItemDataManager.instance.updateItem(ItemId.PlanetCoin, PlanetDataMgr.instance.getPlanetInfo().zandorCost);
  // Bound before the spy is installed. Taken afterwards, it would be the spy itself, and loading
  // anything else would recurse without end.
  const load = assets.load.bind(assets);
  let fail = (_: Error): void => {};
  vi.spyOn(assets, 'load').mockImplementation((path, kind) =>
    path === ResConfig.zandor.path ? new Promise((_, reject) => (fail = reject)) : load(path, kind),
  );
  PlanetReqEntryGameEvent.emit(PlanetGameType.Zandor);
  // Reads `fail` only when called, by which time the pending load has replaced the empty function
  // with its own `reject`.
  return () => fail(new Error('offline'));
}

// After the cut the line is back, as the one socket shows, and the loading notice must have
// outlived the reconnection. Only the failed load closes it.
test("a game of the lobby holds the player back while it loads, and says so when it doesn't come", async () => {
  const fails = await awaitsGame();
  // A line that breaks meanwhile uses the same dialog, and must not close it.
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await pass(5);
  expect([isSeen('加载中，请稍候...'), server.sockets.of('planet').length]).toEqual([true, 1]);
  fails();
  await pass(1);
  expect([toasts, dialogs.hasAnyPop(), isSeen('玩法选择')]).toEqual([['网络错误，请稍后重试~'], false, true]);
});

// The load fails only after the player has reached the hall. That late failure must add no message
// to the one about the removal.
test("a game that keeps loading doesn't hold back a player who is removed from the guild", async () => {
  const fails = await awaitsGame();
  await pass(1);
  expel(server, uid);
  await taps('确定');
  await sees('main/guild');
  fails();
  await pass(1);
  expect([toasts, dialogs.hasAnyPop()]).toEqual([['你已被踢出'], false]);
});

// Two dialogs are up when the player has to go: the loading notice and the question. The button
// belongs to the notice of the removal or of the lost line, and after it neither may remain.
test.each([
  ['is removed from the guild', () => expel(server, uid), '确定'],
  ["doesn't connect again", () => server.failures.set({ [ROUTE]: { socket: 'close', code: 4001, times: 1 } }), '取消'],
])('a question that was asked in the guild closes when the player %s', async (_, leave, button) => {
  await awaitsGame();
  openDialog(ResConfig.commonSecondaryPop2, { substanceStr: '确定吗', confirmStr: '放弃挑战', cancelStr: '继续挑战' });
  await sees('放弃挑战');
  leave();
  await taps(button);
  await sees('main/guild');
  expect(dialogs.hasAnyPop()).toBe(false);
});

// Two ways out overlap here: the notice of the removal is still open when the line closes. Giving
// up the line must clear both and reset `inPlanet`.
test('a player who is removed from the guild and then gives up a lost line is no member in the hall', async () => {
  joinsGuild(game);
  await entersLobby(game);
  expel(server, uid);
  await sees('退出星球');
  server.failures.set({ [ROUTE]: { socket: 'close', code: 4001, times: 1 } });
  await taps('取消');
  await sees('main/guild');
  expect([dialogs.hasAnyPop(), PlanetDataMgr.instance.inPlanet]).toEqual([false, false]);
});

// `request-red.ts` sets the count on the path one step below `planetMembers`. Reading 3 here shows
// that counts rise to the parent path.
test("the lobby has room for other features' views, and tells a chief of applicants", async () => {
  joinsGuild(game, { job: 'chief', applicants: 3 });
  await entersLobby(game);
  await answers();
  expect(texts()).toEqual(expect.arrayContaining([...places]));
  expect(RedDotManager.instance.getRedDotCount('game,planet,planetInfo,planetMembers')).toBe(3);
});

// The first visit is the yardstick, since some parts may rightly stay after it. Growth by the
// tenth visit means a leak. Sockets are stricter: the list must be empty, whatever the first visit
// left.
test('ten visits to a lobby of twenty members leave no more behind than one', async () => {
  joinsGuild(game, { size: 20, hasChest: true });
  const left = [];
  for (let visit = 0; visit < 10; visit++) {
    await entersLobby(game);
    await leaves();
    left.push({
      parts: stage.root.getAllBelow(Component).length,
      held: heldAssets().filter((asset) => !asset.endsWith('gone')),
      listeners: listeners(),
      sockets: [...server.sockets.of('planet'), ...server.sockets.of('chat')],
    });
  }
  expect(left.at(-1)).toEqual({ ...left[0], sockets: [] });
  expect(left[0]!.held.filter((asset) => asset.startsWith('planet'))).toEqual([]);
});

// The daily game would take over the connection, so closing its start panel must leave both the
// socket and the current game type as they were.
test('a player who calls off a daily game is still in the guild, also for activities that pop up', async () => {
  joinsGuild(game);
  await entersLobby(game);
  PlanetUtil.gotoByTaskType(EPlanetTaskType.daily);
  await sees('开始!');
  await taps('panel/close');
  expect([ActMaster.instance.gameType, server.sockets.of('planet').length]).toEqual([GAMETYPE.GAME_Planet, 1]);
});

// Each dialog is open when the removal comes, and must be gone once the notice is confirmed and
// the hall shows.
test.each(['planetHelpPop', 'planetGuidePop', 'planetUpLevelPop'] as const)(
  "%s doesn't follow a removed player into the hall",
  async (name) => {
    joinsGuild(game);
    await entersLobby(game);
    await game.open(ResConfig[name]);
    expel(server, uid);
    await taps('确定');
    await sees('main/guild');
    expect(dialogs.hasAnyPop()).toBe(false);
  },
);

// The addresses of all playing voices are joined, so the lobby's music is found whatever else
// sounds at the same time. After the daily game the socket must stay closed, because the player
// returns to the hall and not to the guild.
test('the daily game takes the connection and the music from the lobby, and ends in the hall', async () => {
  joinsGuild(game);
  await entersLobby(game);
  const music = () => [...game.machine.speaker.voices].map(({ address }) => address).join();
  expect(music()).toContain('planet_bgm');
  PlanetUtil.gotoByTaskType(EPlanetTaskType.daily);
  await taps('开始!');
  await sees('第 1 关');
  await pass(2);
  expect([server.sockets.of('planet'), music().includes('planet_bgm')]).toEqual([[], false]);
  use(Hall)!.showMainLayer();
  await pass(2);
  expect([server.sockets.of('planet'), isSeen('main/guild')]).toEqual([[], true]);
  expect(music()).toContain('main_music');
});
