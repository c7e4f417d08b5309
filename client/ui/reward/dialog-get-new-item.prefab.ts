/*
 * Builds the dialog for new furniture from the common gift frame, adds a picture, count, name and
 * description, and hands them to `DialogGetNewItem`, which fills them when it opens.
 */
import { Node, prefab, Sprite } from '#engine';
import { richText, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogGetNewItem } from './dialog-get-new-item';
import { fan, floating, GIFT_ATLAS, gift } from './gift-views';

/** For new furniture of the guild. */
export default prefab(() => {
  // `backdrop` is taken out because the remaining parts are passed on as fields of the component.
  const { node, title, backdrop: _, ...parts } = gift('dialog-get-new-item', '获得家具');
  parts.confirm.label.text = '确定';
  const mibo = fan(node, -112, 0.78);
  const place = floating(node, 250);
  const itemSprite = place
    .addChild(new Node({ name: 'item', width: 240, height: 240 }))
    .add(Sprite, { autoSize: false });
  // Anchored at its right end, so a longer count grows to the left.
  const countLabel = text(place, '', texts.title, { name: 'count', x: 130, y: -96, anchorX: 1 });
  const nameLabel = text(node, '', texts.title, { name: 'name', y: -175 });
  const descLabel = richText(node, '', texts.bare, { name: 'desc', y: -262, width: 620, wrap: true });
  node.add(DialogGetNewItem, { ...parts, titleLabel: title, fan: mibo, itemSprite, countLabel, nameLabel, descLabel });
  return node;
}, GIFT_ATLAS);
