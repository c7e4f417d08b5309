/*
 * Builds the dialog that explains one item and hands its parts to `ItemDetailsPop`. Title, heading
 * and description are only placeholders here: its `init` overwrites all three through `tell`, so
 * words put in here don't last.
 */
import { prefab } from '#engine';
import { button, dialog, richText, tag, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { ItemDetailsPop } from './item-details-pop';
import { dynamicItem } from './item-views';

export default prefab(() => {
  const { node, panel, title, close } = dialog('item-details-pop', '', 605, 700);
  // `framed: false` has to be said, since `dynamicItem` frames items by default.
  const item = dynamicItem(panel, 200, { framed: false, y: 165 });
  // So small that the sprout of a jumping mibo doesn't reach the title.
  item.spine.node.scale *= 0.78;
  const ground = well(panel, 510, 170, { name: 'ground', y: -70 });
  const heading = tag(ground, '功能介绍', 'mint', { name: 'heading', y: 86 });
  const descLabel = richText(ground, '', texts.line, { name: 'desc', width: 470, wrap: true });
  const confirm = button(panel, '确定', { name: 'confirm', size: 'large', width: 420, y: -240 });
  node.add(ItemDetailsPop, {
    popNode: panel,
    closeBtnArray: [close, confirm.button],
    titleLabel: title,
    item,
    headingLabel: heading.label,
    descLabel,
  });
  return node;
});
