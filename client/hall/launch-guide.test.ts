/*
 * These tests start the launch guide in a faked app with chosen launch options, and check what it
 * does for the player. The table covers costume claims, click ids and the advertisement mark; the
 * last test covers the start of a level from Douyin's feed. Engine time is advanced by hand.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { GAMETYPE } from '#core/game/game-type';
import { userSetting } from '#core/player/user-setting';
import { events, Node } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { playIn } from '#host/testing';
import { UserDataManager } from '#net/user-data-manager';
import { Costume, type CostumeManager } from '../costume/costume.api';
import { LaunchGuide } from './launch-guide';

headless();
afterEach(clearStage);

/** Comes to the hall in an app, by these options. */
function come(platform: Platform, options: object): void {
  playIn(platform, { getLaunchOptionsSync: options, request: () => {} });
  stage.root.addChild(new Node('hall')).add(LaunchGuide);
  // The costume is claimed 0.5 seconds after the start, so one second is enough to see it.
  run(1);
}

// In the first row `gdt_vid` wins over `clickid`. The third row's `s` is still encoded, yet counts
// as a coupon. In the last one `s` is present and names something else, so `act` isn't looked at.
test.each<[Platform, object, claims: string | null, clickId: string, isAdvert: number]>([
  [Platform.wx, { scene: 1035, query: { clickid: 'c', gdt_vid: 'g' } }, 'wx', 'g', 0],
  [Platform.wx, { scene: 1045, query: { clickid: 'c' } }, null, 'c', 1],
  [Platform.qq, { scene: 1, query: { s: 'act%3Dcoupons' } }, 'qq', '', 0],
  [Platform.qq, { scene: 1, query: { s: 'act%3Dother', act: 'coupons' } }, null, '', 0],
])('who comes to app %i by %j claims %s', (platform, options, claims, clickId, isAdvert) => {
  const getPublicSKin = vi.fn();
  Costume.manager = { getPublicSKin } as unknown as CostumeManager;
  UserDataManager.instance.clickId = '';
  // Both values outlive a test. A mark left at 1 would make the guide skip the advertisement
  // check.
  userSetting.is_advert_user = 0;
  come(platform, options);
  expect(getPublicSKin.mock.calls).toEqual(claims ? [[claims]] : []);
  expect([UserDataManager.instance.clickId, userSetting.is_advert_user]).toEqual([clickId, isAdvert]);
});

test("who taps on the game in Douyin's feed plays as soon as the hall knows them, and only once", () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const begin = vi.fn();
  events.on(EMITKEY.BEGINGAME, begin);
  come(Platform.tt, { scene: '023041' });
  expect(begin).not.toHaveBeenCalled();
  // The guide listens for one update, so the second must not begin another game.
  for (let update = 0; update < 2; update++) events.emit(EMITKEY.MAINUPDATEUI);
  expect(begin.mock.calls).toEqual([[GAMETYPE.GAMEDAILY]]);
});
