import { until } from '#engine/testing';
import { DAY } from '#schema/times';
import type { RunningGame } from '#testing';
import { DialogAnuualSummary2025 } from './dialog-annual-summary';

/** The options of a game in the middle of December. */
export const yearsEnd = { activities: ['turn-of-year'], clock: { time: new Date('2026-12-15T10:00').getTime() } };

/** Sets how many days ago the player came, and at which hour they last won. */
export function hadYear({ server, uid }: RunningGame, days: number, hour: number): void {
  const registered = server.clock.now - days * DAY;
  server.store.table<object>('players').update(uid, (player) => ({ ...player, registered }));
  const date = new Date(2026, 7, 9, hour, 5).getTime() / 1000;
  server.store
    .table('years')
    .set(`${uid} 2026`, { passCount: 128, bigWorldMoveStepCount: 3642, earliestPassDate: date, latestPassDate: date });
}

/** Opens the book, and turns to the page `last` or the first one after it. Gives the numbers of all pages seen. */
export async function readsTo(game: RunningGame, last: number): Promise<number[]> {
  await game.does('年度总结', '点击查看报告');
  const book = game.shown(DialogAnuualSummary2025);
  const seen = [1];
  while (seen.at(-1)! < last) {
    await game.taps('slide');
    await until(() => book.currentPage >= seen.at(-1)!);
    seen.push(book.currentPage + 1);
  }
  return seen;
}
