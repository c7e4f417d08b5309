import { getRemainTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, type RichText } from '#engine';

interface CountdownOptions {
  /** The words for the whole seconds that are left, at least 1. Without it: 01天02时, or 02时03分. */
  format?: (seconds: number) => string;
  /** The words when the time is over. */
  endText?: string;
  /** Runs once when the time is over, as soon as the label is shown. */
  onEnd?: () => void;
}

/** Tells the time that is left on the server's clock. */
class Countdown extends Component {
  #label!: Label | RichText;
  #end = 0;
  #options: CountdownOptions = {};
  /** The seconds that are written. */
  #left: number | undefined;
  /** The end for which `onEnd` was called last. Callers who ask the server then may get the same end again. */
  #told: number | undefined;

  begin(label: Label | RichText, end: number, options: CountdownOptions): void {
    this.#label = label;
    this.#end = end;
    this.#options = options;
    this.#left = undefined;
    this.enabled = true;
    this.write();
  }

  protected override onUpdate(): void {
    if (!this.#label) return;
    this.write();
    if (this.#left !== 0 || this.#told === this.#end) return;
    this.#told = this.#end;
    this.#options.onEnd?.();
  }

  private write(): void {
    const left = Math.max(0, Math.ceil(this.#end - DateManager.instance.serverTime / 1000));
    if (left === this.#left) return;
    this.#left = left;
    const { format = getRemainTime, endText = '活动已结束' } = this.#options;
    this.#label.text = left > 0 ? format(left) : endText;
  }
}

/** Lets a label count down to a time in the server's seconds, in place of what it counted before. */
export function countdown(label: Label | RichText, end: number, options: CountdownOptions = {}): void {
  (label.node.get(Countdown) ?? label.node.add(Countdown)).begin(label, end, options);
}

/** Leaves the label to other texts. */
export function stopCountdown({ node }: Label | RichText): void {
  const running = node.get(Countdown);
  if (running) running.enabled = false;
}
