import type { CardCfg } from '#schema/cards';
import type { CardModuleInfo } from '../pop-config';

/** Each view has its own copy of the collection. These functions read it, and keep it up to date. */

export const copiesIn = ({ cardList }: CardModuleInfo, cardId: number): number =>
  cardList.filter((card) => card.cardId === cardId).length;

/** How many of these cards the player has at least once. */
export const kindsIn = (info: CardModuleInfo, cards: readonly CardCfg[]): number =>
  cards.filter(({ cardId }) => copiesIn(info, cardId) > 0).length;

/** False for an empty list, too: its tables may be missing. */
export const hasAll = (info: CardModuleInfo, cards: readonly CardCfg[]): boolean =>
  cards.length > 0 && kindsIn(info, cards) === cards.length;

export const isCurrentBag = (info: CardModuleInfo, bagId: number): boolean =>
  bagId === info.currentCardBagId || info.currentCardBagIds.includes(bagId);

/** Removes a copy for each id, because the player has given it away. */
export function bookGives(info: CardModuleInfo, cardIds: readonly number[]): void {
  for (const id of cardIds) {
    const place = info.cardList.findIndex(({ cardId }) => cardId === id);
    if (place >= 0) info.cardList.splice(place, 1);
  }
}

export function bookClaim({ exchangedCardBagList }: CardModuleInfo, bagId: number): void {
  if (!exchangedCardBagList.includes(bagId)) exchangedCardBagList.push(bagId);
}
