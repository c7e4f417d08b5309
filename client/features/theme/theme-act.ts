import { GAMETYPE } from '#core/game/game-type';
import { isFirstGameDue } from '#core/player/first-game';
import {
  type ActEventConfig,
  EActEntranceContainerType,
  EActPriority,
  EActSceneType,
  EActState,
  EActType,
} from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { ThemeDataMgr } from './theme-data-mgr';

export const ENTRANCE = 'theme/prefab/theme-main-btn';

const { Pre, Effective } = EActivityStatus;
const data = ThemeDataMgr.instance;

/** The theme event's sticker in the hall, and the guide that points at it once a run. */
export class ThemeAct extends DynamicAct {
  readonly actType = EActType.Theme;
  readonly activityType = EActivityType.ThemeActivity;
  override readonly actSwitchKey = 'theme_open';
  override readonly entranceShowInPre = true;
  override readonly eventConfigs = [this.event(EActPriority.ThemeStartPop, '主题活动')];
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopLeft, 20)];

  /** Called when the entrance is shown. Newcomers play the day's game first, and see the guide later. */
  offerGuide(): void {
    if (this.status === Effective && !data.checkHaveGuide() && !isFirstGameDue())
      this.requestFocus(EActPriority.ThemeStartPop);
  }

  override async onFocus(event: ActEventConfig): Promise<void> {
    data.setHaveGuide();
    data.eventMgr.showGuide.emit();
    this.onUnFocus(event);
  }

  override async onClickEntrance(scene: EActSceneType): Promise<boolean> {
    if (this.actState !== EActState.Active || scene !== EActSceneType.MainScene) return false;
    if (this.status === Pre) openDialog(data.resConfig.themePrePop);
    else if (!data.startLevel()) GoToGameTypeEvent.emit(GAMETYPE.GAME_Theme);
    return true;
  }

  /** The act follows the event's phase alone. Its switch doesn't matter. */
  protected override getActCurState(): EActState {
    return this.status === Pre || this.status === Effective ? EActState.Active : EActState.Inactive;
  }

  protected override onActInfoStatusToEffective(): void {
    void data.reqThemeActivityInfo();
  }
}
