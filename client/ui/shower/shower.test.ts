/*
 * Runs the emitters frame by frame and counts the pieces under their node, which holds just those
 * in flight. Fixed arcs make heights and times exact; where arcs are random, the waits are long
 * enough for the slowest piece.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Animator, Atlas, assets, Node } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { CoinEmitter } from './coin-emitter';
import { CoinEmitterByTime } from './coin-emitter-by-time';
import { RewardEmitterName, rewardEmitter } from './reward-emitter';

headless();
await assets.open('content/resources.json');
await assets.hold('shower', Atlas);
afterEach(clearStage);

function emitter<T extends CoinEmitter>(kind: new () => T, fields: Partial<T>) {
  const prefab = vi.fn(() => new Node('coin'));
  const node = stage.root.addChild(new Node());
  return { coins: node.add(kind, { prefab, ...fields }), flying: node.children, prefab };
}

/**
 * Equal limits leave `between` no choice, so every arc is the same.
 */
const oneArc = { v0Min: 16000, v0Max: 16000, angleMin: 24, angleMax: 24 };

test.each([60, 30, 144])('at %i frames a second a coin flies its arc in 61 steps', (rate) => {
  const { coins, flying } = emitter(CoinEmitter, { ...oneArc, scaleStepMin: 0.1, scaleStepMax: 0.1 });
  const onDone = vi.fn();
  coins.fire(1, false, onDone);
  run(1 / 6, rate);
  // After 10 steps the height is 16000 * sin 24° / 6 - 9000 / 36 = 835, and the scale 0.5 + 10 *
  // 0.1 = 1.5.
  expect([Math.round(flying[0]!.y), flying[0]!.scale]).toEqual([835, expect.closeTo(1.5)]);
  run(5 / 6, rate);
  expect(onDone).not.toHaveBeenCalled();
  run(1 / 15, rate);
  expect([flying.length, onDone.mock.calls.length]).toEqual([0, 1]);
});

test('coins drift away from the middle, and are thrown again without new ones', () => {
  const { coins, flying, prefab } = emitter(CoinEmitter, {});
  for (const _ of [1, 2]) {
    coins.fire();
    const starts = flying.map(({ x }) => x);
    run(0.2);
    // A coin that starts left of the middle drifts left, and one on the right drifts right, so the
    // quotient never falls below 1.
    expect(flying.filter(({ x }, index) => x / starts[index]! >= 1)).toHaveLength(50);
    run(3);
  }
  // Loading fills the pool with 70 coins, enough for 50 at a time once the first have come back.
  expect(prefab).toHaveBeenCalledTimes(70);
});

// The tick is a little shorter than each run of 0.1 seconds, so every run has one throw, of 2 or 3
// coins as 4 is excluded. No coin falls during these nine runs, since an arc takes over a second.
test('a timed shower throws handfuls, and reports once when its last coin has fallen', () => {
  const { coins, flying } = emitter(CoinEmitterByTime, {
    ...oneArc,
    tickTime: 0.095,
    countMinPerTick: 2,
    countMaxPerTick: 4,
  });
  const left: number[] = [];
  const handfuls: number[] = [];
  coins.fire(0.95, false, () => left.push(flying.length));
  for (let shot = 0; shot < 9; shot++) {
    const before = flying.length;
    run(0.1);
    handfuls.push(flying.length - before);
  }
  expect(handfuls.filter((count) => count !== 2 && count !== 3)).toEqual([]);
  run(1);
  expect(left).toEqual([]);
  run(3);
  expect(left).toEqual([0]);
});

test.each([
  [0, false, 0],
  [9, false, 5],
  [10, false, 10],
  [75, false, 50],
  [5000, false, 80],
  [7, true, 7],
  [0.1, true, 1],
])('a reward of %d (exactly: %s) springs up as %i pieces', (count, exactly, pieces) => {
  const rewards = rewardEmitter(stage.root);
  rewards.send(count, RewardEmitterName.dice, exactly);
  expect(rewards.node.children.filter((piece) => piece.get(Animator)?.playing)).toHaveLength(pieces);
});

test('two showers at once each report their own end, and leave none of the first kind among the second', () => {
  const rewards = rewardEmitter(stage.root);
  const kinds = () => [...new Set(rewards.node.children.map(({ name }) => name))];
  const ends: string[][] = [];
  rewards.send(100, RewardEmitterName.coin, false, () => ends.push(kinds()));
  run(1);
  rewards.send(10, RewardEmitterName.clover, false, () => ends.push(kinds()));
  run(4);
  // The coins land first, while clovers still fly; when the clovers end, nothing is left. Coins
  // that land after the change of `prefab` are destroyed, not pooled, so the next 200 are all
  // clovers.
  expect(ends).toEqual([['clover'], []]);
  rewards.send(200, RewardEmitterName.clover, true);
  expect(kinds()).toEqual(['clover']);
});
