import type { SubContextShowType } from '#core/player/friend-ranking';

/** What `ResConfig.miboRankPop` is opened with. Without any of it, friends are ranked by their daily wins. */
export interface MiboRankData {
  showType?: SubContextShowType;
  /** On WeChat, shows only friends, with `title` in place of the tabs. */
  isOnlyFriend?: boolean;
  title?: string;
  /** The player's own score. */
  score?: number;
  /** The text of a score. The score takes the place of the x. */
  parseText?: string;
  /** Scores above this limit aren't believed. */
  maxScoreLimit?: number;
  /** Passed on to the app's program that draws the friends. */
  isJudgeOld?: boolean;
}

declare module '#core/res-config' {
  interface Dialogs {
    miboRankPop: MiboRankData;
  }
}
