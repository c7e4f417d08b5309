/*
 * Plays whole games through the screen against a server in the same process, and compares tables,
 * results and coins with what that server holds. A test usually enters the pavilion, starts a game
 * on a rigged wall whose end is known, and then disturbs it: the connection fails, the player
 * leaves, or another device joins in. Two clocks matter: `pass` lets the client run, while
 * `server.clock.advance` moves the server ahead. All tests share `game` and `room`, so the hooks
 * prepare the player before each test and clear the table after it.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { sleep } from '#core/calls';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { setUserSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { page } from '#engine';
import { answers, clock, pass, until } from '#engine/testing';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { entersIn } from '#live/testing';
import {
  MahjongCheckedSettle,
  MahjongEnterRoom,
  MahjongEnterRoomAck,
  MahjongEnterScene,
  MahjongEnterSceneAck,
  MahjongExitRoom,
  MahjongKick,
  MahjongKickAck,
  MahjongQuickChat,
  MahjongQuickStart,
  MahjongQuickStartAck,
  MahjongReady,
  MahjongReadyAck,
  MahjongShareRoom,
  MahjongShareRoomAck,
  MahjongTableSync,
} from '#messages/mahjong';
import { riggedWall, waitingHand } from '#rules/mahjong/testing';
import { allTiles, MahjongBlockE } from '#rules/mahjong/tiles';
import { shuffle } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { ChatSubType } from '#schema/chat';
import { DRAGON_THEME } from '#schema/mahjong';
import { MINUTE, SECOND } from '#schema/times';
import { holdNextAnswer, leftBehind, playing } from '#testing';
import { openDialog } from '#ui/dialog';
import { rigMahjong } from '../../../server/features/mahjong/rigging';
import { doubleWin, shortDraw, shortWin } from '../../../server/features/mahjong/testing';
import { GuildPlayer } from '../../../server/features/planet/testing';
import { coins } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { hangFiles } from '../../testing/hold-files';
import { Hall, SetupType } from '../hall/hall.api';
import { MainPlanetClickEvent, Planet } from '../planet/planet.api';
import { entersWorld } from '../world/testing';
import { moveHandCovertToPeng } from './result/arrange';
import { DialogMahjongResult } from './result/dialog-mahjong-result';
import { MahjongDataMgr } from './room/mahjong-data-mgr';
import { MahjongPlayingStage } from './table/playing-stage';
import { tilesOn, toBeShown } from './table/testing';
import { becomesRegular, entersPavilion, purseOf, startsGame, throws } from './testing';

const game = await playing({ activities: ['mahjong'] });
const { server, uid, taps, sees, isSeen, does, shown, texts, toasts } = game;
const room = MahjongDataMgr.instance;
/**
 * The key under which `server.failures` finds this player's connection to the planet.
 */
const SOCKET = `/gateway/ws_planet ${uid}`;
/**
 * The player's hand waits for a 5, and 5 is the first tile to be drawn. A function, so that each
 * game gets a wall of its own.
 */
const selfDrawn = () => riggedWall([waitingHand(1, 2, 3, 4, 5)], [5]);
/**
 * Reads the rows anew at each call, because their texts change while the result is open.
 */
const rows = () => shown(DialogMahjongResult).rows.map(({ node }) => texts(node));
/**
 * Cuts once, so that the next attempt to connect succeeds.
 */
const cut = () => server.failures.set({ [SOCKET]: { socket: 'cut', times: 1 } });

beforeEach(() => becomesRegular(game));

/** Ends the game that a test has left behind, and forgets its result. */
afterEach(async () => {
  room.reqMahjongExitRoom();
  await answers();
  // Gives the server time to play a running game to its end. The row is deleted after that, since
  // a game that ends later could leave a new result.
  server.clock.advance(10 * MINUTE);
  server.store.table('mahjong').delete(uid);
});

/** Another member of the player's guild, with a connection of their own. */
async function friend(name: string): Promise<GuildPlayer> {
  const other = await GuildPlayer.enter(server, `${name}123456`);
  server.guilds.add(server.guilds.of(uid)!.id, other.uid);
  // A game takes a stake of 200, so a guest without coins could not play.
  server.wallet.grant(other.uid, [coins(1000)]);
  await other.visits();
  return other;
}

