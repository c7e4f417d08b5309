/*
 * Checks what a pool hands out again and what becomes of its nodes once their owner is gone.
 */
import { afterEach, expect, test } from 'vitest';
import { Component } from './component';
import { Node } from './node';
import { NodePool } from './node-pool';
import { clearStage, headless, run, stage } from './testing';
import { tween } from './tween';

headless();
afterEach(clearStage);

test('a node comes back once, off the stage and at rest; a destroyed one never', () => {
  const pool = new NodePool(() => new Node());
  const [lost, kept] = [stage.root.addChild(pool.get()), stage.root.addChild(pool.get())];
  tween(kept).to(1, { x: 100 }).start();
  // `kept` is put back twice, but must wait only once: the second `get` below has to make a new
  // node.
  for (const node of [lost, kept, kept]) pool.put(node);
  lost.destroy();
  expect(stage.root.children).toEqual([]);
  expect(stage.root.addChild(pool.get())).toBe(kept);
  expect([lost, kept].includes(pool.get())).toBe(false);
  // The tween would have brought x to 100 by now if `put` hadn't stopped it.
  run(1);
  expect(kept.x).toBe(0);
});

test('nodes that wait, or are put back late, are destroyed with the owner', () => {
  const made: Node[] = [];
  const owner = new Node().add(class extends Component {});
  // `push` gives the new length, so one less is the index of the node just made.
  const pool = new NodePool(() => made[made.push(new Node()) - 1]!, owner);
  pool.fill(3);
  // This node is out of the pool when the owner goes, so only the later `put` can destroy it.
  const late = pool.get();
  owner.node.destroy();
  pool.put(late);
  expect(made.map(({ isValid }) => isValid)).toEqual([false, false, false]);
});
