/*
 * Builds the store's page of cards: a button for the subscription rules, a pill for the remaining
 * time, and the cards, whose fields are spread into VipShop beside the label.
 */
import { ResConfig } from '#core/res-config';
import { Node, prefab } from '#engine';
import { pill } from '#ui/kit';
import { ruleButton } from '../rules-view';
import { cards } from './monthly-card-item';
import { VipShop } from './vip-shop';

export default prefab(() => {
  const node = new Node('vip-shop');
  ruleButton(node, '订阅须知', ResConfig.dialogMonthlyCardRule, { y: -590 });
  const timeLabel = pill(node, '', { y: -318, width: 420 }).label;
  return node.add(VipShop, { ...cards(node, -6), timeLabel }).node;
}, 'tickets');
