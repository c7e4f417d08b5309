import { Component } from '../component';
import type { Node } from '../node';
import { Sprite } from './sprite';

/** Shows how far something has come by the width of a bar, or by the fill of the bar's sprite if it has one. */
export class ProgressBar extends Component {
  private filling: Node | null = null;
  private full = 0;
  private part = 1;

  /** Give it the width that it has when all is done. It grows from its anchor. */
  get bar(): Node | null {
    return this.filling;
  }
  set bar(bar: Node | null) {
    this.filling = bar;
    this.full = bar?.width ?? 0;
    this.show();
  }

  /** 0 to 1. */
  get progress(): number {
    return this.part;
  }
  set progress(progress: number) {
    this.part = Math.min(1, Math.max(0, progress));
    this.show();
  }

  private show(): void {
    if (!this.filling) return;
    const sprite = this.filling.get(Sprite);
    if (sprite?.fill) sprite.fillRange = this.part;
    else this.filling.width = this.full * this.part;
  }
}
