import { clearCrowd, crowd } from './crowd';
import { Mibo } from './mibo';
import type { Wardrobe } from './wardrobe';

const shown = new Set<DynamicAtlasSpine>();

/**
 * A mibo in a crowd, all of which are drawn from one sheet. It changes without a gap, and gives its costume back while
 * it is hidden: there is room for about thirty.
 */
export class DynamicAtlasSpine extends Mibo {
  protected override readonly standIn = 'Skin00-49/skin_00';

  /** Empties the sheet for a crowd of another size. In a small one there is room for every costume. */
  static reset(isSmall = false): void {
    clearCrowd(isSmall);
    for (const mibo of shown) {
      mibo.takeOff();
      mibo.dress();
    }
  }

  protected get wardrobe(): Wardrobe {
    return crowd;
  }

  protected override onEnable(): void {
    shown.add(this);
    super.onEnable();
  }

  protected override onDisable(): void {
    shown.delete(this);
    this.takeOff();
  }
}
