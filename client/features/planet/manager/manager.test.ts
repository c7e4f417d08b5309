/*
 * Plays the guild's features against a running game with a test server, from the connection and
 * the chief's requests to coins, hints, furniture and the games' rules. A test usually puts the
 * player into a guild, enters the lobby, then acts through the guild manager, the screen or
 * messages pushed by the server. It checks sockets, events, toasts and the manager's data. The
 * game and the manager are shared by the whole file, so spies and replaced values are put back
 * when a test ends. Time is moved on by pass and sleeps.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform';
import type { TEvent } from '#core/events/t-event';
import { GAMETYPE } from '#core/game/game-type';
import { player } from '#core/player/player';
import { isUniversalMaskTrue, setUniversalMaskValue, UniversalMaskE, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { setItem } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { Node, prefab } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { MahjongEnterScene, MahjongEnterSceneAck } from '#messages/mahjong';
import {
  ClaimUpdatePlanetCoinNum,
  EJob,
  PlanetEnterScene,
  PS2C_SyncPlanetExpAndLevel,
  UserPlanetHomePage,
} from '#messages/planet';
import {
  EPlanetFurnitureType,
  PS2C_BuyFurnitureInShopAck,
  PS2C_PlanetDressUpInfoAck,
  PS2C_PlanetFurnitureShopAck,
} from '#messages/planet-furniture';
import {
  AskStartPlanetGame,
  AskStartPlanetGameAck,
  C2PS_PlanetGameCost,
  PlanetGameType,
  PS2C_Zandor_GetInfoAck,
} from '#messages/planet-game';
import { Net } from '#net/socket/net';
import { ENetKey, NetCloseCode } from '#net/socket/net-consts';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { socketUrl } from '#ui/connection/net-data-mgr-base';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { coins } from '../../../../server/services/gifts';
import { entersLobby, joinsGuild, type Visit } from '../lobby/testing';
import {
  ClaimPlanetGameRewards,
  EBaseInfoChangeType,
  EPlanetCpsType,
  EPlanetTaskType,
  ExitPlanetUIEvent,
  JoinPlanetGameEvent,
  PlanetGameCoinEvent,
  PlanetGuideCodeEvent,
  PlanetGuideE,
  PlanetInfoInitEvent,
  PlanetInfoUpdateEvent,
  PlanetMemberUpdateEvent,
  PlanetOnNetMsgEvent,
  PlanetShopBuyEvent,
  PlanetTasks,
  QuitPlanetEndEvent,
} from '../planet.api';
import { PlanetUtil } from '../planet-util';
import { PlanetDataMgr } from './planet-data-mgr';

/** Replaces the games that fill the screen. */
const standIn = async () => ({ default: prefab(() => new Node({ name: 'stand-in', width: 100, height: 100 })) });
/**
 * One game serves all tests below. The three full-screen games are replaced by plain nodes, since
 * only the connection around them matters here.
 */
const game = await playing({
  plugIns: [{ prefabs: { miboMove: standIn, fennix: standIn, stackCard: standIn } }],
});
const { server, uid, toasts, taps, sees, sleeps } = game;
const guild = PlanetDataMgr.instance;

/**
 * Open sockets on the server as [planet, chat], so [1, 0] means a guild connection without chat.
 */
const sockets = () => (['planet', 'chat'] as const).map((route) => server.sockets.of(route).length);
/**
 * The client's own count, which can differ from the server's wallet until an answer or a push
 * arrives.
 */
const ownCoins = () => ItemDataManager.instance.getItemCount(ItemId.PlanetCoin);

/**
 * The guild must exist before the lobby is entered. The result gives the tests the guild's id and
 * its members.
 */
async function enters(visit?: Visit) {
  const joined = joinsGuild(game, visit);
  await entersLobby(game);
  return joined;
}

/** Collects what an event tells in this test. */
function heard<Args extends unknown[]>(event: TEvent<Args>): Args[] {
  const all: Args[] = [];
  // Each emission adds one list of arguments: [[true]] is one event with one argument, and [[]]
  // one event without any.
  onTestFinished(event.on((...args) => all.push(args))!);
  return all;
}

/** Returns a function that says how many messages of each class were sent since this call. */
function watchSending(...kinds: (new () => object)[]): () => number[] {
  // The spy sits on the prototype, so it also counts connections that are made later. The messages
  // are still sent.
  const send = vi.spyOn(Net.prototype, 'sendMsg');
  onTestFinished(() => send.mockRestore());
  return () => kinds.map((kind) => send.mock.calls.filter(([message]) => message instanceof kind).length);
}

