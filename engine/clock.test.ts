/*
 * Checks which screen ticks become frames, how long these count, and the order of work within one.
 * The first two tests feed made-up times to clocks of their own; the last steps the engine's
 * clock, where its handlers are registered.
 */
import { afterEach, expect, test } from 'vitest';
import { Component, Node, stage, tween } from '#engine';
import { clearStage, clock as engineClock, headless } from '#engine/testing';
import { Clock } from './clock';

headless();
afterEach(clearStage);

test.each([
  [60, 60, 60],
  [144, 60, 60],
  [90, 60, 60],
  [60, 30, 30],
  [50, 60, 50],
])('a display of %i pictures a second with a frame rate of %i gets %i frames', (display, frameRate, frames) => {
  const clock = new Clock();
  clock.frameRate = frameRate;
  const seconds: number[] = [];
  clock.on('beforeUpdate', (passed) => seconds.push(passed));
  for (let picture = 0; picture < display * 10; picture++) clock.tick((picture * 1000) / display);
  // With 0 digits the difference must stay below 0.5, so a few frames more or less in ten seconds
  // pass.
  expect(seconds.length / 10).toBeCloseTo(frames, 0);
  expect(seconds.reduce((sum, passed) => sum + passed, 0)).toBeCloseTo(10, 0);
});

test('the time that a page slept counts as one ordinary frame', () => {
  const clock = new Clock();
  const seconds: number[] = [];
  clock.on('beforeUpdate', (passed) => seconds.push(passed));
  // The first tick has an infinite gap and counts as 1/60. Then 100 ms give 0.1, 89.9 seconds
  // exceed the limit of one second and count as 1/60, and 900 ms stay 0.9.
  for (const now of [5000, 5100, 95_000, 95_900]) clock.tick(now);
  expect(seconds).toEqual([1 / 60, 0.1, 1 / 60, 0.9]);
});

test('a frame goes through everything in its order', () => {
  const order: string[] = [];
  const write = (what: string) => () => void order.push(what);
  class Writer extends Component {
    protected override onStart = write('start');
    protected override onUpdate = write('update');
    protected override onLateUpdate = write('late update');
  }
  const writer = stage.root.addChild(new Node()).add(Writer);
  tween(writer.node).call(write('tween')).start();
  writer.scheduleOnce(write('timer'));
  // Registered in another order than they run, so the result shows the order within `step`.
  engineClock.once('afterUpdate', write('after update'));
  engineClock.once('afterDraw', write('after draw'));
  engineClock.once('beforeUpdate', write('before update'));
  engineClock.step();
  expect(order).toEqual([
    ...['before update', 'start', 'update', 'timer', 'tween', 'late update'],
    ...['after update', 'after draw'],
  ]);
});
