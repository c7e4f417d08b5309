import type { RunningGame } from '#testing';
import { entersLobby, joinsGuild, type Visit } from '../lobby/testing';

/** Puts the player into a new guild, goes from the hall to the guild's info, and taps `steps` there. */
export async function opensInfo(game: RunningGame, how: Visit = {}, ...steps: string[]) {
  const guild = joinsGuild(game, how);
  await entersLobby(game);
  await game.does('union_info_btn', ...steps);
  return guild;
}
