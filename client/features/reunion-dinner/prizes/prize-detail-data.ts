import type { PreNewYearClaimInfo } from '../pre-new-year-data-manager';

export enum PrizeFrom {
  Draw,
  List,
}

export interface PrizeDetailData {
  /** Among all that the player has won. */
  itemIndex: number;
  type: PrizeFrom;
  /** The draw, for one that comes from it. */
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
