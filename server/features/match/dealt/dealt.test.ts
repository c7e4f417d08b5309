/*
 * Plays dealt games against a test server, and checks which mode a game starts in. For the first
 * part a helper starts a game, rebuilds its level and board locally from the server's own record,
 * and takes some blocks to make a log. The tests send such logs to ask for shuffles or to claim
 * wins, and compare the error codes. The second part reads the mode from the answer to a start
 * while the clock moves from day to day.
 */
import { describe, expect, test } from 'vitest';
import { MatchPlayInfo } from '#messages/match';
import { Game as Rules } from '#rules/game';
import { type Operation, PropType } from '#rules/operation';
import { replay } from '#rules/replay';
import { settle } from '#rules/settle';
import { JsonToFirstGameStateSyncV0 } from '#rules/shared-index';
import { Solver } from '#rules/solver';
import { fillRow } from '#rules/testing';
import { toBase64 } from '#schema/base64';
import { gamePaths } from '#schema/paths';
import { EReturnType } from '#schema/returning';
import { DAY, MINUTE } from '#schema/times';
import { timeOf } from '../../../frame/days';
import { DayLevels, readMap } from '../../../services/day-levels';
import { TestPlayer, testFolder, testServer } from '../../../testing';
import { holdGift } from '../../world/rigging';
import { levelOf } from './deal';

interface Info {
  map_seed_2: string;
  match_data: string;
  sync_match_step_to_server: boolean;
}

/**
 * The clock stands still in the middle of the day, so that a slow test can't slip past midnight.
 * It moves only when a test advances it.
 */
const onDay = (day: number) => ({ clock: { time: timeOf(day + 0.5), stopped: true } });
/**
 * A shuffle stands in a log like a tap, but with the negative prop type as both id and colour.
 */
const SHUFFLE = { id: -PropType.random, color: -PropType.random };

function playInfo(log: readonly Operation[]): string {
  const stepInfoList = log.map(({ id, color }) => ({ chessIndex: id, timeTag: color }));
  return toBase64(MatchPlayInfo.encode(new MatchPlayInfo({ stepInfoList })));
}

async function modeOf(player: TestPlayer, path = gamePaths.daily.start): Promise<string> {
  const { data } = await player.get<Info>(path);
  // The flag is asked first, because it alone marks a confirmed game. Match data tells a dealt
  // game from a classic one only where the flag is off.
  if (data.sync_match_step_to_server) return 'confirmed';
  return data.match_data ? 'dealt' : 'classic';
}

/** A dealt game, with this many blocks of the second level taken that make no triple. */
async function dealtGame(taken: number, day = 1) {
  const server = await testServer({ with: ['dealt'], ...onDay(day) });
  const player = await TestPlayer.enter(server);
  const { data: info } = await player.get<Info>(gamePaths.daily.start);
  const game = server.games.get(info.map_seed_2)!;
  // Requests name the game by its id and seal, joined by a dot, while the server's own lookup
  // above takes the bare id.
  const map_seed_2 = `${info.map_seed_2}.${game.seal}`;
  const level = levelOf(game);
  // This board is never played on. The log is made on a second game of the same seed, so the
  // colours in it are those of the deal.
  const { blocks } = new Rules([level], game.mapSeed).board;
  const log = fillRow(new Rules([level], game.mapSeed), taken).map((id) => ({ id, color: blocks[id]!.type }));
  const send = <T>(path: string, sent: readonly Operation[], more = {}) =>
    player.post<T>(path, { map_seed_2, play_info: playInfo(sent), ...more });
  return {
    ...{ info, blocks, log, level, game, server },
    shuffles: (sent: readonly Operation[] = log) => send<number[]>('/mibo/v1/game/random_item', sent),
    claimsWin: async (sent: readonly Operation[]) =>
      (await send(gamePaths.daily.over, sent, { rank_state: '1' })).err_code,
    /** The whole log of a win that goes on from here with this order. */
    winWith(types?: number[]): Operation[] | undefined {
      // The log is replayed and settled first, so that the new types land on the blocks that are
      // left after it. The solver goes on from there, and gives nothing if it finds no way. The
      // shuffle has to stand in the log just where it was applied.
      const rules = replay(level, game.mapSeed, log).game;
      settle(rules);
      rules.updateBlockArea(types);
      const way = new Solver(level).finish(rules);
      return way && [...log, SHUFFLE, ...way.log];
    },
  };
}