test('a newcomer is introduced, wins by taps, and gets coins and one dragon block', async () => {
  // Replaces the regular player that `beforeEach` has made.
  await becomesRegular(game, { isNew: true });
  await entersPavilion(game);
  // The wall must be ready before the taps, because “开始游戏” already starts the matching.
  rigMahjong(server, shortWin());
  await does('dialog-mahjong-guide/panel/close', '开始游戏');
  await throws(game, MahjongBlockE.bell);
  // The stake has been taken: 2000 - 200.
  expect(texts()).toContain('1800');
  await taps('合');
  await throws(game, MahjongBlockE.cabbage);
  await taps('胜出');
  await sees('+300');
  expect(rows()[0]).toEqual(expect.arrayContaining(['赢', '累计获胜:1']));
  // Keeps just the losses and the mark for the player who threw the winning tile. That player pays
  // 200, the other two pay 100 each, and the winner's row has neither.
  expect(rows().map((row) => row.filter((text) => /^-|点炮/.test(text)))).toEqual([
    [],
    ['-200', '点炮'],
    ['-100'],
    ['-100'],
  ]);
  await sees('confirm');
  await does('confirm');
  const { owned } = server.blocks.of(uid);
  expect(server.blocks.ofTheme(DRAGON_THEME).filter((id) => owned.includes(id))).toHaveLength(1);
  // 2000 + 300, in the purse as well as on the screen.
  expect([purseOf(game), isSeen('2300')]).toEqual([2300, true]);
  await does('再来一局');
  expect([isSeen('匹配中'), isSeen('confirm')]).toEqual([true, false]);
});

test('the question whether to quit closes when the game ends', async () => {
  await entersPavilion(game);
  await startsGame(game, doubleWin());
  for (const each of ['ui/settings', '退出本局']) await taps(each);
  await sees('确定要退出本局游戏吗？');
  // Lets the server finish the game while the question is still open.
  server.clock.advance(MINUTE);
  await sees('结算');
  expect(isSeen('确定要退出本局游戏吗？')).toBe(false);
});

// The purse starts at 2000. With two winners the player is the one who threw the tile and pays
// 200, which leaves 1800. A draw gives the stake back, so 2000 remain.
test.each([
  ['two winners', doubleWin, ['+300', '+300', '-200', '-100'], 1800],
  ['a draw', shortDraw, ['平局', '平局', '平局', '平局'], 2000],
])('%s: the rows and the coins on the screen agree with the purse', async (_, wall, amounts, purse) => {
  // A long name with spaces, to see that its plate ends before the winner's flag begins.
  server.players.change(uid, { nickName: 'Wim Wenders McMillan' });
  await entersPavilion(game);
  await startsGame(game, wall());
  server.clock.advance(MINUTE);
  await sees('结算');
  await pass(5);
  expect(shown(DialogMahjongResult).rows.map(({ winGoldLabel }) => winGoldLabel.text)).toEqual(amounts);
  for (const { nickname, winFlagNode } of shown(DialogMahjongResult).rows) {
    const { x, width } = nickname.node.find('plate')!.worldBox;
    expect(x + width).toBeLessThan(winFlagNode.worldBox.x);
  }
  // The filter keeps the counts that are on the screen. If the old count were still visible beside
  // the new one, the list would be too long.
  expect([purseOf(game), ...['1800', '2000'].filter((count) => isSeen(count))]).toEqual([purse, `${purse}`]);
});

