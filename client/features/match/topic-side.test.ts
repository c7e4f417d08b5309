/*
 * Checks that a result raises one of four counters, chosen by side and outcome, and that a passed
 * level moves `index` on while a failed one doesn't.
 */
import { expect, test } from 'vitest';
import { ERankState } from '#core/game/game-result';
import { player } from '#core/player/player';
import { countForSide } from './topic-side';

test.each([
  [1, ERankState.passed, 'left', 1],
  [1, ERankState.failed, 'left_fail', 0],
  [2, ERankState.passed, 'right', 1],
  [2, ERankState.failed, 'right_fail', 0],
])('for side %i result %i counts as %s', (side, state, counted, index) => {
  const none = { left: 0, left_fail: 0, right: 0, right_fail: 0 };
  // Each case gets fresh objects, because `countForSide` changes the shared `player`.
  Object.assign(player, { topicRankInfo: { ...none }, topicModel: { topic_id: 1, side, index: 0, fail: 0 } });
  countForSide(state);
  expect([player.topicRankInfo, player.topicModel.index]).toEqual([{ ...none, [counted]: 1 }, index]);
});
