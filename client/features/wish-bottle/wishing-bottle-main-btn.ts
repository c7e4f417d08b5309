/*
 * Opens the wish dialog on a click and ties the refreshing of the red dots to whether the button
 * is open. Opening asks for the dots once and starts the refresh; both closing and destruction
 * stop it, so it doesn't outlive the button. A status of Settle closes the feature's dialogs.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { MainBtnBase } from '#live/button/main-btn-base';
import { EActivityStatus } from '#messages/activity';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { popConfig } from './pop-config';
import { WishingBottleManager } from './wishing-bottle-manager';

const bottles = WishingBottleManager.instance;

/** Leads from the hall to the sea, and keeps the red dots fresh while the player isn't there. */
export class WishingBottleMainBtn extends MainBtnBase {
  protected override _activityType = WishingBottleManager.ActivityType;

  protected override btnClick(): void {
    reportTACommon('wish_click', { page: 1 });
    openDialog(popConfig.activity);
  }

  protected override doOpen(): void {
    void bottles.redDots.reqWishingBottleRedDot();
    bottles.redDots.startRefreshRedDot();
  }

  protected override doNotOpen(): void {
    bottles.redDots.stopRefreshRedDot();
  }

  protected override onDestroy(): void {
    bottles.redDots.stopRefreshRedDot();
  }

  protected override onStatusChange(status: EActivityStatus): void {
    const pops = PopManagerNew.instance;
    // The activity dialog decides for all four: if it isn't open, the others aren't closed either.
    if (status !== EActivityStatus.Settle || !pops.isPopExist(popConfig.activity)) return;
    for (const each of [popConfig.activity, popConfig.bottleList, popConfig.bottlePaper, popConfig.delete])
      pops.close(each);
  }
}
