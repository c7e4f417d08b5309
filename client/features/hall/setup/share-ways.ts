import { Platform } from '#core/environment/platform-utils';
import { machine } from '#engine';
import { QqSdk } from '#host/qq/qq-sdk';
import { copyToClipboard, share, weiBoJump } from '#host/sdk';

interface ShareWay {
  words: string;
  icon: string;
  open(): void;
}

const common: ShareWay = { words: '我要上热搜!', icon: 'rewardIcon/reward_share_black', open: () => share(() => {}) };

/** What the settings' share button does in each app. Other apps have no such button. */
export const shareWays: Partial<Record<Platform, ShareWay>> = {
  // A browser can't send cards, so players copy the game's address.
  [Platform.web]: { ...common, open: () => copyToClipboard(machine().origin) },
  [Platform.wx]: { words: '官方微博', icon: 'rewardIcon/reward_weibo_icon', open: weiBoJump },
  [Platform.qq]: { ...common, open: QqSdk.qqOpenPage },
  [Platform.ks]: { ...common, words: '分享' },
  [Platform.alipay]: common,
  [Platform.xhs]: common,
  [Platform.jd]: common,
};
