/*
 * Drives the running client with taps, typed text and waits, and compares what is seen and toasted
 * with the records of the server. One game serves all the tests, so the account and its costumes
 * live on between them; the hook before each test resets the traveller, the mode and the grant,
 * and finds a fresh tile and costume. Tests rig gifts before they enter the map, walkers play the
 * other people, and many tests end by checking that the map still reacts. The first group plays
 * ordinary days, the second adds faults, restarts and midnight.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { loadGamePassData } from '#core/game/pass-data';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { StateName } from '#core/state-machine/state-machine';
import { Atlas, assets, SkeletonData } from '#engine';
import { press } from '#engine/onlooker';
import { pass, tap, touches, until } from '#engine/testing';
import { ChallengeMsgReadReqInfo, GameStartAckInfo, UserActiveData, UserLoginNtfInfo } from '#messages/world';
import { ItemId } from '#schema/items';
import { gamePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { plainWay } from '../../../server/features/match/confirmed/testing';
import { spots, themes } from '../../../server/features/world/catalogue';
import { holdGift, layGift, rigTraveller } from '../../../server/features/world/rigging';
import { distance, type Tile } from '../../../server/features/world/terrain';
import { Walker } from '../../../server/features/world/testing';
import { loseFiles } from '../../testing/hold-files';
import { Block } from '../block/block.api';
import { Costume } from '../costume/costume.api';
import { clearsFirstLevel, fillsSlots } from '../match/confirmed/testing';
import { facesOnBoard, takes } from '../match/testing';
import { entersLobby, joinsGuild } from '../planet/lobby/testing';
import { MiboWorldDataManager } from './data/mibo-world-data-manager';
import { entersWorld, isOnMap, playsLevel, rootOf, standsInMeadow, walksTo } from './testing';

const game = await playing({ with: ['world-35'], before: (server) => server.town.empty() });
const { server, uid, taps, does, sees, isSeen, types, toasts } = game;
const data = MiboWorldDataManager.instance;
const { Free, BindGift, Complete } = UserActiveData.State;
const BESIDE = { x: 20, y: 1000 };
const GATE = '/gateway/ws';

let home: Tile;
let costume: number;
/**
 * Tests take their topics from the end of this list with pop. A costume once won stays with the
 * account, so two tests must not share a topic.
 */
const topics = [...themes()].slice(20);
const record = () => rigTraveller(server, uid);
/**
 * The client's count comes first, the server's second. Comparing both shows that the client has
 * booked the same coins as the server.
 */
const coins = () => [
  ItemDataManager.instance.getItemCount(ItemId.PlanetCoin),
  server.wallet.count(uid, ItemId.PlanetCoin),
];
/**
 * The key holds the player's uid, so the walkers keep their connections. It strikes once, which
 * lets the next attempt to connect succeed.
 */
const cut = () => server.failures.set({ [`${GATE} ${uid}`]: { socket: 'cut', times: 1 } });

beforeEach(() => {
  home = standsInMeadow(game);
  // Earlier tests have won costumes for the same account, so the first one still missing is looked
  // up anew.
  costume = server.costumes.stillToWin(uid)[0]!;
  rigTraveller(server, uid, { wins: 0, helps: 0, steps: 0, areas: [], titles: [1, 11, 16], untoldTitles: [] });
  setItem(STORAGEKEY.OpenWorldHelpFollow, '1');
  server.modes.choose('world', 'classic');
  // Some tests prove that no level was asked for by finding no grant, so one from an earlier test
  // must not remain.
  server.store.table('world/grants').delete(uid);
  // Residents of earlier tests would walk about, and cover the tiles.
  server.store.table('townScripts').clear();
});

/** Checks that the tiles and the back button still react. */
async function isAlive(): Promise<void> {
  await isOnMap(game);
  const to = { x: record().x + 1, y: record().y };
  await walksTo(game, to);
  // A player who holds a gift that isn't won may not walk. The answer to the tap is then the
  // toast, and in the other states it is a step to the next tile.
  if (data.curState === BindGift) expect(toasts).toContain('挑战成功后方可再次移动');
  else expect(record()).toMatchObject(to);
  await does('back');
  await sees('world-btn');
}

async function occupies(giftId: number): Promise<void> {
  // The gift lies under the player before the map opens, so the play button is there without a
  // walk. The two taps take the gift and begin its level.
  layGift(server, home, giftId);
  await entersWorld(game);
  await does('play', 'ok');
}

