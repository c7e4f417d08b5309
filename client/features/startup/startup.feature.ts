import type { FeatureFile } from '#live/feature-file';
import { registerHeadImgLoader } from '#ui/atlas/register-head-image';
import main from './main.prefab';

/** The way from the first picture to the hall. */
export const startup: FeatureFile = {
  start: registerHeadImgLoader,
  prefabs: {
    'load-prefab/loadLayer': () => import('./load-layer.prefab'),
    'scene/game': () => import('./game.prefab'),
    // Part of the first file, so that the first picture doesn't wait for another one.
    'scene/main': async () => ({ default: main }),
    loginErrPop: () => import('./login-err-pop.prefab'),
    playerTestPop: () => import('./tester/player-test-pop.prefab'),
    privacyUserPop: () => import('./terms/privacy-user-pop.prefab'),
    userAgreementPop: () => import('./terms/user-agreement-pop.prefab'),
  },
};
