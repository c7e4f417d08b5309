import { byTeamRank, type Standing } from '#rules/team-rank';
import { TOP_SEGMENT } from '#schema/star-fleet';
import { lazy } from '../../frame/lazy';
import type { Table } from '../../frame/store';
import type { Run } from '../../services/calendar/run';
import { Crews } from '../../services/guilds/crews';
import type { Guild } from '../../services/guilds/guild';
import { residentGuilds } from '../../services/guilds/resident-guilds';
import { intoRooms } from '../../services/guilds/rooms';
import type { Services } from '../../services/services';
import { type Fleet, fleetsIn, levelsIn, scoreOf } from './fleet';
import { openKinds } from './offers';
import { letResidentsWork } from './residents';
import { roomSizeOf, segmentAfter } from './tables';
import { SLOTS, TaskBoard } from './task-board';

/** A fleet as it stands in its room. Its `id` is its number there. */
export interface Team extends Standing, Pick<Fleet, 'guildId' | 'name' | 'level'> {
  rank: number;
  crew: { uid: string; score: number }[];
  /** The segment of its next week, once this one has closed. */
  nextLevel?: number;
}

/** Where a player sits. */
export interface Seat {
  run: Run;
  team: Team;
  /** The leader first. */
  room: Team[];
}

interface Week {
  run: Run;
  /** The ids of their guilds. Only rooms with real players are made; the town's other guilds fly for the ladder. */
  rooms: string[][];
  /** How the rooms stood when it closed. */
  results?: Team[][];
}

/** Hears, for each member of each room, that a week has closed, and that it is over. */
export type WeekListener = Record<'closed' | 'ended', (uid: string, seat: Seat) => void>;

/** The town's guilds fill the segments from the top, ten in each. The lowest has the rest, to race new guilds. */
const townLevelAt = (place: number): number => Math.max(1, TOP_SEGMENT - Math.floor(place / 10));

const firstLevels = lazy(() => new Map([...residentGuilds().keys()].map((id, place) => [id, townLevelAt(place)])));

/** The league's present week: its fleets, rooms and seats, and the step from one week to the next. */
export class League {
  private readonly weeks: Table<Week>;
  private readonly fleets: Table<Fleet>;
  private readonly levels: Table<number>;
  private readonly crews: Crews;

  constructor(
    private readonly services: Services,
    private readonly listener: WeekListener,
  ) {
    const { store, guilds, players, fleetWeeks } = services;
    this.weeks = store.table('starFleet/week');
    this.fleets = fleetsIn(store);
    this.levels = levelsIn(store);
    this.crews = new Crews(store, guilds, 'starFleet', (uid) => this.hasPoints(uid));
    guilds.on('join', (_, uid) => players.has(uid) && this.enter(uid));
    fleetWeeks.when('closes', () => this.week());
    fleetWeeks.when('ends', () => this.week());
  }

  seatOf(uid: string): Seat | undefined {
    const week = this.enter(uid);
    if (!week) return undefined;
    const guildId = this.crews.seatOf(uid);
    const rooms = week.results ?? week.rooms.filter((ids) => ids.includes(guildId!)).map((ids) => this.rank(week, ids));
    return seatsIn(week.run, rooms).get(uid);
  }

  /** Changes the board of a player's fleet. Nothing happens unless the week runs, and they are a member with a seat. */
  atBoard<Result>(uid: string, act: (board: TaskBoard) => Result): Result | undefined {
    const week = this.enter(uid);
    const guildId = this.crews.seatOf(uid);
    if (!week || week.results || !guildId || guildId !== this.services.guilds.of(uid)?.id) return undefined;
    const board = this.boardOf(week, guildId);
    const result = act(board);
    this.fleets.set(guildId, board.fleet);
    return result;
  }

  /** The fleets of a segment that have points, the best first. */
  ladder(level: number): Team[] {
    const week = this.week();
    if (!week) return [];
    const ids = this.services.guilds.all().flatMap(({ id }) => (this.levelOf(id) === level ? id : []));
    return this.rank(week, ids).filter(({ score }) => score > 0);
  }

  /** The present week. First it settles the last one, if that is still due, however long the server was down. */
  private week(): Week | undefined {
    const { fleetWeeks } = this.services;
    const run = fleetWeeks.current;
    const kept = this.weeks.get('open');
    const isPresent = kept !== undefined && kept.run.id === run?.id;
    if (kept && !kept.results && !(isPresent && fleetWeeks.effective)) this.close(kept);
    if (isPresent) return kept;
    if (kept) this.end(kept);
    return run && this.begin(run);
  }

  /** The same, for a player. While the week runs, their guild gets a room if it has none. */
  private enter(uid: string): Week | undefined {
    const week = this.week();
    const guild = week && !week.results ? this.services.guilds.of(uid) : undefined;
    if (guild && !week!.rooms.flat().includes(guild.id)) this.addRooms(week!, [guild]);
    return week;
  }

