/*
 * Drives the timers through whole test servers. Apart from one test on a running clock, time
 * passes only when the test advances or sets the clock, or starts a server at another time.
 * Handlers push to a list, and its order and length show what fired, when and how often.
 */
import { expect, test, vi } from 'vitest';
import type { Feature } from '../services/feature';
import { testFolder, testServer } from '../testing';
import type { LastingTimers } from './timers';

test('advancing the clock fires timers in order, each at its own time; a jump fires them late', async () => {
  const { clock, timers, address } = await testServer({ controls: true });
  const [start, elapsed] = [clock.now, clock.elapsed];
  const fired: string[] = [];
  const note = (name: string) => () => fired.push(`${name} ${clock.now - start}`);
  timers.after(30, 'room', note('first'));
  timers.after(30, 'room', note('second'));
  timers.after(10, 'room', () => timers.after(5, 'room', note('set by another')));
  timers.every(20, 'bell', note('bell'));
  await fetch(`${address}/controls/clock`, { method: 'PUT', body: '{"advance":45}' });
  clock.set({ time: start + 1000, stopped: true });
  // The bell is due at 20, 40 and 60. The jump to 1000 finds the turn of 60 overdue and fires it
  // once, because the next turn is counted from the clock as it then stands: 1020.
  expect(fired).toEqual(['set by another 15', 'bell 20', 'first 30', 'second 30', 'bell 40', 'bell 1000']);
  expect(clock.elapsed - elapsed).toBe(45);
});

test('a timer ends by its handle or with its owner, but not through a handler that fails', async () => {
  const { clock, timers, store } = await testServer();
  const fired: string[] = [];
  timers.after(10, 'room', () => fired.push('room'));
  timers.every(10, 'room', () => fired.push('room'));
  timers.after(10, 'other', () => fired.push('cancelled')).cancel();
  const once = timers.every(10, 'other', () => {
    fired.push('once');
    // The next turn is already waiting when the handler runs, so this removes the turn of 20 and
    // not the one in progress.
    once.cancel();
  });
  timers.cancel('room');
  // The throw rolls the transaction back and with it the cancelling, so `once` still fires.
  const failing = () => {
    timers.cancel('other');
    throw new Error('Broken.');
  };
  expect(() => store.transaction(failing)).toThrow();
  clock.advance(100);
  expect(fired).toEqual(['once']);
});

test('an act that throws is logged and leaves nothing, and its timer goes on', async () => {
  const log = vi.fn();
  const { clock, timers, store } = await testServer({ log });
  timers.every(10, 'bell', () => {
    store.table('rung').set('bell', true);
    throw new Error('Cracked.');
  });
  clock.advance(20);
  // The turns of 10 and 20 are logged once each. Only the act's own transaction loses its write;
  // the one around it keeps the next turn.
  expect([log.mock.calls.length, store.table('rung').size]).toEqual([2, 0]);
});

test('on a running clock a timer fires by itself', async () => {
  const { timers } = await testServer({ clock: {} });
  await new Promise<void>((done) => timers.after(5, 'bell', done));
});

test('a lasting timer fires once, also when the server was down at its time', async () => {
  const data = testFolder();
  const fired: string[] = [];
  let answers!: LastingTimers<string>;
  const post: Feature = ({ timers }) => {
    answers = timers.lasting('answers', (owner, text: string) => fired.push(`${owner}: ${text}`));
  };
  // Each start runs the feature again, so `answers` then belongs to the newest server.
  const runAt = (time: number) => testServer({ data, features: [post], clock: { time, stopped: true } });
  const first = await runAt(0);
  answers.after(10, 'ann', 'no');
  answers.after(30, 'ann', 'yes');
  answers.after(20, 'bob', 'hello');
  answers.after(20, 'cy', 'never');
  answers.cancel('cy');
  answers.after(60, 'di', 'later');
  await first.close();
  await (await runAt(50)).close();
  expect(fired).toEqual(['bob: hello', 'ann: yes']);
  // Timers that fired have deleted their rows, so this third start on the same folder brings back
  // only the one for 60.
  (await runAt(50)).clock.advance(10);
  expect(fired.slice(2)).toEqual(['di: later']);
});
