import type { ESpaceshipTaskType } from '#messages/star-fleet';
import { Dice } from '../../frame/dice';
import { inTurn, type Run } from '../../services/calendar/run';
import { type Fleet, type Slot, sailorOf, type Task } from './fleet';
import { drawOffer, minutesFor, type Offer } from './offers';
import { segmentOf } from './tables';

export const SLOTS = 12;
const REFILL_SECONDS = 10 * 60;
/** No offer has the id of one from an earlier week. */
const IDS_A_WEEK = 100_000;

/** A fleet's offers and the tasks that its members have taken, at a moment that only moves on. It checks no rights. */
export class TaskBoard {
  /** In seconds. */
  now = 0;

  /** @param types The kinds of task that are open. */
  constructor(
    readonly fleet: Fleet,
    readonly run: Run,
    private readonly types: readonly ESpaceshipTaskType[],
  ) {}

  /** How many more tasks the guild may take. */
  get room(): number {
    const { level, tasksDone, taken } = this.fleet;
    return segmentOf(level).planetNumMax - tasksDone - taken.length;
  }

  get offers(): Offer[] {
    return this.fleet.slots.flatMap(({ offer }) => offer ?? []);
  }

  /** How many more a member may take. */
  chancesOf(uid: string): number {
    const used = (this.fleet.sailors[uid]?.chancesUsed ?? 0) + Number(this.taskOf(uid) !== undefined);
    return segmentOf(this.fleet.level).missionNum - used;
  }

  taskOf(uid: string): Task | undefined {
    return this.fleet.taken.find(({ ReceiveUserId }) => ReceiveUserId === uid);
  }

  slotOf(taskId: number): Slot | undefined {
    return this.fleet.slots.find(({ offer }) => offer?.TaskId === taskId);
  }

  /** Ends the tasks whose time has come, and fills the slots. */
  passTo(now: number): void {
    this.now = now;
    for (const task of this.fleet.taken) {
      if (task.doneAt !== undefined && task.doneAt <= now) this.finish(task, task.doneAt);
      else if (task.ExpireTime <= now) this.giveUp(task);
    }
    for (const slot of this.fleet.slots) {
      if (slot.offer ? !this.types.includes(slot.offer.TaskType) : slot.refillAt <= now) this.refill(slot);
    }
  }

  take(uid: string, slot: Slot): Task {
    const { now } = this;
    const ExpireTime = Math.min(now + 60 * minutesFor(slot.offer!.TaskType), this.run.closes);
    const task = { ...slot.offer!, ReceiveUserId: uid, Progress: 0, RefreshTime: now, ExpireTime };
    this.fleet.taken.push(task);
    Object.assign(slot, { offer: undefined, refillAt: now + REFILL_SECONDS });
    return task;
  }

  /** True when that finishes it. */
  setProgress(task: Task, progress: number): boolean {
    task.Progress = Math.min(progress, task.MaxProgress);
    if (progress >= task.MaxProgress) this.finish(task, this.now);
    return progress >= task.MaxProgress;
  }

  giveUp(task: Task): void {
    this.fleet.taken = this.fleet.taken.filter((each) => each !== task);
    sailorOf(this.fleet, task.ReceiveUserId).chancesUsed++;
  }

  /** Puts a new offer into a slot, or none while the guild may take no more. */
  refill(slot: Slot): void {
    const { fleet, run } = this;
    slot.offer = undefined;
    if (this.room <= 0) return;
    const id = inTurn(run.number, 1000) * IDS_A_WEEK + ++fleet.offersMade;
    slot.offer = drawOffer(id, fleet.level, this.types, new Dice('fleet offer', fleet.guildId, id));
  }

  private finish(task: Task, time: number): void {
    const { fleet } = this;
    this.giveUp(task);
    sailorOf(fleet, task.ReceiveUserId).score += task.Score;
    fleet.tasksDone++;
    fleet.updateTime = Math.max(fleet.updateTime, time);
  }
}
