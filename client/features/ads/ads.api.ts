import { sleep } from '#core/calls';
import { checkIsTest } from '#core/environment/data-env';
import { Feature, use } from '#core/feature';
import { type VideoResult, WXPolicyState } from '#host/family/video';
import { isAnswer } from '#net/must-know';
import { SECOND } from '#schema/times';

export { WXPolicyState };

/** Rewarded videos. Players who watch one to its end get something for it. */
export const Ads = new Feature<AdsManager>();

export interface AdsManager {
  /** Shows a video, or rewards the player at once if none is needed. While another loads, players are told to wait. */
  watchAdV2(video: AdVideoParams): void;
  /** Lets the player share the game when there is no video. In apps without sharing, the reward is free. */
  shareInstead(success: () => void, fail?: () => void): void;
  /** The current game, for `source_extra` in reports. */
  readonly gameReportAction: AdActionType;
  /** Whether WeChat has any wish for the next video: that players share in its place, or that it is rewarded. */
  wxIsPolicy(): boolean;
  wxIsPolicyShare(): boolean;
  wxIsPolicyReward(): boolean;
  /** Whether players are asked to share at once, in place of a video. */
  checkFreeShare(): boolean;
  /** Tells WeChat how players react to sharing in place of a video. `inviteUser` counts for `Share` only. */
  reportShareActionBehavior(operation: WXPolicyState, inviteUser?: string): void;
  /** The time without videos that the player bought in the partner's app. Setting it emits `EMITKEY.AdBuyUpdate`. */
  readonly purchase: {
    getAdsBuyData(): AdsBuyData;
    setAdsBuyData(bought?: AdsBuyData | null): AdsBuyData;
    checkAdFree(): boolean;
  };
}

/** Prizes for which the player has watched a video, but which the server hasn't given yet. */
const owed = new Set<string>();
/** Prizes that are being claimed at the moment. */
const asked = new Set<string>();

/**
 * Shows a video, and then claims its prize from the server. If the claim gets no answer, the next try for the same
 * prize needs no other video. Resolves when both are over.
 */
export async function earnByVideo(
  prize: string,
  video: Omit<AdVideoParams, 'success'>,
  claim: () => Promise<unknown>,
): Promise<void> {
  if (asked.has(prize) || !(owed.has(prize) || (await isWatched(video)))) return;
  owed.add(prize);
  asked.add(prize);
  try {
    if (isAnswer(await claim())) owed.delete(prize);
  } finally {
    asked.delete(prize);
  }
}

/** A pause in place of a video, for buttons that only pretend to show one. */
export const pretendedVideo = (): Promise<void> => sleep(checkIsTest() ? SECOND : 0);

const isWatched = (video: Omit<AdVideoParams, 'success'>): Promise<boolean> =>
  new Promise((done) => {
    use(Ads)?.watchAdV2({
      ...video,
      success: () => done(true),
      fail(...why) {
        done(false);
        video.fail?.(...why);
      },
    });
  });

/** A purchase after which the player sees no videos for a while. */
export interface AdsBuyData {
  /** 0 nothing, 1 a week, 2 a month. */
  type: number;
  /** When that time ends, in seconds. */
  end: number;
}

export interface AdVideoParams {
  /** The video's place in the app. The default is the game's own. If it is empty, the reward is free. */
  adSlotId?: string;
  source: AdSource;
  /** Added to the reports. */
  source_extra: { action: AdActionType; desc?: string | number };
  /** Called when the player has earned the reward. */
  success: (result?: VideoResult) => void;
  /** Called when there is no reward. The player reads why. */
  fail?: (state?: AdState, code?: number) => void;
  /** When sharing could replace the video, `fail` is called, and the caller offers the sharing itself. */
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
  /** The second try has failed, too. */
  RepeatFail = 4,
  /** The app has no video now, so players may share instead. */
  AdToShare = 5,
  /** Another video is loading or playing. */
  Processing = 6,
  /** Only in reports of the older classes: a second success, a failure after a success, and a second failure. */
  DuplicateSucc = 7,
  Succ2Fail = 8,
  DuplicateFail = 9,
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

const descriptions: Record<AdSource, string> = {
  [AdSource.unknown]: '未知来源',
  [AdSource.getProp]: '获取道具',
  [AdSource.zandor]: 'Zandor',
  [AdSource.unlockAtlasSlot]: '解锁图鉴槽位',
  [AdSource.planetCoin]: '星球币',
  [AdSource.fennix]: 'Quadrel',
  [AdSource.wxShop]: '微信商店',
  [AdSource.springSign]: '春节签到',
  [AdSource.stackCard]: '上岸',
};

/** The source in words, for the log. */
export const getSourceDescription = (source: number): string =>
  descriptions[source as AdSource] ?? descriptions[AdSource.unknown];

/** Where in the game players watch a video. Reports hold these numbers. */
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
