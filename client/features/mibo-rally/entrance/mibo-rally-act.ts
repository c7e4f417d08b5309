/*
 * Puts the rally's sticker into the hall and decides when its welcome pops up. The phase of the
 * event rules both: before the opening a tap gives the preheating dialog, during it a tap leads
 * through the guild check into the rally, and otherwise the act is inactive. The welcome is tried
 * on entering the scene and again when the event opens, and a bit in the run's mask keeps it from
 * showing twice.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { ETodayWinState } from '#core/game/game-result';
import { todayIsWin } from '#core/player/player';
import { EActEntranceContainerType, EActPriority, EActState, EActType } from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { runMask } from '#live/activity-mask';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { ENTRANCE, reportRally, resConfig } from '../rally-res';
import { reqJoinMiboRally } from './rally-gate';

export enum EMiboRallyActivityMaskValue {
  isWelcomeShow = 0,
}

const { isWelcomeShow } = EMiboRallyActivityMaskValue;

/** The rally's sticker in the hall, and its welcome. They depend only on the event's phase, and not on the switch. */
export class MiboRallyAct extends DynamicAct {
  readonly actType = EActType.MiboRally;
  readonly activityType = EActivityType.RallyActivity;
  override readonly actSwitchKey = 'mibo_rally_open';
  override readonly entranceShowInPre = true;
  override readonly entranceShowInSettle = false;
  override readonly eventConfigs = [this.event(EActPriority.MiboRallyStartPop, '咪波咪波农场')];
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopLeft, 20)];
  /**
   * The mask is tied to the Effective phase. Outside it there may be none, and the methods below
   * then read the welcome as shown and write nothing.
   */
  private readonly mask = runMask(this.activityType, [EActivityStatus.Effective]);

  override enterScene(): void {
    this.getShowPop();
  }

  override async onClickEntrance(): Promise<boolean> {
    reportTACommon('icon_click', { icon_id: 6 });
    // False tells the caller that the tap led to nothing.
    if (this.actState !== EActState.Active) return false;
    if (this.status === EActivityStatus.Pre) openDialog(resConfig.preheatPop);
    else await this.onTouchMainBtnWhenOpen();
    return true;
  }

  protected override getActCurState(): EActState {
    const { Pre, Effective } = EActivityStatus;
    return this.status === Pre || this.status === Effective ? EActState.Active : EActState.Inactive;
  }

  /**
   * The event can open while the player is already in the hall, where enterScene wouldn't run
   * again.
   */
  protected override onActInfoStatusToEffective(): void {
    this.getShowPop();
  }

  /** Welcomes players who have lost today's challenge, once a run. */
  private getShowPop(): void {
    if (todayIsWin() !== ETodayWinState.failed || this.checkIsWelcomeShow()) return;
    this.popUp(EActPriority.MiboRallyStartPop, resConfig.welcomePop, () => {
      // The check is repeated when the dialog's turn comes, because both triggers may have asked
      // for a welcome. Null then means there is nothing to open.
      if (this.checkIsWelcomeShow()) return null;
      // The mark is set only now, so a welcome that was asked for but not shown isn't used up.
      this.setIsWelcomeShow();
      // Closing the dialog leads into the rally only if the player chose to join.
      return { closeCb: (isJoining) => void (isJoining && this.onTouchMainBtnWhenOpen()) };
    });
  }

  /** True also while the rally isn't open, because then there is no welcome to show. */
  private checkIsWelcomeShow(): boolean {
    return this.mask()?.getValueAt(isWelcomeShow) ?? true;
  }

  private setIsWelcomeShow(): void {
    this.mask()?.changeMaskValueAt(true, isWelcomeShow);
  }

  private onTouchMainBtnWhenOpen(): Promise<void> {
    reportRally({ mainpage: 1 });
    return reqJoinMiboRally();
  }
}
