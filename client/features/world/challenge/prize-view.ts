import { use } from '#core/feature';
import { Component, type Label, Node } from '#engine';
import type { GiftData } from '#messages/world';
import { ItemType } from '#schema/items';
import { GiftType, isCostumeGift, type WorldAwardCfg } from '#schema/world';
import type { ItemIcon } from '#ui/item/item-icon';
import { itemIcon } from '#ui/item/item-views';
import { caption, picture, tag } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { miboFigure } from '#ui/mascot/figure';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { Block } from '../../block/block.api';
import { Costume, Topic } from '../../costume/costume.api';
import { giftPicture } from '../data/gift-looks';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';

/** How far each side stands from the middle when there are two. */
const SIDE = 140;

/** The row of a real prize. */
export const awardOf = ({ giftType, giftId }: GiftData): WorldAwardCfg | undefined =>
  giftType === GiftType.Item ? MiboWorldDataManager.instance.getAwardCfg(giftId) : undefined;

/** The blocks that belong to a topic's costume; none for other gifts. */
export function blocksOf({ giftType, giftId }: GiftData) {
  const topic = isCostumeGift(giftType) ? use(Topic)?.getTopicBySkin(giftId) : undefined;
  return (topic && use(Block)?.getTopicCfgMap(topic.blockId)) ?? [];
}

interface Side {
  node: Node;
  name: Label;
  /** One of these two shows: the player owns this already, or is going to win it. */
  owned: Node;
  chosen: Node;
}

/** Shows what a gift holds: a costume or a real prize. Beside a topic's costume lie its blocks. */
export class PrizeView extends Component {
  left!: Side;
  right!: Side;
  plus!: Node;
  mibo!: ScatteredSpineSetter;
  image!: Node;
  blocks: ItemIcon[] = [];

  /** `plainName` is for a real prize whose row has no name to show. */
  show(gift: GiftData | null | undefined, plainName = ''): void {
    const { left, right, mibo } = this;
    const [award, blocks] = gift ? [awardOf(gift), blocksOf(gift)] : [undefined, []];
    mibo.node.active = gift ? isCostumeGift(gift.giftType) : false;
    right.node.active = blocks.length > 0;
    this.plus.active = right.node.active;
    [left.node.x, left.node.scale] = right.node.active ? [-SIDE, 1] : [0, 1.14];
    for (const { owned, chosen } of [left, right]) for (const mark of [owned, chosen]) mark.active = false;
    void showPicture(this.image, award ? giftPicture(award) : '');
    if (award) left.name.text = award.giftType ? award.showName : plainName;
    if (!gift || !mibo.node.active) return;
    mibo.wear(gift.giftId, 'Jump2');
    left.name.text = use(Costume)?.getSkinNameAndMiboName(gift.giftId)?.miboName ?? '';
    if (blocks[0]) right.name.text = `${blocks[0].topicName}x4`;
    for (const [at, { blockId }] of blocks.entries()) this.blocks[at]?.init({ id: blockId, type: ItemType.block });
  }

  mark(hasCostume: boolean, hasBlocks: boolean): void {
    for (const [side, has] of [
      [this.left, hasCostume],
      [this.right, hasBlocks],
    ] as const) {
      side.owned.active = has;
      side.chosen.active = !has;
    }
  }
}

function side(parent: Node, name: string, x: number): Side {
  const node = parent.addChild(new Node({ name, x }));
  const corner = { x: 102, y: 126, zIndex: 1, active: false };
  return {
    node,
    name: caption(node, '', { name: 'name', y: -128, zIndex: 1 }).label,
    owned: tag(node, '已拥有', 'lilac', { ...corner, x: 62, angle: -10 }).node,
    chosen: picture(node, 'world-dialogs/chosen', corner).node,
  };
}

/** Fills a panel with a view of the map behind a picnic cloth. Gives the place above the cloth. */
export function outlook(panel: Node, name: string): Node {
  const { width, height } = panel;
  const view = picture(panel, 'world-dialogs/outlook', {
    name: 'outlook',
    width: width - 32,
    height: height - 48,
    y: 8,
  });
  view.node.siblingIndex = 0;
  return panel.addChild(new Node({ name, y: height / 2 - 240 }));
}

export function prizeView(panel: Node): PrizeView {
  const node = outlook(panel, 'prize');
  const [left, right] = [side(node, 'left', -SIDE), side(node, 'right', SIDE)];
  picture(left.node, 'world-dialogs/bubble', { y: 16 });
  const mibo = miboFigure(left.node, { y: -72, scale: 0.6 });
  const image = left.node.addChild(new Node({ name: 'image', y: 16, width: 150, height: 150 }));
  picture(right.node, 'world-dialogs/hamper', { y: 16 });
  const blocks = Array.from({ length: 16 }, (_, at) =>
    itemIcon(right.node, 52, { x: 49 * ((at % 4) - 1.5), y: 16 + 51 * (1.5 - Math.floor(at / 4)) }),
  );
  const plus = picture(node, 'ui/icon-plus', { name: 'plus', y: 16, width: 48, height: 48 }).node;
  return node.add(PrizeView, { left, right, plus, mibo, image, blocks });
}
