import { expect } from 'vitest';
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

journey('a player wins today’s game', async (player) => {
  player.server.clock.set({ time: DAY });
  await player.returns();
  await player.taps('开始游戏');
  await player.taps('我同意');
  await player.taps('begin');
  await player.taps('开始!');

  const { maps } = DayLevels.of(player.server.clock.day);
  await player.sees('block-area');
  await player.waits(5);
  await winsLevel(player, maps[0]!);
  await player.sees('通关后将排入咪波群');
  await player.waits(3);
  await winsLevel(player, maps[1]!);
  await player.taps('- 点击跳过 -');
  expect(gameOf(player)).toMatchObject({ open: false, reply: { today_challenge_times: 1 } });
  await player.sees('返回咪波群');
  await player.waits(3);
  await player.taps('返回咪波群');
  await player.sees('已加入咪波群');
});
