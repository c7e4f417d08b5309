import { prefab } from '#engine';
import { button, dialog, tag, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { prizeView } from './prize-view';
import { WorldGiftPreviewPop } from './world-gift-preview-pop';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('worldGiftPreviewPop', '无法挑战', 650, 720);
  const prize = prizeView(panel, { y: 116 });
  const realMark = tag(prize.node, '实物奖励', 'coral', { x: -200, y: 128, angle: 10 }).node;
  const descLabel = text(panel, '', texts.line, { y: -128, width: 560, wrap: true });
  const closeBtnArray = [close, button(panel, '确定', { paint: 'mint', y: -260 }).button];
  return node.add(WorldGiftPreviewPop, { popNode: panel, veil, closeBtnArray, prize, realMark, descLabel }).node;
}, 'world-dialogs');
