import { pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import { rigWheel } from '../../../server/features/planet-wheel/draw';
import { entersLobby, joinsGuild } from '../planet/lobby/testing';

/** From the hall into a new guild, until the wheel can be turned. */
export async function opensWheel(game: RunningGame): Promise<void> {
  joinsGuild(game, { size: 2 });
  await entersLobby(game);
  await game.taps('幸运转盘/body');
  await game.sees('转一次');
  await pass(0.5);
}

/** Presses "plus" this many times, or "minus" for a negative number. */
export async function raises({ taps }: RunningGame, steps: number): Promise<void> {
  for (let step = 0; step < Math.abs(steps); step++) {
    await taps(steps > 0 ? 'odds/plus' : 'odds/minus');
    await pass(0.6);
  }
}

/** Begins a turn that ends on the cell of this id. */
export async function spinsTo({ server, uid, taps }: RunningGame, cell: number): Promise<void> {
  server.store.transaction(() => rigWheel(server, uid, cell));
  await taps('转一次');
}
