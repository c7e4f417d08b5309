import { Component, type Label, stopTweens, tween } from '#engine';
import { RedDotManager } from './red-dot-manager';
import type { RedDotPath } from './red-dot-tree';

/** Shows its node only while something new waits at a place of the red-dot tree. */
export class RedDotUi extends Component {
  path!: RedDotPath;
  /** Shows how much is new. */
  textLabel: Label | null = null;
  showAnimationType: 'none' | 'throb' = 'none';

  /** Works only before the dot has started. */
  setPath(path: RedDotPath): void {
    this.path = path;
  }

  protected override onStart(): void {
    const { path } = this;
    RedDotManager.instance.register(path, this.update);
    this.whenGone(() => RedDotManager.instance.unRegister(path, this.update));
    this.update(RedDotManager.instance.getRedDotCount(path));
  }

  private readonly update = (count: number): void => {
    this.node.active = count > 0;
    if (count === 0) return;
    if (this.textLabel) this.textLabel.text = `${count}`;
    if (this.showAnimationType === 'throb') this.throb();
  };

  private throb(): void {
    stopTweens(this.node);
    const beat = tween(this.node).to(0.1, { scale: 1.4 }).to(0.1, { scale: 1 });
    tween(this.node).forever(tween(this.node).repeat(2, beat).delay(2)).start();
  }
}
