import { inTurn } from '../calls';
import { TEvent } from '../events/t-event';
import { getUserData } from '../save/save';

/** Reads and writes a record on the server. */
export interface Keeper<Values> {
  /** Rejects or gives nothing when the server has no answer. */
  read(): Promise<Partial<Values> | null>;
  /** Whether the server took the value. Rejects when it has no answer. */
  write<Key extends keyof Values>(key: Key, value: Values[Key]): Promise<boolean>;
  /** Called when a change didn't reach the server. It calls `sendRest` until that has worked. */
  later(): void;
}

interface Change<Values> {
  key: keyof Values;
  apply(values: Values): void;
  isTaken: boolean;
}

/**
 * A record that the server keeps for the player, while the player's other devices change it too. A change counts here
 * at once, and is sent on top of what the server has, one request after another. A change that the server refuses is
 * undone. One that doesn't reach it is sent again.
 */
export class ServerRecord<Values extends object> {
  /** Always the same object. */
  readonly values: Values;
  /** Values have changed, by the player or by an answer of the server. Listeners get the former ones. */
  readonly UpdateEvent = new TEvent<[before: Values]>();
  /** Whether the server has told the values. */
  isKnown = false;
  /** Hook: `net/` fills it. */
  keeper: Keeper<Values> = {
    read: async () => null,
    write: () => Promise.reject(new Error('Nobody keeps it yet')),
    later() {},
  };
  private kept: Values;
  private changes: Change<Values>[] = [];
  private player = '';
  private readonly queue = inTurn();

  constructor(private readonly fresh: Values) {
    this.values = { ...fresh };
    this.kept = { ...fresh };
  }

  /** Fetches all values. Those that the server doesn't name stay. False when the server has no answer. */
  read(): Promise<boolean> {
    this.meetPlayer();
    return this.inTurn(() => this.fetch());
  }

  /** Replaces a value, whatever the server has. True when the server took it. */
  set<Key extends keyof Values>(key: Key, value: Values[Key]): Promise<boolean> {
    const apply = (values: Values) => {
      values[key] = value;
    };
    return this.send({ key, apply, isTaken: false }, false);
  }

  /** Changes a part of a value and leaves the rest as the server has it. True when the server took it. */
  change<Key extends keyof Values>(key: Key, change: (value: Values[Key]) => Values[Key]): Promise<boolean> {
    const apply = (values: Values) => {
      values[key] = change(values[key]);
    };
    return this.send({ key, apply, isTaken: false }, true);
  }

  /** Sends lost changes again, on top of the server's latest values. False when it still can't be reached. */
  sendRest(): Promise<boolean> {
    return this.inTurn(async () => {
      if (this.changes.length > 0 && !(await this.fetch())) return false;
      while (this.changes[0]) await this.write(this.changes[0].key);
      return true;
    });
  }

  private async send(change: Change<Values>, isPart: boolean): Promise<boolean> {
    this.meetPlayer();
    this.changes.push(change);
    this.alter(change.apply);
    const isTaken = await this.inTurn(async () => {
      if (isPart && !this.isKnown && !(await this.fetch())) return false;
      // An earlier request may have sent this change too, or another player has logged in.
      return this.changes.includes(change) ? this.write(change.key) : change.isTaken;
    });
    if (this.changes.includes(change)) this.keeper.later();
    return isTaken;
  }

  /** Sends all waiting changes of a key in one request. */
  private async write(key: keyof Values): Promise<boolean> {
    const sent = this.changes.filter((each) => each.key === key);
    const value = this.values[key];
    const isTaken = await this.keeper.write(key, value);
    if (isTaken) this.kept[key] = value;
    for (const each of sent) each.isTaken = isTaken;
    this.changes = this.changes.filter((each) => !sent.includes(each));
    this.show();
    return isTaken;
  }

  private async fetch(): Promise<boolean> {
    const found = await this.keeper.read();
    if (!found) return false;
    Object.assign(this.kept, found);
    this.isKnown = true;
    this.show();
    return true;
  }

  private show(): void {
    this.alter((values) => {
      Object.assign(values, this.kept);
      for (const { apply } of this.changes) apply(values);
    });
  }

  private alter(change: (values: Values) => void): void {
    const before = { ...this.values };
    change(this.values);
    const keys = Object.keys(before) as (keyof Values)[];
    if (keys.some((key) => before[key] !== this.values[key])) this.UpdateEvent.emit(before);
  }

  /** Begins with a fresh record if another player has logged in. */
  private meetPlayer(): void {
    const player = getUserData().userID;
    if (player === this.player) return;
    this.player = player;
    this.kept = { ...this.fresh };
    this.changes = [];
    this.isKnown = false;
    this.show();
  }

  private inTurn(request: () => Promise<boolean>): Promise<boolean> {
    return this.queue(() => {
      // Another player may have logged in meanwhile.
      this.meetPlayer();
      return request();
    }).catch(() => false);
  }
}
