/*
 * Shows a theme on an album card and marks it if it is the equipped one. `init` fills the card
 * through `setBlock` of `BlockCard`, and `setDefault` empties it when a page has fewer themes than
 * cards. `setSelectState` also works alone, for when another theme gets equipped while the card is
 * showing.
 */
import type { Node, NodeFields } from '#engine';
import { ESlotType } from '#messages/costume';
import { tag } from '#ui/kit';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { BlockCard, cardParts } from './block-card';

/** One theme in the album. */
export class BlockTopicAtlasItem extends BlockCard {
  /** Marks the theme that the player plays with. */
  selectNode!: Node;
  /**
   * Null while the card is empty.
   */
  topicId: number | null = null;

  private slotType = ESlotType.Normal;

  init({ topicId, slotType, selectFunc }: { topicId: number; slotType: ESlotType; selectFunc(): void }): void {
    this.topicId = topicId;
    this.slotType = slotType;
    this.topicBtn.onClick(selectFunc);
    this.node.active = true;
    this.setBlock(topicId);
    this.setSelectState();
  }

  setSelectState(): void {
    const equipped = BlockSlotDataManager.instance.getCurrentEquipTopicId();
    // With `Move` even the equipped theme goes unmarked.
    this.selectNode.active = this.slotType !== ESlotType.Move && this.topicId === equipped;
  }

  setDefault(): void {
    this.topicId = null;
    // With no ids, each cell of the grid resets itself and hides.
    this.grid.show([]);
    this.node.active = false;
  }
}

export function themeCard(parent: Node, fields?: NodeFields): BlockTopicAtlasItem {
  const { node, parts } = cardParts(parent, 'block-album/sheet', { active: false, ...fields });
  const selectNode = tag(node, '使用中', 'mint', { y: -186 }).node;
  return node.add(BlockTopicAtlasItem, { ...parts, selectNode });
}
