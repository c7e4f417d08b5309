import { Component, Node, TouchBlocker, tween } from '#engine';
import { picture, veil } from '#ui/kit';
import { StackCardLoadingEvent } from '../stack-card-config';

/** Seconds after a request until the mask blocks touches. */
const BLOCKS = 0.5;
/** Seconds from then until the mask is visible, and until it is removed even without an answer. */
const SHOWS = 0.5;
const ENDS = 6;

/** Blocks touches while the server is slow, but only for some seconds. */
export class StackCardLoadMask extends Component {
  takeEffectNode!: Node;

  protected override onLoad(): void {
    StackCardLoadingEvent.on((isLoading) => (isLoading ? this.scheduleOnce(this.block, BLOCKS) : this.hide()), this);
  }

  private block(): void {
    this.hide();
    this.takeEffectNode.active = true;
    this.scheduleOnce(() => this.takeEffectNode.set({ opacity: 255 }), SHOWS);
    this.scheduleOnce(this.hide, ENDS);
  }

  private hide(): void {
    this.unscheduleAll();
    this.takeEffectNode.set({ active: false, opacity: 0 });
  }
}

export function loadMask(parent: Node): void {
  const takeEffectNode = parent.addChild(new Node({ name: 'loading', active: false, opacity: 0 }));
  veil(takeEffectNode).add(TouchBlocker);
  const ring = picture(takeEffectNode, 'stack-card/rainbow', { scale: 1.3 }).node;
  tween(ring)
    .forever(tween(ring).by(1, { angle: -360 }))
    .start();
  parent.add(StackCardLoadMask, { takeEffectNode });
}
