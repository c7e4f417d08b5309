import { I18n } from '#core/text/i18n';
import type { Label, Node } from '#engine';
import { type UiButton, UiDialog } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { texts } from '#ui/theme';

export interface CommonSecondaryData {
  title?: string;
  substanceStr?: string;
  confirmStr?: string;
  cancelStr?: string;
  hideConfirm?: boolean;
  hideCancel?: boolean;
  hideClose?: boolean;
  /** The picture beside the question: a mibo or a UFO. */
  showMascot?: boolean;
  showUfo?: boolean;
  /** Makes the first button white, for things that players shall not do lightly. */
  showWhiteOk?: boolean;
  confirmCb?: () => void;
  /** Also called when the player closes the dialog by its cross. */
  cancelCb?: () => void;
}

/** Texts of this many letters or more begin at the left. */
const LONG = 12;
/** More letters than these would take a fourth line, so they are smaller. */
const THREE_LINES = 39;

/** A question of the game itself: whether to leave, to give up, to send somebody away. */
export class DialogCommonSecondary extends UiDialog<CommonSecondaryData> {
  title!: Label;
  substance!: Label;
  mascot!: Node;
  ufo!: Node;
  confirm!: Button;
  cancel!: Button;
  cross!: UiButton;

  override init(data: CommonSecondaryData): void {
    const say = (words: string) => I18n.instance.word(words);
    const substanceStr = say(data.substanceStr ?? '');
    this.title.text = say(data.title ?? '确定吗?');
    this.substance.size = (substanceStr.length > THREE_LINES ? texts.note : texts.body).size;
    this.substance.text = substanceStr;
    this.substance.align = substanceStr.length < LONG ? 'centre' : 'left';
    this.confirm.label.text = say(data.confirmStr ?? '确定');
    this.cancel.label.text = say(data.cancelStr ?? '取消');
    this.confirm.node.active = !data.hideConfirm;
    this.cancel.node.active = !data.hideCancel;
    this.cross.node.active = !data.hideClose;
    this.mascot.active = Boolean(data.showMascot);
    this.ufo.active = Boolean(data.showUfo);
    paintButton(this.confirm, data.showWhiteOk ? 'white' : 'coral');
    this.confirm.button.onClick(() => this.answer(data.confirmCb));
    for (const button of [this.cancel.button, this.cross]) button.onClick(() => this.answer(data.cancelCb));
  }

  private answer(call?: () => void): void {
    call?.();
    this.close();
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    commonSecondaryPop: CommonSecondaryData;
    commonSecondaryPop2: CommonSecondaryData;
  }
}
