import { isPlatform, Platform } from '#core/environment/platform-utils';
import { timers } from '#engine';
import {
  C2LS_PayDeliver,
  C2LS_QueryPayNotDeliverOrder,
  type DeliverOrderInfo,
  EPayOrderState,
  LS2C_PayDeliver_Ack,
  LS2C_QueryPayNotDeliverOrder_Ack,
  type OrderMsg,
} from '#messages/pay';
import { ask } from '#net/ask';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { withoutAnswer } from './create-order';
import { PayGoodsSuccessEvent, SupplementOrderEvent } from './pay.api';

/** Huawei's receipt for a purchase. */
export interface Proof {
  returnCode?: number;
  errMsg?: string;
  inAppPurchaseData?: string;
  inAppDataSignature?: string;
}

/** How often the game asks for paid goods, and for how long, in seconds. */
const usualWait = { interval: 3, limit: 60 };
/** For apps in which players may pay outside the game. They aren't kept waiting for that. */
const shortWait = { interval: 2, limit: 2.5 };

const goodsOf = (listed: DeliverOrderInfo[]) => listed.flatMap(({ items }) => items);

export const isDelivered = ({ state }: OrderMsg): boolean => state === EPayOrderState.Delivered;

/** Fetches the goods of paid orders. The server lists each order only once, so an event passes on everything listed. */
export class Deliveries {
  /** The orders that the buyer is waiting for. All are for the same goods. */
  awaited: readonly OrderMsg[] = [];
  /** Orders whose goods didn't come in time, with the time of the payment. That is −∞ if the app didn't confirm it. */
  readonly late = new Map<OrderMsg, number>();

  /** Asks the server to deliver, and returns its record of the order. The goods come only with a listing. */
  async payDeliver(orderId: string, proof?: Proof): Promise<OrderMsg | undefined> {
    const receipt = proof && {
      errCode: proof.returnCode ?? 0,
      errMsg: proof.errMsg ?? '',
      purchaseData: proof.inAppPurchaseData ?? '',
      signature: proof.inAppDataSignature ?? '',
    };
    const { ack } = await ask('logic', new C2LS_PayDeliver({ orderId, ...receipt }), LS2C_PayDeliver_Ack, {
      toasts: {
        Fail: '交付订单失败',
        OrderNotFound: '订单数据不存在',
        PayTypeInvalid: '支付类型异常',
        ...withoutAnswer('网络异常'),
      },
    });
    return ack?.order ?? undefined;
  }

  /** Asks for the goods at regular intervals, without waiting for slow answers. Returns whether they came in time. */
  checkDeliverOrderPeriodically(order: OrderMsg): Promise<boolean> {
    const { interval, limit } = isPlatform(Platform.wx) || isPlatform(Platform.jd) ? shortWait : usualWait;
    return new Promise((done) => {
      const end = (): void => {
        timers.cancelAll(order);
        done(isDelivered(order));
      };
      const check = (): void => void this.checkDeliverOrder(order).then((isThere) => isThere && end());
      timers.add(order, end, { delay: limit, repeat: 0 });
      timers.add(order, check, { interval });
      check();
    });
  }

  async checkDeliverOrder(order: OrderMsg): Promise<boolean> {
    if (!isDelivered(order)) await this.reqPayNotDeliverOrder(order);
    return isDelivered(order);
  }

  /** Asks for the goods of all paid orders, and for `order` in particular. Returns false without an answer. */
  async reqPayNotDeliverOrder(order?: OrderMsg): Promise<boolean> {
    const { ack } = await ask('logic', new C2LS_QueryPayNotDeliverOrder(), LS2C_QueryPayNotDeliverOrder_Ack, {
      // Without an order the game asks by itself, and the player needn't know that it failed.
      toasts: order && withoutAnswer('网络异常'),
    });
    const { awaited, late } = this;
    if (!ack) {
      // The answer may have listed a late order, and no other one will. So the next counts bring up its chest.
      if ([...late.keys()].some((each) => !isDelivered(each))) ItemDataManager.instance.dueChests++;
      return false;
    }
    for (const known of [order, ...awaited, ...late.keys()]) {
      if (known && ack.deliverOrders.some(({ orderId }) => orderId === known.orderId))
        known.state = EPayOrderState.Delivered;
    }
    const own = ack.deliverOrders.filter(({ orderId }) => awaited.some((each) => each.orderId === orderId));
    const others = ack.deliverOrders.filter((entry) => !own.includes(entry));
    if (own.length > 0) PayGoodsSuccessEvent.emit(awaited[0]!.skuId, goodsOf(own));
    if (others.length > 0 || !order) SupplementOrderEvent.emit(goodsOf(others));
    return true;
  }
}
