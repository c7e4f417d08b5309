import { Log } from '#core/log';
import { untilHere } from '#engine';

/** Tries every half second until it works. After each failure, `failed` hears how many there were. */
export const keepTrying = <Result>(attempt: () => Promise<Result>, failed?: (times: number) => void): Promise<Result> =>
  untilHere(attempt, (error, times) => {
    Log.Error('加载失败', times, error);
    failed?.(times);
  });
