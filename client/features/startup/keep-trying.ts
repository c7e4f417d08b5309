import { sleep } from '#core/calls';
import { Log } from '#core/log';

/** Tries every half second until it works, and tells each time how often it has failed. */
export async function keepTrying<Result>(
  attempt: () => Promise<Result>,
  failed?: (times: number) => void,
): Promise<Result> {
  for (let times = 1; ; times++) {
    try {
      return await attempt();
    } catch (error) {
      Log.Error('加载失败', times, error);
      failed?.(times);
      await sleep(500);
    }
  }
}
