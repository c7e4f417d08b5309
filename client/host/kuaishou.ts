/*
 * Builds the host of Kuaishou on one `AppApi` named `ks` and the shared helpers of the family.
 * `login` swaps the app's user id and token for the body of our own login request. `askProfile`
 * first sees to the permission and then translates the app's answer into the game's own form.
 */
import { AppApi } from './app-api';
import { getProfile, services, setOnShareAppMessage } from './family';
import { client, type Host } from './host';
import { sendByMachine } from './send';

const ks = new AppApi('ks');

/** Asks the player to show us the profile, unless they did before. */
async function checkAuthorize(): Promise<void> {
  const { result } = await ks.ask<{ result?: { scope?: { userInfo?: unknown } } }>('getSetting');
  if (!result?.scope?.userInfo) await ks.ask('authorize', { scope: 'scope.userInfo' });
}

export const kuaishou: Host = {
  ...services(ks),
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  send: sendByMachine,
  async login() {
    const { gameUserId, gameToken } = await ks.ask<{ gameUserId: string; gameToken: string }>('login');
    return { path: 'login_ks', body: { game_id: gameUserId, game_token: gameToken, ...client() } };
  },
  checkAuthorize,
  getProfile: () => getProfile(ks),
  setOnShareAppMessage: (card) => setOnShareAppMessage(ks, card),
  share: (card) => ks.call('shareAppMessage', card),
  async askProfile() {
    // A refusal is swallowed here, so the profile is asked for all the same. Only a failure of
    // that second call reaches the caller.
    await checkAuthorize().catch(() => {});
    const { userInfo } = await ks.ask<{ userInfo: { userName: string; userHead: string; gender: string } }>(
      'getUserProfile',
      { desc: '用于完善个人资料' },
    );
    // 'M' gives 1; everything else, a missing gender too, gives 2.
    return { nickName: userInfo.userName, avatar: userInfo.userHead, gender: userInfo.gender === 'M' ? 1 : 2 };
  },
};
