import { onTestFinished } from 'vitest';
import { getPlatform, type Platform, resetPlatformCache } from '#core/environment/platform-utils';
import { machine, page } from '#engine';
import { initHost } from './sdk';
import type { Calls, FakeApp } from './testing/fake-app';
import { installFake } from './testing/fakes';

export { field, refuse, silence } from './testing/fake-app';

/**
 * Lets the running test play in the fake of an app, which gives these answers in place of its usual ones. Requests and
 * sockets go out to the real net, in the form that the app gives them.
 */
export function playIn(platform: Platform, answers: Calls = {}): FakeApp {
  const { app, host, remove } = installFake(platform, machine());
  app.answers(answers);
  app.till.server = machine().origin;
  Object.assign(machine(), { host });
  resetPlatformCache();
  if (getPlatform() !== platform) throw new Error('Two apps at once: each test plays in one');
  // In a real app the engine's machine does this.
  const api = app.api as Record<string, ((call: (options?: object) => void) => void) | undefined>;
  api.onShow?.((options) => page.emit('show', options));
  api.onHide?.(() => page.emit('hide'));
  initHost();
  onTestFinished(() => {
    remove();
    Object.assign(machine(), { host: 'browser' });
    resetPlatformCache();
  });
  return app;
}
