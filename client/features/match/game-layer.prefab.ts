/*
 * Describes the scene of a board game and the assets to load for it. Ground and party are made
 * before `gameLayer` fills the node, as that function expects.
 */
import { Node, type PrefabSource, prefab } from '#engine';
import { gameLayer } from './game-layer-views';
import { Ground } from './ground';
import { gameParty } from './party/game-party-views';
import { counters } from './special-layer';

/** Where board games are played. */
export default {
  ...prefab(
    () => {
      const node = new Node('game-layer');
      // The node comes first to keep its place among the children; its component has to wait for
      // the tray that `gameLayer` makes.
      const ground = node.addChild(new Node('ground'));
      gameParty(node);
      ground.add(Ground, { tray: gameLayer(node).tray });
      return node;
    },
    'block',
    'lavender',
    'reward',
  ),
  needs: counters,
} satisfies PrefabSource;
