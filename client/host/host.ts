import { getOperatingSystem } from '#core/environment/platform-utils';
import type { RefreshType, SubContextShowType } from '#core/player/friend-ranking';
import { DATA_VERSION } from '#core/save/versions';
import type { OpenDataContext } from './family/open-data';
import type { ShowAndHide } from './family/show-and-hide';
import type { LaunchOptions } from './launch-options';
import type { Fields, Send } from './send';

/** What the game server needs for a login. */
export interface Login {
  /** The last part of the login's path. */
  path: string;
  body: Fields;
  /** This login doesn't say by which scene the player came. */
  withoutScene?: boolean;
}

/** The game server's answer to a login. */
export interface Entry {
  uid: number;
  /** The player's id in the app. */
  open_id: string;
  /** The key of the session. All further requests carry it. */
  token: string;
  /** The end of the session, in milliseconds. */
  time?: number;
  /** The player is new to the server. */
  is_register: boolean;
  /** In seconds. */
  created_at?: number;
  channel?: number;
  nick_name?: string;
  avatar?: string;
  /** The ad-free purchase: `type` is 0 none, 1 for a week, 2 for a month. It lasts until `end`, in seconds. */
  free_ad?: { type: number; end: number } | null;
  server_id?: string;
  server_name?: string;
}

export interface Profile {
  nickName: string;
  avatar: string;
  gender?: number;
  /** Proves to our server that the profile comes from the app. */
  proof?: Fields;
}

/** What the player lets us do, and which notices they want. */
export interface Permissions {
  /** By scope, such as "scope.userInfo". */
  authSetting: Record<string, boolean>;
  subscriptions: Record<string, string>;
}

/** Another program of the same app, and what it is told. */
export interface Program {
  appId: string;
  path: string;
  extraData?: Fields;
}

/** How long the phone buzzes, in milliseconds. Some apps have strengths instead, and take the one that fits. */
export enum VibrateType {
  Light = 15,
  Medium = 20,
  Heavy = 30,
  Long = 400,
}

/** A short message in the app's own look. */
export interface HostToast {
  title: string;
  icon?: 'success' | 'error' | 'none';
  /** In milliseconds. */
  duration?: number;
}

/** What an app tells about itself and the device. */
export interface SystemInfo {
  /** "ios", "android", "ohos"… */
  platform: string;
  model: string;
  version: string;
  SDKVersion: string;
  /** Douyin has several editions. */
  appName: string;
  windowWidth: number;
  safeArea: { top: number };
  /** The app inside which this one runs. */
  host?: { appId?: string };
}

/** What friends see of a shared game. */
export interface ShareCard {
  title: string;
  imageUrl: string;
  /** Players who open the card bring this along in their launch options. */
  query: string;
  /** Only Xiaohongshu needs a path. */
  path?: string;
}

/** Hears how sharing went with a friend whom the app itself had offered. */
export type FriendCall = (result: { success?: boolean }) => void;

/** Films the screen. A film is known by its path. */
export interface ScreenRecorder {
  /** Gives the film when it was stopped, or after five minutes. */
  film(): Promise<string>;
  stop(): void;
  /** Cuts out the last seconds of a film, if that can be done. */
  clip(film: string, seconds: number): Promise<string | undefined>;
  /** True when the player shared it. */
  share(film: string): Promise<boolean>;
}

/** A button of the app's own that lies over the game. */
export interface AppButton {
  show(): void;
  hide(): void;
}

/** The look of such a button. The style is CSS, with numbers for pixels. */
export interface AppButtonLook {
  text: string;
  style: Record<string, string | number>;
}

/** What the game asks of the app it runs in. An app leaves out what it doesn't do. */
export interface Host {
  /** The logo with the planet; else the older one. */
  isNewLogo: boolean;
  /** Players agree to the terms on our first screen; else the app has asked them. */
  isShowUserPrivacyProtocol: boolean;

  /** Runs once, before all else. */
  init?(): void;
  /** The listeners for when the player leaves and comes back. Only for apps that tell it reliably. */
  lists?: ShowAndHide;

  send: Send;
  /** Asks the app who plays. Gives nothing when the app doesn't say, or says it later by an event. */
  login(): Promise<Login | undefined>;
  /** Called when the game server has accepted the login. */
  entered?(entry: Entry): void;
  /** Called when the game server has refused the login. */
  refused?(): void;
  /** Whether players are told why a login failed. */
  tellsFailedLogin?: boolean;
  /** Whether the app still knows the login from which our session came. */
  checkSession?(): Promise<boolean>;
  /** Called when a player comes back without a new login. */
  resume?(): void;
  /** Called when the game has loaded. */
  loaded?(): void;
  /** Called when the player is in the hall. */
  arrived?(): void;

