/*
 * Writes a guild's data into the labels and the experience bar of a sign; subclasses call `write`
 * with all values at once.
 */
import { bringTypedLetters } from '#core/text/typed-letters';
import { Component, type Label, type ProgressBar } from '#engine';

interface Lettering {
  name: string;
  planetId: string;
  members: number;
  capacity: number;
  level: number;
  exp: number;
  /** What the next level takes; 0 at the top. */
  need: number;
}

/** A sign with a guild's name, size and level. */
export class GuildSign extends Component {
  planetNameLabel!: Label;
  planetIdLabel!: Label;
  planetMemberAmountLabel!: Label;
  planetLevelLabel!: Label;
  planetExpLabel!: Label;
  planetExpProgress!: ProgressBar;

  protected write({ name, planetId, members, capacity, level, exp, need }: Lettering): void {
    bringTypedLetters();
    this.planetNameLabel.text = name;
    this.planetIdLabel.text = `ID:${planetId}`;
    this.planetMemberAmountLabel.text = `(${members}/${capacity})`;
    this.planetLevelLabel.text = `${level}级`;
    this.planetExpLabel.text = `${exp}/${need > 0 ? need : 'MAX'}`;
    // With exp 50 and need 200 the bar is at 0.25. An exp of 250 still reads 250/200, but the bar
    // stops at 1. A need of 0 gives a full bar without dividing by it.
    this.planetExpProgress.progress = need > 0 ? Math.min(exp / need, 1) : 1;
  }
}
