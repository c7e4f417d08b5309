import { TEvent } from '#core/events/t-event';
import { Log } from '#core/log';
import { StateMachine } from '#core/state-machine/state-machine';
import { clock, machine, sounds, stage } from '#engine';
import { showToast } from '#host/sdk';
import { learnUserRank, outdateUserRank } from '#net/results';
import {
  type BlockTypeChange,
  BlockTypeUnknown,
  CrushGameStateOperate,
  type CrushMapInfo,
  type CrushOperateResult,
  crushLog,
  EBlockAreaType,
  type ECrushGamePhase,
  type ECrushModeItemType,
  ECrushOperateResultType,
  EGameType,
  type GameStateSync,
  JsonToFirstGameStateSyncV0,
  MaxCrushSlotNum,
  type UseItemResult,
} from '#rules/shared-index';
import { SECOND } from '#schema/times';
import { catchUp } from '#ui/reward/catch-up';
import { ChessboardInitEnd } from '../board/board-events';
import { CommandQueue } from './command-queue';
import { askForItem, moveCommand, type StepHandle, SyncCause } from './commands';
import { isOnBoard } from './covers';
import { cancelBlock, moveBlocksOut } from './item-results';
import { loadAllSprite } from './level-pictures';
import type { MatchBoard } from './match-board';
import { type MatchStateBase, MatchStateName } from './match-state-base';
import type { NewGameUi } from './new-game-ui';
import { EEncryptFlag } from './room';

/** When more commands than this are unconfirmed, the player is asked what to do. */
const MOST_WAITING = 5;
/** How much time of a frame goes into building blocks. */
const BUDGET = 0.01 * SECOND;

/**
 * The core of a confirmed match. It shows each tap at once, as the shared rules predict it, and has the server confirm
 * it. Its events tell what the server answered, and its states decide what follows.
 */
export class MatchStateMachine extends StateMachine {
  board!: MatchBoard;
  uiLayer!: NewGameUi;

  readonly eventNeedFullSync = new TEvent<[cause: SyncCause]>();
  /** A confirmed step has ended the match. */
  readonly eventGamePassed = new TEvent<[isWin: boolean]>();
  /** The server doesn't know the match any more. */
  readonly eventQuitMatch = new TEvent();
  /** A tap got no answer, or too many wait for one. */
  readonly eventSyncWithServerFailed = new TEvent();
  /** The player wants to use a prop. `used` is called when the server has used it. */
  readonly eventUseItemReq = new TEvent<[item: ECrushModeItemType, used: (result: UseItemResult) => void]>();

  /** The heading of the second level's banner. */
  translateTitle = '';
  encryptFlag = EEncryptFlag.None;
  /** When the match was first seen, in the device's milliseconds. */
  startTime = 0;
  /** The player has earned a relive that the server hasn't been asked for yet. It outlasts a resync. */
  isReliveEarned = false;
  /** Undefined between levels. */
  gameState: CrushGameStateOperate | undefined;

  private crushMapInfo: CrushMapInfo | undefined;
  private matchToken = '';
  private syncWithServer = false;
  private itemsAtStart: readonly number[] = [];
  private queue = new CommandQueue();
  /** Repeats the event that ended the queue, for the state that comes next. */
  private lastWord: (() => void) | undefined;
  /** A prop is on its way. */
  private isItemComing = false;
  /** The player has tapped since the last prop was asked for. */
  private isItemOvertaken = false;
  private isLeaving = false;

  protected override onLoad(): void {
    super.onLoad();
    crushLog.error = Log.Error;
    crushLog.info = Log.Info;
  }

  protected override onEnable(): void {
    clock.frameRate = 60;
    sounds.musicVolume = 1;
    this.isLeaving = false;
  }

  /** When the screen is closed, for whatever reason, the match is cleared. */
  protected override onDisable(): void {
    this.leaveState();
    this.clearAll();
  }

  /** When the player has asked to leave, no other state begins any more. */
  override changeStateByName(name: string, ...params: unknown[]): boolean {
    if (this.isLeaving) return true;
    this.isLeaving = name === MatchStateName.MatchEmptyState;
    return super.changeStateByName(name, ...params);
  }

  // ---------------------------------------------------------------- how the match stands

  /** `GAMETYPE` and `EGameType` have the same numbers. */
  get gameType(): number {
    return this.crushMapInfo?.gameType ?? EGameType.Invalid;
  }

  getMatchToken(): string {
    return this.matchToken;
  }

  getCrushMapInfo(): CrushMapInfo | undefined {
    return this.crushMapInfo;
  }

  isSyncWithServer(): boolean {
    return this.syncWithServer;
  }

  getBlockAreaType(blockId: number): EBlockAreaType {
    return this.gameState?.allBlockRuntimeData[blockId]?.AreaType ?? EBlockAreaType.Invalid;
  }

