import { Log } from '#core/log';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { getRemainTimeShort } from '#core/text/time-texts';
import { Component, type Label, type Node } from '#engine';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from '../activity-data-mgr';
import { askForNextPhase, phaseText, secondsUntil } from './phase-time';

const { Default, Pre, Effective, Settle } = EActivityStatus;

/** Seconds from the end of a phase until the server is asked for the next one. */
const PAUSE = 11;

/** A button of the hall that counts down the phases of an activity. It is destroyed when the server lists no run. */
export class MainBtnBase extends Component {
  /** On a node below the root. The root goes on running while the button is hidden. */
  btn!: UiButton;
  timeTxt!: Label;
  /** Derived classes show and hide it. */
  redDot!: Node;
  isShowInPre = false;
  isShowInSettle = false;

  protected _activityType = EActivityType.InvalidActivity;
  protected _timeLeft = 0;
  private _height = 0;
  /** The phase at the last look at the activity, and its end. */
  private status = Default;
  private endTime = 0;

  protected get _isPre(): boolean {
    return this.status === Pre;
  }

  protected get _isEffect(): boolean {
    return this.status === Effective;
  }

  protected get _isSettle(): boolean {
    return this.status === Settle;
  }

  protected btnClick(): void {
    throw new Error('not implement');
  }

  /** Hook: whether the button may be there at all. A switch of the server may forbid it. */
  protected checkOpen(): boolean {
    return true;
  }

  /** Hook: a look at the activity found it open. */
  protected doOpen(): void {}

  /** Hook: a look at the activity found it not open. */
  protected doNotOpen(): void {}

  /** Hook: the time of this phase has run out. */
  protected onStatusChange(_status: EActivityStatus): void {}

  protected override onLoad(): void {
    this._height = this.node.height;
    this.hide();
    this.btn.onClick(() => {
      if (this._activityType === EActivityType.InvalidActivity) throw new Error('活动类型未赋值');
      this.btnClick();
    }, SECOND);
  }

  protected override onEnable(): void {
    this.timeTxt.text = '';
    ActivityInfoUpdateEvent.on(this.setData, this);
    void this.setData(0);
  }

  protected override onDisable(): void {
    ActivityInfoUpdateEvent.off(this.setData, this);
    this.unschedule(this.onTimer);
  }

  /** Looks at the activity, after news about all activities. */
  protected async setData(value: number): Promise<void> {
    if (value !== 0) return;
    await this.wait(GameModelDataManager.instance.whenKnown());
    const activities = ActivityDataMgr.instance;
    const info = activities.getActivityStatus(this._activityType);
    this._timeLeft = 0;
    this.unschedule(this.onTimer);
    if (!info || !this.checkOpen()) {
      this.notOpen('活动未开启3:');
      // Players who were away in the last phase may still have dialogs of the activity open.
      if (!info && this._isEffect && activities.initEnd) this.onStatusChange(Settle);
      if (activities.initEnd) this.node.destroy();
      else this.hide();
    } else if ([Pre, Effective, Settle].includes(info.status)) {
      this.status = info.status;
      this.enterPhase();
      this.countDownTo(info.endTime);
    } else {
      this.notOpen('活动未开启2:');
      this.node.destroy();
    }
  }

  protected hide(): void {
    this.btn.node.active = false;
    this.node.height = 0;
    this.node.scale = 0;
  }

  protected show(): void {
    this.btn.node.active = true;
    this.node.height = this._height;
    this.node.scale = 1;
  }

  private enterPhase(): void {
    if (this._isEffect) {
      this.log('活动开启:');
      this.doOpen();
      this.show();
    } else if (this._isPre ? this.isShowInPre : this.isShowInSettle) {
      this.show();
      this.notOpen(this._isPre ? '活动预热:' : '活动结算:');
    } else {
      this.hide();
      this.notOpen('活动未开启1:');
    }
  }

  private notOpen(why: string): void {
    this.log(why);
    this.doNotOpen();
  }

  private log(what: string): void {
    Log.Info(what + EActivityType[this._activityType]);
  }

  private countDownTo(endTime: number): void {
    this.endTime = endTime;
    this._timeLeft = secondsUntil(endTime);
    this.schedule(this.onTimer, 1);
    this.onTimer();
  }

  private readonly onTimer = (): void => {
    if (this._timeLeft < 0) {
      this.unschedule(this.onTimer);
      this.scheduleOnce(askForNextPhase, PAUSE);
      return;
    }
    // Timers stand still while the game is in the background, but the clock doesn't.
    this._timeLeft = Math.min(this._timeLeft, secondsUntil(this.endTime)) - 1;
    const isOver = this._timeLeft < 0;
    if (!isOver || !this._isPre) this.timeTxt.text = phaseText(this.status, this._timeLeft, getRemainTimeShort);
    if (isOver) this.onStatusChange(this.status);
  };
}
