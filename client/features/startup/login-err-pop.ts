/*
 * Fills the dialog that LoadLayer opens after a ban with its texts and the player's id, and ends
 * the game when ok is tapped.
 */
import { getUserData } from '#core/save/save';
import { I18n } from '#core/text/i18n';
import { type Label, scenes } from '#engine';
import { UiDialog } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { LoginErrData } from './startup.api';

/** Tells players whose account is banned to write to the support. */
export class LoginErrPop extends UiDialog<LoginErrData> {
  title!: Label;
  description!: Label;
  uid!: Label;
  ok!: Button;

  protected override onLoad(): void {
    this.ok.button.onClick(() => {
      scenes.end();
      this.close();
    });
  }

  override init({ uid }: LoginErrData): void {
    const text = (key: string) => I18n.instance.trans(key);
    this.title.text = text('login_err');
    this.description.text = text('login_err_email');
    this.ok.label.text = text('common_confirm');
    // The uid may be of another type than string. Then the saved player's id is shown.
    const known = typeof uid === 'string' ? uid : getUserData().userID;
    // An empty id leaves the line empty, instead of a caption with nothing after it.
    this.uid.text = known && I18n.instance.trans('用户ID:{0}', known);
  }
}
