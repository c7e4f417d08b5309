import type { SubContextShowType } from '#core/player/friend-ranking';

/** What `ResConfig.miboRankPop` is opened with. Without any of it, friends are ranked by their daily wins. */
export interface MiboRankData {
  showType?: SubContextShowType;
  /** On WeChat: the `title` in place of the tabs, and no areas. */
  isOnlyFriend?: boolean;
  title?: string;
  /** The player's own. */
  score?: number;
  /** The words for a score, which stands in place of the x. */
  parseText?: string;
  /** Greater scores aren't believed. */
  maxScoreLimit?: number;
  /** For the app's program that draws the friends. */
  isJudgeOld?: boolean;
}

declare module '#core/res-config' {
  interface Dialogs {
    miboRankPop: MiboRankData;
  }
}
