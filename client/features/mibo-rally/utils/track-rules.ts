/*
 * Answers questions about a track: its phase, its end, the room on its sides and the player's part
 * in it. The calculations come from the shared rules; this class adds what they cannot know,
 * namely the server's time and, from the rally's manager, the player's identity and the configured
 * limits. It stores no results, so each answer holds for the moment of the call.
 */
import { DateManager } from '#core/time/date-manager';
import type { Animal, CampInfo, GroundState, TrackState } from '#messages/rally';
import {
  BOWL_SIZE,
  calcCampPower,
  calcTrackPower,
  getStopType,
  INGOT_SIZE,
  isBothStop,
  isFinished,
  phaseOf,
  secondsToGoal,
  type TrackPhase,
} from '#rules/rally/track';
import { MiboRallyNewManager } from '../manager/mibo-rally-new-manager';
import { calcTrackRealCurrentPoint, now } from './records';

type Camps = readonly CampInfo[];

const rally = MiboRallyNewManager.instance;

/** How a track stands now, and where the player stands in it. */
export class TrackRules {
  readonly calcTrackRealCurrentPoint = calcTrackRealCurrentPoint;
  readonly calcTrackPower = calcTrackPower;
  readonly calcCampPower = calcCampPower;
  readonly calcRealPower = calcCampPower;
  readonly isBothStop = isBothStop;
  readonly getStopType = getStopType;

  getTrackState(track: TrackState): TrackPhase {
    return phaseOf(track, now());
  }

  judgeIsTrackFinish(track: TrackState): boolean {
    return isFinished(track, now());
  }

  /** Infinite in a stalemate. */
  calcTrackFinishTs(track: TrackState): number {
    // With the clock at 1000 and 12.7 seconds to go, this gives 1012.
    return DateManager.instance.serverSeconds + Math.floor(secondsToGoal(track));
  }

  /** Whether the track's item is a grand prize. */
  judgeIsTrackHasItem({ size }: TrackState): boolean {
    return size >= BOWL_SIZE;
  }

  /** Whether a side has room for one more camp. Before the configuration has come, none has. */
  judgeIsItemCanBeSteal(track: TrackState, isDefend = false): boolean {
    return (isDefend ? track.defendCamps : track.attackCamps).length < this.getTrackCanHavePlayerCnt(track);
  }

  getTrackCanHavePlayerCnt({ size }: TrackState): number {
    // The configuration holds text. A missing key becomes NaN, and since no count is less than
    // NaN, the side then passes for full.
    if (size >= BOWL_SIZE) return Number(rally.getRallyConfig('Size5ItemCount'));
    return size === INGOT_SIZE ? Number(rally.getRallyConfig('Size1ItemCount')) : 0;
  }

  getTrackCanHaveSupportCnt({ size }: TrackState): number {
    if (size >= BOWL_SIZE) return 9;
    return size === INGOT_SIZE ? 4 : 0;
  }

  calcCampWorkerCnt(camps: Camps): number {
    return camps.reduce((sum, { animals }) => sum + animals.length, 0);
  }

  calcCampPotionCnt(camps: Camps): number {
    return camps.reduce((sum, { potionCnt }) => sum + potionCnt, 0);
  }

  /**
   * Counts the entries of the record, whatever their values are.
   */
  calcSupportAmount(cheers: CampInfo['cheers']): number {
    return Object.keys(cheers).length;
  }

  getSelfCampInTrack(camps: Camps): CampInfo | undefined {
    // The check for `playerInfo` comes first because a camp may have none, and reading its `fid`
    // would throw.
    return camps.find(({ playerInfo }) => playerInfo && playerInfo.fid === rally.selfFid);
  }

  judgeIsCampHasSelf(camps: Camps): boolean {
    return this.getSelfCampInTrack(camps) !== undefined;
  }

  /**
   * Gives the first camp with a known player, for callers to whom it does not matter which player
   * of the side they get.
   */
  getOnePlayerInCamp(camps: Camps): CampInfo | undefined {
    return camps.find(({ playerInfo }) => playerInfo);
  }

  /** Whether the player's side on that track is the defence. */
  judgeIsSelfInCamp({ groundOwner }: TrackState): boolean {
    // Compares guilds, not players, so the ground of a fellow member counts as the player's own
    // side too.
    return groundOwner !== undefined && groundOwner.planetId === rally.selfPlanetId;
  }

  judgeIsSelfInCampDomains({ owner }: GroundState): boolean {
    return owner !== undefined && owner.planetId === rally.selfPlanetId;
  }

  isWorkerInTrack({ serialId }: Animal, { defendCamps, attackCamps }: TrackState): boolean {
    // Compares serial ids, not objects, so a cloned worker is still found.
    return [...defendCamps, ...attackCamps].some(({ animals }) => animals.some((each) => each.serialId === serialId));
  }
}
