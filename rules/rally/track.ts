/** One player's share of a side. Its power is in points a second: positive for defenders, negative for attackers. */
interface Pull {
  power: number;
}

export interface Sides {
  defendCamps: readonly Pull[];
  attackCamps: readonly Pull[];
}

/** An item on its rope. Defenders pull it to `+|goalPoint|`, attackers to `-|goalPoint|`. Times are in seconds. */
export interface Rope extends Sides {
  /** 0 for no item. */
  awardId: number;
  currPoint: number;
  goalPoint: number;
  /** When `currPoint` was last brought up to date. */
  optionTs: number;
  /** 0 or infinite while no finish is foreseen. */
  finishTs: number;
}

export type TrackPhase = 'none' | 'idle' | 'battle' | 'finish';

/** The side that pulls harder. */
export enum StopType {
  Unknown = 0,
  Attackers = 1,
  Defenders = 2,
  Equal = 3,
}

/** A row of `gd_rally_item_data`. */
export interface RallyItemData {
  id: number;
  name: string;
  weight: number;
  size: number;
  /** The fewest workers with which a player may pull it. */
  limitCntMin: number;
  limitCntMax: number;
  maxCheers: number;
  /** The fewest and the most ingots that it yields. */
  cntRange: number[];
}

export const TRACKS = 5;
export const INGOT_SIZE = 1;
/** From this size on an item is a grand prize. */
export const BOWL_SIZE = 5;
/** The id of the smallest grand prize. Ingots have lower ids. */
export const FIRST_BOWL = 4;

/** What the guide's pull yields. */
export const GUIDE_INGOTS = 10;

export const WORKER_POWER = 10;
export const MUSHROOM_GAIN = 0.1;
export const CHEER_GAIN = 0.25;

export const calcCampPower = (camps: readonly (Pull | null | undefined)[]): number =>
  camps.reduce((sum, camp) => sum + (camp?.power || 0), 0);

/** Positive when the defenders pull harder. */
export const calcTrackPower = ({ defendCamps, attackCamps }: Sides): number =>
  Math.abs(calcCampPower(defendCamps)) - Math.abs(calcCampPower(attackCamps));

export const hasCamps = ({ defendCamps, attackCamps }: Sides): boolean => defendCamps.length + attackCamps.length > 0;

/** Brings `currPoint` up to date. It goes on past the goal. */
export function advance(track: Rope, now: number): void {
  const total = calcCampPower(track.attackCamps) + calcCampPower(track.defendCamps);
  if (!track.awardId || !total) return;
  track.currPoint += Math.max(0, now - track.optionTs) * total;
  track.optionTs = now;
}

/** From `currPoint` to the goal of the stronger side; infinite in a stalemate. */
export function secondsToGoal(track: Rope): number {
  const power = calcTrackPower(track);
  if (!power) return Number.POSITIVE_INFINITY;
  return (Math.sign(power) * Math.abs(track.goalPoint) - track.currPoint) / power;
}

/** Neither the time nor the point alone ends a pull. */
export function isFinished({ awardId, finishTs, currPoint, goalPoint }: Rope, now: number): boolean {
  return Boolean(awardId && goalPoint) && now >= finishTs && Math.abs(currPoint) >= Math.abs(goalPoint);
}

export function phaseOf(track: Rope, now: number): TrackPhase {
  if (!track.awardId) return 'none';
  if (isFinished(track, now)) return 'finish';
  return hasCamps(track) ? 'battle' : 'idle';
}

export const isBothStop = (track: Rope): boolean =>
  track.awardId !== 0 && (!Number.isFinite(track.finishTs) || track.finishTs === 0 || calcTrackPower(track) === 0);

export function getStopType(track: Sides): StopType {
  const power = calcTrackPower(track);
  if (power === 0) return StopType.Equal;
  if (power > 0) return StopType.Defenders;
  return power < 0 ? StopType.Attackers : StopType.Unknown;
}
