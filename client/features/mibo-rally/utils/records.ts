/*
 * Copies the records of tracks, grounds and workers, and moves a track's item on to the server's
 * present time. The copying is layered: `cloneDomains` uses `cloneTrack`, which fills a fresh
 * track through `assignTrack`.
 */
import { DateManager } from '#core/time/date-manager';
import { Animal, CampInfo, GroundState, PlayerInfo, TrackState } from '#messages/rally';
import { advance } from '#rules/rally/track';

/** The server's time in seconds, with their fraction. */
export const now = (): number => DateManager.instance.serverTime / 1000;

/**
 * Changes the track it is given; use `cloneTrack` where the record must stay as it is.
 */
export const calcTrackRealCurrentPoint = (track: TrackState): void => advance(track, now());

export function assignAnimal(target: Animal, { atWhichTrack, atWhoseGround, id, lvl, serialId, status }: Animal): void {
  Object.assign(target, { atWhichTrack, atWhoseGround, id, lvl, serialId, status });
}

export const cloneAnimal = (worker: Animal): Animal => new Animal(worker);

const clonePlayer = (player: PlayerInfo | undefined) => player && new PlayerInfo(player);

const cloneCamps = (camps: readonly CampInfo[]): CampInfo[] =>
  camps.map(
    ({ power, potionCnt, playerInfo, animals, cheers }) =>
      new CampInfo({
        power,
        potionCnt,
        cheers,
        playerInfo: clonePlayer(playerInfo),
        animals: animals.map(cloneAnimal),
      }),
  );

/** Copies a track. Afterwards the two share no record. */
export function assignTrack(target: TrackState, source: TrackState): void {
  const { awardId, currPoint, exchangeCnt, finishTs, goalPoint, idx, optionTs, serialId, size } = source;
  Object.assign(target, { awardId, currPoint, exchangeCnt, finishTs, goalPoint, idx, optionTs, serialId, size });
  // A track without an owner stays without one, and an owner the target had before is removed.
  target.groundOwner = clonePlayer(source.groundOwner);
  target.attackCamps = cloneCamps(source.attackCamps);
  target.defendCamps = cloneCamps(source.defendCamps);
}

/** Copies a track, with its item where it is now. */
export function cloneTrack(track: TrackState): TrackState {
  const clone = new TrackState();
  assignTrack(clone, track);
  // Works on the clone after the copying, so the source keeps its old point and time.
  calcTrackRealCurrentPoint(clone);
  return clone;
}

export const cloneDomains = ({ owner, refreshAwardsTs, tracks }: GroundState): GroundState =>
  new GroundState({ owner, refreshAwardsTs, tracks: tracks.map(cloneTrack) });

/**
 * Empties the track in place, so that whoever holds the record sees it free. Only its index
 * survives; the rest becomes what a new track starts with.
 */
export const setTrackFree = (track: TrackState): void => assignTrack(track, new TrackState({ idx: track.idx }));
