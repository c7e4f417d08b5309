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
  /** Nothing for a card that this version doesn't know. */
  getCardCfg(cardId: number): CardCfg | undefined;
  /** Opens a box with cards of the list, which leave it, and gives their numbers. */
  openCardBoxPop(box: number, rewards: (Reward | null | undefined)[], closed?: () => void, queue?: string): number[];
  openCardGetPop(cardIds: readonly number[], closed?: () => void, tier?: number, queue?: string): void;
  /** Before `getCard` is queued by somebody else: the server has given these cards. They are new if they weren't there. */
  expectBag(cardIds: readonly number[]): void;
  /** The box and the cards that helping on the world map has won, once. Empty when the request fails. */
  reqWorldCard(): Promise<Reward[]>;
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

export const GetCardDataEvent = new TEvent<[cardId: number, answer: (card?: CardCfg) => void]>();
export const OpenCardGainEvent = new TEvent<[from: CardShareGainType, callback: () => void]>();
export const OpenCardSendToFriendEvent = new TEvent<[request: CardGiveRequest]>();

/** A bag is being opened with so many cards. */
export const CardBagOpenedEvent = new TEvent<[count: number]>();

declare module '#core/res-config' {
  interface Dialogs {
    /** Tears a bag open, and counts its cards as gained. `type` is its tier, `progress` its place in the daily game. */
    getCard: { cards: readonly number[]; type?: number; progress?: number; closeCb?: () => void };
  }
}
