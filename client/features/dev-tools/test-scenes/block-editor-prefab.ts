import { Component, type Label, type Node } from '#engine';
import { caption, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** The mould whose cells are marked. */
const MARKED_MOULD = 2;

type Delete = (column: number, row: number, layer: number) => void;

/** One cell of a level editor's board. A tap asks for it to be deleted. */
export class BlockEditorPrefab extends Component {
  layerNumber!: Label;
  blockImg!: Node;
  moldTypeText!: Node;
  rolNum = 0;
  rowNum = 0;
  layerIndex = 0;
  moldType = 0;
  deleteCallback: Delete | null = null;

  setBlockLayerNum(column: number, row: number, layer: number, moldType: number, deleteCallback: Delete): void {
    this.rolNum = column;
    this.rowNum = row;
    this.layerIndex = layer;
    this.deleteCallback = deleteCallback;
    this.layerNumber.text = `${layer}`;
    this.setMould(moldType);
  }

  /** A block of type 0 has no face yet. */
  setBlockImgType(blockType: number, moldType: number): void {
    this.blockImg.active = blockType !== 0;
    this.setMould(moldType);
  }

  deleteBlock(): void {
    this.deleteCallback?.(this.rolNum, this.rowNum, this.layerIndex);
  }

  protected override onLoad(): void {
    this.node.on('touchend', () => this.deleteBlock(), this);
  }

  private setMould(moldType: number): void {
    this.moldType = moldType;
    this.moldTypeText.active = moldType === MARKED_MOULD;
  }
}

/** Prefabs that call this need the atlas `block`. */
export function editorCell(parent: Node, face: number): BlockEditorPrefab {
  const { node } = picture(parent, 'block/daily/block_bg', { name: 'editor-cell' });
  return node.add(BlockEditorPrefab, {
    blockImg: picture(node, `block/daily/block_${face || 1}`, { name: 'face', y: 8 }).node,
    layerNumber: text(node, '0', texts.label, { x: -40, y: 48 }),
    moldTypeText: caption(node, `模具${MARKED_MOULD}`, { y: -56, active: false }).node,
  });
}
