import { getEnvConfig } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';

/** The places for rewarded videos that the apps gave us: what a release fills in. */
const placements: Partial<Record<Platform, string>> = {
  [Platform.wx]: `adunit-${'0'.repeat(16)}`,
  [Platform.tt]: '0'.repeat(18),
  [Platform.android]: '1',
  [Platform.ios]: '1',
  [Platform.oppo]: '0'.repeat(6),
  [Platform.vivo]: '0'.repeat(32),
  [Platform.qq]: '0'.repeat(32),
  [Platform.ks]: `${'0'.repeat(10)}_00`,
  [Platform.hw]: '0'.repeat(10),
  [Platform.alipay]: `ad_tiny_${'0'.repeat(16)}_${'0'.repeat(18)}`,
  [Platform.xhs]: '0'.repeat(64),
  [Platform.jd]: '0'.repeat(22),
};
const farm = `ad_tiny_${'0'.repeat(16)}_${'0'.repeat(18)}`;

/** Empty where there are no videos. */
export function GetVedioID(): string {
  const platform = getPlatform();
  if (platform === Platform.alipay && getEnvConfig().evn !== 'onlineAlipay') return farm;
  return placements[platform] ?? '';
}
