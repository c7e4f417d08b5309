import { Component } from './component';
import type { Face } from './face';

/**
 * What a node looks like. A node has one view at the most; its children draw above it.
 *
 * A view doesn't draw when it changes. It calls `redraw`, and then `draw` runs once before the next picture.
 */
export abstract class View extends Component {
  /** Adds to the face all that the node shows now, in the node's box and tint. */
  abstract draw(face: Face): void;

  protected redraw(): void {
    this.node.display.redraw();
  }

  /** Called when the node has another size or anchor. */
  protected resized(): void {
    this.redraw();
  }

  protected override copyFrom(source: this, inCopy: <V>(value: V) => V): void {
    super.copyFrom(source, inCopy);
    if (this.enabled) this.redraw();
    else this._show(false);
  }

  /** @internal */
  override _attached(): void {
    if (this.node._view) {
      throw new Error(`"${this.node.path}" has a view already: give the second one a child node of its own`);
    }
    this.node._view = this;
    this.node.display.drawnBy(this);
  }

  /** @internal */
  _fit(): void {
    if (this.isValid) this.resized();
  }

  /** @internal */
  _paint(): void {
    if (this.isValid) this.redraw();
  }

  /** @internal */
  _show(shown: boolean): void {
    this.node.display.drawnBy(shown ? this : null);
  }

  /** @internal */
  override _detached(): void {
    this.node._view = null;
    this.node.display.drawnBy(null);
  }
}
