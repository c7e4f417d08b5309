/*
 * Takes WebSocket upgrades on the gateway's paths and carries typed messages between clients and
 * features. A new socket passes the visitor check, the route check and the session check, and is
 * then greeted. Each frame that follows goes to the receiver registered for its path and opcode.
 * Greetings and receivers are looked up when they are needed, so features may register after
 * `listen`. A damaged frame or a failing receiver ends the socket, while an unknown opcode is only
 * logged.
 */
import type { Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { HeartBeatAckInfo, HeartBeatReqInfo } from '#messages/gateway';
import { packPush, readSocket } from '#schema/frame';
import type { Clock } from './clock';
import { decode, type Posted } from './messages';
import type { Players } from './players';
import type { Visitors } from './visitors';

const routes = {
  world: '/gateway/ws',
  planet: '/gateway/ws_planet',
  chat: '/gateway/ws_chat',
};
type Route = keyof typeof routes;

/** Why the server closes a socket. After a kick the client doesn't connect again by itself. */
const closed = { damaged: 1007, kicked: 4001 };

/** One socket of a player. */
export class Connection {
  /**
   * The number for the next frame, from 0 to 255; after 255 comes 0 again.
   */
  private sequence = 0;

  constructor(
    readonly uid: string,
    private readonly socket: WebSocket,
  ) {}

  send(message: object): void {
    // A heartbeat is packed with the current number but doesn't use it up: at 5, a heartbeat and
    // the message after it both get 5.
    this.socket.send(packPush(message, this.sequence));
    // Heartbeats stand outside the count.
    if (!(message instanceof HeartBeatAckInfo)) this.sequence = (this.sequence + 1) & 255;
  }
}

/** The gateway: what it says to a new socket of each route, and what it does with the messages that come. */
export class Sockets {
  private readonly greetings = new Map<string, (connection: Connection) => void>();
  private readonly receivers = new Map<string, (body: Uint8Array, connection: Connection) => void>();

  constructor(
    private readonly players: Players,
    private readonly clock: Clock,
    private readonly log: (line: string) => void,
  ) {
    for (const route of Object.keys(routes) as Route[]) {
      this.on(route, HeartBeatReqInfo, (_, connection) => connection.send(new HeartBeatAckInfo()));
    }
  }

  greet(route: Route, greeting: (connection: Connection) => void): void {
    this.greetings.set(routes[route], greeting);
  }

  on<T>(route: Route, kind: Posted<T>, receive: (message: T, connection: Connection) => void): void {
    const key = `${routes[route]} ${kind.N.OpCode}`;
    // A later receiver for the same route and opcode replaces the earlier one, heartbeats
    // included.
    this.receivers.set(key, (body, connection) => receive(decode(kind, body), connection));
  }

  /** Takes the sockets of an HTTP server. Gives what ends them all. */
  listen(http: Server, visitors: Visitors): () => void {
    // With `noServer`, `ws` waits for the upgrades passed to it below. It fails a socket whose
    // message is larger than 1 MiB.
    const gateway = new WebSocketServer({ noServer: true, maxPayload: 1 << 20 });
    http.on('upgrade', (request, stream, head) => {
      const [path = '', query] = request.url!.split('?');
      // Node's HTTP server leaves an upgraded stream's errors to this listener; an `error` event
      // that nobody hears would end the process.
      stream.on('error', (error) => this.log(`A socket on ${path} failed: ${error.message}`));
      if (!visitors.admits(request)) stream.end('HTTP/1.1 403 Forbidden\r\n\r\n');
      else if (Object.values(routes).includes(path)) {
        gateway.handleUpgrade(request, stream, head, (socket) => this.accept(socket, path, new URLSearchParams(query)));
      } else stream.end('HTTP/1.1 404 Not Found\r\n\r\n');
    });
    return () => {
      for (const socket of gateway.clients) socket.terminate();
    };
  }

  private accept(socket: WebSocket, path: string, query: URLSearchParams): void {
    socket.on('error', (error) => this.log(`A socket on ${path} failed: ${error.message}`));
    const session = this.players.session(query.get('token') ?? '');
    // `session` also finds sessions that have ended, so the end is compared here. A session whose
    // end is exactly now is over.
    if (!session || session.end <= this.clock.now) {
      socket.close(closed.kicked, 'Please log in.');
      return;
    }
    const connection = new Connection(session.uid, socket);
    socket.on('message', (data) => {
      // Errors are caught for each message, so that one client's bad frame costs only its own
      // socket and doesn't escape from the event listener.
      try {
        this.receive(new Uint8Array(data as Buffer), path, connection);
      } catch (error) {
        this.log(`${path} closed a socket: ${(error as Error).stack}`);
        socket.close(closed.damaged);
      }
    });
    this.greetings.get(path)?.(connection);
  }

  private receive(frame: Uint8Array, path: string, connection: Connection): void {
    const packet = readSocket(frame);
    if (!packet) throw new Error('A frame came damaged.');
    const receiver = this.receivers.get(`${path} ${packet.opcode}`);
    if (receiver) receiver(packet.body, connection);
    else this.log(`${path} has no answer to opcode ${packet.opcode}.`);
  }
}
