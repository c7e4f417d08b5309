/*
 * Builds the nodes of one title row and hands them to a DynamicAchievementListItem. Two faces of
 * equal size lie on each other, and the component shows one of them at a time. The title list and
 * the popup for a new title share this layout.
 */
import { Node, type NodeFields } from '#engine';
import { button, picture, richText, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { DynamicAchievementListItem } from './dynamic-achievement-list-item';

const ROW = { width: 540, height: 184 };

/** A luggage tag with a title on it. */
export function titleRow(parent: Node, fields?: NodeFields): DynamicAchievementListItem {
  const node = parent.addChild(new Node({ name: 'title', ...ROW, ...fields }));
  const flag = { x: -130, y: 50 };
  const strip = { y: -52, width: 508, height: 52 };

  const unownedFace = picture(node, 'journal/card', { name: 'unowned', ...ROW, tint: 0xe9e3ee }).node;
  picture(unownedFace, 'journal/banner-0', flag);
  picture(unownedFace, 'journal/strip', { ...strip, tint: 0xd6cede });
  picture(unownedFace, 'journal/lock', { x: 206, y: 34 });

  const ownedFace = picture(node, 'journal/card', { name: 'owned', ...ROW }).node;
  // Both buttons take the same place, because an owned title shows just one of them.
  const place = { size: 'small', x: 184, y: 34, width: 140 } as const;
  // The three labels hang on the row itself, added after the faces, so they stay visible above
  // whichever face is on.
  return node.add(DynamicAchievementListItem, {
    ownedFace,
    unownedFace,
    banner: picture(ownedFace, 'journal/banner-1', flag),
    ground: picture(ownedFace, 'journal/strip', strip).node,
    equipBtn: button(ownedFace, '装备', { ...place, paint: 'sun' }).button,
    equippedBtn: button(ownedFace, '装备中', { ...place, paint: 'mint' }).button,
    nameLabel: text(node, '', texts.line, { ...flag, y: 56 }),
    condition: richText(node, '', texts.label, { y: strip.y }),
    reached: richText(node, '', faded(texts.mark), { x: -246, y: -2, anchorX: 0 }),
  });
}
