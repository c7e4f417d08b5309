/*
 * Handles the one button of the race's invitation, which leads to a guild offer, the race or a
 * short message.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { Planet } from '../../planet/planet.api';
import { StarFleetRankRaceUI } from '../dialogs';
import { StarFleetRankDataManager } from '../rank-data-manager';
import { offerGuild } from '../star-fleet-rank-race-act';

/** Invites the player to the week's race. Players without a guild are offered one instead. */
export class DialogStarFleetRankRaceWelcome extends UiDialogCloseable {
  joinBtn!: UiButton;

  protected override onLoad(): void {
    this.joinBtn.onClick(() => this.join(), SECOND);
  }

  private join(): void {
    // The guild is checked first, so a player without one gets the offer even while the race is
    // closed. Only an open race is reported and opened.
    if (!use(Planet)?.inPlanet) offerGuild();
    else if (StarFleetRankDataManager.instance.activityIsOpen()) {
      reportTACommon('airship', { main_page_type: 1 });
      openDialog(StarFleetRankRaceUI);
    } else tell('活动未开启');
    // All three outcomes end here, so the invitation never stays behind.
    this.close();
  }
}
