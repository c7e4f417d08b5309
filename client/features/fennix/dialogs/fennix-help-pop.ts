import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { fadeIn } from '#ui/motion';

/** Explains the rules in two short animations. The player can close the dialog when both have been shown. */
export class FennixHelpPop extends UiDialogCloseable {
  spineList!: [Spine, Spine];
  txtList!: [Node, Node];
  arrow!: Node;
  tip!: Node;
  okBtn!: Node;

  override async animAfter(): Promise<void> {
    await this.showLesson(0, 'Eat1');
    await fadeIn(this.arrow);
    await this.showLesson(1, 'Eat2');
    await fadeIn(this.tip);
    fadeIn(this.okBtn);
  }

  override onTouchVeil(): void {
    if (this.okBtn.active) this.close();
  }

  private async showLesson(index: 0 | 1, film: string): Promise<void> {
    fadeIn(this.txtList[index]);
    fadeIn(this.spineList[index].node);
    this.spineList[index].play(film, 0);
    await this.wait(2);
  }
}
