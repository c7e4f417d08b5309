import { ResConfig, ResStruct } from '#core/res-config';
import { assets } from '#engine';
import { scene } from '#testing';

export default {
  item: scene(({ open }) => open(ResConfig.itemNewPop, { item_id: 2011, item_count: 30 })),
  details: scene(({ open }) => open(ResConfig.itemDetailsPop, { id: 2001, type: 2 })),
  preview: scene(({ open }) =>
    open(ResConfig.dialogRewardPreview, { dropIdList: [6031, 7395], mountWorldPos: { x: 600, y: 700 } }),
  ),
  'paid-with': scene(({ open }) => open(ResConfig.topicLimitPop, { limitId: 80003, count: 3 })),
  furniture: scene(({ open }) =>
    open(new ResStruct<object>('pop-dialog/dialog-planet-dressup/prefab/dialog-dressup-get-new'), {
      itemName: '小星球',
      desc: '用于更换星球装扮',
      sp: assets.picture('ui/icon-planet'),
    }),
  ),
};