/**
 * Waits after the push, so that a test can check the effect of the message on the next line.
 */
async function pushes(message: object): Promise<void> {
  server.sockets.push('planet', uid, message);
  await answers();
}

/**
 * The cut happens once, so the reconnection within the next three seconds succeeds.
 */
async function drops(): Promise<void> {
  server.failures.set({ '/gateway/ws_planet': { socket: 'cut', times: 1 } });
  await pass(3);
}

test('loading the tables twice raises the requirements once; levels beyond the table are like its last', async () => {
  // The second call starts while the first is still loading; requirements that were added up twice
  // would show here.
  await Promise.all([guild.loadCfg(), guild.loadCfg()]);
  expect([...guild.getSKinRequire().values()].map(({ memberRequire }) => memberRequire)).toEqual([0, 2, 50, 200]);
  // Level 0 has no entry and 99 is in the table. For 150 an entry is made up that carries the
  // asked level and needs no experience.
  expect([0, 99, 150].map((level) => guild.getLevelCfgByLevel(level))).toMatchObject([
    undefined,
    { planetLevel: 99, levelExp: 7000 },
    { id: 150, planetLevel: 150, levelExp: 0 },
  ]);
  // Level 0 falls back to 20 places. It was looked up twice by now, but there is only one toast.
  expect([guild.getMemberCapacity(0), toasts]).toEqual([20, ['未找到等级配置信息0']]);
});

