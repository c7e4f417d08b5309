import { use } from '#core/feature';
import { PropType } from '#rules/operation';
import { Ads } from '../../ads/ads.api';
import { isShareWanted, watchFor } from '../props/earn-prop';

/** Lets the player earn the relive: by a video, or by sharing the game when there is none. */
export function earnRelive(grant: () => void): void {
  const ads = use(Ads);
  if (!ads) grant();
  else if (isShareWanted()) ads.shareInstead(grant);
  else watchFor(PropType.relive, grant, (canShare) => canShare && ads.shareInstead(grant));
}
