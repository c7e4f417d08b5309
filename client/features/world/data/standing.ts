import type { WorldManager } from '../world.api';

/** The server's answer to a world level. */
export interface WorldGameOver {
  /** An `AckCode` of `GameOverAckInfo`. */
  code: number;
  gameOverResp?: WorldReward;
}

export interface WorldReward {
  /** A `RewardType` of `GameOverResp`. */
  rewardType: number;
  rewardId: number;
  awardList: { awardId: number; awardType: number; awardCount: number }[];
}

/** `BindGift` of the messages, which don't start with the game. */
const BIND_GIFT = 1;

/** The part of the world's data that hall and board need. Only this starts with the game. */
export class WorldStanding implements WorldManager {
  static readonly instance = new WorldStanding();

  /** A `State` of `UserActiveData`. */
  curState = 0;
  challengeSkinId = 0;
  /** The activity that runs, 0 for none. */
  achievementId = 0;
  gameOverData: WorldGameOver | undefined;

  get holdsGift(): boolean {
    return this.curState === BIND_GIFT;
  }
}
