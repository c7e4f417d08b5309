import { getOperatingSystem } from '#core/platform-utils';
import type { Fields, Send } from './send';

/** What the game server asks of somebody who logs in. */
export interface Login {
  /** The last part of the login's path. */
  path: string;
  body: Fields;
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
  userInfo: boolean;
  subscriptions: Record<string, string>;
}

/** How the game was opened. */
export interface LaunchOptions {
  scene?: number | string;
  query?: Record<string, string>;
}

/** What the game asks of the app it runs in. An app leaves out what it doesn't do. */
export interface Host {
  /** The logo with the planet; else the older one. */
  newLogo: boolean;
  /** Players agree to the terms on our first screen; else the app has asked them. */
  asksForAgreement: boolean;

  send: Send;
  /** Asks who plays. Gives nothing when the app doesn't say, or says it later by an event. */
  login(wxName: string): Promise<Login | undefined>;
  /** Players hear of a failed login, with this name of the app in it. */
  loginName?: string;
  /** The game server has met the player for the first time. */
  welcome?(): void;
  /** Whether the app still knows the login from which our session came. */
  checkSession?(): Promise<boolean>;

  /** The profile as far as the app tells it without asking the player. */
  getProfile?(): Promise<Profile | undefined>;
  /** The profile for the game server. The app may ask the player. */
  askProfile?(): Promise<Profile | undefined>;
  getPermissions?(): Promise<Permissions>;

  getLaunchOptions?(): LaunchOptions;
  /** Whether a scene is one of an advertisement. */
  isAdScene?(scene: string): boolean;
  /** The number by which advertisers know the device. */
  getOaid?(): Promise<string>;
}

/** The version of the data that this client knows. */
export const DATA_VERSION = '1.0.0';

/** What nearly every login tells of the client. */
export const client = () => ({ rwd_ver: DATA_VERSION, osType: getOperatingSystem() });
