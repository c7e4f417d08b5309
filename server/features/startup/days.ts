import type { Feature } from '../../services/feature';

const day = 86_400;

/** Notes when players come back, and tells how long they were away. */
export const days: Feature = ({ routes, store, clock, joins, returners }) => {
  const lastTimes = store.table<number>('lastTimes');

  routes.post('/mibo/v1/game/join_game', ({ uid, body }) => {
    const now = Math.floor(clock.now / 1000);
    const last = lastTimes.get(uid) ?? 0;
    lastTimes.set(uid, now);
    const away = last ? Math.min(30, Math.floor((now - last) / day)) : 0;
    returners.joins(uid, away, body.flag('is_advert_user'));
    joins.tell(uid);
    const back = returners.of(uid);
    return {
      last_login_time: last,
      offline_day: away,
      back_flow_type: back?.type ?? 0,
      back_flow_time: back?.time ?? 0,
      back_flow_skin: back?.skin ?? 0,
    };
  });
};
