import type { Feature } from '../frame/feature';

/** Counts the ads that players watched. */
export const ads: Feature = ({ routes, store }) => {
  const watched = store.table<number>('ads');

  routes.post('/mibo/v1/game/report/ad', ({ uid }) => {
    watched.update(uid, (count = 0) => count + 1);
  });
};