describe('the connection', () => {
  test.each([EPlanetTaskType.worldChallenge, EPlanetTaskType.fennix, EPlanetTaskType.stackCard])(
    'closes when the lobby has given way to the game %i',
    async (type) => {
      await enters();
      PlanetUtil.gotoByTaskType(type);
      // Both sockets are still open right after the call; they close only when the lobby has given
      // way.
      expect(sockets()).toEqual([1, 1]);
      await until(() => expect(sockets()).toEqual([0, 0]));
    },
  );

  test('stays open when a daily game fails to start, and closes when one starts', async () => {
    await enters();
    server.failures.set({ '/mibo/v1/game/map_info_ex': { status: 500 } });
    PlanetUtil.gotoByTaskType(EPlanetTaskType.daily);
    await taps('开始!');
    await pass(5);
    // After the failed start the lobby is still on the screen and needs its connection.
    expect([sockets(), game.isSeen('玩法选择')]).toEqual([[1, 1], true]);
    // Without clearing the failure the second start would fail like the first.
    server.failures.set({});
    PlanetUtil.gotoByTaskType(EPlanetTaskType.daily);
    await taps('开始!');
    await until(() => expect(sockets()).toEqual([0, 0]));
  });

  test("stays open for mahjong, enters it again after a drop, and has the lobby's handlers afterwards", async () => {
    const [mahjong, tasks] = [vi.fn(), vi.fn()];
    const listenerMsg = () => PlanetOnNetMsgEvent.emit(null, tasks, PS2C_Zandor_GetInfoAck);
    // The replacement inherits everything from the real manager except listenerMsg, which
    // registers a spy. A call of that spy later proves that the lobby has registered its handlers
    // again.
    const real = PlanetTasks.manager;
    PlanetTasks.manager = Object.assign(Object.create(real!), { listenerMsg });
    onTestFinished(() => void Object.assign(PlanetTasks, { manager: real }));
    await enters();
    // Kept to check at the end that the lobby goes on with the same connection object.
    const { net } = guild;
    const snapshots = heard(PlanetInfoInitEvent);
    const sent = watchSending(PlanetEnterScene, MahjongEnterScene, C2PS_PlanetGameCost);

    PlanetUtil.gotoByTaskType(EPlanetTaskType.mahjong);
    await sees('咪波咪波三合一');
    await sees('还有呢');
    // The handler is taken off before the spy is registered, so that the spy alone stands for
    // mahjong's handler.
    net!.offMsg(MahjongEnterSceneAck);
    net!.onMsg(null, mahjong, MahjongEnterSceneAck);
    await drops();
    // Mahjong's scene was entered twice, once on opening and once after the drop. The lobby's
    // scene wasn't entered, so no snapshot came.
    expect([sent(), snapshots.length, userSetting.mahjong_first2]).toEqual([[0, 2, 0], 0, 1]);

    // The player is in a guild, so this leaves the connection open, and the lobby then takes it
    // over instead of opening another.
    guild.exitMahjong();
    GoToGameTypeEvent.emit(GAMETYPE.GAME_Planet);
    await sees('玩法选择');
    expect([guild.net === net, sent(), snapshots.length]).toEqual([true, [1, 2, 0], 1]);
    // Earlier calls are subtracted, because the spy has already heard mahjong's own answers.
    const before = mahjong.mock.calls.length;
    await pushes(new MahjongEnterSceneAck());
    await pushes(new PS2C_Zandor_GetInfoAck());
    // Mahjong's handler is gone after the return, while the handler of the tasks gets its message
    // exactly once.
    expect([mahjong.mock.calls.length - before, tasks.mock.calls.length]).toEqual([0, 1]);
  });

  test('ends in the hall when the server is full; the player stays a member, and can come again', async () => {
    const { id } = await enters();
    // The refusal holds for one connection only, so the player can enter again at the end of the
    // test.
    server.failures.set({ '/gateway/ws_planet': { socket: 'close', code: NetCloseCode.ServerFull, times: 1 } });
    await sees('服务器繁忙，稍后再试');
    await taps('确定');
    await sees('main/guild');
    // Losing the connection must not clear the guild's id, unlike quitting the guild.
    expect([sockets(), guild.planetId]).toEqual([[0, 0], id]);
    await pass(2);
    await entersLobby(game);
  });

  test('makes way for another connection on its route, which gets no messages for the lobby', async () => {
    const { id } = await enters();
    const rally = new Net();
    onTestFinished(() => rally.close());
    const overheard = vi.fn();
    // The guild lets go of its connection first; the other one then uses the same address and key.
    guild.closeNet();
    rally.init(socketUrl('/ws_planet'), getUserData().token, ENetKey.planet);
    for (const kind of [UserPlanetHomePage, PS2C_SyncPlanetExpAndLevel]) rally.onMsg<object>(null, overheard, kind);
    rally.connect();
    await pass(15);
    // Experience would be news for a lobby. This connection never asked for the lobby's scene, so
    // neither spy may be called.
    server.guilds.addExperience(id, 10);
    await answers();
    expect([sockets()[0], rally.isNetStatusEnable(), guild.net, overheard.mock.calls]).toEqual([1, true, null, []]);
  });

  test('closes when the player quits the guild', async () => {
    await enters();
    const [exits, quits] = [heard(ExitPlanetUIEvent), heard(QuitPlanetEndEvent)];
    guild.reqPlanetQuit();
    await sees('main/guild');
    // Quitting clears the guild's id as well, and each of the two events is told once.
    expect([sockets(), guild.planetId, exits, quits]).toEqual([[0, 0], null, [[]], [[true]]]);
  });

  test('is opened by mahjong for a player without a guild, and closes with it', async () => {
    await guild.initNetForMahjong();
    guild.reqMahjongEnterScene();
    await pass(1);
    // Only the guild's socket opens, without chat, and the player sees no complaint about the
    // missing guild.
    expect([sockets(), toasts]).toEqual([[1, 0], []]);
    // Without a guild there is no lobby to return to, so leaving mahjong closes the connection.
    guild.exitMahjong();
    await answers();
    expect(sockets()).toEqual([0, 0]);
  });

  test("isn't opened for a scene that was left while the tables loaded", async () => {
    // Not awaited on purpose: closeNet has to come while the tables load. It makes the pending
    // request outdated, so connect stops after loading and opens nothing.
    void guild.initNetFromPlanet();
    guild.closeNet();
    await pass(1);
    expect([guild.net, sockets()]).toEqual([null, [0, 0]]);
  });
});

