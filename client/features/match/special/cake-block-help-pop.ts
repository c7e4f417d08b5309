import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { fadeIn } from '#ui/motion';

/** Shows how cookies build the cake. It plays to its end before the player can leave. */
export class CakeBlockHelpPop extends UiDialogCloseable {
  spine!: Spine;
  tip!: Node;

  private guideEnd = false;

  protected override onLoad(): void {
    void this.spine.loadSpine('match/cake-guide');
  }

  override onTouchVeil(): void {
    if (this.guideEnd) this.close();
  }

  override async animAfter(): Promise<void> {
    this.spine.node.opacity = 255;
    await this.spine.play('1BG');
    fadeIn(this.tip);
    this.spine.play('2Idle');
    await this.wait(0.3);
    for (const { node } of this.closeBtnArray) fadeIn(node);
    this.guideEnd = true;
  }
}
