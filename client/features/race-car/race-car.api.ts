import { Feature } from '#core/feature';
import type { ERaceCarMissionType } from '#messages/race-car';

/** The race whose cars run on fuel from other games. */
export const RaceCar = new Feature<RaceCarManager>();

export interface RaceCarManager {
  /** Claims the fuel that a kind of game has earned. While no race runs it does nothing. */
  reqClaimRaceCarMissionReward(missionId: ERaceCarMissionType): void;
}