  private begin(run: Run): Week {
    const { guilds, fleetWeeks } = this.services;
    const all = guilds.all();
    const town = all.filter((guild) => firstLevels().has(guild.id) && !this.hasPlayers(guild));
    town.sort((one, other) => this.levelOf(other.id) - this.levelOf(one.id));
    for (const [place, { id }] of town.entries()) this.levels.set(id, townLevelAt(place));
    const week: Week = { run, rooms: [] };
    const played = all.filter((guild) => this.hasPlayers(guild));
    if (fleetWeeks.effective) this.addRooms(week, played);
    else this.close(week);
    return week;
  }

  private addRooms(week: Week, played: readonly Guild[]): void {
    const placed = new Set(week.rooms.flat());
    const free = this.services.guilds.all().filter((guild) => !placed.has(guild.id) && !this.hasPlayers(guild));
    for (const level of new Set(played.map(({ id }) => this.levelOf(id)))) {
      const isHere = ({ id }: Guild) => this.levelOf(id) === level;
      const size = roomSizeOf(level);
      const waiting = played.filter(isHere);
      for (const room of week.rooms.filter(([first]) => this.levelOf(first!) === level)) {
        room.push(...waiting.splice(0, size - room.length).map(({ id }) => id));
      }
      week.rooms.push(...intoRooms(waiting, free.filter(isHere), size).map((room) => room.map(({ id }) => id)));
    }
    for (const id of week.rooms.flat()) if (!this.fleets.get(id)) this.launch(id);
    this.weeks.set('open', week);
  }

  private close(week: Week): void {
    week.results = week.rooms.map((ids) =>
      this.rank(week, ids).map((team) => ({ ...team, nextLevel: segmentAfter(team.level, team.rank, team.score) })),
    );
    this.weeks.set('open', week);
    for (const [uid, seat] of seatsIn(week.run, week.results)) this.listener.closed(uid, seat);
  }

  private end({ run, results = [] }: Week): void {
    for (const [uid, seat] of seatsIn(run, results)) this.listener.ended(uid, seat);
    for (const { guildId, nextLevel } of results.flat()) this.levels.set(guildId, nextLevel!);
    this.fleets.clear();
    this.crews.clear();
    this.weeks.delete('open');
  }

  private rank(week: Week, guildIds: readonly string[]): Team[] {
    const teams = guildIds.map((guildId, id) => {
      const { fleet } = this.boardOf(week, guildId);
      const { name, level, updateTime, sailors } = fleet;
      const crew = this.crews.of(guildId).map((uid) => ({ uid, score: sailors[uid]?.score ?? 0 }));
      return { id, guildId, name, level, updateTime, crew, score: scoreOf(fleet) };
    });
    const manned = teams.filter(({ crew }) => crew.length > 0).sort(byTeamRank);
    return manned.map((team, place) => ({ ...team, rank: place + 1 }));
  }

  /** A fleet's board as it stands now, with all that the residents have done since anybody looked. */
  private boardOf({ run }: Week, guildId: string): TaskBoard {
    const { services } = this;
    const fleet = this.fleets.get(guildId) ?? this.launch(guildId);
    const guild = services.guilds.get(guildId);
    const seated = this.crews.of(guildId);
    const crew = guild?.members.filter(({ uid }) => seated.includes(uid)) ?? [];
    fleet.name = guild?.name ?? fleet.name;
    fleet.taken = fleet.taken.filter(({ ReceiveUserId }) => crew.some(({ uid }) => uid === ReceiveUserId));
    const board = new TaskBoard(fleet, run, openKinds(services));
    letResidentsWork(services, board, crew, Math.min(services.clock.seconds, run.closes));
    this.fleets.set(guildId, fleet);
    return board;
  }

  private launch(guildId: string): Fleet {
    const fleet: Fleet = {
      guildId,
      name: this.services.guilds.get(guildId)?.name ?? '',
      level: this.levelOf(guildId),
      updateTime: 0,
      sailors: {},
      slots: Array.from({ length: SLOTS }, () => ({ refillAt: 0 })),
      taken: [],
      tasksDone: 0,
      offersMade: 0,
      visits: 0,
    };
    this.crews.board(guildId);
    this.fleets.set(guildId, fleet);
    return fleet;
  }

  private hasPoints(uid: string): boolean {
    const week = this.weeks.get('open');
    return Boolean(week && this.boardOf(week, this.crews.seatOf(uid)!).fleet.sailors[uid]?.score);
  }

  private levelOf(guildId: string): number {
    return this.levels.get(guildId) ?? firstLevels().get(guildId) ?? 1;
  }

  private hasPlayers({ members }: Guild): boolean {
    return members.some(({ uid }) => this.services.players.has(uid));
  }
}

/** The seats in these rooms, by member. */
const seatsIn = (run: Run, rooms: readonly Team[][]): Map<string, Seat> =>
  new Map(rooms.flatMap((room) => room.flatMap((team) => team.crew.map(({ uid }) => [uid, { run, team, room }]))));