// Goes through a refused save, an accepted one, a gain of experience, a removal and a change of
// chief, and compares the snapshot after them.
test("a chief's requests keep the snapshot as the server has it, and refusals change nothing", async () => {
  const { id, members } = await enters({ job: 'chief' });
  const [first, second] = members.map((member) => member.uid);
  const updates = heard(PlanetInfoUpdateEvent);
  const settings = { name: '草莓星', notice: '甜', joinRestriction: 3, skinNumLimit: 4 };
  // Only the notice differs from the accepted settings, so the refusal is due to it alone.
  expect(await guild.reqPlanetSettings({ ...settings, notice: '加微信' })).toBe(false);
  expect(await guild.reqPlanetSettings(settings)).toBe(true);
  server.guilds.addExperience(id, 360);
  guild.reqRemoveUserFromPlanet(first!);
  await answers();
  expect(toasts).toEqual(['星球签名不符合规则', '设置成功', '踢出星球成功']);
  // The refused save told no update: one event belongs to the accepted save and one to the new
  // level.
  expect(updates.flat()).toEqual([EBaseInfoChangeType.Other, EBaseInfoChangeType.Level]);
  expect(guild.getPlanetInfo().baseInfo).toMatchObject({ name: '草莓星', joinLimit: 3, level: 2, exp: 10 });
  // The removed member is no longer known by name, so the name is made from the last four
  // characters of the id.
  expect(guild.getPlanetMemberName(first!)).toBe(`星球成员${first!.slice(-4)}`);

  const chiefs: number[] = [];
  // Counts chiefs at every member update, to catch a moment in between with two of them or none.
  const count = () => chiefs.push(guild.getPlanetInfo().members.filter(({ job }) => job === EJob.Chief).length);
  onTestFinished(PlanetMemberUpdateEvent.on(count)!);
  guild.reqSetJob(second!, EJob.Chief);
  await answers();
  // Two updates came, for the old chief and the new one, and both saw exactly one chief. The
  // player has lost the admin rights.
  expect([chiefs, guild.getPlanetOwnerInfo()!.userId, guild.isSelfHasAdmin()]).toEqual([[1, 1], second, false]);
});

test('a save that gets no answer ends, and says so', async () => {
  await enters({ job: 'chief' });
  // The socket stays open but answers nothing, so only a time limit can end the request. It must
  // be over within 10.5 seconds.
  server.failures.set({ '/gateway/ws_planet': { socket: 'silent' } });
  const saving = guild.reqPlanetSettings({ name: '草莓星', joinRestriction: 1, skinNumLimit: 1 });
  await pass(10.5);
  expect([await saving, toasts]).toEqual([false, ['网络异常，请稍后再试']]);
});

// These requests return nothing to wait for, so the toast is the only sign of failure that a
// player gets.
test.each<[string, (uid: string) => void]>([
  ['promotion', (uid) => guild.reqSetJob(uid, EJob.Admin)],
  ['removal', (uid) => guild.reqRemoveUserFromPlanet(uid)],
])('the player is told when a %s gets no answer', async (_, act) => {
  const { members } = await enters({ job: 'chief' });
  server.failures.set({ '/gateway/ws_planet': { socket: 'silent' } });
  act(members[0]!.uid);
  await pass(10.5);
  expect(toasts).toEqual(['网络异常，请稍后再试']);
});

// The grant message carries the old count, and adding to that would be wrong by the time the
// dialog is confirmed. With 100 granted and 30 paid, the count must end 70 above the start, not
// 100.
test("a grant that is shown late doesn't undo what was paid meanwhile", async () => {
  await enters();
  const oldNum = ownCoins();
  server.wallet.grant(uid, [coins(100)]);
  await pushes(new ClaimUpdatePlanetCoinNum({ num: 100, oldNum }));
  await sees('奖励发放');
  // Paid while the dialog is open, and fetched by the client before the player confirms.
  server.wallet.pay(uid, coins(30));
  await guild.reqGetPlanetCoinNum();
  await pass(2);
  await taps('confirm');
  await pass(5);
  expect(ownCoins()).toBe(oldNum + 70);
});

test("a count that was asked for before the chest opened doesn't take its coins back", async () => {
  // A day goes by first, so that there is a chest to open.
  await sleeps(24);
  await enters({ hasChest: true });
  const before = ownCoins();
  // This answer holds the count from before the chest and arrives a second late, after the chest's
  // 100 coins are in.
  const late = { delay: SECOND, body: { err_code: 0, data: { coinCount: before } }, times: 1 };
  server.failures.set({ '/mibo/v1/game/planet/get_planet_coin': late });
  const counting = guild.reqGetPlanetCoinNum();
  guild.reqSignIn();
  // Longer than the delay, so the outdated answer has arrived before the count is checked.
  await pass(1.5);
  await counting;
  expect(ownCoins()).toBe(before + 100);
});

