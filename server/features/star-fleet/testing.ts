import { SECOND } from '#schema/times';
import { putInGuild } from '../../services/guilds/prepared';
import { signboards } from '../../services/guilds/signboards';
import type { Services } from '../../services/services';
import { levelsIn } from './fleet';
import { addPoints } from './rigging';

export { addPoints, changeFleet, offerTask } from './rigging';

export interface Armada {
  level?: number;
  /** Of the player's fleet, then of each rival. */
  sizes?: readonly number[];
  /** In the same order; each is shared unevenly among its crew. */
  scores?: readonly number[];
  job?: 'chief' | 'admin' | 'member';
}

/** Empties the town but for the fleets of one room, whose residents wear different costumes and take no tasks. */
export function armada(
  services: Services,
  uid: string,
  { level = 1, sizes = [1], scores = [], job }: Armada = {},
): void {
  const { town, guilds, store } = services;
  let count = 0;
  const resident = () => town.script({ skin: 10 + count++, habits: { fleetTasks: false } }).uid;
  store.transaction(() => {
    town.empty();
    const ids = sizes.map((size, index) => {
      const { id } = putInGuild(services, resident(), { size: 1, ...(index > 0 && { name: signboards[index]!.name }) });
      levelsIn(store).set(id, level);
      for (let seat = index === 0 ? 2 : 1; seat < size; seat++) guilds.add(id, resident());
      return id;
    });
    const founder = guilds.get(ids[0]!)!.members[0]!.uid;
    putInGuild(services, uid, { id: ids[0], job: sizes[0] === 1 ? 'chief' : job });
    if (sizes[0] === 1) guilds.remove(founder);
    for (const [index, score] of scores.entries()) {
      const { members } = guilds.get(ids[index]!)!;
      const weights = members.map((_, seat) => 1 + ((seat * 3) % 5));
      const shares = weights.map((weight) => Math.floor((score * weight) / weights.reduce((sum, each) => sum + each)));
      shares[0]! += score - shares.reduce((sum, each) => sum + each);
      for (const [seat, member] of members.entries()) addPoints(services, member.uid, shares[seat]!);
    }
  });
}

/** In ms: when the present week closes for play, and when the next begins. */
export const weekEnd = ({ fleetWeeks }: Services): number => fleetWeeks.current!.closes * SECOND;
export const nextWeek = ({ fleetWeeks }: Services): number => fleetWeeks.current!.ends * SECOND;
