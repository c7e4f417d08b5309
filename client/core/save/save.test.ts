/*
 * Plays a client that saves, restarts and meets a device that refuses access. The `save` imported
 * here lives through all tests and mostly writes the first state; `start` then loads a fresh copy
 * of the modules that knows only what `storage` holds. Both copies share one engine, so the spies
 * on `storage` and `scenes` see the calls of either. What a later `start` finds shows what really
 * reached the device.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import * as engine from '#engine';
import { headless } from '#engine/testing';
import { crc32 } from '#schema/crc32';
import * as save from './save';

const { storage } = headless();

const player = { userID: '42', token: 'secret' };
/**
 * It must return a promise, because the code that restarts the client calls `catch` on the result.
 */
const restart = vi.spyOn(engine.scenes, 'load').mockResolvedValue();

const refuse = () => {
  throw new Error('denied');
};

/** The client starts again on the same device. */
async function start(): Promise<typeof save> {
  // Drops the loaded modules, and with them the save in memory, the known texts and the marks of
  // earlier refusals.
  vi.resetModules();
  // Without this the fresh modules would load an engine of their own, without this storage and the
  // spy on `load`.
  vi.doMock('#engine', () => engine);
  return import('./save');
}

beforeEach(() => {
  for (const key of storage.keys()) storage.remove(key);
  restart.mockClear();
});

test('a player stays logged in over a restart, until the token is cleared', async () => {
  expect(save.checkLocalCacheValid()).toEqual({ valid: true });
  expect(storage.keys()).toEqual([]);
  save.saveUserData({ ...save.getUserData(), ...player });

  const next = await start();
  // The token can be read from the device at once, but nobody is logged in until the check has
  // loaded the save.
  expect([next.isLogin(), next.storedToken()]).toEqual([false, 'secret']);
  expect(next.checkLocalCacheValid()).toEqual({ valid: true });
  expect(next.getUserData()).toMatchObject(player);
  expect(next.isLogin()).toBe(true);

  next.clearToken();
  expect(next.storedToken()).toBe('');
  const last = await start();
  last.checkLocalCacheValid();
  expect([last.isLogin(), last.getUserData().userID]).toEqual([false, '42']);
});

// The last two columns tell whether the check reports an error, and which token can be read before
// it. Only broken JSON gives an error; a wrong check value or version is wiped without one.
test.each<[string, (text: string) => string, boolean, string]>([
  ['one changed character', (text) => text.replace('42', '43'), false, 'secret'],
  ['a changed name', (text) => text.replace('token', 'taken'), false, ''],
  ['one character that breaks it', (text) => text.replace('{', '['), true, ''],
  ['another version', (text) => text.replace('"version":1', '"version":2'), false, 'secret'],
])('a save with %s is wiped, but not the texts that must outlast it', async (_, spoil, isUnreadable, token) => {
  save.saveUserData({ ...save.getUserData(), ...player });
  const lasting = {
    HotUpdateSearchPaths: 'paths',
    __appVersion__: '2.0.2',
    BetaOpenId: 'test123456',
    BetaWxName: '{"data":"me"}',
    GameDailyPassData: '{}',
  };
  for (const [key, text] of Object.entries({ ...lasting, LoginExpirationTime: '1', adInfo: '2' }))
    storage.set(key, text);
  const spoilt = spoil(storage.get('gameUserLocalData')!);
  storage.set('gameUserLocalData', spoilt);
  // Gives the changed text a fitting check value, so that only the version can be the reason for
  // the wipe.
  if (spoilt.includes('"version":2')) storage.set('gameUserLocalDataCrc', `${crc32(Buffer.from(spoilt)) | 0}`);

  const next = await start();
  // Requests go out before the save is checked.
  expect(next.storedToken()).toBe(token);
  const { valid, error } = next.checkLocalCacheValid();
  expect([valid, error !== undefined, next.isLogin(), next.storedToken()]).toEqual([false, isUnreadable, false, '']);
  // The wipe ends by writing a save without a player, so the save's own two keys are there again.
  const kept = storage.keys().filter((key) => !key.startsWith('gameUserLocalData'));
  expect(Object.fromEntries(kept.map((key) => [key, storage.get(key)]))).toEqual(lasting);
  expect((await start()).checkLocalCacheValid()).toEqual({ valid: true });
});

