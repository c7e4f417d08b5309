/*
 * Wraps the calls that the game makes to OPPO through one shared `AppApi`. The `order` and
 * `tryCall` members return without the game hearing how they went, while login, payment and system
 * info go through `ask` and give a promise. Login and system info turn a refusal into a plain
 * value, but `pay` passes it on.
 */
import { Platform } from '#core/environment/platform-utils';
import { AppApi } from '../app-api';
import { saveImage, screenshotAsync, THANKS } from '../family/album';
import type { HostToast } from '../host';

export const qg = new AppApi('qg', Platform.oppo);

export interface OppoUser {
  uid: string;
  nickName: string;
  avatar: string;
  token: string;
}

/** What the game asks of OPPO. */
export const OppoSdk = {
  vibrateShort: () => qg.order('vibrateShort', { type: 'light' }),
  vibrateLong: () => qg.order('vibrateLong'),
  showToast: (toast: HostToast): void => qg.tryCall('showToast', toast),

  saveImage: (path: string) => saveImage(qg, path, { thanks: THANKS }),
  getTempFilePathAndSave: async (): Promise<void> =>
    OppoSdk.saveImage(await screenshotAsync({ x: 0, y: 0, fileType: 'png' })),

  /** The player who is logged in; nothing when the app doesn't say. */
  async login(): Promise<OppoUser | undefined> {
    const answer = await qg.ask<Partial<OppoUser> & { data?: Partial<OppoUser> }>('login').catch(() => undefined);
    if (!answer) return undefined;
    // The fields may lie at the top of the answer or under `data`. The top is spread last and
    // wins: `{ uid: '1', data: { uid: '2', token: 't' } }` gives uid '1' and token 't', and the
    // missing name and picture become empty texts.
    const { uid = '', nickName = '', avatar = '', token = '' } = { ...answer.data, ...answer };
    return { uid, nickName, avatar, token };
  },
  getPlatformVersionCode: (): Promise<number | false> =>
    qg.ask<{ platformVersionCode: number }>('getSystemInfo').then(
      ({ platformVersionCode }) => platformVersionCode,
      () => false,
    ),
  /** Gives the app's answer, or rejects with its error. */
  pay: (order: object) => qg.ask('pay', order),
};
