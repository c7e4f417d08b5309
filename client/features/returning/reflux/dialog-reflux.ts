/*
 * Shows two mibos in costume and a button that asks for the `REFLUX` game and closes the dialog.
 */
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { Costume } from '../../costume/costume.api';

/** The costume of the first mibo, and of the other one. */
const [HOST, COMPANION] = [662, 663];

/** Offers a returning player a special level. */
export class DialogReflux extends UiDialogCloseable {
  miboList!: Mibo[];
  goBtn!: UiButton;
  private loadedNum = 0;

  protected override onLoad(): void {
    this.goBtn.onClick(() => {
      GoToGameTypeEvent.emit(GAMETYPE.REFLUX);
      this.close();
    });
    for (const [index, mibo] of this.miboList.entries()) {
      mibo.setSkin(use(Costume)?.getSkinName(index === 0 ? HOST : COMPANION) ?? '', () => this.jumpTogether());
    }
  }

  private jumpTogether(): void {
    // Each skin's callback counts once; the second makes both jump, so they start together. The
    // list must hold two, since with one nobody would jump.
    if (++this.loadedNum !== 2) return;
    for (const mibo of this.miboList) mibo.play('Jump1', 0);
  }
}
