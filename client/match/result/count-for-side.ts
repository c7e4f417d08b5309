import { ERankState } from '#core/game/game-result';
import { player } from '#core/player/player';

/** In a topic match the game counts for the player's side. Players see it before the server tells the new standing. */
export function countForSide(state: ERankState): void {
  const { topicModel, topicRankInfo } = player;
  const side = topicModel.side === 1 ? 'left' : 'right';
  if (state === ERankState.passed) {
    topicRankInfo[side]++;
    topicModel.index = 1;
  } else topicRankInfo[`${side}_fail`]++;
}
