/*
 * Prepares the owner and its bar, then opens the match on the server and builds the first level
 * behind a cover. The second level's data comes along at this point and is handed on to the
 * playing state, which keeps it until the first level is passed. Any failure on the way tells the
 * player and leaves.
 */
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { DateManager } from '#core/time/date-manager';
import { events } from '#engine';
import type { GameStateSync } from '#rules/shared-index';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import type { GameMusic } from '../../game-music';
import { MatchStateBase, MatchStateName, type MatchStateParams } from '../match-state-base';
import { startMatch } from '../room';

/** Opens the match on the server while the screen is covered, and lets its first level fall into place. */
export class MatchLoginState extends MatchStateBase<MatchStateName.MatchLoginState> {
  readonly stateName = MatchStateName.MatchLoginState;
  music!: GameMusic;

  protected override async begin({ title, use_item }: MatchStateParams['MatchLoginState']): Promise<void> {
    const { owner, stay } = this;
    // Kept for later: the dialog that announces the second level uses it as its title.
    owner.translateTitle = title;
    DateManager.instance.setThisDate();
    owner.clearAll();
    owner.uiLayer.setOwner(owner);
    owner.uiLayer.initGameUi(Boolean(use_item));
    owner.uiLayer.setLevelStage(0);
    this.music.playGameBgMusic();
    this.addClearAction(hideLoading);
    try {
      const nextLevelSyncData = await stay.wait(this.behindCover(this.buildFirstLevel(use_item)));
      hideLoading();
      // Only now, with the level built, is the hall hidden. A start that fails earlier leaves it
      // on screen.
      this.mainLayer?.hideMainLayer();
      // The player's time counts from here, so loading isn't part of it.
      owner.resetStartTime();
      await stay.wait(owner.board.playFirstLevelStartAnimation());
      this.go(MatchStateName.MatchLevelPlayingState, { nextLevelSyncData });
    } catch (error) {
      Log.Error('加载关卡时发生错误: , 返回主场景', error);
      // Object() turns null or undefined into an empty object, which makes the destructuring work
      // for whatever was thrown. A thrown string has neither field and is shown itself.
      const { errMsg, message } = Object(error) as { errMsg?: string; message?: string };
      tell(`开始比赛失败:${errMsg ?? message ?? error}`);
      this.leave();
    }
  }

  /** Returns the second level. */
  private async buildFirstLevel(useItem: boolean): Promise<GameStateSync> {
    const { matchData, matchToken, encryptFlag } = await this.stay.wait(startMatch(useItem));
    return this.owner.resetFullChessboard(matchData, matchToken, encryptFlag);
  }

  /** Does the work while the screen is covered. If it takes longer, a loading sign holds the player back. */
  private async behindCover<Result>(work: Promise<Result>): Promise<Result> {
    let isDone = false;
    // finally sets the flag on failure too, so no loading sign comes up for work that has already
    // failed.
    const done = work.finally(() => {
      isDone = true;
    });
    const covered = this.stay.wait(new Promise<void>((resolve) => events.emit(EMITKEY.SHOWTRANSITLAYER, resolve)));
    // If the cover takes one second and the work three, the sign shows for the last two. If the
    // work is done first, it never shows, but the result still waits for the cover.
    const [result] = await Promise.all([done, covered.then(() => isDone || showLoading())]);
    return result;
  }
}
