import { expect, test } from 'vitest';
import {
  C2PS_End_Game,
  C2PS_FennixMatch_End,
  C2PS_FennixMatch_RoomInfo,
  C2PS_FennixMatch_Start,
  C2PS_Start_Game,
  PS2C_End_Game_Ack as EndAck,
  PS2C_FennixMatch_End_Ack as MatchEndAck,
  PS2C_FennixMatch_Start_Ack as MatchStartAck,
  PS2C_FennixMatch_RoomInfo_Ack as RoomInfo,
  PS2C_Start_Game_Ack as StartAck,
} from '#messages/planet-game';
import { FennixData } from '#rules/fennix/fennix-data';
import { playMoves } from '#rules/fennix/testing';
import { ItemId, ItemType } from '#schema/items';
import { HOUR, MINUTE, SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { GameServer } from '../../server';
import type { EndedGame } from '../../services/game-ended';
import { coins } from '../../services/gifts';
import { TestPlayer, testFolder, testServer } from '../../testing';

const NOON = timeOf(1.5);

/** A player who speaks the game's five messages. Codes come as their names. */
async function eater(server: GameServer, account?: string, purse = 2000) {
  const player = await TestPlayer.enter(server, account);
  const { uid } = player;
  server.wallet.grant(uid, [coins(purse)]);
  const ask = () => player.ask('planet', new C2PS_Start_Game(), StartAck);
  const fetch = (matchToken: string) => player.ask('room', new C2PS_FennixMatch_Start({ matchToken }), MatchStartAck);
  const self = {
    uid,
    fetch,
    coins: () => server.wallet.count(uid, ItemId.PlanetCoin),
    starts: async () => StartAck.AckCode[(await ask()).ackCode],
    /** Starts a game, and gives its result after this many moves. */
    async plays(moves: number) {
      const { seeds, gameToken } = FennixData.stringToGameInfo((await fetch((await ask()).gameToken)).matchData);
      const { steps, score } = playMoves(seeds, moves);
      return { clientSeeds: seeds, clientToken: gameToken, clientSteps: steps, score };
    },
    async sends({ score, ...result }: { score: number }, matchData = JSON.stringify(result)) {
      const end = new C2PS_FennixMatch_End({ version: 1, matchData, score });
      return MatchEndAck.AckCode[(await player.ask('room', end, MatchEndAck)).ackCode];
    },
    ends: async () => EndAck.AckCode[(await player.ask('planet', new C2PS_End_Game(), EndAck)).ackCode],
    async scores(moves: number) {
      const result = await self.plays(moves);
      expect([await self.sends(result), await self.ends()]).toEqual(['Success', 'Success']);
      return result.score;
    },
    room: () => player.ask('planet', new C2PS_FennixMatch_RoomInfo(), RoomInfo),
  };
  return self;
}

test('a forged result is refused, and the true one counts once, however often it is sent', async () => {
  const server = await testServer();
  const told: EndedGame[] = [];
  server.gameEnded.on((game) => void told.push(game));
  const [player, other] = [await eater(server), await eater(server, 'other12345')];
  expect(await player.ends()).toBe('Fail');
  const result = await player.plays(3);
  const foreign = await other.plays(3);
  const [first] = result.clientSteps;
  const withStep = (step: unknown) => ({ ...result, clientSteps: [...result.clientSteps, step] });
  const forgeries = [
    foreign,
    { ...result, clientToken: foreign.clientToken },
    { ...result, clientSeeds: foreign.clientSeeds },
    { ...result, score: result.score + 1 },
    { ...result, clientSteps: 'all' },
    withStep(first),
    withStep(null),
    withStep({ ...first, endRow: 16 }),
    withStep({ ...first, startCol: -1 }),
    withStep({ ...first, startRow: 0.5 }),
    { ...result, clientSteps: [{ startRow: 0, endRow: 15, startCol: 0, endCol: 9 }], score: 160 },
  ];
  for (const forgery of forgeries) expect(await player.sends(forgery)).toBe('Fail');
  for (const text of ['{', 'null']) expect(await player.sends(result, text)).toBe('Fail');
  expect((await player.fetch(foreign.clientToken)).matchData).toBe('');
  expect([await player.ends(), (await player.room()).players]).toEqual(['Fail', []]);

  for (const _ of [1, 2]) expect([await player.sends(result), await player.ends()]).toEqual(['Success', 'Success']);
  expect(told).toMatchObject([{ uid: player.uid, kind: 'fennix', score: result.score }]);
  expect((await player.room()).historyMaxScore).toBe(result.score);
});

test('a result is late after half an hour, and after noon', async () => {
  const server = await testServer();
  const player = await eater(server);
  const slow = await player.plays(1);
  server.clock.advance(30 * MINUTE + 1);
  expect([await player.sends(slow), await player.ends()]).toEqual(['TimeError', 'Fail']);
  server.clock.set({ time: NOON - 6 * MINUTE, stopped: true });
  const last = await player.plays(1);
  server.clock.advance(6 * MINUTE);
  expect(await player.sends(last)).toBe('TimeError');
});

test('a start is free on weekdays from 20:00 to 21:00, and impossible shortly before noon', async () => {
  const server = await testServer({ activities: ['fennix-free'] });
  const player = await eater(server);
  const cases: [time: number, code: string, cost: number][] = [
    [NOON - 5 * MINUTE - SECOND, 'Success', 200],
    [NOON - 5 * MINUTE, 'WaitSettle', 0],
    [NOON - 1, 'WaitSettle', 0],
    [NOON, 'Success', 200],
    [NOON + 8 * HOUR - 1, 'Success', 200],
    [NOON + 8 * HOUR + MINUTE, 'Success', 0],
    [NOON + 9 * HOUR - 1, 'Success', 0],
    [NOON + 9 * HOUR, 'Success', 200],
    // A Saturday.
    [timeOf(6 + 20.5 / 24), 'Success', 200],
  ];
  for (const [time, code, cost] of cases) {
    server.clock.set({ time, stopped: true });
    const before = player.coins();
    expect(await player.starts()).toBe(code);
    if (code === 'Success') await player.plays(0);
    expect(before - player.coins(), new Date(time).toString()).toBe(cost);
  }
});

test('a board that was never fetched is still owed', async () => {
  const server = await testServer();
  const player = await eater(server, undefined, 200);
  await player.starts();
  server.clock.advance(HOUR);
  await player.plays(0);
  server.clock.advance(MINUTE);
  expect([await player.starts(), player.coins()]).toEqual(['LessCoin', 0]);
});

test('a room keeps its last place free for an hour, and the scores of residents only rise', async () => {
  const server = await testServer({ clock: { time: NOON, stopped: true } });
  const player = await eater(server);
  await player.scores(1);
  const residents = async () => (await player.room()).players.filter(({ userId }) => userId !== player.uid);
  const first = await residents();
  expect(first).toHaveLength(3);
  server.clock.advance(HOUR);
  const late = await eater(server, 'late123456');
  await late.scores(1);
  expect((await late.room()).roomId).not.toBe((await player.room()).roomId);
  server.clock.advance(23 * HOUR - 1);
  const last = await residents();
  expect(last.filter(({ maxScore, avatar }) => maxScore >= 30 && maxScore <= 90 && avatar)).toHaveLength(4);
  const gains = first.map(({ userId, maxScore }) => last.find((each) => each.userId === userId)!.maxScore - maxScore);
  expect(Math.min(...gains)).toBeGreaterThanOrEqual(0);
  expect(Math.max(...gains)).toBeGreaterThan(0);
});

test('two players share a room, and after noon and a restart its winner is paid once', async () => {
  const data = testFolder();
  const server = await testServer({ data });
  server.town.empty();
  for (const _ of [1, 2, 3, 4]) server.town.script({ habits: { fennixScores: [1] } });
  const [one, two] = [await eater(server), await eater(server, 'other12345')];
  const leader = async () => (await one.room()).players[0]!;
  await one.scores(5);
  const best = await two.scores(25);
  await two.scores(1);
  expect(await leader()).toMatchObject({ userId: two.uid, maxScore: best });
  server.clock.advance(HOUR);
  expect((await two.room()).players).toHaveLength(5);
  await server.close();

  const later = await testServer({ data, clock: { time: NOON, stopped: true } });
  const [loser, winner] = [await eater(later), await eater(later, 'other12345')];
  expect(await winner.starts()).toBe('NeedSettle');
  const block = { ItemType: ItemType.block };
  const owned = () => later.blocks.of(winner.uid).owned.length;
  const before = owned();
  const told = await winner.room();
  expect(told).toMatchObject({ isSettle: true, items: [block, block] });
  // Its answer may have been lost.
  expect([await winner.room(), owned()]).toEqual([told, before + 2]);
  expect(await winner.starts()).toBe('Success');
  expect(await winner.room()).toMatchObject({ isSettle: false, items: [], players: [], historyMaxScore: best });
  const lost = await loser.room();
  expect([lost.isSettle, lost.items, lost.players[0]!.userId]).toEqual([true, [], two.uid]);
});
