import type { Feature } from '../../services/feature';

const day = 86_400;

/** In seconds. A second join within this time is a repeat by a client that got no answer. */
const REPEAT = 150;

/** Notes when players come back, and tells how long they were away. */
export const days: Feature = ({ routes, store, clock, joins, returners }) => {
  const lastTimes = store.table<number>('lastTimes');
  const timesBefore = store.table<number>('timesBefore');

  routes.post('/mibo/v1/game/join_game', ({ uid, body }) => {
    const now = clock.seconds;
    const latest = lastTimes.get(uid) ?? 0;
    const isRepeat = Math.abs(now - latest) < REPEAT;
    const last = isRepeat ? (timesBefore.get(uid) ?? 0) : latest;
    const away = last ? Math.min(30, Math.floor((now - last) / day)) : 0;
    lastTimes.set(uid, now);
    if (!isRepeat) {
      timesBefore.set(uid, last);
      returners.joins(uid, away, body.flag('is_advert_user'));
    }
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
