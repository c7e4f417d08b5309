import type { BlockNode } from './block';
import type { Game, GameEvent } from './game';

/** Brings all moving blocks to rest at once, but those in `waiting`. If a UFO comes, it does its work and leaves. */
export function settle(game: Game, waiting: readonly BlockNode[] = []): GameEvent[] {
  const moving = game.crushArea.moving.filter((block) => !waiting.includes(block));
  const events = moving.flatMap((block) => game.rest(block));
  const fetched = events.flatMap((event) => (event.name === 'alien' ? event.blocks : []));
  if (fetched.length === 0) return events;
  for (const block of fetched) {
    game.detach(block);
    game.insertCardNode(block);
  }
  return [...events, ...settle(game), ...game.endAlien()];
}
