import { EJob, PlanetBaseInfo } from '#messages/planet';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';

export const { EJoinLimit } = PlanetBaseInfo;

/** Times are in seconds. */
export interface Member {
  uid: string;
  job: EJob;
  /** Where they sit in the lobby, both from 1. */
  table: number;
  seat: number;
  activity: number;
  joined: number;
  /** When they last entered the lobby; 0 before the first time. */
  visited: number;
  /** When they got another job, until they have been told. */
  jobChanged?: number;
  /** The number of the day on which they came from another guild. On that day they take no part in tasks. */
  movedOn?: number;
}

/** What a chief decides. */
export interface Settings {
  name: string;
  notice: string;
  joinLimit: PlanetBaseInfo['joinLimit'];
  /** The row of the table that says how many costumes a new member must own. */
  skinLimit: number;
}

export interface Guild extends Settings {
  id: string;
  level: number;
  /** Earned since the last level-up. */
  exp: number;
  /** Until then the name can't be changed, in seconds. */
  nameKept: number;
  removesIdle: boolean;
  /** They buy furniture. Left out until the first are earned. */
  vouchers?: number;
  /** In the order of their joining. A guild without any has ended. */
  members: Member[];
}

export const TABLES = 4;
export const SEATS = 6;

const levels = lazy(() => readTable<{ maxMember: number; levelExp: number }>('data/gd_planet_level_data'));
const requirements = lazy(() => readTable<{ id: number; memberRequire: number }>('data/gd_planet_skin_require_data'));

/** The experience that it takes to leave a level; 0 for the highest. */
export const expOf = (level: number): number => levels()[level - 1]!.levelExp;

export const hasRoom = ({ level, members }: Guild): boolean => members.length < levels()[level - 1]!.maxMember;

/** How many costumes a row asks for; nothing when there is no such row. The table says how many are too few. */
export function costumesFor(skinLimit: number): number | undefined {
  const tooFew = requirements().find(({ id }) => id === skinLimit)?.memberRequire;
  return tooFew && tooFew + 1;
}

export const memberOf = (guild: Guild, uid: string): Member | undefined =>
  guild.members.find((member) => member.uid === uid);

export const chiefOf = (guild: Guild): Member => guild.members.find(({ job }) => job === EJob.Chief)!;

/** The chief and the administrators. */
export const isManager = (member?: Member): boolean => member?.job === EJob.Chief || member?.job === EJob.Admin;

export const activityOf = ({ members }: Guild): number => members.reduce((sum, { activity }) => sum + activity, 0);

export type Place = Pick<Member, 'table' | 'seat'>;

/** The seats on which none of these members sits, the lowest first. */
export function freePlaces(members: readonly Place[]): Place[] {
  const all = Array.from({ length: TABLES * SEATS }, (_, at) => ({
    table: Math.floor(at / SEATS) + 1,
    seat: (at % SEATS) + 1,
  }));
  return all.filter(({ table, seat }) => !members.some((each) => each.table === table && each.seat === seat));
}

/** Six digits for the guild of a number. The factor shares no divisor with the range, so no two get the same. */
export const idOf = (number: number): string => `${100_000 + ((number * 386_117 + 20_261) % 900_000)}`;
