import { getEnvConfig } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';

/** Our place for rewarded videos in this app; empty where there are none. */
export function GetVedioID(): string {
  const platform = getPlatform();
  const isFarm = platform === Platform.alipay && getEnvConfig().evn !== 'onlineAlipay';
  return release.videos[isFarm ? Platform.alipay_farm : platform] ?? '';
}
