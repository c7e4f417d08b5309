import { Component, type Label, type Node, stage, tween } from '#engine';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';

export const BAR_WIDTH = 366;

/** A bar that shows how much of the second level is cleared. The player's mibo runs along it. */
export class ZandorProgress extends Component {
  /** The head of the bar, and its filled part. */
  progressBarBox!: Node;
  progressBarNode!: Node;
  scheduleLabel!: Label;
  miboSpineSetter!: ScatteredSpineSetter;

  protected override onLoad(): void {
    this.miboSpineSetter.wear('own', 'Run1');
  }

  show(left: number, all: number): void {
    const { node } = this;
    if (!node.active) {
      node.set({ active: true, x: stage.visible.width / 2 + 200 });
      tween(node).to(0.4, { x: -160 }, { easing: 'cubicOut' }).start();
    }
    const percent = Math.floor((100 * (all - left)) / all) || 0;
    const width = (BAR_WIDTH * percent) / 100;
    this.scheduleLabel.text = `${percent}%`;
    this.progressBarNode.width = width;
    this.progressBarBox.x = width;
  }

  fade(): void {
    if (!this.node.active) return;
    tween(this.node).to(0.4, { opacity: 0 }, { easing: 'cubicOut' }).set({ active: false, opacity: 255 }).start();
  }
}
