/*
 * Builds the dialog for the task rules and hands its text, still empty, to DialogPlanetTaskRule,
 * with the cross and the confirm button together in one list.
 */
import { prefab } from '#engine';
import { button, dialog, richText } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogPlanetTaskRule } from './dialog-planet-task-rule';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-planet-task-rule', '任务规则', 660, 720);
  const ruleText = richText(panel, '', texts.note, { y: 40, width: 580, wrap: true, align: 'left' });
  ruleText.lineHeight = 42;
  const confirm = button(panel, '确定', { y: -270 }).button;
  return node.add(DialogPlanetTaskRule, { popNode: panel, closeBtnArray: [close, confirm], ruleText }).node;
});
