import { RefreshType, SubContextShowType } from '#core/player/friend-ranking';
import { rankReset, rankScoreUpdate } from './sdk';

/** Tells the app how far the player has come in something, so that friends see it in their ranking. */
export const updateFriendCount = (view: SubContextShowType, count: number, isJudgeOld = false): void =>
  rankScoreUpdate(view, JSON.stringify({ moonCount: count, score: count, isJudgeOld }), RefreshType.add);

/** Tells the app how far the player has come in today's game. */
export const updateTodayCount = (count: number, state: number): void =>
  rankScoreUpdate(SubContextShowType.todayRank, JSON.stringify({ moonCount: count, state }), RefreshType.add);

export const resetSubView = (): void => rankReset(SubContextShowType.reset);