  /** The column that holds a block, or -1. */
  getBlockPosInMoveOut(blockId: number): number {
    return this.gameState?.moveOutAreaBlocks.findIndex((column) => column.includes(blockId)) ?? -1;
  }

  getGamePhase(): ECrushGamePhase | undefined {
    return this.gameState?.getGamePhase();
  }

  /** How many blocks lie on the board. */
  getUnCrushedCount(): number {
    return this.gameState?.allBlockRuntimeData.filter(isOnBoard).length ?? 0;
  }

  /** Whether the server has counted this prop as used in this level. */
  hasSpent(item: ECrushModeItemType): boolean {
    return (this.gameState?.getGameState().itemsCount[-item] ?? 0) < (this.itemsAtStart[-item] ?? 0);
  }

  resetStartTime(): void {
    this.startTime = machine().date();
  }

  // ---------------------------------------------------------------- levels

  /** Builds the first level of a match, one screen above its place. Returns the second. */
  async resetFullChessboard(matchData: string, matchToken: string, encryptFlag: EEncryptFlag): Promise<GameStateSync> {
    this.matchToken = matchToken;
    this.encryptFlag = encryptFlag;
    const [first, second] = JsonToFirstGameStateSyncV0(matchData);
    if (!first || !second) throw new Error('A match has two levels');
    await this.resetChessboard(first, false, stage.visible.height);
    return second;
  }

  async resetChessboard(level: GameStateSync, syncWithServer: boolean, offset = 0): Promise<void> {
    const state = this.takeState(level);
    const isWanted = (): boolean => this.gameState === state;
    this.syncWithServer = syncWithServer;
    this.itemsAtStart = [...level.gameState.itemsCount];
    await loadAllSprite(level.crushMapInfo.allBlockType, isWanted);
    if (isWanted())
      await this.executePreFrame(this.board.createBlocks(state, level.crushMapInfo, offset, true), BUDGET);
    if (isWanted()) this.scheduleOnce(this.tellReady, 1);
  }

  /** Replaces the client's state by the server's. */
  async fullSyncGameState(level: GameStateSync): Promise<void> {
    await this.executePreFrame(this.board.createBlocks(this.takeState(level), level.crushMapInfo, 0), BUDGET);
  }

  /** Drops the level. Token and flag stay. */
  clearAll(): void {
    const { eventNeedFullSync, eventSyncWithServerFailed, eventGamePassed, eventQuitMatch } = this;
    for (const event of [eventNeedFullSync, eventSyncWithServerFailed, eventGamePassed, eventQuitMatch]) event.offAll();
    this.renewQueue();
    this.unschedule(this.tellReady);
    this.syncWithServer = false;
    this.isReliveEarned = false;
    this.gameState = undefined;
    this.crushMapInfo = undefined;
    this.board.clear();
  }

  /** Called when the player leaves. No more taps are sent. */
  dropTaps(): void {
    this.queue.isDropped = true;
    if (this.queue.length > 0) void learnEnd(this.queue);
  }

  private takeState({ gameState, crushMapInfo }: GameStateSync): CrushGameStateOperate {
    this.renewQueue();
    this.crushMapInfo = crushMapInfo;
    this.gameState = new CrushGameStateOperate(gameState);
    return this.gameState;
  }

  private renewQueue(): void {
    this.queue.isDropped = true;
    this.queue = new CommandQueue();
    this.lastWord = undefined;
    this.isItemComing = false;
  }

  /** Confirmed games have no special blocks to explain. */
  private readonly tellReady = (): void => void ChessboardInitEnd.emit(false, false);

  // ---------------------------------------------------------------- taps

  /** Shows a tap at once, and has the server confirm it. Returns what the rules predict, if the tap counts. */
  crushBlock(blockId: number): CrushOperateResult | undefined {
    const state = this.gameState!;
    const { type, AreaType } = state.allBlockRuntimeData[blockId]!;
    const canBeTaken = AreaType === EBlockAreaType.Chessboard || AreaType === EBlockAreaType.RemoveArea;
    Log.Assert(canBeTaken, `砖块状态不正确, 无法被消除: ${AreaType}`);
    if (!canBeTaken || type === BlockTypeUnknown) return undefined;
    // All slots are full, or a prop is on its way that may make room before the last slot is taken.
    const room = MaxCrushSlotNum - state.crushAreaBlocks.length;
    if (this.syncWithServer && room <= Number(this.isItemComing)) return undefined;
    const handle = this.syncWithServer ? this.sendCrushCommandToServer(blockId) : {};
    handle.clientPredict = state.crushBlock(blockId);
    this.isItemOvertaken = true;
    this.board.take(blockId, handle.clientPredict.crushedBlockList!.at(-2)!);
    return handle.clientPredict;
  }

