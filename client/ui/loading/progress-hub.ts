import { ResConfig } from '#core/res-config';
import { openDialog, PopManagerNew } from '#ui/dialog';

/** Nobody can touch anything until `hideLoading`. */
export function showLoading(): void {
  openDialog(ResConfig.gameLoading);
}

export function hideLoading(): void {
  PopManagerNew.instance.close(ResConfig.gameLoading);
}
