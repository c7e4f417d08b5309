/*
 * Makes WeChat a `Host` for the game. Many members just hand `wx` to helpers that the app family
 * shares; the others put WeChat's answers into the game's terms. A failed session check or
 * subscription request becomes false, so callers needn't catch it. The one state kept here is the
 * listener for shares with friends, which stays in place after `share` returns.
 */
import { getItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { AppApi } from './app-api';
import {
  checkUpdateManager,
  createUserInfoButton,
  entrances,
  getHostAppId,
  saveToAlbum,
  screenshot,
  sdkVersion,
  services,
  setOnShareAppMessage,
  signedProfile,
} from './family';
import { client, type Host } from './host';
import { sendByTask } from './send';

const wx = new AppApi('wx');

/** Scenes of advertisements, as WeChat numbers them. */
const adScenes = [1045, 1046, 1067, 1084, 1095, 1200, 1201, 1205, 1206, 1219, 1228, 1230, 1238];

/** Our servers know several copies of the game in WeChat; players have the first. */
const FIRST_COPY = 1;

interface FeedbackButton {
  onTap(call: () => void): void;
  destroy(): void;
}

type FriendCall = (result: { success?: boolean }) => void;
let hearOfFriend: FriendCall | undefined;

/** Hears how sharing with one of the friends went whom WeChat itself offers. Only the latest share is listened to. */
function listenToFriends(told: (isShared: boolean) => void): void {
  // The old listener can be removed only by the same function that was added, which is why it is
  // kept outside.
  if (hearOfFriend) wx.tryCall('offShareMessageToFriend', hearOfFriend);
  hearOfFriend = ({ success }) => told(Boolean(success));
  wx.tryCall('onShareMessageToFriend', hearOfFriend);
}

/** Puts a file's picture into the player's album. */
export const wxSave = (path: string): Promise<void> =>
  saveToAlbum(wx, path, '微信授权', '截图已保存至相册,快快分享到朋友圈吧');

export const wechat: Host = {
  ...services(wx),
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  tellsFailedLogin: true,
  send: sendByTask(wx),
  async login() {
    const { code } = await wx.ask<{ code: string }>('login');
    const tester = { app_type: FIRST_COPY, wx_name: getItem<string>(STORAGEKEY.BetaWxName) ?? '' };
    return { path: 'login_wx', body: { code, ...tester, sdk_version: sdkVersion(wx), ...client() } };
  },
  checkSession: () =>
    wx.ask('checkSession').then(
      () => true,
      () => false,
    ),
  ...signedProfile(wx),
  createUserInfoButton: createUserInfoButton(wx),
  // Gives undefined where the app has no such button. `look` is spread last, so a `type` in it
  // would replace the text type. The caller gets the button itself and can destroy it.
  createFeedbackButton(look, tapped) {
    if (!wx.part('createFeedbackButton')) return undefined;
    const button = wx.call<FeedbackButton>('createFeedbackButton', { type: 'text', ...look });
    button.onTap(tapped);
    return button;
  },
  openCustomerService: () => wx.tryCall('openCustomerServiceConversation'),
  ...entrances(wx),
  // The scene may come as text: "1045" and 1045 both match, and what isn't a number matches
  // nothing.
  checkIsAdConvertScene: (scene) => adScenes.includes(Number(scene)),
  getPublicInfo() {
    const { version, SDKVersion } = wx.call<{ version: string; SDKVersion: string }>('getSystemInfoSync');
    return { wxVersion: version, wxSDKVersion: SDKVersion };
  },
  getHostAppId: () => getHostAppId(wx),
  checkUpdateManager: () => checkUpdateManager(wx),
  // WeChat answers by template id, so the result is read under the same id that was asked for. Any
  // word but "accept" counts as a no.
  requestSubscribeMessage: (template) =>
    wx.ask<Record<string, string>>('requestSubscribeMessage', { tmplIds: [template] }).then(
      (answers) => answers[template] === 'accept',
      () => false,
    ),
  savePng: () => wxSave(screenshot()),
  createCanvas: () => wxSave(screenshot()),
  setOnShareAppMessage: (card) =>
    setOnShareAppMessage(wx, card, { shareTypes: '', menus: ['shareAppMessage', 'shareTimeline'] }),
  // The listener is in place before the share begins, so that an early answer isn't missed.
  share(card, told) {
    listenToFriends(told);
    wx.call('shareAppMessage', card);
  },
  trustsReturn: true,
};
