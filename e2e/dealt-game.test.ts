/*
 * Plays one daily game with the 'dealt' feature on, and wins it by solving the server's own record
 * of the level after a shuffle.
 */
import { expect } from 'vitest';
import { Game as Rules } from '#rules/game';
import { Solver } from '#rules/solver';
import { levelOf } from '../server/features/match/dealt/deal';
import { celebrates, countsOf, gameOf, reachesLevelTwo } from './daily-game';
import { journey } from './journey';

journey(
  'a game that the server deals and shuffles is won',
  async (player) => {
    await player.enters();
    for (const each of ['begin', '开始!']) await player.taps(each);
    await reachesLevelTwo(player);
    for (const each of ['洗牌', 'claim']) await player.taps(each);
    await player.sees('获得一个洗牌道具');
    await player.waits(2);
    await player.taps('洗牌');
    await player.waits(2);

    const game = gameOf(player);
    const level = levelOf(game);
    const rules = new Rules([level], game.mapSeed);
    // The solver has to start from the types that the server shuffled to, or its way wouldn't fit
    // the board on the screen.
    rules.updateBlockArea(game.shuffle!.types);
    // Entries with a negative id are left out, as they name no block to tap: 5, -1, 8 becomes 5,
    // 8.
    await player.takes(new Solver(level).finish(rules)!.log.flatMap(({ id }) => (id >= 0 ? id : [])));
    await celebrates(player);
    expect(countsOf(player)).toEqual({ won: 1, lost: 0 });
  },
  { with: ['dealt'] },
);
