/*
 * Builds the gender dialog: two tiles side by side, and below them one button to cancel and one to
 * confirm.
 */
import { prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, dialog, picture, row, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogChooseGenderPop } from './dialog-choose-gender-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-choose-gender-pop', '选择性别', 620, 660);
  text(panel, '请选择你自己的性别', texts.body, { y: 212 });
  // The order matters, because the dialog takes index + 1 as the gender: 男 has index 0, so it is
  // gender 1, with the picture chooser-1 at x -140.
  const choices = ['男', '女'].map((words, index) => {
    const tile = row(panel, 256, 300, { name: 'choice', x: index ? 140 : -140, y: 10 });
    picture(tile, `passport/chooser-${index + 1}`, { x: 6, y: 38 });
    text(tile, words, texts.heading, { y: -96 });
    return tile.add(UiButton);
  });
  const cancel = button(panel, '取消', { paint: 'white', x: -140, y: -226 });
  const confirm = button(panel, '确认', { x: 140, y: -226 });
  node.add(DialogChooseGenderPop, { popNode: panel, closeBtnArray: [close, cancel.button], choices, confirm });
  return node;
}, 'passport');
