import { afterAll } from 'vitest';
import { headless, watchSockets } from '#engine/testing';
import { startServer } from '../../server/server';
import { connect } from './connect';
import { login } from './login';
import { init } from './server';

/** Lets the tests of a file play on a server of their own, where a player has just logged in. */
export async function enterServer(options?: Parameters<typeof startServer>[0]) {
  const server = await startServer(options);
  afterAll(() => server.close());
  const machine = Object.assign(headless(), { origin: server.address });
  watchSockets(() => server.gateway.traffic());
  connect();
  await init(1069);
  await login();
  return { server, machine };
}
