import { Daily } from '../../frame/daily';
import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';

/** Counts how often today each prop was earned by sharing: taking three, undoing, shuffling. */
export const shares: Feature = ({ routes, store, clock }) => {
  const today = new Daily(store, clock, 'shares', { 1: { count: 0 }, 2: { count: 0 }, 3: { count: 0 } });

  routes.get('/mibo/v1/game/item/share/info_map', ({ uid }) => ({ item_map: today.get(uid) }));

  routes.post('/mibo/v1/game/item/share/incr', ({ uid, body }) => {
    const id = body.integer('item_id');
    if (id !== 1 && id !== 2 && id !== 3) throw wrong('item_id is no prop.');
    today.change(uid, (counts) => counts[id].count++);
  });
};
