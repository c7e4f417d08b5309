/*
 * Two scenes of the rally: the hall with its sticker, and the developers' test scene after its
 * items were refreshed and raided.
 */
import { pass } from '#engine/testing';
import { scene } from '#testing';
import { enters } from '../../dev-tools/testing';
import testScene from '../test-scenes/mibo-rally.prefab';

export default {
  hall: scene({ activities: ['rally'], after: 1 }, ({ sees }) => sees('咪波矿场')),
  'test-scene': scene({ after: 3 }, async ({ does }) => {
    await enters(testScene);
    await pass(1);
    await does('刷新当前领地的物品', '让敌人抢物品');
  }),
};
