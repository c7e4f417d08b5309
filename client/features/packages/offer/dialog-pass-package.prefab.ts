/*
 * Builds the dialog of the pass package from the shared frame of presentView, with a label for the
 * old price, a seal and four slots above the present. The slots start hidden, and
 * DialogPassPackage gives each one the reward with the same index. With fewer than four things the
 * other slots stay hidden, and a fifth thing has no place.
 */
import { assets, Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, tag, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { oldPrice } from '#ui/old-price';
import { texts } from '#ui/theme';
import { puff } from '../package-receive-item';
import { DialogPassPackage, PassPackageItem } from './dialog-pass-package';
import { presentView } from './present-view';

/**
 * The order matters, as the dialog takes the picture at skuId % 2: sku 1002 gets the dotted one,
 * sku 1003 the striped one.
 */
const WRAPPINGS = ['presents/dotted', 'presents/striped'];

/** Where the contents tumble above the present: x, y and their tilt. */
const SLOTS = [
  [-262, 170, 9],
  [-92, 268, 3],
  [92, 268, -3],
  [262, 170, -9],
] as const;

function slot(parent: Node, [x, y, angle]: (typeof SLOTS)[number], index: number): PassPackageItem {
  const { node, item } = puff(parent, { name: `slot-${index}`, x, y, angle, active: false });
  // Each slot moves between 6 above and 6 below its place. The last value grows by 0.3 per slot,
  // so that they don't move in step.
  swing(node, 1.2, { y: y + 6 }, { y: y - 6 }, index * 0.3);
  const treasureChest = tag(node, '查看', 'mint', { name: 'mark', x: 42, y: 70 }).node;
  // The button has a node of its own over the whole puff, so it can be switched off for things
  // that aren't chests while the icon stays visible.
  const treasureChestBtn = node
    .addChild(new Node({ name: 'chest', width: node.width, height: node.height }))
    .add(UiButton, { animationNode: item.node });
  return node.add(PassPackageItem, { item, treasureChest, treasureChestBtn });
}

export default prefab(() => {
  const { node, bg, parts } = presentView('dialog-pass-package', '通关礼包', 'sun', WRAPPINGS[0]!);
  const label = picture(parts.popNode, 'presents/label', { width: 250, height: 88, y: -220 }).node;
  text(label, '原价', texts.line, { x: -62, y: 3 });
  const seal = picture(parts.popNode, 'presents/seal', { x: 250, y: -430, angle: -12, scale: 0.9 }).node;
  text(seal, '2折', texts.title);
  return node.add(DialogPassPackage, {
    ...parts,
    bg,
    bgPictures: WRAPPINGS.map((path) => assets.picture(path)),
    originalPriceLabel: oldPrice(label, { x: 42, y: 3 }),
    passPackageItemList: SLOTS.map((place, index) => slot(parts.popNode, place, index)),
  }).node;
}, 'presents');