describe('the connection is cut', () => {
  test('while matching: the player is back on the prepare view', async () => {
    await entersPavilion(game);
    await taps('快速开始');
    await sees('匹配中');
    cut();
    await sees('等待开始');
    // The full 2000 show that a matching that came to nothing costs no stake.
    expect([purseOf(game), isSeen('退出')]).toEqual([2000, true]);
  });

  test('in the deal and in a claim: the table is right again, and auto-play can be cancelled', async () => {
    await entersPavilion(game);
    await startsGame(game, shortWin());
    const table = shown(MahjongPlayingStage);
    // The first moment is right after the deal: 112 tiles less four hands of 14 and the first
    // drawn tile leave 55. The second is the offer to claim a tile.
    for (const moment of ['剩余牌数：55', '合']) {
      await sees(moment);
      cut();
      // The button is there because the server has begun to play for the player during the cut.
      await taps('取消托管');
      expect(room.trusteeship).toBe(false);
      // The tiles may still be moving after the new connection, so the comparison is repeated
      // until it holds.
      await until(() => expect(tilesOn(table)).toEqual(toBeShown(table, room.lastRecord!)), 6);
    }
  });

  test('until the game is over: its result shows once, and no table lies over the next match', async () => {
    await entersPavilion(game);
    await startsGame(game, selfDrawn());
    cut();
    await answers();
    server.clock.advance(MINUTE);
    await sees('+500');
    expect(rows()[0]).toContain('自摸');
    await sees('confirm');
    await does('confirm', '再来一局');
    // The table must have left the middle of the screen, or it would cover the matching.
    expect(shown(MahjongPlayingStage).node.x).not.toBe(0);
    // A second cut makes the client ask for its state again. The old result must not come back
    // with the answer.
    cut();
    await sees('等待开始');
    expect(isSeen('结算')).toBe(false);
  });

  test('before the server hears that a result was seen: its prize shows once', async () => {
    await entersPavilion(game);
    await startsGame(game, selfDrawn());
    // Swallows the message once, so the server still takes the result for unseen and the client
    // has to remember the prize itself.
    vi.spyOn(room, 'reqMahjongCheckedSettle').mockImplementationOnce(() => {});
    server.clock.advance(MINUTE);
    await sees('confirm');
    await does('confirm');
    cut();
    await sees('网络连接中(3)...');
    await pass(2);
    await does('再来一局');
    expect([isSeen('匹配中'), isSeen('confirm')]).toEqual([true, false]);
  });
});

test.each<[string, RegExp, arrives: () => Promise<unknown>, sights: string[]]>([
  [
    'an introduction',
    /dialog-mahjong-guide/,
    async () => {
      await becomesRegular(game, { isNew: true });
      await entersPavilion(game);
    },
    ['快速开始'],
  ],
  [
    'a result',
    /dialog-mahjong-result/,
    async () => {
      await entersPavilion(game);
      await startsGame(game, selfDrawn());
      server.clock.advance(MINUTE);
    },
    ['confirm', '快速开始'],
  ],
])('when %s never loads, the player still gets to the next game', async (_, files, arrives, sights) => {
  // `hangFiles` returns the function that lets the files go. It runs at the end of the test,
  // whether that passes or not.
  onTestFinished(hangFiles(files));
  await arrives();
  // Gives up waiting for the files.
  await taps('取消');
  for (const sight of sights) await sees(sight);
});

describe('meanwhile the player was on another device', () => {
  /** The player joins the same table on another device, and this game loses its connection. */
  async function goesOnElsewhere(): Promise<GuildPlayer> {
    // The same open id makes this the same player on a second connection, not another member.
    const elsewhere = await GuildPlayer.enter(server, server.players.get(uid).openId);
    await elsewhere.visits();
    const { roomUid } = (await elsewhere.says(new MahjongEnterScene(), MahjongEnterSceneAck))!;
    // Without a table the room id is empty, and there is nothing to enter.
    if (roomUid) await elsewhere.says(new MahjongEnterRoom({ roomUid }), MahjongEnterRoomAck);
    // This device now tells the player that the connection is gone. The test decides when to
    // confirm it.
    await sees('确 定');
    return elsewhere;
  }

  test.each([
    ['等待开始', []],
    ['匹配中', ['邀请星球成员']],
  ])('and has seen the end of the game: this device shows “%s” and the coins that were won', async (sight, invites) => {
    await entersPavilion(game);
    await does(...invites);
    await startsGame(game, selfDrawn());
    await does('ui/settings', '退出本局');
    // The question is left open on purpose. It must be gone when the player returns from the
    // message.
    await sees('确定要退出本局游戏吗？');
    const elsewhere = await goesOnElsewhere();
    server.clock.advance(MINUTE);
    // With this the server knows that the result was seen, so this device won't get it again.
    await elsewhere.says(new MahjongCheckedSettle(), MahjongKickAck);
    await taps('确 定');
    await sees(sight);
    // 2000 + 500 for a win by the player's own draw. The empty list means that the client's goods
    // agree with the server's.
    await until(() => expect([purseOf(game), differencesIn(game)]).toEqual([2500, []]));
    expect([isSeen('确定要退出本局游戏吗？'), isSeen('快速开始')]).toEqual([false, true]);
  });

  test('and has begun another game: the result on this device leads to that game', async () => {
    await entersPavilion(game);
    await startsGame(game, selfDrawn());
    server.clock.advance(MINUTE);
    await does('confirm');
    const elsewhere = await goesOnElsewhere();
    // No hand is prescribed, so no quick win is arranged for this game.
    rigMahjong(server, riggedWall([]));
    await elsewhere.says(new MahjongQuickStart(), MahjongQuickStartAck);
    server.clock.advance(8 * SECOND);
    await does('确 定');
    // The delay opens a gap in which this device still believes that the player is free.
    server.failures.set({ [SOCKET]: { socket: 'delay', delay: SECOND } });
    // The second tap comes before the server has told where the player belongs.
    for (const each of ['再来一局', '快速开始']) await taps(each);
    await sees('取消托管');
    // One attempt is refused, because the player already sits at a table, and yet the player ends
    // up at that table.
    expect(toasts).toEqual(['匹配失败']);
  });
});

