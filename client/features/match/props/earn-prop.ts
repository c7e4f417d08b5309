import { reportTACommon } from '#core/analytics/analytics';
import { getPlatform, isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { PayState } from '#core/player/pay-state';
import { isNoneShareVideoMapOption, isSharedMapOption, isVideoMapOption } from '#core/switches/base-config';
import { I18n } from '#core/text/i18n';
import { TtSdk } from '#host/douyin/tt-sdk';
import { share } from '#host/sdk';
import { PropType } from '#rules/operation';
import { AdSource, AdState, Ads, WXPolicyState } from '../../ads/ads.api';
import { Packages } from '../../packages/packages.api';
import { Returning } from '../../returning/returning.api';
import { type PropKind, props } from './props';
import { ShareDataManager } from './share-data-manager';

const { wx, xhs, qq, ks, android, ios, alipay, hw, jd } = Platform;
/** The apps that tell how a share went. */
const sharing = [wx, xhs, qq, ks, android, ios, alipay, hw, jd];

/** WeChat wants a share in place of the next video. */
export function isShareWanted(): boolean {
  const ads = use(Ads);
  return isPlatform(wx) && Boolean(ads?.wxIsPolicy() && ads.wxIsPolicyShare());
}

/** Whether players share the game in place of any video, even without chances left. Our setting overrides WeChat's. */
export const isSharedByAll = (): boolean =>
  isSharedMapOption() || (!isVideoMapOption() && !isNoneShareVideoMapOption() && isShareWanted());

/** Whether the player may still share for an offer today. This is never so in theme levels, nor for a relive. */
export function hasShareChance(offer: PropType): boolean {
  const shares = ShareDataManager.instance;
  const isTheme = GameManager.instance.gameType === GAMETYPE.GAME_ThemeLevel;
  return shares.isCanShareGetProp() && !isTheme && offer !== PropType.relive && shares.chances(offer) > 0;
}

/** Gives a prop to players who paid. Others share the game for it, if the day has chances, or watch a video. */
export function freeCallBackFunc(prop: PropKind, grant: () => void, isPaid = false): void {
  const mayShare = ShareDataManager.instance.isCanShareGetProp() && !PayState.instance.adFree;
  if (isPaid) grant();
  else if (mayShare && (hasShareChance(prop) || isSharedByAll())) shareTTAction(prop, grant);
  else watchForProp(prop, grant);
}

/** Shows a video for a prop or a relive. If it isn't seen to its end, tells `missed` whether a share will do. */
export function watchFor(desc: PropType, grant: () => void, missed: (canShare: boolean) => void): void {
  const ads = use(Ads);
  ads?.watchAdV2({
    source: AdSource.getProp,
    source_extra: { action: ads.gameReportAction, desc },
    selfHandleFallback: true,
    success: () => {
      grant();
      void use(Packages)?.reqUaWeekCardAdStatus(true);
    },
    fail: (state) => {
      missed(state === AdState.AdToShare || state === AdState.NoAd);
      if (state === AdState.Exit) void use(Packages)?.reqUaWeekCardAdStatus(false);
    },
  });
}

function watchForProp(prop: PropKind, grant: () => void): void {
  const count = (desc: string): void =>
    reportTACommon('item_get', { item_id: prop, desc, game_type: GameManager.instance.gameType });
  const seen = (): void => {
    count('看广告获得道具成功');
    grant();
  };
  count('看广告获得道具开始');
  watchFor(prop, seen, (canShare) => {
    count(canShare ? '看广告获得道具转分享' : '看广告获得道具失败');
    if (canShare) shareTTAction(prop, grant);
  });
}

function shareTTAction(prop: PropKind, grant: () => void): void {
  if (isPlatform(wx)) use(Ads)?.reportShareActionBehavior(WXPolicyState.Click);
  // Douyin doesn't tell whether a card was really shared.
  if (isPlatform(Platform.tt)) {
    void TtSdk.shareTemplate().then(() => grant());
    return;
  }
  if (!sharing.includes(getPlatform())) {
    grant();
    return;
  }
  share(
    () => {
      grant();
      ShareDataManager.instance.setShareCount(prop);
      reportProp(prop);
    },
    () => tell(I18n.instance.trans('toast_sharing_failed')),
  );
}

/** Counts props that were earned by sharing, for analytics. */
function reportProp(prop: PropKind): void {
  const { gameType } = GameManager.instance;
  const told = { [props[prop].report]: 1 };
  if (gameType === GAMETYPE.GAMEDAILY) reportTACommon('regular_level', told);
  if (gameType === GAMETYPE.GAME_WORLD) reportTACommon('big_world_level', told);
  if (gameType === GAMETYPE.GAME_ReturnLevel) use(Returning)?.reportUseProp();
}
