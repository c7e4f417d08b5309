import { ItemId, ItemType } from '#schema/items';
import { coins, type Gift } from '../../services/gifts';
import type { Services } from '../../services/services';
import { COMFORT } from '../../services/wallet';

/** A day's gifts as they are for one player: what they own already has become coins, all in one sum. */
export function prizeFor({ costumes, blocks }: Services, uid: string, gifts: readonly Gift[]): Gift[] {
  const { owned } = blocks.of(uid);
  const isOwned = ({ id, type }: Gift) =>
    type === ItemType.skin ? costumes.has(uid, id) : type === ItemType.block && owned.includes(id);
  const worth = (gift: Gift) => (isOwned(gift) ? COMFORT : gift.id === ItemId.PlanetCoin ? (gift.count ?? 1) : 0);
  const sum = gifts.reduce((all, gift) => all + worth(gift), 0);
  return [...gifts.filter((gift) => worth(gift) === 0), ...(sum > 0 ? [coins(sum)] : [])];
}
