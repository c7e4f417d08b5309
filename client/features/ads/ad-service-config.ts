import { getEnvConfig } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { SECOND } from '#schema/times';

/** Options that only some apps need. */
export interface AdPlatformOptions {
  /** Forbids WeChat to show its own page for sharing when it has no video. */
  wxDisableFallbackSharePage?: boolean;
  /** One video object for each place. */
  wxMultiton?: boolean;
  /** Tells WeChat how players react to videos and sharing. */
  wxReportBehaviour?: boolean;
  /** The timer by which JD tells whether a video was watched. */
  jdAdvTimerId?: string;
  /** How long the pause in place of a video takes, in milliseconds. */
  webSimulatedDelay?: number;
}

/** How to get videos in one app. */
export interface AdConfig {
  platform: Platform;
  /** The id of our place for videos in the app, if we have one. */
  adId: string | undefined;
  platformOptions: AdPlatformOptions;
}

export interface AdConfigProvider {
  getAdConfig(platform: Platform): AdConfig;
  /** Whether the app itself tells when sharing can replace a video. */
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

/** The id of our place for rewarded videos in this app. Empty if we have none. */
export function GetVedioID(): string {
  const platform = getPlatform();
  const isFarm = platform === Platform.alipay && getEnvConfig().evn !== 'onlineAlipay';
  return release.videos[isFarm ? Platform.alipay_farm : platform] ?? '';
}
