/*
 * Builds the dialog in which coins fly to a counter. No flight exists at first: the component gets
 * a factory, and each call adds a new crowd node with its own manager, so one flight can be
 * destroyed without the dialog.
 */
import { Node, prefab } from '#engine';
import { FlyItemsManager } from '#ui/fly/fly-items-manager';
import { picture } from '#ui/kit';
import { DialogPlanetCoinCollected } from './dialog-planet-coin-collected';

const coin = (parent: Node): Node => picture(parent, 'shower/coin', { name: 'coin', width: 68, height: 68 }).node;

export default prefab(() => {
  const node = new Node('dialog-planet-coin-collected');
  // The default applies when the caller passes undefined, so data without an itemPrefab gives
  // coins.
  const makeFlyMgr = (itemPrefab = coin) =>
    node.addChild(new Node('crowd')).add(FlyItemsManager, {
      itemPrefab,
      itemAmountInNodePool: 0,
      spawnRaduis: { inner: 30, width: 190 },
      spawnInterval: { pause: 0.03, items: 0.06 },
      disappearAniDuration: 0.4,
      disappearScale: { from: 0.2, to: 1 },
      flyRoutType: 'line',
      flySpeed: 1100,
      targetScale: 0.75,
    });
  return node.add(DialogPlanetCoinCollected, { makeFlyMgr }).node;
}, 'shower');
