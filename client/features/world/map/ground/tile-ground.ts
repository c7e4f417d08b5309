/*
 * Builds the lower half of a tile as a tree of nodes: the field, the pond, the tuft and the
 * clearing with all that a gift or title can show in it. `tileGround` makes the parts from the
 * bottom up and hands them to one `MiboMoveItemBg`, whose node it returns. No coordinate or
 * landform enters here. That comes with `init`, so a pooled node can serve one tile after another.
 */
import { Animator, type Clip, Mask, Node, Sprite } from '#engine';
import { picture } from '#ui/kit';
import { tileEffects } from '../../effects/tile-effects';
import { BgW } from '../cells';
import { FIGURES, mapFigure } from '../figures';
import { MagpieBridge } from './magpie-bridge';
import { MiboMoveItemBg } from './mibo-move-item-bg';
import { patch } from './patch';
import { TitleRing } from './title-ring';

const RING = { width: BgW, height: BgW };
/**
 * The `picture` numbers in `title-ring.ts` point into this list. They run from 0 to 10, hence
 * eleven paths.
 */
const RING_PICTURES = Array.from({ length: 11 }, (_, index) => `mibo-move/ring/ring_${index}`);

/**
 * A full turn in 24 seconds, 15 degrees a second. It ends at the angle where it began, so the loop
 * shows no jump.
 */
const turn: Clip = {
  seconds: 24,
  loop: true,
  nodes: {
    '': {
      angle: [
        [0, 0],
        [24, -360],
      ],
    },
  },
};

/** The place of a picture that comes later. */
const circle = (parent: Node, name: string): Node =>
  parent.addChild(new Node({ name, ...RING })).add(Sprite, { autoSize: false }).node;

function titleRing(clearing: Node): TitleRing {
  const node = clearing.addChild(new Node('title-ring'));
  const starRing = circle(node, 'starRing');
  const rotation = starRing.add(Animator, { clips: { turn }, defaultClip: 'turn', playOnLoad: true });
  const ringSp = mapFigure(node, FIGURES.jewelry, { name: 'ringSp', active: false });
  return node.add(TitleRing, { starRing, rotation, ringSp, ringSF: RING_PICTURES });
}

function paints(clearing: Node) {
  const paintMask = clearing.addChild(new Node({ name: 'paintMask', active: false }));
  paintMask.add(Mask, { corners: 'ellipse' });
  const paintBg = picture(paintMask, 'mibo-move/canvas', { name: 'paintBg', opacity: 90, active: false }).node;
  const paintImg = picture(paintMask, 'mibo-move/splash', {
    name: 'splash',
    width: 190,
    height: 190,
    opacity: 170,
    active: false,
  });
  return { paintMask, paintBg, paintImg: paintImg.node };
}

export function tileGround(): Node {
  const node = new Node('ground');
  const blockBg = patch(node, { name: 'blockBg' });
  const lockBg = node.addChild(new Node({ name: 'lockBg', zIndex: 1, active: false }));
  picture(lockBg, 'mibo-move/bg/pond');
  // Stays hidden as the model. `layTufts` shows its copies and hides one of the two looks in each.
  const glass = node.addChild(new Node({ name: 'glass', active: false }));
  for (const look of [0, 1]) picture(glass, `mibo-move/bg/tuft_${look}`);

  // Only starts out below `node`: `init` moves it into the layer, and `clear` brings it back.
  const itemBg = node.addChild(new Node({ name: 'ring', zIndex: 1, ...RING }));
  const normalBg = circle(itemBg, 'normalBg');
  const giftBg = picture(itemBg, 'mibo-move/bg/gift-circle', { name: 'giftBg', ...RING }).node;
  const giftMask = itemBg.addChild(new Node('giftMask'));
  picture(giftMask, 'mibo-move/bg/halo');
  const parts = { ...paints(itemBg), titleRing: titleRing(itemBg), effects: tileEffects(itemBg) };
  const bridge = itemBg.add(MagpieBridge, {
    qixiSp: mapFigure(itemBg, FIGURES.jewelry, { name: 'qixiSp', scale: 1.15, active: false }),
  });
  return node.add(MiboMoveItemBg, { blockBg, lockBg, glass, itemBg, normalBg, giftBg, giftMask, bridge, ...parts })
    .node;
}
