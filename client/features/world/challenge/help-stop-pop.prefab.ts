/*
 * Builds the dialog that tells a helper that someone else cleared the stage first. The usual close
 * button is hidden, which leaves goBtn as the panel's button, and WorldHelpStopPop receives the
 * parts to work with.
 */
import { prefab } from '#engine';
import { button, dialog, richText, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { noteStage, WorldHelpStopPop } from './small-pops';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('helpStopPop', '挑战终止', 650, 620);
  close.node.active = false;
  const mibo = noteStage(panel, 'burst', 122);
  text(panel, '当前挑战关卡已被其他人提前通关。', texts.line, { y: -44 });
  richText(panel, '(多人帮助时，<color=#ff0000>首个通关</color>记为帮助成功)', texts.note, { y: -98 });
  const goBtn = button(panel, '好吧', { paint: 'mint', y: -208 }).button;
  return node.add(WorldHelpStopPop, { popNode: panel, veil, mibo, goBtn }).node;
}, 'world-dialogs');
