/*
 * Chooses the greeting's button text and action from the state of the event, which is read once in
 * `init`. Without any status the dialog closes at once.
 */
import { setUserSetting, userSetting } from '#core/player/user-setting';
import type { NoData } from '#core/res-config';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GreetingDialog } from '#live/panel/greeting-dialog';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import type { Button } from '#ui/kit';
import { ZodiacMgr } from '../zodiac-mgr';

/** Announces the event before it begins. After that it leads to the camps. */
export class DialogZodiacWelcome extends GreetingDialog<NoData> {
  playBtn!: Button;

  override init(): void {
    const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.ZodiacActivity);
    if (!info) {
      this.close();
      return;
    }
    const isPre = info.status === EActivityStatus.Pre;
    this.playBtn.label.text = isPre ? '敬请期待' : '立即挑战';
    // `checkShowWelcome` greets only while this setting is 0. It is left alone before the event
    // begins, so an early announcement does not use up the greeting.
    if (!isPre && userSetting.zodiac_first !== 1) void setUserSetting('zodiac_first', 1);
    this.playBtn.button.onClick(() => {
      this.close();
      if (!isPre) void ZodiacMgr.instance.reqInfo();
    }, SECOND);
  }
}
