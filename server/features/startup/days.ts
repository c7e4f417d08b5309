import type { Feature } from '../../services/feature';

const day = 86_400;

/** Notes when players come back, and tells how long they were away. */
export const days: Feature = ({ routes, store, clock }) => {
  const lastTimes = store.table<number>('lastTimes');

  routes.post('/mibo/v1/game/join_game', ({ uid }) => {
    const now = Math.floor(clock.now / 1000);
    const last = lastTimes.get(uid) ?? 0;
    lastTimes.set(uid, now);
    return {
      last_login_time: last,
      offline_day: last ? Math.min(30, Math.floor((now - last) / day)) : 0,
      back_flow_type: 0,
      back_flow_time: 0,
      back_flow_skin: 0,
    };
  });
};
