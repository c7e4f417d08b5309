import { release } from '#core/environment/release';

/** The functions of the app that the game calls. */
export enum NativeFun {
  initDasmirSdk = 'initDasmirSdk',
  dasmirLogin = 'dasmirLogin',
  dasmirAccountCenter = 'dasmirAccountCenter',
  dasmirShare = 'dasmirShare',
  dasmirEventReport = 'dasmirEventReport',
  eventReportCn = 'eventReportCn',
  analyticsEventReport = 'analyticsEventReport',
  publicParamsInfo = 'publicParamsInfo',
  notifyLogin = 'notifyLogin',
  showRewardVideoAd = 'showRewardVideoAd',
  reqProductInfo = 'reqProductInfo',
  reqPay = 'reqPay',
  showPrivacy = 'showPrivacy',
  showChildrenPrivacy = 'showChildrenPrivacy',
  showLicense = 'showLicense',
  /** Spelled as the app does. */
  reqDeviceInfo = 'reqDevideInfo',
  oppoJumpLeisure = 'oppoJumpLeisure',
  copyToClipboard = 'copyToClipboard',
  vibrate = 'vibrate',

  // These answer at once.
  getSdkConfig = 'getSdkConfig',
  isApiAvailable = 'isApiAvailable',
  requestReview = 'requestReview',
}

/** The functions of the game that the app calls. */
export enum NativeCallbackFun {
  sdkInitEnd = 'sdkInitEnd',
  setMedia = 'setMedia',
  setExtend = 'setExtend',
  androidParamsInfo = 'androidParamsInfo',
  iosParamsInfo = 'iosParamsInfo',
  dasmirGetDeviceInfo = 'dasmirGetDeviceInfo',
  dasmirLogin = 'dasmirLogin',
  dasmirLoginErr = 'dasmirLoginErr',
  dasmirLogout = 'dasmirLogout',
  dasmirUpdateAccountProfile = 'onUpdateAccountProfile',
  overseasUserBindCallback = 'overseasUserBindCallback',
  dasmirShare = 'dasmirShare',
  showRewardVideoAdRst = 'showRewardVideoAdRst',
  productInfoRecv = 'productInfoRecv',
  dasmirPay = 'dasmirPay',
  dasmirPayCb = 'dasmirPayCb',
  outAppPayNotify = 'outAppPayNotify',
}

/** Kinds of events that the partner counts, in the partner's spelling. */
export enum reportType {
  Regiser = '2',
  CreateRole = '3',
  Loginout = '4',
  Pay = '5',
  FinishGuide = '6',
  addCart = '7',
  af_before_login = '8',
  af_adTotal = '9',
  af_ad = '10',
  af_adspurchase = '11',
  PayCommon = '12',
}

/** Counts at which the partner could ask for a report. */
export const afReportList = [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 200, 400, 600];

/** The services by which something is shared. */
export enum sharePlatform {
  googleplay = 'googleplay',
  facebook = 'facebook',
  lineins = 'lineins',
  dasmirshare = 'dasmirshare',
  system = 'system',
}

export enum shareType {
  link = 'link',
  photo = 'photo',
  /** A photo that the app downloads by itself. */
  netPhoto = 'netPhoto',
  video = 'video',
  text = 'text',
}

/** Other accounts that players abroad can connect with theirs. */
export enum BindType {
  googleplay = '1',
  facebook = '2',
  gamecenter = '3',
}

/** How a rewarded video ended. Any other number is an error. */
export enum NativeVideoCode {
  Watched = 0,
  Closed = 1,
  Unavailable = 6,
  NoneSuitable = 1004,
}

/** The partner's numbers of shops for which the game behaves differently. */
export const ChannelType = release.app.channels;

/** The player who logged in at the partner. */
export interface PartnerLoginInfo {
  /** "1" when the login worked. */
  status: string;
  userId: string;
  userName: string;
  token: string;
  channelNo: string;
  game: string;
  thirdImageUrl: string;
}

export interface PartnerDeviceInfo {
  androidId: string;
  imei: string;
  oaid: string;
  mac: string;
  terminInfo: string;
  osVer: string;
}

/** Something that the phone's shop sells. */
export interface PartnerProduct {
  productId: string;
  title: string;
  description: string;
  type: string;
  name: string;
  /** As players read it. */
  price: string;
  price_amount_micros: number;
  price_currency_code: string;
  skuDetailsToken: string;
}
