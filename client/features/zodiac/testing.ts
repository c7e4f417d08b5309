import { pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import { ZodiacMgr } from './zodiac-mgr';

/** The options of a game on the first day of a run. */
export const zodiacDay = { activities: ['zodiac'], day: 7 };

/** The player joins a camp, and clears today's level. */
export async function clearsFor({ server, uid }: RunningGame, camp: number): Promise<void> {
  await ZodiacMgr.instance.reqJoin(camp);
  server.store.transaction(() => server.gameEnded.tell({ uid, kind: 'zodiac', won: true }));
}

/** Opens the ranking, and waits until its bars have grown. */
export async function opensRanking(game: RunningGame): Promise<void> {
  await game.does('生肖排行/body');
  await game.sees('container/camp');
  await pass(2.6);
}
