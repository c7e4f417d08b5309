/*
 * Plays mahjong on a test server and checks what the players are told, what their purses hold and
 * who keeps a seat. Players act through messages while the test moves the server's clock by hand,
 * so a time limit can be checked to the millisecond. Where the tiles matter, the wall is rigged
 * before the table fills, because the deal takes the rigging. Asking for the messages of one type
 * uses them up, so a helper that takes the latest one also clears the way for the next check.
 */
import { expect, test } from 'vitest';
import {
  MahjongEnterRoomAck as EnterAck,
  MahjongCheckedSettle,
  MahjongEnterRoom,
  MahjongEnterScene,
  MahjongEnterSceneAck,
  MahjongExitRoom,
  MahjongGameOver,
  MahjongKick,
  MahjongKickAck,
  MahjongOperate,
  MahjongPlaying,
  MahjongQuickChat,
  MahjongQuickChatSync,
  MahjongQuickStart,
  MahjongReady,
  MahjongReadyAck,
  MahjongRoom,
  MahjongRoomStateSync,
  MahjongShareRoom,
  MahjongShareRoomAck,
  MahjongTableSync,
  MahjongTrusteeshipAck,
  MahjongQuickStartAck as StartAck,
} from '#messages/mahjong';
import { C2PS_GetPlanetMissionInfo, PS2C_GetPlanetMissionInfo_Ack } from '#messages/planet-task';
import { riggedWall, waitingHand } from '#rules/mahjong/testing';
import { ItemId } from '#schema/items';
import { DRAGON_THEME } from '#schema/mahjong';
import { DAY, MINUTE, SECOND } from '#schema/times';
import type { GameServer } from '../../server';
import { coins } from '../../services/gifts';
import { putInGuild } from '../../services/guilds/prepared';
import { testFolder, testServer } from '../../testing';
import { GuildPlayer } from '../planet/testing';
import { MAHJONG } from '../planet-task/team-task';
import { rigMahjong } from './rigging';
import { shortDraw } from './testing';

const { Peng, Hu } = MahjongOperate.EOperate;
const BELL = 13;

/** Somebody with 1000 coins in the room scene. */
async function comes(server: GameServer, name: string, { inGuild = true } = {}) {
  // The same name gives the same account again, which the restart test relies on when it enters as
  // early123456.
  const player = await GuildPlayer.enter(server, `${name}123456`);
  const { uid } = player;
  if (inGuild) putInGuild(server, uid);
  await player.visits();
  const purse = () => server.wallet.count(uid, ItemId.PlanetCoin);
  // Tops the purse up to exactly 1000 whatever the visit has already brought in, so the tests can
  // expect absolute amounts.
  server.wallet.grant(uid, [coins(1000 - purse())]);
  const enters = async () => (await player.says(new MahjongEnterScene(), MahjongEnterSceneAck))!;
  // A room sends its messages only to players who are in the room scene, so without this step the
  // helpers below would wait for syncs that don't come.
  await enters();
  return Object.assign(player, {
    purse,
    enters,
    // The reverse lookup in the enum turns the code into its name, so that a failed expectation
    // reads as NotReady and not as a number.
    starts: async () => StartAck.AckCode[(await player.says(new MahjongQuickStart(), StartAck))!.code],
    shares: async () => (await player.says(new MahjongShareRoom(), MahjongShareRoomAck))!.roomUid,
    sits: async (roomUid: string) =>
      EnterAck.AckCode[(await player.says(new MahjongEnterRoom({ roomUid }), EnterAck))!.code],
    getsReady: () => player.says(new MahjongReady(), MahjongReadyAck),
    throws: (block: number) => player.says(new MahjongPlaying({ block }), MahjongTableSync),
    calls: (operate: number) => player.says(new MahjongOperate({ operate }), MahjongReadyAck),
    room: async () => (await player.heard(MahjongRoomStateSync)).at(-1)!.roomInfo!,
    record: async () => (await player.heard(MahjongTableSync)).at(-1)!,
    // Undefined as long as no result has come, which the test of forged moves uses to show that a
    // game still runs.
    result: async () => (await player.heard(MahjongGameOver)).at(-1),
  });
}

