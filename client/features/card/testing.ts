import { pass } from '#engine/testing';
import { messagePaths } from '#schema/paths';
import type { RunningGame } from '#testing';
import { albumsIn } from '../../../server/features/card/albums';
import { holdCards } from '../../../server/features/card/prepared';
import type { Failure } from '../../../server/frame/failures';
import { CardDataMgr } from './manager/card-data-mgr';

/** The cards of the first season. In each bag of nine the stars are 1, 1, 2, 2, 3, 3, 4, 4, 5. */
export const SEASON_CARDS = Array.from({ length: 27 }, (_, place) => 150_103 + place);

/** Gives the player just these cards, of which none is new or waits to fly. */
export async function holds(game: RunningGame, cardIds: readonly number[]): Promise<void> {
  const cards = CardDataMgr.instance;
  holdCards(game.server, game.uid, cardIds);
  await cards.reqCardModuleInfo();
  cards.readAllNewCard();
  cards.finishPlayGetAllCard();
  // Until then the manager waits for the bags of what it found.
  await game.sleeps(1 / 30);
  await pass(0.1);
}

/** The player's cards as the server has them, and as the client does. */
export function cardsOnBothSides({ server, uid }: RunningGame): [server: number[], client: number[]] {
  const copies = Object.entries(albumsIn(server.store).get(uid)?.copies ?? {});
  const kept = CardDataMgr.instance.getAllHasCardId() ?? [];
  return [copies.flatMap(([id, count]) => Array(count).fill(Number(id))), kept.map(({ cardId }) => cardId).sort()];
}

/** Lets the next request to the card server fail. */
export function failsOnce({ server }: RunningGame, failure: Failure): void {
  server.failures.set({ [messagePaths.card]: { times: 1, ...failure } });
}