/** Waits until the client knows of this gift on the player's tile. */
const liesThere = (giftUid: string) => until(() => rootOf(game).sceneMgr.inGift?.giftUid === giftUid);

/** A helper, who has won their own gift, comes and wins the player's. */
async function isHelpedBy(account: string): Promise<void> {
  // The helper starts one tile to the side and then steps onto the player's tile, where the gift
  // to help with is. Their own gift is marked as won beforehand, as helping comes after that.
  const helper = await Walker.enter(server, account, { ...home, x: home.x - 1 });
  holdGift(server, helper.uid, 1, { isWon: true });
  await helper.steps(home);
  expect(await helper.asksToStart()).toBe(GameStartAckInfo.AckCode.Success);
  await helper.plays(true);
}

async function winsConfirmed(): Promise<void> {
  await clearsFirstLevel(game);
  // The way is worked out once, from the server's state after the first level. Asked for earlier,
  // it would belong to the wrong board.
  for (const block of plainWay(server, uid)) await takes(game, [block]);
}

/**
 * The first tap accepts the prize in the end dialog, the second declines what is offered along
 * with the costume. The map is free again after both.
 */
const takesOwnPrize = () => does('worldChallengeEndPop/panel/ok', '算了');

test('a player who taps on the world and the menu at once stays in the hall', async () => {
  const menu = await sees('menu');
  // The menu was looked up beforehand, so nothing is awaited between the lift on the world button
  // and the tap on the menu. Both land before either can open its view.
  touches.lift(1, await until(() => press('world-btn')));
  tap(menu);
  await pass(3);
  expect([isSeen('邮件'), isSeen('invitation/begin')]).toEqual([true, true]);
});

