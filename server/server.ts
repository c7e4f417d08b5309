import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { MINUTE } from '#schema/times';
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
import { Gateway } from './frame/sockets/gateway';
import { Sockets } from './frame/sockets/sockets';
import { Store } from './frame/store';
import { contentFile } from './frame/tables';
import { Timers } from './frame/timers';
import { Visitors } from './frame/visitors';
import type { Feature } from './services/feature';
import { makeServices, type Services } from './services/services';

export interface ServerOptions {
  /** A free one when left out. */
  port?: number;
  /** Where phones reach this server, by a tunnel or a proxy. Their packages were built for this address. */
  publicAddress?: string;
  /** The folder in which the server remembers; without one it forgets all when it ends. */
  data?: string;
  /** The folder of the built page. */
  page?: string;
  /** The folder of the built app, from which apps take their updates. */
  app?: string;
  clock?: ClockSetting;
  /** Activities that are open now, by name, and then repeat as they are planned. */
  activities?: readonly string[];
  /** Names as `--with` takes them: activities too, switches, modes, prepared players. */
  with?: readonly string[];
  /** All activities run as they are planned, as they do for players. Without it only those run that are named. */
  calendar?: boolean;
  /** No resident stands on the hall's meadow. Drawing the crowd takes most tests a third of their time. */
  emptyMeadow?: boolean;
  /** With it the boards are dealt alike in every run. */
  seed?: number;
  /** Features that exist only in a test. */
  features?: readonly Feature[];
  /** Features that are left out, for tests of the frame that need their routes. */
  without?: readonly (keyof typeof features)[];
  /** What fails from the start, by path. */
  failures?: Record<string, Failure>;
  /** Lets tests in other processes set clock and failures over the net. */
  controls?: boolean;
  /** Clients of an older build are told to update. */
  oldestBuild?: number;
  log?(line: string): void;
}

/** A running server. Tests can use all services that its features use. */
export interface GameServer extends Services {
  readonly gateway: Gateway;
  /** Lets every feature give a player what makes its screens worth a picture. */
  furnish(uid: string): void;
  close(): Promise<void>;
}

/** Starts the game server. Only this machine reaches it. */
export async function startServer(options: ServerOptions = {}): Promise<GameServer> {
  const { page = join(built, 'page'), log = () => {} } = options;
  const data = join(import.meta.dirname, 'static');
  const files = new Files([
    ['/content/', join(built, 'content')],
    ['/app/', options.app ?? join(built, 'app')],
    ['/plain/', join(built, 'plain')],
    ['/datas/', data],
    ['/datas_test/', data],
    ['/images/', join(built, 'content'), (name) => contentFile(`images/${name}`)],
    ['/maps/', join(built, 'maps')],
    ['/maps_stack_card/', join(built, 'maps')],
    ['/', page],
  ]);
  const failures = new Failures();
  failures.set(options.failures ?? {});
  const clock = new Clock(options.clock);

  // Clients end idle connections themselves. If the server did, a busy one could cut a request that had just set out.
  const http = createServer({ keepAliveTimeout: 10 * MINUTE });
  http.listen(options.port ?? 0, '127.0.0.1');
  await once(http, 'listening');
  // A second server on the same port has failed by now, so it can't touch the store of the first.
  const store = new Store(options.data, log);
  const timers = new Timers(store, clock, log);
  const visitors = new Visitors();
  const outside = options.publicAddress ? new URL(options.publicAddress) : undefined;
  // Packages aren't web pages. If they name an origin at all, as for a socket, it is the server's own address.
  if (outside) visitors.letIn({ origin: outside.origin, host: outside.hostname });
  const players = new Players(store, clock);
  const routes = new Routes(store, players, clock, options);
  const keys = new Keys(store);
  const messages = new Messages(routes, keys);
  const sockets = new Sockets(store, log);
  const address = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const frame = { address, clock, failures, files, store, timers, visitors, players, keys, routes, messages, sockets };
  const services = makeServices({ ...frame, address: outside?.origin ?? address }, options);
  http.on('request', answerHttp(frame, log));
  const gateway = new Gateway(http, frame, log);

  async function close(): Promise<void> {
    gateway.close();
    timers.close();
    http.closeAllConnections();
    await new Promise((done) => http.close(done));
    store.close();
  }

  try {
    const left: readonly string[] = options.without ?? [];
    const usual = Object.entries(features).flatMap(([name, feature]) => (left.includes(name) ? [] : feature));
    for (const feature of [...usual, controls, ...(options.features ?? [])]) feature(services);
    services.extras.turnOn([...(options.activities ?? []), ...(options.with ?? [])]);
    timers.ring();
  } catch (error) {
    await close();
    throw error;
  }
  return { ...services, address, gateway, furnish: (uid) => services.extras.furnish(uid), close };
}
