import { use } from '#core/feature';
import type { FeatureFile } from '#live/feature-file';
import { ResultCountedEvent } from '../match/match.api';
import { Planet, PlanetTasks } from '../planet/planet.api';
import { PlanetTaskMgr } from './planet-task-mgr';

/** The guild's tasks: some for each member every day, and one a week for all together. */
export const planetTask: FeatureFile = {
  start() {
    PlanetTasks.manager = PlanetTaskMgr.instance;
    ResultCountedEvent.on((answer: { planet_mission_data?: Record<string, unknown> }) => {
      const guild = use(Planet);
      if (guild) guild.missionData = answer.planet_mission_data ?? null;
    });
  },
};
