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
  /** Booked, but not shown yet. */
  protected pending: Reward[] = [];
  /** How many days were signed before a claim that got no answer: when there are more, the server did sign. */
  private signedBefore = Number.POSITIVE_INFINITY;
  private readonly queue = inTurn();

  /** Asks for a turn to show what is pending, if this is the time for it. */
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

  /** Signs today, which the server does once, however often it is asked. False when an answer is lacking. */
  async checkCanSign(): Promise<boolean> {
    const activities = ActivityDataMgr.instance;
    // Without them nobody could tell later whether a claim that got no answer has signed a day.
    if (!(await activities.reqLoginActivityData(this.activityType))) return false;
    const cards = activities.loginActivityData?.rewards ?? [];
    const signed = cards.filter(({ isLogin }) => isLogin);
    if (signed.length > this.signedBefore) this.takeAward(signed.at(-1)!.rewards);
    const { ack, failure } = await activities.reqLoginActivityAward();
    const isAnswered = !failure || failure.kind === 'refused';
    if (ack?.rewards.length) {
      // The record from before the claim must do when the dialog can't get a newer one.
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

  /** One after the other: the second one finds out what the first may have signed without an answer. */
  protected override onOpenDay(): Promise<boolean> {
    return this.queue(() => this.checkCanSign());
  }

  /** What a dialog is opened with that shall show all that is pending. */
  protected takePending(): RocketData {
    const rewards = this.pending.splice(0);
    return { activityType: this.activityType, showAward: rewards.length > 0, rewards };
  }

  protected popUpPending(priority: EActPriority): void {
    this.popUp(priority, this.dialog, () => (this.pending.length > 0 ? this.takePending() : null));
  }
}

/** The rocket of ordinary players: it opens by itself on every day that it pays. */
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

/** The rocket of returning players: it opens by itself once a run, and else shows its award to who taps its entrance. */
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
    // The first visit of the first day belongs to the welcome and the lottery.
    if (ActMaster.instance.getSceneEnterCount(EActSceneType.MainScene) > 1 || !checkBackFlowFirstDay())
      this.popUpPending(EActPriority.RefluxCheckinCanSign);
  }
}