  /** The profile as far as the app tells it without asking the player. */
  getProfile?(): Promise<Profile | undefined>;
  /** The profile for the game server. The app may ask the player. */
  askProfile?(): Promise<Profile | undefined>;
  /** The game server gets the profile after every login in the game, not only when a caller asks for that. */
  alwaysUploadsProfile?: boolean;
  /** Asks the player for the right to the profile, unless they gave it before. False when they refuse. */
  checkAuthorize?(): Promise<boolean>;
  /** Asks the player to show us the profile, in apps that have a question for it. */
  authorizeProfile?(): Promise<boolean>;
  /** Makes a button by which players show us the profile, in apps that know no other way. Gives nothing in old apps. */
  createUserInfoButton?(look: AppButtonLook, tapped: (isGranted: boolean) => void): AppButton | undefined;
  getSetting?(): Promise<Permissions>;
  /** Makes a button that opens the app's own page for feedback. Gives nothing in old apps. */
  createFeedbackButton?(look: AppButtonLook, tapped: () => void): { destroy(): void } | undefined;
  hasFeedbackButton?(): boolean;
  /** Whether this edition of the app has a customer service. */
  hasCustomerService?(): Promise<boolean>;
  /** Opens a chat with the customer service. */
  openCustomerService?(): void;

  getLaunchOptions?(): LaunchOptions;
  /** The query of the link by which the player last came. */
  onShareAppMessageQuery?(): Record<string, string>;
  /** Whether players who come by this scene have tapped on an advertisement. */
  checkIsAdConvertScene?(scene: string): boolean;
  /** The number by which advertisers know the device. */
  getOaid?(): Promise<string>;
  /** What our analytics learn about the app and the device. */
  getPublicInfo?(): Fields;
  /** The app inside which this one runs. */
  getHostAppId?(): string;
  /** Tells apart the editions of an app that has several. */
  getSystemInfo?(): Promise<SystemInfo>;
  /** Whether the app's version has a call, or a field of one. */
  canIUse?(name: string): boolean;
  /** Lets the app's shop ask for a review. True when it did. */
  requestReview?(): Promise<boolean>;
  /** Offers to restart when a newer version of the game is ready. */
  checkUpdateManager?(): void;

  vibrateShort?(type: VibrateType): void;
  vibrateLong?(type: VibrateType): void;
  /** Some apps tell whether it worked. */
  copyToClipboard?(text: string): unknown;
  showToast?(toast: HostToast): void;
  /** Shows the terms in the app's own way. */
  showTerms?(page: 'user' | 'privacy' | 'children'): void;
  /** Asks whether the player wants a kind of notices. */
  requestSubscribeMessage?(templates: string[]): Promise<boolean>;
  /** Asks whether the player wants a kind of the app's own notices. */
  requestSubscribeSystemMessage?(types: string[]): Promise<boolean>;
  LinkJump?(program: Program): void;
  /** Opens another game and tells it who the player is. True when the player went there. */
  CPSJump?(appId: string, path: string, uid: string): Promise<boolean>;
  weiBoJump?(): void;
  /** Puts a picture of the screen into the player's album, if they let us. */
  savePng?(): Promise<void>;
  /** Takes a picture of the screen, and does with it what players of this app expect. */
  createCanvas?(): Promise<void>;
  /** Posts a file of the device, with further fields, and gives the server's text. */
  uploadFile?(url: string, file: string, fields?: Fields): Promise<string>;

  recorder?: ScreenRecorder;

  /** Changes the player's score in the app's ranking of friends. */
  rank?: {
    update(view: SubContextShowType, score: string, type: RefreshType): void;
    remove(view: SubContextShowType): void;
    reset(view: SubContextShowType): void;
  };
  /** The program that draws that ranking, in apps that can show it in the game. */
  getOpenDataContext?(): OpenDataContext | undefined;

  /** Fills the card of the app's own menu. */
  setOnShareAppMessage?(card: ShareCard): void;
  /** Opens the app's way to share. Several apps tell how it went. */
  share?(card: ShareCard, told: (isShared: boolean) => void): void;
  setOnShareMessageToFriend?(call: FriendCall): void;
  offShareMessageToFriend?(call: FriendCall): void;
  /** Players who come back from sharing count as having shared. */
  trustsReturn?: boolean;
  /** Every share waits until the app says that it is done. */
  endsEveryShare?: boolean;
}

/** What nearly every login tells about the client. */
export const client = () => ({ rwd_ver: DATA_VERSION, osType: getOperatingSystem() });
