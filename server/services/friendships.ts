import { Notice } from '../frame/notice';
import type { Store, Table } from '../frame/store';

export const MAX_FRIENDS = 100;

/** Who is whose friend, by user ids. A friendship begins and ends for both. */
export class Friendships {
  private readonly table: Table<string[]>;
  private readonly beginnings = new Notice<[one: string, other: string]>();
  private readonly endings = new Notice<[one: string, other: string]>();
  /** Listeners hear of each friendship once, with the two in any order. */
  readonly onBegin = this.beginnings.on;
  readonly onEnd = this.endings.on;

  constructor(store: Store) {
    this.table = store.table('friends');
  }

  /** The oldest friendship first. */
  of(uid: string): string[] {
    return this.table.get(uid) ?? [];
  }

  are(one: string, other: string): boolean {
    return this.of(one).includes(other);
  }

  isFull(uid: string): boolean {
    return this.of(uid).length >= MAX_FRIENDS;
  }

  /** Neither asks the two nor checks the limit. */
  begin(one: string, other: string): void {
    if (this.are(one, other)) return;
    this.table.set(one, [...this.of(one), other]);
    this.table.set(other, [...this.of(other), one]);
    this.beginnings.tell(one, other);
  }

  /** False when they weren't friends. */
  end(one: string, other: string): boolean {
    if (!this.are(one, other)) return false;
    this.forget(one, other);
    this.forget(other, one);
    this.endings.tell(one, other);
    return true;
  }

  private forget(uid: string, friend: string): void {
    this.table.update(uid, (friends = []) => friends.filter((each) => each !== friend));
  }
}
