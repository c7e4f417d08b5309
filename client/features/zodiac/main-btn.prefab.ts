/*
 * Puts the event's entrance into the hall, shown when the switch `zodiacOpen` is on. Before the
 * event a click opens the welcome dialog. Later it asks the server for the player's camp, and
 * `reqInfo` then opens the ranking or the picker, so this button needs no knowledge of camps.
 */
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { MainBtnBase } from '#live/button/main-btn-base';
import { mainBtnPrefab } from '#live/entrance/sticker';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { ZodiacMgr } from './zodiac-mgr';

/** The camps' button in the hall. It stays a day longer, for the last reward. */
class ZodiacMainBtn extends MainBtnBase {
  override isShowInPre = true;
  override isShowInSettle = true;
  protected override _activityType = EActivityType.ZodiacActivity;

  protected override checkOpen(): boolean {
    return GameModelDataManager.instance.isOpen('zodiacOpen');
  }

  protected override btnClick(): void {
    const { instance: zodiac } = ZodiacMgr;
    if (this._isPre) openDialog(zodiac.popRes.welcome);
    else void zodiac.reqInfo();
  }
}

export default mainBtnPrefab(
  ZodiacMainBtn,
  { name: '生肖排行', picture: 'zodiac/entrance', paint: 'sun' },
  'zodiac-entrance',
);
