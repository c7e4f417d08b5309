import { Dice } from '../../frame/dice';
import type { Services } from '../../services/services';

const RECOMMENDED = 12;

/** Whom a player might like: real players, the latest visitors first, then residents, who change each minute. */
export function recommend({ players, town, cards, friendships, clock }: Services, uid: string): string[] {
  const known = new Set([uid, ...friendships.of(uid)]);
  const real = players
    .all()
    .map((player) => cards.of(`${player.uid}`)!)
    .sort((one, other) => other.lastSeen - one.lastSeen);
  const { residents } = town;
  const first = new Dice('recommended', uid, Math.floor(clock.seconds / 60)).between(0, residents.length);
  return [...real, ...residents.slice(first), ...residents.slice(0, first)]
    .filter((each) => !known.has(each.uid))
    .slice(0, RECOMMENDED)
    .map((each) => each.uid);
}
