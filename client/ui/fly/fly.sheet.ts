/*
 * Sets up a scene that shows two kinds of flight side by side. `FlyItemsManager` bursts coins out
 * of the gift towards the coin counter, while `FlyItem` sends eight diamonds to theirs. Both begin
 * in the same call.
 */
import { Node, prefab, timers } from '#engine';
import { backdrop, counter, icon } from '#ui/kit';
import { FlyItem } from './fly-item';
import { FlyItemsManager } from './fly-items-manager';

/** Coins in flight from a gift to their counter, and diamonds from the middle to theirs. */
export default prefab(() => {
  const scene = new Node('fly');
  backdrop(scene, 'mint', 237);
  const coins = counter(scene, 'coin', '128', { x: -200, y: 560 });
  const diamonds = counter(scene, 'diamond', '5', { x: 200, y: 560 });
  const gift = icon(scene, 'gift', 160, { y: -260 }).node;
  // One coin leaves every 0.05 seconds, so all 30 are out after 1.5 seconds. The pool holds as
  // many, so none has to be made during the flight.
  const burst = gift.addChild(new Node('burst')).add(FlyItemsManager, {
    itemPrefab: (parent) => icon(parent, 'coin', 64).node,
    itemAmountInNodePool: 30,
    targetPosNode: coins.icon.node,
    spawnRaduis: { inner: 90, width: 110 },
    spawnInterval: { pause: 0.05, items: 1 },
    disappearScale: { from: 0.2, to: 1 },
    flyRoutType: 'arcaneMissiles',
    flySpeed: 1100,
    arcaneMissilesA: 260,
  });
  const pops = scene
    .addChild(new Node('pops'))
    .add(FlyItem, { coinFlyNode: icon(scene, 'diamond', 64, { active: false }).node });
  const fly = (): void => {
    burst.flyItems({ amount: 30 });
    void pops.flyTo(diamonds.icon.node, 8);
  };
  timers.add(scene, fly, { repeat: 0 });
  return scene;
});