/** Lets minutes pass, in which these players stay connected. */
async function stay(server: GameServer, minutes: number, ...players: GuildPlayer[]): Promise<void> {
  for (let left = minutes; left > 0; left--) {
    // Small steps with a sign of life from each player in between; one long jump would leave the
    // connections silent for the whole time. Calling heard without a type leaves typed messages in
    // place for later checks.
    server.clock.advance(MINUTE);
    for (const each of players) await each.heard();
  }
}

/** Waits until the game is over, which the server plays for everybody. Gives the room after it. */
async function ends(server: GameServer, owner: GuildPlayer, ...guests: GuildPlayer[]): Promise<MahjongRoom> {
  // Gives up after 15 steps of half a minute, so a game that hangs fails after 7.5 minutes of
  // server time.
  for (let minute = 0; minute < 15; minute++) {
    server.clock.advance(MINUTE / 2);
    for (const each of guests) await each.heard();
    const room = (await owner.heard(MahjongRoomStateSync)).at(-1)?.roomInfo;
    if (room?.state === MahjongRoom.EState.WaitStart) return room;
  }
  throw new Error('The game goes on');
}

/** Four real players after the first draw, which is East's. */
async function table(hands: number[][], draws = [BELL]) {
  const server = await testServer({ activities: ['mahjong'] });
  // Must come before the fourth start, which fills the table and deals at once. The rigging serves
  // one game only, and by default position 0 draws first.
  rigMahjong(server, riggedWall(hands, draws));
  const players = [];
  for (const name of ['east', 'south', 'west', 'north']) players.push(await comes(server, name));
  // Seats are given in the order of the starts, so the index in players is also the position. The
  // clock stands still meanwhile, so no resident can take a seat.
  for (const each of players) await each.starts();
  // The pause between the deal and the first draw. Before it ends, the game ignores discards and
  // claims.
  server.clock.advance(1.5 * SECOND);
  // Uses up the sync of the first draw, so the next one that a test reads answers its own move.
  for (const each of players) await each.record();
  return { server, players, east: players[0]! };
}

const pair = [BELL, BELL];
/**
 * A hand that the bell completes, whether somebody throws it or its holder draws it.
 */
const waits = (...kinds: number[]) => waitingHand(...kinds, BELL);

test('a claim is lost to a nearer seat', async () => {
  const { server, players, east } = await table([[], [], pair, pair]);
  await east.throws(BELL);
  // The farther seat calls first, to show that the distance from the discarder decides and not the
  // order of arrival. Both claims wait until the 3 s are over.
  for (const pos of [3, 2]) await players[pos]!.calls(Peng);
  server.clock.advance(3 * SECOND);
  expect(await players[3]!.record()).toMatchObject({ state: MahjongTableSync.EState.Peng, pos: 2 });
});

// Purses start at 1000. A win on a discard brings each winner 300, costs the discarder 200 and the
// others 100. A self-drawn win brings 500 and costs the other three 200 each.
test.each([
  ['hu before peng', [[], pair, [], waits(1, 2, 3, 4)], { 1: Peng, 3: Hu }, [800, 900, 900, 1300]],
  ['two winners', [[], waits(1, 2, 3, 4), waits(5, 6, 7, 8)], { 1: Hu, 2: Hu }, [800, 1300, 1300, 900]],
  ['a self-drawn win', [waits(1, 2, 3, 4)], { 0: Hu }, [1500, 800, 800, 800]],
])('%s: the result tells what the purses get', async (_, hands, calls: Record<number, number>, purses) => {
  const { server, players, east } = await table(hands);
  // The deal has already taken a stake of 200 from each player.
  expect(east.purse()).toBe(800);
  // In the self-drawn case East keeps the bell, which is the first draw, and wins with it.
  if (!calls[0]) await east.throws(BELL);
  for (const [pos, call] of Object.entries(calls)) await players[Number(pos)]!.calls(call);
  server.clock.advance(3 * SECOND);
  expect(players.map((each) => each.purse())).toEqual(purses);
  for (const [pos, { uid, result }] of players.entries()) {
    const { winnerIds, winCoin, dianpaoLoserId, dianpaoLostCoin, normalLostCoin, items, finishDatas } =
      (await result())!;
    const won = winnerIds.includes(uid);
    // With a self-drawn win there is no discarder, so all losers are checked against the normal
    // loss.
    const loss = dianpaoLoserId === uid ? dianpaoLostCoin : normalLostCoin;
    // The message must agree with the purse: in the first case East reads a loss of 200, which is
    // 800 - 1000, and the winner a gain of 300.
    expect([won ? winCoin : -loss, finishDatas[pos]!.winCount]).toEqual([purses[pos]! - 1000, Number(won)]);
    const dragons = server.blocks.ofTheme(DRAGON_THEME).filter((id) => server.blocks.of(uid).owned.includes(id));
    expect([items.map(({ ItemId: id }) => id), dragons.length]).toEqual([dragons, Number(won)]);
    // For a winner this picks a dragon other than the one just won; for the rest dragons[0] is
    // undefined, so it picks the first of the theme. A dragon that a player doesn't own must not
    // be listed as lacking.
    expect(server.blocks.lacking(uid)).not.toContain(
      server.blocks.ofTheme(DRAGON_THEME).find((id) => id !== dragons[0]),
    );
  }
});

