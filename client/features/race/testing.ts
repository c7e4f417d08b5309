import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { answers, pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import { noGrants, takeGrants } from '../match/testing';
import { RaceDataManager } from './race-data-manager';

export const racing = { activities: ['race', 'sprint'] };
/** The options of a game with all four activities that have stations on the bar. */
export const crowded = { activities: [...racing.activities, 'cards', 'dragon-boat', 'shearing'] };

/** The server counts a daily game of the player, and the game hears its answer. */
export function reaches({ server, uid }: RunningGame, percent: number): void {
  const outcome = { uid, kind: 'daily', won: percent === 100, percent, blocks: 2 * percent } as const;
  const reply = server.store.transaction(() => server.gameEnded.tell(outcome));
  takeGrants(reply);
}

/** Like `reaches`, but the player also sees today's board. */
export async function seesBoard(game: RunningGame, percent: number): Promise<void> {
  reaches(game, percent);
  await RaceDataManager.instance.showRaceInfo(true);
  await answers();
}

/** Like `reaches`, but then the dialog of a win opens. That is the quickest way to the bar, whatever the percent. */
export async function endsGame(game: RunningGame, percent: number): Promise<void> {
  GameManager.instance.setGameType(GAMETYPE.GAMEDAILY);
  reaches(game, percent);
  await game.open(ResConfig.winPop, { ...noGrants, isPending: false, gameType: GAMETYPE.GAMEDAILY });
}

/** Confirms all dialogs until none has come for two seconds, and gives their names. */
export async function confirmsAll(game: RunningGame): Promise<string[]> {
  const seen: string[] = [];
  for (;;) {
    await pass(2);
    const name = ['block-package-pop', 'dialog-card-get', 'item-new-pop', 'topic-new-pop'].find(game.isSeen);
    if (!name) return seen;
    seen.push(name);
    await game.does(`${name}/confirm`);
  }
}
