/*
 * Lays out the dialog for a gift that can't be played for. Both buttons only close it, and the
 * reason is empty until WorldGiftPreviewPop.init sets it.
 */
import { prefab } from '#engine';
import { button, dialog, row, tag, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { prizeView } from './prize-view';
import { WorldGiftPreviewPop } from './world-gift-preview-pop';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('worldGiftPreviewPop', '无法挑战', 650, 720);
  const prize = prizeView(panel);
  // Visible from the start, so init has to hide it for gifts that aren't items.
  const realMark = tag(prize.node, '实物奖励', 'coral', { x: -200, y: 128, angle: 10 }).node;
  const descLabel = text(row(panel, 572, 130, { y: -132 }), '', texts.line, { y: 3, width: 540, wrap: true });
  const closeBtnArray = [close, button(panel, '确定', { paint: 'mint', y: -260 }).button];
  return node.add(WorldGiftPreviewPop, { popNode: panel, veil, closeBtnArray, prize, realMark, descLabel }).node;
}, 'world-dialogs');
