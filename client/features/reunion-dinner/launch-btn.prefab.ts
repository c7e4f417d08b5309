/*
 * Puts the dinner's button into the hall. The base class gets the activity type and calls the
 * overridden hooks; a tap first reports the entrance click and then opens the main dialog through
 * `openDinner`.
 */
import { checkIsTest } from '#core/environment/data-env';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { MainBtnBase } from '#live/button/main-btn-base';
import { mainBtnPrefab } from '#live/entrance/sticker';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { PopManagerNew } from '#ui/dialog';
import { Click, reportClick } from './clicks';
import { openDinner } from './pre-newyear-btn';

/** The dinner's button in the hall. */
class PreNewYearLaunchBtn extends MainBtnBase {
  protected override _activityType = EActivityType.ReunionDinnerActivity;

  /**
   * Test environments show the button on every platform, others only in WeChat.
   */
  protected override checkOpen(): boolean {
    return checkIsTest() || isPlatform(Platform.wx);
  }

  protected override btnClick(): void {
    reportClick(Click.Entrance);
    openDinner();
  }

  /**
   * Settle closes the main dialog even while the player has it open.
   */
  protected override onStatusChange(status: EActivityStatus): void {
    if (status === EActivityStatus.Settle) PopManagerNew.instance.close(ResConfig.preNewYearmain);
  }
}

export default mainBtnPrefab(
  PreNewYearLaunchBtn,
  { name: '年夜饭', picture: 'dinner-entrance/sign', paint: 'coral' },
  'dinner-entrance',
);
