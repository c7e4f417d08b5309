/*
 * Lights fireworks, lets time pass and checks the order of the bursts and when trail and sparks
 * are switched off.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { playing } from '#testing';
import { firework } from './firework';

await playing({ hall: false });

async function unlit() {
  const effect = firework(stage.root);
  await answers();
  const bursts: string[] = [];
  // Keeps the kind alone: `4Fireworks2` is noted as `2`.
  effect.fireworkSp.setStartCb((name) => bursts.push(name.slice(-1)));
  const particles = () => [effect.fireworkPar, effect.fireworkExplorePar].map(({ node }) => node.active);
  return { effect, bursts, particles };
}

test('three kinds of bursts follow each other, however often they are lit; the last one plays to its end', async () => {
  const { effect, bursts, particles } = await unlit();
  effect.showFirework(true);
  // Changes nothing: a second start would put another `1` into the list.
  effect.showFirework(true);
  await pass(6.5);
  effect.showFirework(false);
  await pass(0.7);
  expect(effect.fireworkExplorePar.flying).toBeGreaterThan(0);
  await pass(4);
  expect([bursts.join(''), particles()]).toEqual(['1231', [false, false]]);
});

test('after a reset no burst begins until the fireworks are lit anew', async () => {
  const { effect, bursts, particles } = await unlit();
  effect.showFirework(true);
  await pass(3);
  effect.reset();
  expect(particles()).toEqual([false, false]);
  await pass(4);
  effect.showFirework(true);
  await pass(0.5);
  // The kinds start over: `1` and `2` before the reset, then `1` again. The trail is back at x 0,
  // since it rises 0.2 seconds into a burst.
  expect([bursts.join(''), effect.fireworkPar.node.x]).toEqual(['121', 0]);
});
