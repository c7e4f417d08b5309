/*
 * Plays a player's arrival by various links and checks what `LaunchGuide` does with them. `come`
 * sets the host's launch options, puts the guide into a new hall and lets a second pass, and the
 * function it returns repeats the arrival as a return to the running game. The tests share one
 * game with its singletons and saved items, so each sets the state it relies on beforehand. Most
 * look at spies on the features that the guide calls.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { userSetting } from '#core/player/user-setting';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { events, machine, Node, page } from '#engine';
import { run, stage, until } from '#engine/testing';
import { TTSceneID, TtSdk } from '#host/douyin/tt-sdk';
import { JDSceneID } from '#host/jd/jd-scene-id';
import { playIn } from '#host/testing';
import { ActMaster } from '#live/act/act-master';
import { joinGame } from '#net/join-game';
import * as server from '#net/server';
import { UserDataManager } from '#net/user-data-manager';
import { playing } from '#testing';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { Ads, WXPolicyState } from '../../ads/ads.api';
import { Costume } from '../../costume/costume.api';
import { Mahjong } from '../../mahjong/mahjong.api';
import { ShareChances } from '../../match/match.api';
import { ShareCardInEvent } from '../hall.api';
import { DataRefreshedEvent } from './data-refresh';
import { LaunchGuide } from './launch-guide';

/**
 * Without its own hall the game leaves the launch options to the guides that the tests add.
 */
const game = await playing({ hall: false });
// The spies sit on shared modules and instances, so without this their calls would count in the
// next test too.
afterEach(() => vi.restoreAllMocks());

/** Starts the game in an app with these launch options. Returns a function that brings the player back. */
function come(platform: Platform, options: object) {
  // Must come before the guide is added, because its `onStart` reads the options.
  playIn(platform, { getLaunchOptionsSync: options });
  stage.root.addChild(new Node('hall')).add(LaunchGuide);
  // Covers the first frame, in which `onStart` runs, and the half second by which the guide delays
  // the claim of a costume.
  run(1);
  return (back: object) => page.emit('show', back);
}

// The first row shows that `gdt_vid` goes before `clickid`, so 'g' wins over 'c'. In the third,
// 'act%3Dcoupons' matches because it's put in lower case first. In the fourth, a filled `s`
// decides alone, so `act: 'coupons'` beside it doesn't count.
test.each<[Platform, object, claims: string | null, clickId: string, isAdvert: number]>([
  [Platform.wx, { scene: 1035, query: { clickid: 'c', gdt_vid: 'g' } }, 'wx', 'g', 0],
  [Platform.wx, { scene: 1045, query: { clickid: 'c' } }, null, 'c', 1],
  [Platform.qq, { scene: 1, query: { s: 'act%3Dcoupons' } }, 'qq', '', 0],
  [Platform.qq, { scene: 1, query: { s: 'act%3Dother', act: 'coupons' } }, null, '', 0],
])('a player who starts app %i with %j claims %s', (platform, options, claims, clickId, isAdvert) => {
  const getPublicSKin = vi.spyOn(use(Costume)!, 'getPublicSKin').mockResolvedValue();
  // The guide writes these two values but doesn't clear them. Without the reset the third row
  // would still find 'c' and 1 from the second.
  UserDataManager.instance.clickId = '';
  userSetting.is_advert_user = 0;
  come(platform, options);
  expect(getPublicSKin.mock.calls).toEqual(claims ? [[claims]] : []);
  expect([UserDataManager.instance.clickId, userSetting.is_advert_user]).toEqual([clickId, isAdvert]);
});

// The second row counts through the advertisement's scene, the third through `scene` in the query.
// None has a `ts`, so each return passes as a new card.
test.each([
  [{ scene: 1001, query: {} }, 0],
  [{ scene: 1045, query: {} }, 1],
  [{ scene: 1001, query: { scene: 'poster' } }, 1],
])('a return with %j uses up the chances to share %i times', (options, times) => {
  const setExpendFlag = vi.spyOn(use(ShareChances)!, 'setExpendFlag').mockResolvedValue();
  // The start itself has a plain scene and no query, so it adds no call to the count.
  come(Platform.wx, { scene: 1001, query: {} })(options);
  expect(setExpendFlag).toHaveBeenCalledTimes(times);
});

// The guide marks such players itself only in WeChat. In JD it just renews `launch.launchScene`,
// and a second `joinGame(true)`, the call with which a new day begins, has to report the change.
test('a player who returns to JD by an advertisement counts as an advertisement’s player on the next day', async () => {
  userSetting.is_advert_user = 0;
  const post = vi.spyOn(server, 'post');
  const back = come(Platform.jd, { scene: '1', query: {} });
  await joinGame(true);
  back({ scene: JDSceneID.JD_EXTERNAL_AD, query: {} });
  await joinGame(true);
  // Other questions go through the same `post`, so only those to join are kept.
  const joins = post.mock.calls.filter(([{ url }]) => url.endsWith('join_game'));
  // Expands to two calls, the first with `false` and the second with `true`. A third join would
  // fail the test, while other fields of the data are ignored.
  expect(joins).toMatchObject([false, true].map((is_advert_user) => [{ data: { is_advert_user } }]));
});

