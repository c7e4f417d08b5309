import { Component, type Node, Sprite } from '#engine';
import type { EPlanetFurnitureType } from '#messages/planet-furniture';
import { showPicture } from '#ui/loaded-picture';
import { furniturePicture, WHOLE_FLOOR } from '../../planet-furniture/planet-furniture.api';
import { PlanetDataMgr } from '../manager/planet-data-mgr';

/** Shows the pieces that are placed. Other positions, and those of pieces that the table doesn't know, are empty. */
export function furnish(positions: readonly FurniturePos[], placed: readonly { posId: number; id: number }[]): void {
  for (const position of positions) {
    const piece = placed.find(({ posId }) => posId === position.getFPosId());
    const row = piece && PlanetDataMgr.instance.getFurnitureCfg(piece.id);
    void position.setFurnitureInfo(row && furniturePicture(row.res));
  }
}

/** A place of the room at which a piece of furniture can stand. */
export class FurniturePos extends Component {
  posId!: number;
  furnitureType!: EPlanetFurnitureType;
  /** What shows the piece: one node, or the tiles of the floor. */
  targetArray: Node[] = [];
  /** Only the floor has it, for pieces that are one large picture. */
  fullPicNode: Node | null = null;

  getFPosId(): number {
    return this.posId;
  }

  /** Shows a piece by the path of its picture; without one, the place is empty. */
  async setFurnitureInfo(path = ''): Promise<void> {
    const { targetArray, fullPicNode } = this;
    await Promise.all([...targetArray, fullPicNode].map((node) => node && showPicture(node, path)));
    if (!fullPicNode?.isValid) return;
    fullPicNode.active = fullPicNode.get(Sprite)?.picture?.width === WHOLE_FLOOR;
    for (const tile of targetArray) tile.active = !fullPicNode.active;
  }
}
