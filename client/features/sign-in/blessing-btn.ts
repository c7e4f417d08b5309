import type { NoData, ResStruct } from '#core/res-config';
import { getCommonRecord } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { MainBtnBase } from '#live/button/main-btn-base';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';

/** The hall's button for a ten-day board in spring. It has a red dot until the player has opened a board today. */
export abstract class BlessingBtn extends MainBtnBase {
  protected abstract readonly dialog: ResStruct<NoData>;
  protected override _activityType = EActivityType.BlessingActivity;

  protected override checkOpen(): boolean {
    return GameModelDataManager.instance.isOpen('springSignOpen');
  }

  protected override doOpen(): void {
    this.redDot.active = getCommonRecord(STORAGEKEY.SpringSignClick) !== 1;
  }

  protected override btnClick(): void {
    this.redDot.active = false;
    openDialog(this.dialog);
  }
}
