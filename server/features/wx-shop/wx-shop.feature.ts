/*
 * Lists four items and sells them in two steps: an order is stored under the player's uid, and its
 * gifts are mailed once the order is fulfilled. Items for a video are fulfilled by the player's
 * own request, items for an offer only through the control route. Two tables count what each
 * player has had, one for the day and one for good, and both limits are checked at each step.
 */
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { Daily } from '../../frame/daily';
import { timeOf } from '../../frame/days';
import type { Fields } from '../../frame/fields';
import { Refusal, wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { coins, type Gift, lackingBlocks, propCards } from '../../services/gifts';

const [BY_OFFER, BY_VIDEO] = [0, 1];
const [DAY_USED_UP, LIFE_USED_UP] = [20001, 20002];

/**
 * The `told` half goes to the player as it stands, while `gifts` stays on the server until the
 * mail is sent. A lifeLimit of 0 means no limit, and each item can be had once a day.
 */
const item = (icon: number, title: string, desc: string, buyType: number, gifts: Gift[], lifeLimit = 0) => ({
  told: { id: `item-${icon}`, icon, title, desc, buyType, dailyLimit: 1, lifeLimit },
  gifts,
});
type Item = ReturnType<typeof item>;

/** The shop writes a new line as two characters, `\n`. */
const items = [
  item(3, '神秘装扮', '限定装扮 x1\\n仅限一次', BY_OFFER, [{ id: ItemId.LimitSkinCard }], 1),
  item(1, '闯关补给', '道具卡 x3\\n星球币 x500', BY_OFFER, [propCards(3), coins(500)]),
  item(2, '砖块小礼', '道具卡 x1\\n新砖块 x1', BY_VIDEO, [propCards(1), lackingBlocks(1)]),
  item(4, '一把星球币', '星球币 x200', BY_VIDEO, [coins(200)]),
];

/** WeChat's shop: gifts by mail, for a video or for an offer of which the host tells. */
export const wxShop: Feature = ({ routes, store, clock, switches, mail }) => {
  switches.add({ wx_shop_open: true });
  const today = new Daily<Record<string, number>>(store, clock, 'wxShopToday', {});
  const ever = store.table<Record<string, number>>('wxShopEver');
  const orders = store.table<{ uid: string; itemId: string; isDone?: true }>('wxShopOrders');

  const isOpen = (uid: string): boolean => Boolean(switches.of(uid).wx_shop_open);
  const itemOf = (id: string) => items.find(({ told }) => told.id === id);
  const counts = (uid: string, { told: { id } }: Item) => ({
    currentDailyBuyTimes: today.get(uid)[id] ?? 0,
    currentLifeBuyTimes: ever.get(uid)?.[id] ?? 0,
  });

  // The life limit is checked first, so a player who got the costume today hears 20002, not 20001,
  // which would promise it again for tomorrow.
  function checkLimits(uid: string, wanted: Item): void {
    const { currentDailyBuyTimes, currentLifeBuyTimes } = counts(uid, wanted);
    const { dailyLimit, lifeLimit } = wanted.told;
    if (lifeLimit && currentLifeBuyTimes >= lifeLimit) throw new Refusal(LIFE_USED_UP, 'The player has had this.');
    if (currentDailyBuyTimes >= dailyLimit) throw new Refusal(DAY_USED_UP, 'The player has had this today.');
  }

  function order(uid: string, query: Fields): { id: string; wanted: Item } {
    const wanted = itemOf(query.text('itemId'));
    if (!wanted || !isOpen(uid)) throw wrong('This is not on offer.');
    checkLimits(uid, wanted);
    // Numbers go up with the size of the table: `wx-1`, then `wx-2`. Ids stay unique because no
    // order is deleted here, not even a finished one.
    const id = `wx-${orders.size + 1}`;
    orders.set(id, { uid, itemId: wanted.told.id });
    return { id, wanted };
  }

  /** Sends an order's gifts, once, if this is the way in which its item is earned. */
  function fulfil(id: string, way: number): void {
    const kept = orders.get(id);
    const wanted = kept && itemOf(kept.itemId);
    // An order of the other kind gets the same answer as an unknown one, so confirming a video
    // cannot release the gifts of an offer.
    if (!kept || wanted?.told.buyType !== way) throw wrong('There is no such order.');
    // A repeated confirmation succeeds without a second mail, as it may follow a lost answer.
    if (kept.isDone) return;
    const { uid, itemId } = kept;
    // Checked again, because a player can create several orders before the first is fulfilled.
    // With two open orders for one item, the second stops here.
    checkLimits(uid, wanted);
    // The order is closed and both counts go up before the mail leaves, so a second call finds
    // them already changed.
    orders.set(id, { ...kept, isDone: true });
    today.change(uid, (times) => Object.assign(times, { [itemId]: (times[itemId] ?? 0) + 1 }));
    ever.update(uid, (times = {}) => ({ ...times, [itemId]: (times[itemId] ?? 0) + 1 }));
    mail.send(uid, {
      title: '绿钻活动奖励',
      text: `你的「${wanted.told.title}」送到啦，快收下吧！`,
      gifts: wanted.gifts,
    });
  }

  routes.get('/wx_shop/info', ({ uid }) => ({
    open: isOpen(uid),
    refreshAtSeconds: timeOf(clock.dayNumber + 1) / SECOND,
    list: items.map((each) => ({ ...each.told, ...counts(uid, each) })),
  }));

  routes.get('/wx_shop/create_order', ({ uid, query }) => {
    const { id, wanted } = order(uid, query);
    if (wanted.told.buyType === BY_VIDEO) return { id };
    // No real host knows this server, so its signatures are only words.
    return { signData: JSON.stringify({ outTradeNo: id }), paySig: 'unsigned', signature: 'unsigned' };
  });

  routes.get('/wx_shop/confirm_order', ({ uid, query }) => {
    const id = query.text('orderId');
    // An unknown id gives undefined here and is refused like somebody else's order.
    if (orders.get(id)?.uid !== uid) throw wrong('The player has no such order.');
    fulfil(id, BY_VIDEO);
  });

  // Orders and fulfils in one request. An item that is sold by offer passes the first step and is
  // refused by the second.
  routes.get('/wx_shop/buy_ad_item', ({ uid, query }) => fulfil(order(uid, query).id, BY_VIDEO));

  // This stands in for the notice that the host would send.
  routes.control('offer-taken', ({ body }) => fulfil(body.text('order'), BY_OFFER));
};
