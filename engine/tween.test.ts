/*
 * Checks how chains of tweens spend time, and when they stand still or end. The tests start
 * chains, play frames with `run` (seconds, then frames a second) or `clock.step`, and compare the
 * fields with worked-out numbers. Frames are often long: `run(0.5, 2)` is a single frame of half a
 * second, which may have to end several parts.
 */
import { afterEach, expect, test } from 'vitest';
import { Component, clock, Node, stage, stopTweens, tween } from '#engine';
import { clearStage, headless, run } from '#engine/testing';

headless();
afterEach(clearStage);

class Counter extends Component {
  value = 0;
}

const onStage = (name = 'node') => stage.root.addChild(new Node(name));

test('fields move, each with its own easing, and end exactly at their goals', () => {
  const node = onStage();
  const ratios: number[] = [];
  tween(node)
    .to(0.5, { x: 0.3, opacity: { value: 55, easing: 'quadIn' } }, { onStep: (ratio) => ratios.push(ratio) })
    .start();
  // Half the time has passed. `quadIn` turns 0.5 into 0.25, so the opacity is 255 − 200 × 0.25 =
  // 205, while `onStep` gets the ratio before easing.
  run(0.25, 4);
  expect([node.x, node.opacity]).toEqual([0.15, 205]);
  run(0.25, 4);
  expect([node.x, node.opacity]).toEqual([0.3, 55]);
  expect(ratios).toEqual([0.5, 1]);
});

test('a long frame hands its time on from part to part', () => {
  const node = onStage();
  const calls: number[] = [];
  tween(node)
    .delay(0.1)
    .to(0.1, { x: 10 })
    .call(() => calls.push(node.x))
    .by(0.2, { x: 10 })
    .bezierTo(0.2, [
      { x: 20, y: 10 },
      { x: 30, y: 10 },
      { x: 30, y: 0 },
    ])
    .start();
  // One frame pays for everything: 0.1 for the delay, 0.1 up to x 10, nothing for the call, 0.2 up
  // to x 20. The last 0.1 is half of the curve, which starts at (20, 0) and so is at (25, 7.5).
  run(0.5, 2);
  expect(calls).toEqual([10]);
  expect(node.x).toBeCloseTo(25);
  expect(node.y).toBeCloseTo(7.5);
});

test('chains play in a row, side by side, several times and for ever', () => {
  const node = onStage();
  const other = onStage();
  const swing = tween(node).by(0.1, { x: 5 }).by(0.1, { x: -4 });
  tween(node)
    .repeat(2, swing)
    .parallel(tween(node).to(0.1, { y: 8 }), tween(other).to(0.2, { x: 3 }))
    .sequence(tween(other).to(0.1, { x: 0 }), tween(node).set({ x: 0 }))
    .forever(swing)
    .start();
  const seen: number[][] = [];
  // A swing adds 5 − 4 = 1 in 0.2 seconds, so two of them fill the first step. The last step holds
  // five halves of the endless swing: 5, 1, 6, 2, 7, 3.
  for (const seconds of [0.4, 0.1, 0.1, 0.1, 0.1, 0.5]) {
    clock.step(seconds);
    seen.push([node.x, node.y, other.x].map(Math.round));
  }
  expect(seen).toEqual([
    [2, 0, 0],
    [2, 8, 2],
    [2, 8, 3],
    [0, 8, 0],
    [5, 8, 0],
    [3, 8, 0],
  ]);
});

test('an endless chain without any length has one round a frame', () => {
  let rounds = 0;
  const node = onStage();
  tween(node)
    .forever(tween(node).call(() => rounds++))
    .start();
  run(3 / 60);
  expect(rounds).toBe(3);
});

test('a move started in a frame is seen in it, but takes its time from the next one', () => {
  const node = onStage();
  const starter = onStage().add(Counter);
  // The chain is born in the frame that runs this callback, so that frame gives it 0 seconds:
  // enough for `set`, but not for the move.
  starter.scheduleOnce(() => tween(node).set({ x: 100 }).to(1, { x: 200 }).start());
  run(0.5, 2);
  expect(node.x).toBe(100);
  run(0.5, 2);
  expect(node.x).toBe(150);
});

test('a tween stands still while its owner does, and ends with it', () => {
  const node = onStage();
  const counter = node.add(Counter);
  const record = { score: 0 };
  tween(node).to(1, { x: 100 }).start();
  tween(counter).to(1, { value: 100 }).start();
  // A plain record can't be paused or destroyed, so the counter is named as owner and decides for
  // it.
  const last = tween(record, counter).to(1, { score: 100 }).start();
  const seen = () => [node.x, counter.value, record.score].map(Math.round);
  run(0.2, 10);
  counter.enabled = false;
  run(0.2, 10);
  expect(seen()).toEqual([40, 20, 20]);
  node.active = false;
  counter.enabled = true;
  run(0.2, 10);
  expect(seen()).toEqual([40, 20, 20]);
  node.active = true;
  run(0.2, 10);
  expect(seen()).toEqual([60, 40, 40]);
  node.destroy();
  run(0.2, 10);
  expect(seen()).toEqual([60, 40, 40]);
  expect(last.isOver).toBe(true);
});

test('the rest of a chain goes on without a target that is gone', () => {
  const [node, other] = [onStage(), onStage()];
  tween(node)
    .parallel(tween(other).to(1, { x: 100 }))
    .to(1, { x: 100 })
    .start();
  run(0.5, 2);
  // The destroyed node's chain hands back the whole 0.5 seconds unused, and the next part spends
  // them in the same frame.
  other.destroy();
  run(0.5, 2);
  expect([node.x, other.x]).toEqual([50, 50]);
});

test('tweens are stopped by hand, by target and by tag, also from inside their own calls', () => {
  const nodes = [onStage(), onStage(), onStage(), onStage()] as const;
  const move = (node: Node) => tween(node).to(1, { x: 100 });
  const first = move(nodes[0]).start();
  move(nodes[1]).start();
  move(nodes[2]).tag('shake').start();
  const own = tween(nodes[3])
    .to(0.25, { x: 7 })
    .call(() => own.stop())
    .set({ x: 100 })
    .start();
  run(0.5, 2);
  first.stop();
  stopTweens(nodes[1]);
  stopTweens('shake');
  run(0.5, 2);
  expect(nodes.map((node) => node.x)).toEqual([50, 50, 50, 7]);
});
