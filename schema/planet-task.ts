/** A row of `gd_planet_box_reward_data`: a chest of the guild's daily tasks. Its days are yyyymmdd, or 0 for always. */
export interface BoxRewardCfg {
  id: number;
  starUnlock: number;
  itemId: number;
  itemNum: number;
  start: number;
  end: number;
}
