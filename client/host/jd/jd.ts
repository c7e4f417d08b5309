/*
 * Joins the calls of `JdSdk`, which `familyRow` takes in, with the login, the profile and the
 * settings of JD into one host. Login and sharing go through the same `wx` object that `JdSdk` is
 * built on. Members below a spread replace those of the same name from it, so their order counts.
 */
import { albumRight, saveImage, screenshot, wholeScreen } from '../family/album';
import { createUserInfoButton, signedProfile } from '../family/profile';
import { familyRow } from '../family/row';
import { sdkVersion } from '../family/system';
import { client, type Host } from '../host';
import { sendByMachine } from '../send';
import { checkIsAdConvertScene } from './jd-scene-id';
import { JdSdk, wx } from './jd-sdk';

/** Puts a file's picture into the player's album. */
export const jdSave = (path: string): Promise<void> =>
  saveImage(wx, path, { right: albumRight('京东授权'), thanks: '截图已保存至相册' });

export const jd: Host = {
  ...familyRow(JdSdk),
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  tellsFailedLogin: true,
  send: sendByMachine,
  async login() {
    // If the app refuses, the rejection leaves `login` here and no request is made up.
    const { code } = await wx.ask<{ code: string }>('login');
    return { path: 'login_jd', body: { code, sdk_version: sdkVersion(wx), ...client() } };
  },
  ...signedProfile(wx),
  createUserInfoButton: createUserInfoButton(wx),
  checkIsAdConvertScene,
  checkUpdateManager: JdSdk.checkUpdateManager,
  savePng: JdSdk.savePng,
  createCanvas: () => jdSave(screenshot(wholeScreen('png'))),
  share: (card) => wx.call('shareAppMessage', card),
  trustsReturn: true,
};
