import type { PS2C_GetMemberMissionInfo_Ack } from '#messages/planet-task';
import type { PlanetDailyTask, PlanetDailyTaskInfo } from '../planet/planet.api';

export const isFinished = ({ progress, target }: PlanetDailyTask): boolean => progress >= target;

export const starsOf = (tasks: readonly PlanetDailyTask[]): number =>
  tasks.reduce((sum, { reward }) => sum + reward, 0);

/** Adds up the stars of finished tasks, instead of taking the server's sum: the bar must agree with the cards. */
export function convertServerTaskInfo({
  boxes,
  redeemedList,
  missions,
}: PS2C_GetMemberMissionInfo_Ack): PlanetDailyTaskInfo {
  const chestRewardConfig = [...boxes].sort((one, other) => one.starUnlock - other.starUnlock);
  // Leaves out tasks without an id, which reads as 0.
  const taskList = missions
    .filter(({ missionId }) => missionId !== 0)
    .map(({ missionId, star, process, target, exp, contribution, type, title, tips, desc }) => ({
      ...{ id: missionId, reward: star, progress: process, target },
      ...{ addExp: exp, addContribution: contribution, type, title, tips, desc },
    }));
  return {
    curTodayPlanetStarAmount: starsOf(taskList.filter(isFinished)),
    chestStarConfig: chestRewardConfig.map(({ starUnlock }) => starUnlock),
    chestRewardConfig,
    alreadyOpenChestIdArray: redeemedList,
    taskList,
  };
}
