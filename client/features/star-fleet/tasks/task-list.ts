/*
 * Keeps the first page in step with the data manager. Requests go out from here or from the
 * details panel, and their outcomes come back as events, each handled by redrawing the parts it
 * touches from the manager's current data. A selection makes a round trip: an item emits the look
 * event, and `onLook` fills the panel and highlights the item. While a finished task is being
 * celebrated, `isFinishing` holds off new selections.
 */
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { bringTypedLetters } from '#core/text/typed-letters';
import { Component, type Label, type Node, type ScrollView } from '#engine';
import type { PS2C_GetSpaceshipTaskInfo_Ack as Snapshot, SpaceshipTask } from '#messages/star-fleet';
import { mustKnow } from '#net/must-know';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { StarFleetDataManager } from '../data-manager';
import { openRules } from '../entry/open-rules';
import {
  StarAbandonTaskEvent,
  StarAcceptTaskEvent,
  StarFleetScoreUpdateEvent,
  StarGetSpaceshipTaskInfoEvent,
  StarRevokeTaskEvent,
  StarTaskOngoingState,
  StarUpdateTaskEvent,
  StarViewTaskDetailsEvent,
} from '../events';
import { StarFleetRankDataManager } from '../rank-data-manager';
import { checkTasksOpen } from './dialog-star-fleet-task';
import { memberEdge, memberItem, type StarPeopleReceiveTaskItem } from './member-item';
import { offerItem, type StarCanReceiveTaskItem } from './offer-item';
import type { StarTaskDetails } from './task-details';
import type { TaskItem } from './task-item';

const { canReceive, start } = StarTaskOngoingState;
const tasks = StarFleetDataManager.instance;

/** The guild's offers, the tasks that members have taken, and the counters. It follows the manager's events. */
export class StarFleetTaskList extends Component {
  heads!: HeadAtlasDialogBase;
  ruleBtn!: UiButton;
  offerGrid!: Node;
  memberRow!: ScrollView;
  details!: StarTaskDetails;
  counters!: Label[];
  /** Shown while there are no offers, and while no member has a task. */
  noOffersTip!: Node;
  noMembersTip!: Node;

  /**
   * By slot number. The items are made at the first snapshot and then reused.
   */
  private readonly offers: StarCanReceiveTaskItem[] = [];
  /**
   * In the order of the manager's `teamTasks`, so an item's index is its place in this array.
   */
  private members: StarPeopleReceiveTaskItem[] = [];
  /**
   * May outlive its node, since a member's item destroys itself once its task is gone.
   */
  private selected: TaskItem | undefined;
  private isFinishing = false;
  /** The points of tasks that were finished as soon as the player accepted them. */
  private addedScore = 0;

  protected override onLoad(): void {
    this.ruleBtn.onClick(() => openRules(3));
    StarGetSpaceshipTaskInfoEvent.on(this.onSnapshot, this);
    StarViewTaskDetailsEvent.on(this.onLook, this);
    StarAcceptTaskEvent.on(this.onAccepted, this);
    StarRevokeTaskEvent.on(this.onRevoked, this);
    StarAbandonTaskEvent.on(this.onAbandoned, this);
    StarUpdateTaskEvent.on((index, slot) => this.offers[index]?.init(slot), this);
    OnDayPassedEvent.on(this.beginDay, this);
    bringTypedLetters();
    // Comes after the listeners, so that its answer finds them in place.
    void tasks.reqGetSpaceshipTaskInfo();
  }

  protected override onDestroy(): void {
    // Sent once, as a sum, when the page goes away. With nothing added there is no event.
    if (this.addedScore >= 1) StarFleetScoreUpdateEvent.emit(this.addedScore);
  }

  /** Asks again at midnight, since some counters begin anew. Does nothing when the week is over. */
  private readonly beginDay = mustKnow(async () => {
    const isOpen = StarFleetRankDataManager.instance.activityIsOpen();
    return !isOpen || tasks.reqGetSpaceshipTaskInfo();
  }, this);

  private onSnapshot(snapshot?: Snapshot): void {
    // No snapshot means that the request has failed. Offers from an earlier one stay, and the tip
    // appears only if there are none.
    this.noOffersTip.active = !snapshot && this.offers.length === 0;
    if (!snapshot) return;
    // Read before the slots are refilled, because the selected item may hold another task
    // afterwards.
    const lookedAt = this.selected?.task?.TaskId;
    for (const [index, slot] of tasks.refreshTasks.entries()) {
      this.offers[index] ??= offerItem(this.offerGrid, index);
      this.offers[index].init(slot);
    }
    this.showMembers();
    this.showCounters();
    // A finished task comes first. Otherwise the player stays with the task they were looking at,
    // or gets their own if that one is gone.
    if (snapshot.finishedTask?.TaskId) void this.finish(snapshot.finishedTask);
    else this.lookAt(lookedAt, tasks.myTask?.TaskId);
  }

