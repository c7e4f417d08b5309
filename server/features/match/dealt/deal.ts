import type { LevelMap } from '#rules/block';
import { Board } from '#rules/board';
import { playOn } from '#rules/casual-player';
import { Game as Rules } from '#rules/game';
import type { Level } from '#rules/level-generator';
import { EGameType, type GameStateSync, gameStateWrapLevelDataMap, stateOfDeal } from '#rules/shared-index';
import { Solver } from '#rules/solver';
import { XorShift } from '#rules/xor-shift';
import { readMap } from '../../../services/day-levels';
import type { Game } from '../../../services/games';
import type { Seeds } from '../../../services/seeds';

/** How many deals that can be won are compared, and how many games a casual player tries with each. */
const DEALS = 20;
const GAMES = 4;

function stateOf(level: Level, seed: readonly number[], gameType = EGameType.Invalid): GameStateSync {
  return stateOfDeal(new Board(level, seed).blocks, { gameType, widthNum: level.widthNum }, []);
}

/** The level that the client makes of the deal: all its blocks are plain, and have their types. */
function dealtLevel(level: Level, seed: readonly number[]): LevelMap {
  const frame = { difficultyConf: undefined, levelKey: 0, ...level };
  return gameStateWrapLevelDataMap([stateOf(level, seed)], [frame])[0]!;
}

/** The last level of a game, as the player has it. */
export function levelOf({ map, mapSeed, isDealt }: Game): LevelMap {
  return isDealt ? dealtLevel(readMap(map), mapSeed) : readMap(map);
}

/** The kindest of some deals that can be won: its seed, and its boards for the client. */
export function deal(kind: string, maps: readonly string[], seeds: Seeds): { mapSeed: number[]; matchData: string } {
  const levels = maps.map(readMap);
  const mapSeed = kindestSeed(levels.at(-1)!, seeds);
  const gameType = kind === 'world' ? EGameType.BigWorld : EGameType.GameDaily;
  return { mapSeed, matchData: JSON.stringify(levels.map((level) => stateOf(level, mapSeed, gameType))) };
}

function kindestSeed(level: Level, seeds: Seeds): number[] {
  let [kindest, fewest] = [undefined as number[] | undefined, GAMES + 1];
  // No deal is kinder than one that was never lost.
  for (let [proved, tries] = [0, 0]; proved < DEALS && fewest > 0 && tries < 5 * DEALS; tries++) {
    const seed = seeds.any();
    const dealt = dealtLevel(level, seed);
    if (!new Solver(dealt).solve(seed)) continue;
    proved++;
    const losses = countLosses(dealt, seed);
    if (losses < fewest) [kindest, fewest] = [seed, losses];
  }
  if (!kindest) throw new Error('Nobody can win this level.');
  return kindest;
}

function countLosses(level: LevelMap, seed: readonly number[]): number {
  const chance = new XorShift();
  const games = Array.from({ length: GAMES }, () => new Rules([level], seed));
  for (const game of games) playOn(game, chance);
  return games.filter(({ gameOverStatus }) => gameOverStatus).length;
}
