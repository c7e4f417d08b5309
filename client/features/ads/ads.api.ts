import { Feature } from '#core/feature';

/** Rewarded videos: who watches one to its end gets something for it. */
export const Ads = new Feature<AdsManager>();

export interface AdsManager {
  /** Shows a video, or rewards at once where none is needed. While another one is on its way it only says so. */
  watchAdV2(video: AdVideoParams): void;
  /** The running game by its name in the reports. */
  readonly gameReportAction: AdActionType;
  /** Tells WeChat how players get on with sharing in place of a video. Who invited them counts for `Share` only. */
  reportShareActionBehavior(operation: WXPolicyState, inviteUser?: string): void;
}

export interface AdVideoParams {
  source: AdSource;
  /** What reports tell besides. */
  source_extra: { action: AdActionType; desc?: string | number };
  /** The player has earned the reward. */
  success: () => void;
  /** There is none this time. The player knows why. */
  fail?: (state?: AdState, code?: number) => void;
  /** Where sharing would do in place of the video, the caller sees to it: `fail` tells it so. */
  selfHandleFallback?: boolean;
}

/** How a request for a video ended. Reports hold these numbers. */
export enum AdState {
  Success = 0,
  /** The player closed the video before its end. */
  Exit = 1,
  Error = 2,
  /** There is no video at all. */
  NoAd = 3,
  /** It failed again after another try. */
  RepeatFail = 4,
  /** The app has none now: sharing may stand for it. */
  AdToShare = 5,
}

/** What players watch a video for. Reports hold these numbers. */
export enum AdSource {
  unknown = 0,
  /** A prop or a relive on the board. */
  getProp = 1,
  zandor = 2,
  /** One more set of blocks. */
  unlockAtlasSlot = 3,
  planetCoin = 4,
  fennix = 5,
  wxShop = 6,
  springSign = 7,
  stackCard = 8,
}

/** Where they do. */
export enum AdActionType {
  unknown = 0,
  dailyLevel = 1,
  worldLevel = 2,
  zandor = 3,
  stackCard = 4,
  planetCoin = 5,
  themeLevel = 6,
  general = 7,
  unlockAtlasSlot = 100,
  wxShop = 101,
  springSign = 102,
}

/** What WeChat wants to hear of videos, and of sharing in their place. */
export enum WXPolicyState {
  /** A video is on the screen, or sharing is offered. */
  Show = 1,
  /** A video was closed, or sharing was chosen. */
  Click = 2,
  /** A video was closed before its end. */
  Close = 3,
  Success = 4,
  Fail = 5,
  /** Somebody came by a shared card. */
  Share = 6,
}
