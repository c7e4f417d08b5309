import type { Frame } from '../frame/frame';
import { Notice } from '../frame/notice';
import type { Table } from '../frame/store';

/** Things that are on only if somebody asks for them by name: `npm start -- --with race-car`, or `with` in a test. */
export class Extras {
  private readonly offers = new Map<string, { what: string; turnOn(): void }>();
  private readonly furniture = new Notice<[uid: string]>();
  /** Says what a feature gives the player on whom pictures are drawn: some mail, a guild, friends. */
  readonly furnishes = this.furniture.on;
  private readonly preparations = new Map<string, (uid: string) => void>();
  /** The preparations that each player has had in this run. */
  private readonly prepared: Table<true>;

  constructor(private readonly frame: Pick<Frame, 'store' | 'routes'>) {
    this.prepared = frame.store.memory();
    frame.routes.beforeEach((uid) => this.prepare(uid));
    this.offerPlayer('furnished', 'a player who has something of everything', (uid) => this.furnish(uid));
  }

  /** All names with what they do, as a text for people. */
  get list(): string {
    const names = [...this.offers.keys()].sort();
    const width = Math.max(...names.map(({ length }) => length));
    return names.map((name) => `  ${name.padEnd(width)}  ${this.offers.get(name)!.what}`).join('\n');
  }

  offer(name: string, what: string, turnOn: () => void): void {
    if (this.offers.has(name)) throw new Error(`Two features offer "${name}".`);
    this.offers.set(name, { what, turnOn });
  }

  /** Once it is turned on, each player is prepared before their next request. */
  offerPlayer(name: string, what: string, prepare: (uid: string) => void): void {
    this.offer(name, what, () => this.preparations.set(name, prepare));
  }

  turnOn(names: readonly string[]): void {
    const unknown = names.find((name) => !this.offers.has(name));
    if (unknown !== undefined) throw new UnknownExtra(`Nothing is called "${unknown}". There are:\n${this.list}`);
    for (const name of names) this.frame.store.transaction(this.offers.get(name)!.turnOn);
  }

  furnish(uid: string): void {
    this.frame.store.transaction(() => this.furniture.tell(uid));
  }

  private prepare(uid: string): void {
    for (const [name, prepare] of this.preparations) {
      if (this.prepared.get(`${name} ${uid}`)) continue;
      this.prepared.set(`${name} ${uid}`, true);
      prepare(uid);
    }
  }
}

/** Its message is shown to the person who typed the name. */
export class UnknownExtra extends Error {}
