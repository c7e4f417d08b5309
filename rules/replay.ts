import type { LevelMap } from './block';
import { Game, type GameEvent } from './game';
import { type Operation, PropType } from './operation';
import { settle } from './settle';

export interface Replay {
  /** The game as it is at the end of the log. */
  readonly game: Game;
  /** Why the log doesn't win: its first entry that can't have happened, or what is left at its end. */
  readonly fault?: string;
  /** Every entry can have happened. */
  readonly isPossible: boolean;
}

/** Plays the last level of a game again, from its operation log. `given` are the types of the server's shuffle. */
export function replay(
  map: LevelMap,
  mapSeed: readonly number[],
  log: readonly Operation[],
  given?: readonly number[],
): Replay {
  const game = new Game([map], mapSeed);
  const props = new Set<number>();
  let at = 0;
  while (at < log.length) {
    const { id } = log[at]!;
    const events = props.has(id) ? undefined : enter(game, id, given);
    if (!events) return { game, isPossible: false, fault: `Entry ${at} can't be: ${JSON.stringify(log[at])}` };
    if (id < 0 && id !== -PropType.crushedEvent) props.add(id);
    // The log says when a triple vanished, except while the UFO is there.
    events.push(...settle(game, game.playingAlien ? [] : game.crushArea.triples.flat()));
    for (const event of events) {
      if (event.name !== 'operation') continue;
      const entry = log[at];
      if (entry?.id !== event.id || entry.color !== event.color) {
        return {
          game,
          isPossible: false,
          fault: `Entry ${at} should be ${event.id}, ${event.color}: ${JSON.stringify(entry)}`,
        };
      }
      at++;
    }
  }
  const left = game.getBlockCount() + game.crushArea.blocks.length;
  return { game, isPossible: true, ...(left > 0 && { fault: `${left} blocks are left` }) };
}

/** Repeats what led to an entry. */
function enter(game: Game, id: number, given?: readonly number[]): GameEvent[] | undefined {
  const block = game.board.blocks[id];
  if (block) return game.removeCardNode(block);
  switch (-id) {
    case PropType.remove:
      return game.moveOutBlock();
    case PropType.cancel:
      return game.cancelOneStep();
    case PropType.random:
      return game.updateBlockArea(given);
    case PropType.relive:
      return game.rebornGameFunc();
    case PropType.crushedEvent:
      return game.crushArea.triples[0]?.flatMap((each) => game.rest(each));
    default:
      return undefined;
  }
}
