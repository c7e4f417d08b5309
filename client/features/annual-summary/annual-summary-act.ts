/*
 * Shows or hides the summary's button according to the server's switch, and opens the summary on a
 * click. Opening it also marks it as seen, which clears the red dot.
 */
import { type NoData, ResConfig } from '#core/res-config';
import { ChallengeInfoEvent } from '#core/switches/game-model-data-manager';
import { EActEntranceContainerType, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import { openDialog } from '#ui/dialog';
import { AnnualSummaryDataMgr } from './annual-summary-data-mgr';

export const ENTRANCE = 'annual-summary/prefab/annual-summary-btn';

/** The summary's button in the hall. It shows while the server's switch is on. The summary never opens by itself. */
export class AnnualSummaryAct extends BaseAct {
  readonly actType = EActType.AnnualSummary;
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopRight, 22)];

  async initAct(): Promise<void> {
    ChallengeInfoEvent.on(this.onSwitches, this);
    // Run once by hand: the event tells only of later changes, and the switches may be here
    // already.
    this.onSwitches();
  }

  override onClickEntrance(): true {
    openDialog<NoData>(ResConfig.DialogAnnualSummary);
    AnnualSummaryDataMgr.instance.setAnnualChecked();
    return true;
  }

  private onSwitches(): void {
    // This call also refreshes the red dot, so it happens on each switch event.
    this.actEntranceVisible = AnnualSummaryDataMgr.instance.getAnnualOpen();
    this.actState = this.actEntranceVisible ? EActState.Active : EActState.Inactive;
  }
}
