/*
 * Lets the player pick one of two genders and hands the pick to the opener's callback, without
 * saving anything itself. A tap marks a tile. Confirm then reports the gender and closes, or asks
 * for a choice if there is none.
 */
import { tell } from '#core/events/tell';
import type { Dialogs } from '#core/res-config';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { colours } from '#ui/theme';

declare module '#core/res-config' {
  interface Dialogs {
    personalChangeGenderPop: { onSetGender(gender: number): void };
  }
}

/** Asks the player for their gender. */
export class DialogChooseGenderPop extends UiDialogCloseable<Dialogs['personalChangeGenderPop']> {
  /** The buttons for the genders 1 and 2. */
  choices!: UiButton[];
  confirm!: Button;

  /**
   * 0 means that nothing is chosen, so confirm can simply test for a truthy value.
   */
  private gender = 0;

  protected override onLoad(): void {
    for (const [index, choice] of this.choices.entries()) choice.onClick(() => this.choose(index + 1), SECOND);
  }

  override init({ onSetGender }: Dialogs['personalChangeGenderPop']): void {
    this.choose(0);
    this.confirm.button.onClick(() => {
      if (!this.gender) return tell('请选择性别');
      onSetGender(this.gender);
      this.close();
    }, SECOND);
  }

  private choose(gender: number): void {
    this.gender = gender;
    // Gender 0 matches no tile, since index + 1 starts at 1, so `choose(0)` turns both white.
    for (const [index, { node }] of this.choices.entries())
      node.tint = index + 1 === gender ? colours.sun : colours.white;
    paintButton(this.confirm, gender ? 'coral' : 'white');
  }
}
