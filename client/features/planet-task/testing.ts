import { pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import type { Outcome } from '../../../server/services/game-ended';
import { entersLobby, joinsGuild, type Visit } from '../planet/lobby/testing';

/** Ends a game on the server. Without `uid` it is the player's own. */
export function ends({ server, uid }: RunningGame, outcome: Partial<Outcome> & Pick<Outcome, 'kind'>): void {
  server.store.transaction(() => server.gameEnded.tell({ uid, won: !outcome.percent, ...outcome }));
}

/** Puts the player into a new guild whose other members do no tasks by themselves. */
export function joinsIdleGuild(game: RunningGame, visit?: Visit) {
  const guild = joinsGuild(game, visit);
  for (const { uid } of guild.members)
    if (uid !== game.uid) game.server.town.script({ uid, habits: { tasks: [], teamGames: [] } });
  return guild;
}

/** Members play this many games of the weekly task. Those who joined later play more. */
export function teamPlays(game: RunningGame, games: number): void {
  const { members } = game.server.guilds.of(game.uid)!;
  for (let at = 0; at < games; at++)
    ends(game, { uid: members[Math.floor(members.length * Math.sqrt(((at * 37) % 61) / 61))]!.uid, kind: 'fennix' });
}

export async function opensBoard(game: RunningGame): Promise<void> {
  await entersLobby(game);
  await game.taps('任务');
  await game.sees('个人任务');
  await pass(0.5);
}
