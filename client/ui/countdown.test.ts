/*
 * Moves the clock and the frames separately to check what the label reads and how often `onEnd`
 * runs.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { DateManager } from '#core/time/date-manager';
import { Label, Node } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { SECOND } from '#schema/times';
import { countdown, stopCountdown } from './countdown';

const machine = headless();
afterEach(clearStage);

const label = (): Label => stage.root.addChild(new Node()).add(Label);
const inSeconds = (seconds: number): number => DateManager.instance.serverTime / 1000 + seconds;

test('a countdown goes by the clock, not by frames, and ends once', () => {
  const left = label();
  const onEnd = vi.fn();
  countdown(left, inSeconds(3600), { format: String, endText: 'over', onEnd });
  expect(left.text).toBe('3600');
  // 3600 - 3598 - 1.5 leaves half a second, which is rounded up to 1, so the end isn't told yet.
  machine.time += 3598 * SECOND;
  run(1.5);
  expect([left.text, onEnd.mock.calls.length]).toEqual(['1', 0]);
  run(3);
  expect([left.text, onEnd.mock.calls.length]).toEqual(['over', 1]);
});

test('a caller who sets the same end again at the end is not called again; a later end counts anew', () => {
  const left = label();
  let end = inSeconds(-5);
  const refresh = vi.fn((): void => countdown(left, end, { onEnd: refresh }));
  refresh();
  run(1);
  // The first call is the test's own, the second comes from the frame that finds the time over.
  // That one sets the same end again, so no third follows.
  expect([left.text, refresh.mock.calls.length]).toEqual(['活动已结束', 2]);
  end = inSeconds(1);
  refresh();
  run(2);
  // The test makes the third call, and reaching the new end makes the fourth.
  expect(refresh).toHaveBeenCalledTimes(4);
});

test('a stopped countdown leaves the label alone', () => {
  const left = label();
  const onEnd = vi.fn();
  countdown(left, inSeconds(1), { onEnd });
  stopCountdown(left);
  left.text = 'done';
  run(2);
  expect([left.text, onEnd.mock.calls.length]).toEqual(['done', 0]);
});
