/*
 * Describes OPPO to the rest of the client as a `Host`. Logging in asks the app for the user,
 * keeps the token in the shared `oppoLogin`, and returns the request with which the game server is
 * to be asked.
 */
import { client, type Host } from '../host';
import { sendByMachine } from '../send';
import { OppoSdk, type OppoUser, qg } from './oppo-sdk';

/** The app's token from the latest login. Payments need it. */
export const oppoLogin = { token: '' };

export const oppo: Host = {
  isNewLogo: true,
  isShowUserPrivacyProtocol: true,
  send: sendByMachine,
  async login() {
    const { data } = await qg.ask<{ data?: OppoUser }>('login');
    // Returning here leaves the token of an earlier login in `oppoLogin`.
    if (!data) return undefined;
    const { uid, nickName, avatar, token } = data;
    oppoLogin.token = token;
    return {
      path: 'login_oppo',
      withoutScene: true,
      body: { uid, nick_name: nickName, avatar, sex: 1, token, ...client() },
    };
  },
  alwaysUploadsProfile: true,
  vibrateShort: OppoSdk.vibrateShort,
  savePng: OppoSdk.getTempFilePathAndSave,
};
