import { HeartBeatAckInfo, HeartBeatReqInfo } from '#messages/gateway';
import { type NumberedPacket, packPush, readSocket } from '#schema/frame';
import { SECOND } from '#schema/times';
import type { Failure } from '../failures';
import type { Frame } from '../frame';
import { Connection, closeCodes, type Route, type Wire } from './connection';
import { Lane } from './lane';
import type { Line } from './line';

const SILENCE = 90 * SECOND;
const HEARTBEAT = packPush(new HeartBeatAckInfo(), 0);

/** The player who connects, and the route. */
export interface Caller {
  uid: string;
  route: Route;
  routeId: string;
}

/** Keeps the protocol between a line and its connection: frame numbers, heartbeats, and an end that comes only once. */
export class Link implements Wire {
  readonly connection: Connection;
  /** When the client last said something, in the clock's elapsed time. */
  heardAt: number;
  isOpen = true;
  private readonly lanes: { up: Lane; down: Lane };
  private sent = 0;
  private received = 0;

  constructor(
    { uid, route, routeId }: Caller,
    readonly line: Line,
    private readonly frame: Frame,
    mishap: (way: 'up' | 'down') => Failure | undefined,
    private readonly log: (line: string) => void,
  ) {
    const { store, clock, timers } = frame;
    this.connection = new Connection(uid, route, routeId, this, store);
    this.lanes = { up: new Lane(timers, () => mishap('up')), down: new Lane(timers, () => mishap('down')) };
    this.heardAt = clock.elapsed;
    line.onFrame = (bytes) => this.receive(readSocket(bytes));
    line.onEnd = () => this.end();
    this.watchSilence();
  }

  send(frame: Uint8Array): void {
    if (!this.isOpen) return;
    frame[0] = this.sent++ & 255;
    this.lanes.down.carry(() => this.line.write(frame));
  }

  close(code: number): void {
    if (!this.isOpen) return;
    this.line.close(code);
    this.end();
  }

  /** Features hear of the end now, however long the line takes to close. */
  end(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.frame.sockets.closed(this.connection);
    for (const owner of [this, this.connection, this.lanes.up, this.lanes.down]) this.frame.timers.cancel(owner);
  }

  private receive(packet?: NumberedPacket): void {
    if (!this.isOpen) return;
    this.heardAt = this.frame.clock.elapsed;
    if (!packet) this.refuse('a damaged frame');
    // Heartbeats aren't numbered.
    else if (packet.opcode === HeartBeatReqInfo.N.OpCode) this.line.write(HEARTBEAT);
    // A delayed frame arrives in a timer, and must not become part of the timer's transaction.
    else this.lanes.up.carry(() => this.frame.store.afterWrite(() => this.handle(packet)));
  }

  private handle(packet: NumberedPacket): void {
    if (!this.isOpen) return;
    if (packet.sequence !== (this.received++ & 255)) {
      this.refuse('a frame out of its turn');
      return;
    }
    try {
      this.frame.sockets.received(packet, this.connection);
    } catch {
      this.refuse(`a damaged message with opcode ${packet.opcode}`);
    }
  }

  private refuse(what: string): void {
    this.log(`The route ${this.connection.route} closed a socket for ${what}.`);
    this.close(closeCodes.damaged);
  }

  /** The timer also fires when the clock is set forward. That is no silence, so the elapsed time decides. */
  private watchSilence(): void {
    const left = this.heardAt + SILENCE - this.frame.clock.elapsed;
    if (left > 0) this.frame.timers.after(left, this, () => this.watchSilence());
    else this.connection.close(closeCodes.silent);
  }
}
