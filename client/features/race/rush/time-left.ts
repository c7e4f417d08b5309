import { getRemainTime } from '#core/text/time-texts';
import type { Label } from '#engine';
import type { UserActivityInfo } from '#messages/activity';
import { countdown } from '#ui/countdown';

/** Counts down to the end of the activity that a day belongs to. The second that runs is gone already. */
export function setEndTime(label: Label, { activityConfig }: UserActivityInfo): void {
  countdown(label, activityConfig?.endTime ?? 0, { format: (left) => getRemainTime(left - 1) });
}
