/*
 * Builds the invitation to the race, with a poster, two lines of text and a large button. The
 * button is handed to DialogDragonBoatWelcome, which decides where it leads; the cross only
 * closes.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogDragonBoatWelcome } from './dialog-dragon-boat-welcome';
import { poster } from './poster';

export default prefab(
  () => {
    const { node, panel, close, veil } = dialog('dialog-dragon-boat-welcome', '骏马飞驰赛', 620, 730);
    poster(panel, { y: 120 });
    text(panel, '完成每日挑战收集饮料\n和球员们一起冲向终点', texts.line, { y: -108 });
    const joinBtn = button(panel, '立即参与', { size: 'large', y: -250 }).button;
    return node.add(DialogDragonBoatWelcome, { popNode: panel, closeBtnArray: [close], veil, joinBtn }).node;
  },
  'dragon-boat',
  'dragon-boat-boards',
);
