import { getRemainTime } from '#core/text/time-texts';
import type { Label } from '#engine';
import type { UserActivityInfo } from '#messages/activity';
import { countdown } from '#ui/countdown';

/** Counts down to the end of the activity to which this day belongs. The running second isn't counted. */
export function setEndTime(label: Label, { activityConfig }: UserActivityInfo): void {
  countdown(label, activityConfig?.endTime ?? 0, { format: (left) => getRemainTime(left - 1) });
}
