/*
 * Sets up reward dialogs in the states worth looking at, each opened with fixed data so that it
 * comes out the same way.
 */
import { ResConfig, ResStruct } from '#core/res-config';
import { assets } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import { scene } from '#testing';
import { ItemDetailsPop } from '#ui/item/item-details-pop';

/**
 * This isn't the optional chest, so the dialog takes the way with a prize inside and offers the
 * button that the scene below taps.
 */
const chest = { item_id: ItemId.RandomTreasure, item_count: 1, prize: { id: 30020, type: ItemType.block } };

export default {
  item: scene(({ open }) => open(ResConfig.itemNewPop, { item_id: 2011, item_count: 30 })),
  details: scene(({ open }) => open(ResConfig.itemDetailsPop, { id: 2001, type: 2 })),
  'details-of-costume': scene(async ({ open, shown }) => {
    await open(ResConfig.itemDetailsPop, { id: 8, type: ItemType.skin });
    shown(ItemDetailsPop).setSkin(8);
  }),
  'prize-inside': scene(({ open }) => open(ResConfig.itemNewPop, chest)),
  'prize-taken': scene({ after: 2 }, async ({ open, taps }) => {
    await open(ResConfig.itemNewPop, chest);
    // From here the confirm button needs 1/6 + 0.8 + 0.5 + 0.15 seconds, about 1.6, to reach its
    // full size.
    await taps('领取');
  }),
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
