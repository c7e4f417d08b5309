/*
 * Puts two cards on sale, and once an order is paid adds the card's days to the player's time
 * without ads.
 */
import type { Feature } from '../../services/feature';
import { yuan } from '../../services/orders';

const sold = [
  { id: 1001, name: '免广告月卡', price: yuan(30), days: 30 },
  { id: 1002, name: '免广告周卡', price: yuan(12), days: 7 },
];

/** The cards that end videos for a time. */
export const cards: Feature = ({ orders, adFree }) => {
  // The days are split off because only the payment callback needs them; the rest is the article
  // as orders sells it.
  for (const { days, ...sku } of sold)
    orders.sell({ ...sku, onPaid: (uid) => adFree.add(uid, days, { card: sku.id }) });
};
