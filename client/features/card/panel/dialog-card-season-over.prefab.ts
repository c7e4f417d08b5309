/*
 * Lays out the dialog for a season that has ended and hands its parts to DialogCardSeasonOver,
 * which writes the result.
 */
import { prefab } from '#engine';
import { button, dialog, picture, richText, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { DialogCardSeasonOver } from './dialog-card-season-over';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-card-season-over', '活动已结束', 620, 720);
  // The outer backs are added first, so the inner two lie over them. Side 2 gives x 184, y 120 and
  // angle -26.
  for (const side of [-2, 2, -1, 1]) {
    const place = { x: side * 92, y: 176 - side * side * 14, angle: side * -13, scale: 0.56 };
    picture(panel, 'card/image/frame/back', place);
  }
  miboFigure(panel, { y: 30, scale: 0.72 }).wear('own');
  text(panel, '上一期卡牌收集活动已结束', texts.body, { y: -44 });
  return node.add(DialogCardSeasonOver, {
    popNode: panel,
    seasonOver: richText(panel, '', texts.body, { y: -110 }),
    closeBtnArray: [close, button(panel, '参与新一期', { size: 'large', y: -240 }).button],
  }).node;
}, 'card-face');
