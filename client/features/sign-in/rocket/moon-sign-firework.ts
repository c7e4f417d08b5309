import { rnd } from '#core/random';
import { WorldEffectFirework } from '#ui/firework/world-effect-firework';

/** A firework that bursts once, in any of its ways, and is gone. */
export class MoonSignFirework extends WorldEffectFirework {
  /** A reset would be the end of it. */
  protected override onLoad(): void {}

  protected override playFirework(): void {
    // The next one would begin just as this one ends, and might keep it from telling so.
    this.unschedule(this.playFirework);
    this._fireworkIndex = rnd(1, 10_000);
    super.playFirework();
  }

  protected override hideFire(): void {
    this.node.destroy();
  }
}
