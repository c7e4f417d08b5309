import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { controls } from './controls';
import * as features from './features';
import { built } from './frame/built';
import { Clock, type ClockSetting } from './frame/clock';
import { type Failure, Failures } from './frame/failures';
import { Files } from './frame/files';
import { answerHttp } from './frame/http';
import { Keys } from './frame/keys';
import { Messages } from './frame/messages';
import { Players } from './frame/players';
import { Routes } from './frame/routes';
import { Sockets } from './frame/sockets';
import { Store } from './frame/store';
import { type Ground, layGround } from './services/ground';

export interface ServerOptions {
  /** A free one when left out. */
  port?: number;
  /** The folder in which the server remembers; without one it forgets all when it ends. */
  data?: string;
  /** The folder of the built page. */
  page?: string;
  clock?: ClockSetting;
  /** What fails from the start, by path. */
  failures?: Record<string, Failure>;
  /** Lets tests in other processes set clock and failures over the net. */
  controls?: boolean;
  /** Clients of an older build are told to update. */
  oldestBuild?: number;
  log?(line: string): void;
}

/** A running server. Tests reach all that its features stand on. */
export interface GameServer extends Ground {
  /** Where it listens, without a slash at the end. */
  readonly address: string;
  close(): Promise<void>;
}

/** Starts the game server. Only this machine reaches it. */
export async function startServer(options: ServerOptions = {}): Promise<GameServer> {
  const { page = join(built, 'page'), log = () => {} } = options;
  const data = join(import.meta.dirname, 'static');
  const files = new Files([
    ['/content/', join(built, 'content')],
    ['/datas/', data],
    ['/datas_test/', data],
    ['/maps/', join(built, 'maps')],
    ['/maps_stack_card/', join(built, 'maps')],
    ['/', page],
  ]);
  const failures = new Failures();
  failures.set(options.failures ?? {});
  const clock = new Clock(options.clock);

  const http = createServer();
  http.listen(options.port ?? 0, '127.0.0.1');
  await once(http, 'listening');
  // Only now, for a second server on the same port must not touch the store of the first.
  const store = new Store(options.data, log);
  const players = new Players(store, clock);
  const routes = new Routes(store, players, clock, options.oldestBuild ?? 0);
  const keys = new Keys(store);
  const messages = new Messages(routes, keys);
  const sockets = new Sockets(players, clock, log);
  const ground = layGround({ clock, failures, store, players, keys, routes, messages, sockets });
  for (const feature of Object.values(features)) feature(ground);
  if (options.controls) controls(ground);
  http.on('request', answerHttp(routes, files, failures, log));
  const endSockets = sockets.listen(http);

  return {
    ...ground,
    address: `http://127.0.0.1:${(http.address() as AddressInfo).port}`,
    async close() {
      endSockets();
      http.closeAllConnections();
      await new Promise((done) => http.close(done));
      store.close();
    },
  };
}
