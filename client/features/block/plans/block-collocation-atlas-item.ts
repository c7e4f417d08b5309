/*
 * Draws recipe cards and lays out one for each plan on a page or dialog. layPlans waits for the
 * plans, builds each card with recipeCard and binds it with initCollocation, after which the card
 * redraws itself when the plans tell of a change. A tap goes to the caller's onTap, which picks
 * one of the two tap methods, and these choose by the plan's state between using, saving and
 * unlocking. A card set up through init shows a theme and has no plan, so the tap methods must not
 * be called on it.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import type { Component, Node, NodeFields } from '#engine';
import { openDialog } from '#ui/dialog';
import { icon, picture, text } from '#ui/kit';
import { lateSpinner } from '#ui/loading/spinner';
import { texts } from '#ui/theme';
import { BlockCard, cardAt, cardParts } from '../album/block-card';
import { type BlockCollocationData, EBlockCollocationState } from '../block.api';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { offerSave, offerUnlock, offerUse } from './plan-actions';

const { Exist, Empty, Locked } = EBlockCollocationState;

/**
 * Indexes count from 0 but names from 1, so index 0 gives 搭配1.
 */
export const planName = (index: number): string => `搭配${index + 1}`;

/** A recipe card: one place for a plan, or a theme that lies among the plans. */
export class BlockCollocationAtlasItem extends BlockCard {
  addNode!: Node;
  lockNode!: Node;

  private plan!: BlockCollocationData;

  init({ topicId, selectFunc }: { topicId: number; selectFunc(): void }): void {
    this.topicBtn.onClick(selectFunc);
    this.setBlock(topicId);
  }

  /** The card follows its plan from now on. */
  initCollocation(plan: BlockCollocationData, selectFunc: () => void): void {
    this.plan = plan;
    this.bannerLabel.text = planName(plan.id);
    this.topicBtn.onClick(selectFunc);
    this.setCollocationBlock();
    // The listener only redraws from the plan object kept here, so changes must be made in that
    // object, not in a replacement.
    BlockSlotDataManager.instance.plans.changed.on(this.setCollocationBlock, this);
  }

  /** Called by a tap in the album. */
  onclickCollocationPop(): void {
    const { id, state } = this.plan;
    const data = { slotId: id, callBack: () => offerUse(id) };
    if (state === Exist) openDialog(ResConfig.blockTopicDetailsCollocationPop, data);
    else this.onclickSavePop();
  }

  /** Called by a tap in the dialog that saves plans. */
  onclickSavePop(): void {
    const { id, state } = this.plan;
    // The place that opens may not be the tapped one, so the save uses the index passed back.
    // Nothing is offered once this card is gone.
    if (state === Exist) offerSave(id, '所有砖块将覆盖当前搭配');
    else if (state === Empty) offerSave(id);
    else if (state === Locked) offerUnlock((opened) => this.isValid && offerSave(opened));
  }

  private setCollocationBlock(): void {
    const { blockList, state } = this.plan;
    this.grid.show(blockList ?? []);
    this.addNode.active = state === Empty;
    this.lockNode.active = state === Locked;
  }
}

export function recipeCard(parent: Node, fields?: NodeFields): BlockCollocationAtlasItem {
  const { node, parts } = cardParts(parent, 'block-album/recipe', fields);
  const addNode = picture(node, 'block-album/bowl', { name: 'add', y: -40, active: false }).node;
  icon(addNode, 'plus', 92, { y: 52 });
  const lockNode = picture(node, 'block-album/lock', { name: 'lock', y: 24, active: false }).node;
  text(lockNode, '观看一个广告\n解锁新的搭配栏', texts.note, { y: -132 });
  return node.add(BlockCollocationAtlasItem, { ...parts, addNode, lockNode });
}

/** Asks for the three plans, and adds their cards from cell `first` on. Returns false when the server didn't answer. */
export async function layPlans(
  owner: Component,
  parent: Node,
  first: number,
  onTap: (card: BlockCollocationAtlasItem) => void,
): Promise<boolean> {
  const waiting = lateSpinner(parent).set(cardAt(first));
  const plans = await owner.wait(BlockSlotDataManager.instance.plans.getCollocationData());
  waiting.destroy();
  if (plans.length === 0) tell('加载失败，请重试');
  for (const plan of plans) {
    // With first = 1, plan 0 lands in cell 1 and plan 2 in cell 3, which leaves cell 0 for the
    // theme card.
    const card = recipeCard(parent, cardAt(first + plan.id));
    card.initCollocation(plan, () => onTap(card));
  }
  return plans.length > 0;
}