test('mahjong can ask for the coins, and a refused claim of a game says why', async () => {
  await enters();
  const [counts, claims] = [heard(PlanetGameCoinEvent), heard(ClaimPlanetGameRewards)];
  guild.reqPlanetGameCoin();
  guild.reqClaimPlanetGameReward(PlanetGameType.Zandor);
  await answers();
  // The count that is told comes from the server's wallet. The refused claim is told as false with
  // an empty list of rewards.
  expect(counts).toEqual([[server.wallet.count(uid, ItemId.PlanetCoin)]]);
  expect([claims, toasts]).toEqual([[[false, []]], ['获得奖励失败']]);
});

test('a returning player has no hints on the first day, and then one a login', async () => {
  await enters();
  const hints = heard(PlanetGuideCodeEvent);
  // Asks twice in a row and empties the list of heard hints, so each call returns only its own
  // answers.
  const asksTwice = async () => {
    guild.reqGuide();
    guild.reqGuide();
    await answers();
    return hints.splice(0).flat();
  };
  guild.updateGuide(PlanetGuideE.DressUpNew);
  guild.updateGuide(PlanetGuideE.AutoKickOutAutoToggle);
  // The mask 258 is 256 + 2, two hints in one number. A player who isn't returning gets an answer
  // to each request.
  expect([guild.guideMask, await asksTwice()]).toEqual([258, [258, 258]]);
  onTestFinished(() => void Object.assign(player, { back_flow_type: 0 }));
  // The return begins at this moment, so it is the first day and both requests stay without an
  // answer.
  Object.assign(player, { back_flow_type: 1, back_flow_time: server.clock.seconds });
  expect(await asksTwice()).toEqual([]);
  player.back_flow_time -= 2 * 86_400;
  // Two days later the first request is answered, and the other three of the same login are not.
  expect([await asksTwice(), await asksTwice()]).toEqual([[258], []]);
  // The reconnection logs in again, which allows one more hint.
  await drops();
  expect(await asksTwice()).toEqual([258]);
});

test('a bought piece is owned and new; one that the guild had already costs nothing', async () => {
  await enters({ job: 'chief' });
  const { Success, AlreadyHave } = PS2C_BuyFurnitureInShopAck.AckCode;
  const purchases = heard(PlanetShopBuyEvent);
  // The request never settles, so the outcome of a purchase is decided by the pushed answers
  // alone.
  vi.spyOn(guild, 'request').mockReturnValue(new Promise(() => {}));
  onTestFinished(() => vi.mocked(guild.request).mockRestore());
  const floor = { type: EPlanetFurnitureType.Floor, furniture: { id: 30_001 } };
  // Gives the guild the floor piece 30001 before it is bought again below.
  await pushes(new PS2C_PlanetDressUpInfoAck({ posInfo: [floor] }));
  await pushes(new PS2C_PlanetFurnitureShopAck({ furnitureVoucher: 60 }));
  // The first purchase brings the vouchers from 60 to 35. The second answer carries 0, but that
  // piece was already owned, so 35 must remain.
  for (const [id, code, furnitureVoucher] of [
    [10_001, Success, 35],
    [30_001, AlreadyHave, 0],
  ] as const) {
    void guild.reqBuyFurniture(id);
    await pushes(new PS2C_BuyFurnitureInShopAck({ code, furnitureVoucher }));
    expect([guild.haveFurniture(id), guild.getShopInfo()!.furnitureVoucher]).toEqual([true, 35]);
  }
  const dots = (['table', 'floor'] as const).map((name) =>
    RedDotManager.instance.getRedDotCount(`game,planet,planetInfo,planetDressUp,furniture,${name}`),
  );
  // Both purchases are told, but only the new table piece gets a red dot. The floor stays as it
  // was.
  expect([purchases.map(([id]) => id), dots, guild.getFloorId()]).toEqual([[10_001, 30_001], [1, 0], 30_001]);
});

test("a round gets a wallpaper that the player hasn't had today, while there is one", () => {
  const all = Array.from({ length: 107 }, (_, at) => at + 1);
  // All numbers from 1 to 107 are used up except 61, so the choice has a single possible result.
  guild.zandorBg = all.filter((number) => number !== 61);
  expect([guild.getBackground(), guild.wallpaperIndex]).toEqual([61, 61]);
  guild.zandorBg = all;
  // With none left any number may come again, but it must still be one of the 107.
  expect(all).toContain(guild.getBackground());
});

