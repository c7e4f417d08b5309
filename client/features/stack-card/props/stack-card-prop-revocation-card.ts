/*
 * Reports the shuffle to analytics when its count is set above zero, and hands a refill to a
 * dialog whose callback sets the count and shows a toast.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { PropType } from '#rules/operation';
import { StackCardPropType } from '#rules/stack-card/ring';
import { openDialog } from '#ui/dialog';
import { StackCardObtainRevocationEvent, StackCardRevocationPropEvent } from '../stack-card-config';
import { PropButton } from './prop-button';

/** The button of the shuffle. */
export class StackCardPropRevocationCard extends PropButton {
  protected readonly propType = StackCardPropType.revocation;
  protected readonly useEvent = StackCardRevocationPropEvent;
  protected readonly obtainEvent = StackCardObtainRevocationEvent;

  override setCardProp(count: number): void {
    super.setCardProp(count);
    // A refill passes here too, so it is reported when the dialog calls back.
    if (count > 0) reportTACommon('stack_card', { random: 1 });
  }

  adAddCardProp(count: number): void {
    const cb = (): void => {
      // The button may be gone by the time the dialog calls back; then the refill is dropped
      // without a toast.
      if (!this.isValid) return;
      this.setCardProp(count);
      tell('获得新道具');
    };
    openDialog(ResConfig.propFlyPop, { itemType: PropType.random, targetNode: this.btn.node, cb });
  }
}
