import type { Node, NodeFields } from '#engine';
import { ItemId } from '#schema/items';
import { icon, picture, pressable, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { uiItem } from './item-views';

/**
 * Shows how many planet coins the player has, with a button for more of them. Hand the returned `counter` to
 * `ResConfig.collectCoinPop`, so that the coins arrive here. The two paths name the counter's icon and its number.
 */
export function coinPurse(
  parent: Node,
  {
    coinPath = 'gold_icon',
    labelCompPath = 'amount_tip',
    ...fields
  }: NodeFields & { coinPath?: string; labelCompPath?: string } = {},
) {
  const { node } = picture(parent, 'ui/counter', { name: 'coins', width: 210, ...fields });
  const coin = uiItem(node, 64, ItemId.PlanetCoin, { name: coinPath, x: -94 });
  coin.countLabel.node.destroy();
  const room = { x: 4, width: 124, height: 40, overflow: 'shrink' } as const;
  coin.countLabel = text(node, '', texts.note, { name: labelCompPath, ...room });
  const place = { x: node.x + 98, y: node.y + 3 };
  const plus = picture(parent, 'ui/square-mint', { name: 'add-coins', scale: 0.54, ...place }).node;
  icon(plus, 'plus', 72, { y: 5 });
  const counter = { targetNode: node, coinPath, labelCompPath };
  return { coin, addBtn: pressable(plus), counter };
}

export type CoinPurse = ReturnType<typeof coinPurse>;
