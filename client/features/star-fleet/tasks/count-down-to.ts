import { countdownTime } from '#core/text/time-texts';
import type { Label } from '#engine';
import { countdown } from '#ui/countdown';

/** Counts down to a server time in seconds. The label shows 0 for one more second, and is empty after that. */
export function countDownTo(
  label: Label,
  end: number,
  words: (hours: number, minutes: number, seconds: number) => string,
  onEnd?: () => void,
): void {
  countdown(label, end + 1, { format: (left) => words(...countdownTime(left - 1)), endText: '', onEnd });
}
