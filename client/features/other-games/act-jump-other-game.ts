import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { EActEntranceContainerType, EActPriority, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import { openDialog } from '#ui/dialog';

export const OTHER_GAMES_ENTRANCE = 'pop-dialog/dialog-veltra-other-game/prefab/dialog-jump-to-other-game-btn';

/** Keeps the entrance to the maker's other games in WeChat's hall. When it is its turn to pop up, it shows nothing. */
export class JumpToOtherGameAct extends BaseAct {
  readonly actType = EActType.SleepGame;
  override readonly eventConfigs = [this.event(EActPriority.SleepGame, '安眠小游戏')];
  override readonly entranceConfigs = [this.entrance(OTHER_GAMES_ENTRANCE, EActEntranceContainerType.TopRight, 9)];
  override actEntranceVisible = true;

  async initAct(): Promise<void> {
    if (!isPlatform(Platform.wx)) return;
    this.actState = EActState.Active;
    this.requestFocus(EActPriority.SleepGame);
  }

  override onClickEntrance(): void {
    openDialog(ResConfig.veltraOtherGame);
    reportTACommon('guide_act');
  }
}
