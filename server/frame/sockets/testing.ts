import { once } from 'node:events';
import { onTestFinished } from 'vitest';
import { WebSocket } from 'ws';
import { type Packet, packSocket, readPush } from '#schema/frame';
import type { Posted } from '../messages';

/** A question that changes nothing, and the class of its answer. Everything that was sent before has come by then. */
type Echo = readonly [question: object, Answer: Posted<unknown>];

/** A socket on which a test says whatever it wants, also what no client would. It closes with the test. */
export class TestSocket {
  private packets: Packet[] = [];
  private sequence = 0;

  private constructor(
    private readonly socket: WebSocket,
    private readonly echo: Echo,
  ) {
    socket.on('message', (data) => this.packets.push(readPush(new Uint8Array(data as Buffer))!));
    onTestFinished(() => this.cut());
  }

  static async open(address: string, route: string, token: string, echo: Echo): Promise<TestSocket> {
    const path = route === 'world' ? 'ws' : `ws_${route}`;
    const line = new TestSocket(new WebSocket(`${address.replace('http', 'ws')}/gateway/${path}?token=${token}`), echo);
    await once(line.socket, 'open');
    return line;
  }

  cut(): void {
    this.socket.terminate();
  }

  /** Sends a message, and gives the last one of a class that has come by the time the server has handled it. */
  async says<Ack>(message: object, Kind: Posted<Ack>): Promise<Ack | undefined> {
    this.send(message);
    return (await this.heard(Kind as Posted<unknown>)).at(-1) as Ack | undefined;
  }

  /** Takes all messages of some classes that the server has sent so far, in their order. */
  async heard<Kinds extends Posted<unknown>[]>(...kinds: Kinds) {
    const [question, Answer] = this.echo;
    this.send(question);
    while (this.take([Answer]).length === 0) await once(this.socket, 'message');
    return this.take(kinds) as ReturnType<Kinds[number]['decode']>[];
  }

  private send(message: object): void {
    this.socket.send(packSocket(message, this.sequence++ & 255));
  }

  private take(kinds: readonly Posted<unknown>[]): unknown[] {
    const kindOf = ({ opcode }: Packet) => kinds.find(({ N }) => N.OpCode === opcode);
    const taken = this.packets.filter(kindOf);
    this.packets = this.packets.filter((packet) => !kindOf(packet));
    return taken.map((packet) => kindOf(packet)!.decode(packet.body));
  }
}
