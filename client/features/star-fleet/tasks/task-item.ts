/*
 * The common part of the two kinds of item on the console: the tap and the highlight. An item
 * doesn't open the details itself but emits an event, and the list decides what follows.
 */
import { Component, type Node } from '#engine';
import type { SpaceshipTask } from '#messages/star-fleet';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { colours } from '#ui/theme';
import { type StarTaskOngoingState, StarViewTaskDetailsEvent } from '../events';

const c_yellow = 0xfdea04;
const c_white = colours.white;

/** The sticker or badge of a task on the console. A tap shows the task's details. */
export abstract class TaskItem extends Component {
  abstract readonly state: StarTaskOngoingState;
  bg!: Node;
  index = 0;
  task: SpaceshipTask | undefined;

  protected override onLoad(): void {
    // The button must already be on this node. Both builders add it before the item.
    this.node.get(UiButton)!.onClick(() => this.look(), SECOND);
  }

  look(): void {
    // Slots that wait or are empty have the ID 0, so tapping them does nothing.
    if (this.task?.TaskId) StarViewTaskDetailsEvent.emit(this.index, this.state, this.task);
  }

  select(): void {
    this.bg.tint = c_yellow;
  }

  uncheck(): void {
    this.bg.tint = c_white;
  }
}
