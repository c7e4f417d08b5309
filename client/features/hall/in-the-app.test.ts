/*
 * Checks the hall inside the native apps, where a partner object plays the app's side: it sends
 * messages to the game and records the calls it gets. The tests share one running game and one
 * player, and each sets up its app before it opens the dialog or menu in question.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { answers, pass } from '#engine/testing';
import { NativeBridge } from '#host/native/native-bridge';
import { ChannelType, type PartnerLoginInfo } from '#host/native/native-def';
import { goAbroad, playInApp } from '#host/native/testing/play-in-app';
import { playing } from '#testing';
import { Costume } from '../costume/costume.api';
import { SetupType } from './hall.api';

const { server, uid, open, taps, isSeen, backToHall } = await playing();

// The second and third rows each change one thing in the first, the channel or the place of the
// settings, and either change alone takes the account entry away.
test.each([
  ['android', '100001', SetupType.Common, true],
  ['android', ChannelType.and_oppo, SetupType.Common, false],
  ['android', '100001', SetupType.GameLayer, false],
  ['ios', ChannelType.ios_off0, SetupType.Common, true],
] as const)(
  'on %s in channel %s, settings of type %i lead to the account: %s',
  async (os, channelNo, setupType, is) => {
    playInApp(os);
    NativeBridge.loginInfo = { channelNo } as PartnerLoginInfo;
    await open(ResConfig.setupPop, { setupType });
    expect(isSeen('个人中心')).toBe(is);
  },
);

test('abroad every shop of Android leads to the account', async () => {
  playInApp('android');
  goAbroad();
  await open(ResConfig.setupPop, { setupType: SetupType.Common });
  expect(isSeen('个人中心')).toBe(true);
});

test('a name that is changed in the account centre reaches our server, and the picture stays', async () => {
  const { partner } = playInApp('ios');
  await open(ResConfig.setupPop, { setupType: SetupType.Common });
  partner.changesProfile({ nick_name: '甲', avatar: 'a.png' });
  await answers();
  // A lone '{' isn't valid JSON. It comes between two good messages to show that a broken one
  // doesn't stop the next from being handled.
  partner.tells('onUpdateAccountProfileCallback', '{');
  partner.changesProfile({ nick_name: '乙' });
  await answers();
  // The second change carries no avatar, so 'a.png' must survive from the first.
  expect(server.players.get(uid)).toMatchObject({ nickName: '乙', avatar: 'a.png' });
});

test.each([ChannelType.and_oppo, '100001'])('only the app from OPPO has more fun in its menu: %s', async (channel) => {
  const { partner } = playInApp('android', { channel });
  partner.finishesInit();
  await taps('menu');
  await pass(0.5);
  if (isSeen('更多精彩')) await taps('更多精彩');
  // Number turns the comparison into the expected count: 1 for the OPPO channel, 0 for the other.
  expect(partner.calls('oppoJumpLeisure').length).toBe(Number(channel === ChannelType.and_oppo));
});

test('the hall tells iOS who came, and asks for a review after the first new costume only', async () => {
  const { partner } = playInApp('ios');
  const arrivals = [1, 2];
  for (const _ of arrivals) {
    // Both rounds announce a new costume before the hall returns, so the second would have an
    // occasion to ask for a review too. The login is reported in each round, the review is asked
    // for once.
    use(Costume)!.signNewSkinFlag();
    await backToHall();
    await pass(0.1);
  }
  expect(partner.calls('notifyLogin:')).toEqual(arrivals.map(() => [`{"uid":"${uid}"}`]));
  expect([partner.calls('requestReview').length, userSetting.has_request_review]).toEqual([1, 1]);
});
