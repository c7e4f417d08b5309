/*
 * Builds a dialog with an item icon and one large button. Its title and button start blank because
 * `init` words them by card, and both buttons go to `TopicLimitPop` as closing ones.
 */
import { prefab } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { button, dialog } from '#ui/kit';
import { floating } from './gift-views';
import { TopicLimitPop } from './topic-limit-pop';

export default prefab(() => {
  const { node, panel, title, close } = dialog('topic-limit-pop', '', 605, 560);
  const item = itemIcon(floating(panel, 60), 250);
  const confirm = button(panel, '', { name: 'confirm', size: 'large', width: 440, y: -165 });
  node.add(TopicLimitPop, {
    popNode: panel,
    closeBtnArray: [close, confirm.button],
    titleLabel: title,
    item,
    confirm,
  });
  return node;
});
