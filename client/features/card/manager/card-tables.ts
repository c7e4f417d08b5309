import { loadJsonData } from '#core/assets/load-utils';
import type { CardCfg, CardRewardCfg, CardSkinCfg, CardStarBoxCfg } from '#schema/cards';
import { ItemDataManager } from '#ui/item/item-data-manager';

/** The tables of all cards, bags, star boxes and seasons. */
export class CardTables {
  isCfgLoaded = false;
  protected cards: readonly CardCfg[] = [];
  protected rewards: readonly CardRewardCfg[] = [];
  private cardsById = new Map<number, CardCfg>();
  private bags: readonly CardSkinCfg[] = [];
  private starBoxes: readonly CardStarBoxCfg[] = [];

  /** Loads the tables once. A table that fails is empty until the next call. */
  async loadCfg(): Promise<void> {
    if ([this.cards, this.bags, this.starBoxes, this.rewards].every(({ length }) => length > 0)) return;
    [this.cards, this.bags, this.starBoxes, this.rewards] = await Promise.all([
      loadJsonData<CardCfg>('data/gd_card_data'),
      loadJsonData<CardSkinCfg>('data/gd_card_skin_data'),
      loadJsonData<CardStarBoxCfg>('data/gd_card_star_box_data'),
      loadJsonData<CardRewardCfg>('data/gd_card_reward_data'),
    ]);
    this.cardsById = new Map(this.cards.map((card) => [card.cardId, card]));
    this.isCfgLoaded = true;
  }

  getCardCfg(cardId: number): CardCfg | undefined {
    return this.cardsById.get(cardId);
  }

  getCardCfgList(bagId: number): CardCfg[] {
    return this.cards.filter(({ cardBagId }) => cardBagId === bagId);
  }

  getSkinList(): readonly CardSkinCfg[] {
    return this.bags;
  }

  getSkinCfg(bagId: number): CardSkinCfg | undefined {
    return this.bags.find(({ cardBagId }) => cardBagId === bagId);
  }

  getStarBoxCfg(boxId: number): CardStarBoxCfg | undefined {
    return this.starBoxes.find(({ starBoxId }) => starBoxId === boxId);
  }

  /** The costume that a full bag is worth; 0 for a bag that this version doesn't know. */
  getSkinIdByBagId(bagId: number): number {
    const dropId = this.getSkinCfg(bagId)?.dropId;
    return dropId === undefined ? 0 : (ItemDataManager.instance.getDropCfg(dropId)?.itemId[0] ?? dropId);
  }

  getSuitIconPath(bagId: number): string {
    return `card/image/suit/suit-${bagId}`;
  }
}