test('a game that began while the page was hidden shows its hand, and one that ended shows its result', async () => {
  await entersPavilion(game);
  rigMahjong(server, shortWin());
  await taps('快速开始');
  // The client must have shown the matching before the clock jumps, so that the start of the game
  // falls into the hidden time.
  await sees('匹配中');
  // No frame runs in a hidden page.
  server.clock.advance(8 * SECOND);
  await answers();
  // The page is visible again, and the table gets time to catch up with the latest record.
  await pass(5.5);
  const table = shown(MahjongPlayingStage);
  expect(tilesOn(table)).toEqual(toBeShown(table, room.lastRecord!));
  server.clock.advance(10 * MINUTE);
  await sees('结算');
});

test('the server plays for players who quit, and they can return; a restart gives the stake back', async () => {
  await entersPavilion(game);
  await startsGame(game, riggedWall([]));
  await does('ui/settings', '退出本局', '确定');
  await sees('玩法选择');
  await entersPavilion(game);
  await sees('取消托管');
  // Read during the game, so the stake of 200 is already missing. The restart has to bring it
  // back.
  const before = purseOf(game);
  await server.restart();
  await sees('等待开始');
  await sees(`${before + 200}`);
});

test.each([
  ['while it runs', false],
  ['before its result opens', true],
])('a player who leaves a game %s still gets the winnings', async (_, isWon) => {
  // A record that arrives after the player has left must be ignored without an error in the log.
  const complaints = vi.spyOn(Log, 'Error');
  onTestFinished(() => complaints.mockRestore());
  await entersPavilion(game);
  await startsGame(game, selfDrawn());
  if (isWon) {
    // The win is claimed and called out, but the result is not open yet. The player leaves in this
    // gap.
    await taps('胜出');
    await sees('俺赢了');
  }
  await does('ui/settings', '退出本局');
  // A running game asks before it lets the player go. A game that is won doesn't.
  if (!isWon) await taps('确定');
  // This record was on its way when the player left.
  server.sockets.push('planet', uid, new MahjongTableSync());
  await answers();
  expect(complaints).not.toHaveBeenCalled();
  await sees('玩法选择');
  server.clock.advance(MINUTE);
  if (isWon) await sees('confirm');
  await until(() => expect([purseOf(game), differencesIn(game)]).toEqual([2500, []]));
});

test.each([
  [['获取房间信息失败'], false],
  [[], true],
])('an invitation without an answer gets the toasts %j; the player leaves first: %s', async (words, isLeaving) => {
  await entersPavilion(game);
  await pass(20);
  // The connection stays open but says nothing, so the request can end just by running out of
  // time.
  server.failures.set({ [SOCKET]: { socket: 'silent' } });
  await taps('邀请星球成员');
  if (isLeaving) room.exitMahjong();
  // Eleven seconds are enough for the wait to end. Players who have left by then get no toast.
  await pass(11);
  expect(toasts).toEqual(words);
  // Ends the silent connection, so that the next test starts with a working one.
  cut();
  await pass(3);
});

