import { DAY, SECOND } from '#schema/times';
import { dayOf, timeOf, weekOf } from '../../frame/days';
import type { Guild } from '../../services/guilds/guild';
import type { Services } from '../../services/services';
import { payTasks, sumOf, type Task, tasksOf } from './tasks';
import type { TeamTask } from './team-task';

/** A resident plays one of these numbers of games. Twenty residents end two rounds, and leave the third to players. */
const GAMES_A_WEEK = [1, 2, 2, 3, 3, 4];
/** How much downtime is made up for. */
const LONGEST_BREAK = 28 * DAY;

/** A resident finishes daily `tasks`, or without them a game for the weekly task. */
interface Deed {
  time: number;
  uid: string;
  tasks?: Task[];
}

const mondayOf = (day: number): number => 7 * weekOf(day) + 1;

/** Residents do their tasks by the clock, in the guilds that players are in. */
export function residents(services: Services, team: TeamTask): void {
  const { store, timers, clock, players, town, guilds } = services;
  /** By guild: up to when its residents' deeds are booked, in ms. */
  const booked = store.table<number>('guildDeeds');
  const playersOf = ({ members }: Guild): number => members.filter(({ uid }) => players.has(uid)).length;

  function deedsOfDay(uid: string, day: number): Deed[] {
    const monday = mondayOf(day);
    const games = town.habit(uid, 'teamGames', monday, (dice) =>
      Array.from({ length: dice.pick(GAMES_A_WEEK) }, () => timeOf(monday + 7 * dice.fraction())),
    );
    const daily = town.habit(uid, 'tasks', day, (dice): Deed[] => {
      const time = timeOf(day + 0.3 + 0.69 * dice.fraction());
      const tasks = tasksOf(day).filter(({ star }) => dice.chance(0.4 / star));
      return tasks.length > 0 ? [{ time, uid, tasks }] : [];
    });
    return [...games.flatMap((time) => (dayOf(time) === day ? { time, uid } : [])), ...daily];
  }

  /** The residents' deeds after one time and up to another, in their order. */
  function deeds({ members }: Guild, from: number, to: number): Deed[] {
    const days = Array.from({ length: dayOf(to) - dayOf(from) + 1 }, (_, at) => dayOf(from) + at);
    return members
      .filter(({ uid }) => !players.has(uid))
      .flatMap(({ uid, joined }) =>
        days
          .flatMap((day) => deedsOfDay(uid, day))
          .filter(({ time }) => time > Math.max(from, joined * SECOND) && time <= to),
      )
      .sort((one, other) => one.time - other.time);
  }

  function planNext(guild: Guild): void {
    booked.set(guild.id, clock.now);
    const [first] = deeds(guild, clock.now, clock.now + DAY);
    next.at(first?.time ?? clock.now + DAY, guild.id, null);
  }

  /** Books what residents have contributed in all the weeks before this one. */
  function rememberContributions({ id, members }: Guild): void {
    const lastWeek = timeOf(mondayOf(clock.dayNumber)) - DAY;
    for (const { uid, activity } of members)
      if (activity > 0 && !players.has(uid)) guilds.contributions.add(id, uid, activity, lastWeek);
  }

  function catchUp(id: string): void {
    const guild = guilds.get(id);
    if (!guild || playersOf(guild) === 0) return;
    const since = Math.max(booked.get(id) ?? clock.now, clock.now - LONGEST_BREAK);
    for (const { time, uid, tasks } of deeds(guild, since, clock.now)) {
      if (tasks) payTasks(services, id, uid, tasks, time);
      else team.count(id, uid, { time });
    }
    planNext(guild);
  }
  const next = timers.lasting<null>('guild/deeds', catchUp);

  guilds.on('join', (guild, uid) => {
    if (!players.has(uid) || playersOf(guild) > 1) return catchUp(guild.id);
    // The first player finds the week under way. What it has paid so far is in the guild's level already.
    const since = Math.max(booked.get(guild.id) ?? 0, timeOf(mondayOf(clock.dayNumber)));
    if (booked.get(guild.id) === undefined) rememberContributions(guild);
    for (const { tasks, uid: member, time } of deeds(guild, since, clock.now)) {
      if (tasks) guilds.contributions.add(guild.id, member, sumOf(tasks, 'contribution'), time);
      else team.count(guild.id, member, { isHistory: true });
    }
    planNext(guild);
  });
}
