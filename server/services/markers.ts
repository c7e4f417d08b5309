import type { Store, Table } from '../frame/store';

/** Things that wait to be shown to a player once. The client takes a marker away when it has done so. */
export class Markers {
  private readonly table: Table<Record<string, number>>;

  constructor(store: Store) {
    this.table = store.table('markers');
  }

  of(uid: string): Record<string, number> {
    return this.table.get(uid) ?? {};
  }

  has(uid: string, key: string): boolean {
    return key in this.of(uid);
  }

  set(uid: string, key: string): void {
    this.table.set(uid, { ...this.of(uid), [key]: 1 });
  }

  remove(uid: string, key: string): void {
    const { [key]: _, ...rest } = this.of(uid);
    this.table.set(uid, rest);
  }
}
