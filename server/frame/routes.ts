import type { Clock } from './clock';
import type { Fields } from './fields';
import { Notice } from './notice';
import type { Players, Session } from './players';
import { Refusal, refusals } from './refusal';
import type { Store } from './store';

interface Call {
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
 * What a handler returns is the reply's data; bytes are the whole reply. If it throws, nothing that it wrote is kept.
 * If it returns a `Refusal`, the request is refused, and what it wrote is kept.
 */
type Handler<C> = (call: C) => unknown;

/** What the server answers at each path. Paths are for players with a session, unless they are opened to everybody. */
export class Routes {
  private readonly handlers = new Map<string, Handler<Call>>();
  private readonly arrivals = new Notice<[uid: string]>();
  /** The listener hears of every request of a player before the request is handled. */
  readonly beforeEach = this.arrivals.on;

  constructor(
    private readonly store: Store,
    private readonly players: Players,
    private readonly clock: Clock,
    private readonly options: { oldestBuild?: number; controls?: boolean },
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

  /** For requests whose sender logs in and asks again by itself when the session is invalid. */
  getAgain(path: string, handler: Handler<PlayerCall>): void {
    this.open('GET', path, (call) => handler(this.enter(call, refusals.sessionInvalid)));
  }

  postAgain(path: string, handler: Handler<PlayerCall>): void {
    this.open('POST', path, (call) => handler(this.enter(call, refusals.sessionInvalid)));
  }

  /** A lever for tests outside the server's process: `PUT /controls/<name>`, only if the server has controls. */
  control(name: string, handler: Handler<Call>): void {
    if (this.options.controls) this.open('PUT', `/controls/${name}`, handler);
  }

  private enter(call: Call, invalid?: number): PlayerCall {
    if (call.build && call.build < (this.options.oldestBuild ?? 0))
      throw new Refusal(refusals.versionLow, 'Please update the game.');
    const session = this.players.session(call.token);
    if (!session) throw new Refusal(invalid ?? refusals.tokenUnknown, 'Please log in.');
    if (session.end <= this.clock.now) throw new Refusal(invalid ?? refusals.tokenExpired, 'Please log in again.');
    this.arrivals.tell(session.uid);
    return { ...call, uid: session.uid, session };
  }
}
