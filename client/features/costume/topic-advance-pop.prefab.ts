/*
 * Builds the dialog for a player whose wardrobe is full: a mibo with a gift animation, one line of
 * text and a button. The cross and the confirm button both go into `closeBtnArray`, so the
 * component treats them alike.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { TopicAdvancePop } from './topic-advance-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('topic-advance-pop', '装扮预支包', 605, 700);
  const mibo = miboFigure(panel, { y: -38, scale: 1.05 });
  mibo.setSkin('Circle/453');
  mibo.play('2_Gift1', 0);
  text(panel, '装扮已满，请前往邮件确认', texts.body, { name: 'desc', y: -112 });
  const confirm = button(panel, '确定', { name: 'confirm', size: 'large', width: 420, y: -232 });
  node.add(TopicAdvancePop, { popNode: panel, closeBtnArray: [close, confirm.button] });
  return node;
});
