import { ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { openDialog } from '#ui/dialog';

/** True when the day of the match is over. Then the player is told so, and leaves. */
export function tellsNewDay(leave: () => void): boolean {
  const { instance } = DateManager;
  if (instance.getThisDate() === instance.getCurrentThisDate()) return false;
  openDialog(ResConfig.mapUpdate, { closeFun: leave }, { onLost: leave });
  return true;
}