describe('a day', () => {
  test("a topic's gift brings its theme to the board, and its costume and blocks once", async () => {
    const [topic, theme] = topics.pop()!;
    // With the player's own blocks switched on, the board wouldn't show the theme of the topic.
    // The stored setting is put back when the test finishes, even if it fails.
    use(Block)!.useOwnBlock = false;
    onTestFinished(() => setItem(STORAGEKEY.UseOwnBlockNew, true));
    await occupies(topic);
    await playsLevel(game, false);
    expect(facesOnBoard().every((face) => face.includes(`theme${theme}/`))).toBe(true);
    await taps('refuse');
    await sees('今日已挑战 1 次');
    await taps('返回地图');
    await isOnMap(game);
    // The clock runs on while the level is played, so the time left may have passed a full minute.
    // Either of the two texts is right.
    expect([toasts, isSeen('剩余时间：13时58分') || isSeen('剩余时间：13时59分')]).toEqual([
      ['挑战失败，继续加油~'],
      true,
    ]);

    // Now the own blocks are on, and the win brings new ones of the theme. The toast tells that
    // they have replaced the usual blocks.
    use(Block)!.useOwnBlock = true;
    await taps('再次挑战');
    await playsLevel(game, true);
    expect(toasts).toContain('砖块已替换为自定义砖块');
    await does('skip', 'topic-new-pop/confirm', 'block-package-pop/confirm', '返回地图');
    await sees('挑战成功');
    await takesOwnPrize();
    expect(use(Costume)!.getHaveSkin(topic)).toBe(true);
    expect(use(Block)!.getBlockListByTopicId(theme)).toHaveLength(4);
    expect([record().collectAwards, isSeen('找到玩家后开始帮助')]).toEqual([[], true]);
    await isAlive();
  });

  test('can also be played in the mode in which the server follows every tap', async () => {
    server.modes.choose('world', 'confirmed');
    await occupies(costume);
    await clearsFirstLevel(game);
    // The map gives up its connection while a level is played. A socket left open here would mean
    // that the map lives on behind the board.
    expect(server.sockets.of('world')).toEqual([]);
    await fillsSlots(game);
    await does('refuse', '返回地图', '再次挑战');
    await winsConfirmed();
    await does('skip', 'topic-new-pop/confirm', '返回地图');
    await takesOwnPrize();
    expect([use(Costume)!.getHaveSkin(costume), record().wins, data.curState]).toEqual([true, 1, Complete]);
    await isAlive();
  });

  test('a player whose gift is won by a helper meanwhile gets the stop dialog, and the prize', async () => {
    const [topic] = topics.pop()!;
    // The player gets every block still lacking, so the blocks of the prize can't be added and are
    // turned into coins. That is where the 100 coins come from.
    server.blocks.change(uid, ({ owned }) => void owned.push(...server.blocks.lacking(uid)));
    const [before] = coins();
    await occupies(topic);
    await sees('block-area');
    // The helper wins while the player is still at the board, so the player's own win comes second
    // and meets the stop dialog.
    await isHelpedBy('helper12345');
    await playsLevel(game, true);
    await sees('挑战终止');
    await pass(1);
    // A press and a lift beside the dialog close it. The second of waiting before them lets it
    // open fully, so that it takes the touch.
    touches.press(1, BESIDE);
    touches.lift(1, BESIDE);
    await sees('该玩家已帮助你通关！');
    expect([coins(), toasts.at(-1)]).toEqual([[before! + 100, before! + 100], '砖块已满，将自动兑换为星球币！']);
    expect([use(Costume)!.getHaveSkin(topic), record().helped]).toEqual([true, []]);
  });

  test('a helper wins a confirmed game, and is told that the next win came too late', async () => {
    server.modes.choose('world', 'confirmed');
    // The player's own gift counts as won, which puts them into the phase in which they can help
    // others.
    holdGift(server, uid, 1, { isWon: true });
    const owner = await Walker.enter(server, 'owner123456', home);
    await owner.takes(costume);
    await entersWorld(game);
    await does('帮助', '帮他!');
    await winsConfirmed();
    await does('skip', '返回地图');
    await sees('ta的名片');
    await does('close', '确认');
    expect([record().helps, server.costumes.has(owner.uid, costume)]).toEqual([1, true]);

    const other = await Walker.enter(server, 'other123456', home);
    await other.takes(costume);
    await does('帮助', '帮他!');
    await clearsFirstLevel(game);
    // The player's level has begun and stays confirmed. The switch affects the levels begun after
    // it, so the owner can win the same gift in one classic play before the player finishes.
    server.modes.choose('world', 'classic');
    await other.plays(true);
    // The player still plays to the end, but the gift is won already. The count of helps therefore
    // stays at 1, from the first round.
    for (const block of plainWay(server, uid)) await takes(game, [block]);
    await does('好吧');
    expect(record().helps).toBe(1);
    await isAlive();
  });

  test.each(['classic', 'confirmed'] as const)(
    'a player who restarts a %s game that a helper has won is led to the prize',
    async (mode) => {
      server.modes.choose('world', mode);
      await occupies(costume);
      if (mode === 'classic') await playsLevel(game, false);
      else await clearsFirstLevel(game).then(() => fillsSlots(game));
      // The player's game keeps the mode it began in. The helper's game begins after this switch
      // and is a classic one, in both runs of the test.
      server.modes.choose('world', 'classic');
      await isHelpedBy(`helper${mode}`);
      await does('refuse', '重新挑战');
      await sees('该玩家已帮助你通关！');
      expect(use(Costume)!.getHaveSkin(costume)).toBe(true);
    },
  );

  test("costumes that were never shown follow a challenge's end, one by one", async () => {
    // The list starts with the costume of the gift itself, so the slice from 1 to 3 gives two
    // others. With that one, three costumes are to be shown.
    const unshown = server.costumes.stillToWin(uid).slice(1, 3);
    rigTraveller(server, uid, { collectAwards: unshown });
    holdGift(server, uid, costume);
    await isHelpedBy('helper23456');
    await entersWorld(game);
    await sees('ta的名片');
    await does('close', '获取奖励', '算了', '算了');
    // Two of the three costumes have been declined, and the last is still on the screen. The
    // server has cleared its list by then, so leaving now wouldn't show them again.
    expect(record().collectAwards).toEqual([]);
    await does('算了');
    expect([costume, ...unshown].map((id) => use(Costume)!.getHaveSkin(id))).toEqual([true, true, true]);
    await isAlive();
  });

  test('an owner who forbids help says so, and no level is asked for', async () => {
    const { uid: owner } = server.town.script({ nickName: '阿花' });
    holdGift(server, uid, 1, { isWon: true });
    layGift(server, home, costume, { owner, forbidHelp: true });
    await entersWorld(game);
    await taps('帮助');
    await sees('阿花');
    await taps('帮他!');
    await sees('我不需要帮助');
    // The refusal comes before a level is requested. The hook has deleted earlier grants, so an
    // entry found here could only stem from this tap.
    expect(server.store.table('world/grants').get(uid)).toBeUndefined();
    await isAlive();
  });

  test('a gift that another player has taken first can’t be taken again', async () => {
    const gift = layGift(server, home, costume);
    await entersWorld(game);
    await does('play');
    // The dialog is already open when the rival takes the gift. The player's tap on ok is then
    // based on old news, and the server has to turn it down.
    const rival = await Walker.enter(server, 'rival123456', home);
    await rival.occupies(gift);
    await does('ok');
    expect([toasts, data.curState, isSeen('play')]).toEqual([['礼物已经被别人抢占了'], Free, false]);
  });

  test('players can take only the gift that they were shown', async () => {
    layGift(server, home, costume);
    await entersWorld(game);
    await does('play');
    // The new gift replaces the one on the tile while the dialog still shows the old one. Waiting
    // until the client knows of it makes sure that the tap on ok meets the changed tile.
    await liesThere(layGift(server, home, costume + 1));
    await does('ok');
    expect([toasts, data.curState]).toEqual([['礼物已刷新'], Free]);
  });

  test('helpers can play only for the gift that they were shown', async () => {
    const [first, second] = ['阿花', '阿草'].map((nickName) => server.town.script({ nickName }).uid);
    holdGift(server, uid, 1, { isWon: true });
    layGift(server, home, costume, { owner: first });
    await entersWorld(game);
    await does('帮助');
    // The costume is the same and just the owner differs, so the check must go by the gift itself
    // and not by what it would bring.
    await liesThere(layGift(server, home, costume, { owner: second }));
    await does('帮他!');
    expect([toasts, server.store.table('world/grants').get(uid)]).toEqual([['礼物已刷新'], undefined]);
  });

  test('a tap on a gift that was just taken does nothing, and its level closes open dialogs', async () => {
    layGift(server, home, costume);
    await entersWorld(game);
    await does('play');
    await taps('ok');
    await sees('通关后获得');
    // The level has been asked for but not begun, and the tile still shows the gift. A second tap
    // there must not bring the message that it can't be challenged.
    await taps(`item_${home.x}_${home.y}/giftNode/gift`);
    expect(isSeen('无法挑战')).toBe(false);
    // This opens the journal while the level is on its way. Its close button must be gone once the
    // board has come.
    await taps('my-gift');
    await playsLevel(game, false);
    expect(isSeen('book/close')).toBe(false);
    await does('refuse', '返回地图');
  });

  test('a teleport costs one card however fast the player taps, and lands beside a spot for a check-in', async () => {
    const spot = spots()[3]!;
    await entersWorld(game);
    const cards = server.wallet.count(uid, ItemId.WorldMoveCard);
    // Nothing is typed yet, so both numbers are 0 and the dialog refuses. This gives the first of
    // the two toasts checked at the end, and costs no card.
    await does('teleport', 'go');
    // The letters behind the number are there on purpose: parseInt reads the leading digits, so
    // "120km" gives 120.
    await types('x-edit', `${spot.x}km`);
    // The dialog counts y from the opposite edge of the map. If mapMaxY were 1000, a spot at y 300
    // would be typed as 700.
    await types('y-edit', `${data.mapMaxY - spot.y}`);
    const go = await sees('go');
    // Both taps land before the first transfer is answered. The button takes one click at a time,
    // so the second is dropped and a single card is spent.
    tap(go);
    tap(go);
    await pass(8);
    expect([distance(record(), spot), ItemDataManager.instance.getItemCount(ItemId.WorldMoveCard)]).toEqual([
      1,
      cards - 1,
    ]);
    const dots = () => RedDotManager.instance.getRedDotCount('game,world,dynamic,detailsFood');
    await does('checkBubble');
    expect([toasts, record().checkIns, dots()]).toEqual([['传送坐标不合法', '打卡成功'], [spot.eventId], 1]);
  });

  test("the guild's list of games leads to the map, and a level leads back to the map", async () => {
    // The lobby is reached through a guild, so the player has to join one first. The last check
    // shows that its connection has ended too once the map has been left.
    joinsGuild(game, { size: 1 });
    holdGift(server, uid, costume);
    await entersLobby(game);
    await does('玩法选择', '咪波咪波大世界', '再次挑战');
    await playsLevel(game, false);
    await does('refuse', '返回地图');
    await isAlive();
    expect(server.sockets.of('planet')).toEqual([]);
  });

  test("back in the hall none of the map's pictures is held", async () => {
    await entersWorld(game);
    // Opens the pages of the journal and the help, so that their pictures are really loaded.
    // Without this the empty lists below would prove little.
    await does('my-gift', '打卡', '成就', '动态', 'book/help', 'worldHelpPop/panel/close', 'book/close');
    await isAlive();
    await pass(1);
    const atlases = ['map', 'titles', 'hud', 'dialogs', 'journal', 'stage35', 'help'].filter((name) =>
      assets.find(`world-${name}`, Atlas),
    );
    const figures = ['Sence1', 'Gift', 'Airplane'].filter((name) =>
      assets.find(`mibo-move/spine/${name}`, SkeletonData),
    );
    expect([atlases, figures, server.sockets.of('world')]).toEqual([[], [], []]);
  });
});

