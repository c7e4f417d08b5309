import { Mibo } from './mibo';
import { singles, type Wardrobe } from './wardrobe';

/** A mibo on its own: in dialogs, cards and rows, where any costume may come. */
export class ScatteredSpineSetter extends Mibo {
  protected get wardrobe(): Wardrobe {
    return singles;
  }

  override setSkin(name: string, shown?: () => void): void {
    // A row that shows somebody else now must not wear the last one's costume until theirs is here.
    if (name !== this.skinName) this.takeOff();
    super.setSkin(name, shown);
  }
}
