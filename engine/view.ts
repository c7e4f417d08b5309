import type { Container } from 'pixi.js';
import { Component } from './component';

/**
 * What a node looks like. A node has one view at the most; its children draw above it.
 *
 * A single picture is drawn by the node's own face. A view that needs more brings `extra`, which draws first.
 */
export abstract class View extends Component {
  /** @internal */
  readonly extra: Container | null = null;

  /** Puts what is drawn into the node's box; called whenever size or anchor changed. */
  protected abstract fit(): void;

  /** Hands the node's tint to what is drawn. */
  protected paint(): void {
    if (this.extra) this.extra.tint = this.node.tint;
    else this.node.display.setColour(this.node.tint);
  }

  /** @internal */
  override _attached(): void {
    if (this.node._view) {
      throw new Error(`"${this.node.path}" has a view already: give the second one a child node of its own`);
    }
    this.node._view = this;
    if (this.extra) this.node.display.addChildAt(this.extra, 0);
    if (this.node.tint !== 0xffffff) this.paint();
  }

  /** @internal */
  _fit(): void {
    if (this.isValid) this.fit();
  }

  /** @internal */
  _paint(): void {
    if (this.isValid) this.paint();
  }

  /** @internal */
  _show(shown: boolean): void {
    if (this.extra) this.extra.visible = shown;
  }

  /** @internal */
  override _detached(): void {
    this.node._view = null;
    this.extra?.destroy({ children: true });
  }
}
