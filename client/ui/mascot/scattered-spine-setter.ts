import { Log } from '#core/log';
import type { Playing } from '#engine';
import { Mibo } from './mibo';
import { singles, skeletonDataMap, type Wardrobe } from './wardrobe';

/** A mibo on its own: in dialogs, cards and rows, where any costume may come. */
export class ScatteredSpineSetter extends Mibo {
  protected get wardrobe(): Wardrobe {
    return skeletonDataMap.get('native-skin') ?? singles;
  }

  /** Whether the mibo was given a costume. */
  get hasInit(): boolean {
    return this.skinName !== '';
  }

  /** Gives the mibo its first costume, and a movement that it repeats. */
  init({ skinName, aniName }: { skinName: string; aniName?: string }): void {
    if (this.hasInit) {
      Log.Warn('已经初始化过了', this.node.path);
      return;
    }
    this.setSkin(skinName);
    if (aniName) this.play(aniName, 0);
  }

  override setSkin(name: string, shown?: () => void): void {
    // A row that shows another player now must not show the last player's costume while the new one loads.
    if (name !== this.skinName) this.takeOff();
    super.setSkin(name, shown);
  }

  /** Plays for ever with 0 `times`, and once with any other count. */
  override play(name: string, times = 1, done?: (animation: string) => void): Playing {
    return super.play(name, Math.min(times, 1), done);
  }

  /** Gives the costume back and shows nothing. */
  reset(): void {
    this.setSkin('');
  }
}
