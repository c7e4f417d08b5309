/*
 * Offers the player a relive, spends an earned one on the server, and then goes back to playing or
 * on to the end. The answer of the fail dialog comes back through `SelectReliveEvent`. A yes only
 * sets `isReliveEarned` on the owner and asks for a sync; `onUpdate` sends the request in a later
 * frame, so that it can't overtake taps that still wait for the server.
 */
import { tell } from '#core/events/tell';
import { GameManager } from '#core/game/game-manager';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { ECrushModeItemType, EUseItemResultType } from '#rules/shared-index';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { SelectReliveEvent } from '../../match.api';
import { SyncCause } from '../commands';
import { MatchStateBase, MatchStateName } from '../match-state-base';

/** The crush area is full, and the server still has a relive for the player. */
export class MatchReliveState extends MatchStateBase<MatchStateName.MatchReliveState> {
  readonly stateName = MatchStateName.MatchReliveState;

  protected override begin(): void {
    // The flag lives on the owner, so it may be set before this state begins. Then no dialog
    // opens, and `onUpdate` goes straight on to the request.
    if (!this.owner.isReliveEarned) this.offer();
    this.addClearAction(SelectReliveEvent.on((relive) => this.onSelectRelive(relive)));
    // Both may be open at once, since the fail dialog opens the relive offer on top of itself.
    this.addClearAction(() => {
      for (const res of [ResConfig.failPop, ResConfig.getPropPop]) PopManagerNew.instance.close(res);
    });
    this.hearServer();
  }

  /** A relive that was earned waits until all blocks lie still, and the server has confirmed all taps. */
  protected override onUpdate(seconds: number): void {
    super.onUpdate(seconds);
    const { owner } = this;
    if (!owner.isReliveEarned || this.continueUpdate || owner.isWaitingForServer) return;
    // Cleared before the request goes out. Updates go on while the answer is pending, and each
    // would send another relive if the flag were still set.
    owner.isReliveEarned = false;
    void this.reqRelive();
  }

  private offer(): void {
    // The server decides how often there is a relive.
    GameManager.instance.miboMark.resurgenceCount = 0;
    openDialog(
      ResConfig.failPop,
      { failType: 1, gameType: this.owner.gameType, checkCanRelive: this.checkCanRelive },
      { retryLoadPopName: '失败弹窗', onLost: () => this.onSelectRelive(false) },
    );
  }

  /** Nobody shall watch a video for a failure that the server may not confirm. */
  private readonly checkCanRelive = (): boolean => {
    const isWaiting = this.owner.trySyncServerCommand();
    if (isWaiting) tell(I18n.instance.trans('i_15'));
    return !isWaiting;
  };

  private onSelectRelive(relive: boolean): void {
    if (!relive) this.go(MatchStateName.MatchEndState, { isWin: false });
    else if (this.owner.isSyncWithServer()) this.earn();
    else Log.Warn('不与服务器同步关卡下暂时不可以使用道具!');
  }

  private readonly earn = (): void => {
    this.owner.isReliveEarned = true;
    this.owner.trySyncServerCommand();
  };

  private async reqRelive(): Promise<void> {
    const { owner } = this;
    const { instance: days } = DateManager;
    if (days.getThisDate() !== days.getCurrentThisDate()) {
      openDialog(ResConfig.mapUpdate, { closeFun: this.leave }, { onLost: this.leave });
      return;
    }
    try {
      const result = await this.stay.wait(owner.useItem(ECrushModeItemType.Relive));
      // The order matters: the owner takes over the result only if the server reports success. If
      // either check fails, no block moves and the owner asks for a full sync.
      if (result.resultType === EUseItemResultType.Success && owner.handleUseRemoveBlockItemResult(result)) {
        owner.board.playMoveOut(result.RemoveItemResult!);
        this.go(MatchStateName.MatchLevelPlayingState, {});
      } else owner.needFullSync(SyncCause.ItemUncertain);
    } catch (error) {
      Log.Error('使用道具(Relive)失败', error);
      // `reqRelive` runs with the flag already cleared, so the retry gets `earn`, which sets it
      // again and leaves the sending to `onUpdate`.
      this.offerRetry('网络异常，复活失败', this.earn);
    }
  }
}
