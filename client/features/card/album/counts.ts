import type { CardCfg } from '#schema/cards';
import type { CardModuleInfo } from '../pop-config';

/** What views read in their own copy of the collection, and how they keep it up to date. */

export const copiesIn = ({ cardList }: CardModuleInfo, cardId: number): number =>
  cardList.filter((card) => card.cardId === cardId).length;

/** How many of these cards are there at least once. */
export const kindsIn = (info: CardModuleInfo, cards: readonly CardCfg[]): number =>
  cards.filter(({ cardId }) => copiesIn(info, cardId) > 0).length;

/** Without any cards nothing is complete. */
export const hasAll = (info: CardModuleInfo, cards: readonly CardCfg[]): boolean =>
  cards.length > 0 && kindsIn(info, cards) === cards.length;

export const isCurrentBag = (info: CardModuleInfo, bagId: number): boolean =>
  bagId === info.currentCardBagId || info.currentCardBagIds.includes(bagId);

/** One copy was given away for each id. */
export function bookGives(info: CardModuleInfo, cardIds: readonly number[]): void {
  for (const id of cardIds) {
    const place = info.cardList.findIndex(({ cardId }) => cardId === id);
    if (place >= 0) info.cardList.splice(place, 1);
  }
}

export function bookClaim({ exchangedCardBagList }: CardModuleInfo, bagId: number): void {
  if (!exchangedCardBagList.includes(bagId)) exchangedCardBagList.push(bagId);
}