test('a turn lasts 7 s and the first 10; a discard lies 1.5 s, or 3 when somebody could take it', async () => {
  const { server, players, east } = await table([[], [], [], pair], [16, 16, BELL]);
  async function expectNextAfter(seconds: number): Promise<void> {
    // Stops one millisecond early to show that nothing has happened yet; the last millisecond then
    // brings exactly one sync.
    server.clock.advance(seconds * SECOND - 1);
    expect(await east.heard(MahjongTableSync)).toHaveLength(0);
    server.clock.advance(1);
    expect(await east.heard(MahjongTableSync)).toHaveLength(1);
  }
  // East's first turn, its discard, South's turn and its discard, all without a move by a player.
  // West has then drawn the bell that North's pair can take.
  for (const seconds of [10, 1.5, 7, 1.5]) await expectNextAfter(seconds);
  await players[2]!.throws(BELL);
  // Uses up the sync of West's discard, which would otherwise be counted as the next step.
  await east.record();
  await expectNextAfter(3);
});

test('the server plays for a player who quits, and pays them; the others hear nothing of it, and see only their own hands', async () => {
  const { server, players, east } = await table([[], waits(1, 2, 3, 4)]);
  const south = players[1]!;
  await south.says(new MahjongExitRoom(), MahjongKickAck);
  const { handBlocks } = (await east.throws(BELL))!;
  // The same arguments build the same wall again, so the hand can be compared tile by tile.
  expect(handBlocks).toEqual(riggedWall([[], waits(1, 2, 3, 4)], [BELL]).slice(0, 14));
  server.clock.advance(3 * SECOND);
  // South's winning claim is made by the server when the 3 s end: 800 after the stake, 1300 after
  // the win.
  expect([await east.heard(MahjongTrusteeshipAck), south.purse()]).toEqual([[], 1300]);
  expect((await south.enters()).gameOverInfo).toMatchObject({ winnerIds: [south.uid] });
});

test('an empty wall is a draw, and gives the stakes back', async () => {
  const { server, players, east } = await table([]);
  let record = (await east.throws(BELL))!;
  while (record.heapBlocksAmount > 0) {
    // Long enough for a discard of either kind to be passed over, 1.5 s or 3, and too short for
    // the next player's 7 s turn to run out.
    server.clock.advance(3 * SECOND);
    // The record names the discarder, so after North, at position 3, the turn goes to (3 + 1) % 4
    // = 0, East.
    const next = players[(record.pos + 1) % 4]!;
    record = (await next.throws((await next.record()).handBlocks.at(-1)!))!;
  }
  server.clock.advance(3 * SECOND);
  expect((await east.result())!.result).toBe(MahjongGameOver.EResult.Over);
  expect(players.map((each) => each.purse())).toEqual([1000, 1000, 1000, 1000]);
});

test('a game counts for the guild’s task in a week of mahjong', async () => {
  const server = await testServer();
  server.clock.advance(7 * DAY);
  const player = await comes(server, 'ann');
  async function task() {
    const { type, members } = (await player.says(new C2PS_GetPlanetMissionInfo(), PS2C_GetPlanetMissionInfo_Ack))!;
    return [type, members.find(({ uid }) => uid === player.uid)!.process];
  }
  expect(await task()).toEqual([MAHJONG, 0]);
  rigMahjong(server, shortDraw());
  await player.starts();
  // One minute covers the residents' arrival, 6 s after the start, and the short rigged game.
  await stay(server, 1, player);
  expect(await task()).toEqual([MAHJONG, 1]);
});

