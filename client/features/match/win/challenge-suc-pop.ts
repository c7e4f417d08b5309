/*
 * Starts the light, the mibo's jump and the avatar each time the dialog is initialised, and leaves
 * closing to the base class.
 */
import { getUserData } from '#core/save/save';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { UiDialogCloseable } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { popIn } from '#ui/motion';
import type { Light } from '#ui/reward/light';
import { ApiTool } from '../match.api';

/** Cheers the player after a won challenge, until they tap beside the dialog. */
export class ChallengeSucPop extends UiDialogCloseable {
  light!: Light;
  mibo!: ScatteredSpineSetter;
  header!: CommonPlayerAvatar;

  override init(): void {
    this.light.shine();
    this.mibo.wear('own', 'Jump1');
    popIn(this.mibo.node, { seconds: 0.2, scale: 1.3 });
    // With ||, an empty avatar falls back to the one in the player's own save too, not just a
    // missing one.
    this.header.init(ApiTool.avatar || getUserData().avatar);
  }
}
