import { prefab } from '#engine';
import { picture } from '#ui/kit';
import type { OfferData } from '../stack-card.api';
import { OfferPop, offerParts, SHOWCASE } from './offer-pop';

/** Offers the only revive of a level. The game closes this dialog when the revive is granted. */
class StackCardRevivePop extends OfferPop<OfferData> {
  override init(data: OfferData): void {
    this.offer('上岸复活', data, data.reviveFunc);
  }
}

export default prefab(() => {
  const { node, panel, parts } = offerParts(
    'stack-card-revive-pop',
    '复活吗',
    '复活并将全部泳圈染成相同颜色。',
    '复活',
  );
  picture(panel, 'stack-card-pops/revive', SHOWCASE);
  return node.add(StackCardRevivePop, parts).node;
}, 'stack-card-pops');
