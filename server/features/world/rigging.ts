import { randomUUID } from 'node:crypto';
import type { Services } from '../../services/services';
import { GIFT_LIFE, Gifts, giftTypeOf, laidGifts, type WorldGift } from './gifts';
import { around, isPlain, keyOf, type Tile } from './terrain';
import { type Traveller, Travellers } from './travellers';

/** For tests and prepared players. */

/** A tile with plain ones all around it, the first from one on eastwards. */
export function meadow(from: Tile = { x: 9000, y: 8000 }): Tile {
  return around(from).every(isPlain) ? from : meadow({ ...from, x: from.x + 1 });
}

/** Puts a gift on a tile, in place of what would lie there; 0 keeps the tile empty. An owner has to be a resident. */
export function layGift(
  services: Services,
  { x, y }: Tile,
  giftId: number,
  how: Partial<Pick<WorldGift, 'owner' | 'forbidHelp' | 'endTime'>> = {},
): string {
  const giftUid = randomUUID();
  const endTime = services.clock.seconds + GIFT_LIFE;
  laidGifts(services).set(keyOf({ x, y }), { x, y, giftUid, giftId, giftType: giftTypeOf(giftId), endTime, ...how });
  return giftUid;
}

/** Gives a player today's gift, on the tile where they stand. With `isWon` it counts as won, but pays no prize. */
export function holdGift(services: Services, uid: string, giftId: number, { isWon = false } = {}): void {
  const gifts = new Gifts(services, () => 0);
  const tile = rigTraveller(services, uid);
  layGift(services, tile, giftId);
  gifts.release(uid);
  gifts.hold({ ...gifts.at(tile)!, owner: uid });
  gifts.change(gifts.claimOf(uid)!, { isWon });
}

/** Changes what the map remembers of a player, who sees it at the next login. Gives the whole record. */
export const rigTraveller = (services: Services, uid: string, changes: Partial<Traveller> = {}): Traveller =>
  new Travellers(services).change(uid, (traveller) => Object.assign(traveller, changes));
