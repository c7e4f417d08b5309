/*
 * Plays the daily game in a browser through its possible ends: a win with every help, losses with
 * and without the relive, wins whose result is held up by the network or a failed answer, and a
 * change of day in mid-game. To know which blocks to tap, the tests read the map and seed from the
 * server's record and play the same game in the shared rules first. The screen must then follow
 * the same course. At the end they compare the server's counts, and often what is left in the hall
 * before and after.
 */
import { expect } from 'vitest';
import { playOn } from '#rules/casual-player';
import { Game as Rules } from '#rules/game';
import { fillRow, idsOf, planWin } from '#rules/testing';
import { XorShift } from '#rules/xor-shift';
import { readTable } from '../server/frame/tables';
import { readMap } from '../server/services/day-levels';
import type { Game } from '../server/services/games';
import {
  begins,
  celebrates,
  countsOf,
  fails,
  gameOf,
  hasTried,
  isBack,
  reachesLevelTwo,
  uses,
  wins,
} from './daily-game';
import { journey } from './journey';

/** A Monday with gold. */
const GOLDEN = { time: new Date('2025-03-03T12:00').getTime() };

const RESULT = '/mibo/v1/game/game_over_ex';

// ---------------------------------------------------------------- the player's plan

/** A way to win with every prop, the relive and the UFO: the blocks to take before and after each stop. */
function planAdventure({ map, mapSeed }: Game): number[][] {
  // Made once, outside the loop: it moves on with every try, so the tries differ. A new one in
  // each round would start from the same state and could repeat one failed try for ever.
  const chance = new XorShift();
  for (;;) {
    const game = new Rules([readMap(map)], mapSeed);
    const stops = [
      [2, () => game.cancelOneStep()],
      [6, () => game.moveOutBlock() && game.updateBlockArea()],
      [7, () => game.rebornGameFunc()],
    ] as const;
    // The stops run in order on one game, so each starts from the row that the help before it
    // left. The blocks are noted before the help changes anything.
    const ways = stops.map(([count, help]) => {
      const blocks = fillRow(game, count);
      help();
      return blocks;
    });
    ways.push(idsOf(playOn(game, chance)));
    // The UFO fetched the blocks that the player never took.
    const wasFetched = new Set(ways.flat()).size < game.board.blocks.length;
    // A try is thrown away if it was lost or if the player took every block. The set is needed
    // because a block that was undone can be taken again: ids 4, 9, 9 are two blocks, not three.
    if (!game.gameOverStatus && wasFetched) return ways;
  }
}

// ---------------------------------------------------------------- how games end

journey(
  'a player wins with all the help there is',
  async (player) => {
    const traces = await hasTried(player);

    await player.taps('begin');
    await reachesLevelTwo(player);
    await player.sees('gold-block-help-pop');
    await player.taps('close');
    // Planned only now, because the plan needs the map and seed of the game that is on the screen.
    const [first, second, third, last] = planAdventure(gameOf(player)) as [number[], number[], number[], number[]];
    await player.takes(first);
    await uses(player, '撤回');
    await player.takes(second);
    await player.waits(1);
    await uses(player, '移出');
    await uses(player, '洗牌');
    await player.takes(third);
    await player.sees('复活吗');
    await player.taps('claim');
    await player.takes(last);
    await celebrates(player);
    expect(countsOf(player)).toEqual({ won: 1, lost: 0 });
    await player.sees('已加入咪波群');
    // The pen shows some of the player's costumes. The new one has taken the place of another.
    const uid = await player.uid();
    const own = readTable<{ id: number; spSkin: string }>('data/gd_skin_list').filter(({ id }) =>
      player.server.costumes.has(uid, id),
    );
    const isOther = (trace: string) => !own.some(({ spSkin }) => trace.endsWith(`Mibos_${spSkin} is held`));
    // Both lists are filtered, since a costume the player owns may be held in the hall before the
    // game or after it.
    expect((await isBack(player)).filter(isOther)).toEqual(traces.filter(isOther));
  },
  { clock: GOLDEN, emptyMeadow: false },
);

journey(
  'a player gives up, refuses to go on, begins anew, and goes on in vain',
  async (player) => {
    const traces = await hasTried(player);

    await player.taps('begin');
    await reachesLevelTwo(player);
    await fails(player);
    await player.taps('refuse');
    await player.taps('重新挑战');
    // The game that was given up in its first level isn't counted, so this is the first loss.
    expect(countsOf(player)).toEqual({ won: 0, lost: 1 });

    await reachesLevelTwo(player);
    await fails(player);
    await player.taps('claim');
    const { map, mapSeed } = gameOf(player);
    // The copy has to go through the first full row and the relive as the screen did. Only the
    // second filling is tapped, because the first seven blocks were already taken in fails.
    const game = new Rules([readMap(map)], mapSeed);
    fillRow(game, 7);
    game.rebornGameFunc();
    await player.takes(fillRow(game, 7));
    await player.taps('返回咪波群');
    expect(await isBack(player)).toEqual(traces);
    expect(countsOf(player)).toEqual({ won: 0, lost: 2 });
  },
  { emptyMeadow: false },
);

journey(
  'a win without a network counts once, when the player comes back',
  async (player) => {
    await begins(player);
    await reachesLevelTwo(player);
    await player.goesOffline();
    const { map, mapSeed } = gameOf(player);
    await player.takes(planWin(readMap(map), mapSeed));
    await player.sees('信号差，通关数据无法提交');
    await player.goesOffline(false);
    // The game is won on the screen, but its result hasn't reached the server yet. Being online
    // again isn't enough: it is sent when the player returns.
    expect(countsOf(player)).toEqual({ won: 0, lost: 0 });
    await player.returns();
    await player.sees('已加入咪波群');
    await player.waits(5);
    expect(countsOf(player)).toEqual({ won: 1, lost: 0 });
  },
  { failures: {} },
);

// Each failure strikes once, so the next attempt gets through. The count must then be one: zero
// would mean a lost win, two a win counted twice.
for (const [what, failure] of [
  ['answer is lost', { reply: 'cut', times: 1 }],
  ['session is over', { code: 10030, times: 1 }],
] as const) {
  journey(
    `a win counts once though the ${what}`,
    async (player) => {
      await begins(player);
      await wins(player);
      await celebrates(player);
      await player.sees('已加入咪波群');
      // The wait in the hall leaves time for a repeated result to arrive before the count is read.
      await isBack(player);
      expect(countsOf(player)).toEqual({ won: 1, lost: 0 });
    },
    { failures: { [RESULT]: failure } },
  );
}

journey('midnight ends a game, and the next day has another', async (player) => {
  // Flocks would hold other costumes on the next day, and the traces would differ.
  player.server.town.empty();
  const traces = await hasTried(player);
  await player.taps('begin');
  await player.sees('第 1 关');
  // Thirteen hours carry the clock over midnight while the level is still open.
  await player.sleeps(13);
  await player.sees('dialog-map-update');
  await player.taps('返回咪波群');
  expect(await isBack(player)).toEqual(traces);
  await player.taps('begin');
  await player.taps('开始!');
  await player.sees('- 3月5日 -');
});
