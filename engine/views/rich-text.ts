import { Emitter } from '../emitter';
import type { Touch } from '../touch';
import { readMarkup } from './markup';
import { TextView } from './text-view';
import type { Run } from './typeset';

/** A text whose tags change colour, size, weight and outline, and make parts of it answer to a tap; see `markup.ts`. */
export class RichText extends TextView {
  readonly events = new Emitter<{ tap: [parameter: string] }>();
  #listens = false;

  protected runs(): Run[] {
    const runs = readMarkup(this.text, this.plain());
    // Texts without parts to tap don't listen, so touches reach what lies beneath them.
    if (!this.#listens && runs.some(({ parameter }) => parameter !== undefined)) {
      this.#listens = true;
      this.node.on('touchend', (touch) => this.tapped(touch), this);
    }
    return runs;
  }

  private tapped(touch: Touch): void {
    const parameter = this.runAt(this.node.toLocal(touch.point))?.parameter;
    if (parameter !== undefined) this.events.emit('tap', parameter);
  }
}
