import { getEnvConfig } from '#core/environment/data-env';
import { RefreshMailList } from '#core/events/event-bus';
import { Log } from '#core/log';
import { deviceStorage } from '#core/save/device-storage';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import { machine } from '#engine';
import type { Answers } from '#host/app-api';
import { showToast } from '#host/sdk';
import type { Fields } from '#host/send';
import { WxSdk } from '#host/wechat/wx-sdk';
import { get } from '#net/server';
import { MINUTE, SECOND } from '#schema/times';
import type { ShopInfo } from './shop-info';

/** What the app's component reports about an offer. */
enum RewardedCode {
  OK = 0,
  NETWORK_FAILED = 1001,
  INNER_ERROR = 1002,
  NOT_LOAD = 1005,
  ORDER_TIMEOUT = 1101,
  ORDER_NO_AVAILABLE = 1102,
  ORDER_DONE = 1103,
  ORDER_CANCEL = 1104,
  ORDER_WAITING = 1105,
}

/** The order for a video has an id. The order for an offer is signed for the app. */
interface ShopOrder {
  id?: string;
  signData?: string;
  paySig?: string;
  signature?: string;
}

/** The app's own window with its offers. */
interface GameRewarded {
  onLoad(call: () => void): void;
  onError(call: (error: { errCode: number }) => void): void;
  load(options: ShopOrder & Answers<unknown> & { complete(): void }): void;
  show(options: Answers<{ errCode: number }>): void;
  destroy(): void;
}

const CACHE_LIFE = 10 * MINUTE;

const limitTexts: Record<number, string> = {
  20001: '今日获取次数已用完，请明日再来。',
  20002: '获取次数已经用完。',
};

/** Talks to the shop's own server, and to the app's window for its offers. */
class WxShopService {
  private component?: GameRewarded;
  private onSuccess = (): void => {};
  private onCancel = (): void => {};

  setOnSuccess(call: () => void): void {
    this.onSuccess = call;
  }

  setOnCancel(call: () => void): void {
    this.onCancel = call;
  }

  /** Makes the app's window, as soon as its plug-in is there. */
  prepare(): GameRewarded | undefined {
    if (this.component) return this.component;
    this.component = WxSdk.getMiniGame()?.createGameRewarded?.<GameRewarded>();
    this.component?.onLoad(() => Log.Info('微信组件加载完成'));
    this.component?.onError((error) => Log.Warn('微信组件出错', RewardedCode[error.errCode] ?? error));
    return this.component;
  }

  destroy(): void {
    this.component?.destroy();
  }

  /** Returns nothing when the server refuses. This and the next three methods reject when it can't be reached. */
  async fetchShopInfo(): Promise<ShopInfo | undefined> {
    const known = cached();
    if (known) return known;
    const reply = await call<ShopInfo>('info');
    if (reply?.err_code !== 0 || !reply.data) return undefined;
    keep(reply.data);
    return reply.data;
  }

  async createOrder(itemId: string): Promise<ShopOrder | undefined> {
    return (await call<ShopOrder>('create_order', { itemId }))?.data ?? undefined;
  }

  /** Called after the video. The server then sends the reward to the mailbox. */
  async confirmOrder(itemId: string, orderId: string) {
    const reply = await call('confirm_order', { itemId, orderId });
    this.renew();
    return reply;
  }

  /** Takes a video's item in one step. Nothing calls this at present. */
  buyAdItem(itemId: string) {
    return call('buy_ad_item', { itemId });
  }

  /** Lets the app make its offer, and tells the player how that ended. */
  async show(itemId: string): Promise<void> {
    try {
      const component = this.prepare();
      if (!component) throw new Error('微信组件没有初始化');
      component.destroy();
      const reply = await call<ShopOrder>('create_order', { itemId });
      // The player has just been told of the limit.
      if (reply && limitTexts[reply.err_code]) return;
      if (!reply?.data) throw new Error('订单创建失败');
      const { signData, paySig, signature } = reply.data;
      await new Promise<unknown>((done) => {
        component.load({ signData, paySig, signature, success: done, fail: done, complete: () => done(null) });
      });
      const result = await new Promise<{ errCode: number } | null>((success) => {
        component.show({ success, fail: () => success(null) });
      });
      this.ended(result?.errCode);
    } catch (error) {
      showToast({ title: `加载商品列表失败：${(error as Error)?.message ?? ''}`, icon: 'error', duration: 2 * SECOND });
    }
  }

  private ended(code?: RewardedCode): void {
    if (code === RewardedCode.ORDER_DONE) showToast({ title: '获得成功，稍后在邮箱查看奖励。', icon: 'success' });
    if (code === RewardedCode.ORDER_WAITING) showToast({ title: '等待获得结果', icon: 'none' });
    if (code === RewardedCode.ORDER_DONE || code === RewardedCode.ORDER_WAITING) this.renew();
    if (code !== RewardedCode.ORDER_CANCEL) return;
    showToast({ title: '用户取消订单', icon: 'none' });
    this.onCancel();
  }

  /** Called after an order, which has changed the item's counts and may bring mail. */
  private renew(): void {
    deviceStorage.remove(STORAGEKEY.WxShopInfoCache);
    RefreshMailList.emit(1);
    this.onSuccess();
  }
}

export const WxShop = new WxShopService();

async function call<Data>(name: string, params?: Fields) {
  const { wxShopHost: host, wxShopId: shopId = '' } = getEnvConfig();
  const reply = await get<Data>({ host, url: `/wx_shop/${name}`, params: { shopId, ...params } });
  const title = limitTexts[reply?.err_code ?? 0];
  if (title) showToast({ title, icon: 'error' });
  return reply;
}

function cached(): ShopInfo | undefined {
  try {
    const { data, expireAt } = JSON.parse(deviceStorage.get(STORAGEKEY.WxShopInfoCache) ?? '{}');
    return expireAt >= machine().date() ? data : undefined;
  } catch {
    return undefined;
  }
}

function keep(data: ShopInfo): void {
  const now = machine().date();
  // The counts begin anew at midnight.
  const left = data.refreshAtSeconds * 1000 - DateManager.instance.serverTime;
  const expireAt = now + (left > 0 ? Math.min(left, CACHE_LIFE) : CACHE_LIFE);
  try {
    deviceStorage.set(STORAGEKEY.WxShopInfoCache, JSON.stringify({ data, expireAt }));
  } catch (error) {
    Log.Warn('商店信息无法缓存', error);
  }
}
