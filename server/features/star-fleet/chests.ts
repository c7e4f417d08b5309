/*
 * Keeps track of which chests of a star fleet week each player has had, and pays them. During the
 * week a player claims chests one by one through claimBox, and after the close the chest of the
 * fleet's place through claimRank; whatever is left when the week ends goes out by mail.
 * Everything rests on one stored record per player, read through claimsOf and written through
 * change.
 */
import type { Item } from '#messages/common';
import { MailType } from '#schema/mails';
import type { Table } from '../../frame/store';
import type { Services } from '../../services/services';
import type { Seat, WeekListener } from './league';
import { chestsReached, dropOfRank } from './tables';

/** What a player has had, and seen, of one week. */
interface Claims {
  run: number;
  boxes: number[];
  hasRankChest: boolean;
  hasSeenChange: boolean;
}

const REASON = 'star fleet';

/** What a week pays each member: the chests on the track, and that of the fleet's place. */
export class Chests implements WeekListener {
  private readonly claims: Table<Claims>;

  constructor(private readonly services: Services) {
    this.claims = services.store.table('starFleet/claims');
  }

  /**
   * A record from an earlier week counts as empty, so a new week needs no clearing. Nothing is
   * stored until the first change.
   */
  claimsOf(uid: string, { run }: Seat): Claims {
    const kept = this.claims.get(uid);
    return kept?.run === run.id ? kept : { run: run.id, boxes: [], hasRankChest: false, hasSeenChange: false };
  }

  /** The drop of the fleet's place, from the close until it is claimed. */
  rankDropOf(uid: string, seat: Seat): number | undefined {
    // A fleet without points gets no chest for its place, whatever its rank.
    const { level, rank, score, nextLevel } = seat.team;
    return nextLevel && score > 0 && !this.claimsOf(uid, seat).hasRankChest ? dropOfRank(level, rank) : undefined;
  }

  /**
   * A box that does not exist, is not reached yet or has been claimed is missing from the
   * unclaimed ones, so all three give undefined and pay nothing.
   */
  claimBox(uid: string, seat: Seat, box: number): Item[] | undefined {
    const chest = this.unclaimed(uid, seat).find((each) => each.box === box);
    // The whole list is passed on, because change replaces a field and does not add to it.
    return chest && this.pay(uid, seat, chest.dropId, { boxes: [...this.claimsOf(uid, seat).boxes, box] });
  }

  claimRank(uid: string, seat: Seat): Item[] | undefined {
    const drop = this.rankDropOf(uid, seat);
    return drop ? this.pay(uid, seat, drop, { hasRankChest: true }) : undefined;
  }

  change(uid: string, seat: Seat, change: Partial<Claims>): void {
    this.claims.set(uid, { ...this.claimsOf(uid, seat), ...change });
  }

  closed(uid: string, { team }: Seat): void {
    const { players, mail } = this.services;
    // Relies on the team's next level being set by the time this is called.
    const values = { air_segment: team.level, air_inherit: team.nextLevel! };
    if (players.has(uid)) mail.send(uid, { type: MailType.FleetSeason, values });
  }

  ended(uid: string, seat: Seat): void {
    const { players, mail, wallet } = this.services;
    // A seat's uid may be unknown to the players, and then there is nobody to write to.
    if (!players.has(uid)) return;
    // The last entry is undefined if the place pays nothing or was claimed, and the next step
    // drops it.
    const drops = [...this.unclaimed(uid, seat).map(({ dropId }) => dropId), this.rankDropOf(uid, seat)];
    const gifts = drops.flatMap((drop) => (drop ? wallet.drop(drop) : []));
    mail.sendUnclaimed(uid, gifts);
  }

  private unclaimed(uid: string, seat: Seat) {
    const { boxes } = this.claimsOf(uid, seat);
    return chestsReached(seat.team.level, seat.team.score).filter(({ box }) => !boxes.includes(box));
  }

  private pay(uid: string, seat: Seat, drop: number, claimed: Partial<Claims>): Item[] {
    const { wallet } = this.services;
    // Recorded before the grant, so the chest already counts as claimed when the items arrive.
    this.change(uid, seat, claimed);
    return wallet.grant(uid, wallet.drop(drop), REASON);
  }
}
