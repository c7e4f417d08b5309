import { getUserData } from '#core/save';
import type { LaunchOptions } from './host';
import { host } from './hosts';

/** What features ask of the app they run in, whichever it is. */

/** How the game was opened; nothing where the app doesn't say. */
export const getLaunchOptions = (): LaunchOptions | undefined => host().getLaunchOptions?.();

export const getLaunchQueryScene = (): string => getLaunchOptions()?.query?.scene ?? '';

/** Takes name and picture over from the app, as far as it tells them unasked. False when it doesn't. */
export async function getUserInfo(): Promise<boolean> {
  const profile = await host()
    .getProfile?.()
    .catch(() => undefined);
  if (!profile) return false;
  const { nickName, avatar } = profile;
  Object.assign(getUserData(), { nickName, avatar });
  return true;
}
