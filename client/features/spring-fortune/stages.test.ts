/*
 * Checks how a count is split into bars. The three stages end at 100, 300 and 600 cards, so their
 * bars hold 100, 200 and 300.
 */
import { expect, test } from 'vitest';
import { FortuneStage } from '#messages/seasonal-fortune';
import { stagesToPlay } from './stages';

const table = [100, 300, 600].map((cardNum, index) => new FortuneStage({ rankLevel: index + 1, cardNum }));

// Fresh cards fill the bars from the last one backwards: of 70 at a count of 350, 50 go to stage 3
// and 20 to stage 2, which starts at 180.
test.each([
  ['nothing is reached', [], 40, 0, ['1: 40+0/100']],
  ['a count that is just enough', [], 100, 0, ['1: 100+0/100', '2: 0+0/200']],
  ['fresh cards are the latest', [1], 350, 70, ['2: 180+20/200', '3: 0+50/300']],
  ['more cards than the bars hold', [1], 130, 70, ['2: 0+30/200']],
  ['the last stage stays, also when claimed', [1, 3], 900, 0, ['2: 200+0/200', '3: 300+0/300 claimed']],
  ['all are claimed', [1, 2, 3], 900, 7, ['3: 300+7/300 claimed']],
])('%s', (_, claimed, count, fresh, expected) => {
  const told = stagesToPlay(table, new Set(claimed), count, fresh).map(
    (rank) => `${rank.level}: ${rank.start}+${rank.addCardCount}/${rank.target}${rank.isClaimed ? ' claimed' : ''}`,
  );
  expect(told).toEqual(expected);
});
