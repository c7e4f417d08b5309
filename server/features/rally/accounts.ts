/*
 * Keeps each player's score, claimed rewards and log as one stored record, and pays the rewards
 * out. Credit, claim, note and readLog write through change, which lays a few new fields over the
 * present record. Which rewards are open is never stored but worked out from score and claimed
 * ids, so the dots, claim and the closing mail agree.
 */
import type { Item } from '#messages/common';
import type { LogType } from '#messages/rally';
import type { Player } from '#rules/rally/ground';
import { ItemId } from '#schema/items';
import type { Table } from '../../frame/store';
import { aCostume, coins, type Gift, lackingBlocks } from '../../services/gifts';
import type { Services } from '../../services/services';

export const mushrooms = (count: number): Gift => ({ id: ItemId.Mushroom, count });

const MINER = 2870;
const LOG_LENGTH = 30;

const ladder: [score: number, gift: Gift][] = [
  [10, mushrooms(1)],
  [30, coins(100)],
  [50, lackingBlocks(1)],
  [100, mushrooms(1)],
  [150, lackingBlocks(1)],
  [300, coins(300)],
  [500, mushrooms(3)],
  [800, lackingBlocks(2)],
  [1200, coins(600)],
  [1800, mushrooms(5)],
  [2500, lackingBlocks(3)],
  [3500, coins(1500)],
  [5000, aCostume(MINER)],
];

/**
 * The ids are places in the ladder, counted from 1, and accounts store them: a step put in between
 * would shift what stored claims mean.
 */
export const scoreRewards = ladder.map(([score, gift], at) => ({ id: at + 1, score, gifts: [gift] }));

export interface Entry {
  type: LogType;
  /** The others whom it names. */
  enemies: Player[];
  award: number;
  isSuccess: boolean;
  /** In seconds. */
  ts: number;
}

interface Account {
  score: number;
  claimed: number[];
  /** The newest first. Residents keep none. */
  log: Entry[];
  hasLog: boolean;
}

/**
 * A score of 60 with reward 1 claimed leaves rewards 2 and 3, at 30 and 50.
 */
const unclaimed = ({ score, claimed }: Account) =>
  scoreRewards.filter((reward) => reward.score <= score && !claimed.includes(reward.id));

/** What everybody has won in the present run, and what has happened to them. */
export class Accounts {
  private readonly table: Table<Account>;

  constructor(private readonly services: Pick<Services, 'store' | 'wallet' | 'mail' | 'players'>) {
    this.table = services.store.table('rally/accounts');
  }

  of(uid: string): Account {
    // Whoever has no record yet reads as a fresh one. It is stored with the first change.
    return this.table.get(uid) ?? { score: 0, claimed: [], log: [], hasLog: false };
  }

  dotsOf(uid: string): { hasReward: boolean; hasLog: boolean } {
    const account = this.of(uid);
    return { hasReward: unclaimed(account).length > 0, hasLog: account.hasLog };
  }

  credit(uid: string, ingots: number): void {
    this.change(uid, ({ score }) => ({ score: score + ingots }));
  }

  /** Nothing for a reward that isn't reached, or was claimed. */
  claim(uid: string, rewardId: number): Item[] | undefined {
    const reward = unclaimed(this.of(uid)).find(({ id }) => id === rewardId);
    if (!reward) return undefined;
    // Marked before the grant, so that another claim of the same reward finds nothing open.
    this.change(uid, ({ claimed }) => ({ claimed: [...claimed, rewardId] }));
    return this.services.wallet.grant(uid, reward.gifts, 'rally');
  }

  note(uid: string, entry: Entry): void {
    // Credit has no such check: residents score like players, but get no log.
    if (!this.services.players.has(uid)) return;
    this.change(uid, ({ log }) => ({ log: [entry, ...log].slice(0, LOG_LENGTH), hasLog: true }));
  }

  readLog(uid: string): Entry[] {
    this.change(uid, () => ({ hasLog: false }));
    return this.of(uid).log;
  }

  /** The run is over: what wasn't claimed comes by mail. */
  close(): void {
    // The mail has to go before the table is cleared, since the open rewards follow from the
    // stored score.
    for (const [uid, account] of this.table.entries()) {
      const gifts = unclaimed(account).flatMap((reward) => reward.gifts);
      this.services.mail.sendUnclaimed(uid, gifts);
    }
    this.table.clear();
  }

  private change(uid: string, changes: (account: Account) => Partial<Account>): void {
    const account = this.of(uid);
    this.table.set(uid, { ...account, ...changes(account) });
  }
}
