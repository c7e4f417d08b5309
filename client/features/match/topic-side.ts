import { use } from '#core/feature';
import { ERankState } from '#core/game/game-result';
import { player } from '#core/player/player';
import { getTopicName } from '#core/player/topic';
import { Topic } from '../costume/costume.api';

/** The player's side in the match between two topics. */

const side = (): 'left' | 'right' => (player.topicModel.side === 1 ? 'left' : 'right');

/** Empty while the side's name isn't known. */
export const sideName = (): string => getTopicName(use(Topic)?.getTopicNameList() ?? []);

export const sideWins = (): number => player.topicRankInfo[side()];

/** Counts a game for the player's side, so that players see it before the server tells the new standing. */
export function countForSide(state: ERankState): void {
  const { topicModel, topicRankInfo } = player;
  if (state === ERankState.passed) {
    topicRankInfo[side()]++;
    topicModel.index = 1;
  } else topicRankInfo[`${side()}_fail`]++;
}
