import type { Clock } from './clock';
import type { Failures } from './failures';
import type { Keys } from './keys';
import type { Messages } from './messages';
import type { Players } from './players';
import type { Routes } from './routes';
import type { Sockets } from './sockets';
import type { Store } from './store';

/** What the server has before it knows anything of the game. */
export interface Frame {
  clock: Clock;
  failures: Failures;
  store: Store;
  players: Players;
  keys: Keys;
  routes: Routes;
  messages: Messages;
  sockets: Sockets;
}
