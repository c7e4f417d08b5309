import { rnd } from '#core/random';
import { WorldEffectFirework } from '#ui/firework/world-effect-firework';

/** A firework that bursts once, in a random way, and then destroys itself. */
export class MoonSignFirework extends WorldEffectFirework {
  /** Leaves out the reset, which would destroy the firework. */
  protected override onLoad(): void {}

  protected override playFirework(): void {
    // A next burst would begin just when this one ends. It could keep `hideFire` from being called.
    this.unschedule(this.playFirework);
    this._fireworkIndex = rnd(1, 10_000);
    super.playFirework();
  }

  protected override hideFire(): void {
    this.node.destroy();
  }
}
