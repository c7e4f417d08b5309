import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import type { Failure } from '../failures';
import type { Frame } from '../frame';
import { closeCodes, type Route } from './connection';
import { Line } from './line';
import { type Caller, Link } from './link';

/** Each route's path, and how many sockets a player may have there. */
const routes: Record<Route, { path: string; sockets: number }> = {
  world: { path: '/gateway/ws', sockets: 1 },
  planet: { path: '/gateway/ws_planet', sockets: 1 },
  chat: { path: '/gateway/ws_chat', sockets: 3 },
};

/** How many frames each open line has carried, by the name that a test's client gave the line in its address. */
type Traffic = Record<string, { read: number; written: number }>;

/** Takes the sockets of an HTTP server: lets players in, makes room for them, and fails on demand. */
export class Gateway {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: 1 << 20 });
  /** All lines, with the names that tests gave them. */
  private readonly lines = new Map<Line, string | null>();
  private links: Link[] = [];

  constructor(
    http: Server,
    private readonly frame: Frame,
    private readonly log: (line: string) => void,
  ) {
    http.on('upgrade', (request, stream, head) => this.upgrade(request, stream, head));
    frame.failures.onSet = () =>
      frame.store.afterWrite(() => {
        for (const link of this.openLinks()) if (this.strike(link.connection, link.line)) link.end();
      });
  }

  /** Tells a test whether frames are still on their way. */
  traffic(): Traffic {
    const open = [...this.lines].filter(([line, name]) => name && !line.isClosing);
    return Object.fromEntries(open.map(([{ read, written }, name]) => [name, { read, written }]));
  }

  /** Closes all sockets. Clients will connect again by themselves. */
  close(): void {
    this.server.close();
    for (const link of this.links) link.close(closeCodes.stopping);
    for (const line of this.lines.keys()) line.cut();
  }

  private upgrade(request: IncomingMessage, stream: Duplex, head: Buffer): void {
    const [, path, routeId = '', search] = /^(\/gateway\/\w+)(?:\/([\w-]+))?(?:\?(.*))?$/.exec(request.url!) ?? [];
    const route = (Object.keys(routes) as Route[]).find((name) => routes[name].path === path);
    const complain = ({ message }: Error) => this.log(`A socket on ${path} failed: ${message}`);
    const refuse = (status: string) => void stream.end(`HTTP/1.1 ${status}\r\n\r\n`, () => stream.destroy());
    stream.on('error', complain);

    const query = new URLSearchParams(search);
    const session = this.frame.players.session(query.get('token') ?? '');
    const uid = session && session.end > this.frame.clock.now ? session.uid : '';
    if (!this.frame.visitors.admits(request)) refuse('403 Forbidden');
    else if (!route) refuse('404 Not Found');
    else if (this.failure({ route, uid }, ['refuse'])) refuse('503 Service Unavailable');
    else {
      this.server.handleUpgrade(request, stream, head, (socket) => {
        const line = new Line(socket);
        this.lines.set(line, query.get('line'));
        socket.on('error', complain).on('close', () => this.lines.delete(line));
        this.accept({ uid, route, routeId }, line);
      });
    }
  }

  private accept(caller: Caller, line: Line): void {
    // Without a session the client need not try again.
    if (!caller.uid) line.close(closeCodes.kicked);
    else this.strike(caller, line);
    if (line.isClosing || line.isDead) return;

    const own = this.openLinks().filter(
      ({ connection: { uid, route } }) => uid === caller.uid && route === caller.route,
    );
    if (own.length >= routes[caller.route].sockets)
      own.sort((a, b) => a.heardAt - b.heardAt)[0]!.close(closeCodes.kicked);
    const mishap = (way: 'up' | 'down') => this.failure(caller, ['delay', 'swap', 'drop', 'repeat'], way);
    const link = new Link(caller, line, this.frame, mishap, this.log);
    this.links = [...this.openLinks(), link];
    this.frame.sockets.opened(link.connection);
  }

  private openLinks(): Link[] {
    return this.links.filter(({ isOpen }) => isOpen);
  }

  /** Lets a line fail if a failure is set for it. True when that has ended the line. */
  private strike(caller: Pick<Caller, 'route' | 'uid'>, line: Line): boolean {
    // On a dead line nobody would notice the failure, but it would be used up.
    const { socket, code = closeCodes.closed } =
      (!line.isDead && this.failure(caller, ['silent', 'cut', 'close'])) || {};
    if (socket === 'silent') line.isDead = true;
    if (socket === 'cut') line.cut();
    if (socket === 'close') line.close(code);
    return line.isClosing;
  }

  /** The player's own failure goes before that of the route. */
  private failure({ route, uid }: Pick<Caller, 'route' | 'uid'>, kinds: Failure['socket'][], way = 'down') {
    const fits = (failure: Failure) => kinds.includes(failure.socket) && (failure.way ?? 'down') === way;
    const { path } = routes[route];
    return this.frame.failures.next(`${path} ${uid}`, fits) ?? this.frame.failures.next(path, fits);
  }
}
