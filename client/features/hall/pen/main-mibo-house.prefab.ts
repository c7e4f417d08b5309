/*
 * Makes the pen's node, 600 by 400 units and enlarged 1.16 times, with `MainMiboHouse` on it.
 */
import { Node, prefab } from '#engine';
import { MainMiboHouse } from './main-mibo-house';

export default prefab(
  () => new Node({ name: 'pen', y: -20, width: 600, height: 400, scale: 1.16 }).add(MainMiboHouse).node,
);
