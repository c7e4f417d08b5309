/*
 * Turns the unlocked costumes into a shuffled list of skin names, one for each guest of a party.
 */
import { reportFatalError } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { randomSortArray } from '#core/random';
import { Costume } from '../costume/costume.api';

/** The player's costumes in random order, each once, by their names in the skeleton. */
export function mixedCostumes(): string[] {
  const costumes = use(Costume);
  const all = costumes?.getMiboClothesData() ?? [];
  const owned = all.filter(({ unlock }) => unlock);
  // A repeated clothesId keeps its last spSkin: [1, a], [1, b], [2, c] gives b and c.
  const different = [...new Map(owned.map(({ clothesId, spSkin }) => [clothesId, spSkin])).values()];
  if (different.length < owned.length)
    reportFatalError({ payload: `通过的时候，存在相同皮肤，数据长度为:${all.length}` });
  randomSortArray(different);
  return different.map((spSkin) => costumes!.getGroupSkin(spSkin));
}
