import { EActivityStatus, type EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { dayOf } from '../../frame/days';
import type { Frame } from '../../frame/frame';
import type { Table } from '../../frame/store';
import { idOf, type Phases, type Run, statusOf, type Times, timesFrom } from './run';

/** How an activity repeats. */
export interface Plan extends Phases {
  /** With a type, its runs are listed for the client. */
  type?: EActivityType;
  /** The day of the calendar's round on which a run begins, with Pre if it has that; 1 when left out. */
  from?: number;
  /** Days from one run to the next; without a gap when left out. */
  every?: number;
  /** Gives a run's id by its number, in place of the usual one. It must be below 1000, where the usual ids begin. */
  id?(number: number): number;
  /** More names for `--with`. Each opens a run for which it is true. */
  variants?: Record<string, (run: Run) => boolean>;
}

/** How many runs ahead a variant is looked for. */
const FARTHEST = 1000;

/** An activity on the calendar. Its runs follow from its plan; only those that were opened early are stored. */
export class Activity {
  private readonly every: number;
  private readonly early: Table<Times>;
  private readonly settlements: { replan(): void }[] = [];

  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock' | 'timers'>,
    readonly name: string,
    private readonly plan: Plan,
    private isOn: boolean,
  ) {
    const length = (plan.pre ?? 0) + plan.effective + (plan.settle ?? 0);
    this.every = plan.every ?? length;
    // Hours are fractions, whose sums are not exact.
    if (length - this.every > 1e-6) throw new Error(`The runs of ${name} overlap.`);
    this.early = frame.store.table(`calendar/${name}`);
  }

  /** The run that is in Pre, Effective or Settle now. */
  get current(): Run | undefined {
    const { now, seconds } = this.frame.clock;
    return this.around(now).find((run) => statusOf(run, seconds) !== EActivityStatus.Default);
  }

  /** The run that can be played now. */
  get effective(): Run | undefined {
    return this.status === EActivityStatus.Effective ? this.current : undefined;
  }

  get status(): EActivityStatus {
    const run = this.current;
    return run ? statusOf(run, this.frame.clock.seconds) : EActivityStatus.Default;
  }

  /** Any run, past or to come. */
  run(number: number): Run {
    const { type, from = 1, id } = this.plan;
    const times = this.early.get(`${number}`) ?? timesFrom(from + number * this.every, this.plan);
    return { type, number, id: id?.(number) ?? (type ? idOf(type, number) : number), ...times };
  }

  /** Settles each run once, when play closes or the run ends. After downtime it does so before players get answers. */
  when(moment: 'closes' | 'ends', settle: (run: Run) => void): void {
    const at = (run: Run) => run[moment] * SECOND;
    const following = (after: number) =>
      Math.min(...this.around(after).flatMap((run) => (at(run) > after ? at(run) : [])));
    const settlement = this.frame.timers.regular(`${this.name} ${moment}`, following, (time) => {
      for (const run of this.around(time)) if (at(run) === time) settle(run);
    });
    this.settlements.push(settlement);
  }

  /** Sees to it that a run can be played now. If none can, the next one is moved to today, and so keeps its id. */
  openNow(isWanted: (run: Run) => boolean = () => true): void {
    const { now, seconds, dayNumber } = this.frame.clock;
    this.isOn = true;
    if (!this.effective || !isWanted(this.effective)) {
      const coming = Array.from({ length: FARTHEST }, (_, ahead) => this.run(this.numberAt(now) + ahead));
      const run = coming.find((each) => each.opens > seconds && isWanted(each));
      if (!run) throw new Error(`${this.name} has no such run.`);
      this.early.set(`${run.number}`, timesFrom(dayNumber - (this.plan.pre ?? 0), this.plan));
    }
    for (const settlement of this.settlements) settlement.replan();
  }

  /** The runs around a time. Those that were opened early come first, so they hide the ones that they overlap. */
  private around(time: number): Run[] {
    if (!this.isOn) return [];
    const early = [...this.early.entries()].map(([number]) => Number(number)).reverse();
    const planned = Array.from({ length: 4 + early.length }, (_, index) => this.numberAt(time) - 2 + index);
    return [...new Set([...early, ...planned])].map((number) => this.run(number));
  }

  /** The number of the last run that is planned to begin by the end of that day. */
  private numberAt(time: number): number {
    return Math.floor((dayOf(time) - Math.floor(this.plan.from ?? 1)) / this.every);
  }
}
