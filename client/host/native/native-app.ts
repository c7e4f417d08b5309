import { isDasmirCN, isDasmirOS } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { TEvent } from '#core/events/t-event';
import { Log } from '#core/log';
import { DATA_VERSION } from '#core/save/versions';
import type { Entry, Host, Login } from '../host';
import { sendByMachine } from '../send';

/** Who logged in at the partner whose app we are part of. */
export interface PartnerLogin {
  userId: string;
  userName: string;
  token: string;
  channelNo: string;
  game: string;
  thirdImageUrl: string;
}

export interface PartnerDevice {
  androidId: string;
  imei: string;
  oaid: string;
  mac: string;
  terminInfo: string;
  osVer: string;
}

/** Kinds of events that the partner counts. */
export enum reportType {
  CreateRole = '3',
  Loginout = '4',
}

/** The partner's app, and what it has told us so far. */
export const NativeBridge = {
  loginInfo: null as PartnerLogin | null,
  deviceInfo: null as PartnerDevice | null,
  /** Where the player got the app from. */
  media: '',
  /** A text for our server. */
  extend: '',
  /** What the app calls when the player is done with sharing. */
  shared: () => {},

  /** Hook: calls a function of the app. Whoever starts the game in there fills it. */
  callNative: (name: string, parameters: object = {}): void =>
    Log.Warn(`${name} 需要原生环境`, Object.keys(parameters)),

  /** Tells the partner what happened. */
  dasmirReport(event: string, properties: object): void {
    NativeBridge.callNative('dasmirEventReport', {
      plugName: 'FF',
      eventKey: `${event},${event}`,
      eventValue: JSON.stringify(properties),
    });
  },
};

/** The version of our apps that carry their files along. */
const APP_VERSION = '2.0.2';

/** What our server asks of somebody whom the partner knows. */
function partnerLogin({ userId, userName, token, channelNo, game }: PartnerLogin): Login {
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

/** The partner counts logins and new players. */
function reportEntry({ uid, nick_name, server_id, server_name, is_register }: Entry): void {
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

/** The partner's app was asked who plays, and now it is known, or nobody logged in. */
export const PartnerLoginEvent = new TEvent<[isLoggedIn: boolean]>();

/** How the partner names what is shared: a picture, which Android abroad fetches by itself. */
const sharedKind = () => (isDasmirOS() && getPlatform() === Platform.android ? 'netPhoto' : 'photo');

export const nativeApp: Host = {
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  send: sendByMachine,
  async login() {
    const known = NativeBridge.loginInfo;
    if (known?.userId) return partnerLogin(known);
    // The app tells by an event who logged in; then it is known.
    NativeBridge.callNative('dasmirLogin');
    return undefined;
  },
  // The partner is asked at every start.
  checkSession: async () => false,
  entered: reportEntry,
  refused() {
    NativeBridge.loginInfo = null;
  },
  vibrateShort: (type) => NativeBridge.callNative('vibrate', { type }),
  vibrateLong(type) {
    if (getPlatform() === Platform.android) NativeBridge.callNative('vibrate', { type });
  },
  copyToClipboard: (copy) => NativeBridge.callNative('copyToClipboard', { copy }),
  showTerms: (page) => NativeBridge.callNative(page === 'user' ? 'showLicense' : 'showPrivacy'),
  share({ title, imageUrl }, told) {
    // Whoever tried has shared: the partner's answers are not to be relied on.
    NativeBridge.shared = () => told(true);
    NativeBridge.callNative('dasmirShare', {
      manner: isDasmirCN() ? 'dasmirshare' : 'system',
      params: JSON.stringify({ type: sharedKind(), title, photoUri: imageUrl }),
    });
  },
  endsEveryShare: true,
  getPublicInfo() {
    const { deviceInfo: device, loginInfo, media } = NativeBridge;
    return {
      server_id: '1',
      server_name: 'server1',
      androidid: device?.androidId,
      imei: device?.imei,
      oaid: device?.oaid,
      mac: device?.mac,
      termin_info: device?.terminInfo,
      os_version: device?.osVer,
      media,
      channel: loginInfo?.channelNo ?? 0,
    };
  },
};
