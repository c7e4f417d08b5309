import { use } from '#core/feature';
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
  const others = goods.filter(({ ItemId: id }) => id !== ItemId.OptionalTreasure);
  // Late goods may arrive during a game. They are shown after it.
  items.showAfter(InPlay.end, others);
  const shown = items.showBooked(others, { queue: 'supplementOrder', jumpQueue: true, noBlockPackage: true });
  // Only the counts tell whether a chest is still closed, so they bring it up. It waits, or it would cover the others.
  const chests = items.dueChests + goods.length - others.length;
  items.dueChests = 0;
  void items.learnItems();
  await shown;
  if (chests > 0) {
    items.dueChests += chests;
    void items.learnItems();
  }
  // The goods' card bags add their cards to the counts, which may have contained them already.
  await use(CardKeeper)?.learnCards();
}
