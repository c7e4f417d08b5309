import { ResConfig } from '#core/res-config';
import type { FeatureFile } from '#live/feature-file';
import { PopManagerNew } from '#ui/dialog';
import { PersonalInfo } from './personal-info.api';
import { PersonalInfoMgr } from './personal-info-mgr';

/** The players' cards, and how players complete their own. */
export const personalInfo: FeatureFile = {
  start() {
    PersonalInfo.manager = PersonalInfoMgr.instance;
    // If the visit couldn't be shown, the player must be able to begin another one.
    PopManagerNew.instance.whenUnshown(ResConfig.personalVisitPlanetPop, () =>
      PersonalInfoMgr.instance.resetVisitData(),
    );
  },
  prefabs: {
    dialogPrivacy: () => import('./dialog-privacy.prefab'),
    personalPop: () => import('./dialog-personal-info.prefab'),
    personalChangeGenderPop: () => import('./dialog-choose-gender-pop.prefab'),
    personalChangeTitlePop: () => import('./dialog-badge-titles-pop.prefab'),
  },
  guests: [{ at: 'hall/menu', order: 10, res: () => import('./menu-entry.prefab') }],
};
