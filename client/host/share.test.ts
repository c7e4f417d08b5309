/*
 * Checks what a player hears after sharing and which card and link go out, app by app. Tests put a
 * fake app in place with `playIn`, share through `share` or `Share`, and let the page's `show`
 * event stand for the player's return. `Share` is one object for all tests, so its invitation is
 * emptied before each. Expected links hold the exact time `T`, which needs the machine's clock to
 * stand there.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { getUserData } from '#core/save/save';
import { headless, page } from '#engine/testing';
import { SECOND } from '#schema/times';
import { share } from './sdk';
import { Share } from './share';
import { playIn, refuse } from './testing';

const machine = headless();
// Lies outside the prize days of `getShareParams`, so cards get their ordinary texts and pictures.
machine.time = Date.parse('2025-03-07T12:00');
getUserData().openid = 'X';
const T = machine.time;

beforeEach(() => {
  // A leftover id would add `shareId=…` to links that are expected without one.
  Share.shareId = null;
  vi.restoreAllMocks();
});

/** What a player who shares for a reward is told: at once, by the app, and on coming back. */
test.each<[string, Platform, unknown, string[]]>([
  ['WeChat', Platform.wx, null, ['', '', 'yes']],
  ['Xiaohongshu', Platform.xhs, null, ['', '', 'yes']],
  ['Alipay', Platform.alipay, null, ['', '', 'yes']],
  ['JD', Platform.jd, null, ['', '', 'yes']],
  ['QQ', Platform.qq, null, ['', 'yes', 'yes']],
  ['QQ', Platform.qq, refuse('no'), ['', 'no', 'no']],
  ['Douyin', Platform.tt, refuse('no'), ['', 'no', 'no']],
  ['Kuaishou', Platform.ks, null, ['', '', '']],
  ['vivo', Platform.vivo, null, ['yes', 'yes', 'yes']],
  ['OPPO', Platform.oppo, null, ['yes', 'yes', 'yes']],
  ['a browser', Platform.web, null, ['yes', 'yes', 'yes']],
])('sharing in %s (%#)', async (_, platform, answer, expected) => {
  // With null as its answer, `onShareMessageToFriend` drops the listener it is given, so WeChat
  // tells nothing here and the return decides.
  playIn(platform, { shareAppMessage: answer, showSharePanel: null, onShareMessageToFriend: null });
  let heard = '';
  share(
    () => {
      heard += 'yes';
    },
    () => {
      heard += 'no';
    },
  );
  const told = [heard];
  // The fake replies in a microtask, and a timer runs after those. QQ's answer has thus arrived,
  // though nobody has come back yet.
  await new Promise((done) => setTimeout(done));
  told.push(heard);
  page.emit('show');
  // A second return must add nothing, or `heard` would read "yesyes".
  page.emit('show');
  expect([...told, heard]).toEqual(expected);
});

test('WeChat tells how a share went before the player comes back; an older share isn’t heard any more', () => {
  const app = playIn(Platform.wx);
  const [first, success, fail] = [vi.fn(), vi.fn(), vi.fn()];
  share(first, first);
  // Starting this share removes the first one's listeners, so no outcome can reach it.
  share(success, fail);
  app.tells('ShareMessageToFriend', { success: false });
  // The failure has already closed the share, so coming back can't turn it into a success.
  app.shows();
  expect(app.calls('showToast')).toEqual([{ title: '分享失败', icon: 'none', duration: 2 * SECOND }]);
  expect(fail).toHaveBeenCalledOnce();
  expect(success).not.toHaveBeenCalled();
  expect(first).not.toHaveBeenCalled();
});

test.each([Platform.oppo, Platform.vivo, Platform.ks])(
  'app %i never tells how sharing went, so no card earns a reward',
  (app) => {
    playIn(app);
    const told = vi.fn();
    // `once` stays true here, so the return counts only where the host trusts it. One mock takes
    // both outcomes, so either would show.
    Share.getRewardShare({ success: told, fail: told });
    page.emit('show');
    expect(told).not.toHaveBeenCalled();
  },
);

test.each([
  [Platform.tt, ['success', true]],
  [Platform.ks, ['fail', false]],
  [Platform.web, ['success', false]],
])('when the player’s return decides, app %i ends with %j', (platform, expected) => {
  // This function calls neither `success` nor `fail`, which leaves the outcome to the return.
  playIn(platform, { shareAppMessage: () => {} });
  const heard: unknown[] = [];
  const outcome = { success: () => heard.push('success'), fail: () => heard.push('fail') };
  Share.initiativeShare(
    { title: '', imageUrl: '', validate: true, ...outcome, complete: (is) => heard.push(is) },
    false,
  );
  page.emit('show');
  // `complete` has no guard of its own: it runs once because the first return removes the `show`
  // listener.
  page.emit('show');
  expect(heard).toEqual(expected);
});

// The reward card's picture is random, so only its query is compared: "2", then the time.
test.each<[Platform, () => void, string[]]>([
  [Platform.qq, () => Share.customCommonShare({ imgId: 3, queryKey: 7 }), [`/images/wx_3.jpg 7&ts=${T}`]],
  [Platform.qq, () => Share.shareMahjong('r1'), [`/images/wx_mj.jpg mahjongRId=r1&ts=${T}`]],
  [Platform.tt, () => Share.customCommonShare({}), []],
  [Platform.tt, () => Share.customCommonShare2({}), [`/images/wx_1.jpg ts=${T}`]],
  [Platform.tt, () => Share.getRewardShare({}), [expect.stringContaining(` 2&ts=${T}`)]],
])('app %i shares the right card by %s', (platform, send, cards) => {
  const { calls } = playIn(platform, { shareAppMessage: null });
  send();
  expect(calls('shareAppMessage').map(({ imageUrl, query }) => `${imageUrl} ${query}`)).toEqual(cards);
});

// Kuaishou is neither among the naming nor the inviting apps, so its link leaves out "i7" and the
// openid.
test.each<[string, Platform, string, string | null, object]>([
  ['WeChat', Platform.wx, '2', null, { query: `2&ts=${T}&openId=X` }],
  ['WeChat', Platform.wx, '', 'i7', { query: `ts=${T}&openId=X&shareId=i7` }],
  ['QQ', Platform.qq, '', 'i7', { query: `ts=${T}&shareId=i7` }],
  ['Kuaishou', Platform.ks, 'a=1', 'i7', { query: `a=1&ts=${T}` }],
  ['Xiaohongshu', Platform.xhs, '', null, { query: `ts=${T}&openId=X`, path: `/?ts=${T}&shareId=null` }],
])('a link shared in %s tells who invites (%#)', (_, platform, query, shareId, expected) => {
  const { calls } = playIn(platform, { shareToWechatMessage: undefined });
  Share.shareId = shareId;
  Share.initiativeShare({ title: 't', imageUrl: 'p', query });
  expect(calls('shareAppMessage')).toEqual([expect.objectContaining({ title: 't', imageUrl: 'p', ...expected })]);
});

// The last day is excluded: "20250929" sorts before "20250930", but "20250930" doesn't.
test.each([
  ['2025-09-29T20:00', '登录游戏，抽大奖'],
  ['2025-09-30T00:00', ''],
])('on %s the card says "%s"', (date, title) => {
  vi.spyOn(machine, 'date').mockReturnValue(Date.parse(date));
  expect(Share.getShareParams().title).toBe(title);
});
