import { Component } from '#engine';
import { type Button, paintButton } from '#ui/kit';
import type { Paint } from '#ui/theme';

const GREY = 0xe5e5e5;
const WHITE = 0xffffff;

type Size = 'small' | 'medium' | 'large';

/** Greys a button that has to wait, or gives it its colour back. */
export function greyOut(button: Button, isGrey: boolean, paint: Paint, size: Size): void {
  paintButton(button, isGrey ? 'white' : paint, size);
  button.face.node.tint = isGrey ? GREY : WHITE;
}

/** Buttons that rest for some seconds after a tap: grey, and with the time that is left in place of their words. */
export class CoolDown extends Component {
  buttons: { button: Button; words: string; paint: Paint }[] = [];
  size: Size = 'medium';
  /** In seconds. */
  private refreshCD = 0;

  get isOn(): boolean {
    return this.refreshCD > 0;
  }

  /** 0 ends the pause. */
  set(seconds: number): void {
    const before = Math.ceil(this.refreshCD);
    this.refreshCD = Math.max(0, seconds);
    const left = Math.ceil(this.refreshCD);
    if (left === before) return;
    for (const { button, words, paint } of this.buttons) {
      button.label.text = this.isOn ? `${left}秒` : words;
      greyOut(button, this.isOn, paint, this.size);
    }
  }

  protected override onUpdate(seconds: number): void {
    if (this.isOn) this.set(this.refreshCD - seconds);
  }
}
