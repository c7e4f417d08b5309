import { once } from 'node:events';
import { onTestFinished } from 'vitest';
import { WebSocket } from 'ws';
import {
  C2PS_GetPlanetCoinNum,
  PlanetEnterScene,
  PS2C_GetPlanetCoinNumAck,
  UserPlanetHomePage,
} from '#messages/planet';
import { CreatePlanet, CreatePlanetAck, GetPlanetAck, JoinPlanet, JoinPlanetAck } from '#messages/planet-join';
import { toBase64 } from '#schema/base64';
import { type Packet, packSocket, readPush } from '#schema/frame';
import { bytesOf, type MessageClass, type Values } from '#schema/message';
import type { Posted } from '../../frame/messages';
import type { GameServer } from '../../server';
import { TestPlayer } from '../../testing';
import { PATH } from './views';

/** A player who says to the guilds whatever a test wants, also what no client would. */
export class GuildPlayer {
  private socket?: WebSocket;
  private packets: Packet[] = [];
  private sequence = 0;

  private constructor(private readonly player: TestPlayer) {}

  static async enter(server: GameServer, account: string): Promise<GuildPlayer> {
    return new GuildPlayer(await TestPlayer.enter(server, account));
  }

  get uid(): string {
    return this.player.uid;
  }

  async asks<Ack>(name: string, Kind: MessageClass<Ack>, message?: object): Promise<Ack> {
    const body = message && { info: toBase64(bytesOf(message)) };
    const reply = await this.player.fetch(`${PATH}/${name}`, { body });
    return Kind.decode(new Uint8Array(await reply.arrayBuffer()));
  }

  status = () => this.asks('status', GetPlanetAck);
  joins = (planetId: string) => this.asks('join', JoinPlanetAck, new JoinPlanet({ planetId }));
  founds = (wish: Values<CreatePlanet> = {}) =>
    this.asks(
      'create',
      CreatePlanetAck,
      new CreatePlanet({ name: '草莓星', joinRestriction: 1, skinNumLimit: 1, ...wish }),
    );

  /** Enters the lobby on a new connection, and gives the snapshot. */
  async visits(): Promise<UserPlanetHomePage> {
    await this.leaves();
    const { server, token } = this.player;
    const socket = new WebSocket(`${server.address.replace('http', 'ws')}/gateway/ws_planet?token=${token}`);
    socket.on('message', (data) => this.packets.push(readPush(new Uint8Array(data as Buffer))!));
    onTestFinished(() => socket.terminate());
    Object.assign(this, { socket, packets: [], sequence: 0 });
    await once(socket, 'open');
    return (await this.says(new PlanetEnterScene(), UserPlanetHomePage))!;
  }

  async leaves(): Promise<void> {
    this.socket?.terminate();
    while (this.player.server.sockets.of('planet', this.uid).length > 0) await new Promise(setImmediate);
  }

  /** Gives the last message of a class that has come by the time the server is through with this one. */
  async says<Ack>(message: object, Kind: Posted<Ack>): Promise<Ack | undefined> {
    this.send(message);
    return (await this.heard(Kind as Posted<unknown>)).at(-1) as Ack | undefined;
  }

  /** Takes all messages of some classes that the server has sent so far, in their order. */
  async heard<Kinds extends Posted<unknown>[]>(...kinds: Kinds) {
    // The answer to a question comes after all that was sent before it.
    this.send(new C2PS_GetPlanetCoinNum());
    while (this.take([PS2C_GetPlanetCoinNumAck]).length === 0) await once(this.socket!, 'message');
    return this.take(kinds) as ReturnType<Kinds[number]['decode']>[];
  }

  private send(message: object): void {
    this.socket!.send(packSocket(message, this.sequence++ & 255));
  }

  private take(kinds: readonly Posted<unknown>[]): unknown[] {
    const kindOf = ({ opcode }: Packet) => kinds.find(({ N }) => N.OpCode === opcode);
    const taken = this.packets.filter(kindOf);
    this.packets = this.packets.filter((packet) => !kindOf(packet));
    return taken.map((packet) => kindOf(packet)!.decode(packet.body));
  }
}

export const guildPlayers = async <Names extends string[]>(server: GameServer, ...names: Names) => {
  const all: GuildPlayer[] = [];
  for (const name of names) all.push(await GuildPlayer.enter(server, `${name}123456`));
  return all as { [At in keyof Names]: GuildPlayer };
};
