import { Align, prefab } from '#engine';
import { dialog, list, richText, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { PrivacyUserPop } from './privacy-user-pop';

export default prefab(() => {
  const { node, panel, title, close } = dialog('privacy-user-pop', '用户协议', 670, 960);
  const ground = well(panel, 610, 0);
  ground.add(Align, { top: 91, bottom: 39 });
  const { node: view, content } = list(ground, 590, 0);
  view.add(Align, { top: 15, bottom: 15 });
  const words = richText(content, '', texts.line, { width: 550, wrap: true, align: 'left' });
  node.add(PrivacyUserPop, { popNode: panel, closeBtnArray: [close], title, content: words });
  return node;
});
