import { getLogLevel } from '#core/environment/build-only';
import { Log } from '#core/log';

/** What sockets write into the console, as far as the build's level lets them. */
export const NetLog = {
  log: (text: string, ...values: unknown[]): void => Log.Info('NetLog:', `[ws] ${text}`, values),
  debug(text: string, ...values: unknown[]): void {
    if (getLogLevel() === 0) console.debug('NetLog:', `[ws] ${text}`, values);
  },
  warn: (text: string): void => Log.Warn('NetLog:', `[ws] ${text}`),
};

/** A host's error as a text for the log. Some hosts repeat the address in it, and that holds the player's token. */
export function causeOf(error: unknown): string {
  const text = error instanceof Error ? error.message : JSON.stringify(error ?? null);
  return text.replace(/token=[^&\s"']*/g, 'token=***');
}
