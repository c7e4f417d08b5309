/*
 * Puts a yes-or-no question before a refresh of the ground's items. The caller passes `confirmCb`,
 * which runs only on yes; the two buttons in `frame` just close.
 */
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { rallyDialog } from '../frames';
import { question } from '../question';

interface RefreshData {
  confirmCb: () => void;
}

/** Asks before the items that nobody pulls are swept away. */
export class DialogMiboRallyRefreshTip extends UiDialogCloseable<RefreshData> {
  confirmBtn!: UiButton;

  override init({ confirmCb }: RefreshData): void {
    this.confirmBtn.onClick(() => {
      // The callback runs before the dialog closes, so it must not count on the dialog being gone.
      confirmCb();
      this.close();
    }, SECOND);
  }
}

export default rallyDialog(() => {
  const { node, frame, yesBtn } = question(
    'refresh-tip',
    '刷新物品',
    '清空领地内没有被占领的物品， 并重新补满。',
    '确定',
  );
  return node.add(DialogMiboRallyRefreshTip, { ...frame, confirmBtn: yesBtn }).node;
});
