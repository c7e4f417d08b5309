import { DAY, SECOND } from '#schema/times';
import type { Clock } from '../frame/clock';
import type { Store, Table } from '../frame/store';

/** What a player bought last: the sku of a card, or the type of a bundle in the partner's app. */
interface Bought {
  card?: number;
  bundle?: number;
}

/** Until when players need no videos. The times of all cards and bundles add up. */
export class AdFree {
  private readonly times: Table<Bought & { end: number }>;

  constructor(
    store: Store,
    private readonly clock: Clock,
  ) {
    this.times = store.table('adFree');
  }

  /** `end` is in seconds, and 0 for a player who never had such a time. */
  of(uid: string): Bought & { end: number } {
    return this.times.get(uid) ?? { end: 0 };
  }

  add(uid: string, days: number, bought: Bought): void {
    const before = this.of(uid);
    const end = Math.max(before.end, this.clock.seconds) + (days * DAY) / SECOND;
    this.times.set(uid, { ...before, ...bought, end });
  }

  /** The record that the partner's app is told, if the player ever bought a bundle there. */
  bundleOf(uid: string): { type: number; end: number } | undefined {
    const { bundle, end } = this.of(uid);
    return bundle ? { type: bundle, end } : undefined;
  }
}
