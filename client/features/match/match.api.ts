import { Feature } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';

/** The board of the daily game, and of all that are played like it. */
export const Match = new Feature<MatchManager>();

export interface MatchManager {
  /** The player's blocks have other pictures now: has them at hand before the next game begins. */
  preloadUserBlock(): void;
}

/** What `ResConfig.nothingPop` is opened with, which starts a game. */
export interface NothingData {
  /** The daily game without one. */
  gameType?: GAMETYPE;
}

/** What `ResConfig.nextLevelPop` is opened with. It passes by itself. Without texts it announces a harder level. */
export interface NextLevelData {
  title?: string;
  /** The level is easier than the last one. */
  decline?: boolean;
  joinAfterStr?: string;
}

/** What `ResConfig.loseLovePop` is opened with, which asks who wants to leave a running game whether they mean it. */
export interface LoseLoveData {
  /** 0: the player could still go on after a failure. 1: they have done so. */
  popType: 0 | 1;
}
