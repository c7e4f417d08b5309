/*
 * Keeps the number of cake blocks towards the next tier of six. A block is counted when its
 * picture sets out, but the label and the tier are dealt with in `checkCake` when a picture
 * arrives. Each full tier is announced through `CollectAllCakeBlock`.
 */
import { CollectAllCakeBlock } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { type Node, tween } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { CollectOneCakeBlock } from '../board/board-events';
import { SpecialLayer } from '../special-layer';
import type { BlockCounter } from './block-counter';

/** Counts the cake blocks of a theme level, and tells whenever they are enough for a tier. */
export class CakeLayer extends SpecialLayer {
  counter!: BlockCounter;
  iconBtn!: UiButton;
  readonly maxCake = 6;
  private curCake = 0;

  override initUI(): void {
    this.curCake = 0;
    this.counter.enter(`0/${this.maxCake}`);
  }

  protected override onLoad(): void {
    this.iconBtn.onClick(() => openDialog(ResConfig.cakeBlockHelpPop), 2 * SECOND);
    CollectOneCakeBlock.on(this.collect, this);
  }

  private collect(block: Node): void {
    this.curCake++;
    const { node } = this.counter.collect(block.worldPosition, () => this.checkCake());
    tween(node).set({ angle: 0 }).to(0.5, { angle: 360 }, { easing: 'cubicOut' }).start();
  }

  /**
   * Runs once for each arrival, and may find blocks counted that are still flying.
   */
  private checkCake(): void {
    const { counter, maxCake } = this;
    counter.label.text = `${this.curCake} / ${maxCake}`;
    if (this.curCake < maxCake) return;
    // Subtracts a tier instead of setting zero, so that a surplus counts for the next one: 7 - 6
    // leaves 1.
    this.curCake -= maxCake;
    counter.label.text = `0/${maxCake}`;
    CollectAllCakeBlock.emit();
  }
}
