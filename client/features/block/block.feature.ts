/*
 * Puts the block pictures to work in the client. On start it gives one shared manager to both
 * Block and BlockKeeper, so they work on the same slots and blocks, and has that manager check for
 * blocks at each fly-to-collection event. A package that could not be shown is still booked,
 * through a fallback. The dialogs are lazy imports, so their code loads when one is asked for, and
 * the slots page is a guest at collect/block.
 */
import { ResConfig } from '#core/res-config';
import type { FeatureFile } from '#live/feature-file';
import { PopManagerNew } from '#ui/dialog';
import { BlockKeeper } from '#ui/reward/keepers';
import { CheckFlyItemToCollectionIconEvent } from '../hall/hall.api';
import { Block } from './block.api';
import { BlockSlotDataManager } from './block-slot-data-manager';

/** The pictures on blocks: a tin with the slots, an album of themes, and three plans on recipe cards. */
export const block: FeatureFile = {
  start() {
    const blocks = BlockSlotDataManager.instance;
    Block.manager = blocks;
    BlockKeeper.manager = blocks;
    CheckFlyItemToCollectionIconEvent.on(blocks.checkBlockAward, blocks);
    // The player gets the blocks even if the package couldn't be shown.
    PopManagerNew.instance.whenUnshown(ResConfig.blockPackagePop, ({ list, isPreview, cb }) => {
      // A preview gives the player nothing, so it must not reach addBlock. In the other case cb
      // still runs, so whoever waits for the package to end can go on.
      if (isPreview) return;
      blocks.addBlock(list);
      cb?.();
    });
  },
  prefabs: {
    blockPackagePop: () => import('./block-package-pop.prefab'),
    blockTopicSlotPop: () => import('./slots/block-topic-slot-pop.prefab'),
    zandorCollectPop: () => import('./slots/dialog-zandor-collect.prefab'),
    blockTopicAtlasPop: () => import('./album/block-topic-atlas-pop.prefab'),
    blockTopicDetailsPop: () => import('./album/block-topic-details-pop.prefab'),
    blockTopicSlotSavePop: () => import('./plans/block-topic-slot-save-pop.prefab'),
    blockTopicDetailsCollocationPop: () => import('./plans/block-topic-details-collocation-pop.prefab'),
    blockTopicSlotSurePop: () => import('./questions/block-topic-slot-sure-pop.prefab'),
    blockTopicSlotUnlockPop: () => import('./questions/block-topic-unlock-pop.prefab'),
  },
  guests: [{ at: 'collect/block', order: 0, res: () => import('./slots/block-topic-slot.prefab') }],
};
