import { expect } from 'vitest';
import type { BlockNode } from '#rules/block';
import { Game as Rules } from '#rules/game';
import { settle } from '#rules/settle';
import { Solver } from '#rules/solver';
import { DayLevels, readMap } from '../server/features/day-levels';
import type { Game } from '../server/features/games';
import { journey, type Player } from './journey';

/** Its levels have no special blocks. */
const DAY = new Date('2025-03-04T12:00').getTime();

/** The game that was begun last, as the server keeps it. */
const gameOf = ({ server }: Player): Game => [...server.store.table<Game>('games').entries()].at(-1)![1];

/** Takes one block after the other, as fast as the screen shows them. */
async function winsLevel(player: Player, map: string): Promise<void> {
  const { log } = new Solver(readMap(map)).solve(gameOf(player).mapSeed)!;
  for (const { id } of log) if (id >= 0) await player.taps(`block-area/${id}`);
}

/** Comes to the second level, which can be lost. */
async function reachesLevelTwo(player: Player): Promise<string> {
  player.server.clock.set({ time: DAY });
  await player.returns();
  await player.taps('开始游戏');
  await player.taps('我同意');
  await player.taps('begin');
  await player.taps('开始!');

  const [first, second] = DayLevels.of(player.server.clock.day).maps;
  await player.sees('block-area');
  await player.waits(5);
  await winsLevel(player, first!);
  await player.sees('通关后将排入咪波群');
  await player.waits(3);
  return second!;
}

journey('a player wins today’s game', async (player) => {
  await winsLevel(player, await reachesLevelTwo(player));
  await player.taps('- 点击跳过 -');
  expect(gameOf(player)).toMatchObject({ open: false, reply: { today_challenge_times: 1 } });
  await player.sees('返回咪波群');
  await player.waits(3);
  await player.taps('返回咪波群');
  await player.sees('已加入咪波群');
});

/** Takes blocks that don't go together until the row is full. */
async function fillsRow(player: Player, game: Rules): Promise<void> {
  const { board, crushArea } = game;
  while (!game.gameOverStatus) {
    const isLonely = ({ type }: BlockNode) => crushArea.blocks.filter((block) => block.type === type).length < 2;
    const block = board.remaining.find((each) => board.checkIsShow(each) && isLonely(each))!;
    game.removeCardNode(block);
    settle(game);
    await player.taps(`block-area/${block.cardId}`);
  }
}

journey('a player goes on after a failure, fails again, and begins anew', async (player) => {
  const map = readMap(await reachesLevelTwo(player));
  const game = new Rules([map], gameOf(player).mapSeed);
  await fillsRow(player, game);
  await player.sees('复活吗');
  await player.waits(1);
  await player.taps('claim');
  game.rebornGameFunc();
  await player.waits(3);
  await fillsRow(player, game);
  await player.sees('重新挑战');
  await player.waits(8);
  expect(gameOf(player)).toMatchObject({ open: false, reply: { today_challenge_times: 1 } });
  await player.taps('重新挑战');
  await player.sees('第 1 关');
  expect(gameOf(player)).toMatchObject({ open: true });
});
