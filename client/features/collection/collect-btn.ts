/*
 * Opens the collection from the hall and keeps the counts behind its red dots. New costumes and
 * the search hint have separate counts, computed again when the button is enabled or when costumes
 * or settings change.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { isUniversalMaskTrue, settings, UniversalMaskE } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { Costume, EventServerSkinUpdated } from '../costume/costume.api';

/** The hall's button that opens the collection. It also sets the red dots of the costumes. */
export class CollectBtn extends Component {
  button!: UiButton;

  protected override onLoad(): void {
    // Opening the dialog counts as having seen the new costumes, so their dot goes out at once.
    // The search hint stays.
    this.button.onClick(() => {
      openDialog(ResConfig.topicCollectPop);
      RedDotManager.instance.setRedDotCount('game,collect,skinTab,skin', 0);
      reportTACommon('icon_click', { icon_id: 8 });
    }, SECOND);
    EventServerSkinUpdated.on(this.onServerSkinUpdated, this);
    settings.UpdateEvent.on(this.markSearch, this);
  }

  protected override onEnable(): void {
    this.onServerSkinUpdated();
  }

  private onServerSkinUpdated(): void {
    // The count is only a flag: five new costumes still give 1. Without the costume feature it is
    // 0.
    RedDotManager.instance.setRedDotCount('game,collect,skinTab,skin', use(Costume)?.checkHaveNew() ? 1 : 0);
    this.markSearch();
  }

  private markSearch(): void {
    const isKnown = isUniversalMaskTrue(UniversalMaskE.CollectSkinSearch);
    RedDotManager.instance.setRedDotCount('game,collect,skinTab,search', isKnown ? 0 : 1);
  }
}
