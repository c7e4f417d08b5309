import { isPlatform, Platform } from '#core/environment/platform-utils';
import type { FeatureFile } from '#live/feature-file';

/** A street of other games to try, in WeChat. */
export const promotionWall: FeatureFile = {
  prefabs: {
    playPlayPop: () => import('./play-play-pop.prefab'),
    playPlayFly: () => import('./play-play-fly.prefab'),
  },
  guests: [
    {
      at: 'hall/bottom-left',
      order: 50,
      when: () => isPlatform(Platform.wx),
      res: () => import('./play-play-btn.prefab'),
    },
  ],
};
