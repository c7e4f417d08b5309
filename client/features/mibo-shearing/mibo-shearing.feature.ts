import type { FeatureFile } from '#live/feature-file';
import { MiboShearingAct } from './mibo-shearing-act';
import { ENTRANCE, preheatPop, resConfig } from './shearing-config';

/** The treasure hunt: scissors from the daily game cut the wool off mibos, and rewards lie under it. */
export const miboShearing: FeatureFile = {
  acts: [MiboShearingAct],
  prefabs: {
    [ENTRANCE]: () => import('./mibo-shearing-btn.prefab'),
    [resConfig.MiboShearingMain.path]: () => import('./pen/mibo-shearing-main.prefab'),
    [resConfig.MiboShearingHelp.path]: () => import('./dialogs/mibo-shearing-help.prefab'),
    [resConfig.package.path]: () => import('./dialogs/mibo-shearing-package.prefab'),
    [preheatPop.path]: () => import('./dialogs/mibo-shearing-preheat.prefab'),
  },
};
