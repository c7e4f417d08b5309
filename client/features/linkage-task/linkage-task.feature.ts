/*
 * Registers the linked game's act, the partner's button in the hall and the prefabs of both
 * events. Prefabs are given as functions that import them, so their modules load only on demand.
 */
import type { FeatureFile } from '#live/feature-file';
import { LinkageEatAct } from './linkage-eat-act';
import { ENTRANCE, popRes } from './linkage-res';
import { LinkageTaskMgr } from './linkage-task-mgr';

/**
 * A function, so the platform is checked when someone asks and not when the module loads.
 */
const when = () => LinkageTaskMgr.instance.enableAcivity();

/** Two events with partners in WeChat: a linked game's ladder, and a delivery service's red packet. */
export const linkageTask: FeatureFile = {
  acts: [LinkageEatAct],
  guests: [{ at: 'hall/top-left', order: 44, when, res: () => import('./takeaway/launch-btn.prefab') }],
  prefabs: {
    // Keyed by the paths from linkage-res that the act and the dialogs use, so the two can't drift
    // apart.
    [ENTRANCE]: () => import('./entrance.prefab'),
    [popRes.activiy.path]: () => import('./ladder/ladder.prefab'),
    [popRes.rule.path]: () => import('./ladder/linkage-task-rule.prefab'),
    [popRes.takeaway.activiy.path]: () => import('./takeaway/linkage-takeaway-activity.prefab'),
    [popRes.takeaway.rule.path]: () => import('./takeaway/linkage-takeaway-rule.prefab'),
    [popRes.takeaway.getPop.path]: () => import('./takeaway/linkage-takeaway-get-pop.prefab'),
  },
};
