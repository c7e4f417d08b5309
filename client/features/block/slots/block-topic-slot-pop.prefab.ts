/*
 * Builds the block picker: a tray with one page of 30 cells, a picture for when nothing can be
 * offered, a pager and a button for another try. The cells are made once here, and
 * BlockTopicSlotPop refills the same ones on each page turn, so their number is also the page
 * size.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, dialog, picture, text } from '#ui/kit';
import { pager } from '#ui/pager';
import { texts } from '#ui/theme';
import { BLOCK_PARTS, biscuit, cellAt, newMark } from '../face';
import { BlockTopicSlotPop } from './block-topic-slot-pop';
import { TopicSlotEquipItem } from './topic-slot-equip-item';

const GRID = { columns: 5, rows: 6, pitchX: 110, pitchY: 116 };

function cell(tray: Node, index: number): TopicSlotEquipItem {
  const size = { width: GRID.pitchX, height: GRID.pitchY };
  // cellAt centres the grid on the tray: index 0 lies at x -220, y 290, and index 29 at x 220, y
  // -290.
  const node = tray.addChild(new Node({ name: `offer-${index + 1}`, ...size, ...cellAt(index, GRID) }));
  return node.add(TopicSlotEquipItem, {
    button: node.add(UiButton),
    icon: biscuit(node, { scale: 0.8 }).icon,
    checkMark: picture(node, 'block-parts/chosen', { name: 'check', x: 30, y: -32, active: false }).node,
    newNode: newMark(node, { x: -36, y: 42 }),
  });
}

/** Shows the player's blocks on a baking tray. */
export default prefab(
  () => {
    const { node, panel, close } = dialog('blockTopicSlotPop', '已有砖块', 670, 990);
    panel.y = -40;
    const tray = picture(panel, 'block-tin/tray', { name: 'tray', y: 32 }).node;
    const emptyNode = picture(tray, 'block-tin/nothing', { name: 'empty', y: 50 }).node;
    text(emptyNode, '没有可以更换的砖块', texts.body, { y: -180 });

    return node.add(BlockTopicSlotPop, {
      popNode: panel,
      closeBtnArray: [close],
      cells: Array.from({ length: GRID.columns * GRID.rows }, (_, index) => cell(tray, index)),
      emptyNode,
      pager: pager(panel, { y: -404 }),
      equipBtn: button(panel, '更换', { y: -500, active: false }).button,
    }).node;
  },
  BLOCK_PARTS,
  'block-tin',
);
