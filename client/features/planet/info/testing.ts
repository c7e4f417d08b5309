import { pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import { entersLobby, joinsGuild, type Visit } from '../lobby/testing';

/** Taps one after the other, slower than any button's pause. */
export async function does({ taps, sees }: RunningGame, ...steps: string[]): Promise<void> {
  for (const step of steps) {
    await sees(step);
    await pass(1.1);
    await taps(step);
  }
}

/** Puts the player into a new guild, and goes from the hall to its info and on. */
export async function opensInfo(game: RunningGame, how: Visit = {}, ...steps: string[]) {
  const guild = joinsGuild(game, how);
  await entersLobby(game);
  await does(game, 'union_info_btn', ...steps);
  await pass(0.6);
  return guild;
}
