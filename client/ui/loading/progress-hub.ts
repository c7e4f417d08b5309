import { OnDialogCloseEvent } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { openDialog, PopManagerNew } from '#ui/dialog';

/** What keeps the loading dialog open: connections that are being made, and `showLoading` for everything else. */
export const waiting = new Set<unknown>();

OnDialogCloseEvent.on(({ path }) => {
  if (path === ResConfig.gameLoading.path) waiting.clear();
});

/** Players can touch nothing until `hideLoading`. */
export function showLoading(): void {
  waiting.add(showLoading);
  openDialog(ResConfig.gameLoading);
}

export function hideLoading(): void {
  waiting.clear();
  PopManagerNew.instance.close(ResConfig.gameLoading);
}
