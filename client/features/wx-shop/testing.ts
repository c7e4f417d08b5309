import { Platform } from '#core/environment/platform-utils';
import { pass } from '#engine/testing';
import { playIn } from '#host/testing';
import type { RunningGame } from '#testing';

/** Opens the hall in WeChat, on a device with this operating system. */
export async function entersInWeChat(game: Pick<RunningGame, 'backToHall'>, platform = 'android') {
  const app = playIn(Platform.wx, { getDeviceInfo: { platform } });
  // The plug-in comes a moment after the start.
  await pass(0.1);
  await game.backToHall();
  await pass(1);
  return app;
}
