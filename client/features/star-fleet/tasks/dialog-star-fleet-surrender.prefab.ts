/*
 * A yes-or-no question whose words and action both come from the opener. The prefab builds the
 * labels empty, and `init` fills them and keeps the action. The confirm button runs the action and
 * then closes, while the cancel button and the corner button are both plain close buttons and
 * leave the action alone.
 */
import { type Label, prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { type Button, button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import type { SurrenderData } from '../dialogs';

/** Asks before an offer is torn up or a task abandoned. */
class DialogStarFleetSurrender extends UiDialogCloseable<SurrenderData> {
  titleLabel!: Label;
  descLabel!: Label;
  confirm!: Button;

  private func: SurrenderData['func'];

  protected override onLoad(): void {
    this.confirm.button.onClick(() => {
      // The result isn't awaited, so the dialog closes at once, even if the action has started a
      // request.
      this.func?.();
      this.close();
    });
  }

  override init({ title, desc, btnStr, func }: SurrenderData): void {
    this.titleLabel.text = title;
    this.descLabel.text = desc;
    this.confirm.label.text = btnStr;
    this.func = func;
  }
}

export default prefab(() => {
  const { node, panel, close, title } = dialog('dialog-star-fleet-surrender', '', 620, 420);
  return node.add(DialogStarFleetSurrender, {
    popNode: panel,
    titleLabel: title,
    descLabel: text(panel, '', texts.body, { y: 40, width: 520, wrap: true }),
    closeBtnArray: [close, button(panel, '取消', { x: -142, y: -110, paint: 'white' }).button],
    confirm: button(panel, '', { name: 'confirm', x: 142, y: -110 }),
  }).node;
});
