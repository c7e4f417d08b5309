import { TEvent } from '#core/events/t-event';
import type { Node, Picture } from '#engine';

/** A row of the table of cards. */
export interface CardCfg {
  cardId: number;
  cardName: string;
  /** From 1 to 5. */
  cardStar: number;
}

/** Where the player asks others for a card. */
export enum CardShareGainType {
  Main = 'main',
  Planet = 'planet',
}

/** The player wants to give the card that a message asks for. */
export interface CardGiveRequest {
  cardId: number;
  /** These two name the message. */
  sendTime: number;
  fromUid: string;
  /** A view of the card, and the icon of all cards. */
  itemNode: Node;
  itemSpriteFrame: Picture;
  reqType: 'planet';
  /** Lets that view show how many copies the player has. */
  setInfoCb(entry: 'count', value: number): void;
  sendFuncCb(): void;
  closeFuncCb(): void;
}

// The card collection hears these three. While it is absent, nobody answers.

export const GetCardDataEvent = new TEvent<[cardId: number, answer: (card?: CardCfg) => void]>();
export const OpenCardGainEvent = new TEvent<[from: CardShareGainType, callback: () => void]>();
export const OpenCardSendToFriendEvent = new TEvent<[request: CardGiveRequest]>();
