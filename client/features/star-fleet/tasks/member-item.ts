/*
 * Shows one taken task as a badge in the row of members, with the member's face and name and the
 * kind of task. The list creates an item at a position, fills it by `init`, and moves it by
 * `updateIndex` when the order changes. When the task is gone, `hideAnim` shrinks the item, which
 * then destroys its own node.
 */
import { type Label, Node, type Sprite, stopTweens, tween } from '#engine';
import type { SpaceshipTask } from '#messages/star-fleet';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { picture, text } from '#ui/kit';
import { popIn } from '#ui/motion';
import { texts } from '#ui/theme';
import { StarTaskOngoingState } from '../events';
import { StarFleetRankDataManager } from '../rank-data-manager';
import { taskIcon } from './offer-item';
import { TaskItem } from './task-item';

/**
 * Items stand 120 apart, as `memberEdge` has it, so a width of 110 leaves a gap of 10.
 */
const SIZE = { width: 110, height: 130 };

/** The left edge of the item at a position. With the number of items as `position`, it is the length of the row. */
export const memberEdge = (position: number): number => 22 + 120 * position;

/** A task that a member has taken. */
export class StarPeopleReceiveTaskItem extends TaskItem {
  readonly state = StarTaskOngoingState.start;
  heads!: HeadAtlasDialogBase;
  face!: Node;
  nameLabel!: Label;
  icon!: Sprite;

  /**
   * Puts the item in its place without a slide. `updateIndex` then does nothing for a new item,
   * since the position is the same.
   */
  defaultInit(position: number): void {
    this.index = position;
    this.node.x = this.place;
  }

  init(task: SpaceshipTask): void {
    // The member may be missing from the crew data. The badge then has an empty name and an empty
    // avatar address.
    const crew = StarFleetRankDataManager.instance.getFleetCrewInfo(task.ReceiveUserId);
    this.task = task;
    this.nameLabel.text = crew?.nickName ?? '';
    this.icon.picture = taskIcon(task);
    this.heads.setAvatar(this.face, crew?.avatar ?? '');
  }

  updateIndex(position: number): void {
    if (position === this.index) return;
    this.index = position;
    // The slide hangs on the item and not on its node, so this call ends an unfinished one. The
    // new slide begins wherever the node is by then.
    stopTweens(this);
    tween(this)
      .parallel(tween(this.node).to(0.2, { x: this.place }))
      .start();
  }

  showAnim(): void {
    popIn(this.bg, { delay: 0.1, seconds: 0.2 });
  }

  hideAnim(): void {
    // Without a task, `look` ignores taps while the badge is shrinking.
    this.task = undefined;
    tween(this.bg)
      .to(0.2, { scale: 0 }, { easing: 'backOut' })
      .call(() => this.node.destroy())
      .start();
  }

  private get place(): number {
    // The middle of the item: position 0 has its left edge at 22 and its middle at 77, position 1
    // has them at 142 and 197.
    return memberEdge(this.index) + SIZE.width / 2;
  }
}

export function memberItem(parent: Node, position: number, heads: HeadAtlasDialogBase): StarPeopleReceiveTaskItem {
  const node = new Node({ name: 'member', ...SIZE });
  const bg = picture(node, 'star-fleet/task/badge', { name: 'bg', ...SIZE }).node;
  const face = avatar(bg, 78, { x: -4, y: 18 });
  const icon = picture(bg, 'star-fleet/task/image/type/1', { name: 'icon', x: 34, y: 0, scale: 0.4 });
  const nameLabel = text(bg, '', texts.mark, { name: 'name', y: -41, width: 98, height: 32, overflow: 'name' });
  node.add(UiButton);
  const item = node.add(StarPeopleReceiveTaskItem, { bg, face, icon, nameLabel, heads });
  item.defaultInit(position);
  parent.addChild(node);
  return item;
}
