import { timeOf } from '../../frame/days';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import type { GameKind } from '../../services/game-ended';
import { memberOf } from '../../services/guilds/guild';
import type { Services } from '../../services/services';

/** The games by the type of their tasks. */
const kinds: Record<number, GameKind> = {
  1: 'daily',
  2: 'world',
  3: 'zandor',
  4: 'mahjong',
  5: 'fennix',
  6: 'stackCard',
};

/** On the world map it doesn't matter whose gift a game is played for. */
export const countsFor = (type: number, kind: GameKind): boolean =>
  kinds[type] === (kind === 'worldHelp' ? 'world' : kind);

export interface Task {
  id: number;
  type: number;
  /** The day of the week; 0 is Sunday. */
  week: number;
  star: number;
  desc: string;
  /** The percent that it asks for; 0 for one win. */
  param2: number;
  exp: number;
  contribution: number;
  active: number;
}

const tasks = lazy(() => readTable<Task>('data/gd_planet_mission_data'));

export const tasksOf = (day: number): Task[] =>
  tasks().filter(({ week, active }) => active && week === new Date(timeOf(day)).getDay());

/** The guild for which somebody's games count today, if any. */
export function guildFor({ guilds }: Services, uid: string) {
  const guild = guilds.of(uid);
  return guild && guilds.canJoinMissions(memberOf(guild, uid)!) ? guild : undefined;
}

export const sumOf = (done: readonly Task[], what: 'exp' | 'contribution'): number =>
  done.reduce((all, task) => all + task[what], 0);

/** Pays for a member's finished tasks. */
export function payTasks({ guilds }: Services, id: string, uid: string, done: readonly Task[], time?: number): void {
  if (done.length === 0) return;
  guilds.addContribution(uid, sumOf(done, 'contribution'), time);
  guilds.addExperience(id, sumOf(done, 'exp'));
}
