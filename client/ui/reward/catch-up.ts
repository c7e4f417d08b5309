import { use } from '#core/feature';
import { Log } from '#core/log';
import { askedAnew } from '#net/doubt';
import { ItemDataManager } from '../item/item-data-manager';
import { BlockKeeper, CardKeeper, CostumeKeeper } from './keepers';

/** A claim without an answer may have been granted: asks what the player owns now. */
export function catchUp(): void {
  askedAnew();
  Promise.all([
    ItemDataManager.instance.reqItems(),
    use(CostumeKeeper)?.getServerSkinInfoIds(),
    use(BlockKeeper)?.getSeverBlockList(),
    use(CardKeeper)?.learnCards(),
  ]).catch((error) => Log.Warn('奖励同步失败', error));
}
