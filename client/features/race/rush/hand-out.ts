import { isPlatform, Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { ERaceCarMissionType } from '#messages/race-car';
import { ItemId, ItemType } from '#schema/items';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import { Block } from '../../block/block.api';
import { CardCollection } from '../../card/card.api';
import { Packages } from '../../packages/packages.api';
import { RaceCar } from '../../race-car/race-car.api';
import type { Haul } from './stations';

/** The player was asked for their name and picture. Players who refuse aren't asked again in this run of the game. */
let hasAsked = false;

/** Shows the prizes of a run, one dialog after another. Then comes all that is due only after a game with a gain. */
export function handOut({ sprint, bags, shearing }: Haul): void {
  for (const prize of sprint) {
    if (prize.ItemType === ItemType.block) use(Block)?.addRushAward(prize.ItemId);
    use(Block)?.showAwardBlock([prize]);
  }
  for (const { card_ids: cards, box_type: type, progress } of bags) {
    use(CardCollection)?.expectBag(cards);
    openDialog(ResConfig.getCard, { cards, type, progress }, { inTurn: true });
  }
  if (shearing.length > 0) {
    // The server paid these with the result. A count that came since may include them, so ask for a new one.
    void ItemDataManager.instance.showBooked(withOnePairOfScissors(shearing));
    void ItemDataManager.instance.learnItems();
  }
  use(RaceCar)?.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarDefaultGame);
  if (!hasAsked && (isPlatform(Platform.tt) || isPlatform(Platform.wx))) {
    hasAsked = true;
    openDialog(ResConfig.dialogPrivacy, {}, { inTurn: true });
  }
  void use(Packages)?.checkPassPackageData();
}

/** All scissors come in one dialog. */
function withOnePairOfScissors(awards: Haul['shearing']): Reward[] {
  const all = awards.map(({ awardId, awardType, awardCnt }) => ({
    ItemId: awardId,
    ItemType: awardType,
    ItemCount: awardCnt,
  }));
  const others = all.filter((reward) => reward.ItemId !== ItemId.Scissors);
  const ItemCount = all.reduce((sum, reward) => sum + (others.includes(reward) ? 0 : reward.ItemCount), 0);
  return ItemCount > 0 ? [{ ItemId: ItemId.Scissors, ItemType: ItemType.prop, ItemCount }, ...others] : others;
}
