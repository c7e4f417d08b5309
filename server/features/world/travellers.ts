import { UserActiveData } from '#messages/world';
import { ItemId } from '#schema/items';
import type { WorldDynamicRedType, WorldReward } from '#schema/world';
import type { Table } from '../../frame/store';
import { areas } from '../../services/areas';
import type { Services } from '../../services/services';
import { titleRows } from './catalogue';
import type { Gifts } from './gifts';
import { coordOf, firstTile, type Tile } from './terrain';

/** Teleport cards for a newcomer. */
const FIRST_CARDS = 5;

/** The pages of the journal whose news the server counts. */
export const pages = ['trend', 'scenic', 'food', 'title'] as const satisfies (keyof typeof WorldDynamicRedType)[];
type Page = (typeof pages)[number];

/** What the map remembers of a player. */
export interface Traveller extends Tile {
  phone: string;
  steps: number;
  wins: number;
  helps: number;
  /** The areas that they have reached. */
  areas: number[];
  checkIns: number[];
  /** The title that they wear; 0 for none. */
  title: number;
  titles: number[];
  untoldTitles: number[];
  /** Costumes that they won themselves, and that their client hasn't shown yet. */
  collectAwards: number[];
  /** The same for what others won for them. */
  helped: { day: number; helper: string; prize: WorldReward }[];
  unread: Record<Page, number[]>;
}

const newcomer = (tile: Tile): Traveller => ({
  ...tile,
  phone: '',
  steps: 0,
  wins: 0,
  helps: 0,
  areas: [],
  checkIns: [],
  title: 0,
  titles: [],
  untoldTitles: [],
  collectAwards: [],
  helped: [],
  unread: { trend: [], scenic: [], food: [], title: [] },
});

/** The players who have been on the map. */
export class Travellers {
  private readonly table: Table<Traveller>;

  constructor(private readonly services: Services) {
    this.table = services.store.table('world/travellers');
  }

  /** A player who comes for the first time gets a place and some cards. */
  of(uid: string): Traveller {
    const { town, wallet } = this.services;
    const known = this.table.get(uid);
    if (known) return known;
    wallet.grant(uid, [{ id: ItemId.WorldMoveCard, count: FIRST_CARDS }]);
    return this.table.update(uid, () => newcomer(firstTile(uid, town.profile(uid)!.area)));
  }

  all(): Traveller[] {
    return [...this.table.entries()].map(([, traveller]) => traveller);
  }

  change(uid: string, change: (traveller: Traveller) => unknown): Traveller {
    const traveller = this.of(uid);
    change(traveller);
    this.table.set(uid, traveller);
    return traveller;
  }
}

/** One resident in three wears a title. */
export const residentTitle = ({ town }: Services, uid: string): number =>
  town.habit(uid, 'worldTitle', 0, (dice) => (dice.chance(1 / 3) ? dice.pick(titleRows()).id : 0));

/** Says what is seen of people on the map, real or resident. */
export class Figures {
  constructor(
    private readonly services: Services,
    private readonly travellers: Travellers,
    private readonly gifts: Gifts,
  ) {}

  /** What anybody may know. */
  of(uid: string, tile: Tile): UserActiveData {
    const { fid, nickName, avatar, area, skin, isResident } = this.services.town.profile(uid)!;
    const { BindGift, Complete } = UserActiveData.State;
    const residentState = () => (this.gifts.at(tile)?.owner === uid ? BindGift : Complete);
    return new UserActiveData({
      uid,
      fid,
      nikeName: nickName,
      icon: avatar,
      areaId: areas().get(area)?.id ?? 0,
      skin,
      title: isResident ? residentTitle(this.services, uid) : this.travellers.of(uid).title,
      curState: isResident ? residentState() : this.gifts.stateOf(uid),
      curCoord: coordOf(tile),
    });
  }

  /** With what only the players themselves may know. */
  own(uid: string): UserActiveData {
    const traveller = this.travellers.of(uid);
    const teleportTickets = this.services.wallet.count(uid, ItemId.WorldMoveCard);
    return Object.assign(this.of(uid, traveller), { phone: traveller.phone, teleportTickets });
  }
}
