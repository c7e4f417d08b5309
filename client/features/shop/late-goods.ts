import { use } from '#core/feature';
import { Log } from '#core/log';
import { ItemId, ItemType } from '#schema/items';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { BlockKeeper, CardKeeper, GuildKeeper, type Reward } from '#ui/reward/keepers';
import { Pay } from '../pay/pay.api';

/** Shows goods that are delivered late. The server has booked them, so the game asks for the new counts. */
export async function supplementOrder(goods: readonly Reward[]): Promise<void> {
  // A card comes without goods, so any delivery may contain one.
  void use(Pay)?.reqUserCardInfo();
  if (goods.length === 0) return;
  const { instance: items } = ItemDataManager;
  use(GuildKeeper)?.reqGetPlanetCoinNum();
  use(BlockKeeper)?.addBlock(goods.flatMap(({ ItemId: id, ItemType: type }) => (type === ItemType.block ? id : [])));
  const isKnown = await items.reqItems().catch((error) => Log.Warn('刷新道具失败', error));
  // The new counts may have brought up the chest's dialog already.
  const isChestShown = isKnown && items.unshownChests <= 0;
  const unshown = goods.filter(({ ItemId: id }) => id !== ItemId.OptionalTreasure || !isChestShown);
  // Late goods may arrive during a game. They are shown after it.
  items.showAfter(InPlay.end, unshown);
  await items.showBooked(unshown, { queue: 'supplementOrder', jumpQueue: true, noBlockPackage: true });
  // The goods' card bags add their cards to the counts, which may have contained them already.
  await use(CardKeeper)?.learnCards();
}