describe('a dealt game', () => {
  test.each([1, 2, 3, 5])('of day %i tells every type of both levels, and is judged as it was told', async (day) => {
    const { info, blocks, level, game, claimsWin } = await dealtGame(0, day);
    const states = JsonToFirstGameStateSyncV0(info.match_data);
    const types = states.map(({ gameState }) => gameState.allBlockRuntimeData.map(({ type }) => type));
    expect(types).toHaveLength(2);
    // The minimum runs over both levels together, so a single block with a type of 0 or less fails
    // the test.
    expect(Math.min(...types.flat())).toBeGreaterThan(0);
    expect(types[1]).toEqual(blocks.map(({ type }) => type));
    // The solver plays the level as the client was told it, so an accepted win shows that the
    // server judges by the same types.
    expect(await claimsWin(new Solver(level).solve(game.mapSeed)!.log)).toBe(0);
  });

  test('is shuffled so that it can be won, and that win counts', async () => {
    const { shuffles, claimsWin, winWith } = await dealtGame(3);
    expect(await claimsWin(winWith((await shuffles()).data)!)).toBe(0);
  });

  test('takes no order that the server gave at another point', async () => {
    const { shuffles, claimsWin, winWith } = await dealtGame(2);
    const { data } = await shuffles();
    // This asks for an order at the very start of the level, whereas the win claimed below has its
    // shuffle after two blocks and uses the order given there.
    await shuffles([]);
    expect(await claimsWin(winWith(data)!)).toBe(28003);
  });

  test('has no shuffle for an impossible log, or for one that has a shuffle already', async () => {
    const { shuffles, log } = await dealtGame(2);
    // The first log gives block 0 a colour that it doesn't have. The second is possible up to its
    // last entry, which is a shuffle.
    for (const sent of [[{ id: 0, color: 99 }], [...log, SHUFFLE]]) expect((await shuffles(sent)).err_code).toBe(28010);
  });
});

describe('the mode', () => {
  test(
    'of one day in five is the confirmed one, for daily and world games, with no special blocks',
    async () => {
      const server = await testServer({ calendar: true, ...onDay(1) });
      const player = await TestPlayer.enter(server);
      const confirmed: string[] = [];
      // The clock advances in the loop's update, so it keeps step with the day even when the body
      // ends early with continue.
      for (let day = 1; day <= 10; day++, server.clock.advance(DAY)) {
        holdGift(server, player.uid, 100);
        for (const kind of ['daily', 'world', 'topic'] as const) {
          if ((await modeOf(player, gamePaths[kind].start)) === 'confirmed') confirmed.push(`${day} ${kind}`);
        }
        if (!confirmed.includes(`${day} daily`)) continue;
        const { goldBlockData, blockTypeData, levelData } = readMap(DayLevels.of(server.clock.day).maps[1]!);
        // Block kinds are gathered over all layers of the second level, so that one special block
        // anywhere raises the maximum above 0.
        const kinds = Object.values(levelData).flatMap(({ list }) => list.map(({ metaType }) => metaType));
        expect([goldBlockData?.collectCount ?? 0, blockTypeData[24], Math.max(...kinds)]).toEqual([0, undefined, 0]);
      }
      // The whole list is compared, which also proves that no topic game and no other day was
      // confirmed.
      expect(confirmed).toEqual(['4 daily', '4 world', '9 daily', '9 world']);
    },
    MINUTE,
  );

  test('is the dealt one for returning players, but not on a day that they began in another mode', async () => {
    const server = await testServer();
    const player = await TestPlayer.enter(server);
    expect(await modeOf(player)).toBe('classic');
    // The player has already begun this day in the classic mode, so becoming a returner shows only
    // after the clock has moved on a day.
    server.returners.begin(player.uid, EReturnType.Return7);
    expect(await modeOf(player)).toBe('classic');
    server.clock.advance(DAY);
    expect([await modeOf(player), await modeOf(player, gamePaths.topic.start)]).toEqual(['dealt', 'classic']);
  });

  test('of one run of the server stays until midnight for players who began the day in it', async () => {
    const data = testFolder();
    const first = await testServer({ data, with: ['confirmed'] });
    expect(await modeOf(await TestPlayer.enter(first))).toBe('confirmed');
    // Both servers use the same data folder, so the first one has to be closed before the second
    // opens it. The second isn't told to use the confirmed mode: the first player can have it only
    // from the kept data, and the newcomer gets the classic one.
    await first.close();
    const server = await testServer({ data });
    const [player, other] = [await TestPlayer.enter(server), await TestPlayer.enter(server, 'other123456')];
    expect([await modeOf(player), await modeOf(other)]).toEqual(['confirmed', 'classic']);
    server.clock.advance(DAY);
    expect(await modeOf(player)).toBe('classic');
  });
});
