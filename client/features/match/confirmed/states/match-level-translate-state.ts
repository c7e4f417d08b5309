/*
 * Swaps the first level for the second: after a short pause it clears the board, builds the new
 * level while the slide is running, and hands over to play once both are done. A failure leaves
 * the match with a toast.
 */
import { GameManager } from '#core/game/game-manager';
import { ETodayWinState } from '#core/game/game-result';
import { ResConfig } from '#core/res-config';
import { showToast } from '#host/sdk';
import { openDialog } from '#ui/dialog';
import { MatchStateBase, MatchStateName, type MatchStateParams } from '../match-state-base';

/** The second level slides in, and from now on the server follows every tap. */
export class MatchLevelTranslateState extends MatchStateBase<MatchStateName.MatchLevelTranslateState> {
  readonly stateName = MatchStateName.MatchLevelTranslateState;

  protected override async begin({ nextLevelSyncData }: MatchStateParams['MatchLevelTranslateState']): Promise<void> {
    const { owner, stay } = this;
    if (GameManager.instance.todayState === ETodayWinState.none) {
      // Set at once, so the dialog is announced only on an entry that still finds none.
      GameManager.instance.todayState = ETodayWinState.failed;
      this.scheduleOnce(this.announceLevel, 0.5);
    }
    owner.uiLayer.setLevelStage(1);
    await stay.wait(0.5);
    try {
      owner.clearAll();
      // Not awaited yet, so that the blocks are built during the slide. The wait for its end comes
      // further down.
      const slide = owner.board.playSecondLevelStartAnimation();
      await stay.wait(owner.resetChessboard(nextLevelSyncData, true));
      owner.board.playBlockRandomAnimates();
      await stay.wait(slide);
      // Passing no next level marks the one now played as the last.
      this.go(MatchStateName.MatchLevelPlayingState, {});
    } catch (error) {
      showToast({ title: `开始第二关失败:${error})`, icon: 'error' });
      this.leave();
    }
  }

  private readonly announceLevel = (): void => {
    openDialog(ResConfig.nextLevelPop, { title: this.owner.translateTitle });
  };
}
