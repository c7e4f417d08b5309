/*
 * Explains in three steps how to allow access to the circle's data, and leaves the action itself
 * to the caller. The caller passes `onConfirm` when it opens the dialog, and the large button runs
 * it.
 */
import { prefab } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

interface AuthGuideData {
  onConfirm?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    gameCircleTaskAuthGuidePop: AuthGuideData;
  }
}

/** Shows which switch of WeChat's settings lets the game see the circle. */
class GameCircleTaskAuthGuidePop extends UiDialogCloseable<AuthGuideData> {
  gotoBtn!: UiButton;

  override init({ onConfirm }: AuthGuideData): void {
    // The callback runs first, while the dialog is still open. Without a callback the button just
    // closes the dialog.
    this.gotoBtn.onClick(() => {
      onConfirm?.();
      this.close();
    });
  }
}

export default prefab(() => {
  const { node, panel, close } = dialog('game-circle-auth-guide', '游戏圈授权', 620, 700);
  picture(panel, 'community/phone-permission', { x: -150, y: 60 });
  const steps = '1. 点下面的按钮\n\n2. 在设置里打开「游戏圈数据」\n\n3. 回到游戏';
  text(panel, steps, texts.line, { x: 130, y: 60, width: 270, wrap: true, align: 'left' });
  const gotoBtn = button(panel, '获取授权', { size: 'large', y: -246 }).button;
  return node.add(GameCircleTaskAuthGuidePop, { popNode: panel, closeBtnArray: [close], gotoBtn }).node;
}, 'community');
