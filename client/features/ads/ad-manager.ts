import { sleep } from '#core/calls';
import { getPlatform, isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { PayState } from '#core/player/pay-state';
import { isNoneShareVideoMapOption } from '#core/switches/base-config';
import { I18n } from '#core/text/i18n';
import { timers } from '#engine';
import { C2LS_StatisticsAdd, LS2C_StatisticsAdd_Ack } from '#messages/player';
import { ask } from '#net/ask';
import { get } from '#net/server';
import { ReportEventName, UserDataManager } from '#net/user-data-manager';
import { GetVedioID } from './ad-placements';
import { AdFailCustomCode, AdRequest } from './ad-request';
import { AdActionType, AdState, type AdsManager, type AdVideoParams, type WXPolicyState } from './ads.api';
import { AdsDataManager } from './ads-data-manager';
import type { BaseAdapter } from './base-adapter';
import { reportAfAd } from './partner-milestones';
import { shareInstead } from './share-instead';
import { WebAdapter } from './web-adapter';
import { WxAdapter } from './wx-adapter';

const adapters: Partial<Record<Platform, new () => BaseAdapter>> = {
  [Platform.wx]: WxAdapter,
};

const actions: Partial<Record<GAMETYPE, AdActionType>> = {
  [GAMETYPE.GAMEDAILY]: AdActionType.dailyLevel,
  [GAMETYPE.GAME_WORLD]: AdActionType.worldLevel,
  [GAMETYPE.GAME_Zandor]: AdActionType.zandor,
  [GAMETYPE.GAME_StackCard]: AdActionType.stackCard,
  [GAMETYPE.GAME_ThemeLevel]: AdActionType.themeLevel,
};

/** Seconds after which the next video may be asked for, whatever became of the last one. */
const LOCK = 10;
/** Milliseconds for which the player waits to hear whether there is a network. */
const PATIENCE = 3000;

/** The one way to a rewarded video, for all features. */
export class AdManager implements AdsManager {
  private readonly purchase = new AdsDataManager();
  private lastAdapter: BaseAdapter | undefined;
  private isLocked = false;

  watchAdV2(video: AdVideoParams): void {
    if (PayState.instance.adFree) {
      tell('免广告特权生效！');
      video.success();
    } else if (this.isLocked) tell('加载中, 请稍后...');
    else if (this.needsNone) video.success();
    else void this.showAdVideoV2(video);
  }

  get gameReportAction(): AdActionType {
    return actions[GameManager.instance.gameType] ?? AdActionType.unknown;
  }

  reportShareActionBehavior(operation: WXPolicyState, inviteUser = ''): void {
    this.adapter.reportShareActionBehavior(operation, inviteUser);
  }

  /** Whether the reward is free here. */
  private get needsNone(): boolean {
    return (
      isPlatform(Platform.web) || this.purchase.checkAdFree() || GetVedioID() === '' || isNoneShareVideoMapOption()
    );
  }

  private get adapter(): BaseAdapter {
    this.lastAdapter ??= new (adapters[getPlatform()] ?? WebAdapter)();
    return this.lastAdapter;
  }

  private async showAdVideoV2(video: AdVideoParams): Promise<void> {
    this.isLocked = true;
    timers.add(this, this.resetState, { delay: LOCK, repeat: 0 });
    try {
      await Promise.race([sleep(PATIENCE), get({ url: '/mibo/v1/server_time' })]);
    } catch {
      tell(I18n.instance.trans('toast_network_error'));
      this.resetState();
      video.fail?.(AdState.Error, AdFailCustomCode.Network);
      return;
    }
    if (this.adapter.guardProcessing()) {
      tell('加载中, 请稍后...');
      return;
    }
    const success = (): void => {
      this.resetState();
      video.success();
      this.onAdSuccessReport();
    };
    const fail = (state: AdState, code: number): void => {
      this.resetState();
      const canShare = state === AdState.AdToShare || state === AdState.NoAd;
      if (canShare && !video.selfHandleFallback) {
        shareInstead(video.success, () => video.fail?.());
        return;
      }
      video.fail?.(state, code);
      onAdFailToast(state, code);
    };
    this.adapter.show(new AdRequest(video.source, video.source_extra, { success, fail }), GetVedioID());
  }

  private readonly resetState = (): void => {
    this.isLocked = false;
    timers.cancelAll(this);
  };

  /** Everybody hears of it who counts videos. */
  private onAdSuccessReport(): void {
    UserDataManager.instance.reqReportEvent(ReportEventName.adFinished);
    GameManager.instance.addAd();
    reportAfAd();
    const one = new C2LS_StatisticsAdd({ action: C2LS_StatisticsAdd.Action.WatchAd, addCount: 1 });
    void ask('logic', one, LS2C_StatisticsAdd_Ack);
  }
}

function onAdFailToast(state: AdState, code: number): void {
  const { instance } = I18n;
  if (state === AdState.Exit) tell(instance.trans('dropped_out'));
  else tell(`${instance.trans('ad_fail')}${state === AdState.Error ? '' : '.'}错误码：${code}`);
}
