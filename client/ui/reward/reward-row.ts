import { ResConfig } from '#core/res-config';
import { Component, Node, type NodeFields } from '#engine';
import { mustKnow } from '#net/must-know';
import { SECOND } from '#schema/times';
import { openDialog, UiButton } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import { itemIcon } from '#ui/item/item-views';
import { type Row, type Rows, rowsIn } from '#ui/rows';
import type { Reward } from './keepers';

/** What players can win: the number of a drop, or the things themselves. */
export type Prize = number | readonly Reward[];

/** The things of a prize. The table of drops must be loaded. A drop that it lacks is empty. */
export function rewardsOf(prize: Prize): readonly Reward[] {
  if (typeof prize !== 'number') return prize;
  const drop = ItemDataManager.instance.getDropCfg(prize);
  return (drop?.itemId ?? []).map((ItemId, index) => ({
    ItemId,
    ItemType: drop!.itemType[index]!,
    ItemCount: drop!.itemValue[index]!,
  }));
}

/** The place for one thing of a prize, in a frame. Its count stands on the lower edge, where it hides least. */
export function rewardIcon(parent: Node, size: number, fields?: NodeFields): ItemIcon {
  const icon = itemIcon(parent, size, { framed: true, ...fields });
  icon.countLabel.node.set({ anchorX: 0.5, x: 0, y: -0.54 * size });
  return icon;
}

/** Shows one thing of a prize. A single one needs no number. */
export function showReward(icon: ItemIcon, { ItemId: id, ItemType: type, ItemCount: count }: Reward): void {
  icon.init({ id, type, count: count > 1 ? count : 0, showBg: true });
}

/** Tells players what one thing of a prize is good for. */
export function explainReward({ ItemId: id, ItemType: type }: Reward): void {
  openDialog(ResConfig.itemDetailsPop, { id, type });
}

/** The distance from one thing to the next. 1 is the size of a thing. */
const PITCH = 1.44;

/** The things of a prize side by side. They become smaller where the row is too short for them. */
export class RewardRow extends Component {
  line!: Node;
  cells!: Rows<Reward>;
  pitch!: number;
  private prize: Prize = [];

  /** The hall loads the table of drops. A row that is shown before that loads it itself. */
  private readonly learnDrops = mustKnow(async () => {
    const isKnown = await this.wait(ItemDataManager.instance.loadDropCfg());
    if (isKnown) this.arrange();
    return isKnown;
  }, this);

  show(prize: Prize): void {
    this.prize = prize;
    this.arrange();
    if (typeof prize === 'number' && !ItemDataManager.instance.getDropCfg(prize)) void this.learnDrops();
  }

  private arrange(): void {
    const { node, line, pitch } = this;
    const rewards = rewardsOf(this.prize);
    const length = rewards.length * pitch;
    line.scale = Math.min(1, node.width / length);
    line.x = (0.5 - node.anchorX) * length * line.scale - ((length - pitch) * line.scale) / 2;
    this.cells.show(rewards);
  }
}

function cell(parent: Node, size: number): Row<Reward> {
  const icon = rewardIcon(parent, size);
  const button = icon.node.add(UiButton);
  return {
    node: icon.node,
    show(reward, index) {
      icon.node.x = index * size * PITCH;
      showReward(icon, reward);
      button.onClick(() => explainReward(reward), SECOND);
    },
  };
}

/** The place for a prize, with things of a size. They gather at its anchor: `anchorX: 0` lines them up from the left. */
export function rewardRow(parent: Node, size: number, fields?: NodeFields): RewardRow {
  const pitch = size * PITCH;
  const node = parent.addChild(new Node({ name: 'rewards', width: 540, height: pitch, ...fields }));
  const line = node.addChild(new Node('line'));
  return node.add(RewardRow, { line, pitch, cells: rowsIn(line, (under) => cell(under, size)) });
}
