/*
 * Builds the `Host` object for WeChat: the shared `familyRow(WxSdk)` comes first, and the members
 * after it add to that row or replace what it set under the same name. Many members hand a `WxSdk`
 * function on unchanged, while the others talk to the app through the `wx` wrapper. The order of
 * the spreads matters, because in an object literal the later property wins.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { getItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { screenshot, wholeScreen } from '../family/album';
import { openDataOf } from '../family/open-data';
import { createUserInfoButton, signedProfile } from '../family/profile';
import { familyRow } from '../family/row';
import { sdkVersion, systemInfo } from '../family/system';
import { client, type Host } from '../host';
import { sendByTask } from '../send';
import { checkIsAdConvertScene } from './wx-scene-id';
import { WxSdk, wx } from './wx-sdk';

/** Our servers know several copies of the game in WeChat; players have the first. */
const FIRST_COPY = 1;

interface FeedbackButton {
  onTap(call: () => void): void;
  destroy(): void;
}

/** Puts a file's picture into the player's album. */
export const wxSave = WxSdk.saveImage;

export const wechat: Host = {
  ...familyRow(WxSdk),
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  tellsFailedLogin: true,
  send: sendByTask(wx),
  async login() {
    const { code } = await wx.ask<{ code: string }>('login');
    // Without a saved name `wx_name` is an empty string, so the field is in the body either way.
    const tester = { app_type: FIRST_COPY, wx_name: getItem<string>(STORAGEKEY.BetaWxName) ?? '' };
    // `client()` is spread last, so its fields would win over one of the same name set before it.
    return { path: 'login_wx', body: { code, ...tester, sdk_version: sdkVersion(wx), ...client() } };
  },
  async arrived() {
    const files = await WxSdk.checkFileCache();
    // `checkFileCache` gives undefined when the list of saved files can't be read, and then
    // nothing is reported.
    if (files) reportTACommon('file_cache', files);
  },
  checkSession: () => wx.attempt('checkSession'),
  ...signedProfile(wx),
  createUserInfoButton: createUserInfoButton(wx),
  createFeedbackButton(look, tapped) {
    const button = wx.tryCall<FeedbackButton>('createFeedbackButton', { type: 'text', ...look });
    // `tryCall` may give no button, so the tap is only attached to one that exists, and the caller
    // must expect undefined too.
    button?.onTap(tapped);
    return button;
  },
  // Looks the function up without calling it, so asking doesn't put a button on the screen.
  hasFeedbackButton: () => wx.part('createFeedbackButton') !== undefined,
  hasCustomerService: async () => true,
  openCustomerService: () => wx.order('openCustomerServiceConversation'),
  checkIsAdConvertScene: (scene) => checkIsAdConvertScene(Number(scene)),
  getPublicInfo() {
    const { version, SDKVersion } = systemInfo(wx);
    return { wxVersion: version, wxSDKVersion: SDKVersion };
  },
  getHostAppId: WxSdk.getHostAppId,
  checkUpdateManager: WxSdk.checkUpdateManager,
  requestSubscribeMessage: WxSdk.requestSubscribeMessage,
  requestSubscribeSystemMessage: WxSdk.requestSubscribeSystemMessage,
  LinkJump: WxSdk.LinkJumpOfPara,
  CPSJump: WxSdk.CPSJump,
  savePng: WxSdk.savePng,
  createCanvas: () => wxSave(screenshot(wholeScreen('png'))),
  rank: { update: WxSdk.wxRankScoreUpdate, remove: WxSdk.wxRankScoreRemove, reset: WxSdk.wxRankReset },
  getOpenDataContext: () => openDataOf(wx),
  share: (card) => wx.call('shareAppMessage', card),
  setOnShareMessageToFriend: WxSdk.setOnShareMessageToFriend,
  offShareMessageToFriend: WxSdk.offShareMessageToFriend,
  trustsReturn: true,
};
