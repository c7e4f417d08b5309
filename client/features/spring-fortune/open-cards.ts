import { use } from '#core/feature';
import { openDialog } from '#ui/dialog';
import { CardCollection } from '../card/card.api';

/** Who wants to help goes to the cards. */
export function openCards(): void {
  const cards = use(CardCollection);
  if (cards) openDialog(cards.mainPop);
}
