import { isPlatform, Platform } from '#core/environment/platform-utils';
import { PayState } from '#core/player/pay-state';
import { Component, type Label, Node } from '#engine';
import type { Button } from './kit/button';
import { ResourcesPicDisplay } from './resources-pic-display';

/** The picture of a video. Players with an ad-free card see the card instead. */
export function videoIcon(): string {
  if (PayState.instance.adFree) return 'rewardIcon/vip-icon';
  return `rewardIcon/reward_video_block${isPlatform(Platform.jd) ? '_2' : ''}`;
}

/** Shows on a button that it costs a video, or that the player's card spares them the video. */
export class NotAdIcon extends ResourcesPicDisplay {
  protected override onStart(): void {
    this.setPic(videoIcon());
  }
}

/** Puts the picture of a video before a button's words. Together they stand in the button's middle. */
export function costsVideo({ node, label }: Pick<Button, 'node' | 'label'>, size = 68): void {
  const room = size + 10;
  label.node.x = room / 2;
  const x = (size - room - label.node.width) / 2;
  node.addChild(new Node({ name: 'video', width: size, height: size, x, y: 4 })).add(NotAdIcon);
}

/** Says under a button that it costs a video, or that the player's card has skipped the video. */
export class NotAdLabel extends Component {
  label!: Label;

  protected override onStart(): void {
    if (PayState.instance.adFree) this.label.text = '(尊贵的咪波咪波会员，已帮您跳过视频广告)';
  }
}
