import { ClaimRewardAck, Item } from '#messages/common';
import type { ZongziAwardCfg } from '#schema/dragon-boat';
import { ItemId } from '#schema/items';
import { lazy } from '../../frame/lazy';
import type { Table } from '../../frame/store';
import { readTable } from '../../frame/tables';
import type { Run } from '../../services/calendar/run';
import type { Services } from '../../services/services';
import type { Boat } from './race-day';

/** By place: zongzi for each member who has scored, and vouchers for the guild. */
export const ZONGZI = [5, 3, 1];
const VOUCHERS = [3, 2, 1];
export const VOUCHERS_NEEDED = 25;
/** The furniture for the vouchers. A guild that has the first piece gets the second. */
const PIECES = [30015, 10013] as const;

const goals = lazy(() => readTable<ZongziAwardCfg>('data/gd_zongzi_award_data'));

/** What a player has won and claimed in one run. */
interface Purse {
  runId: number;
  zongzi: number;
  claimed: number[];
}

interface Box {
  runId: number;
  vouchers: number;
  piece: number;
}

/** How a day ended, for a player who hasn't seen it yet. */
interface Settlement {
  runId: number;
  boats: Boat[];
  zongzi: number;
  vouchers: number;
  isTold?: boolean;
}

/** What the races pay: zongzi open rewards for players, and vouchers become a piece of a guild's furniture. */
export class Prizes {
  private readonly purses: Table<Purse>;
  private readonly boxes: Table<Box>;
  private readonly unseen: Table<Settlement>;

  constructor(private readonly services: Services) {
    this.purses = services.store.table('dragonBoat/purses');
    this.boxes = services.store.table('dragonBoat/boxes');
    this.unseen = services.store.table('dragonBoat/settlements');
  }

  purseOf(uid: string, { id: runId }: Run): Purse {
    const kept = this.purses.get(uid);
    return kept?.runId === runId ? kept : { runId, zongzi: 0, claimed: [] };
  }

  hasTakenPart(uid: string, run: Run): boolean {
    return this.purses.get(uid)?.runId === run.id;
  }

  boxOf(guildId: string, { id: runId }: Run): Box {
    const kept = this.boxes.get(guildId);
    if (kept?.runId === runId) return kept;
    return { runId, vouchers: 0, piece: PIECES[this.services.homes.owns(guildId, PIECES[0]) ? 1 : 0] };
  }

  addZongzi(uid: string, run: Run, count: number): void {
    const purse = this.purseOf(uid, run);
    this.purses.set(uid, { ...purse, zongzi: purse.zongzi + count });
  }

  addVouchers(guildId: string, run: Run, count: number): void {
    const { homes } = this.services;
    const box = this.boxOf(guildId, run);
    box.vouchers = Math.min(VOUCHERS_NEEDED, box.vouchers + count);
    this.boxes.set(guildId, box);
    if (box.vouchers === VOUCHERS_NEEDED && !homes.owns(guildId, box.piece)) homes.add(guildId, box.piece);
  }

  /** Pays a room, whose boats are in the order of their places. */
  pay(run: Run, boats: Boat[]): void {
    for (const [place, boat] of boats.entries()) {
      const vouchers = boat.score > 0 ? VOUCHERS[place]! : 0;
      if (vouchers > 0) this.addVouchers(boat.guildId, run, vouchers);
      for (const { uid, score } of boat.crew) {
        if (!this.services.players.has(uid)) continue;
        const zongzi = score > 0 ? ZONGZI[place]! : 0;
        // Even 0 is noted: everybody who had a seat gets the reward that needs no zongzi.
        this.addZongzi(uid, run, zongzi);
        this.unseen.set(uid, { runId: run.id, boats, zongzi, vouchers });
      }
    }
  }

  /** How the latest day of this run ended. It is told until the player has surely heard it: an answer can be lost. */
  tellSettlement(uid: string, run: Run): Settlement | undefined {
    const settlement = this.unseen.get(uid);
    if (settlement?.runId !== run.id) return undefined;
    this.unseen.set(uid, { ...settlement, isTold: true });
    return settlement;
  }

  /** The player has heard how the day ended. */
  endSettlement(uid: string): void {
    if (this.unseen.get(uid)?.isTold) this.unseen.delete(uid);
  }

  claim(uid: string, run: Run, level: number): ClaimRewardAck {
    const { wallet } = this.services;
    const { Success, Fail, AlreadyClaimed } = ClaimRewardAck.AckCode;
    const purse = this.purseOf(uid, run);
    const goal = goals().find(({ rankLevel }) => rankLevel === level);
    if (!goal || goal.condition > purse.zongzi) return new ClaimRewardAck({ code: Fail });
    if (purse.claimed.includes(level)) return new ClaimRewardAck({ code: AlreadyClaimed });
    this.purses.set(uid, { ...purse, claimed: [...purse.claimed, level] });
    return new ClaimRewardAck({ code: Success, Item: coinsLast(wallet.grant(uid, wallet.drop(goal.levelAwardId))) });
  }

  /** Called when a run ends. */
  mailUnclaimed(run: Run): void {
    const { wallet, mail } = this.services;
    for (const [uid, { runId, zongzi, claimed }] of [...this.purses.entries()]) {
      if (runId !== run.id) continue;
      const left = goals().filter(({ rankLevel, condition }) => condition <= zongzi && !claimed.includes(rankLevel));
      const gifts = left.flatMap(({ levelAwardId }) => wallet.drop(levelAwardId));
      mail.sendUnclaimed(uid, gifts);
      this.purses.delete(uid);
    }
  }
}

/** Clients go by the first entry, and show only one entry of coins. So all coins become one entry, at the end. */
function coinsLast(items: Item[]): Item[] {
  const paid = items.filter((item) => item.ItemId === ItemId.PlanetCoin);
  const sum = paid.reduce((count, item) => count + item.ItemCount, 0);
  const others = items.filter((item) => !paid.includes(item));
  return paid[0] ? [...others, new Item({ ...paid[0], ItemCount: sum })] : others;
}
