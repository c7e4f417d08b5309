import type { RunningGame } from '#testing';
import { entersLobby, joinsGuild, type Visit } from '../lobby/testing';

/** Puts the player into a new guild, and goes from the hall to its info and on. */
export async function opensInfo(game: RunningGame, how: Visit = {}, ...steps: string[]) {
  const guild = joinsGuild(game, how);
  await entersLobby(game);
  await game.does('union_info_btn', ...steps);
  return guild;
}
