/*
 * Lists the prizes of the capsule machine with their chances, one row for each entry of
 * `gachaChances`, under two column heads. Nothing changes after it is built, so the stock
 * closeable dialog is enough.
 */
import { prefab } from '#engine';
import { gachaChances } from '#schema/star-fleet';
import { UiDialogCloseable } from '#ui/dialog';
import { dialog, picture, row, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';

const PITCH = 88;

export default prefab(() => {
  const { node, panel, close, veil } = dialog('dialog-gacha-rule', '概率公示', 620, 830);
  const head = { ...texts.line, colour: colours.night };
  text(panel, '奖品', head, { x: -170, y: 300, anchorX: 0 });
  text(panel, '概率', head, { x: 236, y: 300, anchorX: 1 });
  for (const [index, { prize, name, percent }] of gachaChances.entries()) {
    // Rows go down from 224 in steps of 88: 224, 136, 48. Being 80 high, they leave gaps of 8.
    const line = row(panel, 540, PITCH - 8, { y: 224 - index * PITCH });
    picture(line, `star-fleet/gacha/prize/${prize}`, { x: -220, y: 2 });
    text(line, name, texts.line, { x: -170, anchorX: 0 });
    text(line, `${percent}%`, texts.line, { x: 236, anchorX: 1 });
  }
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close], veil }).node;
}, 'fleet-gacha');
