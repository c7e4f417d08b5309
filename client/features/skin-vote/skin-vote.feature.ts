/*
 * Registers the vote with its act, its dialogs and a place for its panel in the community's
 * activities. The prefabs are imported when first asked for.
 */
import type { FeatureFile } from '#live/feature-file';
import { DrawSkinVoteAct, ENTRANCE } from './draw-skin-vote-act';

/** Players like the costumes that others have drawn. */
export const skinVote: FeatureFile = {
  acts: [DrawSkinVoteAct],
  prefabs: {
    // Uses the act's own constant, so entrance and prefab can't drift apart.
    [ENTRANCE]: () => import('./entrance.prefab'),
    drawSkinVote: () => import('./panel.prefab'),
    drawSkinVoteConfirm: () => import('./confirm.prefab'),
    drawSkinVoteInfo: () => import('./info.prefab'),
    drawSkinVotePop: () => import('./draw-skin-vote-pop.prefab'),
    drawSkinVoteRule: () => import('./rule.prefab'),
  },
  guests: [{ at: 'community/activity', order: 0, res: () => import('./panel.prefab') }],
};
