/*
 * Fills in the dialog's words when it loads and ties each button to the address that the release
 * holds for its service. The address is looked up at the tap, so a later change to the release
 * still counts.
 */
import { release } from '#core/environment/release';
import { I18n } from '#core/text/i18n';
import { type Label, machine } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';

export type Service = keyof typeof release.community;

/** Leads players abroad to the game's pages on other services. */
export class CommunityPop extends UiDialogCloseable {
  title!: Label;
  text!: Label;
  buttons!: [service: Service, button: UiButton][];

  protected override onLoad(): void {
    this.title.text = I18n.instance.trans('community_title');
    this.text.text = I18n.instance.trans('community_text1');
    for (const [service, button] of this.buttons)
      button.onClick(() => machine().openAddress(release.community[service]));
  }
}