test("the make-ten game's day ends at noon, and no round begins in its last five minutes", async () => {
  const at = (...time: [number, number, number, number]) => new Date(DateManager.instance.serverTime).setHours(...time);
  // The result is the whole seconds left, less one. Three minutes before noon give 180 - 1 = 179,
  // noon itself starts a new day with 86399, and the last tenth of a second gives -1.
  const ends = [at(11, 57, 0, 0), at(12, 0, 0, 0), at(11, 59, 59, 900)].map((time) => {
    const clock = vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(time);
    const left = guild.getEndTime();
    clock.mockRestore();
    return left;
  });
  expect(ends).toEqual([179, 86_399, -1]);

  // Sleeps until about 240 seconds before the end, well inside the last 300. The argument is in
  // hours, hence the division.
  await sleeps((guild.getEndTime() - 240) / 3600);
  await enters();
  const [starts, sent] = [heard(JoinPlanetGameEvent), watchSending(AskStartPlanetGame)];
  guild.reqStartPlanetGame(PlanetGameType.Fennix);
  // The refusal is decided by the client: no message goes out, and the start is told as failed.
  expect([sent(), starts, toasts]).toEqual([[0], [[false]], ['赛况结算中']]);
  // The other game has no such pause, so its request is sent at the same time of day.
  guild.reqStartPlanetGame(PlanetGameType.Zandor);
  expect(sent()).toEqual([1]);
});

test("a new game's red dot goes out when the game closes again", async () => {
  await enters();
  // Makes the game count as new again, since its dot depends on this mark.
  await setUniversalMaskValue(UniversalMaskE.StackCardNew, false);
  const dot = () => RedDotManager.instance.getRedDotCount('game,planet,planetGameChoice,planetStackCard');
  // The order matters: the game is listed first and then missing, and the dot must follow from 1
  // to 0.
  const dots = [[PlanetGameType.StackCard], []].map((games) => {
    guild.setPlanetGameInfo(games);
    return dot();
  });
  expect(dots).toEqual([1, 0]);
});

test('in an app without a store, a player with too few coins is only told so', async () => {
  await enters();
  playIn(Platform.xhs);
  // Having exactly the price is enough. One coin more is refused, and false as the second argument
  // keeps that quiet.
  const checks = [PlanetUtil.checkCost(ownCoins()), PlanetUtil.checkCost(ownCoins() + 1, false)];
  expect([checks, toasts]).toEqual([[true, false], []]);
  PlanetUtil.checkCost(ownCoins() + 1);
  await pushes(new AskStartPlanetGameAck({ code: AskStartPlanetGameAck.AckCode.LessCoin }));
  await pass(1);
  // One toast comes from the client's check and one from the server's refusal. No dialog may open,
  // as there is nothing to buy there.
  expect([toasts, game.isSeen('popManager/close')]).toEqual([['星球币不足', '星球币不足'], false]);
});

test("players in WeChat are told once of the group's code, and of the block-moving game's own app", async () => {
  const dot = () => RedDotManager.instance.getRedDotCount('game,planet,planetInfo,wxGroupRedDot');
  expect(dot()).toBe(0);
  playIn(Platform.wx);
  await guild.reqOpenStatus();
  expect(dot()).toBe(1);
  // A mark among the saved items counts as read too, and the next status request carries it over
  // into the mask.
  setItem('wx-group-qrcode-red', 1);
  await guild.reqOpenStatus();
  expect([dot(), isUniversalMaskTrue(UniversalMaskE.WxGroupQrCodeRead)]).toEqual([0, true]);

  const isPromoted = () => PopManagerNew.instance.isPopExist(ResConfig.zandorCpsPop);
  await enters();
  expect(isPromoted()).toBe(true);
  PopManagerNew.instance.closeAll();
  // The lobby is built again after the drop and fills its queue anew, which would show the
  // promotion twice if the mark were missing.
  await drops();
  // Leaves the opening effects time to play, so that a second promotion would have its turn before
  // the check.
  await pass(2);
  expect(isPromoted()).toBe(false);
});

test("WeChat leads to the maker's other games", async () => {
  const app = playIn(Platform.wx);
  PlanetUtil.gotoCps(EPlanetCpsType.pulvo);
  await answers();
  // Compares only the given fields: the path with its campaign, and the player's id that is handed
  // to the other game.
  expect(app.calls('navigateToMiniProgram')).toMatchObject([{ path: '?wxgamecid=campaign4', extraData: { uid } }]);
});
