import { use } from '#core/feature';
import { PropType } from '#rules/operation';
import { AdSource, AdState, Ads, type AdsManager } from '../../ads/ads.api';
import { Packages } from '../../packages/packages.api';
import { isShareWanted } from '../props/earn-prop';

/** Lets the player earn the relive: by a video, or by sharing the game when there is none. */
export function earnRelive(grant: () => void): void {
  const ads = use(Ads);
  if (!ads) grant();
  else if (isShareWanted()) ads.shareInstead(grant);
  else watchFor(grant, ads);
}

function watchFor(grant: () => void, ads: AdsManager): void {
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
      if (state === AdState.AdToShare || state === AdState.NoAd) ads.shareInstead(grant);
    },
  });
}
