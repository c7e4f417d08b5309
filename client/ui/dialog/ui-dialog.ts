import { Component, Node, stopTweens, TouchBlocker, tween } from '#engine';
import { giveWay } from './give-way';

/** What every dialog has in common: it takes the `Data` of those who open it, pops up and closes. */
export class UiDialog<Data extends object = object> extends Component {
  /** The part that pops up. */
  popNode: Node | null = null;
  defaultAnim = true;
  /** The queue that the dialog was opened in. Dialogs that follow from it belong there, too. */
  independentQueue = '';
  /** The node in which `PopManagerNew` holds the dialog. It is destroyed with the dialog. */
  holder: Node | null = null;

  private cover: Node | null = null;
  /** The size at which the panel comes to rest. */
  private restScale = 1;

  /** Whether the dialog has finished popping up. */
  get isStanding(): boolean {
    return !this.cover?.isValid;
  }

  /** Hook: sets what the buttons do that all dialogs of a kind share. `onLoad` runs later, and may change that. */
  wire(): void {}

  /** Takes the data. Runs again with new data when the dialog is opened while it is open. */
  init(_data: Data): void {}

  animBefore(_data: Data): void {}

  /** The dialog has popped up. Dialogs that don't pop up never call this. */
  animAfter(_data: Data): void {}

  /** Only `PopManagerNew` calls this. Features open a dialog by `openDialog`. */
  show(data: Data): void {
    this.node.siblingIndex = -1;
    this.animBefore(data);
    this.init(data);
    // A dialog that can't use its data has closed itself.
    if (!this.isValid) return;
    if (this.defaultAnim && this.popNode) this.popUp(this.popNode, data);
    else if (this.popNode) giveWay(this.popNode);
  }

  close(): void {
    this.node.active = false;
    this.holder?.destroy();
  }

  private popUp(panel: Node, data: Data): void {
    // Players must not hit a button that is still moving.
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
