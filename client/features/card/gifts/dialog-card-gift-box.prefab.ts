/*
 * Builds the gift box dialog: a titled panel with a sunken area for the list, whose rows share one
 * head atlas. The parts go to `DialogCardGiftBox`, which fills in the gifts and the limit text
 * later.
 */
import { prefab } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { dialog, icon, text, well } from '#ui/kit';
import { rows } from '#ui/rows';
import { texts } from '#ui/theme';
import { DialogCardGiftBox } from './dialog-card-gift-box';
import { GIFT_ROW, giftRow } from './gift-row';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-card-gift-box', '礼物箱', 684, 940);
  const heads = node.add(HeadAtlasDialogBase);
  icon(panel, 'gift', 56, { x: -140, y: 356 });
  text(panel, '来自好友的赠送', texts.body, { x: 30, y: 354 });
  // The well is 20 wider and 20 higher than the list inside it.
  const ground = well(panel, GIFT_ROW.width + 20, 690, { y: -32 });
  return node.add(DialogCardGiftBox, {
    popNode: panel,
    closeBtnArray: [close],
    list: rows(ground, GIFT_ROW.width, 670, (parent) => giftRow(parent, heads), { empty: '暂无礼物～' }),
    limitLabel: text(panel, '', texts.mark, { y: -410 }),
  }).node;
}, 'card-face');
