/*
 * Plays the update screen against a fake server and a fake phone. A test publishes a version with
 * `offers`, puts the shipped files on a phone with `installs`, and starts the check with
 * `opensApp`. It then compares what the app asked of the phone (`phone.done`), the files that the
 * web view would get (`game`), the downloads (`fetched`) and the starts of the game (`goneOn`).
 * The server is shared by the tests, so faults and versions must be set before the step that
 * should meet them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { release } from '#core/environment/release';
import { deviceStorage } from '#core/save/device-storage';
import { getUserSetupData, saveUserSetupData } from '#core/save/save';
import { appFiles, getAppVersion } from '#core/save/versions';
import { machine, Sprite, scenes } from '#engine';
import { textOf } from '#engine/assets/utf8';
import { answers, pass, until } from '#engine/testing';
import type { FakePhone } from '#host/native/testing/fake-phone';
import { goAbroad } from '#host/native/testing/play-in-app';
import { checkManifest, describeFile } from '#schema/app-manifest';
import { playing } from '#testing';
import { hotUpdate } from './hot-update.feature';
import { versionCompareHandle } from './hotupdate-panel';
import { installs, offers, opensApp, SHIPPED } from './testing';
import { UpdateFolder } from './update-folder';
import { getDevice } from './update-scene';

const { server, taps, sees, isSeen } = await playing({ plugIns: [hotUpdate] });
// The tests end with this screen: they only count how often the game goes on to the next.
const load = scenes.load.bind(scenes);
let goneOn = 0;
// `load` was bound before the spy took its place. So other screens really load, and the call here
// doesn't come back to this mock.
vi.spyOn(scenes, 'load').mockImplementation(async (name) => (name === 'main' ? void goneOn++ : load(name)));
const request = vi.spyOn(machine(), 'request');

// 1.0.0 is also what `installs` ships by default, so a test that publishes nothing else finds no
// update and goes on to the game.
beforeEach(async () => {
  goneOn = 0;
  server.app.lowestVersion = '1.0';
  await offers(server, '1.0.0');
  request.mockClear();
});

/**
 * Two files change and one is new. 'content/tiles.webp' stays as shipped, so a full update fetches
 * three files.
 */
const SECOND = { 'index.html': 'page 2', 'assets/start.js': 'code 2', 'content/new.webp': 'new 2' };

/** The files that were downloaded since the last call. */
function fetched(): string[] {
  // Game files are asked for with `v` as the first parameter, also when a retry adds `t`. The
  // manifest has only `t`, so it isn't listed. A file that is requested twice appears twice.
  const paths = request.mock.calls.flatMap(([{ address }]) => /\/app\/(.*)\?v=/.exec(address)?.[1] ?? []);
  request.mockClear();
  return paths.sort();
}

/** The game as the web view would get it. */
function game(phone: FakePhone): Record<string, string> {
  // Asks for every path of both versions, so a file that the phone doesn't serve is absent from
  // the result.
  const served = Object.keys({ ...SHIPPED, ...SECOND }).map((path) => [path, phone.serves(path)] as const);
  return Object.fromEntries(served.flatMap(([path, bytes]) => (bytes ? [[path, textOf(bytes)]] : [])));
}

async function updates(phone: FakePhone): Promise<FakePhone> {
  // A phone that was updated before still has its old 'restart' here, and the wait below would end
  // at once.
  phone.done.length = 0;
  await opensApp(phone);
  await until(() => expect(phone.done).toEqual(['restart']));
  return phone;
}

// Parts are compared as numbers: in the last row 9 - 12 gives -3. The first two rows aren't mirror
// images: extra parts make only the remote version newer.
test.each([
  ['1.0', '1.0.0', -1],
  ['1.0.0', '1.0', 0],
  ['1.2.10', '1.2.9', 1],
  ['1.9', '1.12', -3],
])('local %s against remote %s gives %i', (local, remote, result) => {
  expect(versionCompareHandle(local, remote)).toBe(result);
});

