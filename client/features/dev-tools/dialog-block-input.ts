import type { Dialogs } from '#core/res-config';
import type { UiButton } from '#ui/button/ui-button';
import { UiDialog } from '#ui/dialog';

const CLICKS = 4;
const SECONDS = 3;

/** Keeps all touches away from the game. With data it closes after some clicks, without data after some seconds. */
export class DialogBlockInput extends UiDialog<Dialogs['inputBlock']> {
  button!: UiButton;
  private clicks = 0;

  override init(data: Dialogs['inputBlock']): void {
    const hasData = Object.keys(data).length > 0;
    this.button.onClick(() => {
      if (hasData && ++this.clicks >= CLICKS) this.close();
    });
    this.unschedule(this.leave);
    if (!hasData) this.scheduleOnce(this.leave, SECONDS);
  }

  private readonly leave = (): void => this.close();
}
