import { Feature } from '#core/feature';
import type { LS2C_UaWeekCardInfo_Ack } from '#messages/shop';

/** Offers that last a day: a package after a won game, and the week card for players whom an advertisement brought back. */
export const Packages = new Feature<PackagesManager>();

export interface PackagesManager {
  /** A game has moved the day's progress: offers the package, if there is a new one. */
  checkPassPackageData(): Promise<void>;
  /** A video on the board was watched to its end, or quit. The first that is quit may bring up the week card. */
  reqUaWeekCardAdStatus(isViewedAd: boolean): Promise<void>;
  /** Nothing for players to whom the week card can't be offered. */
  readonly UaWeekCardInfo: LS2C_UaWeekCardInfo_Ack | undefined;
}
