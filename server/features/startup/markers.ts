import type { Feature } from '../../services/feature';

/** Tells what waits to be shown to a player, and hears that it was. */
export const markers: Feature = ({ routes, markers }) => {
  routes.get('/mibo/v1/game/get_msg_markers', ({ uid }) =>
    Object.entries(markers.of(uid)).map(([marker_key, marker_state]) => ({ marker_key, marker_state })),
  );

  routes.post('/mibo/v1/game/remove_msg_marker', ({ uid, body }) => markers.remove(uid, body.text('marker_key')));
};
