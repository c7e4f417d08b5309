import { Audio } from '#core/sound/audio';
import { type Easing, type Node, stopTweens, tween } from '#engine';
import { SECOND } from '#schema/times';
import { UiDialog } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Light } from './light';

/** A dialog in which the player gets something: light, a sound, and after a moment a button. */
export abstract class GiftDialog<Data extends object = object> extends UiDialog<Data> {
  light!: Light;
  confirm!: Button;
  /** Everything beside the button. If this is set, a tap there brings the button at once. */
  backdrop: Node | null = null;
  /** The player's own mibo, which is happy too. */
  fan: ScatteredSpineSetter | null = null;
  private callBack: (() => void) | undefined;

  protected override onLoad(): void {
    this.confirm.node.scale = 0;
    this.confirm.button.onClick(() => this.close(), SECOND);
    this.backdrop?.on('touchend', () => this.offerConfirm(0, 0), this);
  }

  override close(): void {
    super.close();
    this.tellWhenClosed();
  }

  /** Sets what to call when the dialog has closed. The callback of a gift that it showed before is called now. */
  protected tellWhenClosed(next?: () => void): void {
    const callBack = this.callBack;
    this.callBack = next;
    callBack?.();
  }

  protected celebrate(): void {
    Audio.playAudioMusic('audio/sound/Unlock_Tufflo.mp3');
    this.light.shine();
    this.fan?.wear('own', 'Jump1');
  }

  /** Shows the button after some seconds. */
  protected offerConfirm(delay: number, seconds = 0.15, easing: Easing = 'linear'): void {
    const { node } = this.confirm;
    stopTweens(node);
    tween(node).delay(delay).to(seconds, { scale: 1 }, { easing }).start();
  }
}