test('forged moves change nothing, and phrases reach only the others', async () => {
  const { server, players, east } = await table([waitingHand(1, 2, 3, 4, 5), [6]]);
  const south = players[1]!;
  await east.calls(Hu);
  // South is out of turn, East has no 6, and East's call to win with an incomplete hand has ended
  // nothing.
  expect([await south.throws(6), await east.throws(6), await east.result()]).toEqual([undefined, undefined, undefined]);
  await east.throws(BELL);
  await south.calls(Peng);
  server.clock.advance(3 * SECOND);
  // South has no pair of bells, so the claim fails and South simply draws as the next player.
  expect(await south.record()).toMatchObject({ state: MahjongTableSync.EState.Draw, pos: 1 });
  for (const chatId of [99, 2])
    expect(await east.says(new MahjongQuickChat({ chatId }), MahjongQuickChatSync)).toBeUndefined();
  expect(await south.heard(MahjongQuickChatSync)).toMatchObject([{ userId: east.uid, chatId: 2 }]);
});

test('residents fill the table, auto-play follows two missed turns, and every record has 112 tiles', async () => {
  const server = await testServer();
  const player = await comes(server, 'alone');
  rigMahjong(server, riggedWall([]));
  await player.starts();
  server.clock.advance(5 * SECOND);
  // The first resident comes after 4 s and the next after 5, so three are seated. The room has no
  // id or owner until it is dealt.
  expect(await player.room()).toMatchObject({ roomUid: '', homeOwnerId: '', players: { length: 3 } });
  // The table is full at 6 s, the first draw comes at 7.5 and the first turn runs out at 17.5. At
  // 18 s one turn is missed, which is not yet enough for auto-play.
  server.clock.advance(SECOND + 12 * SECOND);
  expect([(await player.room()).state, await player.heard(MahjongTrusteeshipAck)]).toEqual([
    MahjongRoom.EState.Playing,
    [],
  ]);
  await stay(server, 10, player);
  expect(await player.heard(MahjongTrusteeshipAck)).toMatchObject([{ trusteeship: true }]);
  // Adds up the wall, hands, discards and claimed sets, where one entry in pengBlocks stands for
  // three tiles. A set with the single value 112 means that no sync lost or doubled a tile.
  const counts = (await player.heard(MahjongTableSync)).map(({ sides, heapBlocksAmount }) =>
    sides.reduce(
      (sum, side) => sum + side.handBlocksAmount + side.discardBlocks.length + 3 * side.pengBlocks.length,
      heapBlocksAmount,
    ),
  );
  expect([new Set(counts), (await player.result())!.items]).toEqual([new Set([112]), []]);
});

test('a private room: only the owner kicks and starts, it waits again after a game, and goes with its owner', async () => {
  const server = await testServer();
  const [owner, guest] = [await comes(server, 'owner'), await comes(server, 'guest')];
  const id = await owner.shares();
  expect([await guest.sits('nowhere'), await guest.sits(id)]).toEqual(['RoomNotExist', 'Success']);
  expect([await owner.starts(), await guest.starts()]).toEqual(['NotReady', 'Fail']);
  expect((await guest.says(new MahjongKick({ pos: 0 }), MahjongKickAck))!.code).toBe(MahjongKickAck.AckCode.Fail);
  await owner.says(new MahjongKick({ pos: 1 }), MahjongKickAck);
  expect(await guest.heard(MahjongKickAck)).toMatchObject([{ code: MahjongKickAck.AckCode.Success, pos: 1 }]);

  await guest.sits(id);
  await guest.getsReady();
  const stranger = await comes(server, 'stranger');
  // The private room isn't filling yet, so the stranger waits in a queue room of their own. The
  // owner's start then moves them over.
  await stranger.starts();
  expect([await owner.starts(), (await stranger.room()).roomUid]).toEqual(['Success', id]);
  // Both keep the state that the deal gave them until they come back from the result. The array
  // must match in length too, so those who came from the queue are gone.
  const seated = [owner, guest].map(({ uid }) => ({ userId: uid, state: 2 }));
  expect((await ends(server, owner, guest)).players).toMatchObject(seated);
  // The owner is back, but the guest isn't, so the room can't start.
  expect([await owner.sits(id), await owner.starts()]).toEqual(['Success', 'NotReady']);
  await owner.says(new MahjongExitRoom(), MahjongKickAck);
  expect(await guest.heard(MahjongKickAck)).toMatchObject([{ code: MahjongKickAck.AckCode.RoomDismiss }]);
});

