import { Component, type Label, type Node, tween } from '#engine';
import type { StageAwardInfo } from '#messages/race';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { popIn } from '#ui/motion';
import { RaceDataManager } from '../race-data-manager';
import type { RaceItem } from './race-item';

/** Up to this season a stage names its item. Later it names a drop. */
const LAST_WITHOUT_DROPS = 22;
/** The opacity of a prize that is still to be reached. */
const PALE = 128;

/** A sign in the carrot bed: what a stage needs, and what it pays. */
export class RaceStartProgressItem extends Component {
  gotTip!: Node;
  countLabel!: Label;
  raceItem!: RaceItem;
  /** Shown in place of a prize that the tables don't know. */
  starNode!: Node;

  private count = 0;
  private isAlreadyGetted = false;

  init({ count, itemId, dropId }: StageAwardInfo): void {
    const { instance: items } = ItemDataManager;
    const hasDrop = RaceDataManager.instance.getCurrentSeasonId() > LAST_WITHOUT_DROPS;
    const drop = hasDrop ? items.getDropCfg(dropId) : undefined;
    const type = hasDrop ? drop?.itemType.at(-1) : items.getItemOnceCf(itemId)?.itemType;
    const many = drop?.itemValue.at(-1) ?? 0;
    this.count = count;
    this.countLabel.text = `${count}`;
    this.starNode.active = type === undefined;
    this.raceItem.node.opacity = PALE;
    if (type === undefined) return;
    this.raceItem.init({ id: itemId, type, count: many > 1 ? many : 0, dropid: drop?.itemId ?? [itemId] });
  }

  setStarAmount(carrots: number, instant = true): void {
    if (carrots < this.count || this.isAlreadyGetted) return;
    this.isAlreadyGetted = true;
    const seconds = 0.5;
    const moves = [
      popIn(this.gotTip, { seconds, easing: 'elasticOut' }),
      tween(this.raceItem.node).to(seconds, { opacity: 255 }).start(),
    ];
    if (instant) for (const move of moves) move.finish();
  }
}
