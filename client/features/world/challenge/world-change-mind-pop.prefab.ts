/*
 * Lays out the suggestion to try the world map after many losses. goBtn isn't in closeBtnArray,
 * because its handler in WorldChangeMindPop closes the dialog and then leaves the board, while the
 * other two buttons only close.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { noteStage, WorldChangeMindPop } from './small-pops';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('worldChangeMindPop', '换换脑子', 650, 620);
  const mibo = noteStage(panel, 'to-world', 122);
  text(panel, '太难了？要不要去咪波咪波大世界里碰碰运气？', texts.line, { y: -70, width: 540, wrap: true });
  const cancel = button(panel, '不，谢谢', { paint: 'white', x: -158, y: -208, width: 240 }).button;
  const goBtn = button(panel, '前往大世界', { x: 132, y: -208, width: 292 }).button;
  return node.add(WorldChangeMindPop, { popNode: panel, veil, closeBtnArray: [close, cancel], mibo, goBtn }).node;
}, 'world-dialogs');
