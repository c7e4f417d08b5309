import { ItemId } from '#schema/items';
import { LIMITED_TIME_PACKAGE } from '#schema/packages';
import { DAY, SECOND } from '#schema/times';
import { dayOf } from '../../frame/days';
import { coins, diamonds, propCards } from '../../services/gifts';
import { type Sku, yuan } from '../../services/orders';
import type { Services } from '../../services/services';

/** The fewest days from one offer to the next. */
const PAUSE_DAYS = 3;

const passPackage = {
  name: '通关礼包',
  price: yuan(6),
  oldPrice: yuan(30),
  goods: [coins(1000), propCards(3), { id: ItemId.RandomTreasure }, { id: ItemId.OptionalTreasure }],
};

/** They are offered in turn. */
const skus: (Sku & { skuType?: number })[] = [
  { id: 4001, ...passPackage },
  { id: 4002, ...passPackage },
  { id: 4003, name: '限时礼包', price: yuan(3), goods: [diamonds(60), coins(1000)], skuType: LIMITED_TIME_PACKAGE },
];

interface Offer {
  /** How many the player had before this one. */
  turn: number;
  day: number;
  /** In seconds; 0 once it is bought. */
  end: number;
}

const skuOf = ({ turn }: Offer) => skus[turn % skus.length]!;

/** A won daily game brings a package for a day. Gives a function that tells a player's running offer. */
export function passOffers({ store, clock, players, gameEnded, orders, wallet, extras }: Services) {
  const offers = store.table<Offer>('package-offers');

  function running(uid: string): Offer | undefined {
    const offer = offers.get(uid);
    return offer && offer.end > clock.seconds ? offer : undefined;
  }

  function offerNext(uid: string): void {
    const last = offers.get(uid);
    if (last && clock.dayNumber < last.day + PAUSE_DAYS) return;
    offers.set(uid, { turn: last ? last.turn + 1 : 0, day: clock.dayNumber, end: clock.seconds + DAY / SECOND });
  }

  for (const sku of skus) {
    const isOffered = (uid: string): boolean => {
      const offer = running(uid);
      return offer !== undefined && skuOf(offer) === sku;
    };
    // An order that is paid late leaves a newer offer as it is.
    const onPaid = (uid: string) => isOffered(uid) && offers.set(uid, { ...running(uid)!, end: 0 });
    orders.sell({ ...sku, isOffered, onPaid });
  }

  gameEnded.on(({ uid, kind, won }) => {
    if (kind !== 'daily' || !won || !orders.canPay(uid)) return;
    // A newcomer sees enough new things after the first win.
    if (dayOf(players.get(uid).registered) !== clock.dayNumber) offerNext(uid);
  });
  extras.offerPlayer('package', 'a player to whom a package is offered', offerNext);

  return (uid: string) => {
    const offer = running(uid);
    if (!offer) return undefined;
    const { id: skuId, skuType = 0, price, oldPrice = 0, goods = [] } = skuOf(offer);
    return { skuId, skuType, price, oldPrice, expireTime: offer.end, items: wallet.show(goods) };
  };
}
