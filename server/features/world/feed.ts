/*
 * Keeps a capped list of events per player and hands it out in pages. Adding an entry also puts
 * its id among the unread ones in the player's traveller record, so the two lists are written
 * together. Both run newest first, and the next id, the trimming and the paging rely on that
 * order.
 */
import { UserTrendData } from '#messages/world';
import { TrendEvent } from '#schema/world';
import type { Table } from '../../frame/store';
import type { Services } from '../../services/services';
import type { Travellers } from './travellers';

/** How many entries a feed keeps. */
const LENGTH = 200;
const CLAIMED = 1;

type Details = Partial<Pick<UserTrendData, 'name' | 'nickName' | 'headUrl' | 'awardInfo' | 'state'>>;
type Entry = Details & { id: number; eventId: TrendEvent; createTime: number };

/** What has happened to each player on the map, the newest first. */
export class Feed {
  private readonly table: Table<Entry[]>;

  constructor(
    private readonly services: Services,
    private readonly travellers: Travellers,
  ) {
    this.table = services.store.table('world/feeds');
  }

  add(uid: string, eventId: TrendEvent, details: Details): void {
    const entries = this.table.get(uid) ?? [];
    // Counts on from the newest entry, so ids keep rising after old entries are cut off: with 250
    // in front the next is 251.
    const id = (entries[0]?.id ?? 0) + 1;
    const entry = { id, eventId, createTime: this.services.clock.seconds, ...details };
    this.table.set(uid, [entry, ...entries].slice(0, LENGTH));
    this.travellers.change(uid, ({ unread }) => {
      unread.trend = [id, ...unread.trend].slice(0, LENGTH);
    });
  }

  /** Pages count from 1. */
  page(uid: string, number: number, size: number): UserTrendData[] {
    if (number < 1 || size < 1) return [];
    // Page 2 of size 20 is slice(20, 40); a page past the end is empty.
    const entries = (this.table.get(uid) ?? []).slice((number - 1) * size, number * size);
    return entries.map(({ id: _, ...entry }) => new UserTrendData(entry));
  }

  /** A player's real prizes have been handed over. */
  markClaimed(uid: string): void {
    const mark = (entry: Entry) => (entry.eventId === TrendEvent.gift ? { ...entry, state: CLAIMED } : entry);
    this.table.update(uid, (entries = []) => entries.map(mark));
  }
}
