/*
 * Plays two journeys in a WeChat package against the fake app. The first claims the circle's
 * rewards, then steps through the films of other games, whose state it reads with `films` and
 * `videos`. The second carries the query of a shared card from one player's app into the launch of
 * another's.
 */
import { expect } from 'vitest';
import { release } from '#core/environment/release';
import { system } from '#host/testing/common';
import type { Films } from '#host/testing/films';
import { type HostPlayer, hostJourney } from './sandbox';
import { PIXEL_RATIO, screenOf } from './sandbox/setup';

const films = (player: HostPlayer) => player.reaches<Films['shown']>('app.films.shown');
/**
 * Sorted, so that the expected lists do not depend on the order of the films. A `src` with
 * `video2` in it that has played twice becomes `video2 × 2`.
 */
const videos = async (player: HostPlayer) =>
  (await films(player)).map(({ src, plays }) => `${src.match(/video\d/)} × ${plays}`).sort();

hostJourney(
  'wechat',
  "a player earns the circle's rewards, and watches the maker's other games",
  async (player) => {
    await player.enters();
    for (const each of ['游戏圈', '视频号', '更多好玩', '精品游戏']) await player.sees(each);
    // Gives a late entry time to appear, as the next check wants it absent. The activity is on
    // here too, but the entry is expected only inside QQ, as in the second journey.
    await player.waits(1);
    expect(await player.isSeen('呼朋唤友')).toBe(false);
    await player.looks('wechat-hall');

    await player.does('游戏圈', '加入圈子');
    await player.hides();
    // Set between `hides` and `shows`, so that the counts are in place when the game comes back.
    await player.reaches('app.circle.count', { 1: 1, 4: 3 });
    await player.shows();
    await player.does('领取奖励', '每日任务', '领取');
    await player.sees('已完成');
    await player.does('panel/close', 'menu', '邮件', '邮件');
    await player.sees('游戏圈奖励');

    await player.returns();
    await player.taps('精品游戏');
    await player.sees('Corvane出品');
    await player.waits(2);
    await player.reaches('app.films.end');
    expect(await videos(player)).toEqual(['video1 × 2', 'video2 × 2', 'video3 × 2']);
    // Every film must play from a kept file, so only the last part of its `src` is compared with
    // the folder's names.
    const kept = await player.reaches<string[]>('folder');
    for (const { src, x, width, height } of await films(player)) {
      expect(kept).toContain(src.split('/').at(-1));
      // The video covers the drawn television, in the left half of the phone's screen.
      expect([x > 0, x + width < 200, width > 100, width / height]).toEqual([true, true, true, expect.closeTo(4 / 3)]);
    }
    await player.looks('other-games');
    await player.taps('next');
    await player.waits(2);
    expect(await videos(player)).toEqual(['video4 × 1']);
    await player.taps('Zandor/play');
    // The list must match in length too, so a second call would fail here.
    expect(await player.calls('navigateToMiniProgram')).toMatchObject([{ appId: release.otherGames.zandor.appId }]);
    await player.taps('panel/close');
    await player.waits(2);
    expect(await videos(player)).toEqual([]);
  },
  { activities: ['invite'] },
);

/**
 * This answer replaces the usual one as a whole, so it repeats the size of the default phone,
 * which the page's viewport also has.
 */
const { width: windowWidth, height: windowHeight } = screenOf({});
const insideQQ = {
  ...system,
  windowWidth,
  windowHeight,
  pixelRatio: PIXEL_RATIO,
  host: { appId: release.qqHostAppId },
};

hostJourney(
  'wechat',
  "inside QQ a friend comes by a player's link, which brings the player a block",
  async (player, join) => {
    await player.enters();
    await player.does('呼朋唤友', '去邀请');
    const [card] = await player.calls('shareAppMessage');
    const query = Object.fromEntries(new URLSearchParams(`${card!.query}`));
    const uid = await player.uid();
    const lacking = () => player.server.blocks.lacking(uid).length;
    const before = lacking();

    const friend = await join();
    // Without another `login` the friend would still have the player's account. The query arrives
    // as launch options, as if the card had been tapped.
    await friend.returns({ login: { code: 'friend' }, getLaunchOptionsSync: { scene: 1007, query } });
    await friend.enters();
    await friend.sees('助力成功');

    await player.returns();
    await player.sees('呼朋唤友/body/red-dot');
    await player.taps('呼朋唤友');
    await player.sees('land/avatar');
    await player.waits(1);
    await player.looks('invitation');
    await player.waits(3);
    expect(lacking()).toBe(before - 1);
  },
  { activities: ['invite'], answers: { getSystemInfoSync: insideQQ } },
);
