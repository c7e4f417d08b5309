import type { Picture } from '../asset';
import { View } from '../view';

/** Shows a picture in the box of its node. */
export class Sprite extends View {
  /** Whether the node takes the picture's own size whenever it gets one. */
  autoSize = true;
  private shown: Picture | null = null;

  get picture(): Picture | null {
    return this.shown;
  }
  set picture(picture: Picture | null) {
    this.shown = picture;
    this.node.display.show(picture?.texture ?? null);
    if (!picture) return;
    if (this.autoSize) this.node.setSize(picture.width, picture.height);
    this.fit();
  }

  protected fit(): void {
    const { node } = this;
    node.display.setArea(0 - node.anchorX * node.width, (node.anchorY - 1) * node.height, node.width, node.height);
  }

  override _show(shown: boolean): void {
    this.node.display.show(shown && this.shown ? this.shown.texture : null);
  }
}
