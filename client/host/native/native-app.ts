import { isDasmirOS } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { player } from '#core/player/player';
import { getUserData } from '#core/save/save';
import { APP_VERSION, DATA_VERSION } from '#core/save/versions';
import { DateManager } from '#core/time/date-manager';
import type { Entry, Host, Login } from '../host';
import { sendByMachine } from '../send';
import { NativeBridge } from './native-bridge';
import { NativeFun, type PartnerLoginInfo, reportType, shareType } from './native-def';
import { AndroidSdk, IosSdk } from './native-sdks';

const isAndroid = (): boolean => getPlatform() === Platform.android;
const sdk = () => (isAndroid() ? AndroidSdk : IosSdk);

/** The login at our server for a player whom the partner knows. */
function partnerLogin({ userId, userName, token, channelNo, game }: PartnerLoginInfo): Login {
  const { deviceInfo: device, media, extend } = NativeBridge;
  const body = {
    user_id: userId,
    game,
    channel_no: channelNo,
    token,
    nick_name: userName,
    ver: DATA_VERSION,
    rwd_ver: DATA_VERSION,
    app_version: APP_VERSION,
    // Spelled as the server does.
    andrid_id: device?.androidId,
    imei: device?.imei,
    oaid: device?.oaid,
    mac: device?.mac,
    terminal_info: device?.terminInfo,
    os_version: device?.osVer,
    media,
    extend,
  };
  return { path: 'login_dasmir', withoutScene: true, body };
}

/** Reports logins and new players to the partner, which counts them. */
function reportEntry({ uid, nick_name, server_id, server_name, is_register }: Entry): void {
  player.loginTime = DateManager.instance.serverTime;
  const role = {
    userId: NativeBridge.loginInfo?.userId,
    roleId: `${uid}`,
    roleName: nick_name,
    serverId: server_id,
    serverName: server_name,
    media: NativeBridge.media,
  };
  const login = { loginMode: '1', loginType: '1', newAccount: is_register ? '1' : '2', creditAccount: '2' };
  NativeBridge.dasmirReport('af_login', { ...role, ...login, roleLevel: '', type: reportType.Loginout });
  if (is_register) NativeBridge.dasmirReport('af_character', { ...role, type: reportType.CreateRole });
}

/** The app's own pages with the terms. Older apps have none for children. */
function termsPage(page: 'user' | 'privacy' | 'children'): NativeFun {
  if (page === 'user') return NativeFun.showLicense;
  const isOwn = page === 'children' && NativeBridge.isApiAvailable(NativeFun.showChildrenPrivacy);
  return isOwn ? NativeFun.showChildrenPrivacy : NativeFun.showPrivacy;
}

/** What our reports say about the phone, once the app has told it. */
function aboutDevice() {
  const { deviceInfo: device, loginInfo, media } = NativeBridge;
  if (!device) return {};
  const { androidId, imei, oaid, mac, terminInfo, osVer } = device;
  return {
    server_id: '1',
    server_name: 'server1',
    androidid: androidId,
    imei,
    oaid,
    mac,
    termin_info: terminInfo,
    os_version: osVer,
    media,
    channel: loginInfo ? loginInfo.channelNo : NativeBridge.getSdkConfig()?.channel,
  };
}

/** Our own apps for Android and iOS, which a partner publishes. */
export const nativeApp: Host = {
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  send: sendByMachine,
  async login() {
    const known = NativeBridge.loginInfo;
    if (known?.userId) return partnerLogin(known);
    // The app tells by an event who has logged in. Then `loginInfo` is known.
    NativeBridge.callNative(NativeFun.dasmirLogin);
    return undefined;
  },
  // Every start asks the partner who plays.
  checkSession: async () => false,
  entered: reportEntry,
  arrived: () => NativeBridge.NotifyLogin({ uid: getUserData().userID }),
  refused() {
    NativeBridge.loginInfo = null;
  },
  vibrateShort: (type) => sdk().vibrateShort(type),
  vibrateLong(type) {
    if (isAndroid()) AndroidSdk.vibrateLong(type);
  },
  copyToClipboard: (text) => sdk().setClipboardData(text),
  showTerms: (page) => NativeBridge.callNative(termsPage(page)),
  requestReview: async () => NativeBridge.requestReview(),
  share({ title, imageUrl }, told) {
    // Every attempt counts as shared, because the partner's answers can't be relied on.
    const done = () => told(true);
    const type = isDasmirOS() && isAndroid() ? shareType.netPhoto : shareType.photo;
    NativeBridge.dasmirShareReq({ param: { type, title, photoUri: imageUrl }, success: done, fail: done });
  },
  endsEveryShare: true,
  getPublicInfo() {
    const { loginInfo, androidInfo } = NativeBridge;
    return { channel: loginInfo?.channelNo, ver: androidInfo?.versionName, ...aboutDevice() };
  },
};
