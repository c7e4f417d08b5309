import type { Feature } from '../../services/feature';

/** Tells the client what to show. */
export const serverSwitches: Feature = ({ routes, switches }) => {
  // The hall offers no challenge beside the daily game.
  switches.add({ is_open: false, mode: 'none' });

  routes.get('/mibo/v1/game/challenge/info', ({ uid }) => switches.of(uid));
  routes.get('/mibo/v1/game/open_activity', () => ({ world_activity_id: 0 }));
};
