import { isPlatform, Platform } from '#core/environment/platform-utils';
import { PayState } from '#core/player/pay-state';
import { Component, type Label } from '#engine';
import { ResourcesPicDisplay } from './resources-pic-display';

/** The picture of a video to watch; for players with an ad-free card, that of the card. */
export function videoIcon(): string {
  if (PayState.instance.adFree) return 'rewardIcon/vip-icon';
  return `rewardIcon/reward_video_block${isPlatform(Platform.jd) ? '_2' : ''}`;
}

/** Shows on a button what it costs: a video, or nothing. */
export class NotAdIcon extends ResourcesPicDisplay {
  protected override onStart(): void {
    this.setPic(videoIcon());
  }
}

/** Says under a button what the player has to do, or that the card has done it. */
export class NotAdLabel extends Component {
  label!: Label;

  protected override onStart(): void {
    if (PayState.instance.adFree) this.label.text = '(尊贵的咪波咪波会员，已帮您跳过视频广告)';
  }
}
