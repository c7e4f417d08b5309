/*
 * Makes the one object through which the parts of the world map share their state, and plans which
 * activity runs. The activity is passed on as a function, not as a number, so whoever holds it
 * sees the present turn at each call. The order of construction matters: figures need travellers
 * and gifts, and sight needs all three.
 */
import { AchievementId } from '#schema/world';
import type { Run } from '../../services/calendar/run';
import type { Services } from '../../services/services';
import { Crowd } from './crowd';
import { Feed } from './feed';
import { Gifts } from './gifts';
import { Sight } from './sight';
import { Titles } from './titles';
import { Figures, Travellers } from './travellers';

/** The activities that take turns. */
const FIRST = AchievementId.Navigator;
/**
 * Both ends count, hence the 1. The ids in between must follow each other without a gap.
 */
const TURNS = AchievementId.DreamFlower - FIRST + 1;

/** Gives what tells the activity that runs, 0 for none. */
function planActivities({ calendar, extras }: Services): () => number {
  const ids = Array.from({ length: TURNS }, (_, turn) => FIRST + turn);
  const runs = calendar.add('world-activity', {
    effective: 28,
    // The remainder starts the row again after its last id: run number TURNS gets the id of run 0.
    id: (number) => ids.at(number % TURNS)!,
    variants: Object.fromEntries(ids.map((id) => [`world-${id}`, (run: Run) => run.id === id])),
  });
  let isOff = false;
  extras.offer('no-world-activity', 'leaves the world map without an activity', () => {
    isOff = true;
  });
  return () => (isOff ? 0 : (runs.effective?.id ?? 0));
}

/** What the parts of this feature share. */
export type World = ReturnType<typeof makeWorld>;

export function makeWorld(services: Services) {
  const activity = planActivities(services);
  const travellers = new Travellers(services);
  const gifts = new Gifts(services, activity);
  const figures = new Figures(services, travellers, gifts);
  const sight = new Sight(services.sockets, travellers, gifts, figures);
  return {
    services,
    activity,
    travellers,
    gifts,
    figures,
    sight,
    crowd: new Crowd(services, sight),
    feed: new Feed(services, travellers),
    titles: new Titles(services, travellers, sight, activity),
  };
}
