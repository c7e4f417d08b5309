import { timeOf } from '../../frame/days';
import { putInGuild } from '../../services/guilds/prepared';
import type { Services } from '../../services/services';

/** Ends a player's daily game at this percent, without a client. */
export function scores({ store, gameEnded }: Services, uid: string, percent: number): void {
  store.transaction(() => gameEnded.tell({ uid, kind: 'daily', won: percent === 100, percent }));
}

/**
 * Leaves in the town only the player's guild and up to two rivals, of these sizes. Their residents wear different
 * costumes. On each day they have played the same before anybody looks.
 */
export function regatta(services: Services, uid: string, [own = 1, ...rivals]: readonly number[]): void {
  const { town, guilds, clock, store } = services;
  let count = 0;
  const resident = (percent: number): string => {
    const game = { time: timeOf(clock.dayNumber), percent, fail: 0 };
    return town.script({ skin: 10 + 3 * count++, habits: { game } }).uid;
  };
  store.transaction(() => {
    town.empty();
    for (const [index, size] of rivals.entries()) {
      const { id } = putInGuild(services, resident(100), { size: 1, name: ['薄荷汽水队', '晚风与荷花的星球'][index] });
      for (let seat = 1; seat < size; seat++) guilds.add(id, resident((seat * 37) % (90 - 20 * index)));
    }
    const { id } = putInGuild(services, uid, { size: 1 });
    for (let seat = 1; seat < own; seat++) guilds.add(id, resident([0, 100, 80, 30, 100, 60][seat % 6]!));
  });
}
