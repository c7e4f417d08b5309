/*
 * Lays out a dialog with a titled panel and a list for long text. The text starts empty, and
 * `PrivacyUserPop` gets title and text to fill them in `init`.
 */
import { prefab } from '#engine';
import { dialog, list, richText, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { PrivacyUserPop } from './privacy-user-pop';

export default prefab(() => {
  const { node, panel, title, close } = dialog('privacy-user-pop', '用户协议', 670, 960);
  const { content } = list(well(panel, 610, 830, { y: -26 }), 590, 800);
  const words = richText(content, '', texts.line, { width: 550, wrap: true, align: 'left' });
  node.add(PrivacyUserPop, { popNode: panel, closeBtnArray: [close], title, content: words });
  return node;
});
