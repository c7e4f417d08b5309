/*
 * Switches two views on and off in turn and checks the clock after each step.
 */
import { expect, test } from 'vitest';
import { clock, Node, stage } from '#engine';
import { headless } from '#engine/testing';
import { FrameRate } from './frame-rate';

headless();

test('the latest view in sight has its frame rate, in whatever order they come and go', () => {
  const views = [30, 59].map((rate) => {
    const node = stage.root.addChild(new Node({ active: false }));
    node.add(FrameRate, { rate });
    return node;
  });
  // View, new state, expected rate. In the fourth step view 0 wins again, because `onDisable` took
  // it out of the set and `onEnable` adds it at the end.
  const steps = [
    [0, true, 30],
    [1, true, 59],
    [0, false, 59],
    [0, true, 30],
    [1, false, 30],
    [0, false, 60],
  ] as const;
  for (const [view, active, rate] of steps) {
    views[view]!.active = active;
    expect(clock.frameRate).toBe(rate);
  }
});
