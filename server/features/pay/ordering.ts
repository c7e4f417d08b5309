/*
 * Takes a pay order from the client's wish to the list of delivered goods. Creation checks the
 * platform, the system and the pace before the order service makes the order, and the answer
 * carries the fields that the host's payment step needs. Payment comes through the `paid` control,
 * or at once for browser players. The client's other messages can only look at an order, cancel it
 * while it is open, or collect the list of paid ones, each within the player's own orders.
 */
import { Item } from '#messages/common';
import {
  C2LS_CreatePayOrder,
  C2LS_GetPayConfig,
  C2LS_PayCancel,
  C2LS_PayDeliver,
  C2LS_QueryPayNotDeliverOrder,
  DeliverOrderInfo,
  EAccountPlatform,
  EOsType,
  EPayOrderState,
  LS2C_CreatePayOrder_Ack,
  LS2C_GetPayConfig_Ack,
  LS2C_PayDeliver_Ack,
  LS2C_QueryPayNotDeliverOrder_Ack,
  OrderMsg,
} from '#messages/pay';
import { SECOND } from '#schema/times';
import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import type { Order } from '../../services/orders';
import { diamondSkus } from './diamonds';
import { APP_ID, hostFields, orderNamed } from './host-fields';

const { PlatformInvalid, PlatformTTFree, PlatformBeta, PlatformOPPO } = EAccountPlatform;
const Creation = LS2C_CreatePayOrder_Ack.AckCode;

const states: Record<Order['state'], EPayOrderState> = {
  open: EPayOrderState.Init,
  cancelled: EPayOrderState.ClientFail,
  paid: EPayOrderState.Paid,
  listed: EPayOrderState.Delivered,
};

/**
 * The part of an order that is told alike at its creation and when the client claims delivery.
 */
const told = ({ id, skuId, price, state }: Order) => ({ orderId: id, skuId, price, state: states[state] });

/** An order's way: made here, paid when its host says so, and listed to the client once. */
export const ordering: Feature = ({ routes, messages, clock, players, orders }) => {
  // Searching only the player's own orders makes another player's order id look like one that
  // doesn't exist.
  const ownOrder = (uid: string, orderId: string) => orders.of(uid).find(({ id }) => id === orderId);

  /** Why no order is made, whatever it is for. */
  function objection(uid: string, { platform, osType, token }: C2LS_CreatePayOrder) {
    // A numeric enum also has its numbers as keys, so `in` refuses platform numbers that the enum
    // doesn't know.
    const isHost = platform in EAccountPlatform && ![PlatformInvalid, PlatformTTFree].includes(platform);
    // The browser platform settles without a host, so it is open only to players whose account is
    // at beta. Otherwise anyone could name it and get goods unpaid.
    if (platform === PlatformBeta ? !players.isAt(uid, 'beta') : !isHost) return Creation.PlatformNotSupport;
    if (platform !== PlatformBeta && (osType === EOsType.None || !(osType in EOsType)))
      return Creation.OsTypeNotSupport;
    if (platform === PlatformOPPO && !token) return Creation.TokenInvalid;
    const last = orders.of(uid).at(-1);
    // An order 999 ms after the last one is too fast, and one after 1000 ms passes. The absolute
    // value keeps a clock that was set far back from blocking the player until it catches up.
    return last && Math.abs(clock.now - last.created) < SECOND ? Creation.CreateTooFast : undefined;
  }

  messages.on('logic', C2LS_CreatePayOrder, (wish, { uid }) => {
    const sku = orders.sku(wish.skuId);
    const code = objection(uid, wish);
    // An objection goes before an unknown SKU, so a bad platform is reported even when the goods
    // don't exist either.
    if (code !== undefined || !sku) return new LS2C_CreatePayOrder_Ack({ code: code ?? Creation.PayConfNotFound });
    const order = orders.create(uid, sku, wish.platform);
    // The order service has the last word, for example when the goods aren't on offer now or their
    // limit is reached.
    if (!order) return new LS2C_CreatePayOrder_Ack({ code: Creation.Fail });
    if (order.platform === PlatformBeta) {
      orders.settle(order.id);
      // A browser's store books its diamonds as soon as the order is made.
      if (diamondSkus.includes(sku)) orders.change(order.id, { state: 'listed' });
    }
    // The system counts here because a WeChat order on a Mac gets a QR code in place of an offer
    // id.
    const fields = { ...told(order), ...hostFields(order, sku, wish.osType) };
    return new LS2C_CreatePayOrder_Ack({ code: Creation.Success, order: new OrderMsg(fields) });
  });

  // This stands in for the notices that the hosts' own servers would send.
  routes.control('paid', ({ body }) => {
    // Takes our own id or the host's form of it, since `orderNamed` strips a leading `host-`.
    if (!orders.settle(orderNamed(body.text('order')))) throw wrong('There is no such order.');
  });

  // The client's word pays no order, and neither does a receipt, which only the host could check.
  messages.on('logic', C2LS_PayDeliver, ({ orderId }, { uid }) => {
    const { Success, OrderNotFound } = LS2C_PayDeliver_Ack.AckCode;
    const order = ownOrder(uid, orderId);
    return new LS2C_PayDeliver_Ack(
      order ? { code: Success, order: new OrderMsg(told(order)) } : { code: OrderNotFound },
    );
  });

  messages.on('logic', C2LS_QueryPayNotDeliverOrder, (_, { uid }) => {
    // The paid orders are gathered before their state changes, so this answer still has them while
    // the next query finds none.
    const due = orders.of(uid).filter(({ state }) => state === 'paid');
    for (const { id } of due) orders.change(id, { state: 'listed' });
    const deliverOrders = due.map(
      ({ id, items }) => new DeliverOrderInfo({ orderId: id, items: items.map((item) => new Item(item)) }),
    );
    const { Success: code } = LS2C_QueryPayNotDeliverOrder_Ack.AckCode;
    return new LS2C_QueryPayNotDeliverOrder_Ack({ code, deliverOrders });
  });

  messages.on('logic', C2LS_PayCancel, (cancel, { uid }) => {
    // An order that is paid or listed stays so when a late cancel arrives. A cancelled one can
    // still be paid by the host's notice.
    if (ownOrder(uid, cancel.orderId)?.state === 'open') orders.change(cancel.orderId, { state: 'cancelled' });
    // Nobody reads the answer.
    return new C2LS_PayCancel();
  });

  messages.on('logic', C2LS_GetPayConfig, () => {
    const { Success: code } = LS2C_GetPayConfig_Ack.AckCode;
    return new LS2C_GetPayConfig_Ack({ code, appId: APP_ID, payPublicKey: 'local' });
  });
};
