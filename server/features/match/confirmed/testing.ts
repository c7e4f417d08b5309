import { PropType } from '#rules/operation';
import { Solver } from '#rules/solver';
import type { GameServer } from '../../../server';
import { plainLevel } from './deal';
import { Matches } from './matches';

/** The solver's way through the second level of a player's match: block ids and item types, in the order of play. */
export function winningWay(server: GameServer, uid: string): number[] {
  const { id, seed } = new Matches(server).of(uid)!;
  const { log } = new Solver(plainLevel(server.games.get(id)!.map)).solve(seed)!;
  return log.map(({ id }) => id).filter((input) => input !== -PropType.crushedEvent);
}
