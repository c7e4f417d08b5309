/** The rows of the tables of cards. */

export interface CardCfg {
  cardId: number;
  cardBagId: number;
  cardName: string;
  /** From 1 to 5. */
  cardStar: number;
  /** Its place in the bag, from 1. */
  slot: number;
  /** How likely it is in a box of each tier. */
  cardWeight: number[];
}

/** A bag of cards, with the season that offers it and the drop that it is worth. */
export interface CardSkinCfg {
  cardBagId: number;
  activityTemplateId: number;
  cardBagName: string;
  dropId: number;
}

/** A box that stars buy. */
export interface CardStarBoxCfg {
  starBoxId: number;
  dropId: number;
  cardStarNum: number;
  /** In minutes, until it can be had again. */
  timeLimit: number;
}

/** What a complete season is worth. */
export interface CardRewardCfg {
  activityTemplateId: number;
  dropId: number;
  desc: string;
}
