/*
 * Makes downloads come back broken, hang or fail, and checks that the game recovers without
 * keeping the damage. The first tests ruin a single read through `spoils` and expect good data
 * afterwards. The others open dialogs through `PopManagerNew` and follow the questions that
 * players see. All share one running game, so the spies are taken back after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { loadJsonData } from '#core/assets/load-utils';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { assets, Json, SkeletonData } from '#engine';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { ConnectionDialogs } from '#ui/connection/connection-dialogs';
import { PopManagerNew } from '#ui/dialog';

const { machine, taps, isSeen, sees } = await playing();

afterEach(() => vi.restoreAllMocks());

/** The next request for such a file gets this answer, and not the file. */
function spoils(file: RegExp, answer = '{}'): void {
  // Bound before the spy takes its place; otherwise requests for other files would end in the mock
  // again.
  const read = machine.read.bind(machine);
  const spy = vi.spyOn(machine, 'read').mockImplementation(async (address) => {
    if (!file.test(address)) return read(address);
    // Taken back before the answer is given, so a repeated request already reads the real file.
    spy.mockRestore();
    return new TextEncoder().encode(answer);
  });
}

test('an answer that is no table is not kept', async () => {
  // A table that is already in memory would be found without the read that is to be spoiled.
  assets.find('data/gd_drop_data', Json)?.destroy();
  spoils(/gd_drop_data/);
  expect(await loadJsonData('data/gd_drop_data')).toEqual([]);
  expect((await loadJsonData('data/gd_drop_data')).length).toBeGreaterThan(0);
});

test('an answer that has no texts is not kept', async () => {
  spoils(/gd_language/, '{"message":"busy"}');
  const texts = new I18n();
  await texts.init();
  expect(texts.trans('win_title')).toBe('恭喜你');
});

// A skeleton needs both its data and its atlas, so each is spoiled once.
test.each([
  ['mibo/Mibo01', /Mibo01.*json/],
  ['mibo/Mibo02', /Mibo02.*atlas/],
])('%s is not kept when %s is no skeleton', async (path, file) => {
  spoils(file);
  await expect(assets.load(path, SkeletonData)).rejects.toThrow('no skeleton');
  expect((await assets.load(path, SkeletonData)).animationNames).toEqual(['animation']);
});

test('a dialog whose picture hangs opens when the player wants to try again', async () => {
  const read = machine.read.bind(machine);
  let hangs = 0;
  vi.spyOn(machine, 'read').mockImplementation((address) =>
    /mail-0/.test(address) && hangs++ === 0 ? new Promise(() => {}) : read(address),
  );
  PopManagerNew.instance.open(ResConfig.mailPop, { retryLoadPopName: '邮件' });
  await sees('重试');
  await pass(1);
  // Still one request after a second: nothing is fetched again until the player taps.
  expect(hangs).toBe(1);
  await taps('重试');
  await pass(1);
  expect([isSeen('dialog-mail/panel'), isSeen('重试')]).toEqual([true, false]);
});

test('a script that stays broken brings the offer to restart, as soon as the network is back', async () => {
  const restart = vi.spyOn(machine, 'restart').mockReturnValue();
  const read = vi.spyOn(machine, 'read').mockRejectedValue(new Error('offline'));
  vi.spyOn(assets.prefabs, ResConfig.challengeSucPop.path).mockRejectedValue(new TypeError('Failed to fetch'));
  PopManagerNew.instance.open(ResConfig.challengeSucPop, { retryLoadPopName: '弹窗' });
  await sees('重试');
  // The network is back here, but the script's import goes on failing, which turns the question
  // from trying again into restarting.
  read.mockRestore();
  await taps('重试');
  await sees('重启游戏');
  // The offer alone must not restart anything; that takes the player's tap.
  expect([isSeen('重试'), restart.mock.calls]).toEqual([false, []]);
  await taps('重启游戏');
  expect(restart).toHaveBeenCalledOnce();
});

test('an offer to restart that closes while another question covers it is made again', async () => {
  vi.spyOn(assets.prefabs, ResConfig.challengeSucPop.path).mockRejectedValue(new TypeError('Failed to fetch'));
  const open = () => PopManagerNew.instance.open(ResConfig.challengeSucPop, { retryLoadPopName: '弹窗' });
  open();
  await sees('重启游戏');
  await pass(1);
  ConnectionDialogs.instance.askToReconnect({ retry() {}, giveUp() {} }, 1);
  await sees('确 定');
  // Closes the offer without an answer. If it still counted as open, the second `open` would wait
  // for a question that nobody sees.
  PopManagerNew.instance.closeAll();
  open();
  await sees('重启游戏');
});
