/*
 * Joins picture and mask into one cut-out and shows that; without a mask it shows the plain
 * picture. Both setters lead to cut, and each sprite holds one count on its cut-out until
 * _detached gives it back.
 */
import { CutOut } from '../assets/cut-out';
import type { Picture } from '../assets/picture';
import { Sprite } from './sprite';

/** Shows a small picture in the shape of its `mask`, which spans the whole box. All of them draw in one batch. */
export class SpriteWithMask extends Sprite {
  private whole: Picture | null = null;
  private shape: Picture | null = null;
  #cutOut: CutOut | null = null;

  override get picture(): Picture | null {
    return this.whole;
  }
  override set picture(picture: Picture | null) {
    this.whole = picture;
    this.cut();
  }

  get mask(): Picture | null {
    return this.shape;
  }
  set mask(mask: Picture | null) {
    this.shape = mask;
    this.cut();
  }

  override _detached(): void {
    super._detached();
    this.#cutOut?.decRef();
  }

  protected override copyFrom(source: this, inCopy: <V>(value: V) => V): void {
    super.copyFrom(source, inCopy);
    // The copy shares the cut-out but needs a count of its own.
    this.#cutOut = source.#cutOut?.addRef() ?? null;
  }

  private cut(): void {
    if (!this.isValid) return;
    const { whole, shape } = this;
    const last = this.#cutOut;
    this.#cutOut = whole?.isValid && shape ? CutOut.hold(whole, shape) : null;
    // Let go only now, so that a cut-out held again isn't without a holder in between.
    last?.decRef();
    super.picture = this.#cutOut ?? whole;
    // The box follows the whole picture, not the cut-out set just above.
    if (whole && this.autoSize) this.node.setSize(whole.width, whole.height);
  }
}
