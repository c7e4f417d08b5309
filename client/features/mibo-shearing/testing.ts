import { pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import { UiDialog } from '#ui/dialog';
import { cutsFor, penOf } from '../../../server/features/shearing/testing';
import { MiboShearingMain } from './pen/mibo-shearing-main';
import { resConfig } from './shearing-config';

/** The options of a game on the first day of a hunt, with 50 pairs of scissors. */
export const huntDay = { activities: ['shearing'], with: ['shearer'], day: 28 };

export const opensPen = ({ open }: RunningGame): Promise<void> => open(resConfig.MiboShearingMain);

export const tapsWool = ({ taps }: RunningGame, [mibo, block]: readonly number[]): Promise<void> =>
  taps(`mibo-${mibo}/wool-${block}`);

/** The cuts that are still needed to find all rewards of these sizes. A size is 1, 2 or 4 blocks of wool. */
export const cutsLeft = ({ server, uid }: RunningGame, ...sizes: number[]) => cutsFor(penOf(server, uid), ...sizes);

/** Makes cuts, and confirms their rewards. */
export async function shears(game: RunningGame, cuts: readonly (readonly number[])[]): Promise<void> {
  for (const cut of cuts) {
    await tapsWool(game, cut);
    await pass(1);
    if (!(game.shown(UiDialog) instanceof MiboShearingMain)) await game.does('confirm');
  }
}
