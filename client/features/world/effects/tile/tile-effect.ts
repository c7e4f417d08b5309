import type { Node } from '#engine';
import { WorldEffectBase } from '../world-effect-base';

/** What a title puts on the ground of its tile. It opens in the tile's size, and closes before it goes. */
export abstract class TileEffect extends WorldEffectBase {
  /** The tile's size: 1 for a mibo alone, 1.5 with a gift, 2 for company. */
  rate = 1;

  private wasShown = false;

  override play(rate = 1): void {
    this.rate = rate || 1;
    if (this._parNode) this.show();
    else super.play();
  }

  override show(): void {
    if (!this._parNode) return;
    this.unschedule(this.show);
    this.wasShown = true;
    this.open(this._parNode);
  }

  /** Closes the effect. If it hasn't shown yet, it goes at once. */
  override stop(): void {
    if (this._parNode && this.wasShown) this.close(this._parNode);
    else this.drop();
  }

  /** Goes at once, and leaves nothing. */
  drop(): void {
    this.wasShown = false;
    super.stop();
  }

  protected abstract open(instance: Node): void;

  protected abstract close(instance: Node): void;
}
