import { Component, Node, type NodeFields, type Sprite } from '#engine';
import { picture } from '#ui/kit';
import { FACES } from '../block.api';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { cellAt, face, newMark, showFace } from '../face';

const blocks = BlockSlotDataManager.instance;

/** The opacity of pictures that the player doesn't own. */
const MISSING = 76.5;

/** One picture as a sticker. It is pale while the player doesn't own it. */
export class BlockTopicAtlasItemItem extends Component {
  sticker!: Node;
  icon!: Sprite;
  newNode!: Node;
  blockId = 0;

  init(blockId: number): void {
    this.blockId = blockId;
    this.node.active = true;
    showFace(this.icon, blocks.getBlockPath(blockId));
    this.newNode.active = blocks.redBlockId.has(blockId);
    this.sticker.opacity = blocks.getBlockHave(blockId) ? 255 : MISSING;
  }

  setDefault(): void {
    this.blockId = 0;
    showFace(this.icon);
    this.node.active = false;
  }
}

/** The sixteen pictures of a theme or a plan. */
export class BlockGrid extends Component {
  itemList: BlockTopicAtlasItemItem[] = [];

  show(ids: readonly number[]): void {
    for (const [index, cell] of this.itemList.entries()) {
      const id = ids[index];
      if (id) cell.init(id);
      else cell.setDefault();
    }
  }
}

/** Four rows of four pictures. `pitch` is the distance from one to the next. */
export function blockGrid(parent: Node, pitch: number, fields?: NodeFields): BlockGrid {
  const grid = parent.addChild(new Node({ name: 'grid', ...fields }));
  const size = { width: pitch * 0.94, height: pitch * 0.94 };
  const itemList = Array.from({ length: FACES }, (_, index) => {
    const place = cellAt(index, { columns: 4, rows: 4, pitchX: pitch });
    const { node } = picture(grid, 'block-album/gap', { name: 'cell', active: false, ...size, ...place });
    // Turned a little, as if stuck on by hand.
    const sticker = picture(node, 'block-album/sticker', {
      name: 'sticker',
      angle: ((index * 7) % 5) - 2,
      ...size,
    }).node;
    const icon = face(sticker, pitch * 0.74, { y: pitch * 0.015 });
    const corner = pitch / 2 - 9;
    return node.add(BlockTopicAtlasItemItem, { sticker, icon, newNode: newMark(node, { x: -corner, y: corner }) });
  });
  return grid.add(BlockGrid, { itemList });
}
