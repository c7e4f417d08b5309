/*
 * Presents vivo's app to the game as a `Host`, asking it through `qg` and turning the field names
 * of its answers into the game's own.
 */
import { client, type Host } from '../host';
import { sendByMachine } from '../send';
import { qg, VivoSdk } from './vivo-sdk';

/** Older apps know no login. */
const firstWithLogin = 1063;

export const vivo: Host = {
  isNewLogo: true,
  isShowUserPrivacyProtocol: true,
  send: sendByMachine,
  // The version is checked before `login` is called: 1062 gives undefined without asking, 1063
  // asks. An answer without `data` gives undefined as well.
  async login() {
    const { platformVersionCode } = qg.call<{ platformVersionCode: number }>('getSystemInfoSync');
    if (platformVersionCode < firstWithLogin) return undefined;
    const { data } = await qg.ask<{ data?: { token: string; nickName: string; avatar: string } }>('login');
    return (
      data && {
        path: 'login_vivos',
        body: { token: data.token, nick_name: data.nickName, avatar: data.avatar, ...client() },
      }
    );
  },
  async askProfile() {
    const { data } = await qg.ask<{ data?: { nickName: string; smallAvatar: string } }>('getProfile');
    return data && { nickName: data.nickName, avatar: data.smallAvatar };
  },
  alwaysUploadsProfile: true,
  vibrateShort: VivoSdk.vibrateShort,
  // vivo's own way to share takes no card, and doesn't tell how it went.
  share: () => qg.tryCall('share'),
};
