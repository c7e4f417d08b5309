import { BlockKeeper, CostumeKeeper } from '#ui/reward/keepers';
import { AdManager } from './features/ads/ad-manager';
import { Ads } from './features/ads/ads.api';
import { Block } from './features/block/block.api';
import { BlockSlotDataManager } from './features/block/block-slot-data-manager';
import { Costume, Topic } from './features/costume/costume.api';
import { SkinDataManager } from './features/costume/skin-data-manager';
import { TopicDataManager } from './features/costume/topic-data-manager';
import { BlockLoadManager } from './features/match/board/block-load-manager';
import { Match } from './features/match/match.api';

/** Puts the managers of all features behind their doors. */
export function openFeatures(): void {
  Ads.manager = new AdManager();

  const costumes = new SkinDataManager();
  Costume.manager = costumes;
  CostumeKeeper.manager = costumes;
  Topic.manager = new TopicDataManager();

  const blocks = new BlockSlotDataManager();
  Block.manager = blocks;
  BlockKeeper.manager = blocks;

  Match.manager = BlockLoadManager.instance;
}
