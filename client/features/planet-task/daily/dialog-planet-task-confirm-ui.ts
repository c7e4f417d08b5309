// Nothing in the game uses this.
import { Component, type Label, type Node, tween } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import type { PlanetDailyTask } from '../../planet/planet.api';
import type { DialogPlanetTaskItem } from './dialog-planet-task-item';

/** Asks whether the player wants to go to a task's game. The cards lead there at once. */
export class DialogPlanetTaskConfirmUi extends Component {
  box!: Node;
  card!: DialogPlanetTaskItem;
  titleLabel!: Label;
  tipsLabel!: Label;
  confirmBtn!: UiButton;
  /** The cross is one of them. */
  cancelBtns!: UiButton[];

  show(task: PlanetDailyTask, callback: (isConfirmed: boolean) => void): void {
    this.card.setInfo(task);
    this.titleLabel.text = task.title;
    this.tipsLabel.text = task.tips || this.tipsLabel.text;
    for (const button of [this.confirmBtn, ...this.cancelBtns]) {
      button.onClick(() => {
        callback(button === this.confirmBtn);
        this.node.destroy();
      }, SECOND);
    }
    tween(this.box)
      .set({ scale: 0, opacity: 0 })
      .to(0.2, { scale: 1.1, opacity: 255 }, { easing: 'quadOut' })
      .to(0.2, { scale: 1 })
      .start();
  }
}
