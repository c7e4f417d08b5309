import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import type { FeatureFile } from '#live/feature-file';
import { ResultCountedEvent } from '../match/match.api';
import { Planet, PlanetQuitGameEvent, PlanetTasks } from '../planet/planet.api';
import { areTasksOpen, PlanetTaskMgr } from './planet-task-mgr';

/** The guild's tasks: some for each member every day, and one a week for all members together. */
export const planetTask: FeatureFile = {
  start() {
    PlanetTasks.manager = PlanetTaskMgr.instance;
    // After a game of Zandor, which is played inside the guild, and at midnight no snapshot refreshes the dots.
    for (const event of [PlanetQuitGameEvent, OnDayPassedEvent])
      event.on(() => PlanetTaskMgr.instance.judgeHasRedTag());
    ResultCountedEvent.on((answer: { planet_mission_data?: Record<string, unknown> }) => {
      const guild = use(Planet);
      if (guild) guild.missionData = answer.planet_mission_data ?? null;
    });
  },
  prefabs: {
    planetTaskNewPop: () => import('./dialog-planet-task-new.prefab'),
    planetTaskRulePop: () => import('./dialog-planet-task-rule.prefab'),
    'planet-task/do_task_confirm_ui': () => import('./daily/do-task-confirm-ui.prefab'),
  },
  guests: [
    { at: 'planet/right', order: 10, when: areTasksOpen, res: () => import('./task-btn.prefab') },
    {
      at: 'match/end-edges',
      order: 10,
      when: () => Boolean(use(Planet)?.inPlanet),
      res: () => import('./strip/game-end-task.prefab'),
    },
  ],
};
