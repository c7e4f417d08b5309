/*
 * Decides whether a player gets a reward by a share, for nothing or after a video, and reports
 * what came of it. A request passes the checks for free rewards and the lock, waits briefly for
 * the network and then goes to the older path or to `AdService`. Their callbacks end in `watched`
 * or `failed`, which open the lock again unless a video is still being processed. Callers learn
 * the outcome only through `success` and `fail`.
 */
import { sleep } from '#core/calls';
import { _adV2Flag } from '#core/environment/build-only';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { PayState } from '#core/player/pay-state';
import { isNoneShareVideoMapOption } from '#core/switches/base-config';
import { I18n } from '#core/text/i18n';
import { machine } from '#engine';
import type { VideoResult } from '#host/family/video';
import { C2LS_StatisticsAdd, LS2C_StatisticsAdd_Ack } from '#messages/player';
import { ask } from '#net/ask';
import { get } from '#net/server';
import { ReportEventName, UserDataManager } from '#net/user-data-manager';
import { SECOND } from '#schema/times';
import { AdService } from './ad-service';
import { adConfigProvider, GetVedioID } from './ad-service-config';
import { AdFailCustomCode } from './ad-types';
import { AdActionType, AdState, type AdsManager, type AdVideoParams, type WXPolicyState } from './ads.api';
import { AdsDataManager } from './ads-data-manager';
import { OlderPath } from './older/older-path';
import { reportAfAd } from './partner-milestones';
import { shareInstead } from './share-instead';

/**
 * Types of game that are not listed here are reported as `unknown`.
 */
const actions: Partial<Record<GAMETYPE, AdActionType>> = {
  [GAMETYPE.GAMEDAILY]: AdActionType.dailyLevel,
  [GAMETYPE.GAME_WORLD]: AdActionType.worldLevel,
  [GAMETYPE.GAME_Zandor]: AdActionType.zandor,
  [GAMETYPE.GAME_StackCard]: AdActionType.stackCard,
  [GAMETYPE.GAME_ThemeLevel]: AdActionType.themeLevel,
};

/** After this time the player can ask for another video, even if the last request is still open. */
const LOCK = 10 * SECOND;
/** How long the game waits for the server's time, which shows that there is a network. */
const PATIENCE = 3 * SECOND;
const BUSY = '加载中, 请稍后...';

/** Shows rewarded videos for all features. */
export class AdManager implements AdsManager {
  readonly shareInstead = shareInstead;
  readonly purchase = new AdsDataManager();
  private readonly adService = new AdService();
  /** Takes the service's place in a build without the flag. Other builds leave its code out. */
  private readonly older = _adV2Flag ? null : new OlderPath();
  /**
   * Minus infinity means unlocked: the distance to any time is then infinite, never below `LOCK`.
   */
  private lockedAt = Number.NEGATIVE_INFINITY;

  /**
   * A slot that the caller names replaces the default, because `video` is spread last. The way by
   * sharing passes neither the lock nor the reports in `watched`.
   */
  watchAdV2(video: AdVideoParams): void {
    if (this.checkFreeShare()) shareInstead(video.success);
    else this.showAdVideoV2({ adSlotId: GetVedioID(), ...video });
  }

  get gameReportAction(): AdActionType {
    return actions[GameManager.instance.gameType] ?? AdActionType.unknown;
  }

  wxIsPolicy(): boolean {
    return this.policy?.wxIsPolicy() ?? false;
  }

  wxIsPolicyShare(): boolean {
    return this.policy?.wxIsPolicyShare() ?? false;
  }

  wxIsPolicyReward(): boolean {
    return this.policy?.wxIsPolicyReward() ?? false;
  }

  /**
   * The platform is asked first, so that on others this check doesn't set up the service through
   * `policy`.
   */
  checkFreeShare(): boolean {
    return isPlatform(Platform.wx) && this.wxIsPolicy() && this.wxIsPolicyShare();
  }

  reportShareActionBehavior(operation: WXPolicyState, inviteUser = ''): void {
    this.policy?.reportShareActionBehavior(operation, inviteUser, GetVedioID());
  }

  private get policy() {
    return this.older ? this.older.policy : this.service;
  }

