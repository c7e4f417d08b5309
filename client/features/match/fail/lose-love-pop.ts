/*
 * Runs the dialog that stands between a player and leaving the game. `init` fits the picture to
 * the kind of question, and the button for giving up tells the rest of the program and then closes
 * the dialog.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { events, type Node } from '#engine';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { LoseLoveData } from '../match.api';
import { GiveUpMatchEvent } from '../match.api';

/** Asks players who want to leave in the middle of a game whether they are sure. */
export class LoseLovePop extends UiDialogCloseable<LoseLoveData> {
  mibo!: ScatteredSpineSetter;
  reminder!: Node;
  giveUpBtn!: Button;

  protected override onLoad(): void {
    this.giveUpBtn.button.onClick(() => this.giveupBtnFunc(), SECOND);
  }

  override init({ popType }: LoseLoveData): void {
    // Kind 0 shows the reminder, with the mascot at -36 above it. Without the reminder its space
    // is free, and the mascot moves down to -84.
    this.reminder.active = popType === 0;
    this.mibo.node.y = popType === 0 ? -36 : -84;
    this.mibo.wear('own', 'Mahjong/1Lose2');
  }

  private giveupBtnFunc(): void {
    // Listeners learn that the match was given up before the main layer is asked for.
    GiveUpMatchEvent.emit();
    events.emit(EMITKEY.SHOWMAINLAYER);
    reportTACommon('give_up_game');
    this.close();
  }
}
