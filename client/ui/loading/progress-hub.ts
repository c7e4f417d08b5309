import { ResConfig } from '#core/res-config';
import { PopManagerNew } from '#ui/dialog';

/** Nobody can touch anything until `hideLoading`. */
export function showLoading(): void {
  PopManagerNew.instance.open(ResConfig.gameLoading);
}

export function hideLoading(): void {
  PopManagerNew.instance.close(ResConfig.gameLoading);
}
