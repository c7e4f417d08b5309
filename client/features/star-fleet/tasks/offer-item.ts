/*
 * Shows one slot of the grid in one of three states, each with its own box: an offer, a wait with
 * a countdown, or an empty place. `init` may be called again with each new state of the slot, and
 * first clears what the last one left running. When the wait is over, the slot asks the server for
 * its next offer, and goes on asking until an `init` brings an offer or a later time.
 */
import { checkTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { assets, type Label, Node, type Picture, type Sprite } from '#engine';
import { ESpaceshipTaskType, type SpaceshipTask } from '#messages/star-fleet';
import { stopCountdown } from '#ui/countdown';
import { UiButton } from '#ui/dialog';
import { picture, text } from '#ui/kit';
import { popIn } from '#ui/motion';
import { colours, texts } from '#ui/theme';
import { StarFleetDataManager } from '../data-manager';
import { StarTaskOngoingState } from '../events';
import { countDownTo } from './count-down-to';
import { TaskItem } from './task-item';

/** The twelve slots are laid out in this size, and scaled down so that all of them fit on the console. */
export const GRID = { width: 1037, height: 420, scale: 0.63 };
const SIZE = { width: 150, height: 196 };
const ASK_EVERY = 3;

/**
 * Shows the two largest units that matter: 2 hours, 5 minutes and 9 seconds give the 2 and the 5,
 * while 5 minutes and 9 seconds give the 5 and the 9.
 */
const clockText = (hours: number, minutes: number, seconds: number) =>
  (hours > 0 ? [hours, minutes] : [minutes, seconds]).map(checkTime).join(':');

/** Null for a kind of task that this version doesn't know. */
export const taskIcon = ({ TaskType }: SpaceshipTask): Picture | null =>
  TaskType && TaskType in ESpaceshipTaskType ? assets.picture(`star-fleet/task/image/type/${TaskType}`) : null;

/** One slot of the console: an offer, the wait for the next one, or nothing. */
export class StarCanReceiveTaskItem extends TaskItem {
  readonly state = StarTaskOngoingState.canReceive;
  icon!: Sprite;
  scoreLabel!: Label;
  timeLabel!: Label;
  waitBox!: Node;
  emptyBox!: Node;

  private isAsking = false;

  defaultInit(index: number): void {
    this.index = index;
    // Six slots to a row, with x as the middle of the slot. Index 8 is in column 2 of the lower
    // row: 21 + 338 + 75 = 434. The last column ends at 1016, which leaves the same margin of 21
    // as on the left.
    this.node.setPosition(21 + (index % 6) * 169 + SIZE.width / 2, index < 6 ? 107 : -107);
    for (const box of [this.bg, this.waitBox, this.emptyBox]) box.active = false;
  }

  init(task: SpaceshipTask): void {
    const { TaskId, RefreshTime } = task;
    // Compares with the old task, so it must come before the assignment. The first fill has no old
    // task and doesn't pop.
    if (TaskId && this.task && this.task.TaskId !== TaskId) popIn(this.bg);
    this.task = task;
    this.bg.active = TaskId !== 0;
    this.waitBox.active = !TaskId && RefreshTime !== 0;
    this.emptyBox.active = !TaskId && !RefreshTime;
    this.scoreLabel.text = `${task.Score}`;
    this.icon.picture = taskIcon(task);
    // A countdown left over from the last state would go on writing to the label, and would start
    // asking at its end.
    stopCountdown(this.timeLabel);
    this.timeLabel.text = '';
    // The time has passed but the slot is still waiting, so the server has to be asked. If asking
    // is already under way, it just goes on.
    if (this.waitBox.active && RefreshTime <= DateManager.instance.serverSeconds) {
      this.keepAsking();
      return;
    }
    this.isAsking = false;
    this.unschedule(this.ask);
    if (this.waitBox.active) countDownTo(this.timeLabel, RefreshTime, clockText, () => this.keepAsking());
  }

  private keepAsking(): void {
    // Each answer that still says "wait" leads back here through `init`. Without this check it
    // would ask again at once, and not at the set interval.
    if (this.isAsking) return;
    this.isAsking = true;
    this.ask();
    this.schedule(this.ask, ASK_EVERY);
  }

  private ask(): void {
    // The answer isn't used here. The list passes new slots to `init` when `StarUpdateTaskEvent`
    // arrives.
    void StarFleetDataManager.instance.reqUpdateTask(this.index);
  }
}

export function offerItem(parent: Node, index: number): StarCanReceiveTaskItem {
  const node = new Node({ name: `offer-${index}`, ...SIZE });
  const note = { size: 42, colour: colours.lilac };
  // Five angles over rows of six, so a sticker is never tilted like the one below it: index 0 gets
  // 2 and index 6 gets -2.
  const bg = picture(node, 'star-fleet/task/sticker', { name: 'task', angle: [2, -2, 1, -3, 3][index % 5] }).node;
  const icon = picture(bg, 'star-fleet/task/image/type/1', { name: 'icon', y: 32 });
  const scoreLabel = text(bg, '', { ...texts.heading, size: 50 }, { name: 'score', x: -10, y: -54 });
  const waitBox = picture(node, 'star-fleet/task/gap', { name: 'wait' }).node;
  text(waitBox, '待刷新', note, { y: 28 });
  const timeLabel = text(waitBox, '', { ...note, colour: colours.sun }, { name: 'time', y: -30 });
  const emptyBox = picture(node, 'star-fleet/task/gap', { name: 'empty' }).node;
  text(emptyBox, '暂无任务', note, { width: 100, wrap: true });
  node.add(UiButton);
  const item = node.add(StarCanReceiveTaskItem, { bg, icon, scoreLabel, waitBox, timeLabel, emptyBox });
  item.defaultInit(index);
  parent.addChild(node);
  return item;
}
