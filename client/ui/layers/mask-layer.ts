import { EMITKEY } from '#core/events/emit-key';
import { Component, events, Node, TouchBlocker } from '#engine';

/** Takes every touch between two events, as while something on the board moves. */
class MaskLayer extends Component {
  protected override onLoad(): void {
    this.node.active = false;
    events.on(EMITKEY.SHOWMASKLAYER, () => this.show(true), this);
    events.on(EMITKEY.HIDEMASKLAYER, () => this.show(false), this);
  }

  private show(active: boolean): void {
    this.node.active = active;
  }
}

/** Lies over all that it shall protect. */
export function maskLayer(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'mask-layer', width: 4000, height: 4000 }));
  node.add(TouchBlocker);
  node.add(MaskLayer);
  return node;
}
