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
  /** How many minutes after buying the box a player can buy it again. */
  timeLimit: number;
}

/** The reward for having all cards of a season. */
export interface CardRewardCfg {
  activityTemplateId: number;
  dropId: number;
  desc: string;
}
