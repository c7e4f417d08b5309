/*
 * Plugs the race into the client. Starting it puts RaceDataManager.instance behind Race, and the
 * tables tell the game which activities to run, which prefabs to load by name, and what to add to
 * the menu, the bar after a game and the rules. Prefabs are imported when they are asked for, not
 * at the start.
 */
import { addPublicInfo } from '#core/analytics/analytics';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import type { FeatureFile } from '#live/feature-file';
import { EActivityType } from '#messages/activity';
import { MiboRaceRankAct } from './mibo-race-rank-act';
import { Race } from './race.api';
import { RaceDataManager } from './race-data-manager';
import { RaceSprintAct } from './race-sprint-act';

const { SprintActivity } = EActivityType;
const SPRINT_RULES = 'pop-dialog/dialog-national-help/prefab/冲刺奖励帮助';

/**
 * Either condition is enough within a daily game: with raceOpen off, the bar still comes as long
 * as there is rush data.
 */
const endsInRace = (): boolean =>
  GameManager.instance.gameType === GAMETYPE.GAMEDAILY &&
  (GameModelDataManager.instance.isOpen('raceOpen') || ActivityDataMgr.instance.getRushData() !== undefined);

/**
 * Looks at the first award of the first goal alone. An empty list or an award id of 0 hides the
 * rules.
 */
const hasSprintAward = (): boolean =>
  Boolean(
    ActivityDataMgr.instance.getActivityData(SprintActivity)?.activityConfig?.activityConf[0]?.awardList[0]?.awardId,
  );

/** Every daily game is a race against nine others, with carrots, divisions, seasons and a sprint for blocks. */
export const race: FeatureFile = {
  start() {
    Race.manager = RaceDataManager.instance;
    // Passed as a function, so that a report carries the division held at that time and not the
    // one at the start.
    addPublicInfo(() => ({ segment: RaceDataManager.instance.getRankId() }));
  },
  acts: [MiboRaceRankAct, RaceSprintAct],
  prefabs: {
    raceRankPop: () => import('./board/race-rank-pop.prefab'),
    raceStartPop2: () => import('./season/race-start-pop2.prefab'),
    raceRankEndPop: () => import('./season/race-rank-end-pop.prefab'),
    raceUpgradePop2: () => import('./season/race-upgrade-pop2.prefab'),
    raceHelpPop: () => import('./help/race-help-pop.prefab'),
    raceDailyAwardHelpPop: () => import('./help/race-daily-award-help-pop.prefab'),
    'pop-dialog/dialog-national-help/prefab/raceRushHelpPop': () => import('./rush/race-rush-help-pop.prefab'),
    // The same constant is the path in the rules below, so the two can't drift apart.
    [SPRINT_RULES]: () => import('./rush/race-rush-help.prefab'),
  },
  guests: [
    { at: 'hall/menu', order: 50, res: () => import('./menu-entry.prefab') },
    { at: 'match/end-bar', order: 0, when: endsInRace, res: () => import('./rush/race-end-bar.prefab') },
  ],
  rules: [{ order: 1, title: '冲刺奖励', actType: SprintActivity, path: SPRINT_RULES, when: hasSprintAward }],
};
