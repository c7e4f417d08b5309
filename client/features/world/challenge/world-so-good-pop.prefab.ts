/*
 * Lays out the praise for a winner, with a way to the planet. goBtn isn't in closeBtnArray,
 * because its handler in WorldSoGoodPop emits MainPlanetClickEvent before it closes the dialog.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { noteStage, WorldSoGoodPop } from './small-pops';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('worldSoGoodPop', '你真棒', 650, 620);
  const mibo = noteStage(panel, 'to-planet', 122);
  text(panel, '通关了？小星球有更多有趣的小玩法等着你，前往探索吧！', texts.line, { y: -70, width: 540, wrap: true });
  const goBtn = button(panel, '前往小星球', { y: -208, width: 340 }).button;
  return node.add(WorldSoGoodPop, { popNode: panel, veil, closeBtnArray: [close], mibo, goBtn }).node;
}, 'world-dialogs');
