/*
 * Maps the journal's dialogs to functions that import their prefabs, so a dialog's code is fetched
 * when its function is called. The activity panels share one module and differ by their id alone.
 */
import type { FeatureFile } from '#live/feature-file';
import { activityPanelPath } from './dialogs';

/**
 * Each id becomes an entry under activityPanelPath(id): 37 gives a prefab built by
 * activityPanel(37).
 */
const withPanel = [35, 36, 37, 38, 39, 40, 41, 42, 43];

/** The journal that the player carries on the world map, and the map's help. */
export const worldJournal: FeatureFile = {
  prefabs: {
    worldDynamicPop: () => import('./world-dynamic-pop.prefab'),
    worldDynamicDetailsPop: () => import('./check-ins/world-dynamic-details-pop.prefab'),
    worldDynamicBindingPop: () => import('./feed/world-dynamic-binding-pop.prefab'),
    worldGetAchievementPop: () => import('./titles/world-get-achievement-pop.prefab'),
    worldGiftExchangePop: () => import('./help/world-gift-exchange-pop.prefab'),
    worldHelpPop: () => import('./help/world-help-pop.prefab'),
    worldHelpFollowPop: () => import('./help/world-help-follow-pop.prefab'),
    ...Object.fromEntries(
      withPanel.map((id) => [
        activityPanelPath(id),
        async () => ({ default: (await import('./activity/world-activity.prefab')).activityPanel(id) }),
      ]),
    ),
  },
};
