/*
 * Opens two flights around the `collect` node: five blocks fly to it in the first scene, and the
 * second scene's flight starts from its place.
 */
import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { Showcase, withShowcase } from './testing';

export default {
  blocks: scene({ after: 0.5 }, async ({ open, sees }) => {
    const dataList = [30017, 30018, 30019, 30020, 30021];
    await open(ResConfig.flyItemPop, { pfName: 'fly-block', dataList, tarNode: await sees('collect') });
  }),
  'to-the-middle': scene({ plugIns: [withShowcase] }, async ({ open, sees }) =>
    open(Showcase.res, { startWorldPos: (await sees('collect')).worldPosition }),
  ),
};
