import { PlatformGiftInfoPb } from '#messages/shop';
import { MailType } from '#schema/mails';
import { coins } from '../../services/gifts';
import type { Ground } from '../../services/ground';

const GIFT = [coins(300)];
const words = { title: '首充谢礼', content: '谢谢你第一次光顾咪波小铺！掌柜的悄悄多包了一份心意，请收下。' };

/** A player's first purchase is thanked for when they next come. Gives what lists a gift, once. */
export function platformGifts({ store, orders, joins, wallet }: Ground) {
  const states = store.table<'granted' | 'listed'>('first-purchase-gifts');

  joins.on((uid) => {
    if (states.get(uid) || orders.paid(uid).length === 0) return;
    wallet.grant(uid, GIFT);
    states.set(uid, 'granted');
  });

  return (uid: string): PlatformGiftInfoPb[] => {
    if (states.get(uid) !== 'granted') return [];
    states.set(uid, 'listed');
    const items = wallet.show(GIFT);
    return [new PlatformGiftInfoPb({ mailType: MailType.Own, ...words, giftItems: items, items })];
  };
}
