/*
 * Handles the two things a player can do in a level. A tap is applied to the owner's state at
 * once, and the phase after it may lead to another state. A prop waits for the server's result,
 * which is then put into the state, shown on the board and reported through the used callback.
 * Where the outcome of a prop is uncertain, a full sync replaces the guess. Whether
 * nextLevelSyncData is set tells the first level from the second.
 */
import { throttlingAndNoReenter } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { I18n } from '#core/text/i18n';
import { events } from '#engine';
import {
  EBlockAreaType,
  ECrushGamePhase,
  ECrushModeItemType,
  EUseItemResultType,
  type GameStateSync,
  type UseItemResult,
} from '#rules/shared-index';
import { SECOND } from '#schema/times';
import { ItemDropped, SyncCause } from '../commands';
import { CrushBlock } from '../crush-block';
import { MatchStateBase, MatchStateName, type MatchStateParams } from '../match-state-base';

/** The party begins when only this many blocks are left on the board. */
const PARTY = 21;

/** What players read when the server refuses to use a prop. */
const refusals: Partial<Record<EUseItemResultType, () => string>> = {
  // A result type without an entry gets no message: Success goes on to the board, and anything
  // else ends in a full sync.
  [EUseItemResultType.NoBlockCanRemove]: () => I18n.instance.trans('no_zandor'),
  [EUseItemResultType.NoBlockCanCanceled]: () => I18n.instance.trans('no_cancel_block'),
  [EUseItemResultType.InvalidItemCount]: () => '道具数量不足',
  [EUseItemResultType.InvalidItemType]: () => '道具类型错误',
  [EUseItemResultType.GameEnded]: () => '游戏已结束',
};

/** The player taps blocks and uses props. */
export class MatchLevelPlayingState extends MatchStateBase<MatchStateName.MatchLevelPlayingState> {
  readonly stateName = MatchStateName.MatchLevelPlayingState;
  /** The second level, while the first is played. */
  private nextLevelSyncData: GameStateSync | undefined;

  protected override begin({ nextLevelSyncData }: MatchStateParams['MatchLevelPlayingState']): void {
    // Overwritten on each entry. Coming with {}, as after a full sync, leaves it undefined, and
    // the level is then treated as the second.
    this.nextLevelSyncData = nextLevelSyncData;
    const onClick = throttlingAndNoReenter(async (blockId: number) => this.onBlockClicked(blockId), 0.0005 * SECOND);
    this.addClearAction(CrushBlock.clickedEvent.on(onClick));
    this.addClearAction(this.owner.eventUseItemReq.on((item, used) => void this.reqUseItem(item, used)));
    this.hearServer();
  }

  private onBlockClicked(blockId: number): void {
    const { owner } = this;
    // Read before crushBlock, which takes the block away from where it lies. The party check below
    // needs the place it came from.
    const area = owner.getBlockAreaType(blockId);
    if (area !== EBlockAreaType.Chessboard && area !== EBlockAreaType.RemoveArea) {
      Log.Error(`砖块(${blockId})所在的区域(${area})不能点击`);
      return;
    }
    if (!this.stay.isValid || !owner.crushBlock(blockId)) return;
    this.continueUpdate = true;
    if (area === EBlockAreaType.Chessboard) this.checkShowParty();
    // The second level ends only with the server's verdict.
    const phase = owner.getGamePhase();
    // Passing the first level is settled here, without asking the server. The half second leaves
    // time for the last blocks to move before the board is cleared.
    if (phase === ECrushGamePhase.GamePassed && this.nextLevelSyncData) this.scheduleOnce(this.nextLevel, 0.5);
    if (phase === ECrushGamePhase.Relive) this.go(MatchStateName.MatchReliveState, {});
  }

  private checkShowParty(): void {
    // With 22 blocks left nothing is sent. From 21 down, each further tap on the chessboard sends
    // the event again, so its listeners must bear repeats.
    if (!this.nextLevelSyncData && this.owner.getUnCrushedCount() <= PARTY) events.emit(EMITKEY.GAMEPARTYSHOW);
  }

  private readonly nextLevel = (): void => {
    this.go(MatchStateName.MatchLevelTranslateState, { nextLevelSyncData: this.nextLevelSyncData! });
  };

  /**
   * Calls used only when the server reports success, this state is still current and the board
   * could show the result. On the other paths the button doesn't count the prop here;
   * showSpentProps can make up for it after a sync.
   */
  private async reqUseItem(item: ECrushModeItemType, used: (result: UseItemResult) => void): Promise<void> {
    const { owner, stay } = this;
    if (!owner.isSyncWithServer()) {
      tell('第一关不需要使用道具');
      Log.Warn('不与服务器同步关卡下暂时不可以使用道具!');
      return;
    }
    try {
      const result = await owner.useItem(item);
      const refusal = refusals[result.resultType];
      if (refusal) return stay.cue(() => tell(refusal()));
      // A tap that was made meanwhile may have led to another state.
      if (stay.isValid && result.resultType === EUseItemResultType.Success && this.show(item, result)) {
        return used(result);
      }
    } catch (error) {
      stay.cue(() => tell('网络异常，道具使用失败，稍后重试'));
      // A dropped item needs no sync. After other errors the server may or may not have used the
      // prop, so they fall through to the sync below.
      if (error instanceof ItemDropped) return;
    }
    // Also reached by a success that came after the state was left or that show turned down. The
    // server has used the prop then, but the board doesn't show it.
    owner.needFullSync(SyncCause.ItemUncertain);
  }

  /** Shows what a prop has done. False when the board can't. */
  private show(item: ECrushModeItemType, result: UseItemResult): boolean {
    const { owner } = this;
    this.continueUpdate = true;
    switch (item) {
      // A relive takes blocks out just as the remove prop does, so both share one path. In each
      // case the owner's state takes the result first, and if it declines, no animation is played.
      case ECrushModeItemType.RemoveBlock:
      case ECrushModeItemType.Relive:
        if (!owner.handleUseRemoveBlockItemResult(result)) return false;
        owner.board.playMoveOut(result.RemoveItemResult!);
        return true;
      case ECrushModeItemType.CancelBlock:
        if (!owner.handleUseCancelItemResult(result)) return false;
        owner.board.playCancelBlock(result.CanceledBlock!);
        return true;
      case ECrushModeItemType.RandomBlocks:
        if (!owner.handleUseRandomItemResult(result)) return false;
        // This leaves the state, but true still follows, so the caller reports the prop as used.
        // The caller has checked stay before, not after.
        this.go(MatchStateName.MatchRandomItemState, {});
        return true;
      default:
        Log.Error(`不支持的道具类型(${ECrushModeItemType[item]})`);
        return false;
    }
  }
}
