/*
 * Lends the host's single keyboard to one text box after another. `writer` holds the events of the
 * box that has it, and the listeners, added once, pass input to whichever writer is current.
 */
import type { TextField, Typing, TypingEvents } from '../machine';
import type { Api } from './api';

/** The host's keyboard, which has a field of its own. It writes for one box at a time. */
export class Keyboard {
  private writer: TypingEvents | null = null;
  private isHeard = false;

  constructor(private readonly api: Api) {}

  open({ text, maxLength, multiline }: TextField, events: TypingEvents): Typing {
    const { api } = this;
    this.listen();
    this.leave();
    this.writer = events;
    api.showKeyboard({ defaultValue: text, maxLength, multiple: multiline, confirmHold: false, confirmType: 'done' });
    return {
      isApart: true,
      move() {},
      // A former box may still hold its `Typing`, and this test keeps it from changing the next
      // box's text.
      write: (value) => this.writer === events && api.updateKeyboard?.({ value }),
      end: () => this.writer === events && this.close(),
    };
  }

  close(): void {
    if (!this.writer) return;
    this.leave();
    this.api.hideKeyboard({});
  }

  private leave(): void {
    const { writer } = this;
    // Cleared before `end` runs, so a handler that calls `close` finds nothing left to do.
    this.writer = null;
    writer?.end();
  }

  private listen(): void {
    if (this.isHeard) return;
    this.isHeard = true;
    this.api.onKeyboardInput(({ value }) => this.writer?.change(value));
    this.api.onKeyboardConfirm(() => this.writer?.enter());
    this.api.onKeyboardComplete(() => this.leave());
  }
}
