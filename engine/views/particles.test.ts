/*
 * Lets emitters fly on the stage, moves time on with run, and counts the particles that are still
 * seen.
 */
import { afterEach, expect, test } from 'vitest';
import { Node, Page, Particles, Picture, stage } from '#engine';
import { clearStage, headless, run } from '#engine/testing';

const machine = headless();
const picture = new Picture(new Page(machine.createCanvas(10, 10)));
afterEach(clearStage);

const emitter = (fields: Partial<Particles>): Particles =>
  stage.root.addChild(new Node({ x: 100, y: 100 })).add(Particles, { picture, ...fields });

test('a burst flies, vanishes, and flies again on demand', () => {
  const burst = emitter({ count: 10, life: [0.3, 0.5] });
  run(0.2);
  expect(burst.flying).toBe(10);
  // 0.6 seconds have now passed, more than the longest life of 0.5.
  run(0.4);
  expect(burst.flying).toBe(0);
  burst.restart();
  run(0.1);
  expect(burst.flying).toBe(10);
});

test('a stream goes on until it is stopped', () => {
  const stream = emitter({ count: 30, duration: 1, loop: true, life: 0.5 });
  run(3);
  // 30 a second that live half a second make about 15 at once.
  expect(stream.flying).toBeGreaterThan(13);
  expect(stream.flying).toBeLessThan(17);
  stream.stop();
  run(0.6);
  expect(stream.flying).toBe(0);
});
