/*
 * Builds the preview bubble with its tip and a large area that closes it when tapped.
 * `DialogRewardPreview` fills and places it.
 */
import { Layout, Node, prefab } from '#engine';
import { dynamicItem } from '#ui/item/item-views';
import { picture, row } from '#ui/kit';
import { DialogRewardPreview } from './dialog-reward-preview';
import { GIFT_ATLAS } from './gift-views';

const HEIGHT = 150;
const TIP = 34;

export default prefab(() => {
  const node = new Node('dialog-reward-preview');
  const touchClose = node.addChild(new Node({ name: 'touch-close', width: 4000, height: 4000 }));
  const infoNode = node.addChild(new Node('info'));
  const bubble = row(infoNode, HEIGHT, HEIGHT, { name: 'bubble', y: TIP - 8 + HEIGHT / 2 });
  bubble.add(Layout, { spacingX: 22, padding: [26, 0, 26, 0] });
  // Beside the bubble, not in it: the bubble is also the reward container, whose children are
  // destroyed at each `init`.
  picture(infoNode, 'reward/tip', { name: 'tip', y: TIP / 2 });
  node.add(DialogRewardPreview, {
    touchClose,
    infoNode,
    bubble,
    rewardContainer: bubble,
    makeItem: (parent) => dynamicItem(parent, 92, { y: 2 }),
  });
  return node;
}, GIFT_ATLAS);
