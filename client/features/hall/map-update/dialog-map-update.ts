import { EMITKEY } from '#core/events/emit-key';
import { MODULETYPE } from '#core/game/game-type';
import { events } from '#engine';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { MapUpdateData } from '../hall.api';

/** Sends players back to the hall when the day of their game is over. */
export class DialogMapUpdate extends UiDialog<MapUpdateData> {
  back!: UiButton;

  override init({ closeFun = endGame }: MapUpdateData): void {
    this.back.onClick(() => {
      closeFun();
      this.close();
    });
  }
}

function endGame(): void {
  events.emit(EMITKEY.SHOWMAINLAYER);
  events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);
}
