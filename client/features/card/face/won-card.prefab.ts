/*
 * Draws the card whose id the host supplies, as soon as the view loads.
 */
import { Node, prefab } from '#engine';
import { Guest } from '#ui/place';
import { type CardItem, cardItem } from './card-item';

/** A card in the world's journal. */
class WonCard extends Guest<'world/trend-card'> {
  card!: CardItem;

  protected override onLoad(): void {
    // A count of 1 gives the owned look, whatever the player really has.
    this.card.setData(this.host.cardId, 1, false);
  }
}

export default prefab(() => {
  const node = new Node('won-card');
  return node.add(WonCard, { card: cardItem(node) }).node;
}, 'card-face');
