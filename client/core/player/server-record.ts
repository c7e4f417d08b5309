import { getUserData } from '../save/save';

/** Asks the server for such a record. */
export interface Keeper<Values> {
  /** Rejects or gives nothing when the server has no answer. */
  read(): Promise<Partial<Values> | null>;
  /** Whether the server took the value. Rejects when it has no answer. */
  write<Key extends keyof Values>(key: Key, value: Values[Key]): Promise<boolean>;
}

interface Change<Values> {
  key: keyof Values;
  apply(values: Values): void;
  isTaken: boolean;
}

/**
 * What the server keeps for the player under a few keys, while the player's other devices change it too. An own change
 * counts at once and goes to the server on top of what that has, one request after another. What the server refuses is
 * put back; what doesn't reach it goes along with the next change of that key.
 */
export class ServerRecord<Values extends object> {
  /** Always the same object. */
  readonly values: Values;
  /** Hook: `net/` fills it. */
  keeper: Keeper<Values> = { read: async () => null, write: () => Promise.reject(new Error('Nobody keeps it yet')) };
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
    return this.send({ key, apply, isTaken: false }, false);
  }

  /** Changes a part of a value and leaves the rest as the server has it. True when the server took it. */
  change<Key extends keyof Values>(key: Key, change: (value: Values[Key]) => Values[Key]): Promise<boolean> {
    const apply = (values: Values) => {
      values[key] = change(values[key]);
    };
    return this.send({ key, apply, isTaken: false }, true);
  }

  private send(change: Change<Values>, isPart: boolean): Promise<boolean> {
    const { key } = change;
    this.meetPlayer();
    this.changes.push(change);
    change.apply(this.values);
    return this.inTurn(async () => {
      if (isPart && !this.isRead && !(await this.fetch())) return false;
      // An earlier request may have taken it along, or its player is gone.
      if (!this.changes.includes(change)) return change.isTaken;
      const sent = this.changes.filter((each) => each.key === key);
      const value = this.values[key];
      const isTaken = await this.keeper.write(key, value);
      if (isTaken) this.kept[key] = value;
      for (const each of sent) each.isTaken = isTaken;
      this.changes = this.changes.filter((each) => !sent.includes(each));
      this.show();
      return isTaken;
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