test('an update downloads only the files that changed, and takes effect after the restart', async () => {
  await offers(server, '1.0.1', SECOND);
  const phone = installs();
  await opensApp(phone);
  expect(isSeen('update/progress')).toBe(false);
  await sees('资源加载中(100%)');
  // The restart is scheduled for one second after the last file, so at 100% nothing has been asked
  // of the phone yet.
  expect([phone.done, goneOn]).toEqual([[], 0]);
  await pass(1);
  expect([phone.done, fetched()]).toEqual([['restart'], Object.keys(SECOND).sort()]);
  expect(game(phone)).toEqual({ ...SHIPPED, ...SECOND });
  expect(deviceStorage.get('HotUpdateSearchPaths')).toBe('["/data/mibo-remote-asset/","/app/"]');

  await opensApp(phone);
  expect([goneOn, fetched(), appFiles.resVersion, getAppVersion()]).toEqual([1, [], '1.0.1', '']);
});

test('the next update keeps files of the last one, and removes those that are as shipped again', async () => {
  await offers(server, '1.0.1', SECOND);
  const phone = await updates(installs());
  fetched();
  const third = { 'index.html': 'page 3', 'content/new.webp': 'new 2' };
  await offers(server, '1.0.2', third);
  await updates(phone);
  // 'assets/start.js' is as shipped again and needs no download, and 'content/new.webp' is copied
  // from the last version. That leaves one file to fetch.
  expect([fetched(), game(phone)]).toEqual([['index.html'], { ...SHIPPED, ...third }]);
  // The manifest, 'index.html' and 'content/new.webp'.
  expect([...phone.files.keys()].filter((path) => path.startsWith('/data/'))).toHaveLength(3);
});

test('whenever the app is closed, one version is complete, and the next start brings the update', async () => {
  const third = { 'index.html': 'page 3', 'assets/start.js': 'code 3' };
  const wholes = [{}, SECOND, third].map((changes) => ({ ...SHIPPED, ...changes }));
  // Each round lets the phone make one more change before the app is cut off, until an update gets
  // through without being stopped.
  for (let changes = 0, isThrough = false; !isThrough; changes++) {
    await offers(server, '1.0.1', SECOND);
    const phone = await updates(installs());
    await offers(server, '1.0.2', third);
    let left = changes;
    // A promise that never resolves stands for the closed app. With `changes` at 2, two changes
    // pass and the third hangs, which leaves `left` at -1.
    phone.beforeChange = () => left-- <= 0 && new Promise(() => {});
    await opensApp(phone);
    await pass(0.2);
    isThrough = left >= 0;
    // The shipped version can appear too, namely between the two renames of `switchOver`, when the
    // old folder is gone and the new one isn't in place.
    expect(wholes).toContainEqual(game(phone));

    phone.beforeChange = () => {};
    await opensApp(phone);
    await pass(0.2);
    expect(game(phone)).toEqual(wholes[2]);
  }
});

test('the files of an interrupted update are used for the same version, and for no other', async () => {
  await offers(server, '1.0.1', SECOND);
  const [resumed, overtaken] = [installs(), installs()];
  server.failures.set({ '/app/content/new.webp': { status: 500 } });
  for (const phone of [resumed, overtaken]) {
    await opensApp(phone);
    await sees('更新失败:3');
  }
  server.failures.set({});
  fetched();
  await updates(resumed);
  // The manifest in the folder is the same as before, so `begin` keeps the two files that had
  // arrived.
  expect(fetched()).toEqual(['content/new.webp']);
  await offers(server, '1.0.2', { 'index.html': 'page 3' });
  // Here the manifest differs, so the folder is emptied first. Otherwise 'code 2' could remain in
  // a version that doesn't list it.
  expect(game(await updates(overtaken))).toEqual({ ...SHIPPED, 'index.html': 'page 3' });
});

