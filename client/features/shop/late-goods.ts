import { use } from '#core/feature';
import { Log } from '#core/log';
import { ItemId, ItemType } from '#schema/items';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { BlockKeeper, CardKeeper, GuildKeeper, type Reward } from '#ui/reward/keepers';
import { Pay } from '../pay/pay.api';

/** Shows goods that nobody waited for. The server has booked them, so the counts are asked for, not added to. */
export async function supplementOrder(goods: readonly Reward[]): Promise<void> {
  // A card has no goods: any listing may have been one.
  void use(Pay)?.reqUserCardInfo();
  if (goods.length === 0) return;
  const { instance: items } = ItemDataManager;
  use(GuildKeeper)?.reqGetPlanetCoinNum();
  use(BlockKeeper)?.addBlock(goods.flatMap(({ ItemId: id, ItemType: type }) => (type === ItemType.block ? id : [])));
  const isKnown = await items.reqItems().catch((error) => Log.Warn('刷新道具失败', error));
  // The counts may have brought up the chest by themselves.
  const isChestShown = isKnown && items.unshownChests <= 0;
  const unshown = goods.filter(({ ItemId: id }) => id !== ItemId.OptionalTreasure || !isChestShown);
  // They may come at any moment.
  items.showAfter(InPlay.end, unshown);
  await items.showBooked(unshown, { queue: 'supplementOrder', jumpQueue: true, noBlockPackage: true });
  // Their bags may have counted cards that were listed long ago.
  await use(CardKeeper)?.learnCards();
}
