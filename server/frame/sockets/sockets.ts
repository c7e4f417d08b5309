import type { Packet } from '#schema/frame';
import { decode, type Posted } from '../messages';
import type { Store } from '../store';
import type { Connection, Route } from './connection';

type Listener = (connection: Connection) => void;

/** What a handler returns goes back on the same connection. */
type Handler<T> = (message: T, connection: Connection) => unknown;

/** Who is connected, and who hears of it. Every greeting, notice and message is a transaction of its own. */
export class Sockets {
  /** The oldest first. */
  private readonly connections = new Set<Connection>();
  private readonly greetings = new Map<Route, Listener>();
  private readonly notices: { route: Route; of: 'open' | 'close'; hear: Listener }[] = [];
  private readonly handlers = new Map<string, { kind: Posted<unknown>; handle: Handler<unknown> }>();

  constructor(
    private readonly store: Store,
    private readonly log: (line: string) => void,
  ) {}

  /** Speaks first on each new connection. A route has one greeting. */
  greet(route: Route, greeting: Listener): void {
    if (this.greetings.has(route)) throw new Error(`Two features greet on the route ${route}.`);
    this.greetings.set(route, greeting);
  }

  /** The listener runs after the greeting. */
  onOpen(route: Route, hear: Listener): void {
    this.notices.push({ route, of: 'open', hear });
  }

  /** The listener runs once for each connection, whatever ended it. */
  onClose(route: Route, hear: Listener): void {
    this.notices.push({ route, of: 'close', hear });
  }

  on<T>(route: Route, kind: Posted<T>, handle: Handler<T>): void {
    const key = `${route} ${kind.N.OpCode}`;
    if (this.handlers.has(key)) throw new Error(`Two features answer ${kind.name} on the route ${route}.`);
    this.handlers.set(key, { kind: kind as Posted<unknown>, handle: handle as Handler<unknown> });
  }

  /** The connections of a route: all, or those of one player. */
  of(route: Route, uid?: string): Connection[] {
    return [...this.connections].filter((each) => each.route === route && (uid === undefined || each.uid === uid));
  }

  members(group: string): Connection[] {
    return [...this.connections].filter(({ groups }) => groups.includes(group));
  }

  /** Sends to all connections that a player has on a route. Does nothing if there is none. */
  push(route: Route, uid: string, message: object): void {
    for (const connection of this.of(route, uid)) connection.send(message);
  }

  /** Sends to the connections that are in a group now. */
  pushToGroup(group: string, message: object, except?: Connection): void {
    for (const member of this.members(group)) if (member !== except) member.send(message);
  }

  /** @internal */
  opened(connection: Connection): void {
    this.connections.add(connection);
    this.attempt(connection, () => this.greetings.get(connection.route)?.(connection));
    this.tell('open', connection);
  }

  /** @internal */
  closed(connection: Connection): void {
    this.connections.delete(connection);
    this.tell('close', connection);
  }

  /** @internal Throws when the packet holds no message of its opcode. */
  received({ opcode, body }: Packet, connection: Connection): void {
    const handler = this.handlers.get(`${connection.route} ${opcode}`);
    if (!handler) {
      this.log(`The route ${connection.route} has no answer to opcode ${opcode}.`);
      return;
    }
    const message = decode(handler.kind, body);
    this.attempt(connection, () => {
      const answer = handler.handle(message, connection);
      if (isMessage(answer)) connection.send(answer);
      return answer;
    });
  }

  private tell(what: 'open' | 'close', connection: Connection): void {
    for (const { route, of, hear } of this.notices) {
      // If a listener has closed the new connection, the next ones don't hear that it was opened.
      const isStale = what === 'open' && !this.connections.has(connection);
      if (route === connection.route && of === what && !isStale) this.attempt(connection, () => hear(connection));
    }
  }

  private attempt({ route }: Connection, work: () => unknown): void {
    try {
      this.store.transaction(work);
    } catch (error) {
      this.log(`A handler of the route ${route} failed: ${(error as Error).stack}`);
    }
  }
}

const isMessage = (value: unknown): value is object => value instanceof Object && 'N' in value.constructor;
