import { isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { getItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { formatTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { WxSdk } from '#host/wechat/wx-sdk';
import { EActEntranceContainerType, EActPriority, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';

export const WELFARE_ENTRANCE = 'pop-dialog/dialog-welfare-week/prefab/dialog-welfare-week-btn';

/** Milliseconds until this date and time in the device's time zone. */
const timeUntil = (wallClock: string): number => new Date(wallClock).getTime() - DateManager.instance.serverTime;

/** A button in WeChat that opens the page of the welfare week. The game decides at its start whether to show it. */
export class welfareWeekAct extends BaseAct {
  readonly actType = EActType.WelfareWeek;
  override readonly eventConfigs = [this.event(EActPriority.WelfareWeekAct, '福利周')];
  override readonly entranceConfigs = [this.entrance(WELFARE_ENTRANCE, EActEntranceContainerType.TopRight, 14)];

  /** Doesn't wait for the switches, which may come late and would hold up the other acts. */
  async initAct(): Promise<void> {
    if (isPlatform(Platform.wx)) void GameModelDataManager.instance.whenKnown().then(() => this.begin());
  }

  private begin(): void {
    if (!this.checkOpen()) return;
    if (!WxSdk.compareSDKVersion() || getItem(STORAGEKEY.WelfareWeek)) return;
    this.actState = EActState.Active;
    this.actEntranceVisible = true;
    this.requestFocus(EActPriority.WelfareWeekAct);
  }

  override getRemainTimeStr(): string {
    const left = timeUntil(release.welfareWeek.to);
    if (left <= 0) this.actEntranceVisible = false;
    const [days, hours, minutes] = formatTime(left);
    return left > 0 ? `${days}天${hours}小时${minutes}分后结束` : '';
  }

  override onClickEntrance(): boolean {
    if (isPlatform(Platform.wx)) void WxSdk.openUrl();
    return isPlatform(Platform.wx);
  }

  private checkOpen(): boolean {
    const { from, to } = release.welfareWeek;
    return GameModelDataManager.instance.isOpen('isWxWelfareWeekOpen') && timeUntil(from) <= 0 && timeUntil(to) > 0;
  }
}