test('a guest who leaves the result open holds nobody up for longer than two minutes', async () => {
  const server = await testServer();
  const [owner, guest, slow] = [
    await comes(server, 'owner'),
    await comes(server, 'guest'),
    await comes(server, 'slow'),
  ];
  const id = await owner.shares();
  for (const each of [guest, slow]) {
    await each.sits(id);
    await each.getsReady();
  }
  await owner.starts();
  await ends(server, owner, guest, slow);
  // Coming back cancels the timer that would free the guest's seat. The third player stays
  // connected but doesn't return, so that seat is freed.
  await guest.sits(id);
  await guest.getsReady();
  await stay(server, 2, owner, guest, slow);
  expect((await owner.room()).players.map(({ userId }) => userId)).toEqual([owner.uid, guest.uid]);
  expect([await owner.sits(id), await owner.starts()]).toEqual(['Success', 'Success']);
});

test('a player who drops out keeps a seat in a waiting room for two minutes, and no place in the queue', async () => {
  const server = await testServer();
  const [owner, guest] = [await comes(server, 'owner'), await comes(server, 'guest')];
  await guest.sits(await owner.shares());
  await guest.leaves();
  await stay(server, 1, owner);
  // With the minute before, this ends one millisecond short of the two minutes.
  server.clock.advance(MINUTE - 1);
  expect((await owner.room()).players).toHaveLength(2);
  server.clock.advance(1);
  expect((await owner.room()).players).toHaveLength(1);
  await guest.visits();
  await guest.starts();
  // A new visit ends the old connection and with it the place in the queue. A table would be full
  // after 6 s, so 10 s and an untouched purse show that none was dealt.
  await guest.visits();
  server.clock.advance(10 * SECOND);
  expect([(await guest.enters()).state, guest.purse()]).toEqual([MahjongEnterSceneAck.EState.Default, 1000]);
});

test('without a guild only the first game is open, and without coins none', async () => {
  const server = await testServer();
  const player = await comes(server, 'loner', { inGuild: false });
  // Leaves 199 coins, one short of the stake of 200.
  server.wallet.pay(player.uid, coins(801));
  expect(await player.starts()).toBe('NotEnoughCoin');
  server.wallet.grant(player.uid, [coins(801)]);
  expect(await player.starts()).toBe('Success');
  await stay(server, 10, player);
  expect([await player.starts(), await player.sits('any')]).toEqual(['Fail', 'NoPlanet']);
});

test('a restart gives the stake back, and keeps a result until it is seen', async () => {
  const data = testFolder();
  // Both servers use the same data folder, which is all that passes from one to the other.
  const first = await testServer({ data });
  const [early, late] = [await comes(first, 'early'), await comes(first, 'late')];
  await early.starts();
  await stay(first, 10, early, late);
  const result = await early.result();
  await late.starts();
  // Late's table is dealt at 6 s, so the server closes in the middle of a game whose stake is
  // already taken.
  first.clock.advance(10 * SECOND);
  expect(late.purse()).toBe(800);
  await first.close();

  const server = await testServer({ data });
  expect(server.wallet.count(late.uid, ItemId.PlanetCoin)).toBe(1000);
  const back = await GuildPlayer.enter(server, 'early123456');
  await back.visits();
  const enters = () => back.says(new MahjongEnterScene(), MahjongEnterSceneAck);
  expect((await enters())!.gameOverInfo).toEqual(result);
  // Only this message marks the result as seen; entering the scene, as just before, leaves it in
  // place.
  await back.says(new MahjongCheckedSettle(), MahjongReadyAck);
  expect((await enters())!.hasGameOver).toBe(false);
});
