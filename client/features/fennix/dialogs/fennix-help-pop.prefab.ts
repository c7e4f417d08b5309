/*
 * Builds the dialog with the two lessons, one above the other with an arrow between them, and
 * hands the parts to `FennixHelpPop` in the order in which it plays them.
 */
import { prefab } from '#engine';
import { button, picture, richText, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { figure, lessonWords, plate, stallDialog } from '../stall-views';
import { FennixHelpPop } from './fennix-help-pop';

export default prefab(() => {
  const { node, panel, veil } = stallDialog('fennix-help-pop', '玩法介绍', 650, 1080);
  // The parts start inactive because the component fades them in one by one. It also takes an
  // active `okBtn` as the sign that a tap on the veil may close the dialog.
  const hidden = (y: number) => ({ y, active: false });
  const film = (y: number) => figure(panel, 'help', { ...hidden(y), scale: 1.15 });
  const words = (level: 1 | 2, y: number) => richText(panel, lessonWords[level], texts.bare, hidden(y)).node;
  const tip = plate(panel, 480, 60, hidden(-328));
  text(tip, '规定时间内尽量多地消除', { ...texts.bare, colour: colours.sun });
  const ok = button(panel, '我知道了', { width: 320, ...hidden(-436) });
  return node.add(FennixHelpPop, {
    popNode: panel,
    veil,
    closeBtnArray: [ok.button],
    txtList: [words(1, 400), words(2, 0)],
    spineList: [film(256), film(-144)],
    arrow: picture(panel, 'fennix/arrow', hidden(82)).node,
    okBtn: ok.node,
    tip,
  }).node;
}, 'fennix');
