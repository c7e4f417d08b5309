import { answers, pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import { holdCards } from '../../../../server/features/card/prepared';
import { CardDataMgr } from '../manager/card-data-mgr';
import { popConfig } from '../pop-config';

export const CARD_SERVER = '/mibo/v1/game/card_server/v1';

/** So many cards from one on. The first season begins with 150103. */
export const cardsFrom = (first: number, length: number): number[] => Array.from({ length }, (_, at) => first + at);

/** Puts these cards in the place of the player's, on the server. */
export const holds = ({ server, uid }: RunningGame, cardIds: readonly number[]): void =>
  holdCards(server, uid, cardIds);

let lastGift = 0;

/** Fills the gift box with cards from residents; a negative number is one that was taken. */
export function isSent({ server, uid }: RunningGame, ...cardIds: number[]): void {
  const gifts = cardIds.map((id, place) => ({
    giftId: `sent-${++lastGift}`,
    cardId: Math.abs(id),
    from: server.town.residents[place]!.uid,
    isReceived: id < 0,
  }));
  server.store.table('cardGifts').set(uid, gifts);
}

/** Opens the panel of the seasons with one bag. The calendar has none, so the collection is told as if it had. */
export async function opensEarlyPanel(game: RunningGame, bagId: number): Promise<void> {
  await game.open(popConfig.mainPop);
  const manager = CardDataMgr.instance;
  const info = Object.assign(manager.getCardModuleInfo()!, { currentCardBagId: bagId, currentCardBagIds: [] });
  manager.eventMgr.onModuleInfoArrive.emit(info);
  await answers();
  await pass(0.1);
}
