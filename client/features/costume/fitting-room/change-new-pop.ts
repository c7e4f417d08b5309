/*
 * Lets the player try on a new costume: `init` dresses the figure, and the button asks the manager
 * to put the costume on. Agreeing and refusing both end in `close`, which tells the caller.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { Label } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { type ChangeNewData, Costume } from '../costume.api';

/** Shows a costume that was just won, and offers to put it on. */
export class ChangeNewPop extends UiDialogCloseable<ChangeNewData> {
  okBtn!: UiButton;
  nameTxt!: Label;
  skinSp!: ScatteredSpineSetter;
  private callBack: (() => void) | undefined;

  override init({ skinId, callBack }: ChangeNewData): void {
    if (!skinId) return;
    this.callBack = callBack;
    // The name stays empty for a costume that the player may not see.
    this.nameTxt.text = use(Costume)?.getSkinNameAndMiboName(skinId)?.miboName ?? '';
    this.skinSp.wear(skinId, 'Jump3');
    this.okBtn.onClick(() => void this.changeSkin(skinId), SECOND);
  }

  /**
   * The caller hears last, after the dialog's own closing has been started.
   */
  override close(): void {
    super.close();
    this.callBack?.();
  }

  private async changeSkin(id: number): Promise<void> {
    const costumes = use(Costume);
    // Nothing to ask when it is worn already; the dialog stays open.
    if (!costumes || costumes.getCurrentSkinId() === id) return;
    const isDone = await this.wait(costumes.changeSkin(id));
    tell(isDone ? '更换成功' : '更换失败');
    if (isDone) this.close();
  }
}
