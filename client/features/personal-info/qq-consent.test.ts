/*
 * Checks on two platforms whether a request for user info creates the app's own button. Both tests
 * share one started game and pass the same area and settings, so only the platform differs.
 */
import { expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { playing } from '#testing';
import { PrivacyUserMgr } from './privacy-user-mgr';

const { taps, sees } = await playing({ hall: false });

const area = { x: 100, y: 200, width: 300, height: 100 };
const stranger = { getSetting: { authSetting: {} } };

test('players in Xiaohongshu aren’t asked, although the app has such a button', async () => {
  const { calls } = playIn(Platform.xhs, stranger);
  await PrivacyUserMgr.instance.onUserInfoAuth(area);
  expect(calls('createUserInfoButton')).toEqual([]);
});

test('in QQ the app’s button comes only when the player has agreed to the terms, which they can read first', async () => {
  const { calls, tells } = playIn(Platform.qq, stranger);
  // Not awaited yet, because the taps below have to answer the dialog first.
  const asked = PrivacyUserMgr.instance.onUserInfoAuth(area);
  await taps('《隐私政策》');
  await taps('关闭');
  await sees('同 意');
  expect(calls('createUserInfoButton')).toEqual([]);

  await taps('同 意');
  await asked;
  tells('userInfoButton.Tap', { userInfo: {} });
  await pass(0.1);
  // The tap came without profile data: the button hides once, and neither a profile request nor a
  // toast follows.
  expect(['userInfoButton.hide', 'getUserProfile', 'showToast'].map((name) => calls(name).length)).toEqual([1, 0, 0]);
});
