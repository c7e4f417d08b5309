import { Component, type Label, type Node, type NodeFields } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { BLOCK_PARTS, cellAt } from '../face';
import { type BlockGrid, blockGrid } from './block-grid';

export const ALBUM_ATLASES = [BLOCK_PARTS, 'block-album'];

const blocks = BlockSlotDataManager.instance;

/** A card that can be tapped: a name, and sixteen pictures below it. */
export class BlockCard extends Component {
  topicBtn!: UiButton;
  bannerNode!: Node;
  bannerLabel!: Label;
  grid!: BlockGrid;

  /** The banner is dark until the player has the whole theme. Pictures that were shown no longer count as new. */
  protected setBlock(theme: number): void {
    const ids = blocks.getBlockCfgListByTopicId(theme);
    const isComplete = blocks.topicAggregation(theme);
    this.grid.show(ids);
    this.bannerNode.tint = isComplete ? colours.white : colours.ink;
    this.bannerLabel.node.tint = isComplete ? colours.ink : colours.white;
    this.bannerLabel.text = blocks.getTopicCfgMap(theme)[0]?.topicName ?? '';
    this.scheduleOnce(() => blocks.eliminateRed(ids), 0.5);
  }
}

/** The parts of a card on a sheet of paper. */
export function cardParts(parent: Node, paper: string, fields?: NodeFields) {
  const { node } = picture(parent, paper, { name: 'card', ...fields });
  const bannerNode = picture(node, 'block-album/banner', { name: 'banner', y: 144 }).node;
  const bannerLabel = text(bannerNode, '', texts.line, { width: 206, height: 44, overflow: 'shrink' });
  const grid = blockGrid(node, 68, { y: -34 });
  return { node, parts: { topicBtn: node.add(UiButton, { clickScale: 0.96 }), bannerNode, bannerLabel, grid } };
}

/** Where the four cards of a page lie. */
export const cardAt = (index: number) => cellAt(index, { columns: 2, rows: 2, pitchX: 306, pitchY: 396 });
