/*
 * Ties the world map into the client. On start it publishes the shared standing as the feature's
 * manager, then passes it the counted results of world games and the start of a new day. The map,
 * its dialogs and the hall button are given as functions around dynamic imports, so a module is
 * fetched when its function is called and not at start.
 */
import { OnDayPassedEvent } from '#core/events/event-bus';
import { GAMETYPE } from '#core/game/game-type';
import type { FeatureFile } from '#live/feature-file';
import { ResultCountedEvent } from '../match/match.api';
import { WorldStanding } from './data/standing';
import { World } from './world.api';

/** The map of the world: a picnic quilt on which everybody walks, wins a gift a day, and helps others to theirs. */
export const world: FeatureFile = {
  start() {
    const standing = WorldStanding.instance;
    World.manager = standing;
    ResultCountedEvent.on((answer, grants, gameType) => {
      if (gameType === GAMETYPE.GAME_WORLD) standing.takeResult(answer, grants);
    });
    // The activity belongs to a day, so it is asked for again when the day changes. The handler
    // doesn't wait for the reply.
    OnDayPassedEvent.on(() => void standing.getSeverActivity());
  },
  prefabs: {
    miboMove: () => import('./module/mibo-move.prefab'),
    miboWorldMove: () => import('./teleport/dialog-mibo-world-move.prefab'),
    worldBeginChallengePop: () => import('./challenge/world-begin-challenge-pop.prefab'),
    worldGiftPreviewPop: () => import('./challenge/world-gift-preview-pop.prefab'),
    worldHelpChallengePop: () => import('./challenge/world-help-challenge-pop.prefab'),
    worldChallengeEndPop: () => import('./challenge/world-challenge-end-pop.prefab'),
    helpStopPop: () => import('./challenge/help-stop-pop.prefab'),
    worldFlagPop: () => import('./effects/flag-pop/world-flag-pop.prefab'),
    worldSoGoodPop: () => import('./challenge/world-so-good-pop.prefab'),
    worldChangeMindPop: () => import('./challenge/world-change-mind-pop.prefab'),
  },
  guests: [{ at: 'hall/main', order: 30, res: () => import('./entrance/world-btn.prefab') }],
};
