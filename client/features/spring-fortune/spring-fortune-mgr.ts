/*
 * Holds the state of the event for this player and decides when the display may move. Activity
 * updates drive it: a run that becomes effective loads the stage table, then the opened chests,
 * then the count of all players' cards, in that order, because stages can't be worked out without
 * the first two. Each count becomes a new record, announced by an event that carries no data, so
 * listeners fetch it with `getSpringFortune`. A frozen flag holds the display back until the
 * dialogs queued at start-up have had their turn.
 */
import { TEvent } from '#core/events/t-event';
import { Log } from '#core/log';
import { type NoData, ResStruct } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from '#live/activity-data-mgr';
import { ActivityMask } from '#live/activity-mask';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { type ActivityStatusInfo, EActivityStatus, EActivityType } from '#messages/activity';
import type { Item } from '#messages/common';
import {
  C2LS_CollectFortuneActivityInfo,
  C2LS_CollectFortuneConfigData,
  C2LS_GetCollectFortuneActivityReward,
  LS2C_GetCollectFortuneActivityReward_Ack as ClaimAck,
  type FortuneStage,
  LS2C_CollectFortuneActivityInfo_Ack,
  LS2C_CollectFortuneConfigData_Ack,
  SS2C_FullServerCollectFortuneTotalCount_Ack,
} from '#messages/seasonal-fortune';
import { ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { openDialog } from '#ui/dialog';
import { claim, claims } from '#ui/reward/claim';
import type { SpringFortuneManager } from './spring-fortune.api';
import { type SpringFortuneRank, stagesToPlay } from './stages';

export enum SpringFortuneState {
  None,
  Closed,
  Pre,
  Running,
}

export enum SpringFortuneRewardState {
  NotReached,
  Claimable,
  Claimed,
}

/** Bits of the activity's mask. */
export enum SpringFortuneMask {
  None,
  /**
   * Position 1 in the mask, since `None` takes 0.
   */
  isWelcomeShow,
}

export interface SpringFortuneProgress {
  /** The display takes each stage out when it plays it. */
  ranks: SpringFortuneRank[];
  /**
   * The total count from which `ranks` was worked out.
   */
  fortuneCount: number;
  /** The server time in seconds at which this record was made. 0 while there is no count. */
  refreshTime: number;
}

export const DISPLAY = 'spring-fortune/prefab/spring-fortune-display';
const res = <Data>(name: string) => new ResStruct<Data>(`spring-fortune/prefab/dialog-spring-fortune-${name}`);
export const SpringFortunePrePop = res<NoData>('pre');
export const SpringFortuneWelcomePop = res<NoData>('welcome');
export const SpringFortuneProceedPop = res<{ forceUpdate?: true }>('proceed-pop');
export const SpringFortuneBoxRewardPop = res<{ callback(): void }>('box-reward-pop');

export const SpringFortuneEntryStatusUpdateEvent = new TEvent<[state: SpringFortuneState]>();
export const SpringFortuneUpdateProceedEvent = new TEvent<[forceUpdate?: true]>();
export const SpringFortuneDataUpdateEvent = new TEvent();

const COUNT = 'GET /mibo/v1/game/collect_fortune/sync_full_server_collect_progress';

/**
 * A function, so that no two records share a `ranks` list, which the display empties.
 */
const noProgress = (): SpringFortuneProgress => ({ ranks: [], fortuneCount: 0, refreshTime: 0 });
const startUp = MainAutoPopShowQueueMgr.instance;

/** The count of all players' cards, the stages that it reaches, and which of their chests this player has opened. */
export class SpringFortuneMgr implements SpringFortuneManager {
  static readonly instance = new SpringFortuneMgr();
  readonly activityType = EActivityType.AllServerCardCollectActivity;

  private state = SpringFortuneState.None;
  private info: ActivityStatusInfo | undefined;
  private mask: ActivityMask | undefined;
  /**
   * Empty until the table has been fetched for this run.
   */
  private table: FortuneStage[] = [];
  /**
   * Undefined means not yet known, which differs from an empty set, where no chest has been
   * opened.
   */
  private claimed: Set<number> | undefined;
  private readonly chests = new UpToDate(claims);
  private progress = noProgress();
  /**
   * The latest total, which a claim sends along with its stage.
   */
  private totalCount = 0;
  /**
   * The player's new cards that haven't yet gone into a record.
   */
  private cardFlyCount = 0;
  /**
   * While true, the display shows its first stage and claims nothing.
   */
  private isFrozen = false;
  private isFollowing = false;

  init(): void {
    // The hall's button calls this on every phase that shows the display, so repeated calls must
    // not subscribe twice.
    if (this.isFollowing) return;
    this.isFollowing = true;
    ActivityInfoUpdateEvent.on(this.onActivityInfoUpdate, this);
    // The activities may have arrived before the subscription, and that update won't come again.
    if (ActivityDataMgr.instance.initEnd) this.onActivityInfoUpdate();
  }

  onActivityInfoUpdate(): void {
    const before = this.info;
    const info = ActivityDataMgr.instance.getActivityStatus(this.activityType);
    const isSameRun = before?.activityId === info?.activityId;
    // Updates also come when nothing has changed for this activity. Going on would freeze the
    // display and queue its dialogs again.
    if (before && isSameRun && before.status === info?.status) return;
    // Must come before `info` is set, because it clears that field too.
    if (!isSameRun) this.forgetRun();
    this.info = info;
    // The welcome below reads the mask, so it has to exist by then.
    this.initAnniMask(info);
    if (info?.status === EActivityStatus.Effective) {
      this.state = SpringFortuneState.Running;
      void this.reqSpringInitData();
      this.tryAddWelcomePopFlag();
      this.addVirtualPopFlag();
    } else {
      const isOver = !info || info.status === EActivityStatus.Settle;
      if (info?.status === EActivityStatus.Pre) this.state = SpringFortuneState.Pre;
      if (isOver) this.state = SpringFortuneState.Closed;
      // Stops following when a run ends or vanishes. If there has never been one, the manager
      // keeps listening for the first.
      if (isOver && (info || before)) this.dispose();
      startUp.isSpringFortuneWelcome = false;
      startUp.isSpringFortuneProceedEventVirtualPop = false;
    }
    // Comes last, because listeners read the new state from the manager.
    SpringFortuneEntryStatusUpdateEvent.emit(this.state);
  }

  getActStatus(): SpringFortuneState {
    return this.state;
  }

  getSpringFortune(): SpringFortuneProgress {
    return this.progress;
  }

  checkSpringFortuneOpen(): boolean {
    return this.info?.status === EActivityStatus.Effective;
  }

  initAnniMask(info: ActivityStatusInfo | undefined): void {
    // Keeps the mask of the current run, so a mere change of status doesn't bring back the older
    // bits from `info`. `forgetRun` makes room for the next run's mask.
    if (info) this.mask ??= new ActivityMask(info.mask, this.activityType, info.activityId);
  }

  readonly reqSpringInitData = mustKnow(async () => {
    await this.getSpringRewardConf();
    await this.reqSpringInfo();
    // Tells `mustKnow` whether the goal is reached. If the run has closed meanwhile, there is
    // nothing left to find out, and that counts as done.
    return !this.checkSpringFortuneOpen() || this.isKnown;
  });

  async getSpringRewardConf(): Promise<FortuneStage[] | null> {
    // The table is asked for once per run; a repeated start after a failure goes straight to what
    // is still unknown.
    if (this.table.length > 0) return this.table;
    const { ack, failure } = await ask('logic', new C2LS_CollectFortuneConfigData(), LS2C_CollectFortuneConfigData_Ack);
    if (ack) this.table = ack.fullServerAwards;
    else Log.Warn('集福奖励配置获取失败', failure);
    return ack ? this.table : null;
  }

  async reqSpringInfo(): Promise<void> {
    if (!this.checkSpringFortuneOpen()) return;
    const { ack, failure } = await this.chests.ask(
      () => ask('logic', new C2LS_CollectFortuneActivityInfo(), LS2C_CollectFortuneActivityInfo_Ack),
      ({ ack }) => {
        this.claimed = new Set(ack.gotStages);
      },
    );
    if (!ack) return Log.Warn('集福活动信息获取失败', failure);
    // Without the table the manager can't tell which stages a count reaches.
    if (!this.isKnown && this.table.length > 0) await this.reqSpringFortuneProgress();
  }

  /** False without an answer. */
  async reqSpringFortuneProgress(): Promise<boolean> {
    // Nothing to ask counts as done. Before the opened chests are known, a count could offer a
    // chest that is already empty.
    if (!this.checkSpringFortuneOpen() || !this.claimed) return true;
    const { ack, failure } = await ask(COUNT, null, SS2C_FullServerCollectFortuneTotalCount_Ack);
    if (failure) Log[failure.kind === 'unreadable' ? 'Error' : 'Warn']('集福进度获取失败', failure);
    // A refusal is an answer, so it gives true. Other failures give false.
    if (!ack) return failure.kind === 'refused';
    this.totalCount = Number(ack.totalCount);
    this.updateStageData(this.totalCount);
    return true;
  }

  /** Asks for a new count. The first one comes by `reqSpringInitData`. */
  readonly refresh = mustKnow(async () => !this.isKnown || this.reqSpringFortuneProgress());

  /** Makes a new record each time, because the display may still be playing the last one. */
  updateStageData(fortuneCount: number): void {
    // Taking the card count here resets it, so the same cards fly in one record and not in the
    // next.
    const ranks = stagesToPlay(this.table, this.claimed ?? new Set(), fortuneCount, this.consumeCardFlyCount());
    this.progress = { ranks, fortuneCount, refreshTime: DateManager.instance.serverSeconds };
    SpringFortuneDataUpdateEvent.emit();
  }

  /** Claims a chest, and gives its prizes. Gives none if it was opened before, and null if the claim fails. */
  async requestSpringFortuneReward(stage: number): Promise<Item[] | null> {
    const { AlreadyGot } = ClaimAck.AckCode;
    const wish = new C2LS_GetCollectFortuneActivityReward({ stage, totalNum: this.totalCount });
    const { ack, failure } = await claim(ask('logic', wish, ClaimAck), ({ items }) => items, [AlreadyGot]);
    // A chest that was opened before isn't treated as a failure: the code goes on, marks the stage
    // as claimed, and returns an empty list if there is no answer with items.
    if (failure && failure.code !== AlreadyGot) {
      Log.Warn('集福奖励领取失败', failure);
      return null;
    }
    // Later records then treat this chest as opened without asking the server again.
    this.claimed?.add(stage);
    return ack?.items ?? [];
  }

  addCardFlyCount(count: number): void {
    this.cardFlyCount += count;
  }

  consumeCardFlyCount(): number {
    const count = this.cardFlyCount;
    this.cardFlyCount = 0;
    return count;
  }

  setSpringFortuneProceedState(isFrozen: boolean): void {
    this.isFrozen = isFrozen;
  }

  /** Whether the display may claim, and go past its first stage. */
  getSpringFortuneProceedState(): boolean {
    return !this.isFrozen;
  }

  tryAddWelcomePopFlag(): void {
    // The strict comparison matters: without a mask the value is undefined, and no welcome is due.
    const isDue = this.mask?.getValueAt(SpringFortuneMask.isWelcomeShow) === false;
    startUp.isSpringFortuneWelcome = isDue;
    if (!isDue) return;
    // The bit is set when the welcome is queued, not when it is seen, so a further update in this
    // run doesn't queue it again.
    this.mask!.changeMaskValueAt(true, SpringFortuneMask.isWelcomeShow);
    startUp.addFunc({
      key: SpringFortuneWelcomePop,
      // In turn, so that it waits behind dialogs that are already queued.
      func: () => openDialog(SpringFortuneWelcomePop, {}, { inTurn: true }),
    });
  }

  addVirtualPopFlag(): void {
    // From here on the display holds at its first stage, until the invisible dialog queued below
    // gets its turn and clears the flag in its `init`.
    this.isFrozen = true;
    startUp.isSpringFortuneProceedEventVirtualPop = true;
    startUp.addFunc({ key: SpringFortuneProceedPop, func: () => this.queueRelease() });
  }

  /** Lets a frozen display go on after the dialogs that wait now. */
  queueRelease(): void {
    // The display repeats this call with each refresh, so a release that never got its turn is
    // tried again. Once the flag is cleared, it does nothing.
    if (this.isFrozen) openDialog(SpringFortuneProceedPop, {}, { inTurn: true });
  }

  triggerVirtualPop(): void {
    // Unlike `queueRelease`, this also works when nothing is frozen, and it makes the display ask
    // for a new count instead of playing on from its record.
    if (this.checkSpringFortuneOpen()) openDialog(SpringFortuneProceedPop, { forceUpdate: true }, { inTurn: true });
  }

  dispose(): void {
    // Lets a later `init` subscribe again, for instance when the next run begins.
    this.isFollowing = false;
    ActivityInfoUpdateEvent.off(this.onActivityInfoUpdate, this);
    this.forgetRun();
  }

  /** True once a count has come. */
  private get isKnown(): boolean {
    return this.progress.refreshTime > 0;
  }

  private forgetRun(): void {
    this.info = undefined;
    this.mask = undefined;
    this.table = [];
    this.claimed = undefined;
    // Resets `refreshTime` to 0, which makes `isKnown` false, so the next run has to fetch its own
    // first count.
    this.progress = noProgress();
  }
}
