import type { Clock } from './clock';
import type { Fields } from './fields';
import type { Players, Session } from './players';
import { Refusal, refusals } from './refusal';
import type { Store } from './store';

export interface Call {
  readonly query: Fields;
  readonly body: Fields;
  readonly token: string;
  /** The client's build number, 0 when it doesn't say. */
  readonly build: number;
}

export interface PlayerCall extends Call {
  readonly uid: string;
  readonly session: Session;
}

/**
 * What a handler gives is the reply's data; bytes are the whole reply. If it throws, nothing that it wrote is kept:
 * a `Refusal` that is returned refuses and keeps it.
 */
export type Handler<C> = (call: C) => unknown;

/** What the server does at which path. Paths are for players with a session, unless they are opened to everybody. */
export class Routes {
  private readonly handlers = new Map<string, Handler<Call>>();

  constructor(
    private readonly store: Store,
    private readonly players: Players,
    private readonly clock: Clock,
    private readonly oldestBuild: number,
  ) {}

  find(method: string, path: string): Handler<Call> | undefined {
    return this.handlers.get(`${method} ${path}`);
  }

  open(method: 'GET' | 'POST' | 'PUT', path: string, handler: Handler<Call>): void {
    const key = `${method} ${path}`;
    if (this.handlers.has(key)) throw new Error(`Two features answer ${key}.`);
    this.handlers.set(key, (call) => this.store.transaction(() => handler(call)));
  }

  get(path: string, handler: Handler<PlayerCall>): void {
    this.open('GET', path, (call) => handler(this.enter(call)));
  }

  post(path: string, handler: Handler<PlayerCall>): void {
    this.open('POST', path, (call) => handler(this.enter(call)));
  }

  /** For senders that log in and ask again by themselves when they hear that the session is invalid. */
  getAgain(path: string, handler: Handler<PlayerCall>): void {
    this.open('GET', path, (call) => handler(this.enter(call, refusals.sessionInvalid)));
  }

  postAgain(path: string, handler: Handler<PlayerCall>): void {
    this.open('POST', path, (call) => handler(this.enter(call, refusals.sessionInvalid)));
  }

  private enter(call: Call, invalid?: number): PlayerCall {
    if (call.build && call.build < this.oldestBuild) throw new Refusal(refusals.versionLow, 'Please update the game.');
    const session = this.players.session(call.token);
    if (!session) throw new Refusal(invalid ?? refusals.tokenUnknown, 'Please log in.');
    if (session.end <= this.clock.now) throw new Refusal(invalid ?? refusals.tokenExpired, 'Please log in again.');
    return { ...call, uid: session.uid, session };
  }
}
