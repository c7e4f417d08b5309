import { tell } from '#core/events/tell';
import { Component, Node } from '#engine';
import type { ShearingItem, ShearingMibo } from '#messages/seasonal-shearing';
import { UiButton } from '#ui/dialog';
import { picture } from '#ui/kit';
import { swing } from '#ui/motion';
import { cutTag, MiboShearingDataManager } from '../mibo-shearing-data-manager';
import { blockTag, placeOf, treasure } from './treasure';

const data = MiboShearingDataManager.instance;
/** Seconds that the scissors take. */
export const SNIP = 0.8;
/** How large a reward is, by the blocks of wool over it. */
const SIZES = [0, 66, 88, 100, 140];
/** The wool's colours: another one for each mibo of a pen. */
const FLAVOURS = [0xffc9e0, 0xc9e4ff, 0xfff0b0, 0xdccfff, 0xc4f2dc, 0xffd6b8];

/** A mibo in the pen, with six blocks of wool and the rewards under them. */
export class MiboShearingMiboItem extends Component {
  wool!: UiButton[];
  rewardContainer!: Node;
  body!: Node;
  head!: Node;
  shornBody!: Node;

  private record: ShearingMibo | undefined;
  private readonly shown = new Map<string, { item: ShearingItem; node: Node }>();
  private isCutting = false;

  init(record: ShearingMibo): void {
    this.defaultInit(record.index);
    this.record = record;
    for (const [block, button] of this.wool.entries()) {
      button.node.active = !record.blocks[block]?.isSheared;
      button.onClick(() => void this.cut(block));
    }
    this.showRewards(record.items);
    this.updateDisplay();
  }

  /** Puts the mibo at its place in the pen, in full wool. */
  defaultInit(index: number): void {
    this.record = undefined;
    this.node.name = `mibo-${index}`;
    this.node.setPosition(index % 2 ? 174 : -174, 388 - 320 * Math.floor(index / 2));
    for (const { node } of this.wool) {
      node.active = true;
      node.children[0]!.tint = FLAVOURS[index % FLAVOURS.length]!;
    }
    this.rewardContainer.destroyChildren();
    this.shown.clear();
    this.updateDisplay();
  }

  updateDisplay(): void {
    for (const { item, node } of this.shown.values()) node.active = !item.isGot;
    const isShorn = this.record?.blocks.every(({ isSheared }) => isSheared) ?? false;
    this.body.active = this.head.active = !isShorn;
    this.shornBody.active = isShorn;
  }

  private showRewards(items: readonly ShearingItem[]): void {
    for (const item of items) {
      const tag = blockTag(item.blockIds);
      const size = SIZES[item.blockIds.length] ?? 100;
      this.shown.set(tag, {
        item,
        node: this.shown.get(tag)?.node ?? treasure(this.rewardContainer, item, size, placeOf(tag)),
      });
    }
  }

  private async cut(block: number): Promise<void> {
    if (!this.record) return;
    const { index, blocks } = this.record;
    if (blocks[block]?.isSheared || this.isCutting) {
      tell(blocks[block]?.isSheared ? '已经剪过了' : '正在剪咪波毛，请稍后');
      return;
    }
    this.isCutting = true;
    const ack = await data.reqShearing(index, block);
    this.isCutting = false;
    if (!ack) return;
    const tag = cutTag(index, block);
    // The player has closed the pen, so there are no scissors to wait for.
    if (!this.isValid) return void data.handOver(tag);
    this.record = ack.mibo!;
    const { node } = this.wool[block]!;
    this.scheduleOnce(() => {
      node.active = this.record?.blocks[block]?.isSheared === false;
      this.showRewards(this.record?.items ?? []);
    }, SNIP);
    data.event.shearingEffect.emit(node, tag);
  }
}

export function woollyMibo(parent: Node): MiboShearingMiboItem {
  const node = parent.addChild(new Node('mibo'));
  const body = picture(node, 'mibo-shearing/body', { y: -42 }).node;
  const shornBody = picture(node, 'mibo-shearing/shorn', { y: -6 }).node;
  const rewardContainer = node.addChild(new Node('rewards'));
  const wool = [0, 1, 2, 3, 4, 5].map((block) => {
    const tuft = node.addChild(new Node({ name: `wool-${block}`, ...placeOf(`${block}`) }));
    // The pictures of neighbours overlap, so the button is smaller than its picture.
    picture(tuft, `mibo-shearing/wool-${block % 3}`);
    tuft.setSize(92, 80);
    return tuft.add(UiButton);
  });
  const head = picture(node, 'mibo-shearing/head', { y: 34, anchorY: 0 }).node;
  swing(head, 1.1 + Math.random() / 2, { angle: 3 }, { angle: -3 });
  return node.add(MiboShearingMiboItem, { wool, rewardContainer, body, head, shornBody });
}
