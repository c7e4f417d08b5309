import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import { isToday } from '#core/time/dates';
import { Block } from '../block/block.api';
import { Topic } from '../costume/costume.api';
import { World } from '../world/world.api';

/** Once a day, tells players that they see their own blocks in a level that has the theme of a topic. */
export function userBlockTips(): void {
  if (!use(Block)?.useOwnBlock || !use(Topic)?.getTopicBySkin(use(World)?.challengeSkinId ?? 0)) return;
  const now = DateManager.instance.serverTime;
  if (!isToday(getItem<number>(STORAGEKEY.UseOwnBlockTips) ?? 0, now)) tell('砖块已替换为自定义砖块');
  setItem(STORAGEKEY.UseOwnBlockTips, now);
}