test('a player who invites the guild before the connection is open needn’t tap again', async () => {
  const planet = use(Planet)!;
  // Keeps the real method, because the spy replaces it on the object. Taken off the object it has
  // lost its `this`, so it is called with `planet` below.
  const { initNetForMahjong } = planet;
  vi.spyOn(planet, 'initNetForMahjong').mockImplementationOnce(async () => {
    await sleep(3 * SECOND);
    await initNetForMahjong.call(planet);
  });
  await entersPavilion(game);
  await taps('邀请星球成员');
  // One second more than the connection needs. The single tap from before must have led to the
  // invitation.
  await pass(4);
  expect(toasts).toEqual(['邀请已发送']);
});

test('a request for another game that gets lost leads to the prepare view, and a tap there to the next game', async () => {
  await entersPavilion(game);
  await startsGame(game, riggedWall([[], waitingHand(1, 2, 3, 4, 5)], [6, 5]));
  server.clock.advance(MINUTE);
  await sees('再来一局');
  await pass(3);
  // The question where the player belongs gets lost, too.
  server.failures.set({ [SOCKET]: { socket: 'drop', way: 'up', times: 2 } });
  for (const each of ['再来一局', '快速开始']) await taps(each);
  await sees('匹配中');
});

test.each<[string, prepares: () => Promise<unknown>, sights: string[]]>([
  ['the introduction', () => becomesRegular(game, { isNew: true }), ['dialog-mahjong-guide/panel/close', '开始游戏']],
  ['the welcome to the festival', () => setUserSetting('mahjong_act_welcome', 0), ['开始游戏']],
  [
    'the result of a game in their room',
    async () => {
      await entersPavilion(game);
      await does('邀请星球成员');
      await startsGame(game, selfDrawn());
      // The player is away when the game ends, so its result waits for the next visit.
      await game.backToHall();
      server.clock.advance(MINUTE);
    },
    ['confirm'],
  ],
])('a player who taps start before the server tells where they belong sees %s first', async (_, prepares, sights) => {
  await prepares();
  // Holds back what the client sends, so the tap on start comes while the client doesn't know yet
  // what the server has for the player.
  server.failures.set({ [SOCKET]: { socket: 'delay', way: 'up', delay: 5 * SECOND } });
  await entersPavilion(game);
  await taps('快速开始');
  // All messages on the slow line arrive now.
  server.clock.advance(10 * SECOND);
  server.failures.set({});
  for (const sight of sights) {
    await pass(1);
    // Checked before each tap: no matching may start while something is left to see.
    expect(isSeen('匹配中')).toBe(false);
    await taps(sight);
  }
});

test('an owner invites the guild, kicks a guest, plays with them, and goes on in the same room', async () => {
  // Keeps the other members of the guild from taking the seats, so that the test decides who sits
  // there.
  for (const { uid: member } of server.guilds.of(uid)!.members)
    if (member !== uid) server.town.script({ uid: member, habits: { playsMahjong: false } });
  const guest = await friend('guest');
  await entersPavilion(game);
  // The second tap falls into the waiting time after the first invitation, so it gets a toast with
  // the seconds that are left.
  await does('邀请星球成员', '邀请星球成员');
  expect(toasts).toEqual(['邀请已发送', expect.stringMatching(/^邀请信息处于CD中，再等待1\d秒发送$/)]);
  // The invitation in the guild's chat carries the room's id as its content, which is what the
  // guest needs to enter.
  const { content: roomUid, subType } = server.guildChat
    .of(server.guilds.of(uid)!.id)
    .findLast(({ from }) => from === uid)!;
  expect([subType, isSeen('invite')]).toEqual([ChatSubType.MahjongInvite, false]);

  const sits = () => guest.says(new MahjongEnterRoom({ roomUid }), MahjongEnterRoomAck);
  await sits();
  await does('快速开始', 'kick', '确定');
  // The refusal came from the start button, since the guest had not got ready. The kick then
  // removed the guest's mark from the table.
  expect([toasts.at(-1), isSeen('等待准备')]).toEqual(['有玩家未准备', false]);
  await sits();
  await guest.says(new MahjongReady(), MahjongReadyAck);
  await sees('已准备');
  // The seat after the owner waits for a 5. The first draw is a 6, the second the 5, so the owner
  // doesn't win.
  await startsGame(game, riggedWall([[], waitingHand(1, 2, 3, 4, 5)], [6, 5]));
  server.clock.advance(MINUTE);
  await sees('继续游戏');
  await guest.says(new MahjongQuickChat({ chatId: 12 }), MahjongReadyAck);
  await sees('我真棒');
  await pass(1);
  // The winner's row comes first. Here that is the guest, who is still present like the owner in
  // the second row, while the two others have gone.
  expect(rows().map((row) => row.includes('已离开'))).toEqual([false, false, true, true]);
  await does('kick', '确定');
  expect(rows().map((row) => row.includes('已离开'))).toEqual([true, false, true, true]);
  await does('继续游戏');
  // The same id proves that the owner went on in the old room and did not open a new one.
  expect([room.roomInfo.roomUid, isSeen('快速开始')]).toEqual([roomUid, true]);
});

