import {
  AllGiftNearByNtfInfo,
  AllUserNearByNtfInfo,
  GiftData,
  GiftStateChangeNtfInfo,
  NodeUserData,
  UserActionData,
  UserStateNtfInfo,
} from '#messages/world';
import type { Connection } from '../../frame/sockets/connection';
import type { Sockets } from '../../frame/sockets/sockets';
import type { Gifts, WorldGift } from './gifts';
import { around, coordOf, distance, keyOf, type Tile } from './terrain';
import type { Figures, Travellers } from './travellers';

const { Move, Online, Outline } = UserActionData.Action;
const { OwnerLess, Occupied } = GiftData.GiftState;

/** Who stands where, and who gets to see it: each player the nine tiles around them. */
export class Sight {
  /** The residents who stroll about. */
  readonly strollers = new Map<string, Tile>();
  /** The gifts that each connection was last told of, by tile. */
  private readonly told = new WeakMap<Connection, Map<string, WorldGift | undefined>>();

  constructor(
    private readonly sockets: Sockets,
    private readonly travellers: Travellers,
    private readonly gifts: Gifts,
    private readonly figures: Figures,
  ) {}

  /** The real players who are on the map. */
  get visitors(): { connection: Connection; tile: Tile }[] {
    return this.sockets.of('world').map((connection) => ({ connection, tile: this.travellers.of(connection.uid) }));
  }

  /** Who stands on a tile. A gift's owner comes first, and is there even while they are away. */
  peopleOn(tile: Tile): string[] {
    const owner = this.gifts.at(tile)?.owner;
    const players = this.visitors.flatMap((each) => (distance(each.tile, tile) === 0 ? each.connection.uid : []));
    const residents = [...this.strollers].flatMap(([uid, place]) => (distance(place, tile) === 0 ? uid : []));
    return [...new Set([...(owner ? [owner] : []), ...players, ...residents])];
  }

  /** An empty tile has a record too. */
  giftData(tile: Tile): GiftData {
    const gift = this.gifts.at(tile);
    if (!gift) return new GiftData({ curCoord: coordOf(tile) });
    const { giftUid, giftId, giftType, endTime, owner, forbidHelp = false } = gift;
    const holding = owner ? { giftState: Occupied, owner: this.figures.of(owner, tile) } : { giftState: OwnerLess };
    return new GiftData({ giftUid, giftId, giftType, endTime, forbidHelp, curCoord: coordOf(tile), ...holding });
  }

  /** Tells a player all that is around. */
  showAll(connection: Connection): void {
    const tiles = around(this.travellers.of(connection.uid));
    const usersOn = (tile: Tile) => this.peopleOn(tile).map((uid) => this.figures.of(uid, tile));
    const showData = tiles.map((tile) => new NodeUserData({ nodeCoord: coordOf(tile), users: usersOn(tile) }));
    // Gifts first: a client keeps everybody whom it knows as a gift's owner, even if the list of people lacks them.
    connection.send(new AllGiftNearByNtfInfo({ gifts: tiles.map((tile) => this.giftData(tile)) }));
    connection.send(new AllUserNearByNtfInfo({ showData }));
    this.told.set(connection, new Map(tiles.map((tile) => [keyOf(tile), this.gifts.at(tile)])));
  }

  /** Tells of the gifts that have come, gone or been taken since. */
  showGifts(connections = this.sockets.of('world')): void {
    for (const connection of connections) {
      const told = this.told.get(connection);
      for (const tile of around(this.travellers.of(connection.uid))) {
        if (!told?.has(keyOf(tile))) continue;
        const [before, gift] = [told.get(keyOf(tile)), this.gifts.at(tile)];
        if (before?.giftUid === gift?.giftUid && before?.owner === gift?.owner) continue;
        told.set(keyOf(tile), gift);
        connection.send(new GiftStateChangeNtfInfo({ gifts: this.giftData(tile) }));
        if (before?.owner && !this.peopleOn(tile).includes(before.owner))
          connection.send(this.action(before.owner, Outline, tile));
      }
    }
  }

  moved(uid: string, from: Tile, to: Tile): void {
    this.tellOthers(uid, Move, to, from);
  }

  came(uid: string, tile: Tile): void {
    this.tellOthers(uid, Online, tile);
  }

  left(uid: string, tile: Tile): void {
    if (!this.peopleOn(tile).includes(uid)) this.tellOthers(uid, Outline, tile);
  }

  /** A player's state, title or costume has changed. */
  changed(uid: string): void {
    const tile = this.travellers.of(uid);
    const showData = new UserActionData({ user: this.figures.own(uid), curCoord: coordOf(tile), actionType: Online });
    this.sockets.push('world', uid, new UserStateNtfInfo({ showData }));
    if (this.peopleOn(tile).includes(uid)) this.came(uid, tile);
  }

  private tellOthers(uid: string, actionType: number, to: Tile, from = to): void {
    for (const { connection, tile } of this.visitors) {
      if (connection.uid !== uid && Math.min(distance(tile, from), distance(tile, to)) <= 1)
        connection.send(this.action(uid, actionType, to, from));
    }
  }

  private action(uid: string, actionType: number, to: Tile, from = to): UserStateNtfInfo {
    const user = this.figures.of(uid, to);
    const showData = new UserActionData({ user, actionType, curCoord: coordOf(to), oldCoord: coordOf(from) });
    return new UserStateNtfInfo({ showData });
  }
}
