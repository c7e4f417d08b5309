/*
 * Checks when delayed and repeated calls come, and what pauses, cancels or ends them. The tests
 * move the clock in fixed steps and compare the calls with the expected frames or times, mostly
 * through a component and once with a plain object as owner.
 */
import { afterEach, expect, test } from 'vitest';
import { Component, clock, Node, stage, timers } from '#engine';
import { clearStage, headless, run } from '#engine/testing';

headless();
afterEach(clearStage);

class Bell extends Component {}

const bell = () => stage.root.addChild(new Node()).add(Bell);

// Frames last 0.1 s. With an interval of 0.15 the calls are due at 0.15, 0.3, 0.45 and 0.6 s, thus
// in frames 2, 3, 5 and 6; time left over counts towards the next call.
test.each<[string, [interval?: number, repeat?: number, delay?: number], number[]]>([
  ['every frame', [], [1, 2, 3, 4, 5, 6, 7, 8]],
  ['twice more after the first', [0.2, 2], [2, 4, 6]],
  ['with a first delay of its own', [0.3, 1, 0.1], [1, 4]],
  ['several times in a frame', [0.05, 4], [1, 1, 2, 2, 3]],
  ['without drift', [0.15, 3], [2, 3, 5, 6]],
])('a repeating timer calls %s', (_, rhythm, frames) => {
  const called: number[] = [];
  let frame = 0;
  bell().schedule(() => called.push(frame), ...rhythm);
  while (frame < 8) {
    frame++;
    clock.step(0.1);
  }
  expect(called).toEqual(frames);
});

test('a pending call keeps its time, a fired one can be armed from inside its own call', () => {
  const owner = bell();
  const calls: number[] = [];
  const start = clock.time;
  const call = () => {
    calls.push(Math.round((clock.time - start) * 10));
    owner.scheduleOnce(call, 0.3);
  };
  owner.scheduleOnce(call, 0.2);
  clock.step(0.1);
  // Ignored, as the call is still pending for 0.2 s. A timer is removed before its last call runs,
  // so that call can arm itself again, for 0.5 s.
  owner.scheduleOnce(call, 0.5);
  run(0.6, 10);
  expect(calls).toEqual([2, 5]);
});

test('timers stand still while their component does, and die with it', () => {
  const owner = bell();
  let calls = 0;
  const call = () => calls++;
  owner.schedule(call, 0.2);
  clock.step(0.1);
  owner.enabled = false;
  run(1, 10);
  owner.enabled = true;
  owner.node.active = false;
  run(1, 10);
  expect(calls).toBe(0);
  owner.node.active = true;
  clock.step(0.1);
  expect(calls).toBe(1);
  owner.destroy();
  owner.scheduleOnce(call);
  run(1, 10);
  expect([calls, timers.isPending(owner, call)]).toEqual([1, false]);
});

test('a call cancels others of the same frame, and itself', () => {
  const owner = bell();
  const calls: string[] = [];
  const other = () => calls.push('other');
  const call = () => {
    calls.push('call');
    // Both calls fall into the first frame, at 0.04 and 0.08 s. The second one cancels `other`
    // before its turn in that same frame.
    if (calls.length === 2) owner.unscheduleAll();
  };
  owner.schedule(call, 0.04);
  owner.scheduleOnce(other, 0.1);
  run(1, 10);
  expect(calls).toEqual(['call', 'call']);
});

test('objects that are no components have timers too', () => {
  const manager = {};
  let passed = 0;
  // Each call is given the seconds of its own interval, so two calls add up to 1.
  timers.add(manager, (seconds) => (passed += seconds), { interval: 0.5, repeat: 1 });
  run(2, 10);
  expect(passed).toBe(1);
});
