import { Component, type Label, stopTweens, tween } from '#engine';
import { RedDotManager } from './red-dot-manager';
import type { RedDotPath } from './red-dot-tree';

/** Shows its node only while something new waits at a place of the red-dot tree. */
export class RedDotUi extends Component {
  path!: RedDotPath;
  /** Says how much it is. */
  textLabel: Label | null = null;
  /** Whether it calls for attention by throbbing. */
  throbs = false;

  protected override onStart(): void {
    RedDotManager.instance.register(this.path, this.update);
    this.update(RedDotManager.instance.getRedDotCount(this.path));
  }

  protected override onDestroy(): void {
    RedDotManager.instance.unRegister(this.path, this.update);
  }

  private readonly update = (count: number): void => {
    this.node.active = count > 0;
    if (count === 0) return;
    if (this.textLabel) this.textLabel.text = `${count}`;
    if (this.throbs) this.throb();
  };

  private throb(): void {
    stopTweens(this.node);
    const beat = tween(this.node).to(0.1, { scale: 1.4 }).to(0.1, { scale: 1 });
    tween(this.node).forever(tween(this.node).repeat(2, beat).delay(2)).start();
  }
}
