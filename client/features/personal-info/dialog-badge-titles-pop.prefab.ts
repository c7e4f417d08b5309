/*
 * Builds the title dialog: a panel whose column of groups starts out empty, because the component
 * adds the groups and titles once their data has arrived.
 */
import { Layout, Node, prefab } from '#engine';
import { button, dialog } from '#ui/kit';
import { DialogBadgeTitlesPop } from './dialog-badge-titles-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-badge-titles-pop', '称号', 676, 1060);
  const container = panel.addChild(new Node({ name: 'groups', y: 416, anchorY: 1 }));
  container.add(Layout, { flow: 'column', spacingY: 44 });
  const equip = button(panel, '确定', { y: -432 });
  node.add(DialogBadgeTitlesPop, { popNode: panel, closeBtnArray: [close], container, equip });
  return node;
}, 'passport');