  get isWaitingForServer(): boolean {
    return this.queue.length > 0 || this.queue.isDropped;
  }

  /** True while commands wait for the server. Then the first is sent again, unless it is on its way. */
  trySyncServerCommand(): boolean {
    void this.queue.runFirst();
    return this.isWaitingForServer;
  }

  /** Whether blocks still move or a tap is unconfirmed: then no prop can be used. Sends an unconfirmed tap again. */
  isCatchingUp(): boolean {
    const state = this.currentState as MatchStateBase<MatchStateName> | undefined;
    return Boolean(state?.continueUpdate) || (this.syncWithServer && this.trySyncServerCommand());
  }

  /** Called when the server has answered a tap as it was predicted. */
  confirmStep({ resultType, typeChangedBlockList = [] }: CrushOperateResult): void {
    const { GamePassed, GameFailed } = ECrushOperateResultType;
    this.changeTypes(typeChangedBlockList);
    if (resultType !== GamePassed && resultType !== GameFailed) return;
    this.endQueue(() => this.eventGamePassed.emit(resultType === GamePassed));
  }

  needFullSync(cause: SyncCause): void {
    this.endQueue(() => this.eventNeedFullSync.emit(cause));
  }

  quitMatch(): void {
    this.endQueue(() => this.eventQuitMatch.emit());
  }

  /** For a state that begins to listen: repeats what the server answered, or failed to answer, in the state before. */
  catchUp(): void {
    this.lastWord?.();
    this.trySyncServerCommand();
  }

  private sendCrushCommandToServer(blockId: number): StepHandle {
    const handle: StepHandle = {};
    this.queue.add(moveCommand(this, this.queue, blockId, handle));
    if (this.queue.length > MOST_WAITING && !this.queue.isDropped) this.eventSyncWithServerFailed.emit();
    return handle;
  }

  /** Commands that still wait are never sent. */
  private endQueue(raise: () => void): void {
    this.queue.isDropped = true;
    this.lastWord = raise;
    raise();
  }

  private changeTypes(changes: readonly BlockTypeChange[], waitsForRotation = false): void {
    for (const { blockId, blockType } of changes) this.gameState!.allBlockRuntimeData[blockId]!.type = blockType;
    this.board.changeTypes(changes, waitsForRotation);
  }

  // ---------------------------------------------------------------- props

  /** Asks the server for a prop, in turn with the taps. Rejects with an `ItemFailure`. */
  useItem(item: ECrushModeItemType): Promise<UseItemResult> {
    const { queue } = this;
    this.isItemOvertaken = false;
    this.isItemComing = true;
    return new Promise((resolve, reject) => {
      queue.add(async (isStillFirst) => {
        await askForItem(this, queue, item, isStillFirst).then(resolve, reject);
        if (queue === this.queue) this.isItemComing = false;
        return true;
      });
    });
  }

  /** For the remove prop and the relive. Like the next two methods, false if the result is empty or doesn't fit. */
  handleUseRemoveBlockItemResult({ RemoveItemResult: blockIds, itemsCount }: UseItemResult): boolean {
    if (!blockIds?.length) return false;
    const move = () => moveBlocksOut(this.gameState!, blockIds, this.isItemOvertaken);
    return this.applyItem(itemsCount, SyncCause.RemoveResult, move);
  }

  handleUseCancelItemResult({ CanceledBlock: blockId, itemsCount }: UseItemResult): boolean {
    if (blockId === undefined) return false;
    return this.applyItem(itemsCount, SyncCause.CancelResult, () => cancelBlock(this.gameState!, blockId));
  }

  handleUseRandomItemResult({ typeChangedBlockList: changes, itemsCount }: UseItemResult): boolean {
    if (!changes) return false;
    return this.applyItem(itemsCount, SyncCause.RandomResult, () => this.changeTypes(changes, true));
  }

  setItemCounts(counts: readonly number[]): void {
    const state = this.gameState!.getGameState();
    Log.Assert(counts.length === state.itemsCount.length, '道具数量列表的长度不一致', counts, state.itemsCount);
    state.itemsCount = [...counts];
  }

  private applyItem(itemsCount: number[] | undefined, cause: SyncCause, apply: () => void): boolean {
    try {
      this.setItemCounts(itemsCount!);
      apply();
      return true;
    } catch (error) {
      showToast({ title: `Error: ${(error as Error).message}`, icon: 'error' });
      this.needFullSync(cause);
      return false;
    }
  }
}

/** Players who left before the server had confirmed all taps may have won with the last one. */
async function learnEnd({ sending }: CommandQueue): Promise<void> {
  await sending;
  catchUp();
  outdateUserRank();
  void learnUserRank();
}
