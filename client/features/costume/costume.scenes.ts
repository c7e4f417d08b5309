/*
 * Opens three dialogs of the costumes with sample data, so that they can be looked at without
 * winning or buying anything first.
 */
import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { TopicNewType } from '#ui/reward/dialog-data';

export default {
  'gift-of-app': scene(({ open }) =>
    open(ResConfig.topicNewPop, { type: TopicNewType.fromApp, data: { reward_id: 235 }, plat_reward: 'ks' }),
  ),
  'fitting-room': scene({ after: 1 }, ({ open }) => open(ResConfig.changeNewPop, { skinId: 235 })),
  'all-owned': scene(({ open }) => open(ResConfig.topicAdvancePop)),
};
