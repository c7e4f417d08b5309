/*
 * Builds the node that holds RaceEndBar and gives it a still hidden bar as its child.
 */
import { Node, prefab } from '#engine';
import { RaceEndBar } from './race-end-bar';
import { rushBar } from './rush-bar';

export default prefab(
  () => {
    const node = new Node('race-end-bar');
    return node.add(RaceEndBar, { raceRush: rushBar(node) }).node;
  },
  'race',
  'race-rush',
);
