/*
 * Builds the help dialog of the rocket, with a picture, a text and two buttons that close it. The
 * text starts empty, because `DialogMoonSignHelp` writes it in `init`.
 */
import { prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogMoonSignHelp } from './dialog-moon-sign-help';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-moon-sign-help', '活动介绍', 605, 660);
  picture(panel, 'rocket-night/postcard', { y: 132 });
  const words = text(panel, '', texts.line, { y: -72, width: 510, wrap: true });
  const ok = button(panel, '确定', { y: -224 }).button;
  return node.add(DialogMoonSignHelp, { popNode: panel, closeBtnArray: [close, ok], words }).node;
}, 'rocket-night');
