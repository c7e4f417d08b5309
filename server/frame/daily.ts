/*
 * Stores each player's record with the game day of its last change. A record from another day
 * counts as absent, so a new day needs no clearing: `change` simply overwrites the old one.
 */
import type { Clock } from './clock';
import type { Store, Table } from './store';

/** Records that begin afresh every game day, one for each player. */
export class Daily<T extends object> {
  private readonly table: Table<{ day: string; record: T }>;

  constructor(
    store: Store,
    private readonly clock: Clock,
    name: string,
    private readonly fresh: T,
  ) {
    this.table = store.table(name);
  }

  /**
   * Without a record of today this gives a copy of `fresh`, unstored until `change` runs.
   */
  get(uid: string): T {
    const kept = this.table.get(uid);
    return kept?.day === this.clock.day ? kept.record : structuredClone(this.fresh);
  }

  /** The records of today, by player. */
  all(): [uid: string, record: T][] {
    return [...this.table.entries()].flatMap(([uid, { day, record }]) =>
      day === this.clock.day ? [[uid, record]] : [],
    );
  }

  change(uid: string, change: (record: T) => void): T {
    const record = this.get(uid);
    change(record);
    this.table.set(uid, { day: this.clock.day, record });
    return record;
  }
}
