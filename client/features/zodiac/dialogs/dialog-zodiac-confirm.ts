import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { GAMETYPE } from '#core/game/game-type';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { ZodiacMgr } from '../zodiac-mgr';
import { CampDialog } from './camp-dialog';

/** Asks before the player joins a camp, because the choice holds for the whole run. Then the level begins. */
export class DialogZodiacConfirm extends CampDialog {
  protected override onLoad(): void {
    this.playBtn.onClick(() => void this.join());
  }

  private async join(): Promise<void> {
    reportTACommon('zodiac_click', { action: this.camp });
    const code = await this.wait(ZodiacMgr.instance.reqJoin(this.camp));
    this.close();
    if (code === 0) GoToGameTypeEvent.emit(GAMETYPE.GAME_Zodiac);
    else if (code !== undefined) tell(`选择阵营失败:${code}`);
    else {
      tell('选择阵营失败');
      MainAutoPopShowQueueMgr.instance.finishPopEvent.emit();
    }
  }
}
