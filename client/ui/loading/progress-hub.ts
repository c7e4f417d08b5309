import { OnDialogCloseEvent } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { openDialog, PopManagerNew } from '#ui/dialog';

/** Those who need the one loading dialog: connections on their way, and whoever else holds players back. */
export const waiting = new Set<unknown>();

OnDialogCloseEvent.on(({ path }) => {
  if (path === ResConfig.gameLoading.path) waiting.clear();
});

/** Nobody can touch anything until `hideLoading`. */
export function showLoading(): void {
  waiting.add(showLoading);
  openDialog(ResConfig.gameLoading);
}

export function hideLoading(): void {
  waiting.clear();
  PopManagerNew.instance.close(ResConfig.gameLoading);
}
