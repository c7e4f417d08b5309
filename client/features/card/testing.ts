import { answers, pass } from '#engine/testing';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, type RunningGame } from '#testing';
import { albumsIn } from '../../../server/features/card/albums';
import { holdCards } from '../../../server/features/card/prepared';
import type { Failure } from '../../../server/frame/failures';
import { CardDataMgr } from './manager/card-data-mgr';
import { popConfig } from './pop-config';

/** The cards of the first season. In each bag of nine the stars are 1, 1, 2, 2, 3, 3, 4, 4, 5. */
export const SEASON_CARDS = Array.from({ length: 27 }, (_, place) => 150_103 + place);

/** Gives the player just these cards. None of them is marked as new. */
export async function holds(game: RunningGame, cardIds: readonly number[]): Promise<void> {
  const cards = CardDataMgr.instance;
  holdCards(game.server, game.uid, cardIds);
  await cards.reqCardModuleInfo();
  cards.readAllNewCard();
  cards.finishPlayGetAllCard();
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

/** Holds the card server's next answer back. Call the returned function to let it arrive. */
export const answersLate = (): (() => Promise<void>) => holdNextAnswer(messagePaths.card);

/** The ids of `length` cards, from `first` on. */
export const cardsFrom = (first: number, length: number): number[] => Array.from({ length }, (_, at) => first + at);

let lastGift = 0;

/** Fills the gift box with cards from residents. A negative number is a gift that the player has taken. */
export function isSent({ server, uid }: RunningGame, ...cardIds: number[]): void {
  const gifts = cardIds.map((id, place) => ({
    giftId: `sent-${++lastGift}`,
    cardId: Math.abs(id),
    from: server.town.residents[place]!.uid,
    isReceived: id < 0,
  }));
  server.store.table('cardGifts').set(uid, gifts);
}

/** Opens the panel of the early seasons, which had one bag. The calendar has no such season, so the data is changed. */
export async function opensEarlyPanel(game: RunningGame, bagId: number): Promise<void> {
  await game.open(popConfig.mainPop);
  const manager = CardDataMgr.instance;
  const info = Object.assign(manager.getCardModuleInfo()!, { currentCardBagId: bagId, currentCardBagIds: [] });
  manager.eventMgr.onModuleInfoArrive.emit(info);
  await answers();
  await pass(0.1);
}
