import { OnDayPassedEvent } from '#core/events/event-bus';
import { ChallengeInfoEvent, GameModelDataManager } from '#core/switches/game-model-data-manager';
import { getRemainTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { type ActivityStatusInfo, EActivityStatus, type EActivityType } from '#messages/activity';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from '../activity-data-mgr';
import { type EActSceneType, EActState } from './act-config';
import { BaseAct } from './base-act';

const { Default, Pre, Effective, Settle } = EActivityStatus;

/** An act that follows an activity of the server's calendar through its phases. */
export abstract class DynamicAct extends BaseAct {
  abstract readonly activityType: EActivityType;
  /** The server's switch that must be on. */
  readonly actSwitchKey: string = 'none';
  readonly entranceShowInPre: boolean = false;
  readonly entranceShowInSettle: boolean = false;
  /** What follows the time that is left in a phase. */
  protected readonly timeStrSuffixMap = { [Default]: '', [Pre]: '后开启', [Effective]: '后结束', [Settle]: '后关闭' };
  /** What stands there when none is left. */
  protected readonly timeStrHolderMap = {
    [Default]: '活动未开启',
    [Pre]: '即将开启',
    [Effective]: '即将结束',
    [Settle]: '活动已结束',
  };
  protected actStatusInfo: ActivityStatusInfo | undefined;

  /** A day has ended since a hook ran. */
  private isCrossDay = false;
  /** How the switch stood when a hook ran last; nothing until the server has told its switches. */
  private wasSwitchOpen: boolean | undefined;

  // One of these runs when the phase or the run changes, and again on a new day. `actState` is set by then.
  protected onActInfoStatusToPre(): void {}

  protected onActInfoStatusToEffective(): void {}

  protected onActInfoStatusToSettle(): void {}

  protected onActInfoStatusToClose(): void {}

  /** True hides the entrance whatever the phase. */
  protected getEntranceBlockState(_scene: EActSceneType): boolean {
    return false;
  }

  override async initAct(): Promise<void> {
    // Before anything can fail: the next answer will do as well.
    ActivityInfoUpdateEvent.on(this.onActivityStateUpdate, this);
    OnDayPassedEvent.on(this.onCrossDay, this);
    await GameModelDataManager.instance.getServerGameModel();
    this.wasSwitchOpen = this.checkSwitchOpen();
    ChallengeInfoEvent.on(this.onSwitches, this);
    // What was told meanwhile counts. The answer is heard like any other.
    this.onActivityStateUpdate(this.activityType);
    await ActivityDataMgr.instance.reqActivityStatus();
  }

  /** Asks for the next phase when this one is over. At midnight the hall does, at a moment of its own. */
  override tickTime(_scene: EActSceneType): void {
    const end = this.actStatusInfo?.endTime;
    if (this.status === Default || !end || DateManager.instance.serverSeconds < end || this.isCrossDay) return;
    void ActivityDataMgr.instance.reqActivityStatus();
  }

  override getRemainTimeStr(): string {
    if (!this.actStatusInfo) return '活动未开启';
    const left = this.actStatusInfo.endTime - DateManager.instance.serverSeconds + 2;
    return left > 0 ? getRemainTime(left) + this.timeStrSuffixMap[this.status] : this.timeStrHolderMap[this.status];
  }

  override updateEntranceVisibility(scene: EActSceneType): boolean {
    this.actEntranceVisible = this.getCurVisibility(scene);
    return this.actEntranceVisible;
  }

  getActStatusInfo(): ActivityStatusInfo | undefined {
    return this.actStatusInfo;
  }

  checkSwitchOpen(): boolean {
    const key = this.actSwitchKey;
    return key === 'none' || Boolean(GameModelDataManager.instance.getActivityServerInfo(key));
  }

  protected getActCurState(): EActState {
    return this.checkSwitchOpen() && this.status !== Default ? EActState.Active : EActState.Inactive;
  }

  protected getCurVisibility(scene: EActSceneType): boolean {
    const isActive = this.actState === EActState.Active;
    return isActive && this.visibilityByActStatus(this.status) && !this.getEntranceBlockState(scene);
  }

  protected visibilityByActStatus(status: EActivityStatus): boolean {
    if (status === Pre) return this.entranceShowInPre;
    return status === Settle ? this.entranceShowInSettle : status === Effective;
  }

  protected onActivityStateUpdate(type: EActivityType | 0): void {
    if (this.wasSwitchOpen === undefined || (type !== 0 && type !== this.activityType)) return;
    const [status, run] = [this.status, this.actStatusInfo?.activityId];
    this.actStatusInfo = ActivityDataMgr.instance.getActivityStatus(this.activityType);
    if (status === this.status && run === this.actStatusInfo?.activityId && !this.isCrossDay) return;
    this.isCrossDay = false;
    this.enterStatus();
  }

  protected onCrossDay(): void {
    this.isCrossDay = true;
  }

  /** Sets the state by switch and phase, and runs the hook of the phase. */
  protected enterStatus(): void {
    this.wasSwitchOpen = this.checkSwitchOpen();
    this.actState = this.getActCurState();
    if (this.status === Pre) this.onActInfoStatusToPre();
    else if (this.status === Effective) this.onActInfoStatusToEffective();
    else if (this.status === Settle) this.onActInfoStatusToSettle();
    else this.onActInfoStatusToClose();
  }

  protected get status(): EActivityStatus {
    return this.actStatusInfo?.status ?? Default;
  }

  /** The first request for them may have failed. */
  private onSwitches(): void {
    if (this.actStatusInfo && this.wasSwitchOpen !== this.checkSwitchOpen()) this.enterStatus();
  }
}
