import { Log } from '#core/log';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component, type Label } from '#engine';
import { type ActivityStatusInfo, EActivityStatus, EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from '../activity-data-mgr';
import { askForNextPhase, phaseText, secondsUntil } from './phase-time';

const { Pre, Effective, Settle } = EActivityStatus;

/** Seconds from the end of a phase until the server is asked for the next one. */
const PAUSE = 11.5;

/** A button that is there while an activity is announced or open, and does something else in each phase. */
export class ActivityMainBtn extends Component {
  /** On a node below the root. The root goes on running while the button is hidden. */
  mainBtn!: UiButton;
  remainTimeLabel: Label | null = null;
  isShowBtnWhenSettle = false;
  activityType = EActivityType.InvalidActivity;
  /** The server's switch that must be on, by the server's name for it. */
  activitySwitchKey = 'none';

  private _height = 0;

  protected get info(): ActivityStatusInfo | undefined {
    return ActivityDataMgr.instance.getActivityStatus(this.activityType);
  }

  protected openActivity(): void {
    this.show();
  }

  protected preActivity(): void {
    this.show();
  }

  /** Without `isShowBtnWhenSettle` a button that is shown already stays, but a hidden one doesn't appear. */
  protected settleActivity(): void {
    if (this.isShowBtnWhenSettle) this.show();
  }

  protected noActivity(): void {
    this.hide();
  }

  /** Hook: the switch is off, and the button hidden. */
  protected noOnSwitch(): void {}

  protected onTouchMainBtnWhenPre(): void {}

  protected onTouchMainBtnWhenOpen(): void {}

  protected onTouchMainBtnWhenSettle(): void {}

  protected override onLoad(): void {
    this._height = this.node.height;
    ActivityInfoUpdateEvent.on(this.onActivityStateUpdate, this);
  }

  protected override onStart(): void {
    this.mainBtn.onClick(() => this.onTouchMainBtn(), SECOND);
  }

  protected override onEnable(): void {
    if (this.remainTimeLabel) this.remainTimeLabel.text = '';
    this.hide();
    void this.onActivityStateUpdate(0);
  }

  /** Looks at the switch and the activity, after news about all activities. */
  protected async onActivityStateUpdate(value: number): Promise<void> {
    if (value !== 0) return;
    const switches = GameModelDataManager.instance;
    await this.wait(switches.whenKnown());
    this.unschedule(this.countDown);
    if (this.activitySwitchKey !== 'none' && !switches.getActivityServerInfo(this.activitySwitchKey)) {
      this.hide();
      return this.noOnSwitch();
    }
    Log.Info('--活动状态更新--');
    const status = this.info?.status;
    if (status === Pre) this.preActivity();
    else if (status === Effective) this.openActivity();
    else if (status === Settle) this.settleActivity();
    else return this.noActivity();
    this.schedule(this.countDown, 1);
    this.countDown();
  }

  protected hide(): void {
    this.setShown(false);
  }

  protected show(): void {
    this.setShown(true);
  }

  private setShown(isShown: boolean): void {
    this.node.opacity = isShown ? 255 : 0;
    this.node.height = isShown ? this._height : 0;
    this.mainBtn.setState(isShown);
    this.mainBtn.node.active = isShown;
  }

  private onTouchMainBtn(): void {
    const status = this.info?.status;
    if (status === Pre) this.onTouchMainBtnWhenPre();
    else if (status === Effective) this.onTouchMainBtnWhenOpen();
    else if (status === Settle) this.onTouchMainBtnWhenSettle();
  }

  private readonly countDown = (): void => {
    const { info } = this;
    if (!info || !this.mainBtn.isRunning) return;
    const left = secondsUntil(info.endTime);
    if (this.remainTimeLabel) this.remainTimeLabel.text = phaseText(info.status, left);
    if (left >= 0) return;
    this.unschedule(this.countDown);
    this.scheduleOnce(askForNextPhase, PAUSE);
  };
}
