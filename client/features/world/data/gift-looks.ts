import { use } from '#core/feature';
import type { WorldAwardCfg } from '#schema/world';
import { Costume } from '../../costume/costume.api';
import { MiboWorldDataManager } from './mibo-world-data-manager';

/** The picture of a real prize. */
export const giftPicture = ({ icon }: WorldAwardCfg): string => `mibo-move/gift/gift${icon}`;

/** The look of a gift's bubble: 1 for ordinary gifts, 2 for costumes of the activity's set, 3 for those of a topic. */
export function familyOf(giftId: number): number {
  if (use(Costume)?.getOnceSkinOriginalData(giftId).isTopic) return 3;
  return MiboWorldDataManager.instance.getCollectFortuneSkinOnceCfg(giftId) ? 2 : 1;
}
