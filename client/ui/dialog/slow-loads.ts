import { reportTACommon } from '#core/analytics/analytics';
import { timers } from '#engine';

const slow: { payload: string; count: number }[] = [];

/** A dialog took that many seconds to load. The makers hear of several at once, half a minute after the first. */
export function addRecords(path: string, seconds: number): void {
  slow.push({ payload: path, count: Math.floor(seconds * 100) / 100 });
  timers.add(slow, reportRecord, { delay: 30, repeat: 0 });
}

function reportRecord(): void {
  reportTACommon('load_overlong', { payload: `弹窗加载时间过长 ${JSON.stringify(slow.splice(0))}` });
}
