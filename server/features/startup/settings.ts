import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';

type Settings = Record<string, number | string>;

/** What players chose and which one-time hints they have seen. */
export const settings: Feature = ({ routes, store }) => {
  const table = store.table<Settings>('settings');

  routes.get('/mibo/v1/game/get_user_setting', ({ uid }) => table.get(uid) ?? {});

  routes.post('/mibo/v1/game/user_setting', ({ uid, body }) => {
    const key = body.text('set_key');
    if (!/^[a-z][a-z0-9_]{0,63}$/.test(key)) throw wrong('set_key names no setting.');
    const value = ['set_value', 'set_value64'].find((name) => body.has(name));
    // One key at a time: what another device sets meanwhile stays.
    const chosen = value ? body.integer(value) : body.text('set_str_value');
    table.update(uid, (kept) => ({ ...kept, [key]: chosen }));
  });
};
