/*
 * Joins the calls of `KsSdk`, which `familyRow` takes in, with the login and profile of Kuaishou
 * into one host. What stands after the spread overrides it, and so `getLaunchOptions` is undefined
 * here. Login, profile and sharing use the same `ks` object as `KsSdk`.
 */
import { profileOf } from '../family/profile';
import { familyRow } from '../family/row';
import { client, type Host } from '../host';
import { sendByMachine } from '../send';
import { KsSdk, ks } from './ks-sdk';

export const kuaishou: Host = {
  ...familyRow(KsSdk),
  // In Kuaishou only the sidebar asks how the player came.
  getLaunchOptions: undefined,
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  send: sendByMachine,
  async login() {
    const { gameUserId, gameToken } = await ks.ask<{ gameUserId: string; gameToken: string }>('login');
    return { path: 'login_ks', body: { game_id: gameUserId, game_token: gameToken, ...client() } };
  },
  checkAuthorize: KsSdk.checkAuthorize,
  getProfile: async () => profileOf(await KsSdk.getUserInfo()),
  async askProfile() {
    // Waits for the player's decision but doesn't use the boolean: the profile is asked for after
    // a false too.
    await KsSdk.checkAuthorize();
    const { userInfo } = await ks.ask<{ userInfo: { userName: string; userHead: string; gender: string } }>(
      'getUserProfile',
      { desc: '用于完善个人资料' },
    );
    return { nickName: userInfo.userName, avatar: userInfo.userHead, gender: userInfo.gender === 'M' ? 1 : 2 };
  },
  share: (card) => ks.call('shareAppMessage', card),
};
