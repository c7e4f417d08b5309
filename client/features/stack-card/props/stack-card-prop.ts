import { Component, type Node } from '#engine';
import type { Ring } from '#rules/stack-card/ring';
import { ringView } from '../ring/ring-view';
import type { StackCardItem } from '../ring/stack-card-item';
import { playSound, StackCardTakeType, stackCardMapCfg } from '../stack-card-config';
import type { StackCardPropDealCard } from './stack-card-prop-deal-card';
import type { StackCardPropRevocationCard } from './stack-card-prop-revocation-card';

/** The two props below the pool. */
export class StackCardProp extends Component {
  deal!: StackCardPropDealCard;
  revocation!: StackCardPropRevocationCard;
  /** The parent of rainbow rings until they land on the spoon. */
  cardContainer!: Node;

  reset(): void {
    this.deal.reset();
    this.cardContainer.destroyChildren();
    this.cancelForbidden();
  }

  /** Takes a ring out of the tray. The caller lets it fly to the spoon. */
  useCardProp(ring: Ring): StackCardItem {
    const { x, y } = this.deal.node;
    const view = ringView(this.cardContainer, { x, y, scale: stackCardMapCfg.cardScale });
    view.init(ring);
    view.takeCard(StackCardTakeType.Prop);
    view.forceRefreshDisplay(0);
    playSound('card_prop');
    this.deal.useDealProp();
    return view;
  }

  forbiddenProp(isForbidden = true): void {
    this.deal.forbiddenStatus = isForbidden;
    this.revocation.forbiddenStatus = isForbidden;
  }

  cancelForbidden(): void {
    this.forbiddenProp(false);
  }
}