  private onLook(index: number, state: StarTaskOngoingState, task: SpaceshipTask): void {
    if (this.isFinishing) return;
    this.details.init(state, task, index);
    // The index counts slots for an offer and places in the row for a taken task, so the state
    // picks the array.
    this.select((state === canReceive ? this.offers : this.members)[index]);
  }

  private async onAccepted(index: number, task?: SpaceshipTask, slot?: SpaceshipTask, isFinished?: boolean) {
    if (!task) return this.onFailed();
    if (slot) this.offers[index]?.init(slot);
    // The task is already done, so it is celebrated at once and gets no item in the row here.
    if (isFinished) {
      this.addedScore += task.Score;
      return this.finish(task);
    }
    this.details.init(start, task, index);
    this.showCounters();
    await this.wait(0.1);
    this.showMembers();
    this.members[0]?.showAnim();
    this.memberRow.scrollTo({ x: 0 }, 0.2);
    // Only now does the task have an item in the row, which can be highlighted. Looking at it also
    // gives the panel its place there instead of the slot number.
    this.lookAt(task.TaskId);
  }

  private onRevoked(index: number, slot?: SpaceshipTask): void {
    if (!slot) {
      this.onFailed();
      return;
    }
    this.offers[index]?.init(slot);
    // If the slot now waits, its ID is 0, which matches no item, and the panel is cleared.
    this.lookAt(slot.TaskId);
    this.showCounters();
  }

  private onAbandoned(_index: number, isDone?: boolean): void {
    if (!isDone) {
      this.onFailed();
      return;
    }
    // Without IDs this just clears the panel and the highlight, before the item leaves the row.
    this.lookAt();
    this.showMembers();
    this.showCounters();
  }

  /** Asks for all tasks again: a mate may have been quicker, or the step has worked and only its answer was lost. */
  private onFailed(): void {
    if (checkTasksOpen()) void tasks.reqGetSpaceshipTaskInfo();
  }

  private async finish(task: SpaceshipTask): Promise<void> {
    this.select(undefined);
    this.isFinishing = true;
    // The panel returns how long its animation takes, so the two stay in step.
    await this.wait(this.details.finishedAnim(task));
    // Must come before `lookAt`, which does nothing while this is set.
    this.isFinishing = false;
    this.lookAt(tasks.myTask?.TaskId);
    tell('任务已完成');
    this.showCounters();
  }

  /** Shows the first of these tasks that is on the console, or none. */
  private lookAt(...taskIds: (number | undefined)[]): void {
    if (this.isFinishing) return;
    const items = [...this.members, ...this.offers];
    // The order of the IDs decides: for 7 and 9, with only 9 on the console, 9 is taken. The check
    // of `id` keeps undefined and 0 from matching slots that have no offer.
    const [item] = taskIds.flatMap((id) => items.filter(({ task }) => id && task?.TaskId === id));
    this.details.defaultState();
    this.select(undefined);
    // Comes back through the event to `onLook`, which fills the panel and selects the item.
    item?.look();
  }

  private select(item: TaskItem | undefined): void {
    // The old item's node may be destroyed by now, and then there is nothing to untint.
    if (this.selected?.isValid) this.selected.uncheck();
    this.selected = item;
    item?.select();
  }

  /** Each task keeps its item, so none is doubled or lost, whatever the order of the answers. */
  private showMembers(): void {
    const { content } = this.memberRow;
    const before = this.members;
    // From A, B, C to the tasks C, A: the items of C and A are found again and slide to places 0
    // and 1, and B's item shrinks away. A task without an item gets a new one, already in its
    // place.
    this.members = tasks.teamTasks.map((task, position) => {
      const item =
        before.find((each) => each.task?.TaskId === task.TaskId) ?? memberItem(content, position, this.heads);
      item.init(task);
      item.updateIndex(position);
      return item;
    });
    // Runs after the new array is set, and hides whatever is no longer in it. Those items lose
    // their task and can't be found again by a later call.
    for (const item of before) if (!this.members.includes(item)) item.hideAnim();
    content.width = memberEdge(this.members.length);
    this.noMembersTip.active = this.members.length === 0;
  }

  private showCounters(): void {
    const counts = tasks.taskCfg;
    const lines = [
      `单人任务最高分数：${counts.TeamTaskMaxScore}`,
      `今日单人任务可撕毁：${counts.DailyRipCount}/${counts.DailyMaxRipCount}`,
      `星球任务完成次数：${counts.SingleTaskCount}/${counts.SingleTaskMaxCount}`,
      `我的任务完成次数：${counts.FinishCount}/${counts.FinishMaxCount}`,
    ];
    // Lines and labels are paired by index, so there must be a line for each label that the view
    // builds.
    for (const [index, label] of this.counters.entries()) label.text = lines[index]!;
  }
}
