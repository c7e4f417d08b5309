/*
 * Builds the nodes of a tile's upper half and hands them to the components that run them.
 * `MiboMoveItem`, the marks, the tree and the paint share one node, while the gift and the heads
 * have child nodes of their own. Gift, tree and marks start inactive, until their components show
 * them.
 */
import { Node, type NodeFields, type RichText } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { firework } from '#ui/firework/firework';
import { picture, richText, text } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { flowerFall } from '../../effects/title-parts';
import { FIGURES, mapFigure } from '../figures';
import { mapMibo } from '../mibo/map-mibo';
import { talkBubble } from '../talk-bubble';
import { fittedPicture } from './fitted-picture';
import { MiboMoveItem } from './mibo-move-item';
import { TileGift } from './tile-gift';
import { TileHeads } from './tile-heads';
import { TileMarks } from './tile-marks';
import { TilePaint } from './tile-paint';
import { TileTree } from './tile-tree';

function badge(parent: Node, fields: NodeFields): { node: Node; words: RichText } {
  const { node } = picture(parent, 'mibo-move/badge', { active: false, ...fields });
  const words = richText(node, '', texts.small);
  hug(node, words, 18);
  return { node, words };
}

function gift(parent: Node, heads: HeadAtlasDialogBase, plates: Node): TileGift {
  // Hangs on the tile and not on the gift's node, so that it can lie below the mibos. Hiding
  // `giftNode` therefore does not hide it; it must be switched by itself.
  const shadow = picture(parent, 'mibo-move/shadow', { name: 'giftShadow', y: -52, zIndex: -1, active: false }).node;
  const node = parent.addChild(new Node({ name: 'giftNode', zIndex: 5, active: false }));
  const giftDown = mapFigure(node, FIGURES.gift, { name: 'giftDown' });
  // Holds just the picture and the name, because `playFateGift` clones this node: tip, time and
  // base stay out of the copy. Its size matters too, as it listens for taps.
  const giftCon = node.addChild(new Node({ name: 'gift', width: 160, height: 160 }));
  const skin = miboFigure(giftCon, { y: -62, scale: 0.47, active: false });
  const giftImg = fittedPicture(giftCon, 116, { name: 'giftImg', active: false });
  const giftTxt = text(giftCon, '', texts.label, { y: -62 });
  const giftTip = node.addChild(talkBubble('通关后获得', { name: 'giftTip', y: 84, active: false }).node);
  const time = badge(node, { name: 'time', y: 112 });
  // Lies on the shared layer, so it neither moves nor hides with its tile.
  const owner = badge(plates, { name: 'owner' });
  const ownerHead = avatar(owner.node, 62);
  // The badge grows with the name, so the head is placed anew beyond its left edge: at a width of
  // 120 it goes to x = -78.
  owner.node.on('resize', () => {
    ownerHead.x = -owner.node.width / 2 - 18;
  });
  return node.add(TileGift, {
    ...{ giftDown, giftCon, skin, giftImg, giftTxt, giftTip, heads, shadow },
    ...{ timeNode: time.node, timeTxt: time.words, owner: owner.node, ownerName: owner.words, ownerHead },
  });
}

function tree(parent: Node): TileTree {
  const figure = mapFigure(parent, FIGURES.trees, { name: 'tree', y: -34, zIndex: 2, active: false });
  // Peaches and petals are children of the tree's figure, and vanish with it.
  const peaches = picture(figure.node, 'mibo-move/peaches', { name: 'Peaches', active: false }).node;
  return parent.add(TileTree, { tree: figure, peaches, flower: flowerFall(figure.node, { y: 30, active: false }) });
}

function marks(parent: Node): TileMarks {
  const checkNode = parent.addChild(new Node({ name: 'spot', width: 300, height: 320, active: false }));
  picture(checkNode, 'mibo-move/bg/lawn', { y: -90 });
  // Anchored at its foot, so that fitting keeps it on the ground: a picture 580 high is halved,
  // and still stands at y = -122.
  const areaImg = fittedPicture(checkNode, 290, { name: 'areaImg', y: -122, anchorY: 0 });
  const foodNode = checkNode.addChild(new Node('food'));
  picture(foodNode, 'mibo-move/bg/picnic-cloth', { y: -90 });
  const foodImg = fittedPicture(foodNode, 230, { name: 'foodImg', y: -130, anchorY: 0 });

  // A sibling of the spot, so that either can be shown without the other.
  const cityNode = parent.addChild(new Node({ name: 'city', y: -110, zIndex: 4, active: false }));
  picture(cityNode, 'mibo-move/city-post', { anchorY: 0, y: -70 });
  const board = picture(cityNode, 'mibo-move/city-board', { y: 22 }).node;
  const cityTxt = text(board, '', texts.note, { y: 3 });
  hug(board, cityTxt, 18);
  return parent.add(TileMarks, { checkNode, areaImg, foodNode, foodImg, cityNode, cityTxt });
}

/** `atlas` keeps the faces of the whole map, and `plates` lies above all tiles. */
export function tileContent(atlas: HeadAtlasDialogBase, plates: Node): Node {
  // The parts are built before `MiboMoveItem` is added, as its `onLoad` already needs the gift and
  // the marks.
  const node = new Node('content');
  return node.add(MiboMoveItem, {
    firework: firework(node, { zIndex: -1 }),
    marks: marks(node),
    tree: tree(node),
    gift: gift(node, atlas, plates),
    heads: node.addChild(new Node({ name: 'headBox', zIndex: 100 })).add(TileHeads, { atlas }),
    paint: node.add(TilePaint),
    miboPf: mapMibo,
  }).node;
}
