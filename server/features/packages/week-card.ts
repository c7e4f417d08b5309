/*
 * Runs the offer of the week card from a returner's first video to the purchase. The report of
 * that video writes the player's one row in `steps`, and the answers to the client and the order
 * service both read the offer from that row through `offerFor`. Payment adds seven days without
 * videos.
 */
import {
  C2LS_UaWeekCardAd,
  C2LS_UaWeekCardInfo,
  C2LS_UaWeekCardView,
  LS2C_UaWeekCardAd_Ack,
  LS2C_UaWeekCardInfo_Ack,
  LS2C_UaWeekCardView_Ack,
} from '#messages/shop';
import { EReturnType } from '#schema/returning';
import { DAY, SECOND } from '#schema/times';
import type { Feature } from '../../services/feature';
import { yuan } from '../../services/orders';

const SKU = 1003;

/** Players whom an advertisement brought back, and who quit their first video, are offered the week card for a day. */
export const weekCard: Feature = ({ messages, store, clock, orders, adFree, returners, extras }) => {
  /** Players whose first video is over. `end` is in seconds, and 0 for players who watched it. */
  const steps = store.table<{ end: number; isViewed: boolean }>('week-card-offers');

  // Checked anew at each request, so a player whose return has another type gets Fail even when a
  // row is stored.
  const isMeant = (uid: string) => returners.of(uid)?.type === EReturnType.Advert30 && orders.canPay(uid);

  function offerFor(uid: string) {
    const expireBuyTime = steps.get(uid)?.end ?? 0;
    // Without a row, or after a watched video, the end is 0 and lies in the past. A paid card
    // closes the offer before its time is up.
    const canBuy = expireBuyTime > clock.seconds && orders.paid(uid, SKU).length === 0;
    return { canBuy, expireBuyTime, skuId: canBuy ? SKU : 0 };
  }

  orders.sell({
    id: SKU,
    name: '限时周卡',
    price: yuan(6),
    oldPrice: yuan(12),
    limit: 1,
    // The same test as in the answers, so the card can't be ordered once the client is told that
    // it is gone.
    isOffered: (uid) => offerFor(uid).canBuy,
    onPaid: (uid) => adFree.add(uid, 7, { card: SKU }),
  });

  messages.on('logic', C2LS_UaWeekCardInfo, (_, { uid }) => {
    const { Success, Fail } = LS2C_UaWeekCardInfo_Ack.AckCode;
    if (!isMeant(uid)) return new LS2C_UaWeekCardInfo_Ack({ ackCode: Fail });
    return new LS2C_UaWeekCardInfo_Ack({ ackCode: Success, isViewed: steps.get(uid)?.isViewed, ...offerFor(uid) });
  });

  messages.on('logic', C2LS_UaWeekCardAd, ({ isViewedAd }, { uid }) => {
    const { Success, Fail } = LS2C_UaWeekCardAd_Ack.AckCode;
    if (!isMeant(uid)) return new LS2C_UaWeekCardAd_Ack({ ackCode: Fail });
    // The first video decides for good: a row with end 0 is still a row, so quitting a later video
    // opens nothing. A quit at second 1000 sets the end to 87400.
    if (!steps.get(uid)) steps.set(uid, { isViewed: isViewedAd, end: isViewedAd ? 0 : clock.seconds + DAY / SECOND });
    return new LS2C_UaWeekCardAd_Ack({ ackCode: Success, ...offerFor(uid) });
  });

  messages.on('logic', C2LS_UaWeekCardView, (_, { uid }) => {
    const step = steps.get(uid);
    // The end is copied as it is, so viewing the offer neither prolongs nor closes it.
    if (step) steps.set(uid, { ...step, isViewed: true });
    return new LS2C_UaWeekCardView_Ack({ ackCode: LS2C_UaWeekCardView_Ack.AckCode[step ? 'Success' : 'Fail'] });
  });

  extras.offerPlayer('week-card', 'a player to whom the week card is offered', (uid) => {
    if (!isMeant(uid)) returners.begin(uid, EReturnType.Advert30);
    returners.takeWelcome(uid);
    // An existing row is kept, so this doesn't renew an offer that has run out.
    if (!steps.get(uid)) steps.set(uid, { isViewed: true, end: clock.seconds + DAY / SECOND });
  });
};
