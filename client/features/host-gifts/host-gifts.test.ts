/*
 * Plays the host gifts through in one running game, which all tests share together with its
 * server, wallet and mail. Grants and mails therefore carry over from test to test: a test that
 * needs an unclaimed gift deletes the grant first, and some counts build on what an earlier test
 * left. The last argument of `entersIn` replaces single answers of the app, while lost replies are
 * staged on the server.
 */
import { beforeEach, describe, expect, onTestFinished, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { events } from '#engine';
import { answers, pass } from '#engine/testing';
import { refuse, silence } from '#host/testing';
import { entersIn } from '#live/testing';
import { reqClaimReferralAward } from '#net/referral-award';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { holdNextAnswer } from '../../testing/line-trouble';
import { noGrants } from '../match/testing';

const game = await playing();
const { server, uid, taps, sees, isSeen, open, toasts } = game;
/**
 * Counts in the server's wallet. Some tests compare it with the client's own count, to see that
 * both agree after a claim.
 */
const cards = () => server.wallet.count(uid, ItemId.AdCard);
const mails = (title: string) => server.mail.of(uid).filter((each) => each.title === title).length;
/**
 * Deletes the server's record of a gift, so that the same player can get it again.
 */
const forgets = (key: string) => server.store.table('grants').delete(`${uid} ${key}`);

const friendshipGold = { getIncentiveTaskShareInfo: { data: { reward_info: { reward_text: '金' } } } };
/**
 * Another app on Douyin's platform: the platform test passes, but the app's name doesn't.
 */
const toutiao = { getSystemInfo: { appName: 'Toutiao' } };
/**
 * The order matters: the filter below keeps it, so each `wanted` list must follow it too.
 */
const all = ['订阅有礼', '关注有礼', '入口有奖', '游戏站', '录屏', '更多好玩', '游戏圈', '视频号', '咪波咪波社区'];

// The third column holds the answers that differ from the app's usual ones. A refused `checkScene`
// takes away only '入口有奖', and the other four entrances of Douyin stay.
test.each([
  ['Douyin', Platform.tt, {}, ['订阅有礼', '关注有礼', '入口有奖', '游戏站', '录屏']],
  ['Douyin without a sidebar', Platform.tt, { checkScene: refuse('no') }, ['订阅有礼', '关注有礼', '游戏站', '录屏']],
  ["another of Douyin's apps", Platform.tt, { ...toutiao, checkFeedSubscribeStatus: undefined }, []],
  ['Kuaishou', Platform.ks, {}, ['入口有奖']],
  ['WeChat', Platform.wx, {}, ['更多好玩', '游戏圈', '视频号', '咪波咪波社区']],
  ['QQ', Platform.qq, {}, []],
  ['A browser', Platform.web, {}, []],
])('%s has its own entrances and no others', async (_, platform, differences, wanted) => {
  await entersIn(game, platform, differences);
  // In Kuaishou a dialog with a costume comes first.
  PopManagerNew.instance.closeAll();
  // Some entrances are in the hall and others in the menu, so the menu must be open before they
  // are counted.
  await taps('menu');
  await pass(1);
  expect(all.filter(isSeen)).toEqual(wanted);
});

describe.each([
  [Platform.tt, { location: 'sidebar_card' }, { scene: '021036' }],
  [Platform.ks, { from: 'sidebar_new' }, { from: 'sidebar_new' }],
])('the sidebar of platform %i', (platform, back, launch) => {
  // The tests below each claim this gift for the same player, so the grant has to go before each
  // of them.
  beforeEach(() => forgets('sidebar'));

  test('pays once, when the player comes back by it after the dialog has asked for that', async () => {
    const app = await entersIn(game, platform);
    const before = cards();
    for (const each of ['menu', '入口有奖']) await taps(each);
    // Four returns to the game, of which only the last may pay. The first and third come by the
    // sidebar, but the dialog hasn't sent the player since the return before. The second was sent,
    // but comes back another way, which also uses up the jump.
    for (const [isSent, options] of [
      [false, back],
      [true, {}],
      [false, back],
      [true, back],
    ] as const) {
      // Checked at the start of each round, so a payment by any of the first three returns fails
      // here.
      expect(cards()).toBe(before);
      // Just longer than the 2 seconds that the dialog gives its button between taps.
      await pass(2.1);
      if (isSent) await taps('进入侧边栏');
      app.shows(options);
      await answers();
    }
    await sees('已领取');
    // The gift is 2 cards, and the client must show the same sum as the server.
    expect([cards(), ItemDataManager.instance.getItemCount(ItemId.AdCard)]).toEqual([before + 2, before + 2]);
  });

  test('says that it can’t be opened when the app never answers, and can be asked again', async () => {
    const app = await entersIn(game, platform, { navigateToScene: silence });
    for (const each of ['menu', '入口有奖', '进入侧边栏']) await taps(each);
    // Outlasts the dialog's patience of 10 seconds, after which it gives up waiting and shows the
    // toast.
    await pass(11);
    await taps('进入侧边栏');
    // Two calls but one toast: the second try is still waiting when this is checked.
    expect([toasts, app.calls('navigateToScene').length]).toEqual([['侧边栏暂时无法打开，请稍后再试'], 2]);
  });

  test('pays when the player comes back by it, even if the app hasn’t answered yet', async () => {
    const app = await entersIn(game, platform, { navigateToScene: silence });
    for (const each of ['menu', '入口有奖', '进入侧边栏']) await taps(each);
    app.shows(back);
    await sees('已领取');
    // The patience runs out here too, but the player has been away since the tap, so no toast may
    // come.
    await pass(11);
    expect(toasts).toEqual([]);
  });

  test('pays at once when the game was started from it, even if the answer is lost', async () => {
    await entersIn(game, platform, { getLaunchOptionsSync: launch });
    const before = cards();
    // The two apps differ only by the folder in the path, 'dy' or 'ks'.
    const path = `/mibo/v1/game/${platform === Platform.tt ? 'dy' : 'ks'}/claim_sidebar_award`;
    server.failures.set({ [path]: { reply: 'cut' } });
    for (const each of ['menu', '入口有奖']) await taps(each);
    await pass(1);
    // The toast ends without a digit, which stands for no answer at all.
    expect(toasts).toEqual(['请求领取奖励失败']);
    await taps('close');
    await server.restart();
    for (const each of ['menu', '入口有奖']) await taps(each);
    await sees('已领取');
    // Both tries together add 2 cards, not 4, although the first answer never arrived.
    expect([cards(), ItemDataManager.instance.getItemCount(ItemId.AdCard)]).toEqual([before + 2, before + 2]);
  });
});

test('subscribing gives a costume, and removes the entrance', async () => {
  await entersIn(game, Platform.tt);
  for (const each of ['订阅有礼', '立即订阅']) await taps(each);
  // The costume must be in the server's list of what the player owns, and the entrance must go
  // without a new start.
  expect([server.costumes.of(uid).owned.some(({ id }) => id === 929), isSeen('订阅有礼')]).toEqual([true, false]);
});

test('a subscription brings its prize once, even if the answer is lost', async () => {
  forgets('subscription');
  await entersIn(game, Platform.tt);
  const coins = () => [
    server.wallet.count(uid, ItemId.PlanetCoin),
    ItemDataManager.instance.getItemCount(ItemId.PlanetCoin),
  ];
  // The player has the costume by now, and so gets coins in its place.
  const paid = coins()[0]! + 200;
  // Only one reply is cut, so the second claim gets its answer.
  server.failures.set({ '/mibo/v1/game/dy/claim_subscribe_award': { reply: 'cut', times: 1 } });
  await game.does('订阅有礼', '立即订阅');
  await answers();
  // The coins are already there on both sides, although the player was told that the claim failed.
  expect(coins()).toEqual([paid, paid]);
  await server.restart();
  await game.does('立即订阅');
  // The second claim is told that the prize was already received. That adds no coins, but it does
  // remove the entrance.
  expect([toasts, coins(), isSeen('订阅有礼')]).toEqual([
    ['领取奖励失败，请稍后重试', '奖励已领取'],
    [paid, paid],
    false,
  ]);
});

test('a second tap while the prize of a subscription is on its way claims nothing more', async () => {
  forgets('subscription');
  await entersIn(game, Platform.tt);
  await taps('订阅有礼');
  // Keeps back the answer to the claim until `comes` is called, so that both taps fall into the
  // wait.
  const comes = holdNextAnswer('claim_subscribe_award');
  for (let time = 0; time < 2; time++) {
    await taps('立即订阅');
    // Long enough for the second tap not to be dropped merely for following too soon.
    await pass(2.5);
  }
  await comes();
  await pass(1);
  // A second claim would have brought a toast about a prize already received, as in the test
  // above.
  expect([toasts, isSeen('订阅有礼')]).toEqual([[], false]);
});

test('when the player follows the account while away, the game asks Douyin once about it on the way back', async () => {
  const app = await entersIn(game, Platform.tt, { openAwemeUserProfile: { hasFollowed: 0 } });
  for (const each of ['关注有礼', '前往关注']) await taps(each);
  // The change comes after the tap, as if the player had followed the account while outside the
  // game.
  app.answers({ checkFollowAwemeState: { hasFollowed: 1 } });
  // Shows the game twice, to prove that only the first return asks Douyin and claims.
  for (let time = 0; time < 2; time++) app.shows({});
  await pass(1);
  expect([app.calls('checkFollowAwemeState').length, mails('关注有礼')]).toEqual([1, 1]);
  expect(toasts).toEqual(['领取成功，奖励将在5分钟后发送到邮件中']);
});

test('a shared film pays once a day', async () => {
  const app = await entersIn(game, Platform.tt);
  let clip: string | undefined;
  // Reads `clip` when it is called, so one listener serves all three rounds of the loop.
  const give = ({ cb }: { cb: (path?: string) => void }) => cb(clip);
  events.on(EMITKEY.TT_RECORD_CLIP_PATH, give);
  onTestFinished(() => events.off(EMITKEY.TT_RECORD_CLIP_PATH, give));
  const before = cards();
  // No film is too short to share, the first film pays, and the second is shared without pay. That
  // makes 2 shares and 1 card.
  for (clip of [undefined, 'a.mp4', 'b.mp4']) {
    await open(ResConfig.ttRecordPop, { status: 1 });
    await pass(2);
    await taps('上传视频');
    await game.backToHall();
  }
  expect([app.calls('shareAppMessage').length, cards()]).toEqual([2, before + 1]);
});

test('referral cards pay once each, by mail', async () => {
  await entersIn(game, Platform.tt);
  for (const card of [3, 3, 10]) await reqClaimReferralAward(card);
  // Three claims, three outcomes: card 3 is paid, then refused as a repeat, and card 10 is out of
  // date. Only the first sends a mail.
  expect([toasts, mails('推荐卡奖励')]).toEqual([['领取成功,请到邮件查看', '不可重复领取', '奖励已过期，不可领取'], 1]);
});

test("a referral card whose answer is lost is claimed again, and doesn't say that it was too late", async () => {
  await entersIn(game, Platform.tt);
  game.server.failures.set({ '/mibo/v1/game/dy/claim_referral_award': { reply: 'cut', times: 1 } });
  await reqClaimReferralAward(4);
  // Gives the claim time to be repeated by itself.
  await pass(3);
  // One of the 2 mails is from card 3 in the test before, so this test depends on that one having
  // run.
  expect([toasts, mails('推荐卡奖励')]).toEqual([['领取成功,请到邮件查看'], 2]);
});

test('after a loss Douyin offers its friendship gold and its sidebar', async () => {
  // Without this the sidebar's gift would count as received from the tests above.
  forgets('sidebar');
  await entersIn(game, Platform.tt, friendshipGold);
  await open(ResConfig.failPop, { gameType: GAMETYPE.GAMEDAILY, failType: 2 });
  for (const each of ['取消', '入口有礼']) await taps(each);
  await sees('进入侧边栏');
});

test('after a win Douyin offers its friendship gold only on the way back', async () => {
  await entersIn(game, Platform.tt, friendshipGold);
  await open(ResConfig.winPop, { ...noGrants, gameType: GAMETYPE.GAMEDAILY });
  await sees('入口有礼');
  // The gold must wait until the player leaves the win dialog, and then it is seen.
  expect(isSeen('分享好友')).toBe(false);
  await taps('返回咪波群');
  await sees('分享好友');
});

test('after a loss in WeChat the player can share', async () => {
  const app = await entersIn(game, Platform.wx);
  await open(ResConfig.failPop, { gameType: GAMETYPE.GAMEDAILY, failType: 2 });
  for (const each of ['分享', '呼朋唤友!']) await taps(each);
  // In WeChat the dialog's button goes to the app's own sharing, exactly once for one tap.
  expect(app.calls('shareAppMessage')).toHaveLength(1);
});
