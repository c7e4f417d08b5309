/*
 * Runs `DateManager` on a headless machine, whose time moves only when a test moves it. `clockOf`
 * puts a list of answers in place of the server, so each test decides which request succeeds, and
 * the clock's offset shows what became of the answers.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { clearStage, headless, pass, run } from '#engine/testing';
import { HOUR, MINUTE, SECOND } from '#schema/times';
import * as env from '../environment/data-env';
import { DateManager } from './date-manager';

// With `spy` the real functions stay in place until a test sets another result.
vi.mock('../environment/data-env', { spy: true });

const machine = headless();
const time = Date.parse('2025-03-07T22:30');

afterEach(clearStage);

/** A clock whose server gives these answers, one after another. */
function clockOf(...answers: (number | undefined | Error)[]): DateManager {
  const clock = new DateManager();
  clock.askServer = vi.fn(async () => {
    // Once the list is used up, `shift` gives undefined, which the clock takes for a missing time.
    const answer = answers.shift();
    if (answer instanceof Error) throw answer;
    return answer;
  });
  return clock;
}

test("follows the server's time, whatever the device shows", async () => {
  const clock = clockOf(time + 1, time + 2 * HOUR);
  expect(clock.serverTime).toBe(machine.date());
  await clock.initServerTime();
  expect(clock.serverTime).toBe(time + 1);
  // One millisecond past a whole second already rounds up to the next.
  expect(clock.serverSeconds).toBe(time / 1000 + 1);
  run(3);
  expect(clock.serverTime).toBe(time + 1 + 3 * SECOND);
  clock.setThisDate();
  const onTime = vi.fn();
  expect(await clock.reqServerTime(onTime)).toBe(true);
  // The second answer is 00:30 of the next day, so the remembered 7 and the present 8 differ.
  expect(onTime).toHaveBeenCalledExactlyOnceWith(time + 1, time + 2 * HOUR);
  expect([clock.getThisDate(), clock.getCurrentThisDate()]).toEqual([7, 8]);
});

test('asks three times before it gives up, and never goes on without a time', async () => {
  const lucky = clockOf(new Error('offline'), undefined, time);
  // A 0 counts as no time. The third failure ends the tries, so the fourth answer is never asked
  // for.
  const unlucky = expect(clockOf(0, 0, new Error('offline'), time).initServerTime()).rejects.toThrow('offline');
  void lucky.initServerTime();
  // Tries come at 0, 3 and 6 seconds, so the time is still missing at 5.9 and there at 6.1.
  await pass(5.9);
  expect(lucky.severRawData).toBeUndefined();
  await pass(0.2);
  expect(lucky.severRawData).toBe(time);
  await unlucky;
});

test('asks again every ten minutes; a failure changes nothing', async () => {
  const complaint = vi.spyOn(console, 'error');
  const clock = clockOf(time, new Error('offline'), time);
  await clock.initServerTime();
  run(600, 1);
  await vi.waitFor(() => expect(complaint).toHaveBeenCalledOnce());
  // The failed request leaves the offset alone, so the clock has simply run on for ten minutes.
  expect(clock.serverTime).toBe(time + 10 * MINUTE);
  run(600, 1);
  await vi.waitFor(() => expect(clock.serverTime).toBe(time));
});

test('abroad days follow the zone UTC+1', async () => {
  vi.mocked(env.isDasmirOS).mockReturnValue(true);
  const clock = clockOf(Date.UTC(2025, 2, 7, 15, 30));
  await clock.initServerTime();
  // The shift is built into the time, so the local fields show 16:30 in whatever zone the test
  // runs.
  const local = new Date(clock.serverTime);
  expect([local.getDate(), local.getHours(), local.getMinutes()]).toEqual([7, 16, 30]);
});
