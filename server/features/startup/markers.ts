import type { Feature } from '../../services/feature';

/** Things that wait to be shown to a player once. */
export const markers: Feature = ({ routes, store }) => {
  const table = store.table<Record<string, number>>('markers');

  routes.get('/mibo/v1/game/get_msg_markers', ({ uid }) =>
    Object.entries(table.get(uid) ?? {}).map(([marker_key, marker_state]) => ({ marker_key, marker_state })),
  );

  routes.post('/mibo/v1/game/remove_msg_marker', ({ uid, body }) => {
    const { [body.text('marker_key')]: _, ...rest } = table.get(uid) ?? {};
    table.set(uid, rest);
  });
};
