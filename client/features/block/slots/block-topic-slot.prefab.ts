/*
 * Builds the collection's block page, a node with the fields of COLLECT_PAGE that carries one slot
 * panel of the Normal kind.
 */
import { Node, prefab } from '#engine';
import { ESlotType } from '#messages/costume';
import { COLLECT_PAGE } from '../../collection/collection.api';
import { BlockTopicSlot } from './block-topic-slot';
import { slotPanel, TIN_ATLASES } from './slot-panel-view';

export default prefab(
  () => {
    const node = new Node({ name: 'block-topic-slot', ...COLLECT_PAGE });
    return node.add(BlockTopicSlot, { panel: slotPanel(node, ESlotType.Normal) }).node;
  },
  ...TIN_ATLASES,
);
