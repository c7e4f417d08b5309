import { byTeamRank, type Standing } from '#rules/team-rank';
import { SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { Table } from '../../frame/store';
import type { Activity } from '../../services/calendar/activity';
import type { Run } from '../../services/calendar/run';
import { Crews } from '../../services/guilds/crews';
import type { Guild } from '../../services/guilds/guild';
import { intoRooms } from '../../services/guilds/rooms';
import type { Services } from '../../services/services';
import { pointsFor } from './points';

const BOATS_A_ROOM = 3;

/** A guild's boat of one day. It keeps the name, for the guild may end before the day does. */
interface Entry {
  id: number;
  guildId: string;
  name: string;
}

/** A boat with what its crew has scored, the best first. */
export interface Boat extends Entry, Standing {
  crew: { uid: string; score: number }[];
}

interface Day {
  number: number;
  run: Run;
  rooms: Entry[][];
}

/** Points, and the second in which they last rose. */
interface Score {
  score: number;
  time: number;
}

/** The race of one day: its rooms, and the seats and scores in each boat. Only rooms with real players are kept. */
export class RaceDay {
  private readonly days: Table<Day>;
  /** The scores of real players. Residents' scores follow from their daily game. */
  private readonly scores: Table<Score & { day: number }>;
  private readonly counts: Table<number>;
  private readonly crews: Crews;

  constructor(
    private readonly services: Services,
    private readonly activity: Activity,
  ) {
    const { store, guilds } = services;
    this.days = store.table('dragonBoat/day');
    this.scores = store.table('dragonBoat/scores');
    this.counts = store.table('dragonBoat/counts');
    this.crews = new Crews(store, guilds, 'dragonBoat', (uid) => this.scoreOf(uid).score > 0);
    guilds.on('join', (_, uid) => services.players.has(uid) && this.enter(uid));
  }

  /** The boats of the room in which a player sits today, the leader first. */
  roomOf(uid: string): Boat[] | undefined {
    const day = this.enter(uid);
    const guildId = this.crews.seatOf(uid);
    const room = day?.rooms.find((boats) => boats.some((boat) => boat.guildId === guildId));
    return room && this.standings(room);
  }

  /** Takes a player's best percent of today. It counts for the boat in which they sit, or will sit later today. */
  score(uid: string, percent: number): void {
    const day = this.enter(uid);
    const score = pointsFor(percent);
    if (day && score > this.scoreOf(uid).score) {
      this.scores.set(uid, { day: day.number, score, time: this.services.clock.seconds });
    }
  }

  /** Ends a day, and begins the next one if it has a race. Gives how all rooms stood. */
  end(number: number): { run: Run; rooms: Boat[][] } | undefined {
    const day = this.days.get('open');
    if (day?.number !== number) {
      // The first day begins here, so that a guild's residents race even if none of its players looks.
      const run = this.activity.current;
      if (run && run.opens * SECOND === timeOf(number + 1)) this.begin(number + 1, run);
      return undefined;
    }
    const rooms = day.rooms.map((room) => this.standings(room));
    this.days.delete('open');
    this.crews.clear();
    if (timeOf(number + 1) < day.run.closes * SECOND) this.begin(number + 1, day.run);
    return { run: day.run, rooms };
  }

  /** Today's race, if there is one. If the player's guild has no room in it yet, it gets one. */
  private enter(uid: string): Day | undefined {
    const run = this.activity.effective;
    if (!run) return undefined;
    const { clock, guilds } = this.services;
    const kept = this.days.get('open');
    const day = kept?.number === clock.dayNumber && kept.run.id === run.id ? kept : this.begin(clock.dayNumber, run);
    const guild = guilds.of(uid);
    return guild && !takesPart(day, guild) ? this.addRooms(day, [guild]) : day;
  }

  private begin(number: number, run: Run): Day {
    this.crews.clear();
    const played = this.services.guilds.touched().filter((guild) => this.hasPlayers(guild));
    return this.addRooms({ number, run, rooms: [] }, played);
  }

  private addRooms(day: Day, played: readonly Guild[]): Day {
    const town = this.services.guilds.all().filter((guild) => !this.hasPlayers(guild) && !takesPart(day, guild));
    for (const room of intoRooms(played, town, BOATS_A_ROOM)) {
      // An id never comes again, or a client would take its record of another day for today's.
      const nextId = () => this.counts.update('boats', (count = 0) => count + 1);
      day.rooms.push(room.map(({ id: guildId, name }) => ({ id: nextId(), guildId, name })));
      for (const { id } of room) this.crews.board(id);
    }
    this.days.set('open', day);
    return day;
  }

  private hasPlayers({ members }: Guild): boolean {
    return members.some(({ uid }) => this.services.players.has(uid));
  }

  private standings(room: readonly Entry[]): Boat[] {
    const boats = room.map((entry): Boat => {
      const seats = this.crews.of(entry.guildId).map((uid) => ({ uid, ...this.scoreOf(uid) }));
      seats.sort((one, other) => other.score - one.score || one.time - other.time);
      return {
        ...entry,
        name: this.services.guilds.get(entry.guildId)?.name ?? entry.name,
        crew: seats.map(({ uid, score }) => ({ uid, score })),
        score: seats.reduce((sum, { score }) => sum + score, 0),
        updateTime: Math.max(0, ...seats.map(({ time }) => time)),
      };
    });
    return boats.filter(({ crew }) => crew.length > 0).sort(byTeamRank);
  }

  private scoreOf(uid: string): Score {
    const { players, town } = this.services;
    const day = this.days.get('open')?.number;
    const none = { score: 0, time: 0 };
    if (players.has(uid)) {
      const kept = this.scores.get(uid);
      return kept && kept.day === day ? kept : none;
    }
    const game = town.gameOf(uid, day);
    const score = pointsFor(game?.percent ?? 0);
    return game && score > 0 ? { score, time: Math.floor(game.time / SECOND) } : none;
  }
}

const takesPart = ({ rooms }: Day, { id }: Guild): boolean => rooms.flat().some(({ guildId }) => guildId === id);
