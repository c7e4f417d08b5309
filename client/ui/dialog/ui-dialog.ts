import { Component, Node, stopTweens, TouchBlocker, tween } from '#engine';
import { giveWay } from './give-way';

/** What every dialog has in common: it takes its data, pops up and closes. `Data` is what those who open it hand over. */
export class UiDialog<Data extends object = object> extends Component {
  /** The part that pops up. */
  popNode: Node | null = null;
  defaultAnim = true;
  /** The queue that the dialog was opened in. What follows it goes there too. */
  independentQueue = '';
  /** What `PopManagerNew` put the dialog into, and what goes with it. */
  holder: Node | null = null;

  private cover: Node | null = null;
  /** The size at which the panel comes to rest. */
  private restScale = 1;

  /** It doesn't pop up any more. */
  get isStanding(): boolean {
    return !this.cover?.isValid;
  }

  /** Gives the buttons that all dialogs of a kind share their work. It runs before `onLoad`, which may give them another. */
  wire(): void {}

  /** Takes the data. Runs again with new data when the dialog is opened while it is open. */
  init(_data: Data): void {}

  animBefore(_data: Data): void {}

  /** The dialog stands. It doesn't run for dialogs that don't pop up. */
  animAfter(_data: Data): void {}

  /** `PopManagerNew` calls it; to open a dialog, ask there. */
  show(data: Data): void {
    this.node.siblingIndex = -1;
    this.animBefore(data);
    this.init(data);
    // One that can't use its data has closed itself.
    if (!this.isValid) return;
    if (this.defaultAnim && this.popNode) this.popUp(this.popNode, data);
    else if (this.popNode) giveWay(this.popNode);
  }

  close(): void {
    this.node.active = false;
    this.holder?.destroy();
  }

  private popUp(panel: Node, data: Data): void {
    // Nobody shall hit a button that is still on its way.
    this.cover?.destroy();
    const cover = this.node.addChild(new Node({ name: 'cover', width: 10000, height: 10000 }));
    cover.add(TouchBlocker);
    this.cover = cover;
    stopTweens(panel);
    panel.set({ scale: this.restScale, opacity: 255 });
    giveWay(panel);
    this.restScale = panel.scale;
    panel.set({ scale: 0, opacity: 0 });
    tween(panel)
      .to(0.2, { scale: 1.1 * this.restScale, opacity: 255 }, { easing: 'quadOut' })
      .to(0.2, { scale: this.restScale })
      .call(() => {
        cover.destroy();
        this.animAfter(data);
      })
      .start();
  }
}
