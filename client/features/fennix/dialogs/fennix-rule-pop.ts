import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import { paintButton } from '#ui/kit';
import type { StartPrice } from '#ui/start-price';

interface RuleData {
  /** Without it the button only closes the dialog. */
  playFun?: () => void;
}

/** Explains the room and its prize, with a button that starts a game. */
export class FennixRulePop extends UiDialogCloseable<RuleData> {
  playBtn!: StartPrice;

  override init({ playFun }: RuleData = {}): void {
    const { start, priceBox } = this.playBtn;
    start.button.onClick(() => {
      playFun?.();
      this.close();
    }, 2 * SECOND);
    if (playFun) return;
    this.playBtn.enabled = false;
    priceBox.active = false;
    start.label.text = '知道了';
    paintButton(start, 'white', 'large');
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    fennixRulePop: RuleData;
  }
}
