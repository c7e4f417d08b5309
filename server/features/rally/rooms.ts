import type { Table } from '../../frame/store';
import type { Run } from '../../services/calendar/run';
import type { Guild } from '../../services/guilds/guild';
import { intoRooms } from '../../services/guilds/rooms';
import type { Services } from '../../services/services';
import type { People } from './people';
import type { Pulls } from './pulls';

const GUILDS = 4;

/** Which guilds pull against each other. Only guilds with a real player get a room, which the town's fill up. */
export class Rooms {
  /** Hook: a guild has got its room. */
  onSeated: (guild: Guild, roomId: string, run: Run) => void = () => {};
  /** The ids of each room's guilds. */
  private readonly table: Table<string[]>;

  constructor(
    private readonly services: Pick<Services, 'store' | 'guilds'>,
    private readonly people: People,
    private readonly pulls: Pulls,
  ) {
    this.table = services.store.table('rally/rooms');
  }

  idOf(guildId: string): string | undefined {
    return [...this.table.entries()].find(([, ids]) => ids.includes(guildId))?.[0];
  }

  guildsIn(roomId = ''): Guild[] {
    return (this.table.get(roomId) ?? []).flatMap((id) => this.services.guilds.get(id) ?? []);
  }

  /** The real players in the room of a guild. */
  playersBeside(guildId: string): string[] {
    const members = this.guildsIn(this.idOf(guildId)).flatMap((guild) => guild.members);
    return members.map(({ uid }) => uid).filter((uid) => this.people.isReal(uid));
  }

  /** A guild's room, which it gets now if it has none. */
  enter(guild: Guild, run: Run): string {
    if (!this.idOf(guild.id) && !this.joinOthers(guild, run)) this.open(run);
    return this.idOf(guild.id)!;
  }

  clear(): void {
    this.table.clear();
  }

  /** Rooms for all guilds with real players that have none. */
  private open(run: Run): void {
    const seated = [...this.table.entries()].flatMap(([, ids]) => ids);
    const waiting = this.services.guilds.all().filter(({ id }) => !seated.includes(id));
    const real = waiting.filter((guild) => this.people.hasReal(guild));
    const others = waiting.filter((guild) => !real.includes(guild));
    for (const room of intoRooms(real, others, GUILDS)) this.seat(`${run.id}-${this.table.size + 1}`, [], room, run);
  }

  /** A guild that comes late takes a free place, or the place of a guild of the town that no player would miss. */
  private joinOthers(guild: Guild, run: Run): boolean {
    const distance = ({ members }: Guild) => Math.abs(members.length - guild.members.length);
    for (const [roomId] of [...this.table.entries()]) {
      const guilds = this.guildsIn(roomId);
      const spare = guilds.filter((each) => this.isSpare(each)).sort((one, other) => distance(one) - distance(other));
      const leaver = guilds.length < GUILDS ? undefined : spare[0];
      if (guilds.length >= GUILDS && !leaver) continue;
      for (const { uid } of leaver?.members ?? []) this.pulls.withdraw(this.people.of(uid).fid);
      this.seat(
        roomId,
        guilds.filter((each) => each !== leaver),
        [guild],
        run,
      );
      return true;
    }
    return false;
  }

  private isSpare(guild: Guild): boolean {
    if (this.people.hasReal(guild)) return false;
    const { world } = this.pulls;
    const places = this.playersBeside(guild.id).flatMap((uid) => world.placesOf(this.people.of(uid).fid));
    return !places.some((place) => world.ground(place.ground)?.owner.planetId === guild.id);
  }

  private seat(roomId: string, staying: readonly Guild[], coming: readonly Guild[], run: Run): void {
    this.table.set(
      roomId,
      [...staying, ...coming].map(({ id }) => id),
    );
    for (const guild of coming) this.onSeated(guild, roomId, run);
  }
}
