import { Game as Rules } from '#rules/game';
import { fillRow, planWin } from '#rules/testing';
import { DayLevels, readMap } from '../server/services/day-levels';
import type { Game } from '../server/services/games';
import type { Player } from './player';

/** The steps of the daily game that several journeys take. */

/** The last game that was begun, as the server keeps it. */
export const gameOf = ({ server }: Player): Game => [...server.store.table<Game>('games').entries()].at(-1)![1];

/** How often the server has counted a won and a lost game today. */
export function countsOf({ server }: Player): { won: number; lost: number } {
  const rows = [...server.store.table<{ record: { fail: number; played: { daily: number } } }>('results').entries()];
  const { fail, played } = rows[0]?.[1].record ?? { fail: 0, played: { daily: 0 } };
  return { won: played.daily - fail, lost: fail };
}

/** Takes all that is on the first level, and comes to the one that can be lost. */
export async function reachesLevelTwo(player: Player): Promise<void> {
  await player.sees('第 1 关');
  const [first] = DayLevels.of(player.server.clock.day).maps;
  await player.takes(planWin(readMap(first!), gameOf(player).mapSeed));
  await player.sees('第 2 关');
}

/** Wins the game, but for the answer of the server. */
export async function wins(player: Player): Promise<void> {
  await reachesLevelTwo(player);
  const { map, mapSeed } = gameOf(player);
  await player.takes(planWin(readMap(map), mapSeed));
}

/** Leaves the party, takes the costume that was won, and goes home. WeChat wants an `answer` in between. */
export async function celebrates(player: Player, answer?: string): Promise<void> {
  await player.sees('- 点击跳过 -');
  // While the way out still grows, a tap falls beside it.
  await player.waits(0.5);
  await player.taps('- 点击跳过 -');
  if (answer) await player.taps(answer);
  await player.taps('topic-new-pop/confirm');
  await player.taps('返回咪波群');
}

/** Fills the row of the second level. */
export async function fails(player: Player): Promise<void> {
  const { map, mapSeed } = gameOf(player);
  await player.takes(fillRow(new Rules([readMap(map)], mapSeed), 7));
  await player.sees('复活吗');
}

/** A stranger comes to the board. */
export async function begins(player: Player): Promise<void> {
  await player.enters();
  await player.taps('begin');
  await player.taps('开始!');
}

export async function givesUp(player: Player): Promise<void> {
  await player.taps('game-ui/settings');
  await player.taps('放弃挑战');
  await player.sees('lose-love-pop');
  await player.taps('放弃挑战');
}

/** A stranger begins and gives up. Gives what the hall holds since then: no later end may leave more. */
export async function hasTried(player: Player): Promise<string[]> {
  await begins(player);
  await givesUp(player);
  return isBack(player);
}

/** Gets a prop for a video, and uses it. */
export async function uses(player: Player, prop: string): Promise<void> {
  await player.taps(prop);
  await player.taps('claim');
  await player.waits(2);
  await player.taps(prop);
  await player.waits(1.5);
}

/** The hall has settled. Gives what a game may have left behind. */
export async function isBack(player: Player): Promise<string[]> {
  await player.sees('main-layer/hall');
  await player.waits(4);
  return player.traces();
}
