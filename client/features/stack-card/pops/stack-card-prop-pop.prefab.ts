/*
 * Shows one dialog for two props: `init` picks the title, description and picture by `propType`,
 * then hands the grant to `offer`. Both pictures are built at once and one of them is switched
 * off.
 */
import { type Label, type Node, prefab } from '#engine';
import { StackCardPropType } from '#rules/stack-card/ring';
import { picture } from '#ui/kit';
import type { PropOfferData } from '../stack-card.api';
import { OfferPop, offerParts, SHOWCASE } from './offer-pop';

/** Offers the refill of a prop. There is one for each prop in a level. */
class StackCardPropPop extends OfferPop<PropOfferData> {
  titleLabel!: Label;
  descLabel!: Label;
  dealNode!: Node;
  shuffleNode!: Node;

  override init(data: PropOfferData): void {
    const isDeal = data.propType === StackCardPropType.deal;
    this.titleLabel.text = isDeal ? '彩虹泳圈' : '打乱道具';
    this.descLabel.text = isDeal ? '补充3个彩虹泳圈' : '获得1个打乱道具';
    this.dealNode.active = isDeal;
    this.shuffleNode.active = !isDeal;
    // The refill is handed out first, then the dialog closes itself, since `reviveFunc` only
    // passes the grant on.
    this.offer('上岸道具', data, () => {
      data.reviveFunc();
      this.close();
    });
  }
}

export default prefab(() => {
  // Title and description are empty here because `init` fills them in for the prop.
  const { node, panel, parts, titleLabel, descLabel } = offerParts('stack-card-prop-pop', '', '', '获得');
  const dealNode = picture(panel, 'stack-card-pops/deal', SHOWCASE).node;
  const shuffleNode = picture(panel, 'stack-card-pops/shuffle', SHOWCASE).node;
  return node.add(StackCardPropPop, { ...parts, titleLabel, descLabel, dealNode, shuffleNode }).node;
}, 'stack-card-pops');
