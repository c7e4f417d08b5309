/*
 * Builds one stamp with both looks of each choice: the grounds for a sight and a dish, and the
 * marks for locked and unlocked. `RegionFoodItem.init` then turns on one of each pair, so a stamp
 * can show another spot without new nodes. The list and the postcard share this builder.
 */
import { Node, type NodeFields } from '#engine';
import { picture, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { RegionFoodItem } from './region-food';

export const STAMP = { width: 292, height: 330 };

/** The stamp of a spot; `init` says which. */
export function spotStamp(parent: Node, fields?: NodeFields): RegionFoodItem {
  const { node } = picture(parent, 'journal/spot', { name: 'spot', ...fields });
  const face = (name: string, words: string) => {
    const ground = picture(node, `journal/spot-${name}`, { name, y: 30 }).node;
    text(ground, words, texts.mark, { x: 116, y: 94, anchorX: 1 });
    return ground;
  };
  // Children are added from back to front: the grounds, then the icon, then the marks and the flag
  // that lie over the picture.
  const [scenicFace, foodFace] = [face('scenic', '打卡地'), face('food', '美食')];
  const icon = node.addChild(new Node({ name: 'icon', y: 18 }));
  const state = (name: string, words: string, colour: number) => {
    const mark = picture(node, `journal/spot-${name}`, { name, x: 70, y: -66, angle: 8 }).node;
    text(mark, words, { ...texts.mark, colour });
    return mark;
  };
  const flag = picture(node, 'journal/spot-banner', { x: -78, y: 128 }).node;
  return node.add(RegionFoodItem, {
    scenicFace,
    foodFace,
    icon,
    lockedFace: state('locked', '未解锁', colours.faded),
    unlockedFace: state('unlocked', '已解锁', 0xd2493c),
    banner: text(flag, '', texts.note, { x: -6, y: 1 }),
    nameLabel: text(node, '', texts.line, { y: -120, width: 252, height: 44, overflow: 'shrink' }),
  });
}
