/*
 * Lays out the picker, with the camp's sign between two arrows and the play button below. The
 * arrows are bare pictures made clickable by a `UiButton`. The sign's parts and the three buttons
 * are spread into the dialog, so their keys must match its field names.
 */
import { prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { campSign, paperDialog } from '../paper';
import { DialogZodiacSelect } from './dialog-zodiac-select';

export default prefab(
  () => {
    const { node, panel, close } = paperDialog('dialog-zodiac-select', '生肖乱斗', 680, 860);
    text(panel, '选择你的属相', texts.heading, { y: 310 });
    const sign = campSign(panel, { y: 55 });
    const arrow = (name: string, x: number) => picture(panel, `zodiac/${name}`, { name, x, y: 55 }).node.add(UiButton);
    const buttons = {
      leftBtn: arrow('left', -256),
      rightBtn: arrow('right', 256),
      playBtn: button(panel, '立即挑战', { size: 'large', y: -296 }).button,
    };
    return node.add(DialogZodiacSelect, { popNode: panel, closeBtnArray: [close], ...sign, ...buttons }).node;
  },
  'zodiac',
  'zodiac-signs',
);
