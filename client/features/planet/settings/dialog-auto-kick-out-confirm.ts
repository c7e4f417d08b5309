/*
 * Holds the callback that its opener passes through `init` and runs it only when the player
 * confirms.
 */
import type { Dialogs } from '#core/res-config';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ExitPlanetUIEvent } from '../planet.api';

declare module '#core/res-config' {
  interface Dialogs {
    autoKickOutConfirmPop: { confirmCallback: () => void };
  }
}

/** Asks before members who stay away are removed by themselves. */
export class DialogAutoKickOutConfirm extends UiDialogCloseable<Dialogs['autoKickOutConfirmPop']> {
  confirmBtn!: UiButton;

  private _confirmCallback: (() => void) | undefined;

  override init({ confirmCallback }: Dialogs['autoKickOutConfirmPop']): void {
    this._confirmCallback = confirmCallback;
  }

  protected override onLoad(): void {
    // Leaving the guild's screens closes the question unanswered.
    ExitPlanetUIEvent.on(this.close, this);
    // The callback runs before the dialog closes. Any other way of closing skips it, so nothing
    // changes.
    this.confirmBtn.onClick(() => {
      this._confirmCallback?.();
      this.close();
    }, SECOND);
  }
}
