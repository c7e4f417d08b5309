import type { Feature } from '../../services/feature';

/** Tells players how many of each item they own. */
export const itemList: Feature = ({ routes, items }) => {
  routes.get('/mibo/v1/game/item_list', ({ uid }) => ({
    list: Object.entries(items.of(uid)).map(([id, item_count]) => ({ item_id: Number(id), item_count })),
  }));
};
