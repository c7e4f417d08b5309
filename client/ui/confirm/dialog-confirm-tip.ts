import { I18n } from '#core/text/i18n';
import type { Label, RichText } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';

export interface ConfirmTipData {
  title_str?: string;
  /** May have tags. */
  content?: string;
  /** Without words there is no such button. */
  ok_str?: string;
  cancel_str?: string;
  hideCancel?: boolean;
  hideClose?: boolean;
  ok_action?: () => void;
  /** Also called when the player closes the dialog by its cross. */
  cancel_action?: () => void;
  /** The dialog stays when a button is tapped. */
  isNotCloseWindow?: boolean;
}

/** Tells the player what went wrong, and asks whether to go on or to try again. */
export class DialogConfirmTip extends UiDialogCloseable<ConfirmTipData> {
  title!: Label;
  content!: RichText;
  ok!: Button;
  cancel!: Button;
  cross!: UiButton;

  private data: ConfirmTipData = {};
  /** Where the upper and the lower button stand. */
  private places = { upper: 0, lower: 0 };

  protected override onLoad(): void {
    this.places = { upper: this.ok.node.y, lower: this.cancel.node.y };
    this.ok.button.onClick(() => this.confirm(), SECOND);
  }

  override init(data: ConfirmTipData): void {
    this.data = data;
    this.closeCallBack = data.cancel_action;
    const say = (words: string) => I18n.instance.word(words);
    this.content.text = say(data.content ?? '');
    if (data.title_str) this.title.text = say(data.title_str);
    if (data.ok_str) this.ok.label.text = say(data.ok_str);
    if (data.cancel_str) this.cancel.label.text = say(data.cancel_str);
    this.cross.node.active = !data.hideClose;
    this.placeButtons(Boolean(data.ok_str), !data.hideCancel);
  }

  override close(): void {
    if (!this.data.isNotCloseWindow) super.close();
  }

  private confirm(): void {
    this.data.ok_action?.();
    this.close();
  }

  /** A button that is alone stands in the middle. */
  private placeButtons(ok: boolean, cancel: boolean): void {
    const { upper, lower } = this.places;
    const middle = (upper + lower) / 2;
    this.ok.node.set({ active: ok, y: cancel ? upper : middle });
    this.cancel.node.set({ active: cancel, y: ok ? lower : middle });
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    confirmTipPop: ConfirmTipData;
  }
}
