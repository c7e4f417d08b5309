/*
 * Pins down how the helpers for calls behave when work overlaps, fails or has to wait. Time stands
 * still until a test moves it: `run` and `pass` take seconds, while the helpers mostly take
 * milliseconds, hence the factor `SECOND`. Work that fails is played by mocks that reject until
 * they are told otherwise.
 */
import { expect, test, vi } from 'vitest';
import { clock } from '#engine';
import { headless, pass, run } from '#engine/testing';
import { HOUR, SECOND } from '#schema/times';
import {
  delayCallbackOnce,
  ensureApiSuccess,
  insist,
  inTurn,
  noReenter,
  removeDelayCallback,
  retry,
  sleep,
  throttleify,
  throttlingAndNoReenter,
} from './calls';

const machine = headless();

test('only one call runs at a time; the next may come after a failure too', async () => {
  const complaint = vi.spyOn(console, 'error');
  let fail!: (error: Error) => void;
  const work = vi.fn(() => new Promise((_, reject) => (fail = reject)));
  const start = noReenter(work);
  const first = start();
  // Returns although the first call is still pending; if it waited for that one, the test would
  // hang here.
  await start();
  expect(work).toHaveBeenCalledOnce();
  fail(new Error('offline'));
  // The failure is logged and not passed on, so this doesn't throw.
  await first;
  expect(complaint).toHaveBeenCalledOnce();
  // Not awaited, because nothing ever settles this second promise.
  start();
  expect(work).toHaveBeenCalledTimes(2);
});

test('queued calls run one after the other, also after a failure', async () => {
  const queue = inTurn();
  const steps: string[] = [];
  const call = (name: string, end: () => Promise<void>) => async () => {
    steps.push(`${name} begins`);
    await end().finally(() => steps.push(`${name} ends`));
  };
  const first = queue(call('first', () => Promise.reject(new Error('offline'))));
  // Queued before anyone has waited for the first, so the order of the steps comes from the queue
  // alone.
  const second = queue(call('second', async () => {}));
  await expect(first).rejects.toThrow('offline');
  await second;
  expect(steps).toEqual(['first begins', 'first ends', 'second begins', 'second ends']);
});

test('a button that starts something ignores taps for a while after each call', async () => {
  const work = vi.fn(async (_: number) => {});
  const press = throttlingAndNoReenter(work, SECOND);
  await press(1);
  // The tap at 0.9 seconds is dropped, and the one at exactly 1 second counts again.
  run(0.9);
  await press(2);
  run(0.1);
  await press(3);
  expect(work.mock.calls).toEqual([[1], [3]]);
});

test("sleep goes by the engine's time", async () => {
  const wake = vi.fn();
  const sleeping = sleep(0.5 * SECOND).then(wake);
  run(0.4);
  // Gives a promise that resolved too early the chance to call `wake` before the check.
  await Promise.resolve();
  expect(wake).not.toHaveBeenCalled();
  run(0.2);
  await sleeping;
});

test('`retry` tries again, but not for ever', async () => {
  const attempt = vi.fn<() => Promise<string>>().mockRejectedValue(new Error('offline'));
  await expect(retry(3, attempt)).rejects.toThrow('offline');
  // The three include the first try. The last error reaches the caller.
  expect(attempt).toHaveBeenCalledTimes(3);
  attempt.mockResolvedValueOnce('here');
  expect(await retry(3, attempt)).toBe('here');
});

test('after minutes without a connection, an answer comes within a minute of its return', async () => {
  const back = clock.time + 130;
  const brought = vi.fn();
  const ask = async () => {
    if (clock.time < back) throw new Error('offline');
  };
  void insist(ask).then(brought);
  // The connection is back after 130 seconds, so 190 leaves exactly the promised minute, however
  // long the pauses have grown by then.
  await pass(190, 10);
  expect(brought).toHaveBeenCalledOnce();
});

test.each([
  ['while the game is hidden', 5 * SECOND],
  ['when the clock is set back', -HOUR],
])('a throttle ends %s', (_, jump) => {
  const calmly = throttleify();
  const taps: string[] = [];
  for (const who of ['one', 'another']) calmly(() => taps.push(who));
  // The clock jumps without any engine time passing, so the throttle can't depend on a timer.
  // After a jump back by an hour it must not block until the old time is reached again.
  machine.time += jump;
  calmly(() => taps.push('later'));
  expect(taps).toEqual(['one', 'later']);
});

test('`ensureApiSuccess` pauses between tries, and says how many failed', async () => {
  const attempt = vi.fn<() => Promise<string>>().mockRejectedValue(new Error('offline'));
  // The rejection is caught at once, since it happens while `pass` is still running and would
  // otherwise count as unhandled.
  const failure = ensureApiSuccess(attempt).catch((error) => error.message);
  await pass(1.9);
  // Two tries fit into 1.9 seconds, and the third and last has failed by 2.2.
  expect(attempt).toHaveBeenCalledTimes(2);
  await pass(0.3);
  expect(await failure).toBe('API call failed after 3 attempts. Error: Error: offline');

  // With -1 there is no limit: after a second of failures it still goes on and takes the first
  // good answer.
  const endless = ensureApiSuccess(attempt, -1, 0.1 * SECOND);
  await pass(1);
  attempt.mockResolvedValue('here');
  await pass(0.2);
  expect(await endless).toBe('here');
  // Zero tries reject, even though `attempt` would succeed by now.
  await expect(ensureApiSuccess(attempt, 0)).rejects.toThrow();
});

test('a delayed call keeps its first time when it is asked for again, and can be taken back', () => {
  const [kept, removed] = [vi.fn(), vi.fn()];
  for (const call of [kept, removed]) delayCallbackOnce(call, 1);
  run(0.6);
  // Asked for again at 0.6 seconds, the call would come at 1.6 if its time began anew. It has come
  // by 1.1, and only once.
  delayCallbackOnce(kept, 1);
  removeDelayCallback(removed);
  run(0.5);
  expect([kept.mock.calls.length, removed.mock.calls.length]).toEqual([1, 0]);
});
