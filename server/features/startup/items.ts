/*
 * Answers a player's item list from the wallet, turning its record of counts into rows with
 * numeric ids, and registers a grant with the extras.
 */
import type { Feature } from '../../services/feature';
import { coins, diamonds, propCards } from '../../services/gifts';

/** Tells players how many of each item they own. */
export const itemList: Feature = ({ routes, wallet, extras }) => {
  extras.furnishes((uid) => void wallet.grant(uid, [coins(2680), diamonds(36), propCards(3)]));

  routes.get('/mibo/v1/game/item_list', ({ uid }) => ({
    list: Object.entries(wallet.of(uid)).map(([id, item_count]) => ({ item_id: Number(id), item_count })),
  }));
};