test('an owner in WeChat shares a link to the room', async () => {
  const app = await entersIn(game, Platform.wx);
  await entersPavilion(game);
  // Players can invite again after 20 seconds.
  await pass(20);
  await does('邀请星球成员');
  await pass(20);
  await does('邀请微信好友');
  // The link names the room under the same key that the tests below use to follow one.
  expect(app.calls('shareAppMessage').at(-1)?.query).toContain(`mahjongRId=${room.roomInfo.roomUid}`);
});

test.each([
  ['a member is led back to it', '', '取消托管', []],
  ['an invitation to another room is dropped', 'another', 'main/guild', ['你已经在麻将房间中']],
])('back in the hall with a game still running: %s', async (_, invitedTo, sight, told) => {
  await entersPavilion(game);
  await startsGame(game, riggedWall([]));
  await game.backToHall();
  await pass(1);
  // Makes the game forget the room, as after a new start.
  Object.assign(room, { unfinished: undefined });
  // An empty id stands for no invitation, so in the first case the server's answer alone leads
  // back to the table.
  room.setShareRoomId(invitedTo);
  cut();
  await answers();
  if (!invitedTo) {
    // The first question fails. The game asks again when the page is shown the next time.
    server.failures.set({ '/mibo/v1/game/mahjong/get_room_info': { status: 500, times: 1 } });
    page.emit('show', {});
    await pass(2);
  }
  page.emit('show', {});
  await pass(2);
  await sees(sight);
  // In both cases no invitation is left over that could lead the player away later.
  expect([toasts, room.getShareRoomId()]).toEqual([told, '']);
  if (invitedTo) await entersPavilion(game);
});

test.each([
  ['begun another game', 'nothing-pop', () => GoToGameTypeEvent.emit(GAMETYPE.GAMEDAILY)],
  ['opened something else', 'setup-pop', () => void openDialog(ResConfig.setupPop, { setupType: SetupType.Common })],
])('a link whose answer comes late doesn’t take away players who have %s', async (_, sight, begins) => {
  Object.assign(room, { unfinished: undefined });
  room.setShareRoomId('any');
  // The answer stays on hold until `arrives` is called. In between, the player begins something
  // else.
  const arrives = holdNextAnswer('get_room_info');
  page.emit('show', {});
  await pass(1);
  begins();
  await sees(sight);
  await arrives();
  await pass(3);
  expect([isSeen(sight), isSeen('pavilion')]).toEqual([true, false]);
  // The id has done nothing here and would otherwise reach the tests that follow.
  room.setShareRoomId('');
});

test('a link that was followed during a level of the world leads from the map into the pavilion', async () => {
  await entersWorld(game);
  // Stands for a level that covers the map. The link is noticed while the layer is hidden and
  // acted on when it shows again.
  use(Hall)!.hideMainLayer();
  room.setShareRoomId('any');
  page.emit('show', {});
  use(Hall)!.showMainLayer(false);
  await sees('pavilion');
});

test('a link leads former players who have no guild to the guilds, not to the room', async () => {
  // The stored row makes the player a former one, and the next line takes the guild away.
  server.store.table('mahjong').set(uid, { isPlayed: true });
  server.guilds.remove(uid);
  Object.assign(room, { unfinished: undefined });
  const offered = vi.fn();
  // `on` may return nothing, but `onTestFinished` needs a function.
  onTestFinished(MainPlanetClickEvent.on(offered) ?? (() => {}));
  await entersIn(game, Platform.wx, { getLaunchOptionsSync: { scene: 1007, query: { mahjongRId: 'any' } } });
  await until(() => expect(offered).toHaveBeenCalledOnce());
  expect([room.getShareRoomId(), isSeen('pavilion')]).toEqual(['', false]);
});

