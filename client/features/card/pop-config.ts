import { type NoData, ResStruct } from '#core/res-config';
import type { CardGift, LS2C_GetCardModuleInfoAck } from '#messages/card';
import type { CardShareGainType } from './card.api';

/** The player's collection as the server last told it. */
export type CardModuleInfo = LS2C_GetCardModuleInfoAck;

export interface CardPanelData {
  /** The cards that just flew home have completed the season. */
  isNewGetAllCard?: boolean;
}

export interface CardGiftBoxData {
  giftList: readonly CardGift[];
  /** Gets the claimed gifts, or only `['timeout', -1]` when a claim had no answer. */
  finishCb?: (claimed: [giftId: string, cardId: number][]) => void;
}

export interface CardPackageData {
  /** The object of the view that opens the bag, not a copy: changes show in both. */
  info: CardModuleInfo;
  cardPackageId?: number;
  cardPackageIds?: readonly number[];
}

export interface CardDetailData {
  cardId: number;
  amount: number;
  /** Gets the card's id for each copy that was given, or only -1 when a give had no answer. */
  finishCb?: (given: number[]) => void;
}

export interface CardGainData {
  /** Which games have dropped their box today. */
  gameStatus?: Partial<Pick<CardModuleInfo, 'worldGameStatus' | 'zandorStatus' | 'stackCardStatus'>>;
  playGainCb?: () => void;
  shareGainCb?: () => void;
  planetGainCb?: () => void;
}

export interface CardAskData {
  shareGainType?: CardShareGainType;
  shareCallback?: (hasAsked: boolean) => void;
}

const dialog = <Data>(name: string) => new ResStruct<Data>(`card/prefab/dialog-card-${name}`);

export const popConfig = {
  /** The panel of the early seasons, which had one bag. */
  mainPop: dialog<CardPanelData>('activity'),
  seasonMainPop: dialog<CardPanelData>('season-activity'),
  gift: dialog<CardGiftBoxData>('gift-box'),
  packageDetail: dialog<CardPackageData>('package-detail'),
  detail: dialog<CardDetailData>('detail'),
  gain: dialog<CardGainData>('gain'),
  gainShare: dialog<CardAskData>('gain-share'),
  starBox: dialog<NoData>('star-box'),
  seasonOver: dialog<{ info?: CardModuleInfo }>('season-over'),
};
