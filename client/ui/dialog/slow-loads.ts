import { reportTACommon } from '#core/analytics/analytics';
import { timers } from '#engine';

const slow: { payload: string; count: number }[] = [];

/** Notes that a dialog took so many seconds to load. Half a minute after the first, all are reported together. */
export function addRecords(path: string, seconds: number): void {
  slow.push({ payload: path, count: Math.floor(seconds * 100) / 100 });
  timers.add(slow, reportRecord, { delay: 30, repeat: 0 });
}

function reportRecord(): void {
  reportTACommon('load_overlong', { payload: `弹窗加载时间过长 ${JSON.stringify(slow.splice(0))}` });
}
