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

/** How players make the game known from the settings. Other apps have no such button. */
export const shareWays: Partial<Record<Platform, ShareWay>> = {
  // A browser has no cards to send: there the game's address goes round.
  [Platform.web]: { ...common, open: () => copyToClipboard(machine().origin) },
  [Platform.wx]: { words: '官方微博', icon: 'rewardIcon/reward_weibo_icon', open: weiBoJump },
  [Platform.qq]: { ...common, open: QqSdk.qqOpenPage },
  [Platform.ks]: { ...common, words: '分享' },
  [Platform.alipay]: common,
  [Platform.xhs]: common,
  [Platform.jd]: common,
};
