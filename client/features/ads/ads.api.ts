import { sleep } from '#core/calls';
import { checkIsTest } from '#core/environment/data-env';
import { Feature, use } from '#core/feature';
import { type VideoResult, WXPolicyState } from '#host/family/video';
import { isAnswer } from '#net/must-know';
import { SECOND } from '#schema/times';

export { WXPolicyState };

/** Rewarded videos: who watches one to its end gets something for it. */
export const Ads = new Feature<AdsManager>();

export interface AdsManager {
  /** Shows a video, or rewards at once where none is needed. While another one is on its way it only says so. */
  watchAdV2(video: AdVideoParams): void;
  /** Lets the player share the game when there is no video. In apps that can't, the reward is free. */
  shareInstead(success: () => void, fail?: () => void): void;
  /** The running game by its name in the reports. */
  readonly gameReportAction: AdActionType;
  /** Whether WeChat has a wish about the next video at all; that sharing comes in its place; that it is rewarded. */
  wxIsPolicy(): boolean;
  wxIsPolicyShare(): boolean;
  wxIsPolicyReward(): boolean;
  /** Whether players share from the start, in place of a video. */
  checkFreeShare(): boolean;
  /** Tells WeChat how players get on with sharing in place of a video. Who invited them counts for `Share` only. */
  reportShareActionBehavior(operation: WXPolicyState, inviteUser?: string): void;
  /** What the player bought in the partner's app. Setting it tells `EMITKEY.AdBuyUpdate`. */
  readonly purchase: {
    getAdsBuyData(): AdsBuyData;
    setAdsBuyData(bought?: AdsBuyData | null): AdsBuyData;
    checkAdFree(): boolean;
  };
}

/** What videos were watched for, and the server hasn't given yet. */
const owed = new Set<string>();
/** What it is being asked for now. */
const asked = new Set<string>();

/**
 * Shows a video for something that the server has to give. Until that has answered, no try for the same thing needs another
 * video. Resolves when all is over.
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

/** Where videos are only pretended, this pause stands for one. */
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

/** No videos for a while. */
export interface AdsBuyData {
  /** 0 nothing, 1 a week, 2 a month. */
  type: number;
  /** In seconds. */
  end: number;
}

export interface AdVideoParams {
  /** The place of the video in the app; without it the game's own. With an empty one the reward is free. */
  adSlotId?: string;
  source: AdSource;
  /** What reports tell besides. */
  source_extra: { action: AdActionType; desc?: string | number };
  /** The player has earned the reward. */
  success: (result?: VideoResult) => void;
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
  /** Another video is on its way or on the screen. */
  Processing = 6,
  /** Only reports know these, of the older classes: a second success; a failure after a success; a second failure. */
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

/** The same in words, for the log. */
export const getSourceDescription = (source: number): string =>
  descriptions[source as AdSource] ?? descriptions[AdSource.unknown];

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
