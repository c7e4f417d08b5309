/*
 * Opens the rewards and asks the server for their current list. The rows are built after the
 * opening animation, and the panel builds them anew if the answer brings another list.
 */
import type { Label } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import type { MiboRallyAwardPanel } from './mibo-rally-award-panel';

const rally = MiboRallyNewManager.instance;

/** The rewards that players get for their ingots. */
export class DialogMiboRallyAward extends UiDialogCloseable {
  scoreTxt!: Label;
  selfPanel!: MiboRallyAwardPanel;

  /** The guide points at this button. */
  get firstClaimBtn(): UiButton | undefined {
    // Undefined as long as there are no rows, which is so until the panel has got a list.
    return this.selfPanel.rows[0]?.claimBtn.button;
  }

  override init(): void {
    rally.reqGetFarmScoreRewards();
    this.scoreTxt.text = `${rally.ownerScore}`;
  }

  override animAfter(): void {
    this.selfPanel.animAfter();
  }

  protected override onLoad(): void {
    rally.event.farmScoreRewardUpdate.on(() => this.selfPanel.init(), this);
  }
}
