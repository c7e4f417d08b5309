/*
 * Builds the secondary dialog: a column with two pictures and the text, above a row of two
 * buttons. The words given here are defaults, which `init` sets anew for each question.
 */
import { Layout, Node, prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogCommonSecondary } from './dialog-common-secondary';

export default prefab(() => {
  const { node, panel, title, close } = dialog('dialog-common-secondary', '确定吗?', 605, 610);
  const column = panel.addChild(new Node({ name: 'content', width: 500, y: 62 }));
  column.add(Layout, { flow: 'column', spacingY: 24 });
  const mascot = picture(column, 'confirm/mibo').node;
  const ufo = picture(column, 'confirm/ufo').node;
  const substance = text(column, '', texts.body, { width: 500, wrap: true });
  const row = panel.addChild(new Node({ name: 'buttons', height: 92, y: -212 }));
  row.add(Layout, { spacingX: 20 });
  const cancel = button(row, '取消', { width: 240, paint: 'white' });
  const confirm = button(row, '确定', { width: 240 });
  // `init` uses the texts, pictures and buttons without a check, also those that it hides, so none
  // may be left out.
  node.add(DialogCommonSecondary, { popNode: panel, title, substance, mascot, ufo, confirm, cancel, cross: close });
  return node;
}, 'confirm');
