import type { FeatureFile } from '#live/feature-file';
import { BlockKeeper } from '#ui/reward/keepers';
import { Block } from './block.api';
import { BlockSlotDataManager } from './block-slot-data-manager';

/** The pictures on blocks. */
export const block: FeatureFile = {
  start() {
    const blocks = new BlockSlotDataManager();
    Block.manager = blocks;
    BlockKeeper.manager = blocks;
  },
  prefabs: {
    blockPackagePop: () => import('./block-package-pop.prefab'),
  },
};
