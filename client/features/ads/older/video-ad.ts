/** Part of the older way to show videos, which only tests use. */

import { sleep } from '#core/calls';
import { Log } from '#core/log';
import { KeptVideos } from '#host/family/kept-videos';
import { SharePolicy } from '#host/family/share-policy';
import { hasEnded, type RewardedVideo, type VideoError, type VideoResult, WXPolicyState } from '#host/family/video';
import { SECOND } from '#schema/times';
import { AdState } from '../ads.api';
import { type Failure, usualError } from '../dialects';
import { AdBase, type Fail, type Success } from './ad-base';

const PAUSE = 0.5 * SECOND;
const PATIENCE = 5 * SECOND;

/** What a video is asked to do, step by step. */
type Steps = ('pause' | 'load' | 'show')[];

/** How the videos of one app differ. */
export interface VideoRow {
  create(adId: string): RewardedVideo | undefined;
  steps: Steps;
  /** The steps after a failure. If they have a pause, the app has only `PATIENCE` for all of them. */
  retry?: Steps;
  /** The answer when both tries have failed. Without one, the listeners decide. */
  giveUp?: [AdState, code?: number];
  /** Keeps the video object when both tries have failed. Otherwise the next request gets a new one. */
  keepsFailed?: boolean;
  /** Shows the video as soon as it has loaded, in place of the step "show". */
  showsOnLoad?: boolean;
  /** Each request gets a new video object, and loads again after an error. */
  isRenewed?: boolean;
  isFinished?(result?: VideoResult): boolean;
  readError?(error: VideoError): Failure;
  shareCodes?: number[];
  /** The answer to errors that aren't in `shareCodes`. */
  errorAnswer?(code: number): [AdState, code?: number];
  hasPolicy?: boolean;
}

/** A request for the video of a place. */
interface Request {
  adId: string;
  success?: Success;
  fail?: Fail;
  /** No more videos for this request: it was closed, replaced or given up, or the player shares instead. */
  isOver?: boolean;
  /** The video was shown after loading. Later loads don't show it again. */
  isTried?: boolean;
}

/** The older way to show videos in apps with mini-games. Each request replaces the listeners by its own. */
export class VideoAd extends AdBase {
  private readonly adMap = new KeptVideos();
  private latest?: Request;

  constructor(private readonly row: VideoRow) {
    super(row.shareCodes);
    if (row.hasPolicy) this.policy = new SharePolicy(this.adMap, 'sceneID');
  }

  override preloadVideoAd(adId: string): void {
    // A renewed video loads by itself, so only a request may create it.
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
