import { advance, CHEER_GAIN, MUSHROOM_GAIN, type Rope, secondsToGoal, TRACKS, WORKER_POWER } from './track';

export interface Player {
  fid: string;
  nickname: string;
  avatar: string;
  planetId: string;
}

export interface Worker {
  id: number;
  lvl: number;
  serialId: string;
  /** 0 when free, 1 at work. */
  status: number;
  atWhoseGround: string;
  atWhichTrack: number;
}

export interface Camp {
  playerInfo: Player;
  animals: Worker[];
  power: number;
  potionCnt: number;
  /** How many mushrooms each player has given to this camp, by fid. */
  givers: Record<string, number>;
  /** The avatars of the players who cheer for it, by fid. */
  cheers: Record<string, string>;
}

/** What a camp's power follows from. */
type Strength = Pick<Camp, 'potionCnt' | 'cheers'> & { animals: readonly unknown[] };

export interface Track extends Rope {
  idx: number;
  /** Each new item brings a new one. */
  serialId: string;
  size: number;
  exchangeCnt: number;
  /** The camp that came first is first. */
  defendCamps: Camp[];
  attackCamps: Camp[];
}

export interface RallyGround {
  owner: Player;
  refreshAwardsTs: number;
  tracks: Track[];
}

export const AT_REST = { status: 0, atWhoseGround: '', atWhichTrack: 0 };

export const newWorkers = (fid: string, count: number): Worker[] =>
  Array.from({ length: count }, (_, at) => ({ id: 1001 + at, lvl: 1, serialId: `${fid}-${at}`, ...AT_REST }));

export function emptyTrack(idx: number): Track {
  const rope = { awardId: 0, currPoint: 0, goalPoint: 0, optionTs: 0, finishTs: 0 };
  return { idx, serialId: '', size: 0, exchangeCnt: 0, ...rope, defendCamps: [], attackCamps: [] };
}

export const emptyGround = (owner: Player): RallyGround => ({
  owner,
  refreshAwardsTs: 0,
  tracks: Array.from({ length: TRACKS }, (_, idx) => emptyTrack(idx)),
});

export const campsOn = (track: Track): Camp[] => [...track.defendCamps, ...track.attackCamps];

export const campOf = (track: Track, fid: string): Camp | undefined =>
  campsOn(track).find(({ playerInfo }) => playerInfo.fid === fid);

/** The item has reached a goal. It is paid at the next whole second, and until then nobody can pull it back. */
export function isDecided(track: Track, now: number): boolean {
  const present = { ...track };
  advance(present, now);
  return track.awardId !== 0 && Math.abs(present.currPoint) >= Math.abs(track.goalPoint);
}

/** Brings the item's position up to date, lets the camps change, and works out their powers and the finish anew. */
export function changeTrack(track: Track, now: number, change: () => void): void {
  advance(track, now);
  change();
  for (const camp of track.defendCamps) camp.power = strengthOf(camp);
  for (const camp of track.attackCamps) camp.power = -strengthOf(camp);
  const seconds = secondsToGoal(track);
  const total = campsOn(track).reduce((sum, { power }) => sum + power, 0);
  track.optionTs = now;
  track.goalPoint = Math.abs(track.goalPoint) * (total < 0 ? -1 : 1);
  track.finishTs = Number.isFinite(seconds) ? Math.ceil(now + seconds) : 0;
}

/** Always a multiple of a half, so that equal sides cancel out exactly. */
export function strengthOf({ animals, potionCnt, cheers }: Strength): number {
  const each = WORKER_POWER * (1 + MUSHROOM_GAIN * potionCnt + CHEER_GAIN * Object.keys(cheers).length);
  return (animals.length * Math.round(2 * each)) / 2;
}

export interface Share {
  camp: Camp;
  count: number;
}

/** Shares the ingots among the winning side's camps by their power. The first camp gets the remainder, too. */
export function sharesOf(track: Track): Share[] {
  const winners = track.goalPoint < 0 ? track.attackCamps : track.defendCamps;
  const total = winners.reduce((sum, { power }) => sum + power, 0);
  const shares = winners.map((camp) => ({ camp, count: Math.floor((track.exchangeCnt * camp.power) / total) }));
  if (shares[0]) shares[0].count += track.exchangeCnt - shares.reduce((sum, { count }) => sum + count, 0);
  return shares;
}
