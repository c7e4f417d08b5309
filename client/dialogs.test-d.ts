import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import type { PopManagerNew } from '#ui/dialog';
import { SetupType } from './features/hall/hall.api';

/** A test for the compiler alone: it must refuse each of these. */
export function wrongCalls(dialogs: PopManagerNew): void {
  // @ts-expect-error: without its data
  dialogs.open(ResConfig.winPop);
  // @ts-expect-error: with that of another dialog
  dialogs.open(ResConfig.failPop, { showPopData: { setupType: SetupType.Common } });
  // @ts-expect-error: a misspelt field
  dialogs.open(ResConfig.nothingPop, { showPopData: { gameTyp: GAMETYPE.GAMEDAILY } });
  // @ts-expect-error: data for one that takes none
  dialogs.open(ResConfig.goldBlockHelpPop, { showPopData: { count: 1 } });
  // @ts-expect-error: a prefab that no feature has declared as a dialog
  dialogs.open(ResConfig.mainLayer);
}
