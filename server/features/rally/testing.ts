/*
 * Drives a rally player in tests over a real socket and hands back typed answers. `enter` makes
 * the player, puts them in a guild and connects, in that order, and the other methods then speak
 * over the socket that `connects` leaves behind. Ids come from the server's own state through
 * `rigRally`, not from messages.
 */
import {
  C2RS_ChangeCamp,
  C2RS_Cheer,
  C2RS_GetRallyConfig,
  C2RS_PlayerInfo,
  C2RS_Visit,
  RS2C_ChangeCamp,
  RS2C_CheerACK,
  RS2C_GetRallyConfigAck,
  RS2C_PlayerInfo,
  RS2C_SyncGroundState,
} from '#messages/rally';
import { TestSocket } from '../../frame/sockets/testing';
import type { GameServer } from '../../server';
import { type Preparation, putInGuild } from '../../services/guilds/prepared';
import { TestPlayer } from '../../testing';
import { rigRally } from './rigging';

/** A player of the rally, who speaks without a client. */
export class Puller {
  /**
   * Unset until `connects` has run. The private constructor leaves `enter` as the way in, so
   * callers get a puller with an open socket; connecting again replaces it.
   */
  socket!: TestSocket;

  private constructor(
    private readonly server: GameServer,
    private readonly player: TestPlayer,
  ) {}

  /** In a new guild unless told otherwise; with `null` in none. */
  static async enter(server: GameServer, account: string, guild: Preparation | null = {}): Promise<Puller> {
    const puller = new Puller(server, await TestPlayer.enter(server, account));
    // The guild comes before the socket, so the first record is asked for by a player who is
    // already in it. A `name` in `guild` overrides the account's.
    if (guild) putInGuild(server, puller.uid, { name: account, ...guild });
    await puller.connects();
    return puller;
  }

  get uid(): string {
    return this.player.uid;
  }

  get fid(): string {
    return rigRally(this.server).fidOf(this.uid);
  }

  /**
   * Needs a puller with a guild, so not one who entered with `null`.
   */
  get guildId(): string {
    return this.server.guilds.of(this.uid)!.id;
  }

  /** The serial ids of some of their workers. */
  workers(count: number, from = 0): string[] {
    // `workers(2, 3)` gives the fourth and fifth worker. Past the end of the list it gives fewer
    // than `count`, without an error.
    const all = rigRally(this.server).rally.pulls.world.workersOf(this.fid);
    return all.slice(from, from + count).map(({ serialId }) => serialId);
  }

  async connects(): Promise<RS2C_PlayerInfo> {
    const echo = [new C2RS_GetRallyConfig(), RS2C_GetRallyConfigAck] as const;
    this.socket = await TestSocket.open(this.server.address, 'planet', this.player.token, echo);
    // Since it ends by asking for the record, connecting again also takes the player home.
    return this.record();
  }

  /** Asking for it also takes them home. */
  async record(): Promise<RS2C_PlayerInfo> {
    return (await this.socket.says(new C2RS_PlayerInfo(), RS2C_PlayerInfo))!;
  }

  async visits(to: string): Promise<RS2C_SyncGroundState> {
    return (await this.socket.says(new C2RS_Visit({ to }), RS2C_SyncGroundState))!;
  }

  /** Gives the name of the answer's code. */
  async pulls(atWhoseGround: string, atWhichTrack: number, serialIds: string[]): Promise<string> {
    const ack = await this.socket.says(
      new C2RS_ChangeCamp({ atWhoseGround, atWhichTrack, serialIds }),
      RS2C_ChangeCamp,
    );
    // A numeric enum also maps back from number to name, so tests can compare readable words.
    return RS2C_ChangeCamp.AckCode[ack!.code]!;
  }

  async cheers(card: Partial<C2RS_Cheer>): Promise<string> {
    return RS2C_CheerACK.AckCode[(await this.socket.says(new C2RS_Cheer(card), RS2C_CheerACK))!.code]!;
  }
}
