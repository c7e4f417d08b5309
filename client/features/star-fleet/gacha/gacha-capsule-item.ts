import { Component, Node, type NodeFields } from '#engine';
import { picture } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';

/** A clear capsule in the machine's globe that shows a costume. It is hidden until it has one. */
export class GachaCapsuleItem extends Component {
  mibo!: ReturnType<typeof miboFigure>;

  reset(): void {
    this.node.active = false;
  }

  setSkin(costume: number): void {
    this.node.active = true;
    this.mibo.wear(costume, '2_Gift1');
  }
}

export function gachaCapsule(parent: Node, fields: NodeFields): GachaCapsuleItem {
  const node = parent.addChild(new Node({ name: 'capsule', ...fields }));
  picture(node, 'star-fleet/gacha/bubble-back');
  const mibo = miboFigure(node, { y: -74, scale: 0.5 });
  picture(node, 'star-fleet/gacha/bubble-front');
  return node.add(GachaCapsuleItem, { mibo });
}
