/*
 * Registers the theme event: its manager, act, rules and prefabs, which are imported on demand.
 * From the start it also listens for counted results, so that the boxes won in a theme level are
 * opened.
 */
import { GAMETYPE } from '#core/game/game-type';
import type { FeatureFile } from '#live/feature-file';
import { ResultCountedEvent } from '../match/match.api';
import { CAKE_GROUND, Theme } from './theme.api';
import { ENTRANCE, ThemeAct } from './theme-act';
import { ThemeDataMgr } from './theme-data-mgr';

const RULES = 'theme/prefab/theme-rule';
const data = ThemeDataMgr.instance;

/** The pastry shop's birthday: a level a day builds a cake, and every pass makes the party grander. */
export const theme: FeatureFile = {
  start() {
    Theme.manager = data;
    ResultCountedEvent.on((answer, _, gameType) => {
      // Results of other game types arrive here too. The pass itself is counted by `countLevel`,
      // so counting it here would double it.
      if (gameType === GAMETYPE.GAME_ThemeLevel) data.openBoxes(answer);
    });
  },
  acts: [ThemeAct],
  rules: [{ order: 7, title: '主题挑战', actType: data.activityType, path: RULES }],
  prefabs: {
    theme: () => import('./scene/theme.prefab'),
    [ENTRANCE]: () => import('./theme-main-btn.prefab'),
    [RULES]: () => import('./rules.prefab'),
    [CAKE_GROUND.path]: () => import('./tower/theme-cake.prefab'),
    [data.resConfig.themePrePop.path]: () => import('./dialog-theme-pre.prefab'),
    [data.resConfig.themeRewardPop.path]: () => import('./rewards/dialog-theme-reward-panel.prefab'),
  },
};
