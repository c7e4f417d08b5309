/*
 * Registers the race with the live activities: its act, its rules page and a table from prefab
 * paths to loaders. Each loader wraps a dynamic import, so listing a prefab here doesn't load it.
 * The themes carriage and car have a race and an award dialog each, and share the rest.
 */
import type { FeatureFile } from '#live/feature-file';
import { EActivityType } from '#messages/activity';
import {
  awardPopOf,
  DragonBoatFullTipPop,
  DragonBoatPreviewPop,
  DragonBoatRaceUI,
  DragonBoatRankPop,
  DragonBoatWelcomePop,
  ENTRANCE,
  FOLDER,
  themePath,
} from './dialogs';
import { DragonBoatRankRaceAct } from './dragon-boat-rank-race-act';

/**
 * Serves both as the path of the rules entry and as a key in prefabs, so the two can't drift
 * apart.
 */
const RULES = `${FOLDER}/prefab/dialog-dragon-boat-race-rule`;
const award = () => import('./award/carriage-award.prefab');

/** The guilds' daily race. Members earn its points in the daily game. No other feature calls it. */
export const dragonBoat: FeatureFile = {
  acts: [DragonBoatRankRaceAct],
  rules: [{ order: 2, title: '星球对决', actType: EActivityType.DragonBoatActivity, path: RULES }],
  prefabs: {
    [ENTRANCE]: () => import('./entry/dragon-boat-btn.prefab'),
    [RULES]: () => import('./entry/rules.prefab'),
    [DragonBoatPreviewPop.path]: () => import('./entry/dialog-dragon-boat-preview.prefab'),
    [DragonBoatWelcomePop.path]: () => import('./entry/dialog-dragon-boat-welcome.prefab'),
    [DragonBoatFullTipPop.path]: () => import('./entry/dialog-dragon-boat-full-tip.prefab'),
    [DragonBoatRankPop.path]: () => import('./rank/dialog-dragon-boat-rank.prefab'),
    [DragonBoatRaceUI.path]: () => import('./race/dialog-dragon-boat-race.prefab'),
    // The race dialog builds its path with the same ending, prefab/dragon-boat-race, so a change
    // to these two keys must be made there too.
    [`${themePath('carriage')}/prefab/dragon-boat-race`]: () => import('./race/carriage-race.prefab'),
    [`${themePath('car')}/prefab/dragon-boat-race`]: () => import('./race/car-race.prefab'),
    [awardPopOf('carriage').path]: award,
    [awardPopOf('car').path]: () => import('./award/car-award.prefab'),
    // The developers' test scene opens the dialog without a theme.
    [`${FOLDER}/prefab/dialog-dragon-boat-award`]: award,
  },
};
