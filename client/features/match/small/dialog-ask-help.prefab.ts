/*
 * Builds a dialog of one picture, three texts and two buttons. The class adds nothing to its base,
 * so what the buttons do rests on the list that it is given.
 */
import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { button, dialog, picture, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';

/** Tells of a chance to ask friends for help. Every answer closes it. */
export class DialogAskHelp extends UiDialogCloseable {}

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-ask-help', '恭喜', 640, 740);
  picture(panel, 'small-talk/helping', { y: 166 });
  text(panel, '恭喜你获得一次向好友求助的机会！', texts.body, { y: -10, width: 580, height: 50, overflow: 'shrink' });
  text(panel, '被帮助通关后依然可获得奖励', texts.line, { y: -78 });
  text(panel, '（你也可以向其他好友求助哦)', faded(texts.note), { y: -132 });
  const thankBtn = button(panel, '不，谢谢', { paint: 'white', x: -146, y: -250 }).button;
  const goHelpBtn = button(panel, '前往求助', { x: 146, y: -250 }).button;
  // Both buttons are listed beside the cross, so each of the three closes the dialog.
  return node.add(DialogAskHelp, { popNode: panel, closeBtnArray: [close, goHelpBtn, thankBtn] }).node;
}, 'small-talk');
