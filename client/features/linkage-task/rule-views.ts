/*
 * Builds the shared layout of the rules dialogs, with an empty text for the caller's component to
 * fill.
 */
import { button, dialog, richText } from '#ui/kit';
import { texts } from '#ui/theme';

/** The views of a dialog with nothing but rules. */
export function ruleViews(name: string, height: number) {
  const { node, panel, close } = dialog(name, '规则介绍', 660, height);
  const dateText = richText(panel, '', texts.line, { y: 50, width: 560, wrap: true, align: 'left' });
  // Keeps the button 105 above the lower edge: a height of 740 gives 105 - 370 = -265.
  const ok = button(panel, '确定', { y: 105 - height / 2 }).button;
  return { node, parts: { popNode: panel, closeBtnArray: [close, ok], dateText } };
}
