import type { FeatureFile } from '#live/feature-file';

/** Where players look at their costumes, blocks and cards. Each page comes from the feature that manages these. */
export const collection: FeatureFile = {
  prefabs: { topicCollectPop: () => import('./topic-collect-pop.prefab') },
  guests: [{ at: 'hall/main', order: 10, res: () => import('./collect-btn.prefab') }],
};
