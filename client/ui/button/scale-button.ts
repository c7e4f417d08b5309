// Nothing in the game uses this.

import { TEvent } from '#core/events/t-event';
import { Audio } from '#core/sound/audio';
import { Component, type RunningTween, type Touch, tween } from '#engine';
import { vibrateShort } from '#host/sdk';

/** After this many seconds the button shrinks again, though the finger still holds it. */
const LONGEST_PRESS = 3;

/** A button that grows under the finger, above its neighbours if it shall, and tells its taps by an event. */
export class ScaleButton extends Component {
  readonly clickedEvent = new TEvent();
  clickSoundName = '';
  clickScaledValue = 1.4;
  playVibrate = false;
  /** The place among its siblings while it is pressed; −1 keeps its own. */
  FocusSiblingIndex = -1;

  /** The scale at rest. */
  private currentScale = 1;
  private siblingIndex = -1;
  #moving: RunningTween | null = null;

  /** Whether it answers to touches. */
  enableInteractive(on: boolean): void {
    const change = on ? 'on' : 'off';
    this.node[change]('touchstart', this.press, this);
    this.node[change]('touchend', this.lift, this);
    this.node[change]('touchcancel', this.release, this);
  }

  setScale(scale: number): void {
    this.#moving?.stop();
    this.currentScale = scale;
    this.node.scale = scale;
  }

  setClickSoundName(path: string): void {
    this.clickSoundName = path;
  }

  /** Ends the press and takes no more touches, as before `enableInteractive`. */
  reset(): void {
    this.unschedule(this.release);
    this.setScale(1);
    this.enableInteractive(false);
  }

  private readonly press = (touch: Touch): void => {
    touch.stop();
    if (this.playVibrate) vibrateShort();
    if (this.clickSoundName) Audio.playAudioMusic(this.clickSoundName);
    if (this.FocusSiblingIndex >= 0 && this.siblingIndex < 0) {
      this.siblingIndex = this.node.siblingIndex;
      this.node.siblingIndex = this.FocusSiblingIndex;
    }
    this.scaleTo(this.currentScale * this.clickScaledValue);
    this.unschedule(this.release);
    this.scheduleOnce(this.release, LONGEST_PRESS);
  };

  private readonly lift = (touch: Touch): void => {
    touch.stop();
    this.release();
    this.clickedEvent.emit();
  };

  private readonly release = (): void => {
    this.unschedule(this.release);
    if (this.siblingIndex >= 0) this.node.siblingIndex = this.siblingIndex;
    this.siblingIndex = -1;
    this.scaleTo(this.currentScale);
  };

  private scaleTo(scale: number): void {
    this.#moving?.stop();
    this.#moving = tween(this.node).to(0.1, { scale }).start();
  }
}
