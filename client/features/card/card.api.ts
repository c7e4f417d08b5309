import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Node, Picture } from '#engine';
import type { CardCfg } from '#schema/cards';
import type { Reward } from '#ui/reward/keepers';

/** The cards that the player collects. */
export const CardCollection = new Feature<CardManager>();

export interface CardManager {
  /** Opens the panel of the season, or says that it is over. */
  openSeason(): void;
  /** Undefined for a card that this version doesn't know. */
  getCardCfg(cardId: number): CardCfg | undefined;
  /** Takes the cards of a box out of the list, shows them in a bag, and returns their ids. */
  openCardBoxPop(box: number, rewards: (Reward | null | undefined)[], closed?: () => void, queue?: string): number[];
  openCardGetPop(cardIds: readonly number[], closed?: () => void, tier?: number, queue?: string): void;
  /** Notes cards that the server has given, and marks new ones. For features that open `getCard` themselves. */
  expectBag(cardIds: readonly number[]): void;
  /** Cards that the player has won by helping on the world map. The server gives them once. Empty after a failure. */
  reqWorldCard(): Promise<Reward[]>;
}

/** Whom the player asks for a card: `Main` are friends, `Planet` is the guild. */
export enum CardShareGainType {
  Main = 'main',
  Planet = 'planet',
}

/** The player wants to give the card that a message asks for. */
export interface CardGiveRequest {
  cardId: number;
  /** These two identify the message. */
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

export const GetCardDataEvent = new TEvent<[cardId: number, answer: (card?: CardCfg) => void]>();
export const OpenCardGainEvent = new TEvent<[from: CardShareGainType, callback: () => void]>();
export const OpenCardSendToFriendEvent = new TEvent<[request: CardGiveRequest]>();

/** A bag with this many cards is being opened. */
export const CardBagOpenedEvent = new TEvent<[count: number]>();

declare module '#core/res-config' {
  interface Dialogs {
    /** Tears a bag open, and counts its cards as gained. `type` is its tier, `progress` its place in the daily game. */
    getCard: { cards: readonly number[]; type?: number; progress?: number; closeCb?: () => void };
  }
}
