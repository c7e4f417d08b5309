import type { Clock } from '../frame/clock';
import type { Failures } from '../frame/failures';
import type { Keys } from '../frame/keys';
import type { Messages } from '../frame/messages';
import type { Players } from '../frame/players';
import type { Routes } from '../frame/routes';
import type { Sockets } from '../frame/sockets';
import type { Store } from '../frame/store';

/** What a feature of the server stands on. */
export interface Ground {
  clock: Clock;
  failures: Failures;
  store: Store;
  players: Players;
  keys: Keys;
  routes: Routes;
  messages: Messages;
  sockets: Sockets;
}

/** Registers what one feature answers. `features.ts` names them all. */
export type Feature = (ground: Ground) => void;
