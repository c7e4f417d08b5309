import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { openDialog } from '#ui/dialog';
import { SetupType } from './features/hall/hall.api';

/** A test for the compiler alone: it must refuse each of these. */
export function wrongCalls(): void {
  // @ts-expect-error: without its data
  openDialog(ResConfig.winPop);
  // @ts-expect-error: with the data of another dialog
  openDialog(ResConfig.failPop, { setupType: SetupType.Common });
  // @ts-expect-error: a misspelt field
  openDialog(ResConfig.nothingPop, { gameTyp: GAMETYPE.GAMEDAILY });
  // @ts-expect-error: data for a dialog that takes none
  openDialog(ResConfig.goldBlockHelpPop, { count: 1 });
  // @ts-expect-error: a view that is no dialog
  openDialog(ResConfig.mainLayer);
  // @ts-expect-error: a queue for a dialog that doesn't wait
  openDialog(ResConfig.goldBlockHelpPop, {}, { queue: 'store' });
  // @ts-expect-error: a dialog that waits for its turn has no node yet
  openDialog(ResConfig.goldBlockHelpPop, {}, { inTurn: true }).node.destroy();
}
