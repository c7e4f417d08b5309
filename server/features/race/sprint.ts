/*
 * Pays themed blocks for progress in the daily game. Serving a stage only reports, while the end
 * of a game grants. Both build their stations through stationsOf, so the keys under which gifts
 * were granted are the ones counted as taken.
 */
import { EActivityType } from '#messages/activity';
import { SPRINT_DAYS, SPRINT_GOALS } from '#schema/race';
import { SECOND } from '#schema/times';
import { dayOf } from '../../frame/days';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';
import { aBlock } from '../../services/gifts';

/** The themes of blocks, one for each run, in turn. */
const THEMES = [20, 19, 28, 54, 61, 35, 18, 17, 15, 62, 8, 22, 39, 52, 9, 21, 31, 40, 12, 59];

/** Each day has two blocks of a theme for players who come far enough in the daily game. */
export const sprint: Feature = ({ calendar, stages, gameEnded, wallet, blocks, clock }) => {
  const runs = calendar.add('sprint', { type: EActivityType.SprintActivity, effective: SPRINT_DAYS });

  // Run 21 takes place 21 % 20 = 1, theme 19. Each index moves on by the number of goals, so two
  // days never share a place in the theme.
  function stationsOf({ number }: Run, index: number) {
    const theme = blocks.ofTheme(THEMES.at(number % THEMES.length)!);
    return SPRINT_GOALS.map((percent, at) => ({
      percent,
      gifts: [aBlock(theme[index * SPRINT_GOALS.length + at]!)],
      key: `sprint/${percent}`,
    }));
  }

  stages.serve(EActivityType.SprintActivity, (uid, { run, index, dayNumber }) => {
    const stations = stationsOf(run, index);
    const progress = dayNumber === clock.dayNumber ? gameEnded.bestOfToday(uid, 'daily') : 0;
    return { stations, progress, taken: stations.filter(({ key }) => wallet.granted(uid, key, dayNumber)).length };
  });

  gameEnded.on(({ uid, kind, best }) => {
    const run = runs.effective;
    if (kind !== 'daily' || !run) return undefined;
    // One result may pass several goals at once. The key and the day keep a later game from paying
    // the same goal again.
    const sprint_items = stationsOf(run, clock.dayNumber - dayOf(run.opens * SECOND))
      .filter(({ percent }) => percent <= best)
      .flatMap(({ key, gifts }) => wallet.grantOnce(uid, key, gifts, clock.dayNumber) ?? []);
    return { sprint_items };
  });
};
