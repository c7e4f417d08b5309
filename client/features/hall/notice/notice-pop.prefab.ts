import { Node, prefab } from '#engine';
import { button, dialog, richText, text, well } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { NoticePop } from './notice-pop';

export default prefab(() => {
  const { node, panel, title, close } = dialog('notice-pop', '', 640, 800);
  const area = well(panel, 540, 530, { y: 28 });
  const page = area.addChild(new Node('page'));
  const content = richText(page, '', texts.line, { width: 470, height: 460, wrap: true, overflow: 'shrink' });
  const date = text(panel, '', { ...texts.note, colour: colours.faded }, { y: -300 });
  const left = button(panel, '上一页', { size: 'small', paint: 'white', x: -195, y: -300 });
  const right = button(panel, '下一页', { size: 'small', paint: 'white', x: 195, y: -300 });
  const parts = { title, page, content, date, left: left.button, right: right.button };
  node.add(NoticePop, { popNode: panel, closeBtnArray: [close], ...parts });
  return node;
});
