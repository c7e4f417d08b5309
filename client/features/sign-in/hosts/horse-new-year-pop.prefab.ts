/*
 * Lays out the dialog of the new year's gift, with a mibo at a gate above the claim button.
 */
import { prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { HorseNewYearPop } from './horse-new-year-pop';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('horse-new-year-pop', '入口有礼', 620, 800);
  const gate = picture(panel, 'new-year/gate', { y: 96 }).node;
  const mibo = miboFigure(gate, { y: -178, scale: 0.9 });
  text(panel, 'QQ春节卡券获得', texts.body, { y: -180 });
  const { button: btn, label: btnTxt } = button(panel, '领取', { size: 'large', width: 360, y: -292 });
  // `init` uses `mibo` and `btn` at once, and `btnTxt` changes when the costume is claimed, so all
  // three must be handed over.
  return node.add(HorseNewYearPop, { popNode: panel, veil, closeBtnArray: [close], mibo, btn, btnTxt }).node;
}, 'new-year');
