import { Feature } from '#core/feature';
import type { LS2C_UaWeekCardInfo_Ack } from '#messages/shop';

/** Offers that last a day: a package after a won game, and the week card for players whom an advertisement brought back. */
export const Packages = new Feature<PackagesManager>();

export interface PackagesManager {
  /** Called when a game has changed the day's progress. Offers the package, if there is a new one. */
  checkPassPackageData(): Promise<void>;
  /** Called when the player has watched a video on the board, or quit it. The first quit may open the week card. */
  reqUaWeekCardAdStatus(isViewedAd: boolean): Promise<void>;
  /** Undefined for players who can't get the offer of the week card. */
  readonly UaWeekCardInfo: LS2C_UaWeekCardInfo_Ack | undefined;
}