test('a damaged file is tried again after 1, 2 and 3 s, then all downloads go, and the player can retry', async () => {
  await offers(server, '1.0.1', SECOND);
  const phone = await updates(installs());
  await offers(server, '1.0.2', { ...SECOND, 'index.html': 'page 3' });
  await server.app.spoil('index.html');
  await opensApp(phone);
  fetched();
  await pass(0.3);
  expect([isSeen('更新失败:3'), fetched()]).toEqual([true, ['index.html']]);
  // The first try comes 0.1 s after opening, so retries fall at 1.1, 3.1 and 6.1 s. Each round
  // looks 0.2 s before and 0.2 s after one of them: for the second, at 2.9 and 3.3 s.
  for (const seconds of [1, 2, 3]) {
    await pass(seconds - 0.4);
    expect(fetched()).toEqual([]);
    await pass(0.4);
    expect(fetched()).toEqual(['index.html']);
  }
  // After the last retry another 4 s pass before the screen gives up, at 10.1 s. Until then the
  // previous version must stay in use.
  await pass(3.6);
  expect(game(phone)).toEqual({ ...SHIPPED, ...SECOND });
  await pass(0.4);
  expect([isSeen('更新失败'), isSeen('更新失败:3'), game(phone)]).toEqual([true, false, SHIPPED]);

  await offers(server, '1.0.2', { ...SECOND, 'index.html': 'page 3' });
  phone.done.length = 0;
  await taps('确 定');
  await pass(1.1);
  expect([phone.done, game(phone)]).toEqual([['restart'], { ...SHIPPED, ...SECOND, 'index.html': 'page 3' }]);
});

test.each(['取消', 'close'])('on a full phone the player can leave after four failures, by %s', async (button) => {
  await offers(server, '1.0.1', SECOND);
  const phone = installs();
  // `begin` already fails to write, so no file is requested and no message about a single file
  // appears.
  phone.beforeChange = () => Promise.reject(new Error('full'));
  await opensApp(phone);
  await sees('更新失败');
  await taps(button);
  expect([phone.done, game(phone), goneOn]).toEqual([['quit'], SHIPPED, 0]);
});

// `spoil` runs after the installation, because one case deletes a file from the phone. A manifest
// with a forbidden path is refused as a whole, hence the same code 2 as for a missing one.
test.each<[string, (phone: FakePhone) => unknown]>([
  ['网络连接失败', () => server.failures.set({ '/mibo/v1/health': { status: 500 } })],
  ['当前版本过低，请前往应用商店下载最新版本', () => Object.assign(server.app, { lowestVersion: '2.0.1' })],
  ['更新失败:1', (phone) => phone.files.delete('/app/manifest.json')],
  ['更新失败:2', () => server.failures.set({ '/app/manifest.json': { status: 404 } })],
  ['更新失败:2', () => offers(server, '1.0.1', { ...SECOND, '../evil.js': 'x' })],
])('"%s" ends the game', async (text, spoil) => {
  const phone = installs();
  await spoil(phone);
  await opensApp(phone);
  await sees(text);
  await taps('确 定');
  // Longer than the 10 s that all retries take together, so an update still running behind the
  // dialog would show.
  await pass(12);
  expect([phone.done, game(phone), goneOn, fetched()]).toEqual([['quit'], SHIPPED, 0, []]);
});

test.each(['../a', 'a/../../b', '/a', 'a//b', 'a\\b', 'C:a', '%2e%2e/a', 'a?b', '', 'Manifest.json', 'INDEX.html'])(
  'no manifest may list "%s"',
  (path) => {
    const files = (...paths: string[]) => paths.map((each) => describeFile(each, new Uint8Array()));
    // The valid list proves that the next line fails because of `path`, and not because of the
    // helper.
    expect(() => checkManifest({ version: '1', files: files('index.html', 'a/b.c') })).not.toThrow();
    expect(() => checkManifest({ version: '1', files: files('index.html', path) })).toThrow('No file may');
  },
);

test.each([
  ['2.0', 'b', false],
  ['1.10', 'b', false],
  ['1.8', 'b', true],
  ['2.0', 'c', true],
])('app %s in channel %s, when a and b allow no updates, updates: %s', async (appVersion, channel, isUpdated) => {
  await offers(server, '1.0.1', SECOND);
  server.failures.set({
    '/datas/baseconfig.json': { body: { disableHot: ['a', 'b'] } },
    // Without an answer about the app's age, players may go on.
    '/app/v1/status': { reply: 'cut' },
  });
  const { partner, phone } = await opensApp(installs(), { appVersion, channel, isSlow: true });
  await pass(2);
  // Only app 1.8 updates before the partner is ready. The others wait for `finishesInit`, and the
  // channel then decides.
  expect([phone.done.length, goneOn]).toEqual([Number(appVersion === '1.8'), 0]);
  partner.finishesInit();
  await pass(2);
  expect([phone.done.length, goneOn]).toEqual(isUpdated ? [1, 0] : [0, 1]);
});

