/*
 * Lays out the question whether to play for the chosen camp. The sign starts with the picture of
 * camp 1 and an empty name, and the dialog's `init` fills in the real camp. The cancel button
 * closes just as the corner button does, since both go into `closeBtnArray`.
 */
import { prefab } from '#engine';
import { button, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { campSign, paperDialog } from '../paper';
import { DialogZodiacConfirm } from './dialog-zodiac-confirm';

export default prefab(
  () => {
    const { node, panel, close } = paperDialog('dialog-zodiac-confirm', '确定吗', 680, 860);
    const sign = campSign(panel, { y: 150, scale: 0.92 });
    text(panel, '选择这个属相进行游戏吗?', texts.body, { y: -135 });
    text(panel, '(※活动期间无法再次更换哦)', faded(texts.note), { y: -190 });
    const cancel = button(panel, '取消', { paint: 'white', x: -145, y: -305 }).button;
    const playBtn = button(panel, '确定', { x: 145, y: -305 }).button;
    return node.add(DialogZodiacConfirm, { popNode: panel, closeBtnArray: [close, cancel], playBtn, ...sign }).node;
  },
  'zodiac',
  'zodiac-signs',
);
