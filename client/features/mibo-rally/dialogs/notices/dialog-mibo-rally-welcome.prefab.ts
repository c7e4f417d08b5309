/*
 * Shows the invitation to the rally and tells the caller through `closeCb` whether the player is
 * joining. The start button and the close button both end in `close`, which reads `isJoining` for
 * the answer and the report.
 */
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { button, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { reportRally } from '../../rally-res';
import { chineseConfig } from '../../rally-texts';
import { crate, drawn, rallyDialog } from '../frames';

interface WelcomeData {
  closeCb?: (isJoining: boolean) => void;
}

/** Invites the player to a rally that has opened. */
export class DialogMiboRallyWelcome extends UiDialogCloseable<WelcomeData> {
  startBtn!: UiButton;
  private closeCb: WelcomeData['closeCb'];
  private isJoining = false;

  override init({ closeCb }: WelcomeData): void {
    this.closeCb = closeCb;
    this.startBtn.onClick(() => {
      // Must be set before `close`, which would otherwise answer false and report a refusal.
      this.isJoining = true;
      this.close();
    });
    reportRally({ activepage: 1 });
  }

  override close(): void {
    // The start button gives `closeCb(true)` and `mainpage: 2`; the cross gives `closeCb(false)`
    // and `activepage: 2`.
    this.closeCb?.(this.isJoining);
    reportRally(this.isJoining ? { mainpage: 2 } : { activepage: 2 });
    super.close();
  }
}

export default rallyDialog(() => {
  const { node, panel, close } = crate('welcome', chineseConfig.title, 650, 790);
  drawn(panel, 'poster', { y: 141 });
  text(panel, '四个星球来拔河！\n派出小咪波拉元宝，攒元宝换大奖', texts.line, { y: -116 });
  const startBtn = button(panel, '立即参与', { size: 'large', y: -260 }).button;
  return node.add(DialogMiboRallyWelcome, { popNode: panel, closeBtnArray: [close], startBtn }).node;
});
