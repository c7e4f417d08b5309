/*
 * Keeps a running total of watched ads for each player. An HTTP report adds one and a statistics
 * message adds the count it names, both to the same total, which is read back together with the
 * amount from the player's orders.
 */
import {
  C2LS_StatisticsAdd,
  C2LS_StatisticsGet,
  LS2C_StatisticsAdd_Ack,
  LS2C_StatisticsGet_Ack,
} from '#messages/player';
import type { Feature } from '../../services/feature';

/** Counts the ads that players watched to the end. */
export const ads: Feature = ({ routes, messages, store, orders }) => {
  const watched = store.table<number>('ads');
  const add = (uid: string, more: number) => watched.update(uid, (count = 0) => count + more);

  routes.post('/mibo/v1/game/report/ad', ({ uid }) => void add(uid, 1));

  messages.on('logic', C2LS_StatisticsAdd, ({ action, addCount }, { uid }) => {
    // Another action, or a count below one, changes nothing and gets Fail, so the total cannot
    // sink.
    const counts = action === C2LS_StatisticsAdd.Action.WatchAd && addCount > 0;
    if (counts) add(uid, addCount);
    const { Success, Fail } = LS2C_StatisticsAdd_Ack.AckCode;
    return new LS2C_StatisticsAdd_Ack({ code: counts ? Success : Fail });
  });

  messages.on('logic', C2LS_StatisticsGet, (_, { uid }) => {
    const { Success: code } = LS2C_StatisticsGet_Ack.AckCode;
    return new LS2C_StatisticsGet_Ack({ code, totalAdNum: watched.get(uid) ?? 0, payAmount: orders.amount(uid) });
  });
};
