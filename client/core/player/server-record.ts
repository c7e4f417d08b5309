import { getUserData } from '../save/save';

/** Asks the server for such a record. */
export interface Keeper<Values> {
  /** Rejects or gives nothing when the server has no answer. */
  read(): Promise<Partial<Values> | null>;
  /** True when the server took the value. */
  write<Key extends keyof Values>(key: Key, value: Values[Key]): Promise<boolean>;
}

interface Change<Values> {
  key: keyof Values;
  apply(values: Values): void;
}

/**
 * What the server keeps for the player under a few keys, while the player's other devices change it too. An own change
 * counts at once and goes to the server on top of what that has: one request after another, and what wasn't taken goes
 * along with the next change of that key.
 */
export class ServerRecord<Values extends object> {
  /** Always the same object. */
  readonly values: Values;
  /** Hook: `net/` fills it. */
  keeper: Keeper<Values> = { read: async () => null, write: async () => false };
  private kept: Values;
  private changes: Change<Values>[] = [];
  private player = '';
  private isRead = false;
  private last = Promise.resolve(true);

  constructor(private readonly fresh: Values) {
    this.values = { ...fresh };
    this.kept = { ...fresh };
  }

  /** Fetches all values; those that the server doesn't name stay. False when it has no answer. */
  read(): Promise<boolean> {
    this.meetPlayer();
    return this.inTurn(() => this.fetch());
  }

  /** Puts a value in the place of whatever the server has. True when the server took it. */
  set<Key extends keyof Values>(key: Key, value: Values[Key]): Promise<boolean> {
    const apply = (values: Values) => {
      values[key] = value;
    };
    return this.send({ key, apply }, false);
  }

  /** Changes a part of a value and leaves the rest as the server has it. True when the server took it. */
  change<Key extends keyof Values>(key: Key, change: (value: Values[Key]) => Values[Key]): Promise<boolean> {
    const apply = (values: Values) => {
      values[key] = change(values[key]);
    };
    return this.send({ key, apply }, true);
  }

  private send(change: Change<Values>, isPart: boolean): Promise<boolean> {
    const { key } = change;
    this.meetPlayer();
    this.changes.push(change);
    change.apply(this.values);
    return this.inTurn(async () => {
      if (isPart && !this.isRead && !(await this.fetch())) return false;
      // An earlier request may have taken it along, or its player is gone.
      if (!this.changes.includes(change)) return true;
      const sent = this.changes.filter((each) => each.key === key);
      const value = this.values[key];
      if (!(await this.keeper.write(key, value))) return false;
      this.kept[key] = value;
      this.changes = this.changes.filter((each) => !sent.includes(each));
      return true;
    });
  }

  private async fetch(): Promise<boolean> {
    const found = await this.keeper.read();
    if (!found) return false;
    Object.assign(this.kept, found);
    this.show();
    this.isRead = true;
    return true;
  }

  private show(): void {
    Object.assign(this.values, this.kept);
    for (const { apply } of this.changes) apply(this.values);
  }

  /** Nothing that another player saw or chose counts for the one who is logged in now. */
  private meetPlayer(): void {
    const player = getUserData().userID;
    if (player === this.player) return;
    this.player = player;
    this.kept = { ...this.fresh };
    this.changes = [];
    this.isRead = false;
    this.show();
  }

  private inTurn(request: () => Promise<boolean>): Promise<boolean> {
    this.last = this.last
      .then(() => {
        // Somebody else may have logged in meanwhile.
        this.meetPlayer();
        return request();
      })
      .catch(() => false);
    return this.last;
  }
}
