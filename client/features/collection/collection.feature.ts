import type { FeatureFile } from '#live/feature-file';

/** Where players look at what they have won. Its pages are guests of the features that have those things. */
export const collection: FeatureFile = {
  prefabs: { topicCollectPop: () => import('./topic-collect-pop.prefab') },
  guests: [{ at: 'hall/main', order: 10, res: () => import('./collect-btn.prefab') }],
};
