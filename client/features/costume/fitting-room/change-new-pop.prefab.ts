/*
 * Builds the fitting room: a figure in a cabin with its name below, a question and two buttons.
 * `ChangeNewPop` gets these parts and fills in the costume.
 */
import { prefab } from '#engine';
import { button, caption, dialog, picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { ChangeNewPop } from './change-new-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('change-new-pop', '换新衣?', 620, 830);
  const cabin = picture(panel, 'fitting-room/cabin', { y: 104 }).node;
  const skinSp = miboFigure(cabin, { x: 6, y: -182, scale: 0.92 });
  const nameTxt = caption(cabin, '咪波', { y: -230, scale: 1.2 }).label;
  text(panel, '要装备新的装扮吗？', texts.body, { y: -196 });
  const cancel = button(panel, '算了', { paint: 'white', width: 220, x: -162, y: -300 }).button;
  const okBtn = button(panel, '马上更换!', { width: 304, x: 120, y: -300 }).button;
  // The corner's button and the refusal share one list, so both end in the same `close`.
  return node.add(ChangeNewPop, { popNode: panel, closeBtnArray: [close, cancel], okBtn, nameTxt, skinSp }).node;
}, 'fitting-room');
