import type { PreNewYearClaimInfo } from '../pre-new-year-data-manager';

export enum PrizeFrom {
  Draw,
  List,
}

export interface PrizeDetailData {
  /** The prize's place among all that the player has won. */
  itemIndex: number;
  type: PrizeFrom;
  /** The draw's result, if the player has just won the prize. */
  data?: PreNewYearClaimInfo;
}

export interface AddressData {
  /** Runs when the close button is tapped. */
  closeCb?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    preNewYearPrizeDetail: PrizeDetailData;
    preNewYearInfo: AddressData;
  }
}
