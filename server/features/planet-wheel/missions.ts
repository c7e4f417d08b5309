/*
 * Works out from a mission's progress how many stages are done and what the client shows.
 */
import { LuckyWheelMissionInfo } from '#messages/planet-task';
import type { RollerMissionCfg } from '#schema/planet-wheel';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';

export const missions = lazy(() => readTable<RollerMissionCfg>('data/gd_roller_mission_data'));

/**
 * Reaching a total exactly is enough. The result is also the index of the stage under way.
 */
export const stagesDone = ({ param }: RollerMissionCfg, progress: number): number =>
  param.filter((total) => total <= progress).length;

/** A finished mission shows its last stage, full. */
export function stateOf(mission: RollerMissionCfg, progress: number): LuckyWheelMissionInfo {
  // With all 132 stages done the index would be 132, past the end; it stays at 131.
  const stageId = Math.min(stagesDone(mission, progress), mission.param.length - 1);
  return new LuckyWheelMissionInfo({ missionId: mission.id, stageId, progress, maxProgress: mission.param[stageId] });
}
