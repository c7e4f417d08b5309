import type { Extras } from './extras';

type Value = boolean | number | string | readonly object[];
/** A function is asked each time, for switches that depend on the calendar or on the player. */
type Switch = Value | ((uid: string) => Value);

/** What the client is told to show. A switch that nobody adds keeps the client's own default; for most that is off. */
export class Switches {
  private readonly switches = new Map<string, Switch>();
  private readonly forced: Record<string, Value> = {};

  constructor(private readonly extras: Extras) {}

  /** Switches that aren't always on can be turned on with `--with`. */
  add(switches: Record<string, Switch>): void {
    for (const [name, value] of Object.entries(switches)) {
      if (this.switches.has(name)) throw new Error(`Two features have the switch ${name}.`);
      this.switches.set(name, value);
      if (value === false || typeof value === 'function')
        this.extras.offer(name, 'turns this switch on', () => this.force({ [name]: true }));
    }
  }

  /** For tests: these count from now on, whatever the features say. */
  force(values: Record<string, Value>): void {
    Object.assign(this.forced, values);
  }

  of(uid: string): Record<string, Value> {
    const told = [...this.switches].map(([name, value]) => [name, typeof value === 'function' ? value(uid) : value]);
    return { ...Object.fromEntries(told), ...this.forced };
  }
}
