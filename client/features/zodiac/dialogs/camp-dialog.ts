/*
 * Shared base of the dialogs that show one camp. `init` takes the camp from whoever opens the
 * dialog, and `showCamp` keeps the number, picture and name in step, so subclasses can read `camp`
 * as the player's current choice.
 */
import type { Label, Sprite } from '#engine';
import { GreetingDialog } from '#live/panel/greeting-dialog';
import { CAMPS } from '#schema/zodiac';
import type { UiButton } from '#ui/dialog';
import { type CampData, ZodiacCfg } from '../zodiac-cfg';
import type { ZodiacIcons } from '../zodiac-icons';

export class CampDialog extends GreetingDialog<CampData> {
  playBtn!: UiButton;
  iconSf!: ZodiacIcons;
  iconSp!: Sprite;
  nameTxt!: Label;
  protected camp = 0;

  override init({ index = 0 }: CampData = {}): void {
    this.showCamp(index);
  }

  /** The camps stand in a ring: after the last comes the first. */
  protected showCamp(camp: number): void {
    // Camps count from 1, the arrays from 0. With twelve camps, 0 becomes 12 and 13 becomes 1.
    this.camp = camp < 1 ? CAMPS.length : camp > CAMPS.length ? 1 : camp;
    this.iconSp.picture = this.iconSf.bigIconSfs[this.camp - 1]!;
    this.nameTxt.text = ZodiacCfg.names[this.camp - 1]!;
  }
}
