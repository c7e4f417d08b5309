/*
 * Lets two players on one server vote for the same work and checks that the likes add up. Both
 * start from a card with 0, both vote, and then both open the vote again. The phases are separate
 * loops, so neither player looks before the other has voted.
 */
import { expect } from 'vitest';
import { timeOf } from '../server/frame/days';
import { journey, type Player } from './journey';

const WORK = '荷包蛋咪';
/** The number of likes on the first card. */
const likesOf = async (player: Player): Promise<string | undefined> => {
  await player.sees(WORK);
  const nodes = await player.inGame<{ path: string; text: string }[]>('nodes');
  // The first matching node counts as the first card; without one the result is undefined and the
  // comparison fails.
  return nodes.find(({ path }) => path.endsWith('amount-label'))?.text;
};

journey(
  'two players like one work, and each sees both likes when they open the vote again',
  async (player, join) => {
    player.server.town.empty();
    const friend = await join();
    for (const each of [player, friend]) {
      await each.enters();
      await each.taps('爆改咪波');
      expect(await likesOf(each)).toBe('0');
    }
    for (const each of [player, friend]) {
      await each.waits(1);
      for (const step of [WORK, '给TA点赞', '确定', 'item-new-pop/confirm']) await each.taps(step);
      await each.sees('今日剩余投票次数：2');
      await each.taps('draw-skin-vote-pop/panel/close');
    }
    for (const each of [player, friend]) {
      await each.waits(1);
      await each.taps('爆改咪波');
      // One like from each of the two: 0 + 1 + 1 = 2.
      expect(await likesOf(each)).toBe('2');
      await each.waits(1);
      await each.taps(WORK);
      await each.sees('已点赞');
    }
  },
  // Friday evening.
  { activities: ['skin-vote'], clock: { time: timeOf(5 + 18 / 24) } },
);
