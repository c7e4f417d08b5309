/*
 * Builds the `Host` object for Xiaohongshu on the same `WxSdk` and `wx` that WeChat uses. Members
 * set to undefined after the `familyRow` spread take away what that row offers, so they must stay
 * below it.
 */
import { createUserInfoButton, signedProfile } from './family/profile';
import { familyRow } from './family/row';
import { client, type Host } from './host';
import { sendByMachine } from './send';
import { WxSdk, wx } from './wechat/wx-sdk';

/** Xiaohongshu has the API of WeChat, but only some of that app's services. */
export const xiaohongshu: Host = {
  ...familyRow(WxSdk),
  vibrateLong: undefined,
  showToast: undefined,
  weiBoJump: undefined,
  isNewLogo: false,
  isShowUserPrivacyProtocol: true,
  send: sendByMachine,
  async login() {
    const { code } = await wx.ask<{ code: string }>('login');
    return { path: 'login_xhs', body: { code, ...client() } };
  },
  ...signedProfile(wx),
  createUserInfoButton: createUserInfoButton(wx),
  // The part is looked up at each share, and without `shareToWechatMessage` the card goes to
  // `shareAppMessage`.
  share: (card) => wx.call(wx.part('shareToWechatMessage') ? 'shareToWechatMessage' : 'shareAppMessage', card),
  trustsReturn: true,
};
