/*
 * Plays from the first tap into a running game while one call of the app or the device throws, to
 * show that such a refusal doesn't stop the player.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform';

test.each([
  ['app', 'createGameIcon'],
  ['app', 'onShow'],
  ['app', 'getUpdateManager'],
  ['app', 'showShareMenu'],
  ['app', 'vibrateShort'],
  ['update manager', 'onCheckForUpdate'],
  ['device', 'get'],
])('a player begins a game though the %s refuses “%s”', async (whose, call) => {
  // The modules remember a refusal, so each case loads them anew.
  vi.resetModules();
  const [{ startGame }, { playIn }] = await Promise.all([import('#testing'), import('#host/testing')]);
  const refusal = vi.fn(() => {
    throw new Error('no');
  });
  // Works for whichever object holds the call, as the cases refuse calls of the app, its update
  // manager and the storage.
  const refuse = (calls: object) => vi.spyOn(calls as Record<string, () => void>, call).mockImplementation(refusal);
  const game = await startGame({
    before() {
      const { api } = playIn(Platform.wx);
      if (whose === 'app') refuse(api);
      if (whose === 'update manager') refuse((api.getUpdateManager as () => object)());
    },
  });
  onTestFinished(() => game.server.close());
  // The storage belongs to the started game, so it can be refused only from here on.
  if (whose === 'device') refuse(game.machine.storage);
  await game.taps('begin');
  await game.taps('开始!');
  await game.sees('移出');
  // Without this, a case would pass even if the game never made the call.
  expect(refusal).toHaveBeenCalled();
});
