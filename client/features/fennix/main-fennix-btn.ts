import { ResConfig } from '#core/res-config';
import { MainBtnBase } from '#live/button/main-btn-base';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';

/** The hall's button for the make-ten game. It is there on days with a free hour. */
export class MainFennixBtn extends MainBtnBase {
  protected override _activityType = EActivityType.FennixFreeActivity;

  protected override btnClick(): void {
    openDialog(ResConfig.fennixFreePop);
  }
}
