import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { pointingHand } from './guide-hand-ui';

export default {
  hand: scene({ after: 0.7 }, async ({ sees }) => pointingHand(await sees('begin'), { x: 120 })),
  'blocks-fly': scene({ after: 0.5 }, async ({ open, sees }) => {
    const dataList = [30017, 30018, 30019, 30020, 30021];
    await open(ResConfig.flyItemPop, { pfName: 'fly-block', dataList, tarNode: await sees('menu') });
  }),
};
