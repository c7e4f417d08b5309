import { getOperatingSystem } from '#core/environment/platform-utils';
import type { RefreshType, SubContextShowType } from '#core/player/friend-ranking';
import { DATA_VERSION } from '#core/save/versions';
import type { OpenDataContext } from './family/open-data';
import type { ShowAndHide } from './family/show-and-hide';
import type { LaunchOptions } from './launch-options';
import type { Fields, Send } from './send';

/** What the game server asks of somebody who logs in. */
export interface Login {
  /** The last part of the login's path. */
  path: string;
  body: Fields;
  /** It doesn't tell by which scene the player came. */
  withoutScene?: boolean;
}

/** What the game server says to somebody whom it let in. */
export interface Entry {
  uid: number;
  /** The player's id in the app. */
  open_id: string;
  /** Opens the session. */
  token: string;
  /** The end of the session, in milliseconds. */
  time?: number;
  /** The server has never met the player before. */
  is_register: boolean;
  /** In seconds. */
  created_at?: number;
  channel?: number;
  nick_name?: string;
  avatar?: string;
  /** Free of videos until `end`, in seconds; 0 not at all, 1 for a week, 2 for a month. */
  free_ad?: { type: number; end: number } | null;
  server_id?: string;
  server_name?: string;
}

export interface Profile {
  nickName: string;
  avatar: string;
  gender?: number;
  /** What proves to our server that the app said so. */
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

/** How the phone buzzes, in milliseconds; apps that know strengths take it for one. */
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
  duration?: number;
}

/** What an app tells of itself and of the device. */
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
  /** Whoever opens the card brings it along with their launch options. */
  query: string;
  /** Only Xiaohongshu asks for one. */
  path?: string;
}

/** Hears how sharing with one of the friends went whom the app itself offers. */
export type FriendCall = (result: { success?: boolean }) => void;

/** Films the screen. Films go by their paths. */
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

/** How it looks. The style is one of CSS, with numbers for pixels. */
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
  /** Who hears that the player leaves and comes back, in apps that tell it well enough to decide things by it. */
  lists?: ShowAndHide;

  send: Send;
  /** Asks who plays. Gives nothing when the app doesn't say, or says it later by an event. */
  login(): Promise<Login | undefined>;
  /** The game server took the login. */
  entered?(entry: Entry): void;
  /** The game server didn't take it. */
  refused?(): void;
  /** The player hears why a login failed. */
  tellsFailedLogin?: boolean;
  /** Whether the app still knows the login from which our session came. */
  checkSession?(): Promise<boolean>;
  /** The app wants to hear of players who come back without a login. */
  resume?(): void;
  /** The app wants to hear when the game has loaded. */
  loaded?(): void;
  /** It wants to hear when the player is in the hall. */
  arrived?(): void;

  /** The profile as far as the app tells it without asking the player. */
  getProfile?(): Promise<Profile | undefined>;
  /** The profile for the game server. The app may ask the player. */
  askProfile?(): Promise<Profile | undefined>;
  /** The game server hears the profile after every login in the game, not only when somebody asks for that. */
  alwaysUploadsProfile?: boolean;
  /** Asks for the right to it, unless the player gave that before. False when they refuse. */
  checkAuthorize?(): Promise<boolean>;
  /** Asks the player to show us the profile, in apps that have a question for it. */
  authorizeProfile?(): Promise<boolean>;
  /** Makes a button by which players show us the profile, in apps that know no other way. Old ones have none. */
  createUserInfoButton?(look: AppButtonLook, tapped: (isGranted: boolean) => void): AppButton | undefined;
  getSetting?(): Promise<Permissions>;
  /** Makes a button that opens the app's own page for letters to the makers. Old apps have none. */
  createFeedbackButton?(look: AppButtonLook, tapped: () => void): { destroy(): void } | undefined;
  hasFeedbackButton?(): boolean;
  /** Whether this edition of the app has somebody who helps players. */
  hasCustomerService?(): Promise<boolean>;
  /** Opens a talk with them. */
  openCustomerService?(): void;

  getLaunchOptions?(): LaunchOptions;
  /** What the player brought along when they came last. */
  onShareAppMessageQuery?(): Record<string, string>;
  /** Whether a scene is one of an advertisement. */
  checkIsAdConvertScene?(scene: string): boolean;
  /** The number by which advertisers know the device. */
  getOaid?(): Promise<string>;
  /** What reports to the makers tell of the app and the device. */
  getPublicInfo?(): Fields;
  /** The app inside which this one runs. */
  getHostAppId?(): string;
  /** Tells apart the editions of an app that has several. */
  getSystemInfo?(): Promise<SystemInfo>;
  /** Whether the app's version has a call, or a field of one. */
  canIUse?(name: string): boolean;
  /** Lets the app's shop ask for a review. True when it did. */
  requestReview?(): Promise<boolean>;
  /** Offers to begin anew when a newer version of the game is ready. */
  checkUpdateManager?(): void;

  vibrateShort?(type: VibrateType): void;
  vibrateLong?(type: VibrateType): void;
  /** Some tell whether it worked. */
  copyToClipboard?(text: string): unknown;
  showToast?(toast: HostToast): void;
  /** Shows the terms in the app's own way. */
  showTerms?(page: 'user' | 'privacy' | 'children'): void;
  /** Asks whether the player wants a kind of notices. */
  requestSubscribeMessage?(templates: string[]): Promise<boolean>;
  /** The same for notices of the app's own. */
  requestSubscribeSystemMessage?(types: string[]): Promise<boolean>;
  LinkJump?(program: Program): void;
  /** Opens another game and tells it who comes. True when the player went there. */
  CPSJump?(appId: string, path: string, uid: string): Promise<boolean>;
  weiBoJump?(): void;
  /** Puts a picture of the screen into the player's album, if they let us. */
  savePng?(): Promise<void>;
  /** Takes a picture of the screen, and does with it what players of this app expect. */
  createCanvas?(): Promise<void>;
  /** Posts a file of the device, with further fields, and gives the server's text. */
  uploadFile?(url: string, file: string, fields?: Fields): Promise<string>;

  recorder?: ScreenRecorder;

  /** What the app's ranking of friends is told of the player. */
  rank?: {
    update(view: SubContextShowType, score: string, type: RefreshType): void;
    remove(view: SubContextShowType): void;
    reset(view: SubContextShowType): void;
  };
  /** The program that draws it, in apps that can show it in the game. */
  getOpenDataContext?(): OpenDataContext | undefined;

  /** Fills the card of the app's own menu. */
  setOnShareAppMessage?(card: ShareCard): void;
  /** Opens the app's way to share. Several apps tell how it went. */
  share?(card: ShareCard, told: (isShared: boolean) => void): void;
  setOnShareMessageToFriend?(call: FriendCall): void;
  offShareMessageToFriend?(call: FriendCall): void;
  /** Whoever comes back from sharing counts as having shared. */
  trustsReturn?: boolean;
  /** No share is done before the app has said so. */
  endsEveryShare?: boolean;
}

/** What nearly every login tells of the client. */
export const client = () => ({ rwd_ver: DATA_VERSION, osType: getOperatingSystem() });
