import type { UserPlanetHomePage } from '#messages/planet';
import { Notice } from '../../frame/notice';
import type { Connection } from '../../frame/sockets/connection';
import type { Sockets } from '../../frame/sockets/sockets';
import type { Guild } from './guild';

/** The key of the grant for a player's first visit ever. */
export const FIRST_VISIT = 'guild/first-visit';
/** The key of the grant for the day's chest. */
export const CHEST = 'guild/chest';

const groupOf = (id: string): string => `guild ${id}`;

/** Who is in which guild's lobby now, and so hears of all that happens there. */
export class Lobbies {
  private readonly visits = new Notice<[connection: Connection, guild: Guild, snapshot: UserPlanetHomePage]>();
  /** The listener hears of each entry before its snapshot is sent, and may add to the snapshot. */
  readonly onEnter = this.visits.on;

  constructor(private readonly sockets: Sockets) {}

  enter(connection: Connection, guild: Guild, snapshot: UserPlanetHomePage): void {
    connection.join(groupOf(guild.id));
    this.visits.tell(connection, guild, snapshot);
    connection.send(snapshot);
  }

  leave(id: string, uid: string): void {
    this.connectionOf(id, uid)?.leave(groupOf(id));
  }

  /** The connections in a lobby, for messages that differ between members. */
  visitors(id: string): Connection[] {
    return this.sockets.members(groupOf(id));
  }

  connectionOf(id: string, uid: string): Connection | undefined {
    return this.visitors(id).find((connection) => connection.uid === uid);
  }

  push(id: string, message: object, except?: Connection): void {
    this.sockets.pushToGroup(groupOf(id), message, except);
  }
}
