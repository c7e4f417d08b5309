import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { fadeIn } from '#ui/motion';

/** A short film explains the statue. The button appears when the film is over. */
export class DialogPlanetDonationWelcome extends UiDialogCloseable {
  guide!: Spine;
  confirmNode!: Node;

  override init(): void {
    this.confirmNode.active = false;
    void this.guide.loadSpine('planet-dressup/welcome');
    this.guide.play('Guide', 1, () => fadeIn(this.confirmNode));
  }
}
