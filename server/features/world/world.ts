import { AchievementId } from '#schema/world';
import type { Run } from '../../services/calendar/run';
import type { Ground } from '../../services/ground';
import { Crowd } from './crowd';
import { Feed } from './feed';
import { Gifts } from './gifts';
import { Sight } from './sight';
import { Titles } from './titles';
import { Figures, Travellers } from './travellers';

/** The activities that take turns. */
const FIRST = AchievementId.Navigator;
const TURNS = AchievementId.DreamFlower - FIRST + 1;

/** Gives what tells the activity that runs, 0 for none. */
function planActivities({ calendar, extras }: Ground): () => number {
  const ids = Array.from({ length: TURNS }, (_, turn) => FIRST + turn);
  const runs = calendar.add('world-activity', {
    effective: 28,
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

export function makeWorld(ground: Ground) {
  const activity = planActivities(ground);
  const travellers = new Travellers(ground);
  const gifts = new Gifts(ground, activity);
  const figures = new Figures(ground, travellers, gifts);
  const sight = new Sight(ground.sockets, travellers, gifts, figures);
  return {
    ground,
    activity,
    travellers,
    gifts,
    figures,
    sight,
    crowd: new Crowd(ground, sight),
    feed: new Feed(ground, travellers),
    titles: new Titles(ground, travellers, sight, activity),
  };
}