describe('trouble', () => {
  test('the map works again after a cut in a walk', async () => {
    await entersWorld(game);
    await taps(`ring_${home.x - 1}_${home.y}`);
    // The cut follows the tap at once, while the step is still under way. The client has to
    // connect again and settle where the player stands.
    cut();
    await sees('网络连接中(3)...');
    await pass(2);
    await isAlive();
  });

  test('the map works again after a cut in a flight', async () => {
    const far = standsInMeadow(game, { x: 15500, y: 15500 });
    // The call above has cleared the land at the goal and moved the player there. This puts them
    // back at the start, so that there is a way to fly.
    rigTraveller(server, uid, home);
    await entersWorld(game);
    await taps('teleport');
    await types('x-edit', `${far.x}`);
    await types('y-edit', `${data.mapMaxY - far.y}`);
    await taps('go');
    // Half a second is enough for the flight to begin but not to end, so the cut falls into it.
    // The arrival is then seen by the coordinates.
    await pass(0.5);
    cut();
    await pass(8);
    await sees(`坐标 ${far.x},${far.y}`);
    await isAlive();
  });

  test("the map works again after a cut in a challenge's end", async () => {
    await occupies(costume);
    await playsLevel(game, true);
    await does('skip', 'topic-new-pop/confirm', '返回地图');
    await isOnMap(game);
    cut();
    await takesOwnPrize();
    await isAlive();
  });

  test('a win by a helper shows once, even if the server repeats the news because our receipt was lost', async () => {
    holdGift(server, uid, costume);
    await entersWorld(game);
    const net = rootOf(game)._net!;
    // The original is bound before the spy takes its place. Calling net.sendMsg inside the spy
    // would lead back into the spy without end.
    const send = net.sendMsg.bind(net);
    const loses = vi.spyOn(net, 'sendMsg').mockImplementation(async (message) => {
      // Only the receipt is swallowed, and the other messages go through. The server thus still
      // counts the news as unread, and sends it again on the next login.
      if (!(message instanceof ChallengeMsgReadReqInfo)) await send(message);
    });
    await isHelpedBy('helper34567');
    await sees('ta的名片');
    await does('close', '获取奖励', '算了');
    // The spy goes before the cut, so the receipt for the repeated news can arrive. The empty
    // helped list below shows that it did, though no dialog came up again.
    loses.mockRestore();
    cut();
    await sees('网络连接中(3)...');
    await pass(6);
    expect([isSeen('获取奖励'), record().helped, use(Costume)!.getHaveSkin(costume)]).toEqual([false, [], true]);
    await isAlive();
  });

  test('a win whose answers are lost is sent again from the map, and shown there once', async () => {
    await occupies(costume);
    // The server counts the win but its reply is lost, and this goes on until the failures are
    // replaced. The client must keep the result, as it can't know that it arrived.
    server.failures.set({ [gamePaths.world.over]: { reply: 'cut' } });
    await playsLevel(game, true);
    await taps('abnormal-pop/panel/close');
    await does('skip');
    // The first attempt from the map fails as well, with an error code this time, and the one
    // after it gets through. One win on the record shows that the repeats weren't counted twice.
    server.failures.set({ [gamePaths.world.over]: { code: 10006, times: 1 } });
    await taps('返回地图');
    await takesOwnPrize();
    expect([use(Costume)!.getHaveSkin(costume), record().wins, loadGamePassData(GAMETYPE.GAME_WORLD)]).toEqual([
      true,
      1,
      undefined,
    ]);
    await isAlive();
  });

  test('a win that never reached the server is sent from the hall, and brings its costume', async () => {
    await occupies(costume);
    // No number of times is given, so sending the result fails on the board and on the map alike.
    // It stays saved until the player is in the hall.
    server.failures.set({ [gamePaths.world.over]: { code: 10030 } });
    await playsLevel(game, true);
    await taps('abnormal-pop/panel/close');
    await does('skip', '返回地图', '返回');
    await sees('world-btn');
    expect(record().wins).toBe(0);
    server.failures.set({});
    // Nothing is tapped here: the hall sends the saved result by itself once the server accepts
    // it. The saved data is gone afterwards, so it won't be sent again.
    await until(() => use(Costume)!.getHaveSkin(costume));
    expect([record().wins, loadGamePassData(GAMETYPE.GAME_WORLD)]).toEqual([1, undefined]);
  });

  test('a login without a map leads back to the hall', async () => {
    await entersWorld(game);
    // The message carries no user data, so the client has nothing to build the map from. It must
    // tell the player and go back.
    server.sockets.push('world', uid, new UserLoginNtfInfo());
    await sees('登录错误');
    await taps('确 定');
    await sees('world-btn');
  });

  test('a level that is refused leaves the gift held', async () => {
    // The gift is taken before the level is asked for. When that request fails, the player still
    // holds the gift and can try again from the map.
    server.failures.set({ [gamePaths.world.start]: { code: 10001 } });
    await occupies(costume);
    await sees('再次挑战');
    expect(toasts).toEqual(['获取关卡数据失败']);
    await isAlive();
  });

  test('a kicked player connects again, or leaves', async () => {
    await entersWorld(game);
    server.failures.set({ [GATE]: { socket: 'close', code: 4001, times: 1 } });
    await sees('4001');
    // A silent gateway takes the connection but never answers the login. The question therefore
    // closes on the tap and comes back after a while, which the next two checks tell apart.
    server.failures.set({ [GATE]: { socket: 'silent' } });
    await does('重新连接');
    expect(isSeen('重新连接')).toBe(false);
    await sees('重新连接');
    server.failures.set({});
    await until(() => expect(server.sockets.of('world')).toHaveLength(1));
    await walksTo(game, { ...home, y: home.y + 1 });
    // The code 4000 closes the connection for good, and closing the message leads to the hall. The
    // walk before it is the one step on the record.
    server.failures.set({ [GATE]: { socket: 'close', code: 4000, times: 1 } });
    await does('net-err-pop/panel/close');
    await sees('world-btn');
    expect(record().steps).toBe(1);
  });

  test('a player whose session has ended gets a new one, and walks on', async () => {
    await entersWorld(game);
    // The session is deleted first and the socket cut after it, so the client comes back with a
    // session that the server no longer knows.
    server.store.table('sessions').clear();
    server.failures.set({ [GATE]: { socket: 'cut', times: 1 } });
    await pass(5);
    await until(() => expect([server.sockets.of('world').length, isSeen('重新连接')]).toEqual([1, false]));
    await walksTo(game, { ...home, y: home.y + 1 });
    await until(() => expect(record().steps).toBe(1));
  });

  test('a player who wants to fly before the login is told why not, and flies after it', async () => {
    const goal = { x: home.x + 3, y: home.y };
    server.failures.set({ [GATE]: { socket: 'silent' } });
    await taps('world-btn');
    await does('teleport');
    await types('x-edit', `${goal.x}`);
    await taps('go');
    await until(() => toasts.length > 0);
    // The y is still 0 at this point, which would be refused too. The toast about the network
    // shows that the connection is checked first.
    expect(toasts).toEqual(['网络异常，请稍后再试']);
    server.failures.set({});
    await isOnMap(game);
    // The dialog has stayed open through the login and kept the x typed before it, so y is all
    // that is missing.
    await types('y-edit', `${data.mapMaxY - goal.y}`);
    await taps('go');
    await sees(`坐标 ${goal.x},${goal.y}`);
  });

  test('without a login the player is asked to reconnect, and the question closes when the login comes', async () => {
    server.failures.set({ [GATE]: { socket: 'silent' } });
    await taps('world-btn');
    await sees('重新连接');
    // In the first round the login arrives by itself and has to close the open question. In the
    // second the player taps on it, and both ways must lead to a working map.
    server.failures.set({});
    await isAlive();
    server.failures.set({ [GATE]: { socket: 'silent' } });
    await taps('world-btn');
    await sees('重新连接');
    server.failures.set({});
    await taps('重新连接');
    await isAlive();
  });

  test('a level that begins before the login on a new connection isn’t interrupted', async () => {
    holdGift(server, uid, costume);
    await entersWorld(game);
    server.failures.set({ [GATE]: { socket: 'silent' } });
    await sees('网络连接中(3)...');
    const { stateMachine, _net } = rootOf(game);
    // The socket is open but the login is unanswered. The level must begin in just this gap, while
    // the wait for the login is still running.
    await until(() => _net!.isNetStatusEnable());
    stateMachine.changeState(StateName.SMBeganMatchState, _net);
    await sees('block-area');
    // Long enough for the question to appear, had the wait for the login outlived the change to
    // the level.
    await pass(12);
    expect(isSeen('重新连接')).toBe(false);
  });

  test('a full server leads back to the hall', async () => {
    // The refusal holds for every attempt. The twelve seconds below show that the client doesn't
    // go on to offer a new connection, which would meet the same answer.
    server.failures.set({ [GATE]: { socket: 'close', code: 4002 } });
    await taps('world-btn');
    await sees('服务器繁忙，稍后再试');
    await pass(12);
    expect(isSeen('重新连接')).toBe(false);
    await taps('确定');
    await sees('world-btn');
  });

  test('after three drops the plain address is tried', async () => {
    // Three attempts are refused and the fourth gets through. By then the client has changed to
    // the address that ends in /ws/1.
    server.failures.set({ [GATE]: { socket: 'refuse', times: 3 } });
    await entersWorld(game);
    expect([data.recommendUrl.slice(-5), server.sockets.of('world')[0]!.routeId]).toEqual(['/ws/1', '']);
  });

  test('a player who leaves while the route is still asked for opens no connection', async () => {
    // The answer comes 3 seconds late and the player leaves before it. The wait of 5 seconds
    // reaches past it, so a connection opened by the late answer would be found.
    server.failures.set({ '/world/login': { delay: 3 * SECOND } });
    await taps('world-btn');
    await sees('获取中');
    await does('back');
    await pass(5);
    expect([isSeen('world-btn'), server.sockets.of('world')]).toEqual([true, []]);
  });

  test('a restart keeps the gift, and midnight frees the player who holds it', async () => {
    holdGift(server, uid, costume);
    await entersWorld(game);
    await server.restart();
    await pass(5);
    expect([data.curState, rootOf(game)._net!.isNetStatusEnable()]).toEqual([BindGift, true]);
    // Carries the game past midnight. The gift belongs to the old day, so the state goes back to
    // Free and the time left disappears.
    await game.sleeps(24);
    // A gift of the new day may lie there.
    await until(() => expect([data.curState, isSeen('hud/time')]).toEqual([Free, false]));
    await until(() => rootOf(game).uiMgr.eatTxt.text === '0');
    await isAlive();
  });

  test('midnight ends a level, and leads to the hall with nothing of the map left', async () => {
    await occupies(costume);
    await sees('block-area');
    // The map isn't shown during the level, so the new day has to be dealt with from the board.
    // The way back then leads to the hall, and a later visit starts free.
    await game.sleeps(24);
    await taps('返回咪波群');
    await sees('world-btn');
    await pass(3);
    expect([isSeen('mibo-move'), server.sockets.of('world')]).toEqual([false, []]);
    await entersWorld(game);
    expect(data.curState).toBe(Free);
    await isAlive();
  });

  test('the help of the first visit comes at the next one if it didn’t load', async () => {
    // The hook has marked the help as read, so the mark is taken back to make this a first visit.
    void setUserSetting('world_help', 0);
    // The picture fails often enough to spoil the first visit. The help must not count as read
    // then, or the second visit wouldn't show it.
    loseFiles(/world-help-0/, 4);
    await entersWorld(game);
    await until(() => expect(toasts).toEqual(['弹窗加载失败']));
    await does('back', 'world-btn', 'worldHelpPop/panel/close');
    expect(userSetting.world_help).toBe(1);
  });
});
