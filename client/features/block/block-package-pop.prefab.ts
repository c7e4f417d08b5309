/*
 * Builds the dialog that shows newly won blocks: a gift frame, an empty holder for tiles, a
 * heading and a fan. They go to the `BlockPackagePop` component, whose `init` fills them and calls
 * `makeTile` once for each block.
 */
import { assets, Node, Particles, prefab } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { text } from '#ui/kit';
import { fan, GIFT_ATLAS, gift } from '#ui/reward/gift-views';
import { colours, texts } from '#ui/theme';
import { BlockPackagePop, type Tile } from './block-package-pop';

function makeTile(parent: Node): Tile {
  const node = parent.addChild(new Node('tile'));
  const sparks = new Node({ name: 'sparks', width: 150, height: 170 });
  const item = itemIcon(node, 215);
  node.addChild(sparks);
  return {
    node,
    item,
    sparks: sparks.add(Particles, {
      picture: assets.picture('reward/star'),
      count: 14,
      life: [0.4, 0.8],
      speed: [120, 320],
      spin: [-180, 180],
      startSize: [20, 44],
      endSize: 8,
      startTint: colours.sun,
    }),
  };
}

export default prefab(() => {
  const { node, title, ...parts } = gift('block-package-pop', '');
  // `lay` scales the parent of `tiles` by the number of blocks and pops in `tiles` itself. This
  // node in between keeps that scale away from the sign and the button.
  const frame = node.addChild(new Node({ name: 'frame', y: 110 }));
  const tiles = frame.addChild(new Node('tiles'));
  const titleLabel = text(node, '解锁新砖块', texts.title, { y: 560 });
  node.add(BlockPackagePop, { ...parts, titleLabel, nameLabel: title, tiles, makeTile, fan: fan(node, -345, 0.62) });
  return node;
}, GIFT_ATLAS);
