/*
 * Fetches the level from the server, rebuilds the local one from it and lets the phase found there
 * choose the next state. A failure of either step offers a retry that runs the whole sequence
 * again.
 */
import { Log } from '#core/log';
import { ECrushGamePhase } from '#rules/shared-index';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { SyncCause } from '../commands';
import { MatchStateBase, MatchStateName, type MatchStateParams } from '../match-state-base';
import { fetchGameState } from '../room';

/** The board may differ from the server's, so the server's state replaces it. */
export class MatchFullSyncState extends MatchStateBase<MatchStateName.MatchFullSyncState> {
  readonly stateName = MatchStateName.MatchFullSyncState;

  protected override begin({ errCode }: MatchStateParams['MatchFullSyncState']): void {
    Log.Warn('强制同步状态', SyncCause[errCode]);
    this.addClearAction(hideLoading);
    void this.reqNeedFullSync();
  }

  /**
   * An arrow field, so that it keeps its this when it is handed to offerRetry.
   */
  private readonly reqNeedFullSync = async (): Promise<void> => {
    const { owner, stay } = this;
    showLoading();
    try {
      const level = await stay.wait(fetchGameState(owner.getMatchToken()));
      await stay.wait(owner.fullSyncGameState(level));
      this.fullSyncEndFunc();
    } catch (error) {
      Log.Error('同步状态失败', error);
      hideLoading();
      this.offerRetry('网络异常，数据同步失败', this.reqNeedFullSync);
    }
  };

  private fullSyncEndFunc(): void {
    const phase = this.owner.getGamePhase();
    // Has to come after the rebuild, because it compares the buttons with what the owner now knows
    // to be spent.
    this.owner.uiLayer.showSpentProps();
    // An earned relive is kept only while the server still waits for one.
    if (phase !== ECrushGamePhase.Relive) this.owner.isReliveEarned = false;
    // Any phase other than these two ends the match, and only GamePassed makes it a win.
    if (phase === ECrushGamePhase.InMatching) this.go(MatchStateName.MatchLevelPlayingState, {});
    else if (phase === ECrushGamePhase.Relive) this.go(MatchStateName.MatchReliveState, {});
    else this.go(MatchStateName.MatchEndState, { isWin: phase === ECrushGamePhase.GamePassed });
  }
}
