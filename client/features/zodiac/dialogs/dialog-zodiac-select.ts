/*
 * Turns the arrow buttons into steps through the camps, and hands the picked camp on to the
 * confirm dialog, where the player really joins.
 */
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { bounce } from '#ui/motion';
import { ZodiacCfg } from '../zodiac-cfg';
import { CampDialog } from './camp-dialog';

/** The player leafs through the camps, and picks one. */
export class DialogZodiacSelect extends CampDialog {
  leftBtn!: UiButton;
  rightBtn!: UiButton;

  protected override onLoad(): void {
    this.leftBtn.onClick(() => this.turn(-1));
    this.rightBtn.onClick(() => this.turn(1));
    this.playBtn.onClick(() => {
      this.close();
      openDialog(ZodiacCfg.popRes.confirm, { index: this.camp });
    }, SECOND);
  }

  private turn(by: number): void {
    // This may pass 0 or one more than the last camp, which `showCamp` wraps round.
    this.showCamp(this.camp + by);
    bounce(this.iconSp.node, { by: 1.06 });
  }
}
