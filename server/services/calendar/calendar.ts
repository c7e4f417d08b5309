import { EActivityStatus, type EActivityType } from '#messages/activity';
import { dayOf, timeOf } from '../../frame/days';
import type { Frame } from '../../frame/frame';
import type { Table } from '../../frame/store';
import type { Extras } from '../extras';
import { Activity, type Plan } from './activity';
import { idOf, type Phases, type Run, statusOf, type Times, timesFrom } from './run';

/** A run that no plan repeats. */
interface SingleRun extends Times {
  type: EActivityType;
}

/** Which activities run when. Its round has 56 days, and day 1 is Monday 2026-01-05. */
export class Calendar {
  /** For tests that need a run of an activity that no feature has, by its id. */
  readonly singles: Table<SingleRun>;
  private readonly activities: Activity[] = [];
  /** The latest run of each type, by player. */
  private readonly personal: Table<Record<number, Run>>;

  /** @param isOn Without it only those activities run that are asked for by name. */
  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock' | 'timers'>,
    private readonly extras: Extras,
    private readonly isOn: boolean,
  ) {
    this.singles = frame.store.table('activities');
    this.personal = frame.store.table('personalRuns');
  }

  /** The name is the one for `--with`. */
  add(name: string, plan: Plan): Activity {
    const activity = new Activity(this.frame, name, plan, this.isOn);
    this.extras.offer(name, 'opens this activity now', () => activity.openNow());
    for (const [variant, isWanted] of Object.entries(plan.variants ?? {}))
      this.extras.offer(variant, `opens such a run of ${name} now`, () => activity.openNow(isWanted));
    this.activities.push(activity);
    return activity;
  }

  /** For an activity that never ends. In tests it runs only when they name it, as all activities do. */
  always(name: string): Activity {
    return this.add(name, { effective: 56 });
  }

  /** Begins a run today that is listed for this player alone. */
  beginFor(uid: string, type: EActivityType, phases: Phases): Run {
    const runs = this.personal.get(uid) ?? {};
    const number = (runs[type]?.number ?? -1) + 1;
    const run = { type, number, id: idOf(type, number), ...timesFrom(this.frame.clock.dayNumber, phases) };
    this.personal.set(uid, { ...runs, [type]: run });
    return run;
  }

  /** The runs that are in Pre, Effective or Settle now, for everybody and for this player. */
  running(uid = ''): (Run & { type: EActivityType; status: EActivityStatus })[] {
    const runs: Run[] = [
      ...this.activities.flatMap(({ current }) => current ?? []),
      ...[...this.singles.entries()].map(([id, run]) => ({ ...run, id: Number(id), number: 0 })),
      ...Object.values(this.personal.get(uid) ?? {}),
    ];
    return runs.flatMap(({ type, ...run }) => {
      const status = statusOf(run, this.frame.clock.seconds);
      return type && status !== EActivityStatus.Default ? { ...run, type, status } : [];
    });
  }

  /** The run of a type that can be played now, be it for everybody or for this player. */
  effective(type: EActivityType, uid?: string): Run | undefined {
    return this.running(uid).find((run) => run.type === type && run.status === EActivityStatus.Effective);
  }

  /** Settles each day once, when it is over. After downtime it settles missed days before players get answers. */
  atMidnight(name: string, settle: (dayNumber: number) => void): void {
    const following = (time: number) => timeOf(dayOf(time) + 1);
    this.frame.timers.regular(`${name} midnight`, following, (time) => settle(dayOf(time) - 1));
  }
}
