import { Game as Rules } from '#rules/game';
import { fillRow, planWin } from '#rules/testing';
import { DayLevels, readMap } from '../server/services/day-levels';
import type { Game } from '../server/services/games';
import type { Player } from './player';

/** The steps of the daily game that several journeys take. */

/** The server's record of the last game that was begun. */
export const gameOf = ({ server }: Player): Game => [...server.store.table<Game>('games').entries()].at(-1)![1];

/** How often the server has counted a won and a lost game today. */
export function countsOf({ server }: Player): { won: number; lost: number } {
  const rows = [...server.store.table<{ record: { fail: number; played: { daily: number } } }>('results').entries()];
  const { fail, played } = rows[0]?.[1].record ?? { fail: 0, played: { daily: 0 } };
  return { won: played.daily - fail, lost: fail };
}

/** Clears the first level, and comes to the second. Only the second can be lost. */
export async function reachesLevelTwo(player: Player): Promise<void> {
  await player.sees('第 1 关');
  const [first] = DayLevels.of(player.server.clock.day).maps;
  await player.takes(planWin(readMap(first!), gameOf(player).mapSeed));
  await player.sees('第 2 关');
}

/** Plays the game until it is won. Doesn't wait for the server's answer. */
export async function wins(player: Player): Promise<void> {
  await reachesLevelTwo(player);
  const { map, mapSeed } = gameOf(player);
  await player.takes(planWin(readMap(map), mapSeed));
}

/** Leaves the party, takes the new costume, and goes back to the hall. WeChat asks a question in between. */
export async function celebrates(player: Player, answer?: string): Promise<void> {
  await player.sees('- 点击跳过 -');
  // The button is still growing: a tap would miss it.
  await player.waits(0.5);
  await player.taps('- 点击跳过 -');
  if (answer) await player.taps(answer);
  await player.taps('topic-new-pop/confirm');
  await player.taps('返回咪波群');
}

/** Loses the second level: seven blocks without a triple fill the row. */
export async function fails(player: Player): Promise<void> {
  const { map, mapSeed } = gameOf(player);
  await player.takes(fillRow(new Rules([readMap(map)], mapSeed), 7));
  await player.sees('复活吗');
}

/** A new player begins the daily game. */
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

/** A new player begins a game and gives up. Gives what it has left in the hall: later games may leave nothing more. */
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

/** Waits until the hall is at rest. Gives what games have left behind there. */
export async function isBack(player: Player): Promise<string[]> {
  await player.sees('main-layer/hall');
  await player.waits(4);
  return player.traces();
}
