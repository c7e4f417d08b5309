import { Component, type EditBox, type Label, type Node } from '#engine';
import { input, picture, row, text } from '#ui/kit';
import { texts } from '#ui/theme';

type Counted = (blockType: number, groups: number) => void;

/** One row of a level editor's table: how many groups of a block are used. */
export class SetBloackNumPrefab extends Component {
  blockImg!: Node;
  typeID!: Label;
  inputBlockNum!: EditBox;
  blockType = 0;
  parentCallbackFunc: Counted | null = null;

  initBlockNumNode(blockType: number, counts: Readonly<Record<number, number>>, counted: Counted): void {
    this.blockType = blockType;
    this.parentCallbackFunc = counted;
    if (counts[blockType]) this.inputBlockNum.text = `${counts[blockType]}`;
  }

  /** Text that isn't a number counts as 0. */
  setBlockNumFun(): void {
    this.parentCallbackFunc?.(this.blockType, Number(this.inputBlockNum.text) || 0);
  }

  protected override onLoad(): void {
    this.inputBlockNum.events.on('end', () => this.setBlockNumFun(), this);
  }
}

/** Prefabs that call this need the atlas `block`. */
export function countRow(parent: Node, face: number): SetBloackNumPrefab {
  const node = row(parent, 560, 120, { name: `count-${face}` });
  return node.add(SetBloackNumPrefab, {
    blockImg: picture(node, `block/daily/block_${face}`, { name: 'face', x: -205, y: 3 }).node,
    typeID: text(node, `${face}`, texts.body, { x: -110, y: 3 }),
    inputBlockNum: input(node, '块的使用组数', { x: 100, y: 3, width: 300 }),
  });
}
