import type { Clock } from './clock';
import type { Failures } from './failures';
import type { Files } from './files';
import type { Keys } from './keys';
import type { Messages } from './messages';
import type { Players } from './players';
import type { Routes } from './routes';
import type { Sockets } from './sockets/sockets';
import type { Store } from './store';
import type { Timers } from './timers';
import type { Visitors } from './visitors';

/** The parts of the server that know nothing of the game. */
export interface Frame {
  /** Where players reach the server, without a slash at the end. */
  address: string;
  clock: Clock;
  failures: Failures;
  files: Files;
  store: Store;
  timers: Timers;
  visitors: Visitors;
  players: Players;
  keys: Keys;
  routes: Routes;
  messages: Messages;
  sockets: Sockets;
}
