import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';

/** How many days without videos each bundle gives, by its id, which is also its type. */
const bundleDays = new Map([
  [1, 7],
  [2, 30],
]);

enum Status {
  Unpaid = 0,
  Paid = 1,
  Failed = 2,
}

const NOTICE = 'bundle-paid';

/** Times without videos, which the partner's app sells through the phone's own store. */
export const bundles: Feature = ({ routes, store, adFree }) => {
  const orders = store.table<{ uid: string; bundle: number; status: Status }>('bundleOrders');

  function told(order_id: string) {
    const { bundle, status } = orders.get(order_id)!;
    return { order_id, status, bundle_id: bundle, callback_url: `/controls/${NOTICE}`, channel_no: '1' };
  }

  routes.post('/mibo/buy/order/create', ({ uid, body }) => {
    const bundle = body.integer('bundle_id');
    if (!bundleDays.has(bundle)) throw wrong('There is no such bundle.');
    const id = `bundle-${orders.size + 1}`;
    orders.set(id, { uid, bundle, status: Status.Unpaid });
    return { order: told(id) };
  });

  routes.get('/mibo/buy/order/get_info', ({ uid, query }) => {
    const id = query.text('order_id');
    if (orders.get(id)?.uid !== uid) throw wrong('The player has no such order.');
    return { order: told(id), free_ad: adFree.bundleOf(uid) };
  });

  // This stands in for the notice that the store would send.
  routes.control(NOTICE, ({ body }) => {
    const id = body.text('order');
    const order = orders.get(id);
    if (!order) throw wrong('There is no such order.');
    if (order.status === Status.Paid) return;
    const status = body.flag('failed') ? Status.Failed : Status.Paid;
    orders.set(id, { ...order, status });
    if (status === Status.Paid) adFree.add(order.uid, bundleDays.get(order.bundle)!, { bundle: order.bundle });
  });
};
