/*
 * Registers the summary's act and says where its prefabs come from. Each one is a function around
 * an import, so its code loads when it is first asked for.
 */
import type { FeatureFile } from '#live/feature-file';
import { AnnualSummaryAct, ENTRANCE } from './annual-summary-act';
import { pagePathRoot } from './annual-summary-data-mgr';

/** The player's year as a picture book. */
export const annualSummary: FeatureFile = {
  acts: [AnnualSummaryAct],
  prefabs: {
    [ENTRANCE]: () => import('./annual-summary-btn.prefab'),
    DialogAnnualSummary: () => import('./dialog-annual-summary.prefab'),
    // The keys must be `pagePathRoot` plus a number from 1, because pages are looked up by that
    // path. A new page needs its own line here.
    [`${pagePathRoot}1`]: () => import('./pages/1-days.prefab'),
    [`${pagePathRoot}2`]: () => import('./pages/2-wins.prefab'),
    [`${pagePathRoot}3`]: () => import('./pages/3-night.prefab'),
    [`${pagePathRoot}4`]: () => import('./pages/4-costumes.prefab'),
    [`${pagePathRoot}5`]: () => import('./pages/5-steps.prefab'),
    [`${pagePathRoot}6`]: () => import('./pages/6-bridge.prefab'),
    [`${pagePathRoot}7`]: () => import('./pages/7-portrait.prefab'),
    [`${pagePathRoot}8`]: () => import('./pages/8-gift.prefab'),
  },
};
