/*
 * Plays one player's invitations against a test server, from the first link to the end of the
 * activity. The tests share the server, the player and one `Invitation`, so their order matters:
 * slots claimed and days slept in one still count in the next. Other players speak to the server
 * directly, which leaves the client's stored info as it was until `reqInviteInfo` asks again.
 */
import { expect, test } from 'vitest';
import { encodePb } from '#core/encodings';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { use } from '#core/feature';
import { answers, pass } from '#engine/testing';
import { Share } from '#host/share';
import { playIn } from '#host/testing';
import { InviteInfo, InviteJoin } from '#messages/activity';
import { playing } from '#testing';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { TestPlayer } from '../../../server/testing';
import { Block } from '../block/block.api';
import { Invite } from './invite.api';

const { server, uid, toasts, sleeps } = await playing({ activities: ['invite'] });
const invite = use(Invite)!;

const dot = () => RedDotManager.instance.getRedDotCount('game,invite');
const infoOf = async (player: TestPlayer) =>
  InviteInfo.decode(new Uint8Array(await (await player.fetch('/mibo/v1/game/invite/info')).arrayBuffer()));

/** Lets another player follow a link. Returns the code of the answer. */
async function helps(account: string, inviteUid: string): Promise<number> {
  const friend = await TestPlayer.enter(server, account);
  return (await friend.post('/mibo/v1/game/invite/join', { info: encodePb(new InviteJoin({ inviteUid })) })).err_code;
}

test('following a link inside QQ helps its sender once, but in WeChat itself it doesn’t', async () => {
  const sender = await TestPlayer.enter(server, 'sender');
  const { inviteUid: shareId } = await infoOf(sender);
  expect(shareId).not.toContain(sender.uid);
  const host = { appId: 'another' };
  // The app gets this same `host` object at each call, so writing `host.appId` below is enough to
  // move the game into another app.
  const app = playIn(Platform.wx, { getSystemInfoSync: () => ({ SDKVersion: '3.6.7', host }) });
  await pass(1);
  for (const appId of ['another', release.qqHostAppId, release.qqHostAppId]) {
    host.appId = appId;
    app.shows({ scene: 1001, query: { shareId } });
    await answers();
  }
  expect(toasts).toEqual(['助力成功', '您已经为好友助力过了']);
  expect((await infoOf(sender)).joinedUserIcons).toHaveLength(1);
});

// After the cut reply the server has counted the friend already, so the second try hears code 1.
// `reqJoin` must turn that into the toast of code 0, or the player would read that the help came
// earlier.
test.each([
  ['server fails', { status: 502 }],
  ['answer is lost', { reply: 'cut' }],
] as const)('a friend is helped even if the %s at first', async (trouble, failure) => {
  const sender = await TestPlayer.enter(server, trouble);
  server.failures.set({ '/mibo/v1/game/invite/join': { ...failure, times: 1 } });
  await invite.reqJoin((await infoOf(sender)).inviteUid);
  await pass(3);
  expect([toasts, (await infoOf(sender)).joinedUserIcons.length]).toEqual([['助力成功'], 1]);
});

test('an inviter who has to wait is helped after the next answer, and the player’s own link helps nobody', async () => {
  const sender = await TestPlayer.enter(server, 'second sender');
  // Must come before the first `reqInviteInfo`, because a claim stops at 未找到活动信息 only while no
  // info is stored.
  await invite.reqGetAward(0);
  invite.setInviteId((await infoOf(sender)).inviteUid);
  expect(await invite.reqInviteInfo()).toBe(false);
  await answers();
  const own = Share.shareId!;
  // With the known id the client stops by itself. With null it can't recognise its own link, so
  // the request goes out and the server must refuse it.
  for (const known of [own, null]) {
    Share.shareId = known;
    await invite.reqJoin(own);
  }
  await invite.reqInviteInfo();
  expect([toasts, invite.getInviteInfo()!.joinedUserIcons]).toEqual([['未找到活动信息', '助力成功'], []]);
});

test('a resident comes each day, friends fill the rest, and each slot is claimed once', async () => {
  expect(await invite.reqInviteInfo()).toBe(true);
  // `take` first sets the dot to 1, then `checkNotClaimed` raises it to all unclaimed slots, 3 - 0
  // = 3, although only one is open.
  expect([invite.getInviteInfo()!.joinedUserIcons.length, dot()]).toEqual([1, 3]);
  const prizes = invite.getInviteInfo()!.awardInfo.map(({ item }) => item!.ItemId);
  // The client compares just the counts, 0 claimed with 1 open, so the server has to refuse the
  // closed slot 1 and the repeat of slot 0. `reqGetAward` doesn't raise `confirmAmount` itself.
  const claimed = [await invite.reqGetAward(1), await invite.reqGetAward(0), await invite.reqGetAward(0)];
  expect(claimed).toMatchObject([undefined, [{ ItemId: prizes[0] }], undefined]);
  expect(toasts).toEqual(['邀请领奖失败', '邀请领奖失败']);

  await sleeps(24);
  // The second day's resident makes 2 open slots, `one` fills the third with code 0, and `two`
  // hears code 2, which means full.
  expect([await helps('one', Share.shareId!), await helps('two', Share.shareId!)]).toEqual([0, 2]);
  await server.restart();
  await invite.reqInviteInfo();
  expect(dot()).toBe(2);
  await invite.reqGetAward(2);
  // A lost answer loses neither the block nor the slot's mark.
  server.failures.set({ '/mibo/v1/game/invite/award': { reply: 'cut' } });
  await invite.reqGetAward(1);
  await answers();
  expect([invite.checkNotClaimed(), invite.checkShareGotAll(), dot()]).toEqual([false, true, 0]);
  expect(use(Block)!.getHaveBlockList()).toContain(prizes[1]);
  expect(server.blocks.of(uid).owned.slice(-3).sort()).toEqual(prizes);
  await invite.reqGetAward(0);
  expect(toasts.at(-1)).toBe('奖励已领完');
});

test('rewards that friends have opened, but nobody has claimed, come by mail when the activity ends', async () => {
  const sender = await TestPlayer.enter(server, 'late sender');
  const { inviteUid, awardInfo } = await infoOf(sender);
  expect(await helps('three', inviteUid)).toBe(0);
  await sleeps(13 * 24);
  const [first] = awardInfo;
  expect(server.mail.of(sender.uid).flatMap(({ attachments }) => attachments)).toMatchObject([
    { ItemId: first!.item!.ItemId },
  ]);
});

test('nothing is claimed after the end, and a closed invitation is not asked for again', async () => {
  // All slots are claimed by now, but the end is checked first, so the toast isn't 奖励已领完.
  await invite.reqGetAward(0);
  expect(toasts).toEqual(['活动已结束']);
  await invite.reqInviteInfo();
  await sleeps(14 * 24);
  // This call clears `shareId` and stops at the stored `Activity_Closed`. A new answer would fill
  // `shareId` again in `take`.
  await invite.reqInviteInfo();
  expect([invite.checkShareOpen(), Share.shareId]).toEqual([false, null]);
});
