import { TextView } from './text-view';
import type { Run } from './typeset';

/** A text in one style, in the node's tint. */
export class Label extends TextView {
  protected runs(): Run[] {
    return [{ ...this.plain(), text: this.text }];
  }
}
