import { reportTACommon } from '#core/analytics/analytics';
import { hasPassed, sleep } from '#core/calls';
import { checkIsTest } from '#core/environment/data-env';
import { getPlatform, isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { PayState } from '#core/player/pay-state';
import { DateManager } from '#core/time/date-manager';
import { machine, timers } from '#engine';
import { setOffShow, setOnShow } from '#host/sdk';
import type { Item } from '#messages/common';
import { C2LS_PayCancel, EOsType, EPayOrderState, type OrderMsg } from '#messages/pay';
import { postToLogicServerNotAck } from '#net/messages';
import { MINUTE } from '#schema/times';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { catchUp } from '#ui/reward/catch-up';
import { createOrder } from './create-order';
import { Deliveries, isDelivered } from './deliveries';
import { smallPaymentTT } from './douyin-steps';
import { hostSteps } from './host-steps';
import { HuaweiShop } from './huawei-shop';
import { PayGoodsSuccessEvent, type PayManager, type Purchase, SupplementOrderEvent } from './pay.api';
import { PayRecords } from './pay-records';
import type { Payment } from './payment';

/** After this time the game stops waiting for a cash desk, or for paid goods. Both may still come later. */
const PATIENCE = 5 * MINUTE;
/**
 * Seconds until the player may go on while a cash desk is silent: after it was opened, and after the return from it.
 */
const [SILENCE, RETURNED] = [10, 1];

/** Runs every purchase, one at a time: an order at our server, the payment in the app, the wait for the goods. */
export class PayDataMgr extends PayRecords implements PayManager {
  static readonly instance = new PayDataMgr();
  private isBuying = false;
  /** Covers and uncovers the buyer's screen. */
  private cover: Purchase['busy'];
  /** An order is being processed. */
  private payCD = false;
  private readonly deliveries = new Deliveries();
  private readonly huawei = new HuaweiShop(this.deliveries);

  async buy(skuId: number, { busy, goods = this.receive, toast = '购买成功' }: Purchase = {}): Promise<boolean> {
    if (!PayState.instance.payOpen) return false;
    if (this.isBuying) return refuse('正在购买中，请稍后');
    this.isBuying = true;
    this.cover = busy;
    busy?.(true);
    const newGame = InPlay.watch();
    const stopHearing = PayGoodsSuccessEvent.on((delivered, items) => {
      if (delivered !== skuId) return;
      ItemDataManager.instance.showAfter(newGame(), items);
      goods(items);
    });
    const isBought = await this.payOrder(skuId);
    stopHearing?.();
    this.isBuying = false;
    this.cover = undefined;
    busy?.(false);
    if (!isBought) return false;
    tell(toast);
    return true;
  }

  async payOrder(skuId: number): Promise<boolean> {
    if (!(await this.getConfigCanPay())) return false;
    if (this.payCD) return refuse('上一个订单处理中，请稍后重试！');
    const hasCashDesk = this.getPayOsType() !== EOsType.None;
    if (!hasCashDesk && !checkIsTest()) return refuse('该设备暂不支持支付，请前往手机端进行支付！');
    this.payCD = true;
    try {
      const earlier = await this.settleLate(skuId);
      if (earlier !== undefined) return earlier;
      const created = await createOrder(skuId);
      if (!created || !hasCashDesk) return Boolean(created);
      if (!created.order?.orderId) return false;
      this.deliveries.awaited = [created.order];
      return await this.processOrder(created.order, created.sandbox);
    } catch (error) {
      Log.Error('购买失败', error);
      return false;
    } finally {
      this.payCD = false;
      this.deliveries.awaited = [];
      // In a browser an order is paid when it is made, even if its answer was lost. So its goods are fetched here.
      if (!hasCashDesk) void this.supplementOrder();
    }
  }

  async supplementOrder(): Promise<boolean> {
    if (!isPlatform(Platform.hw)) return this.deliveries.reqPayNotDeliverOrder();
    if (!(await this.getConfigCanPay())) return false;
    await this.huawei.redeliver();
    return true;
  }

  async smallPayment(count: number): Promise<boolean> {
    return isPlatform(Platform.tt) && smallPaymentTT(count);
  }

  private async getConfigCanPay(): Promise<boolean> {
    return !isPlatform(Platform.hw) || this.huawei.getConfigCanPay();
  }

  private readonly receive = (items: Item[]): void => {
    const { awaited, late } = this.deliveries;
    // Late goods may be counted by now, and their chest may have opened.
    if (late.has(awaited[0]!)) SupplementOrderEvent.emit(items);
    else void ItemDataManager.instance.receiveReward(items);
    // Counts that were fetched since the payment contain the goods already, so the game asks for the counts.
    void ItemDataManager.instance.learnItems();
  };

  /**
   * Keeps players from paying twice for goods that are late. Returns true when those have come, false while they are
   * on their way, and undefined when the player may order again.
   */
  private async settleLate(skuId: number): Promise<boolean | undefined> {
    const { deliveries } = this;
    const orders = [...deliveries.late.keys()].filter((order) => order.skuId === skuId && !isDelivered(order));
    const last = orders.at(-1);
    if (!last) return undefined;
    deliveries.awaited = orders;
    const isCharged = !hasPassed(PATIENCE, deliveries.late.get(last)!);
    const known = await deliveries.payDeliver(last.orderId);
    const isAnswered = await deliveries.reqPayNotDeliverOrder(last);
    deliveries.awaited = [];
    // The server has listed the order, but that answer was lost. The player owns the goods already.
    if (known && isDelivered(known)) {
      last.state = known.state;
      void ItemDataManager.instance.learnItems();
    }
    const come = orders.find(isDelivered);
    if (come) return this.checkDeliverOrderContinue(come);
    const isComing = isCharged && (!known || [EPayOrderState.Init, EPayOrderState.Paid].includes(known.state));
    return isAnswered && !isComing ? undefined : this.tellLate();
  }

  private async processOrder(order: OrderMsg, sandbox: number): Promise<boolean> {
    const payment = await this.payment(order, sandbox);
    // An order that was listed meanwhile is paid, whatever the app says.
    if (!payment.isPaid && !isDelivered(order)) {
      reqPayCancel(order, payment);
      return false;
    }
    await this.deliveries.payDeliver(order.orderId, payment.proof);
    if (!(await this.checkDeliverOrderContinue(order))) {
      this.deliveries.late.set(order, payment.isCharged ? machine().date() : Number.NEGATIVE_INFINITY);
      return false;
    }
    if (payment.proof) void this.huawei.consumingOrder(order, payment.proof);
    return true;
  }

  /** Opens the app's cash desk. If that is silent, the player may go on, while the order waits in the background. */
  private async payment(order: OrderMsg, sandbox: number): Promise<Payment> {
    const goOnIn = (delay: number) => timers.add(order, () => this.cover?.(false), { delay, repeat: 0 });
    const returned = () => goOnIn(RETURNED);
    goOnIn(SILENCE);
    setOnShow(returned, this);
    try {
      const step = isPlatform(Platform.hw) ? this.huawei.paymentHW(order) : hostSteps[getPlatform()]?.(order, sandbox);
      if (!step) return { isPaid: false };
      const payment = await Promise.race([step, sleep(PATIENCE)]);
      if (payment) this.cover?.(true);
      return payment ?? { isPaid: true };
    } catch (error) {
      Log.Warn('支付失败', error);
      return { isPaid: false };
    } finally {
      setOffShow(returned, this);
      timers.cancelAll(order);
    }
  }

  private tellLate(): false {
    // The server lists an order only once. If that answer was lost, the player owns the goods already.
    ItemDataManager.instance.dueChests++;
    catchUp();
    void this.reqUserCardInfo();
    return refuse('订单发货延迟，请稍后查收');
  }

  private async checkDeliverOrderContinue(order: OrderMsg): Promise<boolean> {
    if (!(await this.deliveries.checkDeliverOrderPeriodically(order))) return this.tellLate();
    const { orderId: billno, skuId, price } = order;
    reportTACommon('pay', {
      billno,
      channel: getPlatform(),
      createtime: DateManager.instance.serverSeconds,
      money: price / 100,
      sku_id: skuId || '',
      platform: this.getPayOsType(),
      result: 1,
      price,
    });
    return true;
  }
}

function refuse(why: string): false {
  tell(why);
  return false;
}

function reqPayCancel({ orderId }: OrderMsg, { errCode, errMsg }: Payment): void {
  const cancel = new C2LS_PayCancel({ orderId, errCode: Number(errCode) || 0, errMsg: `${errMsg ?? ''}` });
  postToLogicServerNotAck(cancel).catch((error) => Log.Warn('取消订单失败', error));
}
