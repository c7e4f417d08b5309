import { reportTACommon } from '#core/analytics/analytics';
import { getItem, setItem } from '#core/save/items';
import { DateManager } from '#core/time/date-manager';

const KEY = 'avatar-load-times';
/** The count is stored at most once in this many seconds. */
const PAUSE = 5;

interface Count {
  /** Day of the month. */
  date: number;
  times: number;
}

let count: Count | null = null;
let written = Number.NEGATIVE_INFINITY;

/** Counts a face that was loaded. On the next day the game reports how many there were. */
export function cacheLoadTimes(): void {
  const date = DateManager.instance.getCurrentThisDate();
  count ??= getItem<Count>(KEY) ?? { date, times: 0 };
  if (count.date !== date) {
    reportTACommon('avatar_load', { count: count.times });
    count = { date, times: 0 };
  }
  count.times++;
  const now = DateManager.instance.serverSeconds;
  if (now - written < PAUSE) return;
  written = now;
  setItem(KEY, count);
}
