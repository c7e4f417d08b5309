/*
 * Plugs the costumes into the game: `start` creates the managers behind `Costume` and `Topic`, and
 * the dialogs and the collection's page are imported when they are asked for.
 */
import type { FeatureFile } from '#live/feature-file';
import { CostumeKeeper } from '#ui/reward/keepers';
import { Costume, Topic } from './costume.api';
import { SkinDataManager } from './skin-data-manager';
import { TopicDataManager } from './topic-data-manager';

/** What mibos wear. */
export const costume: FeatureFile = {
  start() {
    const costumes = new SkinDataManager();
    Costume.manager = costumes;
    // The same object as above, so a costume that a reward hands to the keeper is owned for the
    // pages, too.
    CostumeKeeper.manager = costumes;
    Topic.manager = new TopicDataManager();
  },
  guests: [{ at: 'collect/skin', order: 0, res: () => import('./theatre/skin-collect.prefab') }],
  prefabs: {
    changeNewPop: () => import('./fitting-room/change-new-pop.prefab'),
    skinDetailsPop: () => import('./theatre/skin-details-pop.prefab'),
    skinSavePop: () => import('./theatre/skin-save-pop.prefab'),
    topicAdvancePop: () => import('./topic-advance-pop.prefab'),
    topicNewPop: () => import('./topic-new-pop.prefab'),
  },
};
