/*
 * Lays out the phone dialog and hands the panel, close button, input and submit button to
 * WorldDynamicBindingPop, which reacts to the taps. The faded note warns players that a bound
 * number can't be changed.
 */
import { prefab } from '#engine';
import { button, dialog, input, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { WorldDynamicBindingPop } from './world-dynamic-binding-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('worldDynamicBindingPop', '绑定手机号', 605, 500);
  text(panel, '绑定领奖手机号码', texts.body, { y: 120 });
  const editBox = input(panel, '点击输入', { y: 34 });
  text(panel, '(※绑定后无法更改了哦)', faded(texts.note), { y: -42 });
  const submitBtn = button(panel, '提交', { y: -144 }).button;
  return node.add(WorldDynamicBindingPop, { popNode: panel, closeBtnArray: [close], editBox, submitBtn }).node;
});