test.each(['cut', 'never'] as const)('a lost manifest (%s) is asked for again, and the game goes on', async (reply) => {
  server.failures.set({ '/app/manifest.json': { reply, times: 1 } });
  await opensApp(installs());
  await until(() => expect(goneOn).toBe(1));
});

test('when a file is lost only once, the player isn’t told', async () => {
  await offers(server, '1.0.1', SECOND);
  // A cut request is repeated within `bring`, before any `FileError`. A damaged file does arrive,
  // so it takes the slower way through `Failed`.
  server.failures.set({ '/app/index.html': { reply: 'cut', times: 1 } });
  await opensApp(installs());
  await pass(0.3);
  expect([isSeen('更新失败:3'), isSeen('资源加载中(100%)')]).toEqual([false, true]);
});

test('a file that takes long is asked for only once, because a second copy would make it slower', async () => {
  await offers(server, '1.0.1', SECOND);
  server.failures.set({ '/app/index.html': { reply: 'never' } });
  await opensApp(installs());
  await pass(50);
  expect(fetched()).toEqual(Object.keys(SECOND).sort());
});

test('a partner that never gets ready delays the game by twenty seconds', async () => {
  await opensApp(installs(), { isSlow: true });
  await pass(19);
  expect(goneOn).toBe(0);
  await until(() => expect(goneOn).toBe(1));
});

test('an update that is withdrawn after it was found wipes the device, except for its id', async () => {
  await offers(server, '1.0.1', SECOND);
  const device = getDevice();
  deviceStorage.set('anything', '1');
  await opensApp(installs());
  // This falls within the 0.1 s between finding the version and downloading it. `update` reads the
  // manifest again, finds 1.0.0, and `CheckEnd` is emitted with true.
  await offers(server, '1.0.0');
  await pass(0.2);
  expect([goneOn, deviceStorage.get('anything'), getAppVersion(), getDevice()]).toEqual([1, null, '2.0.2', device]);
});

test('a logout on this screen keeps the settings of the device', async () => {
  saveUserSetupData({ ...getUserSetupData(), locateStatus: -1 });
  // As in a new run, which hasn't read the stored settings yet.
  getUserSetupData().locateStatus = 1;
  const { partner } = await opensApp(installs());
  partner.logsOut();
  expect(
    deviceStorage
      .keys()
      .map((key) => deviceStorage.get(key))
      .join(),
  ).toContain('"locateStatus":-1');
});

test('after an update of the app from the shop, older downloads no longer count', async () => {
  await offers(server, '1.0.1', SECOND);
  const phone = await updates(installs());
  const folder = new UpdateFolder(machine().shell!);
  // The download was made for shipped version 1.0.0, which is still installed. Below, 1.1.0
  // replaces it on the same phone, and the download is dropped.
  expect(await folder.dropOutdated()).toBe(false);
  installs('1.1.0', { 'index.html': 'page 9' }, phone);
  expect([await folder.dropOutdated(), game(phone)]).toEqual([true, { 'index.html': 'page 9' }]);
  await opensApp(phone);
  expect([goneOn, appFiles.resVersion]).toEqual([1, '1.1.0']);
});

test('a tap on the ICP number opens the page where players can look it up', async () => {
  release.publication.icp = '1号';
  release.icpPortal = 'https://icp.example/';
  const { phone } = await opensApp(installs());
  await taps('ICP备案号：1号');
  await answers();
  expect(phone.done).toEqual(['https://icp.example/']);
});

test('abroad the screen has the phone’s language, and no legal lines', async () => {
  goAbroad();
  vi.spyOn(machine(), 'language', 'get').mockReturnValue('en-GB');
  const { partner } = await opensApp(installs());
  // 'en-GB' is shortened to 'en', for the partner as well as in the path of the logo.
  expect([partner.calls('initDasmirSdk'), isSeen('legal')]).toEqual([[['{"lan":"en"}']], false]);
  expect(scenes.root!.find('logo')!.get(Sprite)!.picture!.name).toBe('i18n-res/en/load/logo-planet');
});
