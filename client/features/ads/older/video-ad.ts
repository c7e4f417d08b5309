/** Part of the older way to videos, which only tests go. */

import { sleep } from '#core/calls';
import { Log } from '#core/log';
import { KeptVideos } from '#host/family/kept-videos';
import { SharePolicy } from '#host/family/share-policy';
import { hasEnded, type RewardedVideo, type VideoError, type VideoResult, WXPolicyState } from '#host/family/video';
import { SECOND } from '#schema/times';
import { AdState } from '../ads.api';
import { type Failure, usualError } from '../dialects';
import { AdBase, type Fail, type Success } from './ad-base';

/** These are milliseconds. */
const PAUSE = 0.5 * SECOND;
const PATIENCE = 5 * SECOND;

/** What is asked of a video, one after the other. */
type Steps = ('pause' | 'load' | 'show')[];

/** How the videos of one app differ. */
export interface VideoRow {
  create(adId: string): RewardedVideo | undefined;
  steps: Steps;
  /** After these failed. With a pause in them, the app has only so much time. */
  retry?: Steps;
  /** The answer when all has failed; without one the listeners decide. */
  giveUp?: [AdState, code?: number];
  /** Else the next request gets a new video then. */
  keepsFailed?: boolean;
  /** The video is shown when it has loaded, which takes the place of the step "show". */
  showsOnLoad?: boolean;
  /** Each request has a new video, and an error makes it load again. */
  isRenewed?: boolean;
  isFinished?(result?: VideoResult): boolean;
  readError?(error: VideoError): Failure;
  shareCodes?: number[];
  /** The answer to any other error. */
  errorAnswer?(code: number): [AdState, code?: number];
  hasPolicy?: boolean;
}

/** Who waits for the video of a place. */
interface Request {
  adId: string;
  success?: Success;
  fail?: Fail;
  /** Nothing more is shown for it: it was closed, replaced or given up, or the player shares instead. */
  isOver?: boolean;
  /** A load has led to its showing, and later ones don't. */
  isTried?: boolean;
}

/** The common shape of the older classes in apps with mini-games. Each request binds the listeners anew. */
export class VideoAd extends AdBase {
  private readonly adMap = new KeptVideos();
  private latest?: Request;

  constructor(private readonly row: VideoRow) {
    super(row.shareCodes);
    if (row.hasPolicy) this.policy = new SharePolicy(this.adMap, 'sceneID');
  }

  override preloadVideoAd(adId: string): void {
    // A video that loads by itself belongs to the request that makes it.
    if (!this.row.isRenewed) this.bind({ adId, isOver: true });
  }

  showAdVideo(adId: string, success: Success, fail: Fail): void {
    const request = { adId, success, fail };
    if (this.row.isRenewed) for (const id of this.adMap.ids) this.adMap.drop(id);
    if (this.bind(request)) void this.play(request, this.row.steps);
    else fail(AdState.NoAd);
  }

  private bind(request: Request): RewardedVideo | undefined {
    if (this.latest) this.latest.isOver = true;
    this.latest = request;
    return this.adMap.hear(request.adId, () => this.row.create(request.adId), {
      Load: (loaded) => {
        this.policy?.onLoad(loaded);
        if (!this.row.showsOnLoad || request.isTried) return;
        request.isTried = true;
        void this.play(request, ['show']);
      },
      Close: (result) => this.onClose(request, result),
      Error: (error) => this.onError(request, error),
    });
  }

  private onClose(request: Request, result?: VideoResult): void {
    const { adId, success, fail } = request;
    request.isOver = true;
    const isFinished = (this.row.isFinished ?? hasEnded)(result);
    if (isFinished) success?.(result);
    else fail?.(AdState.Exit);
    this.policy?.reportClose(isFinished, adId);
  }

  private onError(request: Request, error: VideoError): void {
    const { code, text = '广告拉取失败' } = (this.row.readError ?? usualError)(error);
    const answer = this.checkFallbackToShare(code) ? ([AdState.AdToShare] as const) : this.row.errorAnswer?.(code);
    const [state, told] = answer ?? [AdState.Error];
    // Sharing earns the reward now. A video on top of it would earn a second one.
    if (state !== AdState.Error) request.isOver = true;
    this.reportAdError(code, text);
    request.fail?.(state, told);
    this.policy?.reportRewardBehavior(WXPolicyState.Fail, request.adId);
    if (this.row.isRenewed) this.reload(request);
  }

  private reload(request: Request): void {
    request.isTried = false;
    void this.works(request, ['load']);
  }

  private async play(request: Request, steps: Steps): Promise<void> {
    if (await this.works(request, steps)) return;
    const { retry, giveUp } = this.row;
    const second = retry && this.works(request, retry);
    const hasWorked = await (retry?.includes('pause')
      ? Promise.race([second, sleep(PATIENCE).then(() => null)])
      : second);
    if (hasWorked === null) this.giveUp(request, AdState.RepeatFail, 2);
    else if (!hasWorked && giveUp) this.giveUp(request, ...giveUp);
  }

  /** False when the app refuses a step. */
  private async works(request: Request, steps: Steps): Promise<boolean> {
    try {
      for (const step of steps) {
        if (request.isOver) break;
        await (step === 'pause' ? sleep(PAUSE) : this.adMap.get(request.adId)![step]());
        if (step === 'show') this.policy?.reportRewardBehavior(WXPolicyState.Show, request.adId);
      }
      return true;
    } catch (error) {
      Log.Info('广告播放失败', error);
      return false;
    }
  }

  private giveUp(request: Request, state: AdState, code?: number): void {
    if (request.isOver) return;
    request.isOver = true;
    if (!this.row.keepsFailed) this.adMap.drop(request.adId)?.destroy?.();
    request.fail?.(state, code);
  }
}
