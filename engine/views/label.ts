import { TextView } from './text-view';
import { type Run, setFont } from './typeset';

/** A text in one style, in the node's tint. */
export class Label extends TextView {
  /** The family of all texts; the game sets it once, before the first one. */
  static set font(family: string) {
    setFont(family);
  }

  protected runs(): Run[] {
    return [{ ...this.plain(), text: this.text }];
  }
}
