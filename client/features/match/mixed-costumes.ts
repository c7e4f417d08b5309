import { use } from '#core/feature';
import { randomSortArray } from '#core/random';
import { Costume } from '../costume/costume.api';

/** The player's costumes in any order, by their names in the skeleton. */
export function mixedCostumes(): string[] {
  const costumes = use(Costume);
  // The wardrobe itself stays in order.
  const owned = (costumes?.getMiboClothesData() ?? []).filter(({ unlock }) => unlock);
  randomSortArray(owned);
  return owned.map(({ spSkin }) => costumes!.getGroupSkin(spSkin));
}
