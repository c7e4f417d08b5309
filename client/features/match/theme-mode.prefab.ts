import { assets, Node, Prefab, type PrefabSource, prefab } from '#engine';
import { CAKE_GROUND } from '../theme/theme.api';
import { gameLayer } from './game-layer-views';
import { gameParty } from './party/game-party-views';
import { counters } from './special-layer';

/** Where theme levels are played. Behind the board is the event's cake, and the guests stay at its foot. */
export default {
  ...prefab(
    () => {
      const node = new Node('themeCakeGameLayer');
      const ground = node.addChild(assets.find(CAKE_GROUND.path, Prefab)!.instantiate());
      gameParty(ground.find(CAKE_GROUND.guests)!, { y: -326, scale: 0.42 });
      gameLayer(node);
      return node;
    },
    'block',
    'reward',
  ),
  needs: [[CAKE_GROUND.path, Prefab], ...counters],
} satisfies PrefabSource;