test('a link in WeChat leads into the room, where a guest gets ready, is kicked, and is told when the room closes', async () => {
  const owner = await friend('owner');
  const { roomUid } = (await owner.says(new MahjongShareRoom(), MahjongShareRoomAck))!;
  const link = { scene: 1007, query: { mahjongRId: roomUid } };
  await entersIn(game, Platform.wx, { getLaunchOptionsSync: link });
  await does('准备');
  // A guest can't kick, but in WeChat can invite.
  expect([isSeen('已准备'), isSeen('准备'), isSeen('kick'), isSeen('invite')]).toEqual([true, false, false, true]);
  await owner.says(new MahjongKick({ pos: 1 }), MahjongKickAck);
  await sees('快速开始');

  // This time the link comes to a game that is already running, not with its launch.
  page.emit('show', link);
  await sees('准备');
  expect((await owner.says(new MahjongQuickStart(), MahjongQuickStartAck))!.code).toBe(
    MahjongQuickStartAck.AckCode.NotReady,
  );
  // The room ends with its owner, which is the reason for the second toast.
  await owner.says(new MahjongExitRoom(), MahjongKickAck);
  await sees('快速开始');
  expect(toasts).toEqual(['您已被踢出房间', '房间已解散']);
});

test.each([60, 15])('at %i frames a second the table shows every record of a whole game', async (frameRate) => {
  await entersPavilion(game);
  // The frame rate is part of the seed, so each rate gets a game of its own that is the same in
  // each run.
  await startsGame(game, shuffle(allTiles(), new XorShift([frameRate, 2, 3, 4])));
  room.reqTrusteeship();
  await pass(7);
  const table = shown(MahjongPlayingStage);
  const checked = new Set<object>();
  // `age` counts the frames since the latest record. A new record sets it back to 0, and the loop
  // ends with the result.
  for (let age = 0, seen = room.lastRecord!; !room.lastResult; age++) {
    if (seen !== room.lastRecord) [age, seen] = [0, room.lastRecord!];
    // By now the table is at rest.
    if (age === Math.floor(1.4 * frameRate)) {
      expect(tilesOn(table)).toEqual(toBeShown(table, seen));
      // A record that is replaced within 1.4 seconds, which is 84 frames at 60 a second and 21 at
      // 15, never gets here.
      checked.add(seen);
    }
    clock.step(1 / frameRate);
    await answers();
  }
  // Guards against a loop that ends without having compared much.
  expect(checked.size).toBeGreaterThan(10);
});

test('further games leave nothing more behind than the first', async () => {
  // Always the same opponents, because others would load other costumes.
  server.town.empty();
  for (const nickName of ['阿花', '阿豆', '阿米']) server.town.script({ nickName });
  // The player loses these games, so the purse must last for several of them.
  server.wallet.grant(uid, [coins(4000)]);
  await entersPavilion(game);
  const oneGame = async () => {
    rigMahjong(server, riggedWall([[], waitingHand(1, 2, 3, 4, 5)], [6, 5]), 0);
    // The first game starts from the prepare view, the later ones from the result that the game
    // before has left open.
    await taps(isSeen('结算') ? '再来一局' : '快速开始');
    server.clock.advance(8 * SECOND);
    await sees('剩余牌数：55');
    server.clock.advance(20 * SECOND);
    await sees('结算');
    // Lets the result settle, so that each round ends in the same state and can be compared.
    await pass(2.5);
  };
  expect(await leftBehind(game, oneGame)).toEqual({});
});

// Three of a kind leave the hand and go before the open triples. A fourth stays: 3, 3, 3, 3 gives
// the triple 3 and a single 3. Negative entries drop out, as -1 and -2 do in the first case. The
// order is not by number, for 7 comes before 1.
test.each([
  [[2, 2, 2, 7, 7, 1, 1, 1, 7], [9, -1, -2], [], [7, 1, 2, 9]],
  [[5, 9, 1, 9, 3, 3, 3, 3], [4], [9, 9, 1, 3, 5], [3, 4]],
])('the result shows the hand %j beside the triples %j in order', (handBlocks, pengBlocks, hand, triples) => {
  expect(moveHandCovertToPeng({ handBlocks, pengBlocks })).toEqual({ hand, triples });
});
