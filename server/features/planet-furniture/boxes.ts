import { PlanetDressUpDonateBoxInfo, PS2C_PlanetDressUpDonateAck } from '#messages/planet-furniture';
import { EObtainType } from '#schema/furniture';
import { DAY, SECOND } from '#schema/times';
import type { Connection } from '../../frame/sockets/connection';
import type { Table } from '../../frame/store';
import { piecesBy } from '../../services/guilds/catalogue';
import { type Guild, type Member, memberOf } from '../../services/guilds/guild';
import type { Homes } from '../../services/guilds/homes';
import { Tallies } from '../../services/guilds/tallies';
import type { Services } from '../../services/services';

/** In coins. The small gift is worth a point of contribution. */
export const GIFT = { small: 200, large: 2000 } as const;
export const DAILY_LIMIT = 2000;
export const TARGET = 100_000;
const COOLING_DAYS = 1;
/** How many gifts are kept for members who were away. */
const REMEMBERED = 120;

export interface Gift {
  userId: string;
  donation: number;
  /** In seconds. */
  donateTime: number;
}

interface Box {
  amount: number;
  gifts: Gift[];
}

/** Whether a member has been in the guild for long enough at a time, in seconds. */
export const mayGive = ({ joined }: Member, time: number): boolean => time - joined >= (COOLING_DAYS * DAY) / SECOND;

/** The guilds' donation boxes, each of which raises one piece after the other. */
export class Boxes {
  readonly given: Tallies;
  private readonly table: Table<Box>;
  /** By player: up to when they have seen gifts and new pieces, in seconds. */
  private readonly seen: Table<number>;

  constructor(
    private readonly services: Services,
    private readonly homes: Homes,
  ) {
    this.given = new Tallies(services, 'guildDonations');
    this.table = services.store.table('guildBoxes');
    this.seen = services.store.table('guildNewsSeen');
  }

  /** The piece that is being raised; 0 when the guild has them all. */
  raising(id: string): number {
    const owned = this.homes.of(id).owned.map((piece) => piece.id);
    return piecesBy(EObtainType.Donation, id).find((piece) => !owned.includes(piece)) ?? 0;
  }

  givenToday(id: string, uid: string): number {
    return this.given.get(id, uid, 'day').amount;
  }

  /** What happened before somebody joined is no news to them. */
  seenUntil(guild: Guild, uid: string): number {
    return Math.max(this.seen.get(uid) ?? 0, memberOf(guild, uid)?.joined ?? 0);
  }

  confirm(uid: string): number {
    return this.seen.update(uid, () => this.services.clock.seconds);
  }

  /** The box as a member sees it, with the gifts that are new to them. */
  infoFor(guild: Guild, uid: string): PlanetDressUpDonateBoxInfo {
    const { amount, gifts } = this.of(guild.id);
    const seen = this.seenUntil(guild, uid);
    return new PlanetDressUpDonateBoxInfo({
      currDonation: amount,
      targetDonation: TARGET,
      coolingPeriod: COOLING_DAYS,
      dailyLimitDonation: DAILY_LIMIT,
      currFurnitureId: this.raising(guild.id),
      donations: gifts.filter(({ donateTime }) => donateTime > seen),
    });
  }

  /** Takes a gift that is paid, and tells all in the lobby, and the donor wherever they are. */
  take(guild: Guild, gift: Gift, donor?: Connection): void {
    const { id } = guild;
    const { userId, donation, donateTime } = gift;
    const { amount, gifts } = this.of(id);
    const obtainFurnitureId = amount + donation >= TARGET ? this.raising(id) : 0;
    this.table.set(id, { amount: (amount + donation) % TARGET, gifts: [...gifts, gift].slice(-REMEMBERED) });
    if (obtainFurnitureId) this.homes.add(id, obtainFurnitureId, donateTime);
    this.given.add(id, userId, donation, donateTime * SECOND);
    this.services.guilds.addContribution(userId, donation / GIFT.small, donateTime * SECOND);
    for (const connection of new Set([...this.services.lobbies.visitors(id), ...(donor ? [donor] : [])])) {
      const own = {
        selfDailyDonation: this.givenToday(id, connection.uid),
        donateBoxInfo: this.infoFor(guild, connection.uid),
      };
      connection.send(new PS2C_PlanetDressUpDonateAck({ donateUid: userId, obtainFurnitureId, ...own }));
    }
  }

  /** For prepared guilds. */
  fill(id: string, amount: number): void {
    this.table.set(id, { ...this.of(id), amount });
  }

  private of(id: string): Box {
    return this.table.get(id) ?? { amount: 0, gifts: [] };
  }
}
