/*
 * Puts a slot panel of the Move kind into a dialog of its own, which is 30 wider and 98 higher
 * than the page inside it.
 */
import { Align, Node, prefab } from '#engine';
import { ESlotType } from '#messages/costume';
import { dialog } from '#ui/kit';
import { COLLECT_PAGE } from '../../collection/collection.api';
import { BlockMoveSlot, DialogZandorCollect } from './dialog-zandor-collect';
import { slotPanel, TIN_ATLASES } from './slot-panel-view';

export default prefab(
  () => {
    const { width, height } = COLLECT_PAGE;
    const { node, panel, close } = dialog('dialog-zandor-collect', '砖块', width + 30, height + 98);
    panel.y = -62;
    close.node.get(Align)!.right = -8;
    // COLLECT_PAGE is spread last, so a y among its fields would win over the -20.
    const page = panel.addChild(new Node({ name: 'page', y: -20, ...COLLECT_PAGE }), 0);
    const blockTopicSlot = page.add(BlockMoveSlot, { panel: slotPanel(page, ESlotType.Move) });
    return node.add(DialogZandorCollect, { popNode: panel, closeBtnArray: [close], blockTopicSlot }).node;
  },
  ...TIN_ATLASES,
);
