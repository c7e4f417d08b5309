import type { Feature } from '../../services/feature';

/** Tells the client what to show. */
export const serverSwitches: Feature = ({ routes, switches }) => {
  routes.get('/mibo/v1/game/challenge/info', ({ uid }) => switches.of(uid));
};