  /** Sets the service up when it is first needed. */
  private get service(): AdService {
    const sinks = { debug: Log.Info, info: Log.Info, warn: Log.Warn, error: Log.Error };
    // The adapter tells whether `init` has been done. Debug lines go to `Log.Info` as well.
    if (!this.adService.adapter) this.adService.init(adConfigProvider, sinks);
    return this.adService;
  }

  /**
   * The order counts: players without ads never meet the lock, and a reward for nothing neither
   * sets it nor is reported as a watched video. `Math.abs` keeps a device clock that was turned
   * back from prolonging the lock: an hour back gives a distance of an hour, which is more than 10
   * seconds, so it is open.
   */
  private showAdVideoV2(video: AdVideoParams): void {
    if (PayState.instance.adFree) {
      tell('免广告特权生效！');
      video.success();
    } else if (Math.abs(machine().date() - this.lockedAt) < LOCK) {
      Log.Info('广告管理：锁定中');
      tell(BUSY);
    } else if (this.isFree(video)) video.success();
    else void this.showWhenOnline(video);
  }

  private isFree({ adSlotId }: AdVideoParams): boolean {
    return isPlatform(Platform.web) || this.purchase.checkAdFree() || adSlotId === '' || isNoneShareVideoMapOption();
  }

  private async showWhenOnline(video: AdVideoParams): Promise<void> {
    // Locked before the first `await`, so a second tap during the wait is already turned away.
    this.lockedAt = machine().date();
    try {
      // Whichever settles first decides. After 3 seconds without an answer the video is tried all
      // the same; only a request that rejects earlier leads to the `catch`.
      await Promise.race([sleep(PATIENCE), get({ url: '/mibo/v1/server_time' })]);
      (this.older ?? this.service).showAdVideo({
        ...video,
        success: (result) => this.watched(video, result),
        fail: (state, code) => this.failed(video, state!, code),
      });
    } catch {
      // An error that `showAdVideo` throws at once also lands here and is told as a network error.
      tell(I18n.instance.trans('toast_network_error'));
      this.resetState();
      video.fail?.(AdState.Error, AdFailCustomCode.Network);
    }
  }

  private watched(video: AdVideoParams, result?: VideoResult): void {
    // The lock opens before `success` runs, so the caller can ask for the next video from there.
    // The reports follow the reward.
    this.resetState();
    video.success(result);
    onAdSuccessReport();
  }

  private failed(video: AdVideoParams, state: AdState, code = 0): void {
    // Leaves before `resetState`, so the lock runs out by its own time, and the caller hears
    // nothing yet.
    if (state === AdState.Processing) {
      tell(BUSY);
      return;
    }
    this.resetState();
    const canShare = state === AdState.AdToShare || state === AdState.NoAd;
    // When there is no video, sharing can still earn the reward. If that fails too, `fail` comes
    // without state or code and no message is shown here. A caller with `selfHandleFallback` gets
    // the state and the code instead.
    if (canShare && !video.selfHandleFallback) {
      shareInstead(video.success, () => video.fail?.());
      return;
    }
    video.fail?.(state, code);
    onAdFailToast(state, code);
  }

  private resetState(): void {
    this.lockedAt = Number.NEGATIVE_INFINITY;
  }
}

/** Counts the video on the server, in this game and at the partner. */
function onAdSuccessReport(): void {
  UserDataManager.instance.reqReportEvent(ReportEventName.adFinished);
  GameManager.instance.addAd();
  reportAfAd();
  void uploadAdCount();
}

function uploadAdCount(): Promise<unknown> {
  const one = new C2LS_StatisticsAdd({ action: C2LS_StatisticsAdd.Action.WatchAd, addCount: 1 });
  return ask('logic', one, LS2C_StatisticsAdd_Ack);
}

/**
 * The endings tell the cases apart: an exception ends in 。 without a code, while for code 5 the
 * state `Error` gives 错误码：5 and other states put a dot before it. Leaving the video early has its
 * own text.
 */
function onAdFailToast(state: AdState, code: number): void {
  const { instance } = I18n;
  if (state === AdState.Exit) tell(instance.trans('dropped_out'));
  else if (code === AdFailCustomCode.Exception) tell(`${instance.trans('ad_fail')}。`);
  else tell(`${instance.trans('ad_fail')}${state === AdState.Error ? '' : '.'}错误码：${code}`);
}
