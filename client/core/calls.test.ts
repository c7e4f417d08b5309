import { expect, test, vi } from 'vitest';
import { headless, run } from '#engine/testing';
import { noReenter, retry, sleep, throttlingAndNoReenter } from './calls';

headless();

test('one call at a time; the next may come after a failure too', async () => {
  const complaint = vi.spyOn(console, 'error').mockReturnValue();
  let fail!: (error: Error) => void;
  const work = vi.fn(() => new Promise((_, reject) => (fail = reject)));
  const start = noReenter(work);
  const first = start();
  await start();
  expect(work).toHaveBeenCalledOnce();
  fail(new Error('offline'));
  await first;
  expect(complaint).toHaveBeenCalledOnce();
  start();
  expect(work).toHaveBeenCalledTimes(2);
});

test('a button that starts something rests after each call', async () => {
  const work = vi.fn(async (_: number) => {});
  const press = throttlingAndNoReenter(work, 1000);
  await press(1);
  run(0.9);
  await press(2);
  run(0.1);
  await press(3);
  expect(work.mock.calls).toEqual([[1], [3]]);
});

test('sleeps in the time of the engine', async () => {
  const wake = vi.fn();
  const sleeping = sleep(500).then(wake);
  run(0.4);
  await Promise.resolve();
  expect(wake).not.toHaveBeenCalled();
  run(0.2);
  await sleeping;
});

test('tries again, but not for ever', async () => {
  const attempt = vi.fn<() => Promise<string>>().mockRejectedValue(new Error('offline'));
  await expect(retry(3, attempt)).rejects.toThrow('offline');
  expect(attempt).toHaveBeenCalledTimes(3);
  attempt.mockResolvedValueOnce('here');
  expect(await retry(3, attempt)).toBe('here');
});
