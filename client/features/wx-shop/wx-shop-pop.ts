import { sleep } from '#core/calls';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { Log } from '#core/log';
import { formatTimeLeft } from '#core/text/time-texts';
import { today } from '#core/time/date-manager';
import type { Label, Node } from '#engine';
import { showToast } from '#host/sdk';
import { mustKnow } from '#net/must-know';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { UiDialogCloseable } from '#ui/dialog';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { AdActionType, AdSource, earnByVideo } from '../ads/ads.api';
import { BuyType, type ShopInfo, type ShopItem } from './shop-info';
import { WxShop } from './wx-shop';
import { isUsedUpToday, type WxShopItem } from './wx-shop-item';

/** The cover goes after this time, even if there is no answer yet. */
const PATIENCE = 10 * SECOND;

const say = (title: string): void => showToast({ title, icon: 'none' });

/** The shop's items, and the two ways to earn one. */
export class WxShopPop extends UiDialogCloseable<ShopInfo> {
  content!: Node;
  addItem!: (parent: Node) => WxShopItem;
  timeLabel!: Label;

  override init({ open, list, refreshAtSeconds }: ShopInfo): void {
    this.content.destroyChildren();
    if (!open) return;
    const format = (left: number): string => `刷新时间：${formatTimeLeft(left)}`;
    countdown(this.timeLabel, refreshAtSeconds, { format, endText: format(0) });
    for (const item of list) this.addItem(this.content).init(item, (tapped) => void this.earn(tapped));
  }

  protected override onLoad(): void {
    OnDayPassedEvent.on(this.beginDay, this);
  }

  /** On a new day players can get yesterday's items again. */
  private readonly beginDay = mustKnow(async () => {
    const info = await this.wait(WxShop.fetchShopInfo());
    if (info) this.init(info);
    return true;
  }, this);

  private async earn(item: ShopItem): Promise<void> {
    if (isUsedUpToday(item)) return say('今日已获得，明天再来吧！');
    showLoading();
    const ended = item.buyType === BuyType.Offer ? WxShop.show(item.id) : this.watchFor(item.id);
    await Promise.race([ended, sleep(PATIENCE)]).finally(hideLoading);
  }

  /** A watched video is confirmed, even if the player has closed the dialog by then. */
  private async watchFor(itemId: string): Promise<void> {
    let orderId: string | undefined;
    try {
      orderId = (await WxShop.createOrder(itemId))?.id;
    } catch (error) {
      return Log.Warn('创建订单失败', error);
    }
    if (!this.isValid) return;
    if (!orderId) return say('订单创建失败！');
    const video = {
      source: AdSource.wxShop,
      source_extra: { action: AdActionType.general },
      fail: () => say('广告拉取失败！'),
    };
    // The date is part of the key, because tomorrow's gift needs another video.
    await earnByVideo(`${itemId} ${today()}`, video, async () => {
      const reply = await WxShop.confirmOrder(itemId, orderId).catch(() => null);
      say(reply?.err_code === 0 ? '奖励已经发放到邮箱，请注意查收' : '订单确认异常！');
      return reply;
    });
  }
}
