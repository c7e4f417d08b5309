/*
 * Gives a button that is set from outside its click handler, which opens the ranking dialog and
 * then reports the tap as icon 7.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { openDialog, type UiButton } from '#ui/dialog';

/** The hall's way to the ranking. */
export class RankBtn extends Component {
  rankBtn!: UiButton;

  protected override onLoad(): void {
    this.rankBtn.onClick(() => {
      openDialog(ResConfig.miboRankPop);
      reportTACommon('icon_click', { icon_id: 7 });
    });
  }
}
