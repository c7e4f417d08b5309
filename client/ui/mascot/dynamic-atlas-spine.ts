import { assets } from '#engine';
import { clearCrowd, crowd, getAtlasTexture } from './crowd';
import { Mibo, PLAIN_SKIN } from './mibo';
import { MASCOT, type Wardrobe } from './wardrobe';

/** The mibos that hold a costume or wait for one. Each has the function that undoes its `whenGone`. */
const dressed = new Map<DynamicAtlasSpine, () => void>();

/** A mibo in a crowd, which is drawn from one sheet. It wears its old costume until the new one has loaded. */
export class DynamicAtlasSpine extends Mibo {
  /** Room on the sheet is scarce: a mibo that is being hidden gives its costume back, and takes it again when shown. */
  isCancelPromiseWhenDisable = true;
  protected override readonly standIn = PLAIN_SKIN;

  static readonly getAtlasTexture = getAtlasTexture;

  /** Loads the mascot and begins the sheet. */
  static async EnsureSkeletonDataLoaded(): Promise<true> {
    await assets.load(MASCOT, crowd.mascot);
    return true;
  }

  /** Empties the sheet for another crowd. With `isUseScale` costumes are so small that there is room for all. */
  static reset(isUseScale = false): void {
    clearCrowd(isUseScale);
    for (const mibo of [...dressed.keys()]) {
      mibo.takeOff();
      mibo.dress();
    }
  }

  protected get wardrobe(): Wardrobe {
    return crowd;
  }

  /** Gives the costume back, also one that is still on its way, and shows nothing. */
  cancelPromise(): void {
    this.setSkin('');
  }

  protected override onDisable(): void {
    if (this.isCancelPromiseWhenDisable) this.takeOff();
  }

  protected override dress(): void {
    if (!dressed.has(this))
      dressed.set(
        this,
        this.whenGone(() => dressed.delete(this)),
      );
    super.dress();
  }

  protected override takeOff(): void {
    dressed.get(this)?.();
    dressed.delete(this);
    super.takeOff();
  }
}
