import { randomUUID } from 'node:crypto';
import type { Feature } from '../../services/feature';

/** Whether the server is well and open, what time it is, and which data it holds. */
export const state: Feature = ({ routes, clock, store }) => {
  // Clients wipe what they keep when this changes, as it does with a new store.
  const version = store.table<string>('server').update('dataVersion', (kept) => kept ?? randomUUID());

  routes.open('GET', '/mibo/v1/health', () => 'ok');
  routes.open('GET', '/mibo/v1/server_time', () => ({ utc_ms: clock.now }));
  routes.open('GET', '/mibo/v1/data_version', () => version);
  routes.open('GET', '/mibo/config/server/status', () => ({ status: 0, content: '' }));
};
