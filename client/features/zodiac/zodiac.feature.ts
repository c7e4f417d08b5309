/*
 * On start this gives the zodiac feature its manager, which other code then reaches through
 * `Zodiac`. It also adds a button to the top left of the hall and registers five dialogs, whose
 * prefabs are imported on demand.
 */
import type { FeatureFile } from '#live/feature-file';
import { Zodiac } from './zodiac.api';
import { ZodiacCfg } from './zodiac-cfg';
import { ZodiacMgr } from './zodiac-mgr';

const { popRes } = ZodiacCfg;

/** Twelve camps. Each day ranks them by how many of their players clear a level. */
export const zodiac: FeatureFile = {
  start() {
    Zodiac.manager = ZodiacMgr.instance;
  },
  guests: [{ at: 'hall/top-left', order: 43, res: () => import('./main-btn.prefab') }],
  prefabs: {
    // The keys come from the same config entries by which dialogs are opened, so a changed path
    // needs no change here.
    [popRes.welcome.path]: () => import('./dialogs/dialog-zodiac-welcome.prefab'),
    [popRes.select.path]: () => import('./dialogs/dialog-zodiac-select.prefab'),
    [popRes.confirm.path]: () => import('./dialogs/dialog-zodiac-confirm.prefab'),
    [popRes.race.path]: () => import('./ranking/dialog-zodiac-race.prefab'),
    [popRes.rule.path]: () => import('./dialogs/dialog-zodiac-rule.prefab'),
  },
};
