import type { Facts } from '../../services/cards';
import type { GameKind } from '../../services/game-ended';
import type { Services } from '../../services/services';

type Count = 'winCount' | 'topicCount' | 'mahjongWins' | 'worldWins';

const counts: Partial<Record<GameKind, Count>> = {
  daily: 'winCount',
  // On cards the levels of the theme event and the zodiac count as topic games, too.
  topic: 'topicCount',
  theme: 'topicCount',
  zodiac: 'topicCount',
  mahjong: 'mahjongWins',
  world: 'worldWins',
};

/** Notes for the players' cards what they have won, and when they were last here. */
export function keepRecords({ store, routes, clock, cards, gameEnded }: Services): void {
  const records = store.table<Partial<Pick<Facts, Count | 'lastSeen'>>>('records');
  cards.add(({ uid }) => records.get(uid));

  routes.beforeEach((uid) => {
    const record = records.get(uid);
    // Clients show only minutes.
    if (clock.seconds - (record?.lastSeen ?? 0) >= 60) records.set(uid, { ...record, lastSeen: clock.seconds });
  });

  gameEnded.on(({ uid, kind, won, bestBefore }) => {
    const count = counts[kind];
    // A board is the same all day, so it counts once.
    if (!count || !won || (kind !== 'mahjong' && kind !== 'world' && bestBefore === 100)) return;
    records.update(uid, (record) => ({ ...record, [count]: (record?.[count] ?? 0) + 1 }));
  });
}
