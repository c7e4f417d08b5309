import type { Store, Table } from '../frame/store';

/** How many of each item the players own. */
export class Items {
  private readonly table: Table<Record<number, number>>;

  constructor(store: Store) {
    this.table = store.table('items');
  }

  of(uid: string): Record<number, number> {
    return this.table.get(uid) ?? {};
  }

  /** Adds items, or takes them when the count is negative. False when the player has too few. */
  add(uid: string, id: number, count: number): boolean {
    const owned = this.of(uid);
    const left = (owned[id] ?? 0) + count;
    if (left < 0) return false;
    this.table.set(uid, { ...owned, [id]: left });
    return true;
  }
}
