/*
 * Gives tests a player who talks to a real server about guilds, over HTTP for founding and joining
 * and over the planet socket for the lobby. `enter` makes the player, `asks` carries the HTTP
 * calls, and `visits` opens the socket that `says` and `heard` then use. Each player holds one
 * such socket at a time, and a new visit closes the one before.
 */
import {
  C2PS_GetPlanetCoinNum,
  PlanetEnterScene,
  PS2C_GetPlanetCoinNumAck,
  UserPlanetHomePage,
} from '#messages/planet';
import { CreatePlanet, CreatePlanetAck, GetPlanetAck, JoinPlanet, JoinPlanetAck } from '#messages/planet-join';
import { toBase64 } from '#schema/base64';
import { bytesOf, type MessageClass, type Values } from '#schema/message';
import { TestSocket } from '../../frame/sockets/testing';
import type { GameServer } from '../../server';
import { TestPlayer } from '../../testing';
import { PATH } from './views';

/** A player who says to the guilds whatever a test wants, also what no client would. */
export class GuildPlayer {
  private socket?: TestSocket;

  private constructor(private readonly player: TestPlayer) {}

  static async enter(server: GameServer, account: string): Promise<GuildPlayer> {
    return new GuildPlayer(await TestPlayer.enter(server, account));
  }

  get uid(): string {
    return this.player.uid;
  }

  async asks<Ack>(name: string, Kind: MessageClass<Ack>, message?: object): Promise<Ack> {
    // A message travels as base64 of its bytes in the field `info`, while the reply is read as
    // bare bytes. Without a message there is no body at all.
    const body = message && { info: toBase64(bytesOf(message)) };
    const reply = await this.player.fetch(`${PATH}/${name}`, { body });
    return Kind.decode(new Uint8Array(await reply.arrayBuffer()));
  }

  status = () => this.asks('status', GetPlanetAck);
  joins = (planetId: string) => this.asks('join', JoinPlanetAck, new JoinPlanet({ planetId }));
  /**
   * `wish` is spread last, so a test can replace any default, also with a value that the server
   * should refuse.
   */
  founds = (wish: Values<CreatePlanet> = {}) =>
    this.asks(
      'create',
      CreatePlanetAck,
      new CreatePlanet({ name: '草莓星', joinRestriction: 1, skinNumLimit: 1, ...wish }),
    );

  /** Enters the lobby on a new connection, and gives the snapshot. */
  async visits(): Promise<UserPlanetHomePage> {
    // The old connection must be gone from the server first, or its end could fall into the new
    // visit.
    await this.leaves();
    const { server, token } = this.player;
    const echo = [new C2PS_GetPlanetCoinNum(), PS2C_GetPlanetCoinNumAck] as const;
    this.socket = await TestSocket.open(server.address, 'planet', token, echo);
    return (await this.says(new PlanetEnterScene(), UserPlanetHomePage))!;
  }

  async leaves(): Promise<void> {
    // A connection of the player's other device ends with the next visit.
    if (!this.socket) return;
    this.socket.cut();
    // Cutting the socket doesn't end it on the server at once. Each round lets the event loop run,
    // until the server lists no planet connection of this player.
    while (this.player.server.sockets.of('planet', this.uid).length > 0) await new Promise(setImmediate);
  }

  /**
   * Works only after `visits`, as there is no socket before.
   */
  says: TestSocket['says'] = (message, Kind) => this.socket!.says(message, Kind);
  heard: TestSocket['heard'] = (...kinds) => this.socket!.heard(...kinds);
}

export const guildPlayers = async <Names extends string[]>(server: GameServer, ...names: Names) => {
  const all: GuildPlayer[] = [];
  // Players enter one after another, in the order of the names, and the cast lets a test
  // destructure exactly one player per name.
  for (const name of names) all.push(await GuildPlayer.enter(server, `${name}123456`));
  return all as { [At in keyof Names]: GuildPlayer };
};
