import {
  SPOT_UNIT,
  type WorldAchievementCfg,
  type WorldAwardCfg,
  type WorldEventCfg,
  type WorldEventCoordCfg,
  type WorldTitleCfg,
} from '#schema/world';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';

/** The sights and dishes, each on its tile. */
export const spots = lazy(() => {
  const events = readTable<WorldEventCfg>('data/gd_event_data');
  return readTable<WorldEventCoordCfg>('data/gd_event_map_data').map(({ eventId, posX, posY }) => ({
    ...events.find((event) => event.eventId === eventId)!,
    x: posX * SPOT_UNIT,
    y: posY * SPOT_UNIT,
  }));
});

export const titleRows = lazy(() => readTable<WorldTitleCfg>('data/gd_title_data'));

export const realPrizes = lazy(() => readTable<WorldAwardCfg>('data/gd_award_data').map(({ giftId }) => giftId));

const sets = lazy(() => readTable<WorldAchievementCfg>('data/gd_achievement_data'));

/** The costumes of an activity; none for 0. */
export const setOf = (activity: number): number[] =>
  sets().flatMap(({ activityId, award }) => (activityId === activity ? award : []));

/** The theme of the blocks that belong to each topic's costume. */
export const themes = lazy(() => {
  const topics = readTable<{ blockId: number; leftId: number; rightId: number }>('data/gd_game_topic_list');
  return new Map(topics.flatMap(({ blockId, leftId, rightId }) => [leftId, rightId].map((id) => [id, blockId])));
});
