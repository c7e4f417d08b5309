import { PlatformGiftInfoPb } from '#messages/shop';
import { MailType } from '#schema/mails';
import { SECOND } from '#schema/times';
import { coins } from '../../services/gifts';
import type { Services } from '../../services/services';

const GIFT = [coins(300)];
const words = { title: '首充谢礼', content: '谢谢你第一次光顾咪波小铺！掌柜的悄悄多包了一份心意，请收下。' };

/** How long a gift stays on the list, because the first answer may be lost. */
const GRACE = 10 * SECOND;

/** Players get a gift for their first purchase when they next join. Gives a function that lists the gift, once. */
export function platformGifts({ store, orders, joins, wallet, clock }: Services) {
  /** Whether the gift is granted, or when it was first listed, in ms. */
  const states = store.table<'granted' | number>('first-purchase-gifts');

  joins.on((uid) => {
    if (states.get(uid) || orders.paid(uid).length === 0) return;
    wallet.grant(uid, GIFT);
    states.set(uid, 'granted');
  });

  return (uid: string): PlatformGiftInfoPb[] => {
    const state = states.get(uid);
    if (state === 'granted') states.set(uid, clock.now);
    else if (!(clock.now - Number(state) < GRACE)) return [];
    const items = wallet.show(GIFT);
    return [new PlatformGiftInfoPb({ mailType: MailType.Own, ...words, giftItems: items, items })];
  };
}
