/*
 * This builds the notice dialog: a title, a page with wrapped text, a date and two buttons for
 * turning pages. The texts start empty, and `NoticePop` gets the parts it works with.
 */
import { Node, prefab } from '#engine';
import { button, dialog, richText, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { NoticePop } from './notice-pop';

export default prefab(() => {
  const { node, panel, title, close } = dialog('notice-pop', '', 640, 860);
  const page = panel.addChild(new Node('page'));
  const content = richText(page, '', texts.line, { width: 520, height: 560, y: 30, wrap: true, overflow: 'shrink' });
  const date = text(panel, '', { ...texts.note, colour: colours.faded }, { y: -280 });
  const left = button(panel, '上一页', { size: 'small', paint: 'white', x: -180, y: -350 });
  const right = button(panel, '下一页', { size: 'small', paint: 'white', x: 180, y: -350 });
  const parts = { title, page, content, date, left: left.button, right: right.button };
  // `left` and `right` were unpacked above, so the component gets the buttons themselves and not
  // the kit's wrappers.
  node.add(NoticePop, { popNode: panel, closeBtnArray: [close], ...parts });
  return node;
});
