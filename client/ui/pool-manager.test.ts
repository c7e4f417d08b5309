/*
 * Takes nodes from a `PoolManager` by name and puts one back, to see that it is handed out again
 * and that an unknown name only warns.
 */
import { expect, test, vi } from 'vitest';
import { Node } from '#engine';
import { headless, stage } from '#engine/testing';
import { PoolManager } from './pool-manager';

headless();

test('a node goes back to the pool of its name, and comes out shown', () => {
  const warned = vi.spyOn(console, 'warn');
  // The nodes come without a name. The manager names them, and `put` finds the pool by that.
  const prefab = ['leaf', 'drop'].map((name) => ({ name, instantiate: () => new Node() }));
  stage.root.addChild(new Node()).add(PoolManager, { prefab });
  const pools = PoolManager.instance!;
  const leaf = stage.root.addChild(pools.get('leaf')!);
  pools.put(leaf);
  expect(leaf.isLive).toBe(false);
  // The second "leaf" is a new node, as the first call emptied the pool.
  expect(['drop', 'leaf', 'leaf'].map((name) => pools.get(name) === leaf)).toEqual([false, true, false]);
  expect(leaf.active).toBe(true);
  expect([pools.get('stone'), warned.mock.calls.length]).toEqual([undefined, 1]);
});
