/*
 * Opens the ranking of friends with a score of 12 and checks what is posted to WeChat's open data
 * context. The update must come before the request to show, and both must carry the score.
 */
import { expect } from 'vitest';
import { PLAIN } from './daily-game';
import { hostJourney } from './sandbox';

hostJourney(
  'wechat',
  'the app is told the player’s score, and its ranking of friends is seen in the dialog',
  async (player) => {
    await player.enters();
    await player.does('open', 'miboRankPop', { score: 12 });
    await player.sees('朋友排行');
    await player.waits(1);
    await player.looks('wechat-friends');
    const messages = await player.calls('openData.postMessage');
    // The score travels as JSON inside a string, so it is parsed before the comparison.
    expect(messages.map(({ event, scoreObjString }) => [event, JSON.parse(`${scoreObjString}`).score])).toEqual([
      ['update-friendRank', 12],
      ['show-friendRank', 12],
    ]);
  },
  { clock: PLAIN },
);