// The guide knows a card by its `ts`, which it saves. Here '1' is announced at the start and
// skipped on the first return, '2' is announced as a return, and '3' is new but its scene 1001
// isn't that of a shared card. Only the first card names an `openId`, so there is one report.
test('a shared card is announced once, also when it brings the player back to a running game', () => {
  const reportShareActionBehavior = vi.spyOn(use(Ads)!, 'reportShareActionBehavior');
  const heard = vi.fn();
  ShareCardInEvent.on(heard);
  const first = { ts: '1', openId: 'friend' };
  const back = come(Platform.wx, { scene: 1007, query: first });
  const second = { ts: '2' };
  back({ scene: 1007, query: first });
  back({ scene: 1044, query: second });
  back({ scene: 1001, query: { ts: '3' } });
  expect(heard.mock.calls).toEqual([
    [first, true],
    [second, false],
  ]);
  expect(reportShareActionBehavior.mock.calls).toEqual([[WXPolicyState.Share, 'friend']]);
  // Restoring the mocks doesn't remove this listener from the shared event.
  ShareCardInEvent.off(heard);
});

test('an invitation to a mahjong table waits until the board game is over', () => {
  const look = vi.spyOn(use(Mahjong)!, 'checkMahjongShare').mockResolvedValue();
  const back = come(Platform.wx, {});
  // The hall is running, so the guide looks for the table right away.
  back({ query: { mahjongRId: '7' } });
  expect(look).toHaveBeenCalledOnce();
  const hall = stage.root.find('hall')!;
  // A hidden hall stands for a board game in progress. The guide then keeps the room's number and
  // remembers that the player has returned.
  hall.active = false;
  back({ query: { mahjongRId: '8' } });
  expect(look).toHaveBeenCalledOnce();
  // The first `true` makes up for the look that was put off and clears the note of the return, so
  // the second `true` adds none: two looks in all.
  for (const active of [true, false, true]) hall.active = active;
  expect([look.mock.calls.length, use(Mahjong)!.getShareRoomId()]).toEqual([2, '8']);
});

test('a player who taps on the game in Douyin’s feed plays as soon as the hall is up to date, and only once', () => {
  const begin = vi.fn();
  events.on(EMITKEY.BEGINGAME, begin);
  const post = vi.spyOn(server, 'post').mockResolvedValue(null);
  const reportScene = vi.spyOn(TtSdk, 'reportScene');
  // The waiting time counts from here. `come` lets one second pass, hence about 1000 ms below,
  // where a precision of -2 allows a difference of less than 50.
  setItem(STORAGEKEY.startTime, machine().date());
  const back = come(Platform.tt, { scene: '023041' });
  // This event alone must not begin the game, only `DataRefreshedEvent` may.
  events.emit(EMITKEY.MAINUPDATEUI);
  expect(begin).not.toHaveBeenCalled();
  for (let update = 0; update < 2; update++) DataRefreshedEvent.emit();
  // The guide follows the feed's invitation once in its life, so neither this return nor the
  // refresh after it begins another game.
  back({ scene: '023041' });
  DataRefreshedEvent.emit();
  expect(begin.mock.calls).toEqual([[GAMETYPE.GAMEDAILY]]);
  expect(reportScene.mock.calls).toEqual([[{ sceneId: 7001, costTime: expect.closeTo(1000, -2) }]]);
  // The server hears that the player is still here, also during the game.
  stage.root.find('hall')!.active = false;
  // One sign of life came at the start and the next is due after 300 seconds. The timer doesn't
  // belong to the component, so the hidden hall doesn't stop it.
  run(300);
  expect(post.mock.calls.filter(([{ url }]) => url.endsWith('update_act'))).toEqual(
    Array(2).fill([{ url: '/mibo/v1/game/update_act' }]),
  );
});

// In the first row the refresh comes between `onLoad` and `onStart`, and the return that follows
// is ignored as a repetition. In the second the scene '023041' comes only with the return, when
// the hall is up to date and quiet.
test.each([
  ['when all answers come before the first frame of the hall', '023041'],
  ['when the player comes back to a running game', '023042'],
])('a player from the feed plays at once, also %s', (_, scene) => {
  const begin = vi.fn();
  events.on(EMITKEY.BEGINGAME, begin);
  playIn(Platform.tt, { getLaunchOptionsSync: { scene } });
  // Done by hand instead of with `come`, which would run the first frame before the refresh.
  stage.root.addChild(new Node('hall')).add(LaunchGuide);
  DataRefreshedEvent.emit();
  run(1);
  page.emit('show', { scene: '023041' });
  // The guide begins the game from a timer with no delay, which still needs a moment to fire.
  run(0.1);
  events.off(EMITKEY.BEGINGAME, begin);
  expect(begin.mock.calls).toEqual([[GAMETYPE.GAMEDAILY]]);
  // The hall announces the game, so no dialog pops up over it.
  expect(ActMaster.instance.gameType).toBe(GAMETYPE.GAMEDAILY);
});

test('the reward of a recommended card comes by mail, and the menu has a dot for it', async () => {
  game.server.players.link(game.uid, 'tt');
  const mails = () => RedDotManager.instance.getRedDotCount('game,menu,mail');
  // The count is compared with this one, since the shared game may already have mails.
  const before = mails();
  come(Platform.tt, { scene: TTSceneID.DY_MICRO_CARD, query: { start_page: 'reward', card_id: '3' } });
  // Claim and mail are answered one after the other, so the expectation is tried until it holds.
  await until(() => expect([game.toasts, mails() > before]).toEqual([['领取成功,请到邮件查看'], true]));
});
