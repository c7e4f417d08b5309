import { BlockKeeper, CostumeKeeper } from '#ui/reward/keepers';
import { AdManager } from './ads/ad-manager';
import { Ads } from './ads/ads.api';
import { Block } from './block/block.api';
import { BlockSlotDataManager } from './block/block-slot-data-manager';
import { Costume, Topic } from './costume/costume.api';
import { SkinDataManager } from './costume/skin-data-manager';
import { TopicDataManager } from './costume/topic-data-manager';
import { BlockLoadManager } from './match/board/block-load-manager';
import { Match } from './match/match.api';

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
