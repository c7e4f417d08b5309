import { Component, Node, type NodeFields } from '#engine';
import { gardenFireworks, salonPaint } from '../../effects/title-parts';
import { mapMibo } from './map-mibo';
import type { MiboMoveMibo } from './mibo-move-mibo';

/** Shows a mibo with its title in a dialog. It adds paint and fireworks, which on the map belong to the tile. */
export class MiboMoveItemUi extends Component {
  miboPrefab: () => MiboMoveMibo = mapMibo;
  salonNode!: Node;
  gardenNode!: Node;

  init(): MiboMoveMibo {
    const mascot = this.miboPrefab();
    Object.assign(mascot.worldFlag, { salonNode: this.salonNode, gardenNode: this.gardenNode });
    // In a dialog the mibo is only a picture. Taps go to what lies beneath.
    mascot.btn.node.active = false;
    this.node.addChild(mascot.node);
    return mascot;
  }
}

/** The mibo's feet will be on the node's place. Needs the atlas `world-titles`. */
export function miboItemUi(parent: Node, fields?: NodeFields): MiboMoveItemUi {
  const node = parent.addChild(new Node({ name: 'mibo-item', ...fields }));
  return node.add(MiboMoveItemUi, { salonNode: salonPaint(node), gardenNode: gardenFireworks(node) });
}
