import { GetRaceRushActResItemsEvent, OnDayPassedEvent } from '#core/events/event-bus';
import { checkBackFlowFirstDay, player } from '#core/player/player';
import { ChallengeInfoEvent, GameModelDataManager } from '#core/switches/game-model-data-manager';
import { getRemainTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { type ActivityStatusInfo, EActivityStatus, type EActivityType } from '#messages/activity';
import type { ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from '../activity-data-mgr';
import type { ActivityMask } from '../activity-mask';
import { secondsUntil } from '../button/phase-time';
import { EActSceneType, EActState } from './act-config';
import { ActMaster } from './act-master';
import { BaseAct } from './base-act';

const { Default, Pre, Effective, Settle } = EActivityStatus;

/** Things that players need in an activity, and get in other games. */
interface FirstThings {
  type: ItemType;
  /** The picture that flies to the entrance when the player gets some: `count` times, or once for each. */
  icon: string;
  count?: number;
  /** The flag in the run's mask which says that the player has had some. */
  bit: number;
  mask(): ActivityMask | undefined;
}

/** An act that follows an activity of the server's calendar through its phases. */
export abstract class DynamicAct extends BaseAct {
  abstract readonly activityType: EActivityType;
  /** The server's switch that must be on. */
  readonly actSwitchKey: string = 'none';
  readonly entranceShowInPre: boolean = false;
  readonly entranceShowInSettle: boolean = false;
  /** The words behind the time that is left in a phase. */
  protected readonly timeStrSuffixMap = { [Default]: '', [Pre]: '后开启', [Effective]: '后结束', [Settle]: '后关闭' };
  /** The words in its place when no time is left. */
  protected readonly timeStrHolderMap = {
    [Default]: '活动未开启',
    [Pre]: '即将开启',
    [Effective]: '即将结束',
    [Settle]: '活动已结束',
  };
  /** When set, returning players see no entrance on their first day until they have had some of these things. */
  protected readonly firstThings?: FirstThings;
  protected actStatusInfo: ActivityStatusInfo | undefined;

  /** A day has ended since the last hook below ran. */
  private isCrossDay = false;
  /** Whether the switch was on when the last hook ran. Undefined until the server has told its switches. */
  private wasSwitchOpen: boolean | undefined;

  // One of these runs when the phase or the run changes, and again on a new day. `actState` is set by then.
  protected onActInfoStatusToPre(): void {}

  protected onActInfoStatusToEffective(): void {}

  protected onActInfoStatusToSettle(): void {}

  protected onActInfoStatusToClose(): void {}

  /** True hides the entrance in all phases. */
  protected getEntranceBlockState(_scene: EActSceneType): boolean {
    return !this.isGetResItem;
  }

  override async initAct(): Promise<void> {
    // The act listens before it asks. So if a request below fails, it still hears a later answer.
    ActivityInfoUpdateEvent.on(this.onActivityStateUpdate, this);
    OnDayPassedEvent.on(this.onCrossDay, this);
    GetRaceRushActResItemsEvent.on(this.onGetResItem, this);
    await GameModelDataManager.instance.getServerGameModel();
    this.wasSwitchOpen = this.checkSwitchOpen();
    ChallengeInfoEvent.on(this.onSwitches, this);
    // The status may have been told while the switches were on their way. The next answer comes as an event.
    this.onActivityStateUpdate(this.activityType);
    await ActivityDataMgr.instance.reqActivityStatus();
  }

  /** Asks for the next phase when this one is over. After midnight the hall asks, at another moment for each player. */
  override tickTime(_scene: EActSceneType): void {
    const end = this.actStatusInfo?.endTime;
    if (this.status === Default || !end || DateManager.instance.serverSeconds < end || this.isCrossDay) return;
    void ActivityDataMgr.instance.reqActivityStatus();
  }

  override getRemainTimeStr(): string {
    if (!this.actStatusInfo) return '活动未开启';
    const left = secondsUntil(this.actStatusInfo.endTime);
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

  /** False for players who have just come back and haven't had any of the first things yet. */
  protected get isGetResItem(): boolean {
    const { firstThings } = this;
    return !firstThings || !checkBackFlowFirstDay() || Boolean(firstThings.mask()?.getValueAt(firstThings.bit));
  }

  private onGetResItem(ids: readonly number[]): void {
    if (!this.firstThings) return;
    const { type, icon, bit, mask, count } = this.firstThings;
    const things = ids.filter((id) => ItemDataManager.instance.getItemOnceCf(id)?.itemType === type);
    if (things.length === 0) return;
    if (player.back_flow_type > 0) mask()?.changeMaskValueAt(true, bit);
    const itemIconUrls = Array<string>(count ?? things.length).fill(icon);
    ActMaster.instance.addFlyItemParam({ sceneType: EActSceneType.MainScene, actType: this.actType, itemIconUrls });
  }

  protected get status(): EActivityStatus {
    return this.actStatusInfo?.status ?? Default;
  }

  /** Switches can come late, because the first request for them may have failed. */
  private onSwitches(): void {
    if (this.actStatusInfo && this.wasSwitchOpen !== this.checkSwitchOpen()) this.enterStatus();
  }
}
