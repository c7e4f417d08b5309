/*
 * Tells the rest of the game which sign-ins exist: their acts, a button in the hall and the
 * loaders of their prefabs. The loaders are dynamic imports, so a dialog's code is fetched when it
 * is first needed. The spring sign-in has no act in the list, and whether its button shows is
 * decided by isSpring instead.
 */
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import type { FeatureFile } from '#live/feature-file';
import { EActivityType } from '#messages/activity';
import { ANNIVERSARY_ENTRANCE, AnniversarySignAct } from './anniversary/anniversary-sign-act';
import { AnniversarySignMgr } from './anniversary/anniversary-sign-mgr';
import { HorseNewYearAct } from './hosts/horse-new-year-act';
import { HuaweiLoginAct } from './hosts/huawei-login-act';
import { WELFARE_ENTRANCE, welfareWeekAct } from './hosts/welfare-week-act';
import { MOON_ENTRANCE, MoonSignAct, REFLUX_ENTRANCE, RefluxCheckinAct } from './rocket/rocket-acts';

/**
 * Read while the module loads, because their paths serve as keys of the prefabs below.
 */
const { AnniversarySignPop, AnniversaryReSignPop } = AnniversarySignMgr.instance.resConfig;

/** At midnight the switch opens before the run is known. A button that finds no run would be removed for good. */
function isSpring(): boolean {
  const activities = ActivityDataMgr.instance;
  // Until the activities are known, the switch alone decides. Once initEnd is set, the run must be
  // open too, so a switch left on after the run shows no button.
  const mayRun = !activities.initEnd || activities.checkActivityOpen(EActivityType.BlessingActivity);
  return mayRun && GameModelDataManager.instance.isOpen('springSignOpen');
}

/** Rewards for opening the game: day by day, or once in certain apps. */
export const signIn: FeatureFile = {
  acts: [MoonSignAct, RefluxCheckinAct, AnniversarySignAct, HorseNewYearAct, HuaweiLoginAct, welfareWeekAct],
  guests: [
    {
      at: 'hall/top-right',
      order: 14,
      res: () => import('./spring/main-btn.prefab'),
      when: isSpring,
    },
  ],
  prefabs: {
    // Keys taken from constants follow when an entrance is renamed. The plain ones must be changed
    // together with the name that the dialog is opened by.
    [MOON_ENTRANCE]: () => import('./rocket/moon-sign-btn.prefab'),
    moonSignPop: () => import('./rocket/dialog-moon-sign.prefab'),
    moonSignHelpPop: () => import('./rocket/dialog-moon-sign-help.prefab'),
    [REFLUX_ENTRANCE]: () => import('./rocket/reflux-checkin-btn.prefab'),
    refluxCheckinPop: () => import('./rocket/dialog-reflux-checkin.prefab'),
    [ANNIVERSARY_ENTRANCE]: () => import('./anniversary/entrance.prefab'),
    [AnniversarySignPop.path]: () => import('./anniversary/anniversary-sign-pop.prefab'),
    [AnniversaryReSignPop.path]: () => import('./anniversary/anniversary-resign-pop.prefab'),
    dialogSpringSign: () => import('./spring/dialog-spring-sign.prefab'),
    dialogSpringReSign: () => import('./spring/dialog-spring-resign.prefab'),
    dialogSpringDraw: () => import('./spring/dialog-spring-draw.prefab'),
    HorseNewYearPop: () => import('./hosts/horse-new-year-pop.prefab'),
    [WELFARE_ENTRANCE]: () => import('./hosts/welfare-week-btn.prefab'),
  },
};
