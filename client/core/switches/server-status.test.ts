/*
 * Checks that `ServerStatus` lets the player go on when the server is open or unreachable, and
 * holds the player when it is closed, both on a direct call and on the repeated one.
 */
import { expect, test, vi } from 'vitest';
import { headless, run } from '#engine/testing';
import { ServerStatus } from './server-status';

headless();

test('a closed server stops the player, also in the middle of the game; one that gives no answer does not', async () => {
  const status = new ServerStatus();
  status.showClosed = vi.fn();
  status.askServer = vi.fn(async () => undefined);
  await status.getServerStatus();
  status.askServer = () => Promise.reject(new Error('offline'));
  await status.getServerStatus();
  expect(status.showClosed).not.toHaveBeenCalled();

  status.everyTimeGetServerStatus();
  status.askServer = async () => '维护中';
  run(300, 1);
  await vi.waitFor(() => expect(status.showClosed).toHaveBeenCalledExactlyOnceWith('维护中'));
  const goesOn = vi.fn();
  // Awaiting this call would hang the test, as its promise never settles.
  void status.getServerStatus().then(goesOn);
  await vi.waitFor(() => expect(status.showClosed).toHaveBeenCalledTimes(2));
  expect(goesOn).not.toHaveBeenCalled();
});
