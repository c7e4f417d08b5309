import type { Feature } from '../../services/feature';

/** Which of the client's features are on. One that isn't named keeps the client's own default, for most that is off. */
const switches = {
  is_open: false,
  mode: 'none',
  big_mibo_circle: false,
  race_open: false,
};

/** Tells the client what to show. */
export const serverSwitches: Feature = ({ routes }) => {
  routes.get('/mibo/v1/game/challenge/info', () => switches);
  routes.get('/mibo/v1/game/open_activity', () => ({ world_activity_id: 0 }));
};
