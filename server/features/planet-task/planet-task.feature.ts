import type { Feature } from '../../services/feature';
import { dailyTasks } from './daily';
import { residents } from './residents';
import { TeamTask } from './team-task';
import { weeklyTask } from './weekly';

/** The guild's tasks: four a day for each member, and one a week for all together. */
export const planetTask: Feature = (services) => {
  const team = new TeamTask(services);
  services.switches.add({ planet_mission_open: true });
  dailyTasks(services);
  // The residents come first: they play before `weeklyTask` notes which rounds were over when a newcomer joined.
  residents(services, team);
  weeklyTask(services, team);
};
