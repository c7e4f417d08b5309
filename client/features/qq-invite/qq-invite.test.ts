import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { answers, pass } from '#engine/testing';
import { holdNextAnswer, playing } from '#testing';
import { UiDialog } from '#ui/dialog';
import { Invite } from '../invite/invite.api';
import { ShareAwardPop } from './share-award-pop';

const { server, uid, open, sees, taps, texts, isSeen, shown, sleeps } = await playing({ activities: ['invite'] });

test('a player can open the road before the hall has loaded its data', async () => {
  expect(use(Invite)!.getInviteInfo()).toBeNull();
  await open(ResConfig.shareAwardPop);
  await sees('去邀请');
  expect(texts()).toContainEqual(expect.stringMatching(/^活动剩余时间：\d\d天/));
});

test('after a failed claim both buttons are shown, and later the two waiting stages are claimed in turn', async () => {
  expect(isSeen('呼朋唤友')).toBe(false);
  await use(Invite)!.reqInviteInfo();
  await sleeps(24);
  await use(Invite)!.reqInviteInfo();
  const lacking = server.blocks.lacking(uid).length;

  server.failures.set({ '/mibo/v1/game/invite/award': { status: 500, times: 1 } });
  await open(ResConfig.shareAwardPop);
  await sees('去邀请');
  await taps('close');

  await open(ResConfig.shareAwardPop);
  for (const claimed of [1, 2]) {
    await pass(3);
    expect([isSeen('去邀请'), server.blocks.lacking(uid).length]).toEqual([false, lacking - claimed]);
    shown(UiDialog).close();
  }
  await sees('去邀请');
  expect(shown(ShareAwardPop).carAnim.playingName).toBe('Car3_0');
});

test('a claim counts once, even if newer data that include it come before its answer', async () => {
  const invite = use(Invite)!;
  await sleeps(24);
  await invite.reqInviteInfo();
  const arrives = holdNextAnswer('/invite/award');
  await open(ResConfig.shareAwardPop);
  await answers();
  await invite.reqInviteInfo();
  await arrives();
  expect([invite.confirmAmount, invite.checkShareGotAll()]).toEqual([3, true]);
});
