/*
 * Tests loading of tables and of remote files, with the machine's reads, the server's time and, in
 * the last test, the timers under control. `complaint` counts logged errors: a caller who gets an
 * empty result finds the reason only there.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { headless } from '#engine/testing';
import { SECOND } from '#schema/times';
import { DateManager } from '../time/date-manager';
import { loadJsonData, loadJsonDataAsync, loadRemoteJson } from './load-utils';

const machine = headless();
const read = vi.spyOn(machine, 'read');
const complaint = vi.spyOn(console, 'error');
beforeEach(() => void complaint.mockClear());

test('a missing table counts as empty, or rejects for callers who want to know why', async () => {
  expect(await loadJsonData('data/gd_nothing')).toEqual([]);
  expect(complaint).toHaveBeenCalledOnce();
  await expect(loadJsonDataAsync('data/gd_nothing')).rejects.toThrow('gd_nothing');
});

test('remote files are loaded anew in each minute of the server', async () => {
  const time = vi.spyOn(DateManager.instance, 'serverSeconds', 'get');
  read.mockImplementation(async () => new TextEncoder().encode('{"bgm":1}'));
  // Seconds 119, 120 and 179 fall into minutes 1, 2 and 2. The file is read three times, so even
  // two calls in the same minute don't share a read.
  for (const seconds of [119, 120, 179]) {
    time.mockReturnValue(seconds);
    expect(await loadRemoteJson('datas/baseconfig.json')).toEqual({ bgm: 1 });
  }
  expect(read.mock.calls.flat()).toEqual([1, 2, 2].map((minute) => `/datas/baseconfig.json?t=${minute}`));
  read.mockRejectedValue(new Error('offline'));
  // The earlier files came in time and so weren't kept for later, which leaves nothing to fall
  // back on.
  expect(await loadRemoteJson('datas/baseconfig.json')).toBeUndefined();
  expect(complaint).toHaveBeenCalledOnce();
});

test('a remote file is given up after ten seconds; a late one serves the next call that fails, unless it is old', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  read.mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 15 * SECOND));
    return new TextEncoder().encode('{"bgm":0}');
  });
  const time = vi.spyOn(DateManager.instance, 'serverSeconds', 'get');
  const answers: unknown[] = [];
  // Each file arrives five seconds after its caller gave up. Minute 1 may use the file of minute
  // 0. Minute 240 is too far from the one of minute 1. Minute 180 lies 60 before the one of minute
  // 240, which must count as old too, although the difference is negative.
  for (const seconds of [0, 90, 4 * 3600, 3 * 3600]) {
    time.mockReturnValue(seconds);
    const file = loadRemoteJson('datas/baseconfig.json');
    await vi.advanceTimersByTimeAsync(10 * SECOND);
    answers.push(await file);
    await vi.advanceTimersByTimeAsync(5 * SECOND);
  }
  expect(answers).toEqual([undefined, { bgm: 0 }, undefined, undefined]);
});
