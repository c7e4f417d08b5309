import { Component, Node, type NodeFields } from '#engine';
import { gardenFireworks, salonPaint } from '../../effects/title-parts';
import { mapMibo } from './map-mibo';
import type { MiboMoveMibo } from './mibo-move-mibo';

/** The place of a mibo with its title in a dialog. It brings what on the map is the tile's: paint and fireworks. */
export class MiboMoveItemUi extends Component {
  miboPrefab: () => MiboMoveMibo = mapMibo;
  salonNode!: Node;
  gardenNode!: Node;

  init(): MiboMoveMibo {
    const mascot = this.miboPrefab();
    Object.assign(mascot.worldFlag, { salonNode: this.salonNode, gardenNode: this.gardenNode });
    // Here it is a picture: taps belong to what lies beneath.
    mascot.btn.node.active = false;
    this.node.addChild(mascot.node);
    return mascot;
  }
}

/** The mibo's feet will stand on its place. Needs the atlas `world-titles`. */
export function miboItemUi(parent: Node, fields?: NodeFields): MiboMoveItemUi {
  const node = parent.addChild(new Node({ name: 'mibo-item', ...fields }));
  return node.add(MiboMoveItemUi, { salonNode: salonPaint(node), gardenNode: gardenFireworks(node) });
}
