import { getPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { TtSdk } from '#host/douyin/tt-sdk';
import { share } from '#host/sdk';
import { PropType } from '#rules/operation';
import { AdSource, AdState, Ads } from '../../ads/ads.api';
import { Packages } from '../../packages/packages.api';
import { isShareWanted } from '../props/earn-prop';

/** The apps in which a share may fail, with what the player hears then. */
const shareFailures: Partial<Record<Platform, string>> = {
  [Platform.wx]: '分享失败，请分享微信群与好友',
  [Platform.qq]: '分享失败，请分享QQ群与好友',
  [Platform.android]: '分享失败',
  [Platform.ios]: '分享失败',
  [Platform.jd]: '分享失败',
};

/** Lets the player earn the relive: by a video, or by sharing the game when there is none. */
export function earnRelive(grant: () => void): void {
  const ads = use(Ads);
  if (!ads || isShareWanted()) {
    shareTTAction(grant);
    return;
  }
  ads.watchAdV2({
    source: AdSource.getProp,
    source_extra: { action: ads.gameReportAction, desc: PropType.relive },
    selfHandleFallback: true,
    success: () => {
      grant();
      void use(Packages)?.reqUaWeekCardAdStatus(true);
    },
    fail: (state) => {
      if (state === AdState.Exit) void use(Packages)?.reqUaWeekCardAdStatus(false);
      if (state === AdState.AdToShare || state === AdState.NoAd) shareTTAction(grant);
    },
  });
}

function shareTTAction(grant: () => void): void {
  const platform = getPlatform();
  const failure = shareFailures[platform];
  if (failure) share(grant, () => tell(failure));
  // Douyin doesn't tell whether a card was really shared.
  else if (platform === Platform.tt) void TtSdk.shareTemplate().then(() => grant());
  else grant();
}
