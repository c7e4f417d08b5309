import { Log } from '#core/log';
import { machine } from '#engine';

/**
 * Calls a static method of the app; null without an app. Updates bring new code to old apps, so a method may be
 * missing. Then it gives null too, and the game goes on.
 */
export function callApp(className: string, method: string, ...args: unknown[]): unknown {
  try {
    return machine().shell?.callStatic(className, method, ...(args as string[])) ?? null;
  } catch (error) {
    // The error's message stays out of the log, because it may quote the arguments.
    Log.Error('原生调用失败', className, method, (error as Error | null)?.name);
    return null;
  }
}
