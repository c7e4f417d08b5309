import { getEnvConfig } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { SECOND } from '#schema/times';

/** What only some apps need to know. */
export interface AdPlatformOptions {
  /** WeChat may not show its page for sharing in place of a video that it lacks. */
  wxDisableFallbackSharePage?: boolean;
  /** One video object for each place. */
  wxMultiton?: boolean;
  /** WeChat hears how players get on with videos and sharing. */
  wxReportBehaviour?: boolean;
  /** The timer by which JD tells whether a video was watched. */
  jdAdvTimerId?: string;
  /** Milliseconds that the wait in place of a video takes. */
  webSimulatedDelay?: number;
}

/** How videos are had in one app. */
export interface AdConfig {
  platform: Platform;
  /** Our place there; none where we have none. */
  adId: string | undefined;
  platformOptions: AdPlatformOptions;
}

export interface AdConfigProvider {
  getAdConfig(platform: Platform): AdConfig;
  /** Whether the app itself says when sharing may stand for a video. */
  checkAdCanFallbackShare(platform: Platform): boolean;
}

const options: Partial<Record<Platform, AdPlatformOptions>> = {
  [Platform.wx]: { wxDisableFallbackSharePage: false, wxMultiton: true, wxReportBehaviour: true },
  [Platform.jd]: { jdAdvTimerId: release.jd.advTimers[0] },
  [Platform.web]: { webSimulatedDelay: SECOND },
};

export const adConfigProvider: AdConfigProvider = {
  getAdConfig(platform) {
    const isFarm = platform === Platform.alipay && getEnvConfig().evn === 'onlineAlipayFarm';
    const own = platform === Platform.web ? 'test_ad_unit_web' : release.videos[platform];
    const adId = (isFarm && release.videos[Platform.alipay_farm]) || own;
    return { platform, adId, platformOptions: { ...options[platform] } };
  },
  checkAdCanFallbackShare: (platform) => platform === Platform.wx || platform === Platform.tt,
};

/** Our place for rewarded videos in this app; empty where there are none. */
export function GetVedioID(): string {
  const platform = getPlatform();
  const isFarm = platform === Platform.alipay && getEnvConfig().evn !== 'onlineAlipay';
  return release.videos[isFarm ? Platform.alipay_farm : platform] ?? '';
}
