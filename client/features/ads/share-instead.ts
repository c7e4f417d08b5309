import { getPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { I18n } from '#core/text/i18n';
import { TtSdk } from '#host/douyin/tt-sdk';
import { share } from '#host/sdk';

/** What players read when they haven't shared, in the apps where sharing can replace a video. */
const refusals: Partial<Record<Platform, () => string>> = {
  [Platform.wx]: () => '分享失败，请分享微信群与好友',
  [Platform.qq]: () => '分享失败，请分享QQ群与好友',
  [Platform.android]: () => I18n.instance.trans('toast_sharing_failed'),
  [Platform.ios]: () => I18n.instance.trans('toast_sharing_failed'),
  [Platform.jd]: () => '分享失败',
};

/** Lets the player share the game when there is no video. In other apps the reward is free. */
export function shareInstead(success: () => void, fail?: () => void): void {
  const platform = getPlatform();
  const refusal = refusals[platform];
  if (refusal) {
    share(success, () => {
      tell(refusal());
      fail?.();
    });
  } else if (platform === Platform.tt) void TtSdk.shareTemplate().then(() => success());
  else success();
}
