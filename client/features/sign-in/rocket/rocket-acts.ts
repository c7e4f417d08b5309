import { inTurn } from '#core/calls';
import { checkBackFlowFirstDay } from '#core/player/player';
import { ResConfig, type ResStruct } from '#core/res-config';
import { EActEntranceContainerType, EActEventState, EActPriority, EActSceneType, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import { SignInAct, Z_ORDER } from '../sign-in-act';
import type { RocketData } from './rocket-dialog';

export const MOON_ENTRANCE = 'pop-dialog/dialog-moon-sign/prefab/moon-sign-btn';
export const REFLUX_ENTRANCE = 'pop-dialog/dialog-reflux-checkin/prefab/reflux-checkin-btn';

const { TopRight } = EActEntranceContainerType;

/** Claims each day's award by itself, and keeps it for a dialog to show. */
abstract class RocketAct extends SignInAct {
  protected abstract readonly dialog: ResStruct<RocketData>;
  /** Rewards that are booked, but not shown yet. */
  protected pending: Reward[] = [];
  /** How many days were signed before a claim that got no answer. If there are more now, the server did sign. */
  private signedBefore = Number.POSITIVE_INFINITY;
  private readonly queue = inTurn();

  /** Asks to pop up with the pending rewards, if this is the time for it. */
  protected abstract checkCanGetFocus(): void;

  override initAct(): Promise<void> {
    PopManagerNew.instance.whenUnshown(
      this.dialog,
      ({ rewards = [] }) => void ItemDataManager.instance.showBooked(rewards),
    );
    return super.initAct();
  }

  override enterScene(): void {
    this.checkCanGetFocus();
  }

  /** Signs today. The server does so only once, however often it is asked. Returns false when there was no answer. */
  async checkCanSign(): Promise<boolean> {
    const activities = ActivityDataMgr.instance;
    // The signed days must be known before the claim. If that gets no answer, they tell later whether it worked.
    if (!(await activities.reqLoginActivityData(this.activityType))) return false;
    const cards = activities.loginActivityData?.rewards ?? [];
    const signed = cards.filter(({ isLogin }) => isLogin);
    if (signed.length > this.signedBefore) this.takeAward(signed.at(-1)!.rewards);
    const { ack, failure } = await activities.reqLoginActivityAward();
    const isAnswered = !failure || failure.kind === 'refused';
    if (ack?.rewards.length) {
      // Marks the day, because the dialog uses this record when it can't get a newer one.
      const card = cards.find(({ isLogin }) => !isLogin);
      if (card) card.isLogin = true;
      this.takeAward(ack.rewards);
    } else this.signedBefore = isAnswered ? Number.POSITIVE_INFINITY : signed.length;
    return isAnswered;
  }

  private takeAward(award: readonly Reward[]): void {
    this.signedBefore = Number.POSITIVE_INFINITY;
    this.pending.push(...award);
    this.checkCanGetFocus();
  }

  /** Signs one after the other, so that the second call sees whether the first one worked without an answer. */
  protected override onOpenDay(): Promise<boolean> {
    return this.queue(() => this.checkCanSign());
  }

  /** The data for a dialog that shows all pending rewards. They are pending no longer. */
  protected takePending(): RocketData {
    const rewards = this.pending.splice(0);
    return { activityType: this.activityType, showAward: rewards.length > 0, rewards };
  }

  protected popUpPending(priority: EActPriority): void {
    this.popUp(priority, this.dialog, () => (this.pending.length > 0 ? this.takePending() : null));
  }
}

/** The rocket of ordinary players. It opens by itself on every day with a reward. */
export class MoonSignAct extends RocketAct {
  readonly actType = EActType.MoonSign;
  readonly activityType = EActivityType.LoginActivity;
  override readonly eventConfigs = [this.event(EActPriority.MoonSignCanSign, '火箭签到')];
  override readonly entranceConfigs = [this.entrance(MOON_ENTRANCE, TopRight, Z_ORDER)];
  protected readonly dialog = ResConfig.moonSignPop;
  protected readonly dialogs = [this.dialog, ResConfig.moonSignHelpPop];

  override onClickEntrance(): boolean {
    if (this.isActive) openDialog(this.dialog, { activityType: this.activityType }, { inTurn: true });
    return this.isActive;
  }

  protected checkCanGetFocus(): void {
    if (this.pending.length > 0) this.popUpPending(EActPriority.MoonSignCanSign);
  }
}

/** The rocket of returning players. It opens by itself once a run. Later players see their reward at its entrance. */
export class RefluxCheckinAct extends RocketAct {
  readonly actType = EActType.RefluxCheckin;
  readonly activityType = EActivityType.BackFlowLoginActivity;
  override readonly eventConfigs = [this.event(EActPriority.RefluxCheckinCanSign, '回流签到')];
  override readonly entranceConfigs = [this.entrance(REFLUX_ENTRANCE, TopRight, Z_ORDER)];
  protected override readonly isForReturners = true;
  protected readonly dialog = ResConfig.refluxCheckinPop;
  protected readonly dialogs = [this.dialog];

  override onClickEntrance(): boolean {
    if (this.isActive) openDialog(this.dialog, this.takePending(), { inTurn: true });
    return this.isActive;
  }

  protected checkCanGetFocus(): void {
    if (!this.isActive || this.pending.length === 0 || this.eventConfigs[0]!.state !== EActEventState.None) return;
    // On the first day the first visit to the hall already shows the welcome and the lottery.
    if (ActMaster.instance.getSceneEnterCount(EActSceneType.MainScene) > 1 || !checkBackFlowFirstDay())
      this.popUpPending(EActPriority.RefluxCheckinCanSign);
  }
}
