/*
 * Decides when the linked game's sticker is active and when the ladder pops up unasked. Once the
 * activity is effective, the mask is fetched, the tables are loaded, and a matching game turns the
 * act on. The popup is tried after that and at each return to the hall, with a bit in the
 * manager's mask against repeats.
 */
import { ETodayWinState } from '#core/game/game-result';
import { Log } from '#core/log';
import { todayIsWin } from '#core/player/player';
import { EActEntranceContainerType, EActPriority, EActSceneType, EActState, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { DynamicAct } from '#live/act/dynamic-act';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { mustKnow } from '#net/must-know';
import { closeLadder, closeTakeaway, openLadder, runningActivityId } from './linkage-dialogs';
import { ENTRANCE, popRes } from './linkage-res';
import { ELinkageTaskMaskValue, LinkageTaskMgr } from './linkage-task-mgr';

const tasks = LinkageTaskMgr.instance;

/** The linked game's sticker in the hall. Once a run it opens the ladder by itself, after a lost daily game. */
export class LinkageEatAct extends DynamicAct {
  readonly actType = EActType.MarketLinkage;
  readonly activityType = EActivityType.JumpActivity;
  override readonly eventConfigs = [this.event(EActPriority.LinkageStartPop, 'Sorvik挑战任务')];
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopLeft, 16)];

  override enterScene(scene: EActSceneType): void {
    // The first entry is left to learnMissions, which tries the popup itself once the tables are
    // in.
    const isBack = scene === EActSceneType.MainScene && ActMaster.instance.getSceneEnterCount(scene) > 1;
    if (isBack && this.actState !== EActState.Inactive) this.getShowPop();
  }

  override updateActState(scene: EActSceneType): EActState {
    // Other scenes are told Inactive, but actState itself is kept for the way back.
    return scene === EActSceneType.MainScene ? this.actState : EActState.Inactive;
  }

  override onClickEntrance(): boolean {
    return openLadder();
  }

  protected override getActCurState(): EActState {
    const isOpen = this.status === EActivityStatus.Effective && tasks.enableAcivity();
    return isOpen ? super.getActCurState() : EActState.Inactive;
  }

  protected override onActInfoStatusToEffective(): void {
    if (this.actState === EActState.Inactive) return;
    // Must come before learnMissions: without a mask the welcome counts as shown, and the popup
    // would be dropped.
    tasks.maskValueInit();
    void this.learnMissions();
  }

  protected override onActInfoStatusToSettle(): void {
    closeTakeaway();
    closeLadder();
  }

  private readonly learnMissions = mustKnow(async () => {
    const [games] = await tasks.loadCfg();
    // The event may have ended while the tables were loading.
    if (this.status !== EActivityStatus.Effective) return true;
    const id = runningActivityId();
    const game = tasks.getGameDataByAct(id);
    this.actState = game ? EActState.Active : EActState.Inactive;
    if (!game) Log.Warn(`跳转联动 no gameData for actId ${id}`);
    // With a filled table a missing game is a settled answer, so the result is true; an empty
    // table gives false.
    if (!game) return games.length > 0;
    this.getShowPop();
    return tasks.reqJumpInfo(game.gameId);
  });

  private getShowPop(): void {
    // Only a lost day qualifies; a won day or one without a result doesn't.
    if (todayIsWin() !== ETodayWinState.failed || this.checkIsWelcomeShow()) return;
    this.popUp(EActPriority.LinkageStartPop, popRes.activiy, () => {
      // Tested again when the popup is about to show, because the day's result may be gone or the
      // welcome shown in the meantime. A win since then doesn't stop it.
      if (todayIsWin() === ETodayWinState.none || this.checkIsWelcomeShow()) return null;
      // Set only here, so a popup that never gets this far doesn't use up the one of this run.
      this.setIsWelcomeShow();
      return { actId: runningActivityId() };
    });
  }

  private checkIsWelcomeShow(): boolean {
    // Without a mask the showing couldn't be recorded, so it counts as already done.
    return tasks.maskValueMgr?.getValueAt(ELinkageTaskMaskValue.isWelcomeShow) ?? true;
  }

  private setIsWelcomeShow(): void {
    tasks.maskValueMgr?.changeMaskValueAt(true, ELinkageTaskMaskValue.isWelcomeShow);
  }
}
