/*
 * Plays the rewards that two hosts give for their own entries: Douyin's sidebar and Kuaishou's
 * shortcut. In both journeys a reload follows, to show that the reward or the hint doesn't come
 * back.
 */
import { expect } from 'vitest';
import { hostJourney } from './sandbox';

hostJourney('douyin', 'a return from the sidebar brings a gift, once', async (player) => {
  await player.enters();
  await player.taps('menu');
  await player.sees('游戏站/row/red-dot');
  for (const each of ['入口有奖', '进入侧边栏']) await player.taps(each);
  await player.hides();
  // Hiding and showing the game stands for the way through the sidebar. The location tells the
  // game where the player came from.
  await player.shows({ location: 'sidebar_card' });
  await player.sees('已领取');
  await player.returns();
  for (const each of ['menu', '入口有奖']) await player.taps(each);
  await player.sees('已领取');
});

hostJourney('kuaishou', 'a hand points to the shortcut until its first tap', async (player) => {
  await player.enters();
  // Kuaishou greets new players with a costume. On the second visit nothing pops up.
  await player.waits(1);
  await player.returns();
  await player.sees('加到桌面/hand/glove');
  await player.taps('加到桌面');
  await player.waits(0.5);
  expect(await player.calls('addShortcut')).toHaveLength(1);
  await player.returns();
  await player.sees('加到桌面');
  // The hand might come back only after a while, so its absence is checked late.
  await player.waits(30);
  expect(await player.isSeen('加到桌面/hand/glove')).toBe(false);
});