test('a device that is full is emptied and the client starts again, once; then it goes on in memory', async () => {
  const next = await start();
  storage.set('rest', 'something large');
  const refused = vi.fn();
  next.SaveRefusedEvent.on(refused);
  const full = vi.spyOn(storage, 'set').mockImplementation(refuse);
  // The first refusal wipes the device and loads the main scene. The second moves the texts into
  // memory, and the third save no longer reaches the device, so there are two events but one
  // restart.
  for (const token of ['1', '2', '3']) next.saveUserData({ ...next.getUserData(), token });
  full.mockRestore();

  expect(storage.keys()).toEqual([]);
  expect(restart.mock.calls).toEqual([['main']]);
  expect(refused).toHaveBeenCalledTimes(2);
  expect(next.storedToken()).toBe('3');
  expect(next.checkLocalCacheValid()).toEqual({ valid: true });
});

test.each(['get', 'set', 'remove', 'keys'] as const)(
  'nothing is lost when a device refuses “%s” once',
  async (access) => {
    save.saveUserData({ ...save.getUserData(), ...player });
    storage.set('GAMEMAP_1', 'old');
    const next = await start();
    // Only one call fails, and the second try gets through. The steps below use all four kinds of
    // access, so each refusal is met somewhere.
    vi.spyOn(storage, access).mockImplementationOnce(refuse);
    expect(next.checkLocalCacheValid()).toEqual({ valid: true });
    next.initData();
    next.saveUserData({ ...next.getUserData(), token: 'new' });
    expect(restart).not.toHaveBeenCalled();
    expect(storage.keys()).not.toContain('GAMEMAP_1');
    expect((await start()).storedToken()).toBe('new');
  },
);

// `told` is the number of reads that succeed. The check reads the save first and its check value
// second, so with 2 it passes and the next read is refused.
test.each([
  ['the save', 0, ''],
  ['its check value', 1, ''],
  ['anything after that', 2, 'secret'],
])('when a device refuses to read %s, the next run still finds everything', async (_, told, token) => {
  save.saveUserData({ ...save.getUserData(), ...player });
  const next = await start();
  // Taken before the spy is set, so that the mock can reach the real `get` and not itself.
  const { get } = storage;
  let reads = 0;
  const refusal = vi.spyOn(storage, 'get').mockImplementation((key) => (reads++ < told ? get(key) : refuse()));
  next.checkLocalCacheValid();
  // In the last case `storedToken` meets the refusal. It has to run before `removeUserData`, which
  // would otherwise still wipe the device.
  expect([next.isLogin(), next.storedToken()]).toEqual([token !== '', token]);
  // Another player logs in.
  next.removeUserData();
  next.saveUserData({ ...next.getUserData(), userID: '43', token: 'other' });
  expect(next.storedToken()).toBe('other');
  refusal.mockRestore();

  // The other player was kept in memory only, so the device still has the first one.
  const last = await start();
  expect(last.checkLocalCacheValid()).toEqual({ valid: true });
  expect(last.getUserData()).toMatchObject(player);
});

test('a run that goes on in memory keeps all that it has read, even if the device refuses to list it', async () => {
  await start();
  // Imported after `start`, so that it is the fresh copy that uses the shared engine.
  const { deviceStorage } = await import('./device-storage');
  deviceStorage.set('account', '42');
  const refusal = vi.spyOn(storage, 'keys').mockImplementation(refuse);
  deviceStorage.keepInMemory();
  refusal.mockRestore();
  expect(deviceStorage.get('account')).toBe('42');
});

test('on a device that refuses every access a player can still play, for this run', async () => {
  const refusals = (['get', 'set', 'remove', 'keys'] as const).map((access) =>
    vi.spyOn(storage, access).mockImplementation(refuse),
  );
  const next = await start();
  expect(next.checkLocalCacheValid()).toEqual({ valid: true });
  next.initData();
  next.saveUserData({ ...next.getUserData(), ...player });
  // No restart, because the refused read in the check has already moved everything into memory,
  // and no later `set` can throw.
  expect([next.isLogin(), next.storedToken(), restart.mock.calls]).toEqual([true, 'secret', []]);
  for (const refusal of refusals) refusal.mockRestore();
});
