import type { Store, Table } from '../../frame/store';
import type { Cards } from '../cards';
import type { Guilds } from './guilds';

export const CREW_SEATS = 20;

/** A crew as the messages of both races tell it. */
export const usersOf = (crew: readonly { uid: string; score: number }[], cards: Cards) =>
  crew.map(({ uid, score }) => {
    const card = cards.of(uid);
    return {
      UserId: uid,
      Skin: card?.skin,
      Name: card?.name,
      Score: score,
      Avatar: card?.avatar,
      AdCode: card?.adCode,
    };
  });

/** The seats in one round of a race between guilds. Nobody has two, and members who leave with points keep theirs. */
export class Crews {
  /** The crew of each guild, in the order in which they sat down. */
  private readonly crews: Table<string[]>;
  /** By player: the guild for which they sit. */
  private readonly seats: Table<string>;

  /** @param hasPoints Whether somebody has scored in this round. */
  constructor(
    store: Store,
    private readonly guilds: Guilds,
    name: string,
    hasPoints: (uid: string) => boolean,
  ) {
    this.crews = store.table(`${name}/crews`);
    this.seats = store.table(`${name}/seats`);
    guilds.on('join', ({ id }) => this.crews.get(id) && this.board(id));
    guilds.on('leave', ({ id }, uid) => {
      if (this.seats.get(uid) !== id || hasPoints(uid)) return;
      this.seats.delete(uid);
      this.crews.set(
        id,
        this.of(id).filter((each) => each !== uid),
      );
      this.board(id);
    });
  }

  /** Lets a guild take part: its members sit down, now and when they come, while there are seats. */
  board(guildId: string): void {
    const crew = this.of(guildId);
    for (const { uid } of this.guilds.get(guildId)?.members ?? []) {
      if (crew.length >= CREW_SEATS || this.seats.get(uid)) continue;
      crew.push(uid);
      this.seats.set(uid, guildId);
    }
    this.crews.set(guildId, crew);
  }

  of(guildId: string): string[] {
    return this.crews.get(guildId) ?? [];
  }

  /** The guild for which somebody sits. They may have left it. */
  seatOf(uid: string): string | undefined {
    return this.seats.get(uid);
  }

  /** The round is over: all get up. */
  clear(): void {
    for (const table of [this.crews, this.seats]) table.clear();
  }
}
