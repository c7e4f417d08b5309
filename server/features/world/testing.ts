/*
 * Plays one person's part in world tests: walking, taking gifts and asking to start go over a
 * world socket, while levels are begun and ended by the player's own HTTP requests. The socket is
 * opened on entering and can be opened anew with the same player. Refusals come back as codes, not
 * as errors.
 */
import {
  CheckInListAckInfo,
  CheckInListReqInfo,
  Coord,
  GameStartAckInfo,
  GameStartReqInfo,
  UserMoveAckInfo,
  UserMoveReqInfo,
  UserOccupyGiftAckInfo,
  UserOccupyGiftReqInfo,
} from '#messages/world';
import { gamePaths } from '#schema/paths';
import { TestSocket } from '../../frame/sockets/testing';
import type { GameServer } from '../../server';
import { TestPlayer, winningPlay } from '../../testing';
import { layGift, rigTraveller } from './rigging';
import type { Tile } from './terrain';

interface WorldReply {
  code: number;
  game_over_resp?: {
    reward_type: number;
    reward_id: number;
    award_list: { award_id: number; award_type: number; award_count: number }[];
  };
}

/** A player on the map, who speaks without a client. */
export class Walker {
  socket!: TestSocket;

  private constructor(
    readonly server: GameServer,
    readonly player: TestPlayer,
  ) {}

  /** Without a tile they begin where newcomers do. */
  static async enter(server: GameServer, account: string, tile?: Tile): Promise<Walker> {
    // The tile is set before the socket opens, because the server's greeting reads the traveller's
    // place and sends what lies around it.
    const walker = new Walker(server, await TestPlayer.enter(server, account));
    if (tile) rigTraveller(server, walker.uid, tile);
    await walker.connects();
    return walker;
  }

  get uid(): string {
    return this.player.uid;
  }

  get record() {
    return rigTraveller(this.server, this.uid);
  }

  async connects(): Promise<void> {
    const echo = [new CheckInListReqInfo(), CheckInListAckInfo] as const;
    this.socket = await TestSocket.open(this.server.address, 'world', this.player.token, echo);
  }

  async steps(to: Tile): Promise<number> {
    return (await this.socket.says(new UserMoveReqInfo({ targetCoord: new Coord(to) }), UserMoveAckInfo))!.code;
  }

  async occupies(giftUId: string, forbidHelp = false): Promise<number> {
    return (await this.socket.says(new UserOccupyGiftReqInfo({ giftUId, forbidHelp }), UserOccupyGiftAckInfo))!.code;
  }

  /** Occupies a gift that is laid at their feet. */
  takes(giftId: number, forbidHelp = false): Promise<number> {
    return this.occupies(layGift(this.server, this.record, giftId), forbidHelp);
  }

  async asksToStart(): Promise<number> {
    return (await this.socket.says(new GameStartReqInfo(), GameStartAckInfo))!.code;
  }

  /** Gives what ends the level, or nothing when that is refused. */
  async begins(): Promise<((won: boolean) => Promise<WorldReply>) | undefined> {
    const { data } = await this.player.get<{ map_md5: string[]; map_seed_2: string }>(gamePaths.world.start);
    if (!data) return undefined;
    // The seal and the map seed are read from the server's own games, keyed by the seed it sent.
    // They are needed to put together an ending.
    const { seal, mapSeed } = this.server.games.get(data.map_seed_2)!;
    return async (won) => {
      const play_info = won ? winningPlay(data.map_md5, mapSeed) : '';
      // A key of "abc" with the seal "xyz" is sent as "abc.xyz". A lost level carries an empty
      // play.
      const result = { map_seed_2: `${data.map_seed_2}.${seal}`, rank_state: won ? '1' : '2', play_info };
      return (await this.player.post<WorldReply>(gamePaths.world.over, result)).data;
    };
  }

  async plays(won: boolean): Promise<WorldReply> {
    // Throws if the start is refused, so tests that expect a refusal use begins.
    return (await this.begins())!(won);
  }
}
