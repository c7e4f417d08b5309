import { ResConfig } from '#core/res-config';
import { MainBtnBase } from '#live/button/main-btn-base';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';

/** Stands in the hall while the make-ten game is free. */
export class MainFennixBtn extends MainBtnBase {
  protected override _activityType = EActivityType.FennixFreeActivity;

  protected override btnClick(): void {
    openDialog(ResConfig.fennixFreePop);
  }
}
